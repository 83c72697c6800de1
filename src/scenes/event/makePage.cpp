#include "scenes/event/makePage.h"

#include "scenes/bosses/WorldBossTab.h"
#include "scenes/event/ChuHanTab.h"
#include "scenes/event/Cornucopia.h"
#include "scenes/event/DailyGiftTab.h"
#include "scenes/event/EnergyTab.h"
#include "scenes/event/GreatSoldierTab.h"
#include "scenes/event/LevelUpGiftTab.h"
#include "scenes/event/PeriGiftTab.h"
#include "scenes/event/RechargeTab.h"
#include "scenes/event/SkillTab.h"
#include "scenes/event/TaoYuanTab.h"
#include "scenes/event/WeekRewardTab.h"
#include "scenes/event/WorldTrendTab.h"
#include "scenes/gates/BattleTab.h"
#include "scenes/grain/GrainTab.h"
#include "util/Lists.h"

namespace {

template <class T>
std::shared_ptr<IEventTab> make() {
    return std::make_shared<T>();
}

struct PageKind {
    std::string_view className;
    std::shared_ptr<IEventTab> (*make)();
    bool worksUnseen = false;
};

constexpr PageKind kinds[] = {
    {"WeekRewardTab", make<WeekRewardTab>},
    {"EnergyTab", make<EnergyTab>},
    {"DailyGiftTab", make<DailyGiftTab>},
    {"LevelUpGiftTab", make<LevelUpGiftTab>},
    {"BattleTab", make<BattleTab>},
    {"WorldBossTab", make<WorldBossTab>},
    {"SkillTab", make<SkillTab>},
    {"WorldTrendTab", make<WorldTrendTab>},
    {"Cornucopia", make<Cornucopia>, true},
    {"PeriGiftTab", make<PeriGiftTab>, true},
    {"RechargeTab", make<RechargeTab>, true},
    {"TaoYuanTab", make<TaoYuanTab>, true},
    {"GreatSoldierTab", make<GreatSoldierTab>},
    {"ChuHanTab", make<ChuHanTab>},
    {"GrainTab", make<GrainTab>},
};

}  // namespace

std::shared_ptr<IEventTab> makePage(std::string_view className) {
    const PageKind* kind = firstWith(kinds, &PageKind::className, className);
    return kind ? kind->make() : make<IEventTab>();
}

bool worksUnseen(std::string_view className) {
    const PageKind* kind = firstWith(kinds, &PageKind::className, className);
    return kind && kind->worksUnseen;
}
