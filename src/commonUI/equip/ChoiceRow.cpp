/*
 * Fills a row from which a card is chosen and reports the tap. `showChoice` first draws what all
 * cards share and then, by the card's class, adds the values of a skill, a piece of equipment, a
 * horse or a star. The drawing passed to the constructor must have the parts which that kind
 * writes to.
 */
#include "commonUI/equip/ChoiceRow.h"

#include "manager/UIManager.h"
#include "module/vo/GeneralStarVo.h"
#include "module/vo/HorseVo.h"
#include "uiComponent/ItemSlot.h"

namespace {

std::string plus(int value) { return "+ " + std::to_string(value); }

void showSkill(View& row, const SkillVo& skill) {
    for (const auto part : {"type_wuqi_mc", "jie"}) row.hide(part);
    showMark(row.clip("type_jineng_mc"), skill);
    row.text("tf_shuxing", effectOf(skill));
}

// The skill's mark is hidden here and `showSkill` does not bring it back, so a row should keep to
// one kind of card.
void showEquip(View& row, const ItemVo& equip) {
    row.hide("type_jineng_mc");
    showMark(row.clip("type_wuqi_mc"), equip);
    showStep(row, "jie", equip.strengthLevel);
    row.text("tf_shuxing", plus(equip.getMainEffect().value));
}

void showHorse(View& row, const HorseVo& horse) {
    row.text("tf_life", plus(horse.life));
    row.text("tf_attack", plus(horse.attack));
    row.text("tf_defence", plus(horse.defence));
    row.text("tf_speed", plus(horse.speed));
}

void showStar(View& row, const GeneralStarVo& star) {
    constexpr int dark = 1;
    row.frame("mainValue.typeIcon", star.type);
    row.text("mainValue.tf_value", star.mainValue());
    // `showCard` has just set this frame by quality; a star replaces it, so the order of the two
    // matters.
    row.frame("pic_mc", dark);
    showStarPicture(row.child("pic_mc.pic"), star);
}

}  // namespace

ChoiceRow::ChoiceRow(std::string_view drawing) : CardRow(drawing) {
    onTouch(rt::Touch::TAP, *this, [this](const rt::Touch& touch) {
        // A tap on the picture does not choose the card, nor does one while `dragMode` is set.
        if (!UIManager::gi().dragMode && !child("pic_mc").contains(*touch.target)) choose();
    });
}

void ChoiceRow::showChoice(const ObjectPtr& card) {
    showCard(card);
    // The tests are independent of each other; a card of none of these classes keeps what
    // `showCard` drew.
    if (const auto* skill = dynamic_cast<const SkillVo*>(card.get())) showSkill(*this, *skill);
    if (const auto* equip = dynamic_cast<const ItemVo*>(card.get())) showEquip(*this, *equip);
    if (const auto* horse = dynamic_cast<const HorseVo*>(card.get())) showHorse(*this, *horse);
    if (const auto* star = dynamic_cast<const GeneralStarVo*>(card.get())) showStar(*this, *star);
}

// Changes only this row; whoever selects another one must also clear the former.
void ChoiceRow::setSelect(bool on) {
    selected_ = on;
    for (const auto part : {"info_mc", "tick"}) frame(part, on ? 2 : 1);
}
