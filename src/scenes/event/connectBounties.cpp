/*
 * Registers three pages under their class names; until this has run, EventTabs lacks these
 * entries.
 */
#include "scenes/event/connectBounties.h"

#include "scenes/event/ChuHanTab.h"
#include "scenes/event/GreatSoldierTab.h"
#include "scenes/event/RechargeTab.h"

void connectBounties() {
    EventTabs::add<GreatSoldierTab>("GreatSoldierTab");
    EventTabs::add<ChuHanTab>("ChuHanTab");
    EventTabs::add<RechargeTab>("RechargeTab");
}
