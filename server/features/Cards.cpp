// Selling, upgrading and refining cards; strategies.

#include "net/items.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Cards are sold, upgraded by feeding other cards to them and refined with materials, and
// strategies grow by feeding on roles and souls. Each of these checks the whole request and
// returns a refusal code before it changes anything, so a refused request leaves the player as he
// was. The kind of a card decides the currency and the way it rises. Proceeds of a sale are also
// entered in game.known, because the client has counted them already.
SseCardSell sell(Game& game, const SceCardSell& ask) {
    int gold = 0, beast = 0;
    for (const std::uint32_t id : ask.ids) {
        const CardData* card = game.card(int(id));
        if (!card) return refused<SseCardSell>(3001);
        if (kindOf(card->cid) == 15) return refused<SseCardSell>(3002);
        (kindOf(card->cid) == 53 ? beast : gold) += card->sellprice;
    }
    SseCardSell reply;
    reply.ids = ask.ids;
    if (gold) reply.gold = unsigned(gold);
    if (beast) reply.beast = beast;
    // The client adds the proceeds itself.
    game.player.gold += gold;
    game.known.gold = game.player.gold;
    game.player.beast += beast;
    game.known.beast = game.player.beast;
    game.removeCards(ask.ids);
    return reply;
}

// A star's sellprice is also its collected experience, so a star that is fed to another passes on
// all it has eaten. The levels' needs are totals and nothing is deducted: with needs of 100 and
// 250 for levels 2 and 3, a total of 260 gives level 3.
void feedStar(Game& game, CardData& star, int exp) {
    const TableRow& row = game.tables[ConfigData::STARBASE].row(int(star.cid));
    const TableRow& levels = game.tables[ConfigData::STARDATA].row(row.text("Exp"));
    star.sellprice += exp;
    while (star.level < row.number("MaxLevel")) {
        const int need = levels.number("Level" + std::to_string(star.level + 1));
        // A level without a positive need in the table ends the rise, even below MaxLevel.
        if (need <= 0 || star.sellprice < need) break;
        ++star.level;
    }
}

// Finds the card, adds up the food, takes the price and then raises the level in the way of its
// kind. The food is gone afterwards even if the attempt failed.
SseCardUpgrade upgrade(Game& game, const SceCardUpgrade& ask) {
    const int id = int(ask.id);
    CardData* card = game.card(id);
    RoleData* owner = nullptr;
    // The id may also mean a role's own main skill, which is looked for only when no card has it.
    for (RoleData& role : game.player.roles)
        if (!card && role.mainskill->id == id) owner = &role;
    if (!card && !owner) return refused<SseCardUpgrade>(3001);
    CardData& upgraded = card ? *card : owner->mainskill.edit();

    int weight = upgraded.addweight, exp = 0;
    for (const std::uint32_t fed : ask.feed) {
        const CardData* food = game.card(int(fed));
        // A card can't be its own food, or it would be removed at the end together with the rest.
        if (!food || food == &upgraded) return refused<SseCardUpgrade>(3003);
        weight += food->skillweight;
        exp += food->sellprice;
    }
    const int kind = kindOf(upgraded.cid);
    // Kind 53 is paid from beast, all others from gold.
    const Game::Purse purse = kind == 53 ? Game::Purse(&Player::beast) : Game::Purse(&Player::gold);
    if (const int code = game.pay(purse, upgraded.levelgold)) return refused<SseCardUpgrade>(code);

    if (kind == 57) {
        feedStar(game, upgraded, exp);
    } else if (kind == 15) {
        // A weight of 30 against an upweight of 40 gives 75 percent, unless maxrate is lower. The
        // inner maximum avoids a division by zero, and the one below keeps a chance of at least 1.
        const int chance =
            std::min<int>(upgraded.maxrate, weight * 100 / std::max<int>(1, upgraded.upweight));
        if (game.random(100) < std::max(1, chance)) ++upgraded.level;
    } else if (kind == 13) {
        // Now and then a blow counts double or threefold.
        const int risen = game.random(6) ? 1 : 2 + game.random(2);
        // Three times the player's level trims only the extra levels of a lucky blow: at player
        // level 10, a card at 28 that would rise by 3 stops at 30. One level is gained in any
        // case.
        upgraded.level =
            std::max<int>(upgraded.level + 1, std::min(upgraded.level + risen, game.player.level * 3));
    } else {
        ++upgraded.level;
    }
    game.refresh(upgraded);
    // A main skill isn't among the player's cards, so the client is sent its new state separately.
    if (owner) game.push(SseCardUpdate{{upgraded}});

    // The reply is filled before the food is removed, because the upgraded card is a reference
    // into the player's belongings.
    SseCardUpgrade reply;
    reply.id = ask.id;
    reply.level = unsigned(upgraded.level.get());
    reply.feed = ask.feed;
    game.removeCards(ask.feed);
    return reply;
}

