/*
 * Holds three channels that share one chapter strip and puts one of them on the display at a time.
 * shown and the tabs go through open, which checks the level, takes the old channel off and adds
 * the new one; currentChannel remembers the choice between showings.
 */
#include "scenes/campaign/CampaignScene.h"

#include "commonUI/UIBottom.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "module/UserData.h"
#include "scenes/campaign/ActiveTaskScene.h"
#include "scenes/campaign/TaskScene.h"
#include "scenes/ladder/BossScene.h"
#include "uiComponent/chooseTab.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

constexpr int ladderLevel = 16;
// Indexed by Channel, so the order has to follow that enum: BOSS is 1 and belongs to label3.
constexpr std::string_view tabs[] = {"label1", "label3", "label2"};

}  // namespace

void CampaignScene::openOn(Channel channel) {
    // Set before the scene is added, because shown opens whatever stands here.
    currentChannel = channel;
    CampaignScene* there = ScenesManager::gi().current<CampaignScene>();
    ScenesManager::gi().addScene<CampaignScene>();
    // It has not been shown anew.
    if (there && !there->channels_[channel]->onStage()) there->open(channel);
}

CampaignScene::CampaignScene() : Scene("mission_ui", Fit::none) {
    const double longer = fillSpace();
    child("ground").setHeight(child("ground").height() + longer);
    const ScrollContainer::Grid places = grid("_mask");
    // Has to exist before the channels, which keep a reference to it.
    channelContainer_.emplace(list("_mask"), places);
    channels_[TASK] = std::make_shared<TaskScene>(*channelContainer_, longer);
    channels_[BOSS] = std::make_shared<BossScene>(*channelContainer_, longer);
    channels_[ACTIVE] = std::make_shared<ActiveTaskScene>(*channelContainer_, longer);

    tab(tabs[TASK], Locales::Get("战役"), [this] { open(TASK); });
    tab(tabs[BOSS], Locales::Get("将星录"), [this] { open(BOSS); });
    tab(tabs[ACTIVE], Locales::Get("活动"), [this] { open(ACTIVE); });
}

void CampaignScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::CAMPAIGN);
    open(currentChannel);
}

void CampaignScene::hidden() {
    for (const auto& channel : channels_) channel->detach();
}

void CampaignScene::open(Channel channel) {
    if (channel == BOSS && UserData::gi().level < ladderLevel) {
        showTip("主公达到16级，开启将星录！");
        channel = TASK;
    }
    // The old channel empties the shared strip as it leaves. Were the new one added first, its
    // chapters would be cleared away again.
    hidden();
    currentChannel = channel;
    chooseTab(*this, tabs, channel);
    art().add(channels_[channel]);
}
