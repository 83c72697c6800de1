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
    template <class Record>
    void setRanking(std::vector<Record> rows);
};
