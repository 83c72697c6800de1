#pragma once

#include "commonUI/social/FriendItem.h"

/// Finds other players by level or name, and invites them.
class MakeFriendScene : public Scene {
public:
    MakeFriendScene();

    /// Lists whom the server has found.
    void setData(const std::vector<protocol::FriendData>& people);

protected:
    void shown() override;
    void hidden() override;

private:
    void search();
};
