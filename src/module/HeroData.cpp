/*
 * Holds the player's heroes and soul stacks as shared HeroVo objects and carries the server's
 * answers into them. Full lists, partial updates and single arrivals go through putHero and
 * putSoul, which find or create the object; the callers then sort and tell the listeners or Face.
 * A soul stack is a HeroVo too, with the hero's id in id and the soul's in soulId, so the two
 * kinds of id must not be mixed. Main skills are kept in step in SkillData, and training offers
 * wait in a map by hero until they are settled.
 */
#include "module/HeroData.h"

#include "module/Face.h"
#include "module/SkillData.h"
#include "util/ConfigData.h"

namespace {

const TableRow& soulRow(int soulId) { return ConfigData::table(ConfigData::SOUL_TXT).row(soulId); }
const TableRow& heroRow(int heroId) { return ConfigData::table(ConfigData::HERO_TXT).row(heroId); }

/// Records of heroes that the tables do not know are passed over.
bool isHero(int heroId) { return ConfigData::table(ConfigData::HERO_TXT).getValue(heroId) != nullptr; }

// A lower quality number is better. Quality 1 at level 30 comes before quality 1 at level 20, and
// both before quality 2 at level 90.
auto bestFirst(const HeroPtr& hero) { return std::pair(hero->quality, -hero->level); }

void applyOwn(const HeroPtr& hero, const protocol::RoleData& role) {
    hero->applyWithSkill(role);
    hero->isHero = true;
    // A record without a main skill leaves SkillData as it is.
    if (role.mainskill.has()) SkillData::gi().registerMainSkill(hero->skill);
}

template <class Test>
HeroData::Heroes those(const HeroData::Heroes& heroes, Test test) {
    HeroData::Heroes result;
    std::ranges::copy_if(heroes, std::back_inserter(result), test);
    return result;
}

}  // namespace

HeroData& HeroData::gi() {
    static HeroData data;
    return data;
}

void HeroData::sortLists() {
    std::ranges::stable_sort(heros_, {}, bestFirst);
    std::ranges::stable_sort(ghost_, {}, bestFirst);
}

// Neither sorts nor tells; a new hero is appended, so the caller must call sortLists. Returns null
// for a hero the tables lack.
HeroPtr HeroData::putHero(const protocol::RoleData& role) {
    if (!isHero(role.rid)) return nullptr;
    HeroPtr hero = getHeroById(role.rid);
    if (!hero) hero = heros_.emplace_back(std::make_shared<HeroVo>(role.rid));
    applyOwn(hero, role);
    return hero;
}

HeroPtr HeroData::putSoul(const protocol::RoleSoulData& soul) {
    // The soul's id is first turned into its hero's id, and it is the hero that must be in the
    // table.
    if (!isHero(getHidByGhostId(soul.rid))) return nullptr;
    HeroPtr stack = getGhostById(soul.rid);
    if (!stack) {
        stack = ghost_.emplace_back(std::make_shared<HeroVo>(getHidByGhostId(soul.rid)));
        stack->soulId = soul.rid;
        // The soul has a quality and a name of its own, which replace those the HeroVo took from
        // the hero.
        stack->quality = soulRow(soul.rid).number("quality");
        stack->setName(getSoulName(soul.rid));
    }
    stack->count = soul.counter;
    stack->cheatExp = soul.cheatsexp;
    stack->value = soul.selfvalue;
    return stack;
}

void HeroData::setHeros(const Roles& roles) {
    // The list of main skills is emptied first, because putHero registers them anew for the heroes
    // that remain.
    SkillData::gi().clearMainSkills();
    const Heroes old = std::exchange(heros_, {});
    for (const protocol::RoleData& role : roles) {
        // Screens hold on to their heroes.
        if (const HeroPtr same = find(old, &HeroVo::id, role.rid); same && !getHeroById(role.rid))
            heros_.push_back(same);
        // Finds the object put back above and updates it, or creates one. The check above keeps a
        // role that is listed twice from entering the list twice.
        putHero(role);
    }
    sortLists();
    tell(HERO_CHANGE);
}

