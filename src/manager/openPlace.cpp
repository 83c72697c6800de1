#include "manager/openPlace.h"

#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "manager/WindowManager.h"
#include "scenes/event/EventScene.h"
#include "scenes/shop/Shop.h"

void openPlace(int code) {
    using Launch = FunctionLaunchManager;
    switch (code) {
        case 1:
            return Launch::open(Launch::SHOW_HERO);
        case 2:
            return Launch::open(Launch::SHOW_QIANG_HUA);
        case 3:
            return Launch::open(Launch::SHOW_SKILL);
        case 4:
        case 7:
            ScenesManager::gi().addScene<EventScene>();
            return;
        case 5:
            return Launch::open(Launch::SHOW_MI_CE);
        case 6:
            return Launch::open(Launch::SHOW_MISSION);
        case 8:
            return Launch::open(Launch::SHOW_ZHENG_TAO);
        case 9:
            ScenesManager::gi().addScene<Shop>();
            return;
        case 10:
            return WindowManager::gi().openRechargeWindow();
        case 11:
            return Launch::getFunctionByType(Launch::SHOW_HORSE)();
        default:
            return;
    }
}
