#pragma once

#include "commonUI/union/RowPanel.h"
#include "scenes/union/UnionScene.h"

/// The members of the player's league, what can be done with each, and what has happened in the league.
class UnionMember : public UnionScene {
public:
    UnionMember();

protected:
    void shown() override;

private:
    void openMembers();
    void openEvents();
    void open(bool events);
    void setMemberLayer(const protocol::SseLeagueInfo& league);
    void choose(rt::Node& row, const protocol::MemberInfo& member);

    std::shared_ptr<View> choices_;
    RowPanel panel_;
};
