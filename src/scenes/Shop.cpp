/*
 * Brings up the short user info and selects SHOP in the bottom bar when shown.
 */
#include "scenes/Shop.h"

#include "commonUI/UIBottom.h"
#include "manager/UIManager.h"

void Shop::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::SHOP);
}
