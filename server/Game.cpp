/*
 * Answers the client's requests from a player's record held in memory and tells the client what
 * changed by them. An answer just alters `player`; handle then compares it with `known`, the state
 * the client was last told, and pushes the differences ahead of the reply. Time passes within
 * handle too, refilling points and starting new days. A hero's values include those of the cards
 * he wears, so changes to cards or to the formation belong inside rearm, which takes the cards'
 * share off and puts it on again.
 */
#include "server/Game.h"

#include "net/activities.h"
#include "net/codec/Access.h"
#include "net/codec/Codec.h"
#include "net/codec/Text.h"
#include "net/heroes.h"
#include "net/horses.h"
#include "net/items.h"
#include "runtime/Report.h"
#include "server/Others.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

constexpr int secondsPerPoint = 1800, highestVip = 13;
constexpr int veteransRank = 26, ingotsPerLevel = 10, silverPerLevel = 200;
constexpr int rankFightsPerDay = 10, freeCallsPerDay = 5, firstRefreshPrice = 50;
// The width of the length before each part of a saved game. save and load share it, so another
// width makes existing saves unreadable.
constexpr size_t sizeDigits = 10;

// What names a record among its like.
int key(const CardData& card) { return card.id; }
int key(const RoleData& role) { return role.rid; }
int key(const RoleSoulData& soul) { return soul.rid; }
int key(const InventoryData& entry) { return entry.id; }
int key(const CheatsData& cheats) { return cheats.cid; }

// The pointer leads into the list and is good until records are added or removed; null means there
// is none.
template <class Record>
Record* find(std::vector<Record>& list, int id) {
    const auto found = std::ranges::find_if(list, [id](const Record& record) { return key(record) == id; });
    return found == list.end() ? nullptr : &*found;
}

// Compares the encoded bytes, so two records are the same when the client would receive the same.
template <class Record>
bool same(const Record& one, const Record& other) {
    return encode(one) == encode(other);
}

// Records that are new or differ from what is known. Those that have disappeared do not show up
// here.
template <class Record>
std::vector<Record> changed(std::vector<Record>& known, const std::vector<Record>& now) {
    std::vector<Record> news;
    for (const Record& record : now)
        if (const Record* old = find(known, key(record)); !old || !same(*old, record)) news.push_back(record);
    return news;
}

/// The client has been told this record if it is the player's own as it stands.
template <class Record>
void remember(std::vector<Record>& known, std::vector<Record>& own, const void* told) {
    // The caller must have checked the record's type, as nothing here can.
    const Record& record = *static_cast<const Record*>(told);
    const Record* mine = find(own, key(record));
    // A reply may carry a record that differs from the player's own, such as an earlier state.
    // That is not noted, so the real one is still pushed.
    if (!mine || !same(*mine, record)) return;
    if (Record* old = find(known, key(record)))
        *old = record;
    else
        known.push_back(record);
}

/// An update with the player's fields of the same name: all of them, or those that differ from `known`.
template <class Update>
Update updateOf(const SseUserData& now, const SseUserData* known = nullptr) {
    Update update;
    for (const FieldInfo& field : Update::messageInfo.fields) {
        const FieldInfo* source = SseUserData::messageInfo.find(field.name);
        // The access below treats both fields as optional 32-bit numbers, so fields of another
        // kind are passed over here, as are names the player's data lacks.
        if (!source || source->kind != Kind::Int32 || source->label != Label::Optional) continue;
        const int value = at<Opt<std::int32_t>>(&now, *source);
        if (!known || value != at<Opt<std::int32_t>>(known, *source).get())
            at<Opt<std::int32_t>>(&update, field) = value;
    }
    return update;
}

/// The chips whose number changed.
SseFragmentUpdate chipsOf(const std::map<int, int>& now, std::map<int, int>& known) {
    SseFragmentUpdate update;
    for (const auto& [id, count] : now) {
        // Looking up an id that is not known yet adds it with 0, which is why `known` is not
        // const. A new chip with a count of 0 is therefore not told.
        if (known[id] == count) continue;
        FragmentItem& chip = update.fragment.emplace_back();
        chip.type = id;
        chip.count = count;
    }
    return update;
}

