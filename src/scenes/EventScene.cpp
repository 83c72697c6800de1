/*
 * Selects EVENTS in the bottom bar when shown, and hands page turns to EventData as long as no
 * window is open.
 */
#include "scenes/EventScene.h"

#include "commonUI/UIBottom.h"
#include "manager/UIManager.h"
#include "manager/WindowManager.h"
#include "module/EventData.h"

void EventScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::EVENTS);
}

bool EventScene::pageTurned(int page) {
    if (WindowManager::gi().getCurrentWindow()) return false;
    EventData::gi().pageUpdate(page);
    return true;
}
