#pragma once

#include "uiComponent/View.h"

/// The choice of the hero who takes the pill `ItemData::useItemId`.
class SelectHero : public Scene {
public:
    SelectHero();
    void kill() override;

protected:
    void shown() override;
    void hidden() override { kill(); }

private:
    static void confirm();
};