void HeroData::setGhost(const Souls& souls) {
    const Heroes old = std::exchange(ghost_, {});
    for (const protocol::RoleSoulData& soul : souls) {
        // A stack without souls is left out, and since the old list was taken away, it is gone.
        if (soul.counter == 0) continue;
        if (const HeroPtr same = find(old, &HeroVo::soulId, soul.rid); same && !getGhostById(soul.rid))
            ghost_.push_back(same);
        putSoul(soul);
    }
    sortLists();
    tell(HERO_CHANGE);
}

// Heroes and stacks that the message does not name stay as they are, unlike in setHeros and
// setGhost.
void HeroData::updateData(const Roles& roles, const Souls& souls) {
    for (const protocol::RoleData& role : roles) putHero(role);
    for (const protocol::RoleSoulData& soul : souls) putSoul(soul);
    sortLists();
    tell(HERO_CHANGE);
}

void HeroData::setFirstHero(int heroId) {
    // Empties the heroes and their main skills before the one from the tables goes in.
    setHeros({});
    heros_.push_back(std::make_shared<HeroVo>(heroId));
    heros_.back()->isHero = true;
}

void HeroData::removeHero(int heroId) {
    // This pointer keeps the hero alive after he has left the list; his skill's id is still needed
    // below.
    const HeroPtr hero = getHeroById(heroId);
    if (!hero) return;
    std::erase(heros_, hero);
    trainResult_.erase(heroId);
    SkillData::gi().removeMainSkillById(hero->skill->id);
}

void HeroData::setSoulCount(int soulId, int count) {
    const HeroPtr stack = getGhostById(soulId);
    if (!stack) return;
    // Whoever still holds the stack sees its last count, even when it leaves the list. Nothing is
    // sorted or announced here.
    stack->count = count;
    if (count <= 0) std::erase(ghost_, stack);
}

int HeroData::getHidByGhostId(int soulId) { return soulRow(soulId).number("role_id"); }

std::string_view HeroData::getSoulName(int soulId) { return soulRow(soulId).text("STRING"); }

std::string HeroData::getHeroNameById(int heroId) { return std::string(heroRow(heroId).text("name")); }

int HeroData::getHeroQuailtyById(int heroId) { return heroRow(heroId).number("quality"); }

std::string HeroData::getSkillNameByHeroId(int heroId) {
    return SkillData::getSkillNameById(heroRow(heroId).number("skillIds"));
}

std::string HeroData::getIconUrlById(int heroId) { return HeroVo(heroId).getIcon(); }

int HeroData::getNextLevelExp(int heroId) const {
    const HeroPtr hero = getHeroById(heroId);
    return hero ? hero->maxExp - hero->exp : 0;
}

int HeroData::getLowQuailtyCount() const {
    return static_cast<int>(
        std::ranges::count_if(ghost_, [](const HeroPtr& soul) { return soul->quality > 2; }));
}

HeroData::Heroes HeroData::getTeam() const { return teamAmong(heros_); }

HeroData::Heroes HeroData::notInTeam() const {
    // team is the place that occupy gave the hero, 0 for none.
    Heroes others = those(heros_, [](const HeroPtr& hero) { return hero->team == 0; });
    std::ranges::stable_sort(others, {}, bestFirst);
    return others;
}

HeroData::Heroes HeroData::getCanXianjiHeros() const {
    Heroes others = notInTeam();
    std::erase_if(others, [this](const HeroPtr& hero) { return hero->id == selectHero; });
    // The reverse of bestFirst, so the least valuable come first: quality 4 at level 1, then
    // quality 4 at level 20, then quality 1. The hero chosen in selectHero has been taken out, as
    // he cannot be given up for himself.
    std::ranges::stable_sort(others, std::greater(), bestFirst);
    return others;
}

HeroData::Heroes HeroData::getFateHero() const {
    Heroes fated = those(heros_, [](const HeroPtr& hero) { return hero->fateHero != 0; });
    std::ranges::sort(fated, {}, [](const HeroPtr& hero) { return std::pair(hero->quality, hero->id); });
    return fated;
}

void HeroData::addNewHero(const protocol::RoleData& role) {
    const HeroPtr hero = putHero(role);
    if (!hero) return;
    sortLists();
    Face::gi().newHero(hero, true, 0);
    Face::gi().checkFunctionGuide();
}

