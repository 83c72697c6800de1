/*
 * Spreads the work of applying card data over time. A batch is applied at once or queued by take,
 * while checkLater keeps a single timer pending. When it fires, handleCardPool applies one slice
 * of the queue, until a check finds the queue empty and ends the busy state.
 */
#include "manager/handlers/CardPool.h"

#include "module/GeneralStarData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"

namespace {

constexpr size_t smallBatch = 10, slice = 300;
constexpr double quietTime = 5, betweenSlices = 3;

void apply(const CardPool::Cards& cards) {
    HorseData::gi().setHorses(cards);
    ItemData::gi().updateCardItemData(cards);
    SkillData::gi().updateData(cards);
    GeneralStarData::gi().setStars(cards);
}

}  // namespace

CardPool& CardPool::gi() {
    static CardPool pool;
    return pool;
}

CardPool::CardPool() {
    // A change of the main skill outdates the waiting copy of the card that the event names.
    SkillData::gi().on(SkillData::MAIN_SKILL_CHANGE, *this,
                       [this](const rt::ParamEvent& event) { forget(std::array{*event.get<int>()}); });
}

void CardPool::take(const Cards& cards) {
    // While busy, a batch of 10 still goes through at once and one of 11 waits.
    if (busy_ && cards.size() > smallBatch) {
        waiting_.insert(waiting_.end(), cards.begin(), cards.end());
    } else {
        busy_ = true;
        // An older copy of these cards may be waiting, and applied later it would undo this batch.
        if (!waiting_.empty()) {
            std::vector<int> ids;
            for (const protocol::CardData& card : cards) ids.push_back(card.id);
            forget(ids);
        }
        apply(cards);
    }
    checkLater(quietTime);
}

void CardPool::checkLater(double seconds) {
    // Cancelling first leaves one check pending, so a new batch starts the quiet time again.
    rt::Clock::gi().cancel(nextCheck_);
    nextCheck_ = rt::after(*this, seconds, [this] { handleCardPool(); });
}

void CardPool::handleCardPool() {
    if (waiting_.empty()) {
        busy_ = false;
        return;
    }
    // With 700 cards waiting, slices of 300, 300 and 100 follow 3 seconds apart, and a fourth
    // check ends the busy state.
    const auto end = waiting_.begin() + static_cast<std::ptrdiff_t>(std::min(slice, waiting_.size()));
    const Cards next(waiting_.begin(), end);
    // Taken out of the queue before apply runs, so calls to forget or take that apply sets off
    // work on what is really left.
    waiting_.erase(waiting_.begin(), end);
    checkLater(betweenSlices);
    apply(next);
}

void CardPool::clear() {
    waiting_.clear();
    busy_ = false;
    rt::Clock::gi().cancel(nextCheck_);
}
