#pragma once

#include "uiComponent/View.h"

/// The place of a city on the map of the leagues' war.
class CitySlot {
public:
    CitySlot(View& map, std::string place, int id) : id(id), map_(map), place_(std::move(place)) {}

    const int id;

    /// Shows how the city stands now.
    void update();
    /// Weapons clash over it, once at a time.
    void clash();
    void endClash();

private:
    View& map_;
    std::string place_;
    std::weak_ptr<rt::Node> movie_;
};
