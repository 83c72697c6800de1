#pragma once

#include "net/social.h"
#include "uiComponent/View.h"

/// In which list a player is shown.
enum class Relation { found, friendly, enemy, followed };

/// Another player in a list, with the step that matters most there; a tap beside it offers the others.
class FriendItem : public View {
public:
    FriendItem();
    void setDatas(const protocol::FriendData& player, Relation relation);
};

/// Fills the list of a social screen anew, from its top.
void listPlayers(View& screen, std::vector<protocol::FriendData> people, Relation relation);
