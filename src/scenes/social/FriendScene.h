#pragma once

#include "commonUI/social/FriendItem.h"

/// Friends, enemies, and the enemies that the player follows.
class FriendScene : public Scene {
public:
    FriendScene();

    void openFriendChannel() { open(Relation::friendly); }
    /// Lists these players in the open tab.
    void setData(const std::vector<protocol::FriendData>& people);

    // Offered, though the game itself has no use for it yet.
    void openDirenChannel() { open(Relation::enemy); }
    void openGuanzhuChannel() { open(Relation::followed); }

protected:
    void shown() override;
    void hidden() override;

private:
    void open(Relation relation);

    Relation relation_ = Relation::friendly;
};
