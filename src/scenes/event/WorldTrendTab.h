#pragma once

#include "scenes/event/IEventTab.h"

/// The page of the world trend: three campaigns, each with its own spoils, and greater rewards for many wins.
class WorldTrendTab : public IEventTab {
public:
    WorldTrendTab();

    size_t chosen() const override;
    void choose(size_t tab) override;

private:
    void initInfo();
    const protocol::ActiveWorldData* event() const;
    using IEventTab::setData;
    void setData();
    void showEvent();
    void showGoals(const protocol::ActiveWorldData& event);
    void setMoney();
    void showHeld();
    void fight(int count);

    /// The campaign on show, by its id; 0 before any is known.
    int curType_ = 0;
};
