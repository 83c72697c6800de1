#pragma once

#include "uiComponent/View.h"
#include "util/Held.h"

class HeroTab;
class ItemTab;

/// The market: heroes to recruit, items and gift packs, and the way to recharging.
class Shop : public Scene {
public:
    enum Tab { HERO, ITEM, GIFT };

    /// Repeats the last hero call, while the calls are shown.
    static inline Held<Action> callHeroFn;

    Shop();
    void gotoTab(Tab tab);
    void kill() override;

protected:
    void shown() override;

private:
    void showFirstCharge();

    const double longer_;
    std::shared_ptr<rt::Node> content_;
    std::shared_ptr<HeroTab> heroes_;
    std::shared_ptr<ItemTab> items_;
};
