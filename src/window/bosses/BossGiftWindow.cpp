#include "window/bosses/BossGiftWindow.h"

#include "manager/WindowManager.h"
#include "scenes/battle/BattleScene.h"
#include "uiComponent/ItemSlot.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

class GiftRow : public View {
public:
    GiftRow() : View("boss_gift") {}

    void setData(const protocol::ItemRewardBase& gift) {
        const ObjectPtr object = DataUtil::getItemDataById(gift.itemid);
        item("slot", gift.itemid, true);
        text("tf_name", object->name()).setColor(qualityColor(object->quality));
        text("tf_count", "×" + DataUtil::translateNum(gift.itemcnt));
    }
};

}  // namespace

BossGiftWindow::BossGiftWindow(const WorldBossData::Reward& reward) : Window("qiyu_boss_giftWindow") {
    text("tf_title", Locales::Get("破阵奖励"));
    text("tf_hurt", Locales::Get("bossHurt", {{"v1", reward.hurt}}));
    text("const_info", Locales::Get("恭喜您获得："));
    list<GiftRow>("maskMc", reward.items);
    button("btn_close", [this] { goOn(); });
    button("btn_ok", Locales::Get("继续"), [this] { goOn(); });
    button("btn_report", Locales::Get("回放"), [this] { replay(); });
}

void BossGiftWindow::goOn() {
    const auto self = shared_from_this();
    close();
    BattleScene::finish();
}

void BossGiftWindow::replay() {
    const auto self = shared_from_this();
    close();
    BattleScene::replay();
}

void openWorldBossGiftWindow(const WorldBossData::Reward& reward) {
    WindowManager::gi().addWindow(std::make_shared<BossGiftWindow>(reward), true);
}