// Works as chipsOf does, with the place as the key, and adds the selling price to each piece.
SseHorseChipUpdate piecesOf(const std::map<int, int>& now, std::map<int, int>& known) {
    SseHorseChipUpdate update;
    for (const auto& [place, count] : now) {
        if (known[place] == count) continue;
        HorseChipData& piece = update.horsechips.emplace_back();
        piece.id = place;
        piece.count = count;
        piece.sell = beastPerPiece;
    }
    return update;
}

// Linear growth on the base value, with level 1 giving the base itself: 200 at level 11 and 10
// percent is 200 + 200 = 400.
int grown(int base, int level, int percent) { return base + base * percent * (level - 1) / 100; }

/// The worth of something by its quality, 1 being the best.
int byQuality(int quality, std::array<int, 4> values) {
    // Qualities outside 1 to 4 are taken as the nearest of these, so 0 gives the first value and 7
    // the last.
    return values[size_t(std::clamp(quality, 1, 4) - 1)];
}

}  // namespace

// A newcomer begins behind everybody else.
Game::Game(Tables& tables, Send send)
    : tables(tables),
      rank([this] { return player.veteran ? veteransRank : int(others().size()) + 1; }),
      send_(std::move(send)) {}

int Game::now() const { return int(rt::Device::gi().time() / 1000); }

// The midnight that began the local day of `time`. At 15:30:20 it takes off 930 * 60 + 20 = 55820
// seconds.
int Game::midnightBefore(int time) {
    const std::tm local = rt::Device::gi().localTime(int64_t(time) * 1000);
    return time - (local.tm_hour * 60 + local.tm_min) * 60 - local.tm_sec;
}

// Null when no answer is registered for the request.
const MessageInfo* Game::replyTo(const MessageInfo& request) const {
    const auto entry = answers_.find(request.packetType);
    return entry == answers_.end() ? nullptr : entry->second.reply;
}

void Game::handle(const Message& request) {
    const auto entry = answers_.find(request.info().packetType);
    if (entry == answers_.end()) {
        rt::report("no answer to " + std::string(request.info().name));
        return;
    }
    // Refills points and starts a new day if one is due, so that the answer works with current
    // numbers.
    passTime();
    const std::optional<Message> reply = entry->second.answer(request.data());
    // Points that the answer has just spent need their refill timer started before the changes go
    // out.
    passTime();
    // What the reply itself carries counts as told, so pushChanges does not send it a second time.
    if (reply) learn(reply->info(), reply->data());
    pushChanges();
    if (reply) push(*reply);
    // The list is emptied before the first push, so messages added meanwhile wait for the next
    // request.
    for (const Message& message : std::exchange(later_, {})) push(message);
}

// Walks through a message by its field descriptions and notes each of the player's records it
// contains, at any depth, as known to the client.
void Game::learn(const MessageInfo& info, const void* message) {
    for (const FieldInfo& field : info.fields) {
        if (field.kind != Kind::Record) continue;
        const auto one = [&](const void* record) {
            if (field.record == &CardData::messageInfo) remember(known.cards, player.cards, record);
            if (field.record == &RoleData::messageInfo) remember(known.roles, player.roles, record);
            if (field.record == &RoleSoulData::messageInfo)
                remember(known.rolesouls, player.rolesouls, record);
            // The lists of what was spent only tell the client what is gone.
            if (field.record == &InventoryData::messageInfo && field.name == "inventory")
                remember(known.inventorys, player.inventorys, record);
            if (field.record == &CheatsData::messageInfo) remember(known.cheats, player.cheats, record);
            learn(*field.record, record);
        };
        const char* place = &at<char>(message, field);
        if (field.label != Label::Repeated) {
            // An optional record that is not set has nothing to tell.
            if (field.label == Label::Required || recordFlag(message, field)) one(place);
            continue;
        }
        // The element type is unknown here, so the list is walked by address in steps of the
        // record's size.
        const auto* record = static_cast<const char*>(field.record->list.first(place));
        for (size_t left = field.record->list.size(place); left > 0; left--, record += field.record->size)
            one(record);
    }
}

