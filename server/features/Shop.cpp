// Using items, opening chests, and the two shops.

#include "net/items.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

constexpr int bun = 210013, token = 210011, tally = 210005, firstRecharge = 210028;
// What a single bun adds to power and a single token to qi.
constexpr int pointsPerBun = 20, pointsPerToken = 5;

/// Kinds of items that are used up by themselves or on a hero.
constexpr std::array usable = {1, 11, 12, 16};

/// Chests and their keys.
constexpr std::array<std::pair<int, int>, 5> locks = {
    {{210015, 210023}, {210012, 210024}, {210010, 210025}, {210018, 210026}, {210122, 210123}}};

struct Gain {
    int id, count;
};

// A pack row has six slots, with columns item1id and item1num up to item6id and item6num. Slots
// with a count of 0 are left out, so the result may be empty.
std::vector<Gain> fromPack(Game& game, int pack) {
    std::vector<Gain> gains;
    const TableRow& row = game.tables[ConfigData::PACK_TABLE].row(pack);
    for (int i = 1; i <= 6; i++) {
        const std::string column = "item" + std::to_string(i);
        if (const int count = row.number(column + "num"); count > 0)
            gains.push_back({row.number(column + "id"), count});
    }
    return gains;
}

std::vector<Gain> fromChest(Game& game, int chest) {
    static constexpr std::array<std::array<Gain, 5>, 4> inside = {{
        {{{130003, 1}, {530004, 1}, {210010, 1}, {-12, 100}, {570011, 1}}},
        {{{130008, 1}, {210007, 1}, {-12, 30}, {150012, 1}, {210092, 2}}},
        {{{210004, 10}, {130009, 1}, {-11, 8000}, {150014, 1}, {210090, 3}}},
        {{{210004, 3}, {-11, 2000}, {130010, 1}, {210013, 1}, {210088, 2}}},
    }};
    // The quality picks the row of inside, so 3 reads index 2. The clamp keeps the index in range
    // for a quality outside 1 to 4, and must change along with the number of rows.
    const int quality = std::clamp(game.tables[ConfigData::ITEM_TXT].row(chest).number("quality"), 1, 4);
    return {inside[size_t(quality - 1)][size_t(game.random(5))]};
}

/// Notes a gain in the reply and gives it to the player.
template <class Reply>
void gain(Game& game, Reply& reply, std::span<const Gain> gains) {
    // Gains of the same id are summed in one entry: two chests that each give 30 of -12 leave a
    // single entry with a counter of 60. The player still receives them one by one.
    for (const Gain& gain : gains) {
        game.give(gain.id, gain.count);
        const auto same =
            std::ranges::find_if(reply.inventoryAdd, [&](auto& add) { return add.index == gain.id; });
        InventoryData& added = same == reply.inventoryAdd.end() ? reply.inventoryAdd.emplace_back() : *same;
        added.index = gain.id;
        added.counter += gain.count;
    }
}

template <class Reply>
bool spend(Game& game, Reply& reply, int item, int count) {
    if (game.held(item) < count) return false;
    // The entry is copied before take() changes the stack, and its counter becomes what will be
    // left. Using 10 of 12 reports 2, not 10.
    InventoryData& spent = reply.inventoryRemove.emplace_back(*game.entry(item));
    spent.counter -= count;
    return game.take(item, count);
}

template <class Reply>
Reply openChests(Game& game, int item, int count) {
    // Either half of a pair may be named, so using a key opens its chest too. From here on
    // lock->first is the chest and lock->second the key, whichever was asked for.
    const auto lock =
        std::ranges::find_if(locks, [&](auto& l) { return l.first == item || l.second == item; });
    if (lock == locks.end()) return refused<Reply>(5004);
    // Both stacks are checked before either is touched, so a refusal takes nothing and the two
    // spend() calls below find enough. Having too few keys and having none give different codes.
    if (game.held(lock->second) < count) return refused<Reply>(game.held(lock->second) ? 5002 : 5001);
    if (game.held(lock->first) < count) return refused<Reply>(5005);
    Reply reply;
    // The reply names the item that was asked for, key or chest, with the count it had before the
    // opening.
    reply.inventoryUse = *game.entry(item);
    spend(game, reply, lock->first, count);
    spend(game, reply, lock->second, count);
    // Each chest is drawn on its own and gain() merges the results. This comes after the spending,
    // so a chest found inside a chest cannot pay for this opening.
    for (int i = 0; i < count; i++) gain(game, reply, fromChest(game, lock->first));
    return reply;
}

