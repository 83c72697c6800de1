#pragma once

#include "module/WorldBossData.h"
#include "scenes/event/IEventTab.h"

/// The page of one world boss: what became of him last time, and the way into the fight while it is open.
class WorldBossTab : public IEventTab {
public:
    WorldBossTab();

    void setData(const Params& params) override;

protected:
    void shown() override;

private:
    void load();
    void reloadAfterFight();
    void update();
    void showLastFight(const WorldBossData::Status& boss);
    void tick();
    void showTime(const WorldBossData::Status& boss);
    void switchAuto();
    void askForRecord();
    bool isAuto() const { return WorldBossData::gi().isAuto(type_); }

    int type_ = 0;
    bool ticking_ = false;
};
