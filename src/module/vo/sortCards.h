#pragma once

#include "module/vo/ObjectVo.h"

/// The order of all owned cards: the best first, then the highest, then those that are worn.
template <class Card>
void sortCards(std::vector<std::shared_ptr<Card>>& cards) {
    std::ranges::stable_sort(cards, {}, [](const std::shared_ptr<Card>& card) {
        return std::tuple(card->quality, -card->level, -card->owner, card->cid);
    });
}
