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
    if (reply.rand.has()) {
        heroes.extraSoulList = std::move(reply.soullist);
        heroes.extraSoulRand = reply.rand;
    }
    if (reply.role.has())
        heroes.addNewHero(*reply.role);
    else if (reply.rolesoul.has())
        heroes.addNewHero(*reply.rolesoul);
}

void SseRoleTransferPreHandler(const SseRoleTransferPre& reply) {
    HeroData::gi().tell(ItemEvent::SHOW_CHUAN_GONG, ItemEvent::TransferPreview{reply.totalexp, reply.level});
}

}  // namespace

void registerHeroHandlers(PkgMap& replies) {
    HeroData& heroes = HeroData::gi();
    replies.on<SseRoleTrain>(RseRoleTrainHandler);
    replies.on<SseRoleInvite>(RseRoleInviteHandler);
    replies.on<SseRoleTransferPre>(SseRoleTransferPreHandler);
    replies.on<SseRoleTrainAccept>(
        [&](const SseRoleTrainAccept& reply) { heroes.setTrainHeroValue(reply.role); });
    replies.on<SseRoleRecall>(
        [&](const SseRoleRecall& reply) { heroes.setGhostRecall(reply.role, reply.rolesoul); });
    replies.on<SseRoleBreak>(
        [&](const SseRoleBreak& reply) { heroes.setHeroBreak(reply.role, reply.soulrole); });
    replies.on<SseRoleTransPreView>([&](const SseRoleTransPreView& reply) {
        heroes.setXianjiPreview(reply.breakcount, reply.peiyangdancount);
    });
    replies.on<SseRoleTransfer>([&](const SseRoleTransfer& reply) {
        heroes.setXianjiResult(HeroData::XianjiResult{reply.rolesrc, reply.roledst});
    });
    replies.on<SseRoleUpdate>(
        [&](const SseRoleUpdate& reply) { heroes.updateData(reply.roles, reply.rolesouls); });
}
