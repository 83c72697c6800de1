#pragma once

#include "net/core.h"
#include "runtime/Clock.h"

/// Hands the server's new cards to the models that own them.
///
/// Sorting long lists takes time, so while cards keep coming only small batches go through at once; the
/// others wait until it is quiet and then follow in slices.
class CardPool : public rt::Owner {
public:
    using Cards = std::vector<protocol::CardData>;

    static CardPool& gi();

    void take(const Cards& cards);
    /// These cards are gone, or newer than what waits.
    template <class Ids>
    void forget(const Ids& ids) {
        for (const auto id : ids)
            std::erase_if(waiting_,
                          [&](const protocol::CardData& card) { return card.id == static_cast<int>(id); });
    }
    /// Nothing that waits counts any more.
    void clear();

private:
    CardPool();
    void checkLater(double seconds);
    void handleCardPool();

    Cards waiting_;
    bool busy_ = false;
    rt::Clock::Call nextCheck_ = 0;
};
