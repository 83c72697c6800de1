/*
 * Registers five pages by name, ties launchable features to the pages they open, and installs
 * choosePage() as the hook for turning the pages of an open event scene.
 */
#include "scenes/event/connectEvents.h"

#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "module/BloodData.h"
#include "scenes/EventScene.h"
#include "scenes/event/DailyGiftTab.h"
#include "scenes/event/EnergyTab.h"
#include "scenes/event/LevelUpGiftTab.h"
#include "scenes/event/SkillTab.h"
#include "scenes/event/WeekRewardTab.h"
#include "scenes/roads.h"

namespace {

void choosePage(int kind) {
    constexpr int chips = 99;
    EventScene* scene = ScenesManager::gi().current<EventScene>();
    if (!scene) return;
    // A negative kind means the first page. 99 goes straight to SkillTab, and other kinds are
    // translated to a class name by EventData. Outside the event scene nothing happens.
    if (kind < 0) return scene->turnTo(0);
    scene->turnTo(kind == chips ? "SkillTab" : EventData::getClassNameFromId(kind));
}

}  // namespace

void connectEvents() {
    EventTabs::add<WeekRewardTab>("WeekRewardTab");
    EventTabs::add<EnergyTab>("EnergyTab");
    EventTabs::add<DailyGiftTab>("DailyGiftTab");
    EventTabs::add<LevelUpGiftTab>("LevelUpGiftTab");
    EventTabs::add<SkillTab>("SkillTab");

    using Launch = FunctionLaunchManager;
    // The handler keeps only a view of the name, so pass string literals; a temporary string would
    // be gone by the time it runs.
    const auto leadTo = [](Launch::Feature feature, std::string_view page) {
        Launch::add(feature, [page] { EventScene::open(page); });
    };
    leadTo(Launch::SHOW_LEVELUPGIFT, "LevelUpGiftTab");
    leadTo(Launch::SHOW_BAI_TIE, "DailyGiftTab");
    leadTo(Launch::SHOW_CAN_ZHANG, "SkillTab");
    leadTo(Launch::SHOW_ENERGYTAB, "EnergyTab");
    leadTo(Launch::SHOW_GRAINTAB, "GrainTab");
    leadTo(Launch::SHOW_TAOYUAN, "TaoYuanTab");
    leadTo(Launch::SHOW_CORNUCIPIA, "Cornucopia");
    Launch::add(Launch::SHOW_BLOOD, [] {
        // Set before the page opens, so that the page already finds the flag.
        BloodData::gi().needRefresh = true;
        EventScene::open("BattleTab");
    });
    chooseEventPage = choosePage;
}
