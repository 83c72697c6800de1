#include "commonUI/skill/SkillSelect.h"

#include "commonUI/equip/CardRow.h"
#include "manager/UIManager.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

constexpr size_t most = 5;

class SelectSkillItem : public CardRow {
public:
    SelectSkillItem() : CardRow("skill_canwu_item_mc") { name = "SelectSkillItem"; }

    void setData(const SkillPtr& skill, SkillData::Skills* ticked) {
        showCard(skill);
        showMark(clip("type_mc"), *skill);
        text("tf_shuxing",
             skill->type == 1 ? strengthOf(*skill) + " " + skill->typeName() : strengthOf(*skill));
        hide("jie");
        onTouch(rt::Touch::TAP, *this, [this, skill, ticked] {
            if (!UIManager::gi().dragMode) toggle(skill, *ticked);
        });
    }

private:
    void toggle(const SkillPtr& skill, SkillData::Skills& ticked) {
        const bool off = std::erase(ticked, skill) > 0;
        if (!off && ticked.size() == most) return showTip("alert_selectSkill");
        if (!off) ticked.push_back(skill);
        for (const auto part : {"info_mc", "row"}) frame(part, off ? 1 : 2);
    }
};

}  // namespace

SkillSelect::SkillSelect(double longer, Done done) : View("skill_select_canwu") {
    name = "SkillSelect";
    drawOut(*this, "_mask", 0, longer);
    for (const auto part : {"btn_paixu", "btn_shaixuan", "btn_ok"}) shift(*this, part, 0, longer);
    button("btn_paixu", Locales::Get("btn_paixu"), [this] { build(); });
    button("btn_shaixuan", Locales::Get("btn_shaixuan"), {}).setIsDisable(true);
    button("btn_ok", Locales::Get("确定"), [this, done = std::move(done)] {
        SkillData::Skills chosen;
        std::ranges::copy_if(offered_, std::back_inserter(chosen), [this](const SkillPtr& skill) {
            return std::ranges::count(ticked_, skill) > 0;
        });
        done(chosen);
    });
}

void SkillSelect::open(const SkillVo& skill) {
    offered_ = SkillData::gi().skills();
    std::erase_if(offered_, [&](const SkillPtr& card) { return card->id == skill.id || card->owner > 0; });
    std::ranges::reverse(offered_);
    build();
    arriveInTurn(list("_mask").getNode());
}

void SkillSelect::build() {
    ticked_.clear();
    list<SelectSkillItem>("_mask", offered_, &ticked_);
}

void SkillSelect::hidden() {
    ticked_.clear();
    list("_mask").killItems();
    list("_mask").clear();
}
