#pragma once

#include "scenes/union/UnionScene.h"

/// Gives silver or ingots to the league, and shows who has given most.
class UnionDonate : public UnionScene {
public:
    UnionDonate();

    /// In ingots, for so many-th gift of them.
    static int price(int ordinal);

protected:
    void shown() override;

private:
    void growOffers();
    void openDonations();
    void openRanking();
    void open(bool ranking);
    void setDonateLayer(const protocol::SseLeagueDonLoad& state);
    void setRankLayer(const protocol::SseLeagueDonList& ranking);
    void donateSilver();
    void donateIngots();

    bool canDonateYin_ = false;
    int donateYinNum_ = 0;
    /// Of the next gift of ingots, once it is on the screen.
    std::optional<int> price_;
};