SseEquipStrengthUp refine(Game& game, const SceEquipStrengthUp& ask) {
    CardData* card = game.card(ask.nid);
    if (!card || kindOf(card->cid) != 13) return refused<SseEquipStrengthUp>(18090);
    const int quality = game.tables[ConfigData::EQUIP_TXT].row(int(card->cid)).number("quality");
    if (quality > 2) return refused<SseEquipStrengthUp>(18092);
    if (card->strengthlevel >= 10) return refused<SseEquipStrengthUp>(18091);
    // Looks at all materials before the first is taken, so that a shortage further down the list
    // costs nothing.
    for (const MaterialInfo& material : ask.itemlist)
        if (game.held(material.itemindex) < material.count) return refused<SseEquipStrengthUp>(18095);

    const int before = card->strengthlevel;
    for (const MaterialInfo& material : ask.itemlist) {
        game.take(material.itemindex, material.count);
        // Five pieces of value 20 add 100.
        card->strengthexp +=
            material.count * game.tables[ConfigData::ITEM_TXT].row(int(material.itemindex)).number("value");
    }
    while (card->strengthlevel < 10) {
        // Each quality has its own run of ten rows, one per level: quality 1 at level 3 reads row
        // 730004, quality 2 reads 730014.
        const int step = (quality == 1 ? 730001 : 730011) + card->strengthlevel;
        const int need = game.tables[ConfigData::EQUIPSTRENGTHLEVEL].row(step).number("Exp");
        if (need <= 0 || card->strengthexp < need) break;
        // Unlike with stars, the need is deducted here and the rest counts towards the next level.
        card->strengthexp -= need;
        ++card->strengthlevel;
    }
    game.refresh(*card);
    SseEquipStrengthUp reply;
    reply.data = *card;
    reply.levelchange = card->strengthlevel != before;
    return reply;
}

// Roles that have a place in the line-up are refused as food. Experience is added up during the
// checks, while the roles still exist.
SseCheatsUpgrade feedStrategy(Game& game, const SceCheatsUpgrade& ask) {
    const auto cheats = std::ranges::find_if(game.player.cheats, [&](auto& c) { return c.cid == ask.id; });
    if (cheats == game.player.cheats.end()) return refused<SseCheatsUpgrade>(6001);
    // The two lists are read in pairs by index, so they must be equally long.
    if (ask.feedsoul.size() != ask.soulcount.size()) return refused<SseCheatsUpgrade>(1003);
    int exp = 0;
    for (const int rid : ask.feedrole) {
        if (!game.role(rid)) return refused<SseCheatsUpgrade>(2000);
        if (game.placeOf(rid)) return refused<SseCheatsUpgrade>(2007);
        exp += game.role(rid)->cheatsexp;
    }
    for (size_t i = 0; i < ask.feedsoul.size(); i++) {
        const RoleSoulData* soul = game.soul(ask.feedsoul[i]);
        if (!soul || soul->counter < ask.soulcount[i]) return refused<SseCheatsUpgrade>(2003);
        exp += soul->cheatsexp * ask.soulcount[i];
    }

    SseCheatsUpgrade reply;
    reply.feedrole = ask.feedrole;
    for (const int rid : ask.feedrole) game.removeRole(rid);
    for (size_t i = 0; i < ask.feedsoul.size(); i++) {
        RoleSoulData& soul = *game.soul(ask.feedsoul[i]);
        // Souls are only counted down, and the reply carries the new counts.
        soul.counter -= ask.soulcount[i];
        reply.rolesoul.push_back(soul);
    }
    cheats->exp += exp;
    // Without a positive maxexp there is no further level, and the test also keeps the loop from
    // running forever. With 250 experience and needs of 100, then 120, two levels are gained and
    // 30 remain.
    while (cheats->maxexp > 0 && cheats->exp >= cheats->maxexp) {
        cheats->exp -= cheats->maxexp;
        ++cheats->level;
        // Must happen inside the loop, so that the condition sees the values of the new level.
        game.refresh(*cheats);
    }
    reply.cheats = *cheats;
    return reply;
}

}  // namespace

void answerCards(Game& game) {
    game.on<SceCardSell>([&game](const SceCardSell& ask) { return sell(game, ask); });
    game.on<SceCardUpgrade>([&game](const SceCardUpgrade& ask) { return upgrade(game, ask); });
    game.on<SceEquipStrengthUp>([&game](const SceEquipStrengthUp& ask) { return refine(game, ask); });
    game.on<SceCheatsUpgrade>([&game](const SceCheatsUpgrade& ask) { return feedStrategy(game, ask); });
    game.on<SceLoadCard>([&game](const SceLoadCard&) { return SseCardUpdate{game.player.cards}; });
}

}  // namespace practice
