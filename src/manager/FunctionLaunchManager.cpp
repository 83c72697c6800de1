#include "manager/FunctionLaunchManager.h"

#include "module/Face.h"
#include "module/HorseData.h"
#include "module/SkillData.h"
#include "module/UnionData.h"
#include "module/UserData.h"
#include "util/Locales.h"

namespace {

std::array<FunctionLaunchManager::Action, FunctionLaunchManager::FEATURES>& openers() {
    static std::array<FunctionLaunchManager::Action, FunctionLaunchManager::FEATURES> actions;
    return actions;
}

/// Why the feature does not open yet, or "".
std::string obstacle(int feature) {
    const auto fromLevel = [](int level, std::string_view text) {
        if (UserData::gi().level >= level) return std::string();
        return Locales::Get(text, {{"v1", level}});
    };
    static constexpr std::string_view plain = "unlockLevelTips";
    switch (feature) {
        case FunctionLaunchManager::SHOW_BLOOD:
            return fromLevel(11, "该功能11级开放，先去打战役磨练自己吧");
        case FunctionLaunchManager::SHOW_ZHENG_TAO:
            return fromLevel(5, plain);
        case FunctionLaunchManager::SHOW_MI_CE:
            return fromLevel(6, plain);
        case FunctionLaunchManager::SHOW_HORSE:
            return fromLevel(HorseData::getMinUnlockLevel(), plain);
        case FunctionLaunchManager::SHOW_JIANGXINGLU:
            return fromLevel(16, "主公达到16级，开启将星录！");
        case FunctionLaunchManager::SHOW_PRESTIGE_SHOP:
            return fromLevel(10, "主公达到10级，开启声望商店！");
        case FunctionLaunchManager::SHOW_UNION:
            return fromLevel(UnionData::minLevel, plain);
        case FunctionLaunchManager::SHOW_CAN_ZHANG:
            return SkillData::gi().getGetableSkill().empty() ? Locales::Get("没有可夺取的残章") : "";
        default:
            return {};
    }
}

}  // namespace

void FunctionLaunchManager::add(Feature feature, Action opener) { openers()[feature] = std::move(opener); }

FunctionLaunchManager::Action FunctionLaunchManager::getFunctionByType(int feature) {
    if (feature < 0 || feature >= FEATURES) return {};
    return [feature] {
        if (const std::string reason = obstacle(feature); !reason.empty()) return Face::gi().tip(reason);
        open(feature);
    };
}

void FunctionLaunchManager::open(int feature) {
    if (const Action open = openers().at(static_cast<size_t>(feature))) return open();
    opensLater();
}

void FunctionLaunchManager::opensLater() { Face::gi().tip(Locales::Get("此功能即将开放，敬请期待！")); }

void FunctionLaunchManager::checkFunctionGuide(int mode) {
    if (guide) guide(mode);
}
