/*
 * Lists the skill cards and leads from a row to the page where that skill is upgraded. The rows
 * are built on each showing and again after a lost connection, and are emptied by `kill()`. The
 * chosen skill travels through `SkillData::selectSkill`, which also tells `build()` what to build
 * the list around on return.
 */
#include "scenes/cards/Wugong.h"

#include "commonUI/UIBottom.h"
#include "commonUI/equip/CardRow.h"
#include "commonUI/equip/buildAround.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "scenes/cards/SkillUpgrade.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"

namespace {

// Both the skill and the way back must be set before the scene is added, since `SkillUpgrade`
// reads the skill as soon as it is shown. A skill at its highest level only gets a tip.
void upgrade(const SkillPtr& skill) {
    if (!SkillData::canUpgrade(*skill)) return showTip("技能已升至最大等级");
    SkillData::gi().selectSkill = skill;
    SkillUpgrade::isFromList = true;
    ScenesManager::gi().addScene<SkillUpgrade>();
}

class SkillItem : public CardRow {
public:
    SkillItem() : CardRow("skill_ui_msg") { name = "SkillItem"; }

    void setData(const SkillPtr& skill) {
        showCard(skill);
        showMark(clip("type_mc"), *skill);
        text("tf_shuxing", effectOf(*skill));
        hide("jie");
        oneButton();
        // The handler holds its own pointer, so the skill lives as long as the button may be
        // tapped.
        button("level_btn", Locales::Get("canwu"), [skill] { upgrade(skill); });
    }

protected:
    void showInfo() override { openInfoWindow(data()); }
};

}  // namespace

Wugong::Wugong() : Scene("skill_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "_mask"}) drawOut(*this, part, 0, longer);
    text("tf_info", Locales::Get("升级武将技，提高攻击、武将属性。"));
    text("tab_jineng.tf", Locales::Get("skill"));
    list("_mask").sayWhenEmpty(Locales::Get("还没有技能"));
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        // Off stage this can wait, as `shown()` builds the list anyway.
        if (onStage()) build();
    });
}

void Wugong::shown() {
    UIManager::gi().uiBottom->resetButtons();
    UIManager::gi().showSimpleUserInfo();
    build();
    arriveInTurn(list("_mask").getNode());
}

void Wugong::kill() {
    list("_mask").killItems();
    list("_mask").clear();
}

void Wugong::build() {
    const SkillData& data = SkillData::gi();
    buildAround<SkillItem>(*this, data.skills(), data.selectSkill);
}
