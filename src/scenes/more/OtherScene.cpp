/*
 * Lays out a page of buttons, one for each entry of a single table, which gives the clip, the
 * label and the feature to launch. The constructor places the scene and wires the buttons. Each
 * showing then lets them arrive one after another in table order.
 */
#include "scenes/more/OtherScene.h"

#include "app/GameData.h"
#include "commonUI/UIBottom.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "runtime/Shape.h"
#include "scenes/more/standBeforeCamp.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"

namespace {

using Launch = FunctionLaunchManager;

struct Entry {
    // Views of string literals, which last as long as the program. An empty label means that no
    // text is looked up for the button.
    std::string_view clip, label;
    Launch::Feature feature;
};

// Each clip must exist in the drawing, as the constructor and shown both reach for it by name. A
// new entry needs nothing else.
constexpr Entry entries[] = {
    {"equipBtn", "装备", Launch::SHOW_QIANG_HUA},
    {"skillBtn", "技能", Launch::SHOW_SKILL},
    {"heroBtn", "武将", Launch::SHOW_HERO},
    {"horseBtn", "坐骑", Launch::SHOW_HORSELIST},
    {"libBtn", "图谱", Launch::SHOW_TUPU},

    {"packBtn", "包裹", Launch::SHOW_PACK},
    {"canpianBtn", "残片", Launch::SHOW_CAN_ZHANG},
    {"generalStarBtn", "将星", Launch::SHOW_GENERALSTAR},
    {"prestigeShopBtn", "", Launch::SHOW_PRESTIGE_SHOP},

    {"rankBtn", "征战", Launch::SHOW_ZHENG_TAO},
    {"secretBtn", "秘策", Launch::SHOW_MI_CE},
    {"socialBtn", "社交", Launch::SHOW_FRIEND},
    {"travelBtn", "游历", Launch::SHOW_HORSE},
    {"generalStarBattleBtn", "", Launch::SHOW_JIANGXINGLU},
    {"unionBtn", "", Launch::SHOW_UNION},

    {"configBtn", "设置", Launch::SHOW_CONFIG},
    {"noticeBtn", "公告", Launch::SHOW_GONGGAO},
    {"helpBtn", "攻略", Launch::SHOW_HELP},
    {"rechargeBtn", "充值", Launch::SHOW_CHONGZHI},
};

}  // namespace

OtherScene::OtherScene() : Scene("misc_ui", Fit::none) {
    const double longer = fillSpace();
    standBeforeCamp(*this, art().y(), longer + 44);
    MoviClipUtil::goToPlatFormFrame(art());
    auto backdrop = std::make_shared<rt::Shape>(rt::Rect{0, 0, GameData::gamesize.x, GameData::gamesize.y},
                                                rt::Color{0, 0, 0, 0.8f});
    // Index 0 puts the dark sheet behind everything else in the scene.
    addAt(std::move(backdrop), 0);

    for (const Entry& entry : entries)
        button(entry.clip, entry.label.empty() ? "" : Locales::Get(entry.label),
               Launch::getFunctionByType(entry.feature));
    TutorialManager::gi().offer(Aim::pack, &child("packBtn"));
}

void OtherScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::MORE);
    double delay = 0;
    // The delay is raised before it is used: the first button waits 0.015, the second 0.03, and
    // the last of the 19 waits 0.285.
    for (const Entry& entry : entries) arrive(child(entry.clip), delay += 0.015);
}
