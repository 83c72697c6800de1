/*
 * Maps feature numbers to the scenes, tabs and windows that show them, and announces some features
 * once they open. getFunctionByType wraps a number in an action which first asks obstacle for a
 * reason against it, then either shows that reason as a tip or calls open. checkFunctionGuide runs
 * apart from this: it walks the guides table, tests the due conditions against the player's
 * progress and hands what is not yet announced to the guide window. What has been announced is
 * kept in DataUtil::guideSteps, which is read here but not written.
 */
#include "manager/FunctionLaunchManager.h"

#include "app/GameData.h"
#include "manager/ScenesManager.h"
#include "manager/TextTipManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/BattleData.h"
#include "module/BloodData.h"
#include "module/GameConstData.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/MissionData.h"
#include "module/SkillData.h"
#include "module/UnionData.h"
#include "module/UserData.h"
#include "runtime/Device.h"
#include "scenes/campaign/CampaignScene.h"
#include "scenes/cards/SecretScene.h"
#include "scenes/cards/Wugong.h"
#include "scenes/cards/Zhuangbei.h"
#include "scenes/event/Cornucopia.h"
#include "scenes/event/DailyGiftTab.h"
#include "scenes/event/EnergyTab.h"
#include "scenes/event/EventScene.h"
#include "scenes/event/LevelUpGiftTab.h"
#include "scenes/event/SkillTab.h"
#include "scenes/event/TaoYuanTab.h"
#include "scenes/formation/ZhenXing.h"
#include "scenes/gates/BattleTab.h"
#include "scenes/grain/GrainTab.h"
#include "scenes/heroes/Dizi.h"
#include "scenes/heroes/LibraryScene.h"
#include "scenes/horses/HorseListScene.h"
#include "scenes/horses/HorseScene.h"
#include "scenes/more/ConfigScene.h"
#include "scenes/rank/PrestigeShop.h"
#include "scenes/rank/RankScene.h"
#include "scenes/shop/Backpacker.h"
#include "scenes/shop/Shop.h"
#include "scenes/social/FriendScene.h"
#include "scenes/stars/GeneralStarUpgrade.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "window/home/NoticeInfoWindow.h"
#include "window/payment/RechargeWindow.h"
#include "window/tutorial/FunctionGuideWindow.h"

