/*
 * Shows a star with its picture, quality, level, value and owner. A star whose type is above 0
 * also gets its main stat and an upgrade button, which leads through upgrade to the upgrade scene.
 * A tap on the picture opens the info window instead.
 */
#include "commonUI/packer/StarInfoItem.h"

#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "module/GeneralStarData.h"
#include "scenes/stars/GeneralStarUpgrade.h"
#include "uiComponent/ItemSlot.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/stars/GeneralStarInfoWindow.h"

namespace {

void upgrade(const GeneralStarVo& star) {
    if (star.level >= star.maxLevel) return showTip("已满级");
    // The selection is stored before the scene is added, so it is already in place while the scene
    // is being built.
    GeneralStarData::gi().selectStar = star.id;
    ScenesManager::gi().addScene<GeneralStarUpgrade>();
}

}  // namespace

StarInfoItem::StarInfoItem() : View("jiangxing_item") {
    name = "StarInfoItem";
    text("const_pinji", Locales::Get("品质："));
    text("const_lv", Locales::Get("等级："));
    text("const_value", Locales::Get("身价："));
}

void StarInfoItem::setData(const StarPtr& star) {
    showStarPicture(child("pic_mc.pic"), *star);
    tap("pic_mc", [star] {
        if (!UIManager::gi().dragMode) openGeneralStarInfoWindow(star, 0);
    });
    lightByQuality(text("tf_name", star->name()), star->quality);
    frame("pinji", star->quality);
    text("tf_lv", star->level);
    text("tf_value", star->value);
    const std::string owner = star->getOwner();
    // Without an owner the text is cleared, so a row filled again does not keep the former one.
    text("tf_owner", owner.empty() ? "" : Locales::Get("equipOn", {{"v1", owner}}));

    // The others only feed these.
    const bool fights = star->type > 0;
    show("main", fights);
    show("btn", fights);
    // Types of 0 or below stop here, with the stat and the button hidden and nothing more to fill.
    if (!fights) return;
    frame("main.typeIcon", star->type);
    text("main.tf", star->mainValue());
    button("btn", Locales::Get("升级"), [star] { upgrade(*star); });
}
