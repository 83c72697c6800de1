// Training, recruiting, breaking through and transferring experience.

#include "net/heroes.h"

#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Answers requests that change heroes and their souls: each checks its conditions first, then
// changes the roles kept in game and replies with the new state. Training alone takes two
// requests. train charges for a roll and returns it as an offer, answerHeroes keeps the latest
// good one, and settle applies or drops it. preview and transfer share experienceOf and gainExp,
// so what is foretold is what happens.
constexpr int trainingPill = 210004;
constexpr int soulsPerBreak = 5, potentialPerBreak = 30;

using Stat = Opt<std::int32_t> SseRoleTrain::*;
// Pairs each field of an offer with the role's field it changes. The order matters in train:
// earlier stats draw on the remaining potential first.
constexpr std::array<std::pair<Stat, Opt<std::int32_t> RoleData::*>, 4> trained = {{
    {&SseRoleTrain::life, &RoleData::life},
    {&SseRoleTrain::attack, &RoleData::attack},
    {&SseRoleTrain::defence, &RoleData::defence},
    {&SseRoleTrain::intelligence, &RoleData::intelligence},
}};

SseRoleTrain train(Game& game, const SceRoleTrain& ask) {
    const RoleData* role = game.role(ask.rid);
    if (!role) return refused<SseRoleTrain>(2000);
    if (role->qianli <= 0) return refused<SseRoleTrain>(2009);
    if (game.held(trainingPill) < ask.times) return refused<SseRoleTrain>(1016);
    // The advanced kind costs cash on top of the pills, one for each time. It is paid before the
    // pills are taken, so a failed payment leaves them untouched.
    if (ask.advance)
        if (const int code = game.pay(&Player::cash, ask.times)) return refused<SseRoleTrain>(code);
    // The pills are spent on the roll itself and do not come back when the offer is declined.
    game.take(trainingPill, ask.times);

    SseRoleTrain offer;
    offer.rid = ask.rid;
    // Only a local count; the role keeps its potential until settle.
    int left = role->qianli;
    for (const auto& [stat, unused] : trained) {
        // The roll is 0 to 4, less 2 for plain training. With 10 times the factor is 5, giving -10
        // to 10, or 0 to 20 when advanced. A single time would halve to 0, hence the floor of 1.
        const int change = (game.random(5) - (ask.advance ? 0 : 2)) * std::max(1, ask.times / 2);
        offer.*stat = std::min(change, left);
        // A loss does not free potential for the stats after it, so the gains together never
        // exceed what the role had. With 6 left, a roll of 8 is cut to 6 and later stats cannot
        // rise.
        left -= std::max(0, (offer.*stat).get());
    }
    return offer;
}

SseRoleTrainAccept settle(Game& game, const SseRoleTrain& offer, bool accept) {
    // Looked up again by id, as the role may be gone since the offer was made.
    RoleData* role = game.role(offer.rid);
    if (!role) return refused<SseRoleTrainAccept>(2001);
    if (accept)
        for (const auto& [stat, value] : trained) {
            role->*value += offer.*stat;
            // A negative change works both ways: 5 attack lost gives 5 potential back.
            role->qianli -= offer.*stat;
        }
    SseRoleTrainAccept reply;
    reply.rid = role->rid;
    reply.role = *role;
    return reply;
}

struct Grade {
    int price, wait;
    // last names the player's field with the time of the last free call, paid the flag for the
    // first paid one. paid is null for the cheapest grade, which has no such flag.
    Opt<std::int32_t> Player::*last, Player::*paid;
    // Lower numbers are better, so best is the lower bound and worst the upper one, both included.
    int best, worst;  // qualities that come
};

// The waits are ten minutes, one day and three days. A type other than 10 or 100 gets the dearest
// grade.
Grade gradeOf(int type) {
    if (type == 10) return {10, 600, &Player::timeInvite1, nullptr, 3, 4};
    if (type == 100) return {100, 86400, &Player::timeInvite2, &Player::invite100first, 2, 3};
    return {300, 259200, &Player::timeInvite3, &Player::invite10000first, 1, 2};
}

