/*
 * Decides whether a destiny, a bonus that ties a hero to his partners, is fulfilled, and words it
 * for the screen. The constructor reads the row, tests up to eight partners through present and
 * gathers their names; getDec later joins name, partners and bonus. DataUtil::lookOtherInfo
 * chooses between the player's own heroes and another's. It must be set before construction, as
 * isOk is worked out there and not renewed by the other methods here.
 */
#include "module/HeroData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/header/DestinyHeader.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

enum Partners { HEROES = 1, EQUIPMENT = 2, SKILLS = 3 };
enum Bonuses { PLAIN = 1, PERCENT = 2 };

HeroPtr heldHero(int id) {
    const HeroData& heroes = HeroData::gi();
    return DataUtil::lookOtherInfo ? heroes.getOtherHeroById(id) : heroes.getHeroById(id);
}

bool deployed(int id) {
    const HeroPtr hero = heldHero(id);
    return hero && hero->team;
}

/// The heroes for whom a partner id stands: himself, or any one of a group.
std::vector<int> heroesOf(int partner) {
    static constexpr int groups = 33, mostHeroes = 49;
    // The leading digits mark a group: 330005 / 10000 is 33, so its row is read, while 10005 gives
    // 1 and stands for itself.
    if (partner / 10000 != groups) return {partner};
    const TableRow& row = ConfigData::table(ConfigData::ROLETBL).row(partner);
    std::vector<int> heroes;
    for (int n = 1; n <= mostHeroes; n++) {
        const int id = row.number(numbered("role_id", n));
        // The first 0 ends the list, so the ids have to stand without gaps.
        if (!id) break;
        heroes.push_back(id);
    }
    return heroes;
}

bool present(int type, int partner, int hero) {
    // One deployed hero of a group is enough; a group without heroes is never present.
    if (type == HEROES) return std::ranges::any_of(heroesOf(partner), deployed);
    // An unknown type does not stand in the way of the destiny.
    if (type != EQUIPMENT && type != SKILLS) return true;
    if (DataUtil::lookOtherInfo) return HeroData::gi().checkOtherHeroHasCard(hero, partner);
    return type == EQUIPMENT ? ItemData::gi().checkOwner(partner, hero)
                             : SkillData::gi().checkOwner(partner, hero);
}

std::string nameOf(int type, int partner) {
    if (type == HEROES) {
        const std::vector<int> heroes = heroesOf(partner);
        // A group goes by the name of its first hero.
        return heroes.empty() ? "" : HeroData::getHeroNameById(heroes.front());
    }
    return type == EQUIPMENT ? ItemVo(partner).name() : SkillVo(0, partner).name();
}

}  // namespace

DestinyVo::DestinyVo(int id) : id(id) {
    const TableRow& row = ConfigData::table(ConfigData::YUAN_FEN_TXT).row(id);
    type = row.number(DestinyHeader::type);
    numType = row.number(DestinyHeader::num_type);
    attack = row.number(DestinyHeader::attack);
    defence = row.number(DestinyHeader::defence);
    intelligence = row.number(DestinyHeader::Intelligence);
    life = row.number(DestinyHeader::life);
    name_ = row.text("name");

    // A hero who is not owned depends on his partners alone.
    const int hero = row.number(DestinyHeader::hero_id);
    // A hero who is held but not in the team fails at once, whatever his partners do.
    isOk = !heldHero(hero) || deployed(hero);
    for (int n = 1; n <= 8; n++) {
        const int partner = row.number(numbered("yuanfen", n) + "_id");
        // Unlike in a group, an empty column is only skipped, and later ones still count.
        if (partner <= 0) continue;
        // After the first miss present is no longer called, but the names are still gathered for
        // the text.
        isOk = isOk && present(type, partner, hero);
        if (!partners_.empty()) partners_ += ",";
        partners_ += nameOf(type, partner);
    }
}

std::string DestinyVo::name() const { return Locales::Get(name_); }

std::string DestinyVo::getDec() const {
    if (type < HEROES || type > SKILLS) return {};
    const std::string_view key = type == HEROES ? "destinyPeople" : "destinyItem";
    return Locales::Get(key, {{"v1", name()}, {"v2", partners_}}) + bonus();
}

std::string DestinyVo::bonus() const {
    static constexpr std::string_view separator = "，";
    std::string text;
    const auto add = [&](std::string_view label, int value) {
        // Values of 0 or less and unknown kinds add nothing. As percentages, attack 5 and defence
        // 3 become two parts, each with its sign and the separator between them.
        if (value <= 0 || (numType != PLAIN && numType != PERCENT)) return;
        if (numType == PERCENT && !text.empty()) text += separator;
        text += Locales::Get(label) + std::to_string(value);
        if (numType == PERCENT) text += "%";
    };
    add("攻击提高", attack);
    add("防御提高", defence);
    add("智力提高", intelligence);
    add("生命提高", life);
    return text;
}
