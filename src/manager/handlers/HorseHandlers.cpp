/*
 * Copies the server's view of the horse board into the HorseData singleton and starts its effects.
 * Loading, travelling, buying and exchanging all end in the same few setters for chips and
 * quality. A travel is the special case, since it can bring several steps to be played instead of
 * one finished board.
 */
#include "module/HorseData.h"
#include "net/PkgMap.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

void SseHorseLoadHandler(const SseHorseLoad& reply) {
    HorseData& horses = HorseData::gi();
    horses.needRefresh = false;
    horses.setData(reply.horsechips);
    horses.freeCount = reply.freecount;
    horses.setGhostCount(reply.beastcount);
    horses.setQuality(reply.quality);
    // After a load the final position and the current chip are the same; only a travel of several
    // steps lets them differ for a while.
    horses.finalPos = reply.curchip;
    horses.setCurChip(reply.curchip);
}

/// The steps of a long travel are written one by one, as the board shows them.
void SseHorseTravelHandler(SseHorseTravel& reply) {
    HorseData& horses = HorseData::gi();
    // Must be worked out before the list is moved away below, because line by line the later
    // choice depends on it too. One chip entry is a finished board, two or more are steps.
    const bool steps = reply.horsechips.size() > 1;
    horses.freeCount = reply.freecount;
    horses.finalPos = reply.curchip;
    if (steps) {
        horses.setSteps(std::move(reply.horsechips));
    } else {
        horses.setData(reply.horsechips);
        horses.setCurChip(reply.curchip);
    }
    horses.setQuality(reply.quality);
    horses.autoTravel();
    // With steps the effect is not started here, as the board has yet to walk through them.
    if (!steps) horses.showEffect();
}

void SseHorseBuyHandler(const SseHorseBuy& reply) {
    HorseData& horses = HorseData::gi();
    horses.setData(reply.horsechips);
    horses.setQuality(reply.quality);
    horses.showEffect();
}

void SseHorseExcHorseHandler(const SseHorseExcHorse& reply) {
    HorseData::gi().setData(reply.horsechips);
    HorseData::gi().setQuality(reply.quality);
}

void SseHorseExcBeastHandler(const SseHorseExcBeast& reply) {
    HorseData& horses = HorseData::gi();
    horses.setData(reply.horsechips);
    // The tip shows the gain, so it must come before the new total is stored: with 30 held and 45
    // in the reply it says 15. After the setter the difference would be 0.
    showTip("horseGhostGet", {{"v1", reply.beastcount - horses.ghostCount()}});
    horses.setGhostCount(reply.beastcount);
}

void SseHorseChipUpdateHandler(const SseHorseChipUpdate& push) { HorseData::gi().setData(push.horsechips); }

void SseGetNewHorseHandler(const SseGetNewHorse& push) {
    // A push without cards changes nothing.
    if (push.cards.has()) HorseData::gi().addNewHorse(*push.cards);
}

}  // namespace

void registerHorseHandlers(PkgMap& replies) {
    replies.on<SseHorseLoad>(SseHorseLoadHandler);
    replies.on<SseHorseTravel>(SseHorseTravelHandler);
    replies.on<SseHorseBuy>(SseHorseBuyHandler);
    replies.on<SseHorseExcHorse>(SseHorseExcHorseHandler);
    replies.on<SseHorseExcBeast>(SseHorseExcBeastHandler);
    replies.on<SseHorseChipUpdate>(SseHorseChipUpdateHandler);
    replies.on<SseGetNewHorse>(SseGetNewHorseHandler);
}