// Compares the player with `known` part by part and pushes one message for each part that differs.
void Game::pushChanges() {
    if (const auto update = updateOf<SseUpdateUser>(player, &known); !encode(update).empty()) push(update);
    // When one of these fields differs, the whole set goes out, not just the difference.
    if (!encode(updateOf<SseUpdateVip>(player, &known)).empty()) push(limits());

    SseInventoryUpdate bag{changed(known.inventorys, player.inventorys)};
    // Entries that are gone from the bag are sent once more with a count of 0.
    for (InventoryData entry : known.inventorys) {
        if (find(player.inventorys, entry.id)) continue;
        entry.counter = 0;
        bag.inventory.push_back(entry);
    }
    if (!bag.inventory.empty()) push(bag);

    const SseRoleUpdate heroes{changed(known.roles, player.roles),
                               changed(known.rolesouls, player.rolesouls)};
    if (!heroes.roles.empty() || !heroes.rolesouls.empty()) push(heroes);
    if (const SseCardUpdate cards{changed(known.cards, player.cards)}; !cards.cards.empty()) push(cards);
    if (const SseCheatsUpdate cheats{changed(known.cheats, player.cheats)}; !cheats.cheats.empty())
        push(cheats);

    if (const auto chips = chipsOf(player.chips, known.chips); !chips.fragment.empty()) push(chips);
    if (const auto pieces = piecesOf(player.pieces, known.pieces); !pieces.horsechips.empty()) push(pieces);

    // Hints are derived from other values and are not part of `known`, so the last ones sent are
    // kept separately.
    if (!same(hints(), toldHints_)) push(toldHints_ = hints());

    // Has to come last, since the comparisons above need the old state.
    known = player;
}

// Sets fields of the player from text and returns the fault, empty if there was none. A list that
// is named with "=[" is emptied first, so it is replaced and not added to.
std::string Game::change(std::string_view fields) {
    const auto names = [&](std::string_view list) {
        // The space before the name keeps a list from matching the end of a longer name, and "=["
        // keeps `roles` from matching `rolesouls`.
        return (" " + std::string(fields)).find(" " + std::string(list) + "=[") != std::string::npos;
    };
    const auto replace = [&](std::string_view name, auto& list) {
        if (names(name)) list.clear();
    };
    std::string fault;
    const auto set = [&] {
        replace("roles", player.roles);
        replace("cards", player.cards);
        replace("inventorys", player.inventorys);
        replace("tasks", player.tasks);
        replace("arranges", player.arranges);
        replace("rolesouls", player.rolesouls);
        replace("cheats", player.cheats);
        replace("taskgroup", player.taskgroup);
        replace("guide", player.guide);
        fault = setFields(View(SseUserData::messageInfo, &player), fields);
    };
    // The values of heroes that are named here hold as they stand.
    if (names("roles"))
        set();
    else
        rearm(set);
    // The change counts as already told, so the next request does not push it.
    known = player;
    return fault;
}

// Writes five parts one after the other, each behind its length in ten digits: an id of "42"
// becomes "000000000242". load must read them in this order.
std::string Game::save() const {
    // Compared with empty maps, chipsOf and piecesOf give all counts other than 0.
    std::map<int, int> none, nothing;
    std::string bytes;
    for (const std::string& part :
         {player.id, std::string(player.veteran ? "veteran" : ""),
          encode(ConstView(SseUserData::messageInfo, &player)), encode(chipsOf(player.chips, none)),
          encode(piecesOf(player.pieces, nothing))}) {
        const std::string size = std::to_string(part.size());
        bytes += std::string(sizeDigits - size.size(), '0') + size + part;
    }
    return bytes;
}

