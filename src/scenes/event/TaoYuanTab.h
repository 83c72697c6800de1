#pragma once

#include "scenes/event/IEventTab.h"

struct HeroVo;

/// The page of the fate bonds: a hero of the lord's and the one whom fate has chosen for him.
class TaoYuanTab : public IEventTab {
public:
    TaoYuanTab();

protected:
    void shown() override;

private:
    void update();
    void showHero(const std::string& slot, int heroId);
    void showStone();
    void pick();
    static void bond();

    /// The hero on show; the picker may have given him up since.
    int shown_ = 0;
    std::shared_ptr<Window> picker_;
};
