/*
 * Brings up the short user info and selects CAMPAIGN in the bottom bar whenever the scene is
 * shown.
 */
#include "scenes/CampaignScene.h"

#include "commonUI/UIBottom.h"
#include "manager/UIManager.h"

void CampaignScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::CAMPAIGN);
}
