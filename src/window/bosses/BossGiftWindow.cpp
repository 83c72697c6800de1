/*
 * Shows what an attack earned and then hands control back to the battle scene. The constructor
 * fills the texts, stretches the window to the number of items and gives the list a builder that
 * makes one DropItem per index. Both ways out close the window first: goOn then finishes the
 * battle, replay runs it again.
 */
#include "window/bosses/BossGiftWindow.h"

#include "commonUI/packer/DropItem.h"
#include "manager/WindowManager.h"
#include "scenes/battle/BattleScene.h"
#include "util/Locales.h"
#include "window/shorten.h"

BossGiftWindow::BossGiftWindow(const WorldBossData::Reward& reward) : Window("qiyu_boss_giftWindow") {
    text("tf_title", Locales::Get("破阵奖励"));
    text("tf_hurt", Locales::Get("bossHurt", {{"v1", reward.hurt}}));
    text("const_info", Locales::Get("恭喜您获得："));
    // The two sample rows in the drawing give the row height. Four items ask for four pitches,
    // while none still asks for one, which leaves room for the message of the empty list.
    const double pitch = child("item2").y() - child("item1").y();
    fitToContent(*this, pitch * double(std::max<size_t>(reward.items.size(), 1)), {"btn_report", "btn_ok"},
                 "maskMc");
    ScrollContainer& cells = list("maskMc");
    cells.sayWhenEmpty(Locales::Get("此番没有缴获"));
    // The builder holds its own copy of the items, so it does not depend on the reward reference
    // outliving the constructor.
    cells.dynamicBuild(
        reward.items.size(),
        [items = reward.items](size_t i) {
            return std::make_shared<DropItem>(items[i].itemid, items[i].itemcnt);
        },
        grid("maskMc"));
    button("btn_close", [this] { goOn(); });
    button("btn_ok", Locales::Get("继续"), [this] { goOn(); });
    button("btn_report", Locales::Get("回放"), [this] { replay(); });
}

void BossGiftWindow::goOn() {
    // Closing may drop the last other owner of the window while its button callback is still
    // running, so this pointer keeps it alive until the function returns.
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
