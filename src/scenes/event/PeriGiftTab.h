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

    void layOut(double taller);
    void showInfo();
    void showGifts(const Stage& stage);
    void showGift(int slot, const Stage& stage, size_t gift, bool drawn);
    void showStay(const Stage& stage);
    void showMoney();
    void timeHandler();
};
