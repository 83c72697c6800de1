/*
 * Shows a refined piece of equipment and lets its gains appear one after another. All of it
 * happens in the constructor, from the card passed in: the item is looked up for its name,
 * picture, quality and type, while the numbers come from the card. The item and its step land
 * first, then the three gains follow at even intervals.
 */
#include "window/cards/RefinResultWindow.h"

#include "commonUI/equip/CardRow.h"
#include "manager/WindowManager.h"
#include "module/ItemData.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/shine.h"
#include "util/Locales.h"

namespace {

class RefinResultWindow : public Window {
public:
    explicit RefinResultWindow(const protocol::CardData& card) : Window("refining_resultWindow") {
        name = "RefinResultWindow";
        text("msg1", Locales::Get("每十级额外加"));
        text("msg2", Locales::Get("总计属性提升"));
        text("des", Locales::Get("装备等级效果提升"));
        button("sureBtn", Locales::Get("关闭"), [this] { close(); });

        // If the lookup finds no item with this id, a temporary one is built from the card, so the
        // code below can use it without checking for null.
        ItemPtr equip = ItemData::gi().getItemById(card.id);
        if (!equip) equip = std::make_shared<ItemVo>(card.cid, card.id);
        lightByQuality(text("equipName", equip->name()), equip->quality);
        // Quality counts from 0 and frames count from 1, so quality 2 shows frame 3.
        frame("mainItem", equip->quality + 1);
        picture("mainItem.pic", equip->getIcon());
        text("jie", Locales::Get(std::to_string(card.strengthlevel) + "阶"));
        for (const auto mark : {"type_mc1", "type_mc2"}) showMark(clip(mark), *equip);

        const protocol::StatData& now = card.curstat;
        // The order of this array is tied to the item type: 1 picks attack, 2 defence and 3 life.
        // The clamp keeps the index inside it, so type 0 shows attack and type 7 shows life.
        const int stats[] = {now.attack, now.defence, now.life};
        gain("plus1", card.stat10lv);
        gain("plus2", card.strengthstat);
        gain("plus3", stats[std::clamp(equip->type, 1, 3) - 1]);

        shine(clip("light"), equip->quality);
        land(child("mainItem"), 0.1);
        land(child("jie"), 0.35);
    }

private:
    // The delay grows before it is used, so the three calls start at 0.55, 0.7 and 0.85, after
    // both landings. The order of the calls is therefore the order of appearance.
    void gain(std::string_view field, int value) {
        text(field, "+" + std::to_string(value));
        arrive(child(field), delay_ += 0.15);
    }
    double delay_ = 0.4;
};

}  // namespace

void openRefinResultWindow(const protocol::CardData& card) {
    WindowManager::gi().addWindow(std::make_shared<RefinResultWindow>(card));
}
