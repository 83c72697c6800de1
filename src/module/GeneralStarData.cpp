/*
 * Keeps the player's stars as shared objects that follow the server's card messages, and works out
 * which of them can be worn or fed. setStars and del change the list and announce STARUPDATE; the
 * queries combine it with HeroData's current place and slot. Levels, experience and slot openings
 * come from the config tables.
 */
#include "module/GeneralStarData.h"

#include "module/HeroData.h"
#include "module/vo/sortCards.h"
#include "util/ConfigData.h"
#include "util/Words.h"

namespace {

constexpr int STAR_CARD = 3, SLOTS = 6;

/// A cell of the curve that a column of the star's own row names.
int curve(int cid, std::string_view column, int level) {
    const std::string_view row = ConfigData::table(ConfigData::STARBASE).row(cid).text(column);
    return ConfigData::table(ConfigData::STARDATA).row(row).number(numbered("Level", level));
}

}  // namespace

GeneralStarData& GeneralStarData::gi() {
    static GeneralStarData data;
    return data;
}

void GeneralStarData::setStars(const std::vector<protocol::CardData>& cards, bool reset) {
    // The copy lets a reset empty stars_ and still put back the same objects, so whoever holds a
    // StarPtr sees the new values.
    const Stars old = stars_;
    if (reset) stars_.clear();
    bool changed = false;
    for (const protocol::CardData& card : cards) {
        if (card.type != STAR_CARD) continue;
        changed = true;
        StarPtr star = getStarById(card.id);
        if (!star) {
            star = known(old, card.id, card.cid);
            if (!star) star = std::make_shared<GeneralStarVo>(card.cid, card.id);
            stars_.push_back(star);
        }
        star->apply(card);
    }
    sortCards(stars_);
    if (changed) tell(STARUPDATE);
}

void GeneralStarData::del(const std::vector<std::uint32_t>& ids) {
    size_t gone = 0;
    for (const std::uint32_t id : ids)
        gone += std::erase_if(stars_, [id](const StarPtr& star) { return star->id == static_cast<int>(id); });
    if (gone) tell(STARUPDATE);
}

GeneralStarData::Stars GeneralStarData::getEquipableStars() const {
    const HeroData& heroes = HeroData::gi();
    std::vector<int> worn = heroes.getStarTypesByPos(heroes.currentArrange);
    // The type in the slot being changed is taken out once, so its star can be replaced by one of
    // the same type. With types 3 and 5 worn and 3 in this slot, type 3 is offered and type 5
    // stays barred.
    const auto own =
        std::ranges::find(worn, heroes.getStarTypeBySid(heroes.currentArrange, heroes.sid.get()));
    if (own != worn.end()) worn.erase(own);

    Stars result;
    for (const StarPtr& star : stars_)
        if (star->type && std::ranges::find(worn, star->type) == worn.end()) result.push_back(star);
    return result;
}

GeneralStarData::Stars GeneralStarData::getUsableStar() const {
    Stars result;
    std::copy_if(stars_.rbegin(), stars_.rend(), std::back_inserter(result),
                 [this](const StarPtr& star) { return star->owner <= 0 && star->id != selectStar; });
    return result;
}

int GeneralStarData::getUnlockLevelByIndex(int index) {
    return ConfigData::table(ConfigData::STAROPEN).row("59000" + std::to_string(index)).number("RoleLevel");
}

int GeneralStarData::getNextOpenLevel(int heroLevel) {
    // The comparison is strict: with slots opening at 10, 20 and 30, a hero of level 20 gets 30.
    for (int index = 1; index <= SLOTS; index++)
        if (const int level = getUnlockLevelByIndex(index); level > heroLevel) return level;
    return 0;
}

int GeneralStarData::getMainValueByLevel(int cid, int level) { return curve(cid, "ProData", level); }

int GeneralStarData::getNeedExp(int cid, int level) { return curve(cid, "Exp", level); }

int GeneralStarData::levelWith(const GeneralStarVo& star, int added) {
    int level = star.level;
    // Needs are totals, not steps. A star of level 3 with 250 experience and 200 added has 450; if
    // level 4 needs 300 and level 5 needs 500, it reaches 4. A need of 0 or less also ends the
    // climb.
    while (level < star.maxLevel) {
        const int need = getNeedExp(star.cid, level + 1);
        if (need <= 0 || need > star.exp + added) break;
        level++;
    }
    return level;
}
