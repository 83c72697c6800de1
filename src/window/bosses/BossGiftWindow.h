#pragma once

#include "module/WorldBossData.h"
#include "uiComponent/View.h"

/// What one attack on a world boss has earned; it ends the fight or lets it be seen again.
class BossGiftWindow : public Window {
public:
    explicit BossGiftWindow(const WorldBossData::Reward& reward);

private:
    void goOn();
    void replay();
};

void openWorldBossGiftWindow(const WorldBossData::Reward& reward);
