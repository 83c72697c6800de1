/*
 * Fills a list row from one card and keeps the record, so that `setOwner` can later refresh the
 * wearer alone; `setData` must have run before that.
 */
#include "uiComponent/BasicItem.h"

#include "manager/UIManager.h"
#include "util/Locales.h"

void BasicItem::setData(const ObjectPtr& record) {
    data_ = record;
    text("tf_name", record->name());
    picture("pic_mc.pic", record->getIcon());
    text("tf_lv", record->level);
    text("tf_value", record->value);
    // Horses have four values of their own.
    if (find("tf_shuxing")) text("tf_shuxing", "+" + std::to_string(record->getMainEffect().value));
    frame("pinji", record->quality);
    setOwner();
    // The drag mode is asked at the tap, not when the row is filled.
    tap("pic_mc", [this] {
        if (!UIManager::gi().dragMode) showInfo();
    });
}

void BasicItem::setOwner() {
    const std::string owner = data_->getOwner();
    text("tf_owner", owner.empty() ? "" : Locales::Get("equipOn", {{"v1", owner}}));
}
