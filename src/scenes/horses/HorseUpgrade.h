#pragma once

#include "module/vo/HorseVo.h"
#include "uiComponent/View.h"

/// Levels `HorseData::selectedHorse` with beast souls, once for a tap or on and on.
class HorseUpgrade : public Scene {
public:
    HorseUpgrade();

    /// A horse grows no further than three times the lord's level.
    static bool possible(const HorseVo& horse);

protected:
    void shown() override;
    void hidden() override;

private:
    using Stats = std::array<int, 5>;
    static Stats statsOf(const HorseVo& horse);

    void showHorse();
    void showResult();
    void showNow();
    void write(std::string_view group, std::string_view ending, const Stats& stats);
    void upgrade();
    void endRun();

    HorsePtr horse_;
    /// As the horse stood before the next answer.
    Stats before_{};
    bool autoMode_ = false;
    rt::Clock::Call next_ = 0;
};