SseInventoryUse use(Game& game, const SceInventoryUse& ask) {
    // The request names the id of the bag entry, not the id of the item; the latter is
    // entry->index. A count of 0 or less is taken as 1.
    const auto entry = std::ranges::find_if(game.player.inventorys, [&](auto& e) { return e.id == ask.id; });
    if (entry == game.player.inventorys.end()) return refused<SseInventoryUse>(5003);
    const int item = entry->index, count = std::max(1, ask.count.get());
    const TableRow& row = game.tables[ConfigData::ITEM_TXT].row(item);
    const int type = row.number("type"), value = row.number("value");
    // Types 2 and 7 are chests and keys, and openChests() does its own checks. The item
    // firstRecharge is kept out here and let past the next check, so its type in the table does
    // not matter.
    if ((type == 2 || type == 7) && item != firstRecharge)
        return openChests<SseInventoryUse>(game, item, count);
    if (item != firstRecharge && !std::ranges::count(usable, type)) return refused<SseInventoryUse>(5004);
    if (entry->counter < count) return refused<SseInventoryUse>(5005);

    // This both checks and takes: a true result has already used up one from the daily counter.
    // Call it only when nothing further can refuse, or a failed request would cost the player a
    // use.
    const auto daily = [&](Opt<std::int32_t> Player::* left) {
        if (game.player.*left <= 0) return false;
        game.player.*left -= 1;
        // The client counts its uses itself.
        game.known.*left = game.player.*left;
        return true;
    };
    // Hero is null when no param was sent or the player lacks that hero. Types 12 and 16 are
    // refused then, which is what allows the dereferences further down.
    RoleData* hero = ask.param.has() ? game.role(ask.param) : nullptr;
    if ((type == 12 || type == 16) && !hero) return refused<SseInventoryUse>(2000);
    if (type == 12 && !daily(&Player::qianlileft)) return refused<SseInventoryUse>(2013);
    if (type == 16 && game.today.experiencePills >= experiencePillsPerDay)
        return refused<SseInventoryUse>(5033);
    if (item == bun && !daily(&Player::taddleft)) return refused<SseInventoryUse>(5033);
    if (item == token && !daily(&Player::yaddleft)) return refused<SseInventoryUse>(5033);

    SseInventoryUse reply;
    // The entry is copied before spend() alters the stack. Nothing below reads the entry again;
    // item, count, type and value were taken from it and its row at the start.
    reply.inventoryUse = *entry;
    spend(game, reply, item, count);
    // The order matters: hero items go by type, then come single items, then the remaining types.
    // FirstRecharge stands before type 11 so that it gives its fixed set whatever its type is.
    if (type == 12) {
        hero->qianli += value * count;
    } else if (type == 16) {
        game.today.experiencePills++;
        game.gainExp(*hero, value * count);
        // The entry carries the id of the used item, but its counter is the experience gained: a
        // value of 100 used 3 times reports 300.
        InventoryData& gained = reply.inventoryAdd.emplace_back();
        gained.index = item;
        gained.counter = value * count;
    } else if (item == bun) {
        game.player.power += pointsPerBun * count;
    } else if (item == token) {
        game.player.qi += pointsPerToken * count;
    } else if (item == tally) {
        game.player.rankcount += count;
    } else if (item == firstRecharge) {
        gain(game, reply, std::array{Gain{-11, 1000000}, Gain{130042, 1}, Gain{110002, 1}});
    } else if (type == 11) {
        // For type 11 the item's value is the row number in the pack table.
        gain(game, reply, fromPack(game, value));
    } else {
        // Of the usable types just 1 is left here. A value of 500 used 3 times gives a single gain
        // of 1500.
        gain(game, reply, std::array{Gain{-11, value * count}});
    }
    return reply;
}

// ---- Shops ----

ShopItemData entryOf(Game& game, int item, int price, int order) {
    const TableRow& row = game.tables[ConfigData::ITEM_TXT].row(item);
    ShopItemData entry;
    entry.id = item;
    entry.itemname = row.text("name");
    // The two shops charge different fields: buy() takes sale, buyForPrestige() takes costCount.
    // They start out equal.
    entry.costCount = entry.sale = price;
    entry.sellType = row.number("type") == 11 ? 2 : 1;
    entry.countTotal = entry.countDailyp = 99;
    entry.ctlshow = order;
    return entry;
}

