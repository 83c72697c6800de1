// `agree`: what the client shows is what the server holds.

#include "module/GeneralStarData.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "player/ServerSteps.h"
#include "player/Step.h"

namespace {

/// Notes where the two sides differ.
class Comparison {
public:
    // Names the thing that the following `value` calls are about. It stays until the next call, so
    // it has to come before the values of each new thing.
    Comparison& of(std::string what) {
        what_ = std::move(what);
        return *this;
    }
    // Notes a line such as "lord level: the client has 3, the server 4". The count goes on when
    // the text is full: of 15 differences 12 are written out, and the total still says 15. The
    // client's number comes first; swapped arguments would blame the wrong side.
    Comparison& value(std::string_view name, std::int64_t client, std::int64_t server) {
        if (client != server && differences_++ < most)
            text_ += "\n    " + what_ + " " + std::string(name) + ": the client has " +
                     std::to_string(client) + ", the server " + std::to_string(server);
        return *this;
    }
    // Throws once for everything noted, so one run of the step shows the differences together and
    // not just the first.
    void finish() const {
        if (differences_)
            throw StepFailed("they differ in " + std::to_string(differences_) + " things" + text_);
    }

private:
    static constexpr int most = 12;
    std::string what_, text_;
    int differences_ = 0;
};

// The two sides use different names for the same thing, as curTili and power, so the pairs are
// written out by hand. The beast souls are the lord's on the server, but the client keeps them
// with the horses.
void compareLord(Comparison& both, const practice::Player& player) {
    const UserData& lord = UserData::gi();
    both.of("lord")
        .value("level", lord.level, player.level)
        .value("exp", lord.exp, player.exp)
        .value("nextExp", lord.nextExp, player.maxExp)
        .value("gold", lord.gold, player.gold)
        .value("cash", lord.cash, player.cash)
        .value("curTili", lord.curTili, player.power)
        .value("curYuanqi", lord.curYuanqi, player.qi)
        .value("vip", lord.vip, player.vip)
        .value("prestige", lord.prestige, player.Prestige)
        .value("prestigeGold", lord.prestigeGold, player.PrestigeGold)
        .value("tiliCount", lord.tiliCount, player.taddleft)
        .value("qianlileft", lord.qianlileft, player.qianlileft)
        .value("beast souls", HorseData::gi().ghostCount(), player.beast);
}

/// The cards of one kind; `more` compares what only this kind has.
template <class List, class More>
void compareCards(Comparison& both, const practice::Player& player, int type, std::string_view kind,
                  const List& list, More more) {
    // Counts the server's cards of this kind, to be set against the size of the client's list at
    // the end.
    size_t held = 0;
    for (const protocol::CardData& card : player.cards) {
        if (card.type != type) continue;
        held++;
        const auto own = std::ranges::find_if(list, [&](const auto& vo) { return vo->id == card.id; });
        both.of(std::string(kind) + " " + std::to_string(card.id));
        // A missing card is noted as held 0 against 1, and its values are skipped because there is
        // nothing to read them from.
        if (own == list.end())
            both.value("held", 0, 1);
        else
            more(both.value("level", (*own)->level, card.level).value("worth", (*own)->value, card.selfvalue),
                 **own, card);
    }
    // The loop walks the server's cards, so a card that only the client has shows up here alone:
    // with 1, 2, 3 against 1, 2 nothing differs above, but this notes 3 against 2.
    both.of(std::string(kind)).value("cards", std::int64_t(list.size()), std::int64_t(held));
}

void compareCards(Comparison& both, const practice::Player& player) {
    // The number is the server's card type, and the list is where the client keeps that kind.
    // Equipment cards must carry curstat, since their attack is read through it.
    compareCards(both, player, 0, "equipment", ItemData::gi().allEquips(),
                 [](Comparison& card, const ItemVo& own, const protocol::CardData& theirs) {
                     card.value("attack", own.attack, theirs.curstat->attack)
                         .value("step", own.strengthLevel, theirs.strengthlevel)
                         .value("price", own.needMoney, theirs.levelgold);
                 });
    // Generic in its second argument, because skills, horses and stars are of different classes.
    // Their level and worth are still compared.
    const auto nothing = [](Comparison&, const auto&, const protocol::CardData&) {};
    compareCards(both, player, 1, "skill", SkillData::gi().skills(), nothing);
    compareCards(both, player, 2, "horse", HorseData::gi().horses(), nothing);
    compareCards(both, player, 3, "star", GeneralStarData::gi().getStars(), nothing);
}

void compareBag(Comparison& both, const practice::Player& player) {
    // The server's index is what the client looks up as cid.
    for (const protocol::InventoryData& entry : player.inventorys)
        both.of("item " + std::to_string(entry.index))
            .value("count", ItemData::gi().getItemNumByCid(entry.index), entry.counter);
    // Finds entries that only the client has, which the loop over the server's bag can't meet.
    both.of("bag").value("entries", std::int64_t(ItemData::gi().backPack().size()),
                         std::int64_t(player.inventorys.size()));
}

void compareHeroes(Comparison& both, const practice::Player& player) {
    const HeroData& heroes = HeroData::gi();
    for (const protocol::RoleData& role : player.roles) {
        const auto own = heroes.getHeroById(role.rid);
        both.of("hero " + std::to_string(role.rid));
        if (!own) {
            // Noted as held 0 against 1, then on to the next hero, as there is no own hero to read
            // from.
            both.value("held", 0, 1);
            continue;
        }
        both.value("level", own->level, role.level)
            .value("exp", own->exp, role.exp)
            .value("life", own->life, role.life)
            .value("attack", own->attack, role.attack)
            .value("potential", own->qianli(), role.qianli)
            .value("breakthroughs", own->breakNum, role.breaklvl);
    }
    both.of("heroes").value("number", std::int64_t(heroes.heros().size()), std::int64_t(player.roles.size()));
    for (const protocol::RoleSoulData& soul : player.rolesouls) {
        const auto own = heroes.getGhostById(soul.rid);
        // A soul the client doesn't know counts as 0, so it agrees with a server entry whose
        // counter is 0.
        both.of("soul " + std::to_string(soul.rid)).value("count", own ? own->count : 0, soul.counter);
    }
    // A place without a hero on the client counts as 0 and so agrees with a rid of 0. The place's
    // data is read only after a hero was found there.
    for (const protocol::ArrangeData& place : player.arranges)
        both.of("place " + std::to_string(place.position))
            .value("hero",
                   heroes.getInfoByArrangeId(place.position)
                       ? heroes.getArrangeDataByPos(place.position)->rid.get()
                       : 0,
                   place.rid);
}

// Reads the practice server's player directly, without a message. `finish` has to come last: until
// then differences are only noted, and the step would pass without it.
void agree(const Step&) {
    const practice::Player& player = practiceServer().game().player;
    Comparison both;
    compareLord(both, player);
    compareCards(both, player);
    compareBag(both, player);
    compareHeroes(both, player);
    both.finish();
}

const StepTable::Steps steps{
    {"agree", "", "the client holds what the server holds: money, cards, bag, heroes, formation", agree}};

}  // namespace
