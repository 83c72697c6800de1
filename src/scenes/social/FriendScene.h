#pragma once

#include "commonUI/social/FriendItem.h"

/// Friends, enemies, and the enemies that the player follows.
class FriendScene : public Scene {
public:
    FriendScene();

    void openFriendChannel();
    void openDirenChannel();
    void openGuanzhuChannel();
    /// Lists these players in the open tab.
    void setData(const std::vector<protocol::FriendData>& people);

protected:
    void shown() override;
    void hidden() override;

private:
    void open(ListKind kind, const std::vector<protocol::FriendData>& people, std::string_view nobody);

    ListKind kind_ = ListKind::friendly;
};
