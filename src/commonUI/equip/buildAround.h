#pragma once

#include "uiComponent/View.h"

/// Fills the list of a scene and shows the row of the card that was chosen last, if it is among them.
template <class Row, class Card>
void buildAround(View& scene, const std::vector<std::shared_ptr<Card>>& cards,
                 const std::shared_ptr<Card>& chosen) {
    constexpr int usual = 20;
    const auto found = std::ranges::find(cards, chosen);
    const int place = chosen && found != cards.end() ? int(found - cards.begin()) : -1;
    scene.grid("_mask").first = place >= usual ? place + 2 : usual;
    ScrollContainer& rows = scene.list<Row>("_mask", cards);
    if (place >= 0) rows.showItem(*rows.getNode().children()[size_t(place)], 0);
}
