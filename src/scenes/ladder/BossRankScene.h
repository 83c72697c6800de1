#pragma once

#include "uiComponent/View.h"

/// How far the best players are on the boss ladder, and how it works.
class BossRankScene : public Scene {
public:
    BossRankScene();

protected:
    void shown() override;
    void hidden() override;

private:
    void openRanking();
    void openHelp();
    void choose(bool help);
};
