/*
 * Fills the hooks through which other parts of the program reach the formation, the card picker
 * and the line-up window, so they need not know these classes.
 */
#include "scenes/formation/connectFormation.h"

#include "commonUI/TeamScroll.h"
#include "manager/ScenesManager.h"
#include "manager/ViewManager.h"
#include "module/Face.h"
#include "module/HeroData.h"
#include "scenes/formation/ChangeItem.h"
#include "scenes/formation/ZhenXing.h"
#include "scenes/roads.h"
#include "window/formation/LookUserInfoWindow.h"

namespace {

/// The page of the next hero who may be sent into the field.
void openFreePlace() {
    HeroData& heroes = HeroData::gi();
    // With three heroes of at most five, page 3 is opened and place 0 set; a full team leaves both
    // as they were.
    if (const int standing = int(heroes.getTeam().size()); standing < heroes.maxArrange) {
        heroes.currentArrange = 0;
        ViewManager::gi().setArrangePage(standing, true);
    }
    ScenesManager::gi().addScene<ZhenXing>();
}

}  // namespace

void connectFormation() {
    FunctionLaunchManager::add(FunctionLaunchManager::SHOW_EMPTYARRANGE, openFreePlace);
    TeamScroll::openFormation = [] { ScenesManager::gi().addScene<ZhenXing>().update(); };
    openChangeItem = ChangeItem::open;
    heroPicker = []() -> std::function<void()> {
        ZhenXing* scene = ScenesManager::gi().current<ZhenXing>();
        // The empty function means that no formation is current to pick in.
        if (!scene) return {};
        return [scene] { scene->changeHero(); };
    };
    Face::gi().lineUp = LookUserInfoWindow::open;
}
