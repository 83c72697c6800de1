/*
 * Turns the values of equipment and skills into the marks, badges and words of list rows. The free
 * functions work on whatever view or clip they are given; `CardRow` adds the labels and quality
 * colours common to rows of owned cards.
 */
#include "commonUI/equip/CardRow.h"

#include "uiComponent/ItemSlot.h"
#include "util/Locales.h"

void showMark(rt::Clip& mark, const ItemVo& equip) {
    static constexpr std::string_view marks[] = {"attack", "defence", "life"};
    // Types count from 1, so type 2 is "defence". Any other type leaves the mark on its present
    // frame.
    if (equip.type >= 1 && equip.type <= 3) mark.gotoFrame(marks[equip.type - 1]);
}

void showMark(rt::Clip& mark, const SkillVo& skill) {
    static constexpr std::string_view marks[] = {"strike", "attack", "defence", "life", "intelligence"};
    if (skill.type >= 1 && skill.type <= 5) mark.gotoFrame(marks[skill.type - 1]);
}

void showStep(View& view, std::string_view badge, int step) {
    view.show(badge, step > 0);
    if (step > 0) view.text(std::string(badge) + ".tf", Locales::Get(std::to_string(step) + "阶"));
}

// Anything that is not an `ItemVo`, a null card included, fails the cast and gives 0.
int refinedStep(const ObjectPtr& card) {
    const auto* equip = dynamic_cast<const ItemVo*>(card.get());
    return equip && equip->quality <= 2 ? equip->strengthLevel : 0;
}

// For a value of 12, type 1 gives "12" and the others "+ 12%".
std::string strengthOf(const SkillVo& skill) {
    const std::string value = std::to_string(skill.getMainEffect().value);
    return skill.type == 1 ? value : "+ " + value + "%";
}

std::string effectOf(const SkillVo& skill) {
    return skill.type == 1 ? strengthOf(skill) + " " + skill.typeName() : strengthOf(skill);
}

void CardRow::showCard(const ObjectPtr& card) {
    BasicItem::setData(card);
    text("tf_pinzhi", Locales::Get("品质:"));
    text("const_value", Locales::Get("身价:"));
    text("tf_dengji", Locales::Get("等级:"));
    lightByQuality(text("tf_name"), card->quality);
    frame("pic_mc", card->quality + 1);
    show("pinji", card->quality > 0);
    frame("gleam", card->quality);
}

// To be called once per row: the hidden button keeps its place, so a second call would move the
// other one halfway towards it again.
void CardRow::oneButton() {
    hide("refinBtn");
    rt::Node &upper = child("level_btn"), &lower = child("refinBtn");
    upper.setY((upper.y() + lower.y()) / 2);
}
