#pragma once

#include "scenes/union/UnionScene.h"

/// The lords of most prestige, and the strongest leagues.
class UnionRank : public UnionScene {
public:
    UnionRank();

protected:
    void shown() override;

private:
    void openPrestige();
    void openLeagues();
    void open(bool leagues);
    void setPrestigeArray(const std::vector<protocol::PrestigeRankList>& lords);
    void setUnionArray(const std::vector<protocol::LeagueRankInfo>& leagues);
    template <class Record>
    void setRanking(std::vector<Record> rows);

    /// Which tab is chosen; a late answer to the other one is for nobody.
    bool leagues_ = false;
};
