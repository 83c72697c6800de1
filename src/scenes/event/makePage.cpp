/*
 * Maps class names to page constructors in one table, which both lookups search. A page is built
 * only when makePage() calls the stored function, so the table itself creates none. A new page
 * needs an entry in the table; without it the name counts as unknown.
 */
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
#include "util/ClassName.h"
#include "util/Lists.h"

namespace {

// Gives every page type the same signature, so that a plain function pointer fits into the table.
template <class T>
std::shared_ptr<IEventTab> make() {
    return std::make_shared<T>();
}

struct PageKind {
    std::string className;
    std::shared_ptr<IEventTab> (*make)();
    bool worksUnseen = false;
};

// Name and constructor come from the same type and cannot drift apart.
template <class T>
PageKind kind(bool worksUnseen = false) {
    return {className<T>(), make<T>, worksUnseen};
}

const PageKind kinds[] = {
    kind<WeekRewardTab>(),   kind<EnergyTab>(),       kind<DailyGiftTab>(),    kind<LevelUpGiftTab>(),
    kind<BattleTab>(),       kind<WorldBossTab>(),    kind<SkillTab>(),        kind<WorldTrendTab>(),
    kind<Cornucopia>(true),  kind<PeriGiftTab>(true), kind<RechargeTab>(true), kind<TaoYuanTab>(true),
    kind<GreatSoldierTab>(), kind<ChuHanTab>(),       kind<GrainTab>(),
};

}  // namespace

std::shared_ptr<IEventTab> makePage(std::string_view className) {
    const PageKind* kind = firstWith(kinds, &PageKind::className, className);
    // An unknown name gets a bare IEventTab, so the caller never receives null for it.
    return kind ? kind->make() : make<IEventTab>();
}

bool worksUnseen(std::string_view className) {
    const PageKind* kind = firstWith(kinds, &PageKind::className, className);
    // Unknown names count as pages that do not work unseen.
    return kind && kind->worksUnseen;
}
