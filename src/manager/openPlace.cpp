/*
 * Leads from a destination number to its screen: most go through `FunctionLaunchManager`, while
 * events, the shop and recharging are opened directly.
 */
#include "manager/openPlace.h"

#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "scenes/event/EventScene.h"
#include "scenes/shop/Shop.h"
#include "window/payment/RechargeWindow.h"

void openPlace(int code) {
    using Launch = FunctionLaunchManager;
    // The cast is valid for any int, as the enum rests on one. Without a default case an unknown
    // number, such as 0 or 12, matches nothing and the function simply ends.
    switch (Destination(code)) {
        case Destination::HEROES:
            return Launch::open(Launch::SHOW_HERO);
        case Destination::EQUIPMENT:
            return Launch::open(Launch::SHOW_QIANG_HUA);
        case Destination::SKILLS:
            return Launch::open(Launch::SHOW_SKILL);
        case Destination::EVENTS:
        case Destination::CHIP_FIGHTS:
            ScenesManager::gi().addScene<EventScene>();
            return;
        case Destination::STRATEGIES:
            return Launch::open(Launch::SHOW_MI_CE);
        case Destination::CAMPAIGN:
            return Launch::open(Launch::SHOW_MISSION);
        case Destination::RANK_FIGHT:
            return Launch::open(Launch::SHOW_ZHENG_TAO);
        case Destination::SHOP:
            ScenesManager::gi().addScene<Shop>();
            return;
        case Destination::RECHARGE:
            return openRechargeWindow();
        case Destination::HORSES:
            // This one fetches the function for horses and calls it at once, instead of going
            // through `open`.
            return Launch::getFunctionByType(Launch::SHOW_HORSE)();
    }
}
