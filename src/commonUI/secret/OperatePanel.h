#pragma once

#include "module/vo/BuffVo.h"
#include "module/vo/HeroVo.h"
#include "uiComponent/View.h"

/// Feeds heroes who stay at home, and souls, to a strategy, and shows beforehand what it would become.
class OperatePanel : public View {
public:
    /// `longer`: how much taller than the drawing the screen is; `closed`: the player is done here.
    OperatePanel(double longer, Action closed);

    void setData(const BuffPtr& strategy);

private:
    struct Souls {
        HeroPtr soul;
        int count;
    };

    void takeHero(const HeroPtr& hero);
    void takeSoul(const HeroPtr& soul);
    void grow(int exp);
    void showPreview();
    void confirm();
    void ask(std::string_view question);
    void send();

    BuffPtr strategy_;
    BuffVo preview_{0};
    std::vector<HeroPtr> heroes_;
    std::vector<Souls> souls_;
    Action closed_;
    double barWidth_;
};
