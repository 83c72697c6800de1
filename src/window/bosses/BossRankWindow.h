#pragma once

#include "module/WorldBossData.h"
#include "uiComponent/View.h"

/// Who hurt a world boss most: in his last fight, or in the one that has just ended.
class BossRankWindow : public Window {
public:
    explicit BossRankWindow(const BossRanking& ranking);

private:
    void showLastFight(int type);
    void showEnding(const BossRanking::Ending& ending);
    void showRows(const BossRanking& ranking);
};

void openWorldBossRankWindow(const BossRanking& ranking);
