#include "scenes/heroes/connectHeroes.h"

#include "manager/ScenesManager.h"
#include "module/Face.h"
#include "scenes/heroes/HeroBreak.h"
#include "scenes/heroes/roads.h"
#include "window/heroes/RecallWindow.h"

void connectHeroes() {
    Face::gi().newHero = RecallWindow::open;
    openHeroBreak = [] { ScenesManager::gi().addScene<HeroBreak>(); };
}
