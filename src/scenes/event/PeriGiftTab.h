#pragma once

#include "scenes/event/IEventTab.h"

/// The page of the beauties: to her host it shows what gifts she has; others find here the way to her.
class PeriGiftTab : public IEventTab {
public:
    PeriGiftTab();

protected:
    void shown() override;

private:
    using Stage = protocol::ActiveGiftStageData;

    void update();
    void showGifts(const Stage& stage);
    void showGift(const std::string& slot, const Stage& stage, size_t gift, bool drawn);
    void showCost(const Stage& stage);
    void showStay(const Stage& stage);
    void showMoney();
    void tick();
    void draw();

    /// Seconds until it may be asked again: a stay that is over may be told more than once.
    int patience_ = 0;
};
