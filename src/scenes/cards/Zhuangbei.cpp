/*
 * Lists equipment by kind under four tabs, and leads on to enhancing, refining and selling. The
 * open tab is kept in `ItemData::currentChannel`, so it survives the scene, and `SellScene` offers
 * the same kind. `open()` stores the channel and then calls `build()`, which reads it from there.
 * A card goes to the next page through `selectEquip` or `selectRefin`, set before that scene is
 * added.
 */
#include "scenes/cards/Zhuangbei.h"

#include "commonUI/UIBottom.h"
#include "commonUI/equip/CardRow.h"
#include "commonUI/equip/buildAround.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "module/ItemData.h"
#include "module/UserData.h"
#include "scenes/cards/EquipLevel.h"
#include "scenes/cards/EquipRefin.h"
#include "scenes/cards/SellScene.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"

namespace {

// The player's level at which refining opens: 17 gets the tip, 18 the page.
constexpr int refiningLevel = 18;

struct Tab {
    std::string_view clip, label;
    int channel;
};
constexpr Tab tabs[] = {{"tab_quanbu", "quanbu", ItemData::ALL},
                        {"tab_wuqi", "weapon", ItemData::WEAPONS},
                        {"tab_fangju", "armor", ItemData::ATMOR},
                        {"tab_shipin", "jewelry", ItemData::JEWELRY}};

void refine(const ItemPtr& card) {
    if (UserData::gi().level < refiningLevel) return showTip("unlockLevelTips", {{"v1", refiningLevel}});
    ItemData::gi().selectRefin = card;
    ScenesManager::gi().addScene<EquipRefin>();
}

// Checks once more although the row disables its button, because the card may have changed since
// the row was drawn. The card and the way back are set before the scene is added.
void enhance(const ItemPtr& card) {
    if (!ItemData::canEnhance(*card)) return showTip("upgradeAlert");
    ItemData::gi().selectEquip = card;
    EquipLevel::isFromList = true;
    ScenesManager::gi().addScene<EquipLevel>();
}

class EquipItem : public CardRow {
public:
    EquipItem() : CardRow("skill_ui_msg") { name = "EquipItem"; }

    void setData(const ItemPtr& card) {
        showCard(card);
        showMark(clip("type_mc"), *card);
        showStep(*this, "jie", card->strengthLevel);
        button("level_btn", Locales::Get("强化"), [card] {
            enhance(card);
        }).setIsDisable(!ItemData::canEnhance(*card));
        // Quality 2 has both buttons; quality 3 and above is left with enhancing alone.
        if (card->quality < 3)
            button("refinBtn", [card] { refine(card); });
        else
            oneButton();
    }

protected:
    void showInfo() override { openInfoWindow(data()); }
};

}  // namespace

Zhuangbei::Zhuangbei() : Scene("item_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "_mask"}) drawOut(*this, part, 0, longer);
    text("tf_info", Locales::Get("强化装备，提升武将血量、攻、防。"));
    list("_mask").sayWhenEmpty(Locales::Get("还没有这类装备"));
    for (const Tab& tab : tabs)
        this->tab(tab.clip, Locales::Get(tab.label), [this, channel = tab.channel] { open(channel); });
    // The scene is added first and then told its kind; `setType()` builds the list for it.
    button("btn_sell", Locales::Get("出售"),
           [] { ScenesManager::gi().addScene<SellScene>().setType("item"); });
    const auto rebuild = [this] {
        // A change while the scene is away needs no work here, since `shown()` opens the tab anew.
        if (onStage()) build();
    };
    on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, rebuild);
    // After a lost connection; only now it is known who wears what.
    on(UserData::gi(), UserData::STATE_FILLED, rebuild);
}

void Zhuangbei::shown() {
    UIManager::gi().uiBottom->resetButtons();
    UIManager::gi().showSimpleUserInfo();
    // Comes back to the tab of the last visit, and sets the look of all tabs on the way.
    open(ItemData::gi().currentChannel);
}

void Zhuangbei::kill() {
    list("_mask").killItems();
    list("_mask").clear();
}

void Zhuangbei::open(int channel) {
    ItemData::gi().currentChannel = channel;
    // Two passes, so that the old tab is let go before the new one is pressed, whichever comes
    // first in the table.
    for (const Tab& tab : tabs)
        if (tab.channel != channel) button(tab.clip).changeButtonMode(BaseButton::BTNMODE_UP);
    for (const Tab& tab : tabs)
        if (tab.channel == channel) button(tab.clip).changeButtonMode(BaseButton::BTNMODE_DOWN);
    build();
    arriveInTurn(list("_mask").getNode());
}

void Zhuangbei::build() {
    const ItemData& data = ItemData::gi();
    // `selectEquip` is the card last sent to enhancing, so the list is built around it on return.
    buildAround<EquipItem>(*this, data.equips(data.currentChannel), data.selectEquip);
}