/// A hero of the qualities; better a new one when this is the first call that was paid for.
int draw(Game& game, const Grade& grade, bool fresh) {
    std::vector<int> ids;
    for (const TableRow* row : game.tables[ConfigData::HERO_TXT].sorted()) {
        const int id = row->number("id"), quality = row->number("quality");
        if (quality < grade.best || quality > grade.worst || row->number("display") != 1) continue;
        // A fresh draw leaves out heroes already owned.
        if (!fresh || !game.role(id)) ids.push_back(id);
    }
    // Falls back to one fixed hero when no row fits, for example when all of them are owned,
    // because an empty list cannot be indexed.
    return ids.empty() ? 110017 : ids[size_t(game.random(int(ids.size())))];
}

SseRoleInvite invite(Game& game, const SceRoleInvite& ask) {
    const int type = int(ask.type);
    const Grade grade = gradeOf(type);
    bool fresh = false;
    if (ask.advance) {
        if (const int code = game.pay(&Player::cash, grade.price)) return refused<SseRoleInvite>(code);
        // The exchange returns the old flag and sets it, so fresh is true just once. It follows
        // the payment, so a failed one does not use up the first call.
        if (grade.paid) fresh = !std::exchange(game.player.*grade.paid, 1);
    } else {
        if (game.now() - game.player.*grade.last < grade.wait) return refused<SseRoleInvite>(2005);
        if (type == 10 && game.player.invitecount1 <= 0) return refused<SseRoleInvite>(2012);
        if (type == 10) game.player.invitecount1 -= 1;
        // The wait restarts only after all refusals are passed.
        game.player.*grade.last = game.now();
    }

    // The tutorial's call must bring somebody new.
    fresh |= game.player.roles.size() < 2;
    SseRoleInvite reply;
    reply.type = ask.type;
    const int hero = draw(game, grade, fresh);
    if (type == 10000) {
        // The counts follow from the ids: 340006 gives 2 + 2 = 4, 340039 gives 2 + 3 = 5, and
        // 340008 only 2.
        for (const int soul : {340006, 340008, 340010, 340033, 340039, 340005}) {
            ItemRewardBase& prize = reply.soullist.emplace_back();
            prize.itemid = soul;
            prize.itemcnt = 2 + soul % 4;
        }
        // An index into the list just filled, so its range must match the six souls above.
        reply.rand = game.random(6);
        const ItemRewardBase& won = reply.soullist[size_t(reply.rand.get())];
        game.give(won.itemid, won.itemcnt);
        // From this count on, the client reckons how many souls the call itself brings.
        game.pushChanges();
    }
    // Must be asked before the hero is given, because afterwards he is there in either case. The
    // answer decides whether the reply carries his souls or the new role.
    const bool owned = game.role(hero);
    game.give(hero);
    if (owned)
        reply.rolesoul = *game.soul(game.soulOf(hero));
    else
        reply.role = *game.role(hero);
    return reply;
}

SseRoleRecall recall(Game& game, int hero) {
    RoleSoulData* soul = game.soul(game.soulOf(hero));
    const int need = game.tables[ConfigData::HERO_TXT].row(hero).number("needSoul");
    if (!soul) return refused<SseRoleRecall>(2006);
    // Souls of a hero already owned are for breakThrough instead.
    if (game.role(hero)) return refused<SseRoleRecall>(2004);
    if (soul->counter < need) return refused<SseRoleRecall>(2003);
    soul->counter -= need;
    SseRoleRecall reply;
    reply.rolesoul = *soul;
    reply.role = game.addRole(hero);
    return reply;
}

SseRoleBreak breakThrough(Game& game, int hero) {
    RoleData* role = game.role(hero);
    RoleSoulData* soul = game.soul(game.soulOf(hero));
    if (!role) return refused<SseRoleBreak>(2000);
    if (!soul) return refused<SseRoleBreak>(2006);
    if (soul->counter < role->needsoul) return refused<SseRoleBreak>(2003);
    soul->counter -= role->needsoul;
    ++role->breaklvl;
    // Raised only after the old price was taken: a role that needed 10 souls pays 10 now and 15
    // next time.
    role->needsoul += soulsPerBreak;
    role->qianli += potentialPerBreak;
    SseRoleBreak reply;
    reply.role = *role;
    reply.soulrole = *soul;
    return reply;
}

