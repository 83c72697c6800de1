/*
 * Lists the level gifts as rows that the lord can claim. The constructor splits the spare height
 * between the rows and the heap above them, and moves the two sample rows before `update` reads
 * place and pitch from them. A LEVELGIFT event rebuilds the list; a change of the lord's values
 * lets the standing rows switch their own buttons.
 */
#include "scenes/event/LevelUpGiftTab.h"

#include "manager/WebManager.h"
#include "module/UserData.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/showTip.h"

namespace {

constexpr int usualGifts = 5;

class GiftItem : public View {
public:
    explicit GiftItem(double taller) : View("qiyu_lingjiang_msg_bar") {
        name = "GiftItem";
        heightenRow(*this, taller);
        child("cashMc.ingot").setScale(1 + std::min(0.25, taller / 160));
        MoviClipUtil::goToPlatFormFrame(clip("btnContainer"));
        button("btnContainer.btn_get", [this] { take(); });
        // A row stays while the lord's values change: a tap on its way is not lost.
        on(UserData::gi(), UserData::USERDATACHANGE, [this] { update(); });
    }

    void setData(const protocol::LevelReward& gift) {
        gift_ = gift;
        text("tf_lv", Locales::Get("levelGift", {{"v1", gift.level.get()}}));
        text("cashMc.tf", gift.money.get());
        const bool taken = EventData::gi().checkLevelGift(gift.id);
        show("btnContainer", !taken);
        show("taken", taken);
        update();
    }

private:
    bool tooEarly() const { return gift_.level > UserData::gi().level; }

    // The level alone decides here, as `setData` has already hidden the button of a gift that is
    // taken.
    void update() {
        BaseButton& get = button("btnContainer.btn_get");
        get.setSound(tooEarly() ? "" : "getmoney");
        get.setIsDisable(tooEarly());
    }

    void take() {
        if (tooEarly()) return showTip("等级不够，快去升级！");
        WebManager::gi().getLevelGift(gift_.id);
    }

    protocol::LevelReward gift_;
};

}  // namespace

LevelUpGiftTab::LevelUpGiftTab() : IEventTab("qiyu_lingjiang_ui") {
    name = "LevelUpGiftTab";
    constexpr double mostTaller = 36;
    const double taller = dress("event/gifts.jpg");
    // Five rows share the spare height, up to 36 each, and the rest goes above them: 100 gives 20
    // a row and 0 above, 300 gives 36 a row and 300 - 180 = 120 above.
    rowTaller_ = std::min(mostTaller, taller / usualGifts);
    const double above = taller - rowTaller_ * usualGifts;
    for (const auto part : {"heap", "_mask", "item_1", "item_2"}) shift(*this, part, 0, above);
    raise("heap", above);
    drawOut(*this, "_mask", 0, rowTaller_ * usualGifts);
    list("_mask").setScrollDirect(false, false);
    for (const auto sample : {"item_1", "item_2"}) hide(sample);
    update();
    on(EventData::gi(), EventData::LEVELGIFT, [this] { update(); });
}

void LevelUpGiftTab::update() {
    ScrollContainer& rows = list("_mask");
    rows.clear();
    rt::Point place = child("item_1").position();
    // Both samples were moved by the same `above`, so their distance is still the drawn one and
    // takes the row's growth on top.
    const double pitch = child("item_2").y() - place.y + rowTaller_;
    for (const protocol::LevelReward& gift : EventData::gi().gifts.levelGifts) {
        const auto row = std::make_shared<GiftItem>(rowTaller_ * 0.9);
        row->setData(gift);
        rows.addItem(row, place.x, place.y);
        place.y += pitch;
    }
}
