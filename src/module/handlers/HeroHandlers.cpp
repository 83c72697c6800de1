/*
 * Applies the answers about heroes, the formation and another player's line-up to HeroData, and
 * moves the tutorial on where it waits for one of them. Some answers carry the whole formation and
 * replace it, while the answer for a slot is merged into what is held. In these handlers the model
 * is changed first, and the screens, sounds and tutorial steps that build on it come after. A
 * refused formation change is undone through the failure callback that is registered last.
 */
#include "manager/ScenesManager.h"
#include "manager/SoundManager.h"
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "module/Face.h"
#include "module/GameConstData.h"
#include "module/HeroData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/formation.h"
#include "net/heroes.h"
#include "net/social.h"
#include "util/DataUtil.h"

using namespace protocol;

namespace {

void RseRoleTrainHandler(const SseRoleTrain& reply) {
    TrainResult result;
    // A value that was not sent leaves its field empty, which differs from a change of 0. The sum
    // runs along: changes of 5 and -2 add 3 to qianli.
    const auto take = [&result](const Opt<std::int32_t>& change, std::optional<int>& field) {
        if (!change.has()) return;
        field = change;
        result.qianli += change;
    };
    take(reply.defence, result.fang);
    take(reply.attack, result.gong);
    take(reply.life, result.xue);
    take(reply.intelligence, result.nei);
    HeroData& heroes = HeroData::gi();
    // A reply without a hero's id is counted for trainedHero.
    heroes.setTrainResultByHeroId(reply.rid.has() ? int{reply.rid} : heroes.trainedHero, result);
}

/// Starts the wait for the next free call, or notes the first paid one.
void countCall(int kind) {
    UserData& user = UserData::gi();
    TimerData& timer = TimerData::gi();
    if (kind == 10) {
        if (!user.useCash && --user.callHeroCount > 0) timer.callHeroLowTime = GameConstData::lowHeroCallCD;
    } else if (kind == 100) {
        if (user.useCash)
            user.first100 = 1;
        else
            timer.callHeroMediumTime = GameConstData::mediumHeroCallCD;
    } else {
        if (user.useCash)
            user.first10000 = 1;
        else
            timer.callHeroHighTime = GameConstData::highHeroCallCD;
    }
}

void RseRoleInviteHandler(SseRoleInvite& reply) {
    countCall(static_cast<int>(reply.type));
    HeroData& heroes = HeroData::gi();
    // Without rand the extra souls of an earlier call stay as they are.
    if (reply.rand.has()) {
        heroes.extraSoulList = std::move(reply.soullist);
        heroes.extraSoulRand = reply.rand;
    }
    // A hero goes before souls: the souls are looked at only when no hero was sent.
    if (reply.role.has())
        heroes.addNewHero(*reply.role);
    else if (reply.rolesoul.has())
        heroes.addNewHero(*reply.rolesoul);
}

void SseRoleTransferPreHandler(const SseRoleTransferPre& reply) {
    // Nothing is stored: the model serves only as the sender of the event, which carries the
    // preview itself.
    HeroData::gi().tell(ItemEvent::SHOW_CHUAN_GONG, ItemEvent::TransferPreview{reply.totalexp, reply.level});
}

void runStepAfter(std::initializer_list<int> steps) {
    TutorialManager& tutorial = TutorialManager::gi();
    // Does nothing unless the tutorial stands at one of the given steps, so an ordinary change of
    // the formation does not push it forward.
    if (std::ranges::find(steps, tutorial.getStep()) != steps.end()) tutorial.doStep();
}

void SseArrangeRoleHandler(SseArrangeRole& reply) {
    HeroData::gi().setArrange(std::move(reply.arranges));
    // Runs after setArrange, so the next step finds the new formation.
    runStepAfter({23, 105});
}

void SseArrangeSlotHandler(const SseArrangeSlot& reply) {
    HeroData& heroes = HeroData::gi();
    // Merged, not replaced, unlike the other two formation replies.
    heroes.mergeArrange(reply.arranges);
    // Reads the flag and clears it at once. A set flag is used up by this reply, which then ends
    // with the formation merged; the next reply again leaves the screen, checks the tutorial and
    // plays a sound.
    if (std::exchange(DataUtil::isDropWare, false)) return;
    ScenesManager::gi().goBack();
    runStepAfter({32});
    // Any slot type other than "skill" gets the sound for equipment.
    SoundManager::getInstance().play(heroes.slotType == "skill" ? "putskill" : "putequip");
}

/// Pushed, or the answer to the tutorial's choice of a first hero.
void RseArrangeRoleHandler(SseArrangeUpdate& reply) {
    static constexpr int choosingStep = 6;
    static constexpr double fadeTime = 1;
    TutorialManager& tutorial = TutorialManager::gi();
    // Outside the choosing step the formation is applied at once.
    if (tutorial.getStep() != choosingStep) return HeroData::gi().setArrange(std::move(reply.arranges));

    tutorial.selectHeroComplete();
    // The hero comes from the tutorial's own choice, not from the reply, and is set without
    // waiting for the formation.
    HeroData::gi().setFirstHero(tutorial.selectHeroId);
    // The formation follows one second later. The places are moved into the callback, because the
    // reply cannot be relied on to live that long.
    rt::after(WebManager::gi(), fadeTime,
              [places = std::move(reply.arranges)] { HeroData::gi().setArrange(places); });
}

void SseFriendInfoHandler(SseFriendInfo& reply) {
    HeroData& heroes = HeroData::gi();
    // The order matters: setOtherArrange looks up these heroes to write their places, and the
    // cards must be in before lineUp shows the whole.
    heroes.setOtherHeros(reply.roles);
    heroes.setOtherArrange(reply.arranges);
    heroes.otherCard = std::move(reply.cards);
    Face::gi().lineUp();
}

}  // namespace

