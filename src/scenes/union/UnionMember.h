#pragma once

#include "scenes/union/UnionScene.h"

class ChooseItem;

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
    void makeMemberList();
    void setEventLayer(const std::vector<std::string>& events);

    std::vector<protocol::MemberInfo> membersData_;
    std::shared_ptr<ChooseItem> choices_;
};
