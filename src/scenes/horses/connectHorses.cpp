/*
 * Registers the horse scenes and the exchange window with the hooks that other code calls, so
 * callers need not include them. It has to run before those hooks are used.
 */
#include "scenes/horses/connectHorses.h"

#include "manager/ScenesManager.h"
#include "module/Face.h"
#include "scenes/horses/HorseListScene.h"
#include "scenes/horses/HorseScene.h"
#include "scenes/horses/HorseUpgrade.h"
#include "scenes/roads.h"
#include "window/horses/ExchangeHorseWindow.h"

namespace {

// Each instance is a plain function without arguments, which the hooks can store.
template <class T>
void show() {
    ScenesManager::gi().addScene<T>();
}

}  // namespace

void connectHorses() {
    using Launch = FunctionLaunchManager;
    Launch::add(Launch::SHOW_HORSE, show<HorseScene>);
    Launch::add(Launch::SHOW_HORSELIST, show<HorseListScene>);
    openHorseUpgrade = show<HorseUpgrade>;
    Face::gi().newHorse = ExchangeHorseWindow::open;
}
