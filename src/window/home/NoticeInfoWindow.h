#pragma once

#include "commonUI/notice/NoticeItem.h"

namespace protocol {
struct LoginNotice;
}

enum class NoticeKind { notice, help, about };

/// Opens the window of titled texts: what the server announces, help, or what the game is about.
void openNoticeInfoWindow(const std::vector<NoticeItem::Entry>& entries,
                          NoticeKind kind = NoticeKind::notice);
/// The same for one text without a title.
void openHelp(std::string_view words);
/// The same for the game's thirty pages of help.
void openHelpPages();
/// The same for the server's notices.
void openNotices(const std::vector<protocol::LoginNotice>& notices);
