/*
 * Fills the launch table and the hooks of `Face` with functions that open scenes, so that code
 * which starts a feature need not know its scene. Some entries are set here, the rest by the
 * connect function of each feature. Nothing is opened while connecting; the functions run when a
 * feature is launched.
 */
#include "scenes/connectFeatures.h"

#include "app/GameData.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "module/Face.h"
#include "runtime/Device.h"
#include "scenes/BattleScene.h"
#include "scenes/CampaignScene.h"
#include "scenes/cards/connectCards.h"
#include "scenes/connectShop.h"
#include "scenes/event/connectBosses.h"
#include "scenes/event/connectBounties.h"
#include "scenes/event/connectEvents.h"
#include "scenes/event/connectLimitedEvents.h"
#include "scenes/event/grain/connectGrain.h"
#include "scenes/formation/connectFormation.h"
#include "scenes/heroes/Dizi.h"
#include "scenes/heroes/connectHeroes.h"
#include "scenes/horses/connectHorses.h"
#include "scenes/ladder/connectLadder.h"
#include "scenes/social/connectSocial.h"
#include "scenes/tutorial/connectTutorial.h"
#include "scenes/union/connectUnion.h"
#include "util/DataUtil.h"
#include "window/BattleBatResultWindow.h"

namespace {

// Whether the scene is there must be asked before adding it, for afterwards it is current in any
// case. The tab is stored before both `addScene()` and `update()`, so either finds the new one.
void openHeroes(int tab) {
    // Who is there already only changes the tab.
    const bool there = ScenesManager::gi().current<Dizi>() != nullptr;
    DataUtil::currentChannel = tab;
    Dizi& heroes = ScenesManager::gi().addScene<Dizi>();
    if (there) heroes.update();
}

}  // namespace

void connectFeatures() {
    using Launch = FunctionLaunchManager;
    Launch::add(Launch::SHOW_HERO, [] { openHeroes(0); });
    Launch::add(Launch::SHOW_ZHAO_MU, [] { openHeroes(1); });
    // Shares tab 1 with the entry above: two features, one place.
    Launch::add(Launch::SHOW_TU_PO, [] { openHeroes(1); });
    Launch::add(Launch::SHOW_MISSION, [] { CampaignScene::openOn(CampaignScene::TASK); });
    Launch::add(Launch::SHOW_JIANGXINGLU, [] { CampaignScene::openOn(CampaignScene::BOSS); });
    // The address is read at the launch and not now, so a value that is set later still counts.
    Launch::add(Launch::FORCEUPDATE, [] { rt::Device::gi().open(GameData::appURL); });

    connectBosses();
    connectBounties();
    connectCards();
    connectEvents();
    connectFormation();
    connectGrain();
    connectHeroes();
    connectHorses();
    connectLadder();
    connectLimitedEvents();
    connectSocial();
    connectShop();
    connectTutorial();
    connectUnion();
    Face::gi().fight = BattleScene::open;
    Face::gi().sweep = showBattleBatResultWindow;
}
