/*
 * Holds two separate lists of skill objects, the loose cards and the heroes' own skills, together
 * with the chips from which skills are composed. Server messages change the objects in place where
 * they can, so that others who share a pointer see the new values, and events follow. Chip counts
 * live inside the recipes read from the configuration; `chipOwners_` is derived from them and
 * lists the skills with at least one chip held. Both have to be changed together.
 */
#include "module/SkillData.h"

#include "module/EventData.h"
#include "module/HeroData.h"
#include "module/UnionData.h"
#include "module/header/SkillHeader.h"
#include "module/vo/sortCards.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

constexpr int SKILL_CARD = 1;

const TableRow& baseRow(int cid) { return ConfigData::table(ConfigData::SKILL_TXT).row(cid); }
const TableRow& effectRow(int cid) { return ConfigData::table(ConfigData::SKILL_EFFECT).row(cid); }

}  // namespace

SkillData& SkillData::gi() {
    static SkillData data;
    return data;
}

void SkillData::setData(const std::vector<protocol::CardData>& cards) {
    // The old list is kept aside while the new one is built, so that cards found in it can be used
    // again. Cards that the message does not name drop out.
    const Skills old = std::exchange(skills_, {});
    for (const protocol::CardData& card : cards) {
        if (card.type != SKILL_CARD) continue;
        SkillPtr skill = known(old, card.id, card.cid);
        if (!skill) skill = std::make_shared<SkillVo>(card.id, card.cid);
        // A reused object may still name the hero who wore it before.
        skill->owner = 0;
        skill->apply(card);
        skills_.push_back(std::move(skill));
    }
    sortCards(skills_);
}

void SkillData::updateData(const std::vector<protocol::CardData>& cards) {
    for (const protocol::CardData& card : cards) {
        if (card.type != SKILL_CARD) continue;
        // Heroes' own skills are searched first: such a card is updated where it is and must not
        // be added to the loose cards as well.
        SkillPtr skill = getMainSkillById(card.id);
        if (!skill) skill = getSkillById(card.id);
        const bool isNew = !skill;
        if (isNew) skill = skills_.emplace_back(std::make_shared<SkillVo>(card.id, card.cid));
        skill->apply(card);
        if (isNew) HeroData::gi().checkIsWareCard(card.id, card.cid);
    }
    sortCards(skills_);
    tell(SKILL_UPDATE);
}

void SkillData::upgreadeUpdate(int id, int level, const std::vector<std::uint32_t>& feed) {
    // Either lookup may find nothing, so each result is tested. The cards fed are removed before
    // the event, and listeners find the list already reduced.
    for (const SkillPtr& skill : {getSkillById(id), getMainSkillById(id)})
        if (skill) skill->level = level;
    for (const std::uint32_t fed : feed) deleteSkillById(static_cast<int>(fed));
    tell(ItemEvent::SKILL_UPGRADE, id);
}

void SkillData::deleteSkillById(int id) {
    // The local pointer keeps the card alive and gives `erase` a value to compare that does not
    // lie in the vector being changed.
    if (const SkillPtr skill = getSkillById(id)) std::erase(skills_, skill);
}

int SkillData::getSkillCountById(int cid) const {
    return static_cast<int>(std::ranges::count(skills_, cid, &SkillVo::cid));
}

bool SkillData::checkOwner(int cid, int heroId) const {
    return std::ranges::any_of(
        skills_, [&](const SkillPtr& skill) { return skill->cid == cid && skill->owner == heroId; });
}

SkillData::Skills SkillData::getSkillsFromQuality(int quality) const {
    Skills result;
    std::ranges::copy_if(skills_, std::back_inserter(result),
                         [quality](const SkillPtr& skill) { return skill->quality == quality; });
    return result;
}

bool SkillData::canUpgrade(const SkillVo& skill) {
    // The limit itself is excluded: if the office adds 5, a skill at level 14 may rise and one at
    // 15 may not.
    return 10 + UnionData::getSkillLv(UnionData::gi().officialLv) > skill.level;
}

int SkillData::upgradeChance(const SkillVo& skill, const Skills& feed) {
    double weight = skill.addweight;
    for (const SkillPtr& fed : feed) weight += fed->skillweight;
    // With `addweight` 20, cards worth 30 and `upweight` 200, the chance is 25. An `upweight` of 0
    // or less counts as certain, which also avoids the division.
    double chance = skill.upweight > 0 ? weight / skill.upweight * 100 : 100;
    if (chance < 1) chance = 1;
    // Only the full weight shows 100: 99.6 becomes 99. The skill's own `maxrate` is applied last
    // and can lower even a chance of 100 or the minimum of 1.
    if (chance > 99 && chance < 100) chance = 99;
    return static_cast<int>(std::min<double>(chance, skill.maxrate));
}

void SkillData::registerMainSkill(const SkillPtr& skill) {
    // An id may occur only once, or `getMainSkillById` could return the replaced object.
    std::erase_if(mainSkills_, [&](const SkillPtr& old) { return old == skill || old->id == skill->id; });
    mainSkills_.push_back(skill);
    tell(MAIN_SKILL_CHANGE, skill->id);
}

void SkillData::removeMainSkillById(int id) {
    if (const SkillPtr skill = getMainSkillById(id)) std::erase(mainSkills_, skill);
    // Sent even if no skill had this id.
    tell(MAIN_SKILL_CHANGE, id);
}