// Four fifths pass on. Multiplying first loses less to rounding: 1004 gives 803, where dividing
// first would give 800.
int experienceOf(const RoleData& role) { return std::atoi(role.totalexp.c_str()) * 4 / 5; }

SseRoleTransferPre preview(Game& game, int given, int receiver) {
    const RoleData* from = game.role(given);
    const RoleData* to = game.role(receiver);
    if (!from || !to) return refused<SseRoleTransferPre>(2000);
    // A copy takes the experience, so the stored hero stays as he is.
    RoleData after = *to;
    game.gainExp(after, experienceOf(*from));
    SseRoleTransferPre reply;
    reply.totalexp = experienceOf(*from);
    reply.level = after.level;
    return reply;
}

/// What was spent on training comes back in part.
int pillsOf(const RoleData& role) { return role.level / 5; }

SseRoleTransfer transfer(Game& game, int given, int receiver) {
    if (!game.role(given) || !game.role(receiver)) return refused<SseRoleTransfer>(2000);
    // A hero who holds a place in the line-up cannot be given away.
    if (game.placeOf(given)) return refused<SseRoleTransfer>(2007);
    // A copy, since the reply and the pills still need him around his removal.
    const RoleData from = *game.role(given);
    RoleData& to = *game.role(receiver);
    game.gainExp(to, experienceOf(from));
    // The higher level of the two is kept; they are not added.
    to.breaklvl = std::max(to.breaklvl.get(), from.breaklvl.get());
    SseRoleTransfer reply;
    reply.rolesrc = from;
    reply.roledst = to;
    game.removeRole(given);
    // A hero of level 23 returns 4 pills, one below level 5 none.
    if (const int pills = pillsOf(from)) game.give(trainingPill, pills);
    return reply;
}

}  // namespace

void answerHeroes(Game& game) {
    const auto offer = std::make_shared<SseRoleTrain>();
    game.on<SceRoleTrain>([&game, offer](const SceRoleTrain& ask) {
        const SseRoleTrain reply = train(game, ask);
        // A refused roll leaves the offer before it waiting; a good one replaces it.
        if (!reply.result) *offer = reply;
        return reply;
    });
    game.on<SceRoleTrainAccept>([&game, offer](const SceRoleTrainAccept& ask) {
        // Taking the offer out means it can be answered only once, whether accepted or not.
        return settle(game, std::exchange(*offer, SseRoleTrain()), ask.accept);
    });
    game.on<SceRoleInvite>([&game](const SceRoleInvite& ask) { return invite(game, ask); });
    game.on<SceRoleRecall>([&game](const SceRoleRecall& ask) { return recall(game, int(ask.rid)); });
    game.on<SceRoleBreak>([&game](const SceRoleBreak& ask) { return breakThrough(game, int(ask.rid)); });
    game.on<SceRoleTransferPre>(
        [&game](const SceRoleTransferPre& ask) { return preview(game, ask.orid, ask.trid); });
    game.on<SceRoleTransPreView>([&game](const SceRoleTransPreView& ask) {
        const RoleData* from = game.role(ask.srcroleid);
        const RoleData* to = game.role(ask.dstroleid);
        SseRoleTransPreView reply;
        // A hero who is not found counts as 0 here and does not lead to a refusal.
        reply.breakcount = std::max(from ? from->breaklvl.get() : 0, to ? to->breaklvl.get() : 0);
        reply.peiyangdancount = from ? pillsOf(*from) : 0;
        return reply;
    });
    game.on<SceRoleTransfer>(
        [&game](const SceRoleTransfer& ask) { return transfer(game, ask.orid, ask.trid); });
    game.on<SceLoadRole>(
        [&game](const SceLoadRole&) { return SseRoleUpdate{game.player.roles, game.player.rolesouls}; });
}

}  // namespace practice
