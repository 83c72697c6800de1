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
    GiftItem() : View("qiyu_lingjiang_msg_bar") {
        name = "GiftItem";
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
    const double taller = dress("event/gifts.jpg");
    drawOut(*this, "_mask", 0, taller);
    grid("_mask").offset.y += taller / usualGifts;
    update();
    on(EventData::gi(), EventData::LEVELGIFT, [this] { update(); });
}

void LevelUpGiftTab::update() { list<GiftItem>("_mask", EventData::gi().levelGifts()); }
