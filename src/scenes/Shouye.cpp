/*
 * Brings up the short user info and selects HOME in the bottom bar when shown.
 */
#include "scenes/Shouye.h"

#include "commonUI/UIBottom.h"
#include "manager/UIManager.h"

void Shouye::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::HOME);
}