namespace {

// Adding a scene closes the open windows, so a window that is to stay must be opened afterwards.
template <class T>
T& scene() {
    return ScenesManager::gi().addScene<T>();
}

// Drops the scene's reference, so that a case in open can return the call as void.
template <class T>
void show() {
    scene<T>();
}

/// The page of the next hero who may be sent into the field.
void openFreePlace() {
    HeroData& heroes = HeroData::gi();
    // The size of the team serves as the number of the next page: with 3 heroes and a maxArrange
    // of 5, page 3 is set. A full team leaves the page as it was.
    if (const int standing = int(heroes.getTeam().size()); standing < heroes.maxArrange) {
        heroes.currentArrange = 0;
        ViewManager::gi().setArrangePage(standing, true);
    }
    show<ZhenXing>();
}

/// Why the feature does not open yet, or "".
std::string obstacle(int feature) {
    // Reaching the level is enough: where 10 is required, a player at 10 gets "", and one at 9
    // gets the text with v1 filled in as 10.
    const auto fromLevel = [](int level, std::string_view text) {
        if (UserData::gi().level >= level) return std::string();
        return Locales::Get(text, {{"v1", level}});
    };
    static constexpr std::string_view plain = "unlockLevelTips";
    switch (feature) {
        case FunctionLaunchManager::SHOW_BLOOD:
            return fromLevel(GameConstData::gatesLevel, "该功能11级开放，先去打战役磨练自己吧");
        case FunctionLaunchManager::SHOW_ZHENG_TAO:
            return fromLevel(GameConstData::rankFightLevel, plain);
        case FunctionLaunchManager::SHOW_MI_CE:
            return fromLevel(GameConstData::strategyLevel, plain);
        case FunctionLaunchManager::SHOW_HORSE:
            return fromLevel(HorseData::getMinUnlockLevel(), plain);
        case FunctionLaunchManager::SHOW_JIANGXINGLU:
            return fromLevel(GameConstData::bossLadderLevel, "主公达到16级，开启将星录！");
        case FunctionLaunchManager::SHOW_PRESTIGE_SHOP:
            return fromLevel(GameConstData::prestigeShopLevel, "主公达到10级，开启声望商店！");
        case FunctionLaunchManager::SHOW_UNION:
            return fromLevel(UnionData::unlockLevel, plain);
        case FunctionLaunchManager::SHOW_CAN_ZHANG:
            // Depends on there being something to get; the level plays no part here, unlike in the
            // guide of the same feature.
            return SkillData::gi().getGetableSkill().empty() ? Locales::Get("没有可夺取的残章") : "";
        default:
            // Features without a case above open at any level.
            return {};
    }
}

// ---- What announces itself ----

using Launch = FunctionLaunchManager;

struct Guide {
    Launch::Feature id;
    bool (*due)(const UserData& lord);
    /// Part of the keys of its name and description.
    std::string_view key;
    /// The label of its picture.
    std::string_view type;
};

// One star is enough; a task at zero counts as not won.
bool won(int task) { return MissionData::gi().starOf(task) > 0; }

// The order here is the order of announcement when several are due at once. The conditions capture
// nothing, which lets them be plain function pointers in a constexpr table. A level rule such as
// that of SHOW_ZHENG_TAO stands both here and in obstacle, so a change to it concerns both.
constexpr Guide guides[] = {
    {Launch::SHOW_QIANG_HUA, [](const UserData&) { return won(DataUtil::TASK_ZHANG_BAO); }, "qianghua",
     "qianghua"},
    {Launch::SHOW_LEVELUPGIFT, [](const UserData&) { return won(DataUtil::TASK_YU_DONG); }, "level", "level"},
    {Launch::SHOW_BAI_TIE,
     [](const UserData& lord) { return won(DataUtil::TASK_XU_YI) && lord.hasDailyGift; }, "can", "canbai"},
    {Launch::SHOW_ZHENG_TAO,
     [](const UserData& lord) {
         return lord.level >= GameConstData::rankFightLevel && won(DataUtil::TASK_YUAN_CHENG);
     },
     "zheng", "zhengtao"},
    {Launch::SHOW_BLOOD, [](const UserData& lord) { return lord.level >= GameConstData::gatesLevel; }, "xue",
     "xuezhan"},
    {Launch::SHOW_CAN_ZHANG,
     [](const UserData& lord) {
         return lord.level >= GameConstData::skillChipLevel && !SkillData::gi().getGetableSkill().empty();
     },
     "canzhang", "canzhang"},
};

}  // namespace

FunctionLaunchManager::Action FunctionLaunchManager::getFunctionByType(int feature) {
    // FEATURES is 34, so 0 to 33 get an action, and -1 or 34 an empty one. Calling an empty
    // std::function throws, so whoever passes an unchecked number must test the result first.
    if (feature < 0 || feature >= FEATURES) return {};
    return [feature] {
        if (const std::string reason = obstacle(feature); !reason.empty())
            return TextTipManager::gi().addTip(reason);
        open(static_cast<Feature>(feature));
    };
}

