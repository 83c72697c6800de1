/*
 * Offers unworn equipment or horses as rows, lets the player tick several and sells all ticked
 * ones with one request. The ticked ids live in a vector of `ItemData` or `HorseData`, which
 * `chosen()` picks by `horses_`, and not in the scene. Rows change that vector directly through
 * `Ticks` and then call back into `showSum()`. Each `build()` first drops ids whose card is no
 * longer on offer, because the sums dereference every lookup. `confirm()` either leaves the page,
 * asks a question or goes straight to `sell()`.
 */
#include "scenes/cards/SellScene.h"

#include "commonUI/equip/ChoiceRow.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/UserData.h"
#include "scenes/cards/Zhuangbei.h"
#include "scenes/horses/HorseListScene.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "window/InfoWindow.h"
#include "window/askToConfirm.h"

namespace {

/// The ids that are ticked, and who hears of a change.
struct Ticks {
    // Refers to the data module's own vector, so a tick changes the real choice without being
    // copied back.
    std::vector<int>& ids;
    std::function<void()> changed;
};

/// A card for sale.
class SaleRow : public ChoiceRow {
protected:
    using ChoiceRow::ChoiceRow;

    // Has to run before the row can be tapped, since `choose()` uses `ticks_` unchecked. The tick
    // is read from the ids, so a rebuilt row shows the choice made before.
    void offer(const ObjectPtr& card, const Ticks& ticks) {
        ticks_.emplace(ticks);
        showChoice(card);
        setSelect(std::ranges::count(ticks.ids, card->id) > 0);
    }

    /// Its price in the place of its worth.
    void showPrice(std::string_view caption, int price, std::string_view money) {
        text(caption, Locales::Get("售价:"));
        rt::TextField& amount = text("tf_value", price);
        // Puts the money icon 4 behind the end of the number, but at most 4 behind the field. With
        // the field at x 100 and 60 wide, a text 30 wide puts it at 134, and one 80 wide at 164.
        child(money).setX(amount.x() + std::min(amount.textWidth(), amount.width()) + 4);
        show(money);
    }

    void choose() override {
        setSelect(!selected());
        // Erasing first, whatever the new state, keeps an id from standing in the vector twice.
        // Ticking 5 with 3 and 8 chosen gives 3, 8, 5; ticking it off gives 3, 8 again.
        std::erase(ticks_->ids, data()->id);
        if (selected()) ticks_->ids.push_back(data()->id);
        ticks_->changed();
    }

private:
    // An optional because `Ticks` holds a reference: it cannot be made empty or assigned, only
    // emplaced anew.
    std::optional<Ticks> ticks_;
};

class SelectItem : public SaleRow {
public:
    SelectItem() : SaleRow(CARD) { name = "SelectItem"; }

    void setData(const ItemPtr& card, const Ticks& ticks) {
        offer(card, ticks);
        setInfo(*card);
        text("tf_shuxing", "+" + std::to_string(card->getMainEffect().value));
        showStep(*this, "jie", refinedStep(card));
    }

private:
    void setInfo(const ItemVo& card) {
        hide("const_value");
        show("shenjia");
        showPrice("shenjia", card.sellPrice, "qian_ico");
    }

    /// Its picture ticks it, too.
    void showInfo() override { choose(); }
};

class HorseSelectItem : public SaleRow {
public:
    HorseSelectItem() : SaleRow(HORSE) { name = "HorseSelectItem"; }

    void setData(const HorsePtr& horse, const Ticks& ticks) {
        offer(horse, ticks);
        showPrice("const_value", horse->sellPrice, "valueIcon");
    }

private:
    // Unlike in `SelectItem`, the picture opens a window here and leaves the tick alone.
    void showInfo() override { openInfoWindow(data(), ONE_BTN); }
};

/// Those that nobody wears.
template <class Card>
std::vector<std::shared_ptr<Card>> unworn(std::vector<std::shared_ptr<Card>> cards) {
    // The vector came by value, so this thins out a copy and not the list of the data module. An
    // owner of 0 or less counts as nobody.
    std::erase_if(cards, [](const auto& card) { return card->owner > 0; });
    return cards;
}

// Drops the ids that have no card in the list: of 3, 5 and 7 only 5 and 7 stay when the cards are
// 5, 7 and 9.
template <class Card>
void keepOffered(std::vector<int>& ids, const std::vector<std::shared_ptr<Card>>& cards) {
    std::erase_if(ids, [&](int id) { return !find(cards, &Card::id, id); });
}

}  // namespace

