#pragma once

#include "net/social.h"
#include "uiComponent/View.h"

/// In which list a player is shown.
enum class ListKind { found = 0, friendly = 1, enemy = 2, followed = 3 };

/// Another player in a list, with the step that matters most there; a tap beside it offers the others.
class FriendItem : public View {
public:
    FriendItem();
    void setDatas(const protocol::FriendData& player, ListKind kind);
};

/// Fills the list of a social screen anew, from its top.
void listPlayers(View& screen, std::vector<protocol::FriendData> people, ListKind kind);
