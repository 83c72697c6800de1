/*
 * Shows a general star's picture, name, level, quality and main value, with buttons to change or
 * upgrade it if the caller wants them. `openGeneralStarInfoWindow` does nothing without a star or
 * while such a window is open.
 */
#include "window/stars/GeneralStarInfoWindow.h"

#include "manager/ScenesManager.h"
#include "manager/WindowManager.h"
#include "module/GeneralStarData.h"
#include "scenes/formation/ChangeItem.h"
#include "scenes/stars/GeneralStarUpgrade.h"
#include "uiComponent/ItemSlot.h"
#include "util/Locales.h"

GeneralStarInfoWindow::GeneralStarInfoWindow(const StarPtr& star, bool showButtons)
    : InformationWindow("generalstar_info") {
    name = "GeneralStarInfoWindow";
    text("tf_title", Locales::Get("将星信息"));
    lightByQuality(text("tf_name", star->name()), star->quality);
    text("tf_lv", Locales::Get("numLevel", {{"v1", star->level}}));
    show("pinji", star->quality > 0);
    frame("pinji", star->quality);
    showStarPicture(child("pic"), *star);
    if (star->type > 0)
        markup("tf_info",
               Locales::Get("generalStarInfo", {{"v1", star->mainValueName()}, {"v2", star->mainValue()}}));
    else
        text("tf_info", star->mainValueName() + "+" + std::to_string(star->mainValue()));

    closeButton();
    button("btn_left", Locales::Get("更换"), [] { ChangeItem::open("star"); });
    // The id is stored before the scene is added, so that it is already there when the scene is
    // built. Capturing just the id keeps the button from holding on to the star.
    button("btn_right", Locales::Get("升级"), [id = star->id] {
        GeneralStarData::gi().selectStar = id;
        ScenesManager::gi().addScene<GeneralStarUpgrade>();
    });
    for (const auto button : {"btn_left", "btn_right"}) show(button, showButtons);
    if (showButtons) return;
    // The ground gives up the height of the row of buttons that was hidden above, so that no empty
    // strip is left.
    const double less = child("btn_left").height();
    child("ground").setHeight(child("ground").height() - less);
}

void openGeneralStarInfoWindow(const StarPtr& star, int buttons) {
    // A value of 2 shows both buttons, 0 or 1 neither.
    if (star && !GeneralStarInfoWindow::isOpen())
        WindowManager::gi().addWindow(std::make_shared<GeneralStarInfoWindow>(star, buttons > 1));
}
