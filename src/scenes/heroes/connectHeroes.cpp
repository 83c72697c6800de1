/*
 * Fills the hooks through which other features open the scenes and windows of heroes and general
 * stars. The three roads of heroes hold `opensLater` until this has run.
 */
#include "scenes/heroes/connectHeroes.h"

#include "manager/ScenesManager.h"
#include "module/Face.h"
#include "scenes/heroes/ChuanGong.h"
#include "scenes/heroes/HeroBreak.h"
#include "scenes/heroes/LibraryScene.h"
#include "scenes/heroes/SelectHero.h"
#include "scenes/heroes/roads.h"
#include "scenes/roads.h"
#include "scenes/stars/GeneralStarUpgrade.h"
#include "window/heroes/RecallWindow.h"
#include "window/stars/GeneralStarInfoWindow.h"

namespace {

// Gives each scene a function without arguments, as the hooks take it; what the scene shows must
// come through shared data such as `HeroData::selectHero`.
template <class S>
void open() {
    ScenesManager::gi().addScene<S>();
}

}  // namespace

void connectHeroes() {
    Face::gi().newHero = RecallWindow::open;
    openHeroBreak = open<HeroBreak>;
    openChuanGong = open<ChuanGong>;
    openPillHero = open<SelectHero>;
    FunctionLaunchManager::add(FunctionLaunchManager::SHOW_TUPU, open<LibraryScene>);

    openStarInfo = GeneralStarInfoWindow::open;
    FunctionLaunchManager::add(FunctionLaunchManager::SHOW_UPGRADESTAR, open<GeneralStarUpgrade>);
}