void Game::load(std::string_view saved) {
    // Takes the next part off the front. If the text ends early, what remains is taken, and
    // missing parts come out empty instead of throwing.
    const auto next = [&] {
        size_t size = 0;
        const std::string_view digits = saved.substr(0, sizeDigits);
        std::from_chars(digits.data(), digits.data() + digits.size(), size);
        const std::string_view part = saved.substr(digits.size(), size);
        saved.remove_prefix(digits.size() + part.size());
        return part;
    };
    const auto read = [&](View message) {
        // A part that cannot be decoded is reported, and loading goes on with the next.
        if (const std::string fault = decode(next(), message); !fault.empty()) rt::report(fault);
    };
    SseFragmentUpdate chips;
    SseHorseChipUpdate pieces;
    player = Player();
    player.id = next();
    player.veteran = !next().empty();
    read(View(SseUserData::messageInfo, &player));
    read(chips);
    read(pieces);
    for (const FragmentItem& chip : chips.fragment) player.chips[chip.type] = chip.count;
    for (const HorseChipData& piece : pieces.horsechips) player.pieces[piece.id] = piece.count;
    // New ids must lie above those in use. Cards and the heroes' main skills share one counter, so
    // both are searched.
    for (const CardData& card : player.cards) lastCard_ = std::max<int>(lastCard_, card.id);
    for (const RoleData& role : player.roles) lastCard_ = std::max<int>(lastCard_, role.mainskill->id);
    for (const InventoryData& entry : player.inventorys) lastEntry_ = std::max<int>(lastEntry_, entry.id);
    known = player;
}

// Brings the player up to the current time: refills power and qi, then begins a new day if
// midnight has passed since the last call.
void Game::passTime() {
    // The first call has nothing to measure from and counts no time.
    const int seconds = passed_ ? now() - passed_ : 0;
    passed_ = now();
    // The client counts these points by itself.
    const auto refill = [&](Purse value, Purse most, Purse timer) {
        int left = player.*timer, gained = 0;
        const int missing = player.*most - player.*value;
        // The timer holds the seconds until the next point. It starts at the full span when a
        // point is missing and no timer runs.
        if (missing > 0) left = left > 0 ? left - seconds : secondsPerPoint;
        // With 100 seconds left and 4000 passed, left is -3900; three points bring it to 1500, the
        // wait for the fourth. The loop stops early when the purse is full.
        for (; left <= 0 && gained < missing; left += secondsPerPoint) gained++;
        player.*value += gained;
        // `known` gets the same points, so pushChanges sees no difference and sends nothing for
        // them.
        known.*value += gained;
        player.*timer = known.*timer = gained < missing ? left : 0;
    };
    refill(&Player::power, &Player::maxPower, &Player::powerTimer);
    refill(&Player::qi, &Player::maxQi, &Player::qiTimer);
    const int before = player.servertime;
    player.servertime = known.servertime = now();
    // A server time of 0 means that the player has had none yet, so no day ends.
    if (before && before < midnightBefore(now())) beginDay();
}

void Game::beginDay() {
    // The renewals run before the day's counts are reset and can still read them.
    for (const auto& renew : renewals_) renew();
    today = Today();
    renewLimits();
    push(limits());
}

// Sets the daily maxima that belong to the VIP level while keeping what was used today, so it can
// be called again when the level rises during the day.
void Game::grantLimits() {
    const auto allow = [&](Purse left, Purse most, int count) {
        // What is left moves by as much as the maximum: with 2 of 5 left, a new maximum of 8
        // leaves 5.
        player.*left += count - player.*most;
        player.*most = count;
    };
    const auto snacks = [](int vip) { return 3 + vip; };
    const auto refreshes = [](int vip) { return 1 + vip / 2; };
    // The division comes first, so three pills are added at each fourth level: 5 up to level 3, 8
    // from 4, 11 from 8.
    const auto pills = [](int vip) { return 5 + vip / 4 * 3; };
    // The next level that is a multiple of the step; the own one when there is none.
    const auto next = [vip = player.vip.get()](int step) {
        // Level 5 with a step of 4 gives 8. Level 12 would give 16, above the highest, so it stays
        // 12.
        const int level = (vip / step + 1) * step;
        return level > highestVip ? vip : level;
    };
    allow(&Player::taddleft, &Player::taddmax, snacks(player.vip));
    allow(&Player::yaddleft, &Player::yaddmax, snacks(player.vip));
    player.taddnext = player.yaddnext = snacks(next(1));
    allow(&Player::bossleft, &Player::bossmax, refreshes(player.vip));
    player.bossvip = next(2);
    player.bossnext = refreshes(player.bossvip);
    allow(&Player::qianlileft, &Player::qianlimax, pills(player.vip));
    player.qianlivip = next(4);
    player.qianlinext = pills(player.qianlivip);
}

