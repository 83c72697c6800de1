/*
 * Brings up the short user info and selects MORE in the bottom bar when shown.
 */
#include "scenes/OtherScene.h"

#include "commonUI/UIBottom.h"
#include "manager/UIManager.h"

void OtherScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::MORE);
}
