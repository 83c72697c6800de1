/*
 * Chooses and builds the windows that tell what the player has received. `showDropItem` sorts by
 * the type of the id: bag items and skill chips get a `DropItemWindow`, the rest goes to the
 * reward window. An exchange uses the same `DropItemWindow` and then changes its right button.
 * Battles and gifts bring several things at once, so their windows fit their height to the number
 * of entries before filling a list. The constructors do the whole layout, and the functions at the
 * end hand the finished window to the `WindowManager`.
 */
#include "window/DropWindows.h"

#include "commonUI/packer/DropItem.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/GameConstData.h"
#include "module/ItemData.h"
#include "module/RankData.h"
#include "module/SkillData.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/fitText.h"
#include "uiComponent/shine.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/RewardInfoWindow.h"
#include "window/shorten.h"

namespace {

// One bag item or skill chip with its picture, the amount received and the amount held. The right
// button closes it unless `offerNextExchange` is called after construction.
class DropItemWindow : public Window {
public:
    DropItemWindow(int id, int count) : Window("jiangli_ui") {
        name = "DropItemWindow";
        const ObjectPtr object = DataUtil::getItemDataById(id);
        const bool chip = DataUtil::getType(id) == DataUtil::FRAG;
        text("tf_title", Locales::Get(chip ? "获得技能残片" : "获得道具"));
        text("tf_info", Locales::Get("恭喜主公获得"));
        lightByQuality(text("tf_name", object->name()), object->quality);
        fitText(text("tf_dec"), object->dec());
        item("pic_mc", id);
        land(child("pic_mc"), 0.1);
        shine(clip("light"), object->quality);
        // Chips are counted by `SkillData` and other items by `ItemData`, so the type decides
        // where the held number comes from.
        showCounts(chip ? SkillData::gi().getChipCountById(id) : ItemData::gi().getItemNumByCid(id), count);
        closeButton("closeBtn");
        button("btn_right", Locales::Get("关闭"), [this] { close(); });
        hide("btn_left");
        if (chip) {
            const std::string skill = SkillData::getSkillNameById(SkillData::getSkillIdByChipId(id));
            // Replaces the general line set above, since a chip also tells which skill it belongs
            // to.
            text("tf_info", Locales::Get("getChips", {{"v1", skill}}));
        }
        if (id == GameConstData::trainItemid)
            offerTraining();
        else
            child("btn_right").setX((child("ground").width() - child("btn_right").width()) / 2);
    }

    // Without an earlier exchange, an id of 0, the button goes on closing the window. Otherwise it
    // repeats that exchange.
    void offerNextExchange() {
        if (!RankData::gi().lastExchangeId) return;
        button("btn_right", Locales::Get("继续兑换"), [this] {
            close();
            const RankData& rank = RankData::gi();
            // The score is read at the press, not when the window opened. An exact match is
            // enough: 50 needed and 50 held goes through, 49 held only brings the tip.
            if (rank.lastNeedScore > rank.getUserScore()) return showTip("积分不够，无法兑换");
            WebManager::gi().scoreBuy(rank.lastExchangeId);
        });
    }

private:
    // Call it once per window: the parts are moved from where they stand, so a second call would
    // push them another 120 to the left.
    void showCounts(int held, int count) {
        text("count_name", Locales::Get("数量："));
        countUp(text("tf_count"), count, 0.3);
        for (const auto part : {"own_name", "tf_own"}) show(part);
        text("own_name", Locales::Get("拥有数量："));
        text("tf_own", held);
        // Two numbers share the line.
        constexpr double aside = 120;
        for (const auto part : {"count_name", "tf_count"}) child(part).setX(child(part).x() - aside);
    }

