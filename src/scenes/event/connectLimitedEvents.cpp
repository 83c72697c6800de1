/*
 * Registers four pages under the names by which they are looked up; a name must match the one used
 * when opening.
 */
#include "scenes/event/connectLimitedEvents.h"

#include "scenes/event/Cornucopia.h"
#include "scenes/event/PeriGiftTab.h"
#include "scenes/event/TaoYuanTab.h"
#include "scenes/event/WorldTrendTab.h"

void connectLimitedEvents() {
    EventTabs::add<WorldTrendTab>("WorldTrendTab");
    EventTabs::add<Cornucopia>("Cornucopia");
    EventTabs::add<PeriGiftTab>("PeriGiftTab");
    EventTabs::add<TaoYuanTab>("TaoYuanTab");
}
