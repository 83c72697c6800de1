#include "scenes/EventScene.h"

#include "commonUI/UIBottom.h"
#include "manager/UIManager.h"

void EventScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::EVENTS);
}
