#pragma once

#include "commonUI/union/RowPanel.h"
#include "scenes/union/UnionScene.h"

/// The leagues that the player can join: browsed page by page, or searched.
class UnionJion : public UnionScene {
public:
    UnionJion();

protected:
    void shown() override;

private:
    void search();
    void more();
    void build();
    void choose(rt::Node& row);
    /// The league whose row is open.
    protocol::LeagueInfo& chosen();
    void applied();
    void showApplied();

    std::shared_ptr<View> choices_;
    RowPanel panel_;
    int chosen_ = -1;
};