void FunctionLaunchManager::open(Feature feature) {
    // There is no default, so a new Feature without a case here would do nothing. FEATURES must
    // also follow the new last number, or getFunctionByType turns it away.
    switch (feature) {
        case SHOW_PACK:
            return scene<Backpacker>().openItemTab();
        case SHOW_LEVELUPGIFT:
            return EventScene::open<LevelUpGiftTab>();
        case SHOW_BLOOD:
            // Set before the tab opens, so that the mark already stands for whatever the opening
            // runs.
            BloodData::gi().needRefresh = true;
            return EventScene::open<BattleTab>();
        case SHOW_QIANG_HUA:
            return show<Zhuangbei>();
        case SHOW_BAI_TIE:
            return EventScene::open<DailyGiftTab>();
        case SHOW_ZHENG_TAO:
            return show<RankScene>();
        case SHOW_MI_CE:
            return show<SecretScene>();
        case SHOW_CAN_ZHANG:
            return EventScene::open<SkillTab>();
        case SHOW_ZHAO_MU:
        case SHOW_TU_PO:
            return Dizi::openOn(true);
        case SHOW_SKILL:
            return show<Wugong>();
        case SHOW_HERO:
            return Dizi::openOn(false);
        case SHOW_TUPU:
            return show<LibraryScene>();
        case SHOW_FRIEND:
            return show<FriendScene>();
        case SHOW_CONFIG:
            return show<ConfigScene>();
        case SHOW_HELP:
            return openHelpPages();
        case SHOW_GONGGAO:
            return WebManager::gi().callSceLoginNotice();
        case SHOW_CHONGZHI:
            return openRechargeWindow();
        case FORCEUPDATE:
            rt::Device::gi().open(GameData::appURL);
            return;
        case SHOW_HORSE:
            return show<HorseScene>();
        case SHOW_HORSELIST:
            return show<HorseListScene>();
        case SHOW_ENERGYTAB:
            return EventScene::open<EnergyTab>();
        case SHOW_EMPTYARRANGE:
            return openFreePlace();
        case SHOW_MISSION:
            return CampaignScene::openOn(CampaignScene::TASK);
        case SHOW_RANKSCORE:
            return scene<RankScene>().showBonusTab();
        case SHOW_SHOPHERO:
            return scene<Shop>().gotoTab(Shop::HERO);
        case SHOW_UPGRADESTAR:
            return show<GeneralStarUpgrade>();
        case SHOW_JIANGXINGLU:
            return CampaignScene::openOn(CampaignScene::BOSS);
        case SHOW_GENERALSTAR:
            return scene<Backpacker>().openStarTab();
        case SHOW_PRESTIGE_SHOP:
            return show<PrestigeShop>();
        case SHOW_GRAINTAB:
            return EventScene::open<GrainTab>();
        case SHOW_TAOYUAN:
            return EventScene::open<TaoYuanTab>();
        case SHOW_UNION:
            return UnionData::gi().onUnionIcon();
        case SHOW_CORNUCIPIA:
            return EventScene::open<Cornucopia>();
    }
}

void FunctionLaunchManager::showGates() {
    // Takes its reason from SHOW_BLOOD, so both ways to the tab open at the same level.
    if (const std::string reason = obstacle(SHOW_BLOOD); !reason.empty())
        return TextTipManager::gi().addTip(reason);
    EventScene::open<BattleTab>();
}

void FunctionLaunchManager::checkFunctionGuide(int mode) {
    // Level 15 still passes and 16 no longer does, so a guide whose condition needs more than 15
    // would never be announced.
    constexpr int highestLevel = 15;
    const UserData& lord = UserData::gi();
    // A fight's end asks again.
    if (DataUtil::loginGiftOpen > 0 || BattleData::gi().underWay() || lord.level > highestLevel) return;
    for (const Guide& guide : guides) {
        // The loop goes on after an announcement, so one call can hand over several guides in
        // table order.
        if (!hasShow(guide.id) || !guide.due(lord)) continue;
        // Its button leads away from whatever lies below.
        const rt::Node* window = mode == 0 ? WindowManager::gi().getCurrentWindow() : nullptr;
        // A guide window already standing does not hold back the next guide, but a different
        // window does. The deferred call starts again at the top of the table in mode 0 and judges
        // the conditions afresh. In mode 1 the pointer is null and nothing waits.
        if (window && window->name != "FunctionGuideWindow")
            return WindowManager::gi().afterWindows([] { checkFunctionGuide(); });
        // SHOW_ZHENG_TAO has the key "zheng" and so reads function_guide_zheng_name and
        // function_guide_zheng_dec.
        const std::string key = "function_guide_" + std::string(guide.key);
        openFunctionGuideWindow(
            {guide.id, Locales::Get(key + "_name"), Locales::Get(key + "_dec"), guide.type}, mode);
    }
}

// The number is used as the index unchecked, so it must lie within guideSteps. A zero entry means
// not yet announced.
bool FunctionLaunchManager::hasShow(int feature) { return !DataUtil::guideSteps[feature]; }
