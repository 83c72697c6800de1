#pragma once

#include "uiComponent/View.h"

/// The rank fight: the players around one's own place, and what the points of that place buy.
class RankScene : public Scene {
public:
    RankScene();

    /// Shows the ladder as last heard, and asks for the present one.
    void update();
    void showRankTab();
    void showBonusTab();

protected:
    void shown() override { update(); }
    void hidden() override;

private:
    enum Tab { RANK, BONUS };
    void choose(Tab tab);
    void showFigures();
    void makeList();
    void listRanks();
    void listBonus();
    void append(std::shared_ptr<rt::Node> row);

    Tab tab_ = RANK;
    /// The next ladder comes by itself: the list stays where the player has scrolled it to.
    bool stays_ = false;
    /// Where it lay with his own row in view.
    double atOwnRow_ = 0;
};