std::string SkillData::getSkillNameById(int cid) {
    return Locales::Get(baseRow(cid).text(SkillHeader::name));
}

std::string SkillData::getIconUrlById(int cid) { return "skills/" + std::to_string(cid) + "_ico.jpg"; }

int SkillData::getSkillQualityById(int cid) { return baseRow(cid).number(SkillHeader::quality); }

int SkillData::getSkillType(int cid) { return baseRow(cid).number(SkillHeader::type); }

int SkillData::getSkillRange(int cid) { return baseRow(cid).number(SkillHeader::attackRange); }

SkillData::Movies SkillData::getSkillMovies(int cid) {
    // The row is looked up once and shared by the four columns. Both "0" and "-1" in the table
    // mean that there is no animation.
    const auto movie = [&row = effectRow(cid)](std::string_view column) {
        const std::string_view name = row.text(column);
        return name == "0" || name == "-1" ? std::string_view() : name;
    };
    return {movie(SkillHeader::castClass), movie(SkillHeader::bulletClass), movie(SkillHeader::effectClass),
            movie(SkillHeader::hurtClass)};
}

int SkillData::getSkillNeedRotate(int cid) { return effectRow(cid).number("AtkTurn"); }

int SkillData::getCastNeedRotate(int cid) { return effectRow(cid).number("CastRotate"); }

int SkillData::getBulletSpeed(int cid) { return effectRow(cid).number("BltSpeed"); }

void SkillData::readRecipes() {
    recipes_.clear();
    for (const TableRow* row : ConfigData::table(ConfigData::FRAGMENT_COMPOSE).sorted()) {
        // Recipes are keyed by the skill they make, and a later row for the same skill replaces
        // the earlier one. Chips are the nonzero numbers in columns whose name contains "frag";
        // each starts with a count of 0, so reading the recipes again forgets what is held.
        Recipe& recipe = recipes_[row->number("ComposeID")];
        recipe = {row->number("id"), {}};
        for (const std::string_view column : row->columns())
            if (const int chip = row->number(column); chip && column.find("frag") != column.npos)
                recipe.chips.push_back({chip, 0});
    }
}

const std::vector<SkillData::Chip>& SkillData::getChipsBySkillId(int cid) const {
    // A static empty list, because the result is a reference and has to outlive the call.
    static const std::vector<Chip> none;
    const auto found = recipes_.find(cid);
    return found == recipes_.end() ? none : found->second.chips;
}

int SkillData::getChipCountById(int chipId) const {
    // Goes from the chip to its skill and then to that skill's recipe, where the count is kept. A
    // chip that is in no recipe counts as 0.
    const std::vector<Chip>& chips = getChipsBySkillId(getSkillIdByChipId(chipId));
    const auto found = std::ranges::find(chips, chipId, &Chip::id);
    return found == chips.end() ? 0 : found->num;
}

int SkillData::getSkillIdByChipId(int chipId) {
    return ConfigData::table(ConfigData::SKILL_CHIP).row(chipId).number("skill_id");
}

int SkillData::getComposeId(int cid) const {
    const auto found = recipes_.find(cid);
    return found == recipes_.end() ? 0 : found->second.row;
}

int SkillData::getSkillIdByComposeId(int rowId) {
    return ConfigData::table(ConfigData::FRAGMENT_COMPOSE).row(rowId).number("ComposeID");
}

void SkillData::addChip(int chipId, int count, bool set) {
    if (const int skill = getSkillIdByChipId(chipId)) {
        // Worked out anew over the whole recipe, after the change: a skill stays listed while
        // another of its chips is held, even when this one falls to 0.
        bool held = false;
        if (const auto recipe = recipes_.find(skill); recipe != recipes_.end())
            for (Chip& chip : recipe->second.chips) {
                // With 3 held and a `count` of 2, setting gives 2 and adding gives 5.
                if (chip.id == chipId) chip.num = set ? count : chip.num + count;
                held = held || chip.num;
            }
        const bool listed = std::ranges::find(chipOwners_, skill) != chipOwners_.end();
        if (held && !listed) {
            chipOwners_.push_back(skill);
            // Flagged only when a skill enters the list, not for further chips of one already
            // there.
            EventData::gi().needUpdate = true;
        }
        if (!held) std::erase(chipOwners_, skill);
    }
    tell(SKILLCHIP_UPDATE);
}

void SkillData::setSkillChips(const std::vector<protocol::FragmentItem>& chips) {
    // The counts are totals, not gains. Chips that the message leaves out keep their number.
    for (const protocol::FragmentItem& chip : chips) addChip(chip.type, chip.count, true);
    tell(SKILLCHIP_UPDATE);
}

void SkillData::setGetableSkill(const std::vector<int>& cids) {
    pages_.clear();
    const auto add = [this](int skill) {
        if (std::ranges::find(pages_, skill, &Page::sid) == pages_.end())
            pages_.push_back({skill, getSkillQualityById(skill)});
    };
    // The server's skills go in first and duplicates are skipped: 7, 9 with owners 9, 4 gives 7,
    // 9, 4. The stable sort by rising quality keeps this order among equals.
    std::ranges::for_each(cids, add);
    std::ranges::for_each(chipOwners_, add);
    std::ranges::stable_sort(pages_, {}, &Page::quality);
}

void SkillData::reset() {
    // This sets the chip counts to 0, so the list of owners has to be emptied with it. The cards
    // and the heroes' own skills are left as they are.
    readRecipes();
    chipOwners_.clear();
    pages_.clear();
}
