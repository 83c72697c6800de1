#pragma once

#include "uiComponent/View.h"

/// The choice of the hero who takes the pill `ItemData::useItemId`.
class SelectHero : public Scene {
public:
    SelectHero();
    /// For the pill in this entry of the bag.
    static SelectHero& open(int pillEntry);
    void kill() override;

protected:
    void shown() override;
    void hidden() override { kill(); }

private:
    static void confirm();
};