void Game::renewLimits() {
    // Sets the maxima first, as the lines below fill up to them.
    grantLimits();
    player.taddleft = player.taddmax;
    player.yaddleft = player.yaddmax;
    player.bossleft = player.bossmax;
    player.bossprice = firstRefreshPrice;
    player.qianlileft = player.qianlimax;
    player.rankcount = rankFightsPerDay;
    player.invitecount1 = freeCallsPerDay;
    player.cornucopiatimes = bowlUsesPerDay;
    player.sharedata.edit().flag = false;
}

SseUpdateVip Game::limits() const {
    auto limits = updateOf<SseUpdateVip>(player);
    // Comes from the day's counts and not from a field of the player, so updateOf cannot fill it.
    limits.expitemcount = experiencePillsPerDay - today.experiencePills;
    return limits;
}

SseAssistantShow Game::hints() const {
    SseAssistantShow hints;
    hints.rolestar = player.level < today.ladderLevel;
    hints.horsttravel = today.freeTravels >= freeTravelsPerDay;
    return hints;
}

// Takes the whole amount or nothing. Returns 0 when paid, otherwise an error code that depends on
// the purse.
int Game::pay(Purse purse, int amount) {
    if (player.*purse < amount) {
        if (purse == Purse(&Player::gold)) return 1004;
        if (purse == Purse(&Player::cash)) return 1005;
        if (purse == Purse(&Player::power)) return 1006;
        if (purse == Purse(&Player::qi)) return 1007;
        return 1016;
    }
    player.*purse -= amount;
    return 0;
}

// Credits one kind of thing to the player. Negative ids stand for purses and are dealt with first;
// the others go by kindOf, and ids of a kind not listed have no effect, as has a count below 1.
void Game::give(int id, int count) {
    if (count <= 0) return;
    switch (id) {
        case -11:
            player.gold += count;
            return;
        case -12:
            player.cash += count;
            return;
        case -15:
            player.beast += count;
            return;
        case -16:
            player.Prestige += count;
            player.PrestigeGold += count;
            return;
    }
    switch (kindOf(id)) {
        case 11:
            // A hero the player already has turns into souls of his, as many as the table asks
            // for.
            if (role(id))
                give(soulOf(id), tables[ConfigData::HERO_TXT].row(id).number("needSoul"));
            else
                addRole(id);
            return;
        case 13:
        case 15:
        case 53:
        case 57:
            for (int i = 0; i < count; i++) addCard(id);
            return;
        case 20:
            player.chips[id] += count;
            return;
        case 21:
            if (InventoryData* stack = entry(id)) {
                stack->counter += count;
            } else {
                InventoryData& added = player.inventorys.emplace_back();
                // The id numbers the stack itself, while the index says which item it holds.
                added.id = ++lastEntry_;
                added.index = id;
                added.counter = count;
            }
            return;
        case 34:
            if (RoleSoulData* held = soul(id)) {
                held->counter += count;
            } else {
                RoleSoulData& added = player.rolesouls.emplace_back();
                const int quality = tables[ConfigData::SOUL_TXT].row(id).number("quality");
                added.rid = id;
                added.counter = count;
                added.cheatsexp = byQuality(quality, {40, 20, 8, 4});
                added.selfvalue = byQuality(quality, {80, 40, 15, 5});
            }
            return;
        case 54:
            // Pieces are counted by the number in the ChipID column, not by the item's own id.
            player.pieces[tables[ConfigData::HORSECHIP].row(id).number("ChipID")] += count;
            return;
    }
}

InventoryData* Game::entry(int item) {
    const auto found =
        std::ranges::find_if(player.inventorys, [&](const auto& e) { return e.index == item; });
    return found == player.inventorys.end() ? nullptr : &*found;
}

int Game::held(int item) const {
    for (const InventoryData& entry : player.inventorys)
        if (entry.index == item) return entry.counter;
    return 0;
}

// Takes the whole count or nothing and tells whether it did.
bool Game::take(int item, int count) {
    if (held(item) < count) return false;
    InventoryData* stack = entry(item);
    if (!stack) return count == 0;
    stack->counter -= count;
    // An emptied stack is removed, so pointers into the bag no longer hold; pushChanges reports it
    // with a count of 0.
    if (stack->counter == 0)
        player.inventorys.erase(player.inventorys.begin() + (stack - player.inventorys.data()));
    return true;
}