std::vector<ShopItemData> shop(Game& game) {
    std::vector<ShopItemData> list;
    for (const auto& [item, price] : std::initializer_list<std::pair<int, int>>{
             {210004, 2},   {210013, 10},  {210011, 10}, {210005, 10},  {210023, 3},   {210024, 8},
             {210025, 20},  {210026, 50},  {210123, 50}, {210007, 60},  {210008, 40},  {210045, 5},
             {210047, 30},  {210091, 20},  {210100, 20}, {210109, 20},  {210015, 3},   {210012, 8},
             {210010, 20},  {210018, 50},  {210122, 50}, {210031, 128}, {210032, 258}, {210033, 388},
             {210034, 388}, {210035, 1288}})
        list.push_back(entryOf(game, item, price, int(list.size()) + 1));
    // The search result is used unchecked, so each item named below must be in the list above.
    // Removing one from the list means removing its line here as well.
    const auto entry = [&](int item) -> ShopItemData& {
        return *std::ranges::find_if(list, [&](const ShopItemData& e) { return e.id == item; });
    };
    // Raising costCount leaves the charge alone: this item still costs its sale of 2.
    entry(210004).costCount = 3;
    entry(210031).costCount = 198;
    entry(210031).countTotalp = 1;
    entry(210035).requestvip = 5;
    // The end is reckoned anew at each call, so it stays five days ahead.
    entry(210034).offTime = game.now() + 5 * secondsPerDay;
    return list;
}

std::vector<ShopItemData> prestigeShop(Game& game) {
    std::vector<ShopItemData> list;
    for (const auto& [item, price] : std::initializer_list<std::pair<int, int>>{
             {210004, 10}, {210090, 25}, {210007, 120}, {210092, 150}, {210008, 200}, {210026, 600}}) {
        ShopItemData& entry = list.emplace_back(entryOf(game, item, price, int(list.size()) + 1));
        // This is the Prestige a buyer must have, not a price. A price of 150 asks for 1500, while
        // prices up to 100 ask for none.
        entry.costType = price > 100 ? price * 10 : 0;
    }
    return list;
}

SseBuyInventory buy(Game& game, const SceBuyInventory& ask) {
    const auto list = shop(game);
    const auto entry = std::ranges::find_if(list, [&](auto& e) { return e.id == ask.index; });
    // The limits also keep the multiplication below within an int: the dearest item gives 1288 *
    // 999, about 1.3 million. A count below 1 would make the sum zero or negative.
    if (entry == list.end() || ask.count < 1 || ask.count > 999) return refused<SseBuyInventory>(1003);
    if (game.player.vip < entry->requestvip) return refused<SseBuyInventory>(1012);
    // Paying is the last thing that can refuse, so no cash goes without the item being given.
    if (const int code = game.pay(&Player::cash, entry->sale * ask.count))
        return refused<SseBuyInventory>(code);
    game.give(ask.index, ask.count);
    SseBuyInventory reply;
    // This is read after give(), so the entry exists even for a first purchase and shows the new
    // total.
    reply.inventory = *game.entry(ask.index);
    return reply;
}

SseBuyPrestige buyForPrestige(Game& game, const SceBuyPrestige& ask) {
    const auto list = prestigeShop(game);
    const auto entry = std::ranges::find_if(list, [&](auto& e) { return e.id == ask.index; });
    if (entry == list.end() || ask.count < 1 || ask.count > 999) return refused<SseBuyPrestige>(1003);
    // Prestige is merely compared and stays as it is; PrestigeGold is what gets spent.
    if (game.player.Prestige < entry->costType) return refused<SseBuyPrestige>(5032);
    if (const int code = game.pay(&Player::PrestigeGold, entry->costCount * ask.count))
        return refused<SseBuyPrestige>(code);
    game.give(ask.index, ask.count);
    SseBuyPrestige reply;
    reply.index = ask.index;
    reply.count = ask.count;
    return reply;
}

}  // namespace

void answerShop(Game& game) {
    game.on<SceInventoryUse>([&game](const SceInventoryUse& ask) { return use(game, ask); });
    // This request carries no count, so it opens exactly ten or is refused.
    game.on<SceOpenBox>(
        [&game](const SceOpenBox& ask) { return openChests<SseOpenBox>(game, ask.index, 10); });
    game.on<SceLoadInventory>(
        [&game](const SceLoadInventory&) { return SseInventoryUpdate{game.player.inventorys}; });
    game.on<SceShopItems>([&game](const SceShopItems&) { return SseShopItems{shop(game)}; });
    game.on<SceBuyInventory>([&game](const SceBuyInventory& ask) { return buy(game, ask); });
    game.on<SceShopPrestige>([&game](const SceShopPrestige&) { return SseShopPrestige{prestigeShop(game)}; });
    game.on<SceBuyPrestige>([&game](const SceBuyPrestige& ask) { return buyForPrestige(game, ask); });
}

}  // namespace practice
