/*
 * Keeps another player's line-up in three parts: heroes, places of the formation and cards. A
 * place refers to its hero and cards only by id, so the queries join the parts by searching
 * whenever they are asked. setOtherHeros has to run before setOtherArrange, which writes each
 * place into the hero objects held at that moment. The cards are assigned from outside and must be
 * there before otherCardsAt can fill a slot.
 */
#include "module/ViewedPlayer.h"

#include "module/vo/GeneralStarVo.h"
#include "module/vo/HorseVo.h"
#include "module/vo/ItemVo.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Lists.h"

using protocol::ArrangeData;
using protocol::CardData;

namespace {

template <class Vo>
ObjectPtr filled(Vo record, const CardData& card) {
    record.apply(card);
    return std::make_shared<Vo>(std::move(record));
}

/// The card as the server describes it, if it is of the slot's kind.
ObjectPtr cardIn(int sid, const CardData& card) {
    // The slot numbers are ordered: skills lie below WEAPON, equipment from WEAPON up to just
    // before HORSE, then HORSE itself, and stars above it.
    const int kind = DataUtil::getType(card.cid);
    // SkillVo takes the card's id first and its cid second, the other records the reverse; both
    // fields have one type, so a swap would go unnoticed.
    if (sid < FormationSlot::WEAPON)
        return kind == DataUtil::SKILL ? filled(SkillVo(card.id, card.cid), card) : nullptr;
    if (sid < FormationSlot::HORSE)
        return kind == DataUtil::EQUIP ? filled(ItemVo(card.cid, card.id), card) : nullptr;
    if (sid == FormationSlot::HORSE)
        return kind == DataUtil::HORSE ? filled(HorseVo(card.cid, card.id), card) : nullptr;
    return kind == DataUtil::STAR ? filled(GeneralStarVo(card.cid, card.id), card) : nullptr;
}

}  // namespace

void ViewedPlayer::setOtherHeros(const std::vector<protocol::RoleData>& roles) {
    otherHeros_.clear();
    // A role without a row in the hero table is skipped, so a place may name a hero who is not
    // held here.
    for (const protocol::RoleData& role : roles)
        if (ConfigData::table(ConfigData::HERO_TXT).getValue(int{role.rid}))
            otherHeros_.emplace_back(std::make_shared<HeroVo>(role.rid))->applyWithSkill(role);
}

void ViewedPlayer::setOtherArrange(const Arranges& places) {
    otherArrange_ = onTheField(places);
    otherArrangeData_.clear();
    // Cleared first, so that a hero without a place ends with team 0.
    for (const HeroPtr& hero : otherHeros_) hero->team = 0;
    for (const ArrangeData& place : otherArrange_) {
        if (place.rid <= 0) continue;
        // A choice that is already set stays; from 0 it becomes the first occupied place in the
        // order of the list.
        if (!currentOtherArrange) currentOtherArrange = place.position;
        if (const HeroPtr hero = getOtherHeroById(place.rid)) hero->team = place.position;
        otherArrangeData_[place.position] = place.rid;
    }
}

int ViewedPlayer::getOtherPosByHeroId(int heroId) const {
    for (const auto& [position, hero] : otherArrangeData_)
        if (hero == heroId) return position;
    // Stands for a hero without a place.
    return 0;
}

const ArrangeData* ViewedPlayer::getOtherArrangeDataByPos(int position) const {
    return firstWith(otherArrange_, &ArrangeData::position, position);
}

// Empty only when there is no such place. The hero inside may still be null, for a vacant place or
// a role that was skipped.
std::optional<FormationPlace> ViewedPlayer::getInfoByOtherArrangeId(int position) const {
    const ArrangeData* place = getOtherArrangeDataByPos(position);
    if (!place) return {};
    return FormationPlace{getOtherHeroById(place->rid), *place};
}

const CardData* ViewedPlayer::getOtherCard(int id, bool byCid) const {
    // The pointer leads into otherCard and is valid only until that list changes.
    return id > 0 ? firstWith(otherCard, byCid ? &CardData::cid : &CardData::id, id) : nullptr;
}

bool ViewedPlayer::checkOtherHeroHasCard(int heroId, int cid) const {
    for (const ArrangeData& place : otherArrange_) {
        if (place.rid != heroId) continue;
        // Stops before HORSE, so only skills and equipment are compared.
        for (int sid = FormationSlot::FIRST_SKILL; sid < FormationSlot::HORSE; sid++)
            if (const CardData* card = getOtherCard(slotOf(place, sid)); card && card->cid == cid)
                return true;
    }
    return false;
}

FormationSlot::Cards ViewedPlayer::otherCardsAt(int position) const {
    const std::optional<FormationPlace> place = getInfoByOtherArrangeId(position);
    if (!place || !place->hero) return {};
    // The hero's own skill comes first; each other slot goes to the index one below its number,
    // slot 3 to index 2.
    FormationSlot::Cards cards{place->hero->skill};
    for (int sid = FormationSlot::FIRST_SKILL; sid <= FormationSlot::COUNT; sid++)
        if (const CardData* card = getOtherCard(slotOf(place->info, sid)))
            cards[static_cast<size_t>(sid - 1)] = cardIn(sid, *card);
    return cards;
}