    void offerTraining() {
        using Launch = FunctionLaunchManager;
        show("btn_left");
        button("btn_left", Locales::Get("培养武将"), Launch::getFunctionByType(Launch::SHOW_HERO));
    }
};

// A list of drops, two to a row. Horses are left out before anything is measured, so they take no
// room either.
class MultiDropWindow : public Window {
public:
    MultiDropWindow(const std::vector<int>& ids, const std::vector<int>& counts) : Window("multi_drop_ui") {
        name = "MultiDropWindow";
        struct Drop {
            int id, count;
        };
        std::vector<Drop> drops;
        // `counts` may be shorter than `ids`; a drop without a count of its own counts as one.
        for (size_t i = 0; i < ids.size(); i++)
            if (DataUtil::getType(ids[i]) != DataUtil::HORSE)
                drops.push_back({ids[i], i < counts.size() ? counts[i] : 1});

        text("tf_title", Locales::Get("获得物品"));
        button("btn_ok", Locales::Get("确定"), [this] { close(); });
        constexpr double high = 208;
        // Rounds up to whole rows: five drops make three rows, 624 high.
        fitToContent(*this, double((drops.size() + 1) / 2) * high, {"btn_ok"});
        ScrollContainer& rows = list("_mask");
        // Read before the call below, because the order of its arguments is not fixed and one of
        // them empties `drops`.
        const size_t count = drops.size();
        rows.dynamicBuild(
            count,
            [drops = std::move(drops)](size_t i) {
                constexpr double pause = 0.12;
                constexpr size_t inTurn = 6;
                // Each drop waits 0.12 longer than the one before, from 0.12 up to 0.84 for the
                // seventh; later ones share that pause, so a long list doesn't keep anyone
                // waiting.
                return std::make_shared<DropItem>(drops[i].id, drops[i].count,
                                                  pause * double(std::min(i, inTurn) + 1));
            },
            grid("_mask"));
    }
};

class BagItem : public View {
public:
    BagItem() : View("gift_bag_item") { name = "BagItem"; }

    void setData(const protocol::InventoryData& entry) {
        const ObjectPtr object = DataUtil::getItemDataById(entry.index);
        item("pic_mc", entry.index);
        colorByQuality(text("tf_name", object->name()), object->quality);
        text("const_count", Locales::Get("数量:"));
        // The braces refuse to compile if the counter's type could lose digits as an int.
        text("tf_count", int{entry.counter});
    }
};

class GiftBagInfoWindow : public Window {
public:
    GiftBagInfoWindow(std::vector<protocol::InventoryData> entries, std::string_view words,
                      std::string_view title)
        : Window("gift_bag_ui") {
        name = "GiftBagInfoWindow";
        text("tf_title", title);
        text("tf_info", words);
        closeButton();
        button("btn_ok", Locales::Get("关闭"), [this] { close(); });
        constexpr double high = 118;
        // The size is taken here because `entries` is moved into the list further down.
        fitToContent(*this, double(entries.size()) * high, {"btn_ok"});
        grid("_mask").first = 10;
        double delay = 0.1;
        // `exchange` hands out the old delay and stores the next, so the rows land at 0.1, 0.18,
        // 0.26 and so on.
        for (const auto& row : list<BagItem>("_mask", std::move(entries)).getNode().children())
            land(*row, std::exchange(delay, delay + 0.08));
    }
};

}  // namespace

// The count is passed on for everything but equipment and skills, whose reward window is opened
// without one.
void showDropItem(int id, int count) {
    const int kind = DataUtil::getType(id);
    if (kind == DataUtil::EQUIP || kind == DataUtil::SKILL) return openRewardInfoWindow(id);
    if (kind != DataUtil::ITEM && kind != DataUtil::FRAG) return openRewardInfoWindow(id, count);
    WindowManager::gi().addWindow(std::make_shared<DropItemWindow>(id, count));
}

// The item is the training item, so the constructor has already put the way to training on the
// left button; only the right one is left to change.
void showExchange(int count) {
    const auto window = std::make_shared<DropItemWindow>(GameConstData::trainItemid, count);
    window->offerNextExchange();
    WindowManager::gi().addWindow(window);
}

void showMultiDropWindow(const std::vector<int>& ids, const std::vector<int>& counts) {
    WindowManager::gi().addWindow(std::make_shared<MultiDropWindow>(ids, counts));
}

void openGiftBagInfoWindow(const std::vector<protocol::InventoryData>& entries, std::string_view words,
                           std::string_view title) {
    WindowManager::gi().addWindow(std::make_shared<GiftBagInfoWindow>(entries, words, title));
}