CardData* Game::card(int id) { return find(player.cards, id); }

// The reference is good until the list of cards changes again.
CardData& Game::addCard(int cid) {
    CardData& card = player.cards.emplace_back();
    card.id = ++lastCard_;
    card.cid = cid;
    card.level = 1;
    refresh(card);
    return card;
}

void Game::removeCards(std::span<const std::uint32_t> ids) {
    const auto gone = [&](const CardData& card) {
        return std::ranges::find(ids, std::uint32_t(card.id)) != ids.end();
    };
    std::erase_if(player.cards, gone);
    // Taken out of `known` as well; pushChanges has no message for cards that are gone.
    std::erase_if(known.cards, gone);
}

// The card may be worn, so its old values must leave the hero before the new ones are measured.
void Game::refresh(CardData& card) {
    rearm([&] { measure(card); });
}

// Takes the values of all worn cards off the heroes, runs the change and adds the values as they
// are then. A hero with 500 attack and a card of 60 drops to 440 and, if the card now gives 75,
// ends at 515. Calls must not be nested, as the inner one would take the cards off twice.
void Game::rearm(const std::function<void()>& change) {
    arm(-1);
    change();
    arm(1);
}

// The cards worn at a place. Slots of 0 or less are empty, and ids without a card are skipped; s1
// is left out, since fillOwnSkills puts the hero's own skill there, which is not among the
// player's cards.
std::vector<const CardData*> Game::cardsOf(const ArrangeData& place) {
    std::vector<const CardData*> cards;
    for (const int id : {place.s4, place.s5, place.s6, place.s7, place.s8, place.s9, place.s10, place.s11,
                         place.s12, place.s13})
        if (const CardData* worn = id > 0 ? card(id) : nullptr) cards.push_back(worn);
    return cards;
}

// Adds the values of worn cards for 1 and takes them off for -1. Speed is missing here, as
// ownLineUp adds it when a fight begins.
void Game::arm(int sign) {
    for (const ArrangeData& place : player.arranges) {
        RoleData* hero = role(place.rid);
        if (!hero) continue;
        for (const CardData* worn : cardsOf(place)) {
            const StatData& stat = *worn->curstat;
            hero->life += sign * stat.life;
            hero->attack += sign * stat.attack;
            hero->defence += sign * stat.defence;
            hero->intelligence += sign * stat.intelligence;
        }
    }
}

