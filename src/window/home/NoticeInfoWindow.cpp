/*
 * Shows titled texts one below the other in a scrolling list, in a window made as high as they
 * need. The other open functions only turn their texts into entries and hand them to
 * openNoticeInfoWindow(). The kind decides the title, and news alone is counted in
 * DataUtil::loginGiftOpen and replaces its predecessor.
 */
#include "window/home/NoticeInfoWindow.h"

#include "manager/WindowManager.h"
#include "net/social.h"
#include "uiComponent/arrive.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/shorten.h"

namespace {

class NoticeInfoWindow : public Window {
public:
    NoticeInfoWindow(const std::vector<NoticeItem::Entry>& entries, NoticeKind kind)
        : Window("board_large_msg_xiangxi"), kind_(kind) {
        // Indexed by NoticeKind, so the order has to follow that enum.
        static constexpr std::string_view titles[] = {"公告", "帮助", "关于"};
        name = "NoticeInfoWindow";
        text("tf_title", Locales::Get(titles[size_t(kind)]));
        button("btn_close", [this] { closeWindow(); });
        constexpr double gap = 10;
        std::vector<std::shared_ptr<NoticeItem>> rows;
        // Starts one gap below zero because each row adds a gap, and there is none after the last:
        // two rows of 100 give -10 + 110 + 110 = 210.
        double high = -gap;
        for (const NoticeItem::Entry& entry : entries)
            high += rows.emplace_back(std::make_shared<NoticeItem>(entry))->getHeight() + gap;
        constexpr double emptyHeight = 190;
        fitToContent(*this, rows.empty() ? emptyHeight : high);

        ScrollContainer& shown = list("_mask");
        shown.sayWhenEmpty(Locales::Get("暂无公告"), "empty_paper");
        double y = shown.view().y, delay = 0;
        for (const auto& row : rows) {
            shown.addItem(row, shown.view().x + gap, y);
            y += row->getHeight() + gap;
            // Each row gets the delay as it was before the increase: 0, 0.05, 0.1 and so on, up to
            // 0.3 from the seventh row on, so that a long list doesn't keep the player waiting.
            arrive(*row, std::exchange(delay, std::min(delay + 0.05, 0.3)));
        }
    }

    void closeWindow() {
        list("_mask").clear();
        close();
    }

protected:
    // New features are announced only after the news.
    void shown() override { DataUtil::loginGiftOpen += kind_ == NoticeKind::notice; }
    // Takes back what shown() added: one for news, nothing for the other kinds.
    void hidden() override { DataUtil::loginGiftOpen -= kind_ == NoticeKind::notice; }

private:
    NoticeKind kind_;
};

}  // namespace

void openNoticeInfoWindow(const std::vector<NoticeItem::Entry>& entries, NoticeKind kind) {
    // Later news takes the place of what still lies open.
    static std::weak_ptr<NoticeInfoWindow> news;
    // The pointer is weak, so a window that has gone is simply not found. Help neither closes the
    // news nor is remembered as news.
    if (const auto old = news.lock(); old && kind == NoticeKind::notice) old->closeWindow();
    const auto window = std::make_shared<NoticeInfoWindow>(entries, kind);
    if (kind == NoticeKind::notice) news = window;
    WindowManager::gi().addWindow(window);
}

void openHelp(std::string_view words) {
    openNoticeInfoWindow({{.title = {}, .content = std::string(words)}}, NoticeKind::help);
}

void openHelpPages() {
    constexpr int pages = 30;
    std::vector<NoticeItem::Entry> entries;
    for (int page = 1; page <= pages; page++) {
        const std::string key = numbered("help", page);
        entries.push_back({.title = Locales::Get(key + "_title"), .content = Locales::Get(key + "_info")});
    }
    openNoticeInfoWindow(entries, NoticeKind::help);
}

void openNotices(const std::vector<protocol::LoginNotice>& notices) {
    std::vector<NoticeItem::Entry> entries;
    for (const protocol::LoginNotice& notice : notices)
        entries.push_back({notice.title, notice.content, notice.flag});
    // The kind is left at its default, notice, so these replace the news that is still open.
    openNoticeInfoWindow(entries);
}
