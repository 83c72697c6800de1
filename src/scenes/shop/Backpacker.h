#pragma once

#include "module/vo/ItemVo.h"
#include "uiComponent/View.h"
#include "util/Held.h"

/// The bag: all that the lord owns apart from cards and souls, and his general stars.
class Backpacker : public Scene {
public:
    /// Where the list was scrolled to, while a hero is being chosen for a pill.
    static inline Held<double> pos;

    Backpacker();

    /// On the tab that it showed last.
    static void reopen();
    void openItemTab() { open(false); }
    void openStarTab() { open(true); }
    void chooseHeroFor(int pillEntry);
    void kill() override;

protected:
    void shown() override;
    void hidden() override;

private:
    void open(bool stars);
    void build();
    void rebuild();

    bool stars_ = false;
    /// The entries of the bag that have rows.
    std::vector<ItemPtr> listed_;
};