// Works out a card's values afresh from the tables and its levels, so repeating it does no harm.
// For cards of the player it goes through refresh, which keeps the wearer's values right.
void Game::measure(CardData& card) const {
    const int level = card.level;
    // Reads the named columns and lets them grow with the level; speed stays as the table has it.
    const auto stats = [&](const TableRow& row, int at, std::string_view life, std::string_view attack,
                           std::string_view defence, std::string_view wit, std::string_view speed,
                           int percent) {
        StatData stat;
        stat.life = grown(row.number(life), at, percent);
        stat.attack = grown(row.number(attack), at, percent);
        stat.defence = grown(row.number(defence), at, percent);
        stat.intelligence = grown(row.number(wit), at, percent);
        stat.speed = row.number(speed);
        return stat;
    };
    switch (kindOf(card.cid)) {
        case 13: {
            const TableRow& row = tables[ConfigData::EQUIP_TXT].row(int(card.cid));
            const int quality = row.number("quality"), type = row.number("type"), step = card.strengthlevel;
            card.type = 0;
            card.levelgold = level * byQuality(quality, {300, 180, 100, 50});
            card.selfvalue = row.number("Value") + level * 20 + step * 200;
            card.sellprice = byQuality(quality, {8000, 3000, 800, 200}) + level * 50;
            card.curstat = stats(row, level, "life1", "attack1", "defence1", "Intelligence_id1", "", 10);
            // What the card would give one level higher.
            card.upstat = stats(row, level + 1, "life1", "attack1", "defence1", "Intelligence_id1", "", 10);
            const auto main = type == 1   ? &StatData::attack
                              : type == 2 ? &StatData::defence
                                          : &StatData::life;
            // Taken from the value before strengthening: step 5 on a main value of 200 gives 20
            // for each started ten levels, so 60 at level 25. Adding the bonus before this line
            // would count it twice.
            card.stat10lv = step * ((*card.curstat).*main).get() / 50;
            card.strengthstat = card.stat10lv * (level / 10 + 1);
            card.curstat.edit().*main += card.strengthstat;
            card.upstat.edit().*main += card.strengthstat;
            return;
        }
        case 15: {
            const TableRow& row = tables[ConfigData::SKILL_TXT].row(int(card.cid));
            const int quality = row.number("quality");
            card.type = 1;
            card.levelgold = level * byQuality(quality, {2000, 1000, 500, 200});
            card.selfvalue = row.number("Value") + level * 100;
            card.skillweight = byQuality(quality, {120, 60, 25, 10});
            card.upweight = level * byQuality(quality, {200, 120, 60, 30});
            card.addweight = level * 5;
            // Falls by 3 per level, 70 at level 10, and stays at 50 from level 17 on.
            card.maxrate = std::max(50, 100 - level * 3);
            card.skillstrenth = grown(row.number("strength_type1"), level, 8);
            return;
        }
        case 53: {
            const TableRow& row = tables[ConfigData::HORSEBASE].row(int(card.cid));
            const int quality = row.number("quality");
            card.type = 2;
            card.levelgold = level * byQuality(quality, {40, 25, 12, 6});
            card.selfvalue = row.number("Value") + level * 50;
            card.sellprice = byQuality(quality, {300, 120, 40, 10}) + level * 5;
            card.curstat = stats(row, level, "life1", "attack1", "defence1", "", "Speed1", 10);
            card.upstat = stats(row, level + 1, "life1", "attack1", "defence1", "", "Speed1", 10);
            return;
        }
        case 57: {
            const TableRow& row = tables[ConfigData::STARBASE].row(int(card.cid));
            const int type = row.number("ProType");
            card.type = 3;
            card.levelgold = 0;
            card.selfvalue = row.number("Value") + level * 50;
            // Set just once; later measurements leave a price alone that the card already has.
            if (!card.sellprice.has())
                card.sellprice = tables[ConfigData::STARDATA].row(row.text("Exp")).number("Level1");
            card.curstat = card.upstat = StatData();
            if (type == 0) return;
            const TableRow& values = tables[ConfigData::STARDATA].row(row.text("ProData"));
            // ProType counts the fields of StatData from 1, so this relies on the order in which
            // they are declared.
            const FieldInfo* stat = &StatData::messageInfo.fields[size_t(type - 1)];
            const auto value = [&](int at) { return values.number("Level" + std::to_string(at)); };
            at<Opt<std::int32_t>>(&card.curstat.edit(), *stat) = value(level);
            // At the highest level the preview repeats the current value instead of asking for a
            // column beyond it.
            at<Opt<std::int32_t>>(&card.upstat.edit(), *stat) =
                value(std::min(level + 1, row.number("MaxLevel")));
            return;
        }
    }
}

RoleData* Game::role(int rid) { return find(player.roles, rid); }
RoleSoulData* Game::soul(int rid) { return find(player.rolesouls, rid); }

// Searches the whole table for the soul that belongs to a hero; 0 if he has none.
int Game::soulOf(int rid) {
    for (const auto& [id, row] : tables[ConfigData::SOUL_TXT].getArr())
        if (row.number("role_id") == rid) return row.number("id");
    return 0;
}

ArrangeData* Game::placeOf(int rid) {
    const auto place = std::ranges::find_if(player.arranges, [&](const auto& a) { return a.rid == rid; });
    return place == player.arranges.end() ? nullptr : &*place;
}

// Copies the id of each hero's main skill into the first slot of his place. It has to run again
// after heroes change places.
void Game::fillOwnSkills() {
    for (ArrangeData& place : player.arranges)
        if (const RoleData* hero = role(place.rid)) place.s1 = hero->mainskill->id.get();
}

