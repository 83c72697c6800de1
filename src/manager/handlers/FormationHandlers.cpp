/*
 * Applies formation replies to HeroData: whole formations, changed slots, pushed updates and the
 * line-up of another player. The tutorial is told when a hero is placed or a card is worn, and
 * while it waits for the first hero it also delays the pushed formation. A failed formation
 * request makes the model go back to its earlier arrangement.
 */
#include "manager/SoundManager.h"
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "module/Face.h"
#include "module/HeroData.h"
#include "net/PkgMap.h"
#include "net/formation.h"
#include "net/social.h"
#include "util/Asking.h"
#include "util/DataUtil.h"

using namespace protocol;

namespace {

void SseArrangeRoleHandler(SseArrangeRole& reply) {
    HeroData::gi().setArrange(std::move(reply.arranges));
    TutorialManager::gi().happened(Deed::heroPlaced);
}

void SseArrangeSlotHandler(const SseArrangeSlot& reply) {
    HeroData& heroes = HeroData::gi();
    // Both are read before the request is closed and the formation updated, so those steps cannot
    // change what the deed and the sound depend on.
    const bool picked = !DataUtil::isDropWare.get(), skill = heroes.slotType.get() == "skill";
    Asking<SseArrangeSlot>::end();
    heroes.updateArrange(reply.arranges);
    // Taking a card off ends here, because the event, the deed and the sound belong to a card put
    // on.
    if (!picked) return;
    heroes.tell(HeroData::SLOT_FILLED);
    TutorialManager::gi().happened(Deed::cardWorn);
    SoundManager::getInstance().play(skill ? "putskill" : "putequip");
}

/// Pushed, or the answer to the tutorial's choice of a first hero.
void RseArrangeRoleHandler(SseArrangeUpdate& reply) {
    static constexpr double fadeTime = 1;
    TutorialManager& tutorial = TutorialManager::gi();
    if (!tutorial.choosesFirstHero()) return HeroData::gi().setArrange(std::move(reply.arranges));

    tutorial.selectHeroComplete();
    HeroData::gi().setFirstHero(tutorial.selectHeroId);
    // The places are moved into the callback, because it runs a second later, when the reply can
    // no longer be relied on.
    rt::after(WebManager::gi(), fadeTime,
              [places = std::move(reply.arranges)] { HeroData::gi().setArrange(places); });
}

void SseFriendInfoHandler(SseFriendInfo& reply) {
    HeroData& heroes = HeroData::gi();
    heroes.setOtherHeros(reply.roles);
    heroes.setOtherArrange(reply.arranges);
    heroes.otherCard = std::move(reply.cards);
    // Passes no data, so the heroes, their places and their cards must be stored by now.
    Face::gi().lineUp();
}

}  // namespace

void registerFormationHandlers(PkgMap& replies) {
    replies.on<SseArrangeRole>(SseArrangeRoleHandler);
    replies.on<SseArrangeSlot>(SseArrangeSlotHandler);
    replies.on<SseArrangeUpdate>(RseArrangeRoleHandler);
    replies.on<SseFriendInfo>(SseFriendInfoHandler);
    // Every request names the whole formation: a refused change must not go out again with the next one.
    WebManager& web = WebManager::gi();
    web.onFailed<SseArrangeRole>(web, [] {
        HeroData::gi().resumeArrage();
        HeroData::gi().forceUpdate = false;
    });
}
