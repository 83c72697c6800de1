#include "window/tutorial/FunctionGuideWindow.h"

#include "manager/FunctionLaunchManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/BattleData.h"
#include "module/MissionData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"

namespace {

using Launch = FunctionLaunchManager;

struct Guide {
    Launch::Feature id;
    bool (*due)(const UserData& lord);
    /// Part of the keys of its name and description.
    std::string_view key;
    /// The label of its picture.
    std::string_view type;
};

bool won(int task) { return MissionData::gi().starOf(task) > 0; }

constexpr Guide guides[] = {
    {Launch::SHOW_QIANG_HUA, [](const UserData&) { return won(DataUtil::TASK_ZHANG_BAO); }, "qianghua",
     "qianghua"},
    {Launch::SHOW_LEVELUPGIFT, [](const UserData&) { return won(DataUtil::TASK_YU_DONG); }, "level", "level"},
    {Launch::SHOW_BAI_TIE,
     [](const UserData& lord) { return won(DataUtil::TASK_XU_YI) && lord.hasDailyGift; }, "can", "canbai"},
    {Launch::SHOW_ZHENG_TAO,
     [](const UserData& lord) { return lord.level >= 5 && won(DataUtil::TASK_YUAN_CHENG); }, "zheng",
     "zhengtao"},
    {Launch::SHOW_BLOOD, [](const UserData& lord) { return lord.level >= 11; }, "xue", "xuezhan"},
    {Launch::SHOW_CAN_ZHANG,
     [](const UserData& lord) { return lord.level >= 7 && !SkillData::gi().getGetableSkill().empty(); },
     "canzhang", "canzhang"},
};

/// There is one; a later guide takes the place of the one it shows.
class FunctionGuideWindow : public Window {
public:
    FunctionGuideWindow() : Window("function_guide_mc") {
        name = "FunctionGuideWindow";
        MoviClipUtil::goToPlatFormFrame(art());
        text("tf_title", Locales::Get("主公，又有新玩法啦！"));
        closeButton();
    }

    void show(const Guide& guide) {
        const auto go = Launch::getFunctionByType(guide.id);
        frame("guide_mc", guide.type);
        const std::string key = "function_guide_" + std::string(guide.key);
        text("tf1", Locales::Get(key + "_name"));
        text("tf2", Locales::Get(key + "_dec"));
        // The jump closes this window, unless it only tells why it can't be made.
        button("go_btn", Locales::Get("前往"), go);
        button("guide_mc.btn", go);
    }
};

void openFunctionGuideWindow(const Guide& guide, int mode) {
    if (mode == 0) {
        const auto& window = WindowManager::single<FunctionGuideWindow>();
        if (!WindowManager::gi().isOpen(*window)) WindowManager::gi().addWindow(window, true);
        window->show(guide);
    }
    DataUtil::guideSteps[guide.id] = true;
    WebManager::gi().callScePlayerGuide(guide.id);
}

}  // namespace

void announceFeatures(int mode) {
    constexpr int highestLevel = 15;
    const UserData& lord = UserData::gi();
    // A fight's end asks again.
    if (DataUtil::loginGiftOpen > 0 || BattleData::gi().underWay() || lord.level > highestLevel) return;
    for (const Guide& guide : guides)
        if (Launch::hasShow(guide.id) && guide.due(lord)) openFunctionGuideWindow(guide, mode);
}