void HeroData::addNewHero(const protocol::RoleSoulData& soul) {
    HeroPtr stack = getGhostById(soul.rid);
    // The message carries the new total, and the player is shown the difference: 12 held and 20
    // sent shows 8. For a new stack the whole count is shown. A stack that exists gets just its
    // count from the message.
    const int before = stack ? std::exchange(stack->count, soul.counter) : 0;
    if (!stack) stack = putSoul(soul);
    if (!stack) return;
    sortLists();
    Face::gi().newHero(stack, false, stack->count - before);
    Face::gi().checkFunctionGuide();
}

void HeroData::setGhostRecall(const protocol::Opt<protocol::RoleData>& role,
                              const protocol::Opt<protocol::RoleSoulData>& soul) {
    // The souls are settled even if no hero comes with them; the event needs a hero.
    if (soul.has()) setSoulCount(soul->rid, soul->counter);
    const HeroPtr hero = role.has() ? putHero(role) : nullptr;
    if (!hero) return;
    sortLists();
    Face::gi().forgetHeroCall();
    Face::gi().newHero(hero, true, 1);
    tell(GHOST_RECALL);
}

void HeroData::setHeroBreak(const protocol::Opt<protocol::RoleData>& role,
                            const protocol::Opt<protocol::RoleSoulData>& soul) {
    if (soul.has()) setSoulCount(soul->rid, soul->counter);
    const HeroPtr hero = role.has() ? getHeroById(role->rid) : nullptr;
    if (!hero) return;
    // Without a soul record the price is taken off here, so this must run before breakNeedSoulNum
    // gets the next price. A stack of 50 with a need of 30 is left with 20; at 0 it is removed.
    if (const HeroPtr stack = find(ghost_, &HeroVo::id, hero->id); stack && !soul.has())
        setSoulCount(stack->soulId, stack->count - hero->breakNeedSoulNum);
    hero->breakNeedSoulNum = role->needsoul;
    hero->breakNum = role->breaklvl;
    hero->setQianli(role->qianli);
    tell(HERO_BREAK);
}

// An empty result drops the offer silently; a new one replaces the old and is announced.
void HeroData::setTrainResultByHeroId(int heroId, std::optional<TrainResult> result) {
    if (!result) {
        trainResult_.erase(heroId);
        return;
    }
    trainResult_[heroId] = *result;
    tell(TRAIN_RESULT);
}

const TrainResult* HeroData::getTrainResultByHeroId(int heroId) const {
    const auto found = trainResult_.find(heroId);
    return found == trainResult_.end() ? nullptr : &found->second;
}

void HeroData::setTrainHeroValue(const protocol::Opt<protocol::RoleData>& role) {
    // A server that keeps one offer for all heroes may have settled another than was meant.
    setTrainResultByHeroId(std::exchange(answeredHero, 0), {});
    // Both offers are dropped before the event goes out, so a listener that asks for them finds
    // none.
    if (role.has()) setTrainResultByHeroId(role->rid, {});
    if (const HeroPtr hero = role.has() ? getHeroById(role->rid) : nullptr) {
        // The stats are copied one by one into the object that screens hold; the hero's other
        // fields are not touched.
        hero->attack = role->attack;
        hero->defence = role->defence;
        hero->life = role->life;
        hero->intelligence = role->intelligence;
        hero->setQianli(role->qianli);
        hero->cheatExp = role->cheatsexp;
    }
    tell(TRAIN_ACCEPTED);
}

void HeroData::setXianjiHero(int heroId) {
    xianjiHero_ = heroId;
    tell(SELECTED_HERO);
}

void HeroData::setXianjiResult(std::optional<XianjiResult> result) {
    xianjiResult_ = std::move(result);
    if (!xianjiResult_) return;
    // The member is read from here on, because the argument has been moved from. The hero given up
    // leaves with his offer and main skill, and the one who gained is updated in place.
    removeHero(xianjiResult_->oid.rid);
    if (const HeroPtr hero = getHeroById(xianjiResult_->tid.rid)) hero->apply(xianjiResult_->tid);
    tell(XIANJI_RESULT);
}

void HeroData::setXianjiPreview(int breakNum, int itemNum) {
    xianjiBreakNum = breakNum;
    xianjiItemNum = itemNum;
    tell(XIANJI_PREVIEW);
}
