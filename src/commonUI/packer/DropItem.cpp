/*
 * Shows an item's picture, its name in the colour of its quality, and its count. All effects are
 * timed from the same delay, so a caller can stagger several cells by passing different delays.
 */
#include "commonUI/packer/DropItem.h"

#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/shine.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

DropItem::DropItem(int id, int count, double delay) : View("drop_item") {
    name = "DropItem";
    const ObjectPtr object = DataUtil::getItemDataById(id);
    item("icon_mc", id);
    colorByQuality(text("tf_name", object->name()), object->quality);
    text("const_count", Locales::Get("数量："));
    countUp(text("tf_count"), count, delay + 0.2);
    rt::Clip& halo = clip("halo");
    showHalo(halo, object->quality);
    // The halo starts invisible. With a delay of 1, its fade begins at 1.15 and reaches 0.8 at
    // 1.65.
    halo.setAlpha(0);
    tween(halo, 0.5).alpha(0.8).delay(delay + 0.15);
    arrive(*this, delay);
    land(child("icon_mc"), delay);
}