SellScene::SellScene() : Scene("sell_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "_mask"}) drawOut(*this, part, 0, longer);
    shift(*this, "bottom", 0, longer);
    button("bottom.ok_btn", Locales::Get("确定"), [this] { confirm(); });
    // Off stage nothing is rebuilt, as `shown()` does it on the next visit anyway.
    const auto rebuild = [this] {
        if (onStage()) build();
    };
    on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, rebuild);
    on(HorseData::gi(), HorseData::HORSEUPDATE, rebuild);
    // Moving cards between heroes can change their owner, and with it what `unworn()` lets
    // through.
    on(HeroData::gi(), HeroData::ARRANGE_CHANEG, rebuild);
    // After a lost connection; only now it is known who wears what.
    on(UserData::gi(), UserData::STATE_FILLED, rebuild);
}

void SellScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    build();
}

void SellScene::hidden() {
    // The vector outlives the visit, so without this the same cards would be ticked on return. It
    // must be the vector of the kind shown, so `horses_` still has to be unchanged here.
    chosen().clear();
    list("_mask").killItems();
    list("_mask").clear();
}

void SellScene::setType(std::string_view type) {
    // Any word but "horse" means equipment. This comes before the caption and `build()`, which
    // both go by it.
    horses_ = type == "horse";
    text("label_btn.tf", Locales::Get(horses_ ? "出售坐骑" : "出售装备"));
    build();
    arriveInTurn(list("_mask").getNode());
}

std::vector<int>& SellScene::chosen() const {
    return horses_ ? HorseData::gi().selectSellHorses : ItemData::gi().selectSellItem;
}

void SellScene::build() {
    const Ticks ticks{chosen(), [this] { showSum(); }};
    if (horses_) {
        HorseData::Horses horses = unworn(HorseData::gi().horses());
        // Horses are listed in the reverse of the order in which `HorseData` gives them; equipment
        // keeps its order.
        std::ranges::reverse(horses);
        keepOffered(chosen(), horses);
        list<HorseSelectItem>("_mask", std::move(horses), ticks);
    } else {
        const ItemData& data = ItemData::gi();
        // `currentChannel` is the tab last opened in `Zhuangbei`, so only that kind is offered,
        // and ticks on other kinds fall away below.
        ItemData::Items cards = unworn(data.equips(data.currentChannel));
        keepOffered(chosen(), cards);
        list<SelectItem>("_mask", std::move(cards), ticks);
    }
    list("_mask").sayWhenEmpty(Locales::Get(horses_ ? "没有可以出售的坐骑" : "没有可以出售的装备"));
    // Comes after `keepOffered()`: an id without a card would make the lookup in the sum fail.
    showSum();
}

void SellScene::showSum() {
    // 64 bits, as the prices of many cards together may pass what an int holds.
    std::int64_t sum = 0;
    for (const int id : chosen()) {
        if (horses_)
            sum += HorseData::gi().getHorseById(id)->sellPrice;
        else
            sum += ItemData::gi().getItemById(id)->sellPrice;
    }
    text("bottom.tf_count", Locales::Get("chosenForSale", {{"v1", chosen().size()},
                                                           {"v2", Locales::Get(horses_ ? "兽魂" : "银两")}}));
    text("bottom.tf_sum", sum);
}

void SellScene::confirm() {
    // With nothing ticked the button serves as the way back to the list of the same kind.
    if (chosen().empty()) {
        if (horses_)
            ScenesManager::gi().addScene<HorseListScene>();
        else
            ScenesManager::gi().addScene<Zhuangbei>();
        return;
    }
    // One card of quality 2 or lower is enough to ask first. Qualities 3 and 4 are sold at once,
    // while 3 and 2 bring up the question.
    const bool precious = std::ranges::any_of(chosen(), [this](int id) {
        return (horses_ ? HorseData::gi().getHorseById(id)->quality
                        : ItemData::gi().getItemById(id)->quality) <= 2;
    });
    if (!precious) return sell();
    askToConfirm(
        Locales::Get(horses_ ? "您选择了出售甲级/乙级的坐骑，确定吗？"
                             : "您选择了出售甲级/乙级的装备，确定吗？"),
        [this] { sell(); }, Locales::Get("取消"));
}

/// What is sold leaves the list, and so the choice, with the answer; a refusal leaves both as they are.
void SellScene::sell() {
    // The cards may have gone while the question was asked.
    if (!chosen().empty()) WebManager::gi().callSceCardSell({chosen().begin(), chosen().end()});
}
