#pragma once

#include "module/EventData.h"

/// What the server may have changed without a word, such as offers and prices: with every login state, and at
/// midnight.
void forgetOffers();

/// At midnight. What can be done once a day can be done again, too; free hero calls, the ladder's refresh
/// price and the extra campaign fights wait for the next login state.
void beginDay();

/// Calls `again` each time after offers have been forgotten: a screen that shows any asks for them anew.
template <class F>
void onNewOffers(const rt::Owner& owner, F again) {
    EventData::gi().on(EventData::NEW_OFFERS, owner, std::move(again));
}