RoleData& Game::addRole(int rid) {
    const TableRow& row = tables[ConfigData::HERO_TXT].row(rid);
    const int quality = row.number("quality");
    RoleData& role = player.roles.emplace_back();
    role.rid = rid;
    role.level = 1;
    role.exp = 0;
    role.maxexp = 60;
    role.qianli = byQuality(quality, {120, 80, 50, 30});
    role.life = row.number("life1");
    role.attack = row.number("attack_id1");
    role.defence = row.number("defence_id1");
    role.intelligence = row.number("Intelligence_id1");
    role.breaklvl = 0;
    // A quarter of the table's number, but at least 5: 80 gives 20, 12 gives 5.
    role.needsoul = std::max(5, row.number("needSoul") / 4);
    role.cheatsexp = byQuality(quality, {800, 400, 150, 60});
    role.selfvalue = row.number("Value");
    role.totalexp = "0";

    CardData skill;
    // Drawn from the same counter as the cards, so a skill's id cannot clash with a card's.
    skill.id = ++lastCard_;
    skill.cid = row.number("skillIds");
    skill.level = 1;
    // The skill is not worn by anybody, so the rearm inside leaves the heroes as they were.
    refresh(skill);
    role.mainskill = skill;
    return role;
}

void Game::removeRole(int rid) {
    const auto gone = [&](const RoleData& role) { return role.rid == rid; };
    std::erase_if(player.roles, gone);
    std::erase_if(known.roles, gone);
}

// Adds the strategies that the player's level opens. Those he has are skipped, so it can run after
// each level gained.
void Game::learnStrategies() {
    for (const TableRow* row : tables[ConfigData::CHEAT].sorted()) {
        if (row->number("openlevel") > player.level || find(player.cheats, row->number("id"))) continue;
        CheatsData& strategy = player.cheats.emplace_back();
        strategy.cid = row->number("id");
        strategy.level = 1;
        strategy.exp = 0;
        refresh(strategy);
    }
}

void Game::refresh(CheatsData& strategy) {
    const TableRow& row = tables[ConfigData::CHEAT].row(int(strategy.cid));
    // Both tables have one column per level, such as level3, in the rows that the strategy names.
    const std::string column = "level" + std::to_string(strategy.level);
    strategy.maxexp = tables[ConfigData::CHEAT_DATA].row(row.text("expid")).number(column);
    strategy.numadd = tables[ConfigData::CHEAT_DATA].row(row.text("numid")).number(column);
}

void Game::gainExp(int exp) {
    player.exp += exp;
    // One gain can bring several levels, the surplus being carried over. At level 5 with a maximum
    // of 80, 170 points give level 6 with 90 left of 92. A maximum of 0 would never be used up,
    // hence the second condition.
    while (player.exp >= player.maxExp && player.maxExp > 0) {
        player.exp -= player.maxExp;
        ++player.level;
        player.maxExp = 20 + player.level * 12;
        // Fills the power up but does not cut what lies above the maximum.
        player.power = std::max<int>(player.power, player.maxPower);
        player.cash += ingotsPerLevel;
        // Counts the level just reached, so level 6 brings 1200.
        player.gold += silverPerLevel * player.level;
        learnStrategies();
    }
}

void Game::gainExp(RoleData& role, int exp) {
    const TableRow& row = tables[ConfigData::HERO_TXT].row(int(role.rid));
    role.exp += exp;
    // The total is kept as decimal text, so it is read, raised and written back.
    role.totalexp = std::to_string(std::atoll(role.totalexp.c_str()) + exp);
    // A hero stays within ten levels of the player. At that limit his experience goes on
    // gathering, and the levels follow with the first gain after the player has risen.
    while (role.exp >= role.maxexp && role.maxexp > 0 && role.level < player.level + 10) {
        role.exp -= role.maxexp;
        ++role.level;
        role.maxexp = 30 + role.level * 30;
        role.qianli += 5;
        // Each level adds a twentieth of the table's value, rounded down, so 610 gives 30. As this
        // is added on top, the share from worn cards stays intact and no rearm is needed.
        role.life += row.number("life1") / 20;
        role.attack += row.number("attack_id1") / 20;
        role.defence += row.number("defence_id1") / 20;
        role.intelligence += row.number("Intelligence_id1") / 20;
        role.selfvalue += 30;
    }
}

}  // namespace practice
