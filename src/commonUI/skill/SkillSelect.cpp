/*
 * Lists the skill cards that may be used up and collects those the player ticks. show() builds the
 * rows and zeroes the count in SkillData, each row adjusts that count when tapped, and confirm()
 * reads the ticks from the rows themselves. Count and rows have to be reset together, or the limit
 * would no longer match what is ticked.
 */
#include "commonUI/skill/SkillSelect.h"

#include "commonUI/equip/ChoiceRow.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

class SelectSkillItem : public ChoiceRow {
public:
    SelectSkillItem() : ChoiceRow(CARD) { name = "SelectSkillItem"; }

    void setData(const SkillPtr& skill) { showChoice(skill); }

private:
    void choose() override {
        int& count = SkillData::gi().selectSkillNum;
        // The limit stops only a further tick: at five, a ticked row can still be cleared, which
        // brings the count to 4.
        if (!selected() && count == SkillSelect::most) return showTip("alert_selectSkill");
        setSelect(!selected());
        // Reads the state after the toggle, so a fresh tick adds one.
        count += selected() ? 1 : -1;
    }
};

}  // namespace

SkillSelect::SkillSelect(double longer) : View("skill_select_canwu") {
    name = "SkillSelect";
    drawOut(*this, "_mask", 0, longer);
    for (const auto part : {"btn_paixu", "btn_shaixuan", "btn_ok"}) shift(*this, part, 0, longer);
    list("_mask").sayWhenEmpty(Locales::Get("没有可以消耗的技能书"));
    button("btn_paixu", Locales::Get("btn_paixu"), [this] { show(); });
    button("btn_shaixuan", Locales::Get("btn_shaixuan"), {});
    button("btn_ok", Locales::Get("确定"), [this] { confirm(); });
}

void SkillSelect::show() {
    SkillData& data = SkillData::gi();
    data.selectSkillNum = 0;
    // Reversed, so the last cards in SkillData come first. The filter then drops cards with an
    // owner and the card being fed, so selectSkill must be set before show().
    SkillData::Skills offered(data.skills().rbegin(), data.skills().rend());
    std::erase_if(offered,
                  [&](const SkillPtr& card) { return card->id == data.selectSkill->id || card->owner > 0; });
    arriveInTurn(list<SelectSkillItem>("_mask", std::move(offered)).getNode());
}

void SkillSelect::removeAllItem() {
    SkillData::gi().selectSkillNum = 0;
    list("_mask").killItems();
    list("_mask").clear();
}

void SkillSelect::confirm() {
    SkillData::Skills chosen;
    for (const auto& node : list("_mask").getNode().children())
        if (const auto* row = dynamic_cast<SelectSkillItem*>(node.get()); row && row->selected())
            chosen.push_back(std::static_pointer_cast<SkillVo>(row->data()));
    // With nothing ticked, an empty list is told.
    tell(ItemEvent::SELECT_SKILL, chosen);
}