// The lambdas below keep a reference to the model that gi() returns, so they outlast this
// function.
void registerHeroHandlers(PkgMap& replies) {
    HeroData& heroes = HeroData::gi();
    replies.on<SseRoleTrain>(RseRoleTrainHandler);
    replies.on<SseRoleInvite>(RseRoleInviteHandler);
    replies.on<SseRoleTransferPre>(SseRoleTransferPreHandler);
    replies.on<SseRoleTrainAccept>(
        [&](const SseRoleTrainAccept& reply) { heroes.setTrainHeroValue(reply.role); });
    // Hero and souls go over in one call, so the model gets both sides of the exchange together.
    replies.on<SseRoleRecall>(
        [&](const SseRoleRecall& reply) { heroes.setGhostRecall(reply.role, reply.rolesoul); });
    replies.on<SseRoleBreak>(
        [&](const SseRoleBreak& reply) { heroes.setHeroBreak(reply.role, reply.soulrole); });
    replies.on<SseRoleTransPreView>([&](const SseRoleTransPreView& reply) {
        heroes.setXianjiPreview(reply.breakcount, reply.peiyangdancount);
    });
    replies.on<SseRoleTransfer>([&](const SseRoleTransfer& reply) {
        // The source hero comes first, then the one who receives.
        heroes.setXianjiResult(HeroData::XianjiResult{reply.rolesrc, reply.roledst});
    });
    replies.on<SseRoleUpdate>(
        [&](const SseRoleUpdate& reply) { heroes.updateData(reply.roles, reply.rolesouls); });

    replies.on<SseArrangeRole>(SseArrangeRoleHandler);
    replies.on<SseArrangeSlot>(SseArrangeSlotHandler);
    replies.on<SseArrangeUpdate>(RseArrangeRoleHandler);
    replies.on<SseFriendInfo>(SseFriendInfoHandler);
    // Every request names the whole formation: a refused change must not go out again with the next one.
    WebManager& web = WebManager::gi();
    web.onFailed<SseArrangeRole>(web, [&] {
        heroes.resumeArrage();
        heroes.forceUpdate = false;
    });
}
