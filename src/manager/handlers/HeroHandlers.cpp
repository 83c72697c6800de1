/*
 * Applies the replies about heroes to HeroData: training, calls, recalls, breaks and transfers.
 * Several handlers just pass the reply's fields on. Training first gathers its optional changes
 * into one result, and a call also updates the free calls and waits in UserData and TimerData
 * before the new hero is added.
 */
#include "module/GameConstData.h"
#include "module/HeroData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/heroes.h"

using namespace protocol;

namespace {

void RseRoleTrainHandler(const SseRoleTrain& reply) {
    TrainResult result;
    // Copies a change that has come and adds it to the total. One that is missing leaves its field
    // empty, which is not the same as a change of 0. Changes of 5, -2 and 1 with the fourth
    // missing add 4 to qianli.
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
    // The reply may leave out the hero's id, and then the result belongs to the one noted in
    // trainedHero.
    heroes.setTrainResultByHeroId(reply.rid.has() ? int{reply.rid} : heroes.trainedHero, result);
}

void RseRoleTrainAcceptHandler(const SseRoleTrainAccept& reply) {
    HeroData::gi().setTrainHeroValue(reply.role);
}

/// Starts the wait for the next free call, or notes the first paid one.
void countCall(int kind) {
    UserData& user = UserData::gi();
    TimerData& timer = TimerData::gi();
    // The reply is not asked whether the call was paid; the note in useCash for this kind decides.
    const bool paid = user.useCash[kind];
    if (kind == 10) {
        // This kind has a number of free calls, and the wait starts only while some are left. From
        // 3 the count falls to 2 and the wait starts; from 1 it falls to 0 and no wait is set. A
        // paid call stops at the first test and leaves the count alone.
        if (!paid && --user.callHeroCount > 0) timer.callHeroLowTime = GameConstData::lowHeroCallCD;
    } else if (kind == 100) {
        // The other kinds have no count: a paid call sets its mark and leaves the wait alone, a
        // free one starts the wait again.
        if (paid)
            user.first100 = 1;
        else
            timer.callHeroMediumTime = GameConstData::mediumHeroCallCD;
    } else {
        if (paid)
            user.first10000 = 1;
        else
            timer.callHeroHighTime = GameConstData::highHeroCallCD;
    }
}

void RseRoleInviteHandler(SseRoleInvite& reply) {
    // Runs before the hero is added, so whatever addNewHero sets off finds the waits and counts up
    // to date.
    countCall(static_cast<int>(reply.type));
    HeroData& heroes = HeroData::gi();
    if (reply.rand.has()) {
        // Must be in the model before addNewHero, because the window that may open there takes its
        // copy from it.
        heroes.extraSoulList = std::move(reply.soullist);
        heroes.extraSoulRand = reply.rand;
    }
    // A whole role has precedence over a soul, and with neither no hero is added.
    if (reply.role.has())
        heroes.addNewHero(*reply.role);
    else if (reply.rolesoul.has())
        heroes.addNewHero(*reply.rolesoul);
    // The window, if one opened, has its own copy.
    heroes.extraSoulList.reset();
}

void RseRoleRecallHandler(const SseRoleRecall& reply) {
    HeroData::gi().setGhostRecall(reply.role, reply.rolesoul);
}

void SseRoleBreakHandler(const SseRoleBreak& reply) {
    HeroData::gi().setHeroBreak(reply.role, reply.soulrole);
}

void SseRoleTransPreViewHandler(const SseRoleTransPreView& reply) {
    HeroData::gi().setXianjiPreview(reply.breakcount, reply.peiyangdancount);
}

void SseRoleTransferPreHandler(const SseRoleTransferPre& reply) {
    // The preview is not stored in the model but travels with the event, so a listener has to take
    // it from there.
    HeroData::gi().tell(ItemEvent::SHOW_CHUAN_GONG, ItemEvent::TransferPreview{reply.totalexp, reply.level});
}

void RseRoleTransferHandler(const SseRoleTransfer& reply) {
    HeroData::gi().setXianjiResult(HeroData::XianjiResult{reply.rolesrc, reply.roledst});
}

void SseRoleUpdateHandler(const SseRoleUpdate& push) {
    HeroData::gi().updateData(push.roles, push.rolesouls);
}

}  // namespace

void registerHeroHandlers(PkgMap& replies) {
    replies.on<SseRoleTrain>(RseRoleTrainHandler);
    replies.on<SseRoleTrainAccept>(RseRoleTrainAcceptHandler);
    replies.on<SseRoleInvite>(RseRoleInviteHandler);
    replies.on<SseRoleRecall>(RseRoleRecallHandler);
    replies.on<SseRoleBreak>(SseRoleBreakHandler);
    replies.on<SseRoleTransPreView>(SseRoleTransPreViewHandler);
    replies.on<SseRoleTransferPre>(SseRoleTransferPreHandler);
    replies.on<SseRoleTransfer>(RseRoleTransferHandler);
    replies.on<SseRoleUpdate>(SseRoleUpdateHandler);
}
