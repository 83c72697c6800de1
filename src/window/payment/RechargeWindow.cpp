/*
 * Sells ingots and shows what the VIP levels bring. PayData is both the source of the tiers and
 * the channel between the windows: RechargeWindow rebuilds its PayList when payments, tiers or
 * items change. A tapped row either buys at once or, before the first recharge, tells
 * OPEN_SHOUCHONG; the window then locks itself and opens ShouChongWindow, whose CLOSE_SHOUCHONG
 * unlocks it. The code relies on the tiers being sorted from smallest to largest, for it takes the
 * last one as the largest.
 */
#include "window/payment/RechargeWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "commonUI/notice/NoticeItem.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/ItemData.h"
#include "module/PayData.h"
#include "module/UserData.h"
#include "net/items.h"
#include "runtime/Numbers.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"
#include "window/AlertWindow.h"

namespace {

constexpr int highestVip = 13;

/// The size of the recharge window, and of the one that covers it.
constexpr double windowWidth = 600;
// A spare height of 100 gives 1004; from 290 on it stays at 1194.
double windowHeight() { return 904 + std::min(290.0, spareHeight()); }

PlatformManager& store() { return PlatformManager::getInstance(); }

/// The carrier's customers pay by phone: its store has no small tiers and no offers.
bool isCarrier() { return store().getPlatCode() == PlatformManager::CMCC; }

/// These stores name the ingots with the bonus.
bool countsBonus() {
    static constexpr std::string_view codes[] = {PlatformManager::BAIDU, PlatformManager::UC,
                                                 PlatformManager::DJ,    PlatformManager::MI,
                                                 "91_android",           "pps_android"};
    return std::ranges::find(codes, store().getPlatCode()) != std::end(codes);
}

/// Which drawing shows so many ingots, from a handful to a chest.
int pileOf(int ingots) { return ingots < 300 ? 1 : ingots < 1000 ? 2 : ingots < 3000 ? 3 : 4; }

/// The first recharge counts twice: offers the largest tier beside the chosen one.
class ShouChongWindow : public Window {
public:
    explicit ShouChongWindow(const StoreItem& chosen) : Window("chongzhi_yuanbao_jiangli_ui") {
        // There must be at least one tier; the chosen one came from a row, so there is.
        const StoreItem& largest = PayData::gi().payData.back();
        text("tf_title", Locales::Get("首充翻倍"));
        text("const_title", Locales::Get("首次充值奖励"));
        text("tf_word_2", Locales::Get("首次充值获得的元宝将翻倍，一旦错过将不再有"));
        text("offer.const_charge", Locales::Get("充"));
        text("offer.tf_number_1", largest.salePrice);
        text("offer.const_get", Locales::Get("您将获得"));
        // Twice the number at the start of line3: a text that begins with 330 shows 660.
        text("offer.tf_number_2", 2 * rt::leadingNumber(largest.line3));
        text("offer.const_cash", Locales::Get("元宝"));
        AlertWindow::itemHandler(*this, "item_mc");
        button("close_btn", [this] { closeWindow(); });
        offer("btn_close", chosen);
        offer("btn_chongzhi", largest);
        // A recharge closes the offer only when it has ended the first-pay state, but a new list
        // of tiers closes it in any case, as the prices shown came from the old one.
        on(PayData::gi(), PayData::RECHARGED, [this] {
            if (!PayData::gi().isFirstPay) closeWindow();
        });
        on(PayData::gi(), PayData::PAYDATA, [this] { closeWindow(); });
    }

    void closeWindow() { close(); }

protected:
    // Told here rather than by the buttons, so that the recharge window is unlocked too when an
    // event or openRechargeWindow() closes the offer.
    void hidden() override { PayData::gi().tell(ItemEvent::CLOSE_SHOUCHONG); }

private:
    void offer(std::string_view path, const StoreItem& tier) {
        button(path, Locales::Get("充") + tier.salePrice, [this, id = tier.itemId] {
            // Closing may destroy the window, and with it this handler and its id, so the id is
            // copied first and nothing of the window is used afterwards.
            const std::string chosen = id;
            closeWindow();
            store().buy(chosen);
        });
    }
};

/// A row of the list.
class PayItem : public View {
public:
    /// What stands above the tiers: what the first recharge brings, then the chest in which it came.
    enum class Head { none, promise, chest };

    static constexpr double tierHeight = 112;

    PayItem(const StoreItem& tier, double taller) : View("chongzhi_bar") {
        name = "PayItem";
        MoviClipUtil::goToPlatFormFrame(art());
        MoviClipUtil::goToPlatFormFrame(clip("symbol"));
        heightenRow(*this, taller);
        // The pile grows with the row: 30 more in height draws it at 1.1.
        child("ingots").setScale(1 + taller / 300);
        // Each limit belongs to the larger drawing: 299 ingots show pile 1, and 300 show pile 2.
        frame("ingots", pileOf(rt::leadingNumber(tier.line1)));
        rt::TextField& amount = text("tf_number_2", countsBonus() ? tier.line3 : tier.line1);
        // Placed by the measured width of the amount, which must therefore be written first.
        text("const_cash", Locales::Get("元宝")).setX(amount.x() + amount.textWidth() + 8);
        text("extra.const_extra", Locales::Get("赠送"));
        text("extra.tf_number_3", tier.line2);
        text("tf_number_1", tier.salePrice);
        // The tier is captured by value, as PayData's list may be replaced while the row still
        // stands.
        button("btn", Locales::Get("充值"), [tier] { go(tier); });
    }

    explicit PayItem(Head head)
        : View(head == Head::chest ? "shop_chongzhi_jiangli_ui_2" : "shop_chongzhi_jiangli_ui") {
        name = "PayHead";
        text("tf_title", Locales::Get("首次充值奖励"));
        AlertWindow::itemHandler(*this, "item_mc");
        // The promise has nothing to claim yet; what follows is for the chest alone.
        if (head != Head::chest) return;
        button("get_btn", Locales::Get("领取"), [this] { claim(); });
        WebManager::gi().onFailed<protocol::SseInventoryUse>(*this, [this] { setClaimed(false); });
    }

private:
    static void go(const StoreItem& tier) {
        PayData& data = PayData::gi();
        // No offer after the first recharge, for the carrier, or when the largest tier itself was
        // tapped, since there would be nothing larger to put beside it.
        if (!data.isFirstPay || isCarrier() || tier.line1 == data.payData.back().line1)
            return store().buy(tier.itemId);
        data.tell(ItemEvent::OPEN_SHOUCHONG, tier);
    }

    void claim() {
        const ItemPtr chest = ItemData::gi().getPackItemByIndex(DataUtil::BAO_XIANG_ID);
        // The chest may have left the pack since the row was made.
        if (!chest) return;
        // Disabled before asking, so that a second tap can't ask twice. A failure enables the
        // button again; a changed item list rebuilds the rows.
        setClaimed(true);
        WebManager::gi().callRceInventoryUse(chest->id);
    }

    void setClaimed(bool on) {
        button("get_btn").setIsDisable(on);
        button("get_btn").setEnabled(!on);
    }
};

/// What the window holds: the way to the next VIP level, the head row and the tiers, the dearest first.
class PayList {
public:
    explicit PayList(View& window) : window_(window) {
        window.text("list_mc.const_info", Locales::Get("充值越多越实惠！"));
        window.text("list_mc.lianjie", "");
        MoviClipUtil::goToPlatFormFrame(window.clip("list_mc.btn_vip_container"));
        window.button("list_mc.btn_vip_container.btn_vip", Locales::Get("VIP特权"), openVipInfoWindow);
        window.button("list_mc.btn_fanli", Locales::Get("充值返利"), [] {
            WindowManager::gi().simpleAlert(Locales::Get("充值返利"), Locales::Get("fanlishuoming"));
        });
    }

    ScrollContainer& rows() const { return window_.list("list_mc._mask"); }

    void show() {
        showNextVip();
        const PayItem::Head head = headNow();
        // A chest must not come unseen.
        rows().clear(head == head_);
        // Kept only now, because the line above still needs the former head for its comparison.
        head_ = head;
        y_ = rows().view().y;
        if (head != PayItem::Head::none) put(std::make_shared<PayItem>(head));
        const StoreItems& tiers = PayData::gi().payData;
        // The carrier's list leaves out the two smallest tiers, or fewer if there aren't two.
        const size_t small = isCarrier() ? std::min<size_t>(2, tiers.size()) : 0;
        // Must follow the head row, which has already moved y_ down and taken part of the room.
        const double taller = shareOfRoom(tiers.size() - small);
        // Runs backwards to put the dearest on top. i is one above the index, so the unsigned
        // count can stop at 0 without wrapping round.
        for (size_t i = tiers.size(); i > small; i--) put(std::make_shared<PayItem>(tiers[i - 1], taller));
        rows().checkPosition();
    }

    void showNextVip() {
        // At level 13 the next would be 14, above the highest, so the line is left blank, as it is
        // outside the game.
        const int next = UserData::gi().vip + 1;
        const bool known = DataUtil::inGame && next <= highestVip;
        window_.text(
            "list_mc.dec_txt",
            known ? Locales::Get("nextVipNeed", {{"v2", PayData::gi().needCount}, {"v3", next}}) : "");
    }

private:
    static constexpr double gap = 6;

    static PayItem::Head headNow() {
        // Asked first: until the first recharge the promise is shown, even if such a chest is in
        // the pack.
        if (PayData::gi().isFirstPay) return PayItem::Head::promise;
        return ItemData::gi().getPackItemByIndex(DataUtil::BAO_XIANG_ID) ? PayItem::Head::chest
                                                                         : PayItem::Head::none;
    }

    /// What each of so many tiers gets of the room that they would leave.
    double shareOfRoom(size_t tiers) const {
        constexpr double most = 40;
        // With 700 of room and 5 tiers each gets 140, less 6 and 112, so rows grow by 22. Eight
        // tiers would give 87 - 118, held at 0, and three would give 115, held at 40. Counting at
        // least one tier avoids a division by zero.
        const double each = (rows().view().bottom() - y_) / double(std::max<size_t>(1, tiers));
        return std::clamp(std::floor(each) - gap - PayItem::tierHeight, 0.0, most);
    }

    void put(const std::shared_ptr<View>& row) {
        rows().addItem(row, rows().view().x, y_);
        // y_ is where the next row goes; show() sets it back to the top before it fills the list.
        y_ += row->height() + gap;
    }

    View& window_;
    PayItem::Head head_ = PayItem::Head::none;
    double y_ = 0;
};

class RechargeWindow : public Window {
public:
    // list_ writes into the window's children as it is built, which works because the Window base
    // is complete by then.
    RechargeWindow() : Window("vip_chongzhi_ui"), list_(*this) {
        name = "RechargeWindow";
        art().drawOut({windowWidth, windowHeight()});
        text("tf_title", Locales::Get("充值"));
        closeButton();
        PayData& data = PayData::gi();
        for (const auto change : {PayData::RECHARGED, PayData::PAYDATA})
            on(data, change, [this] { setData(); });
        // Rows know nothing of the window that holds them, so their wish for an offer arrives as
        // an event of PayData.
        on(data, ItemEvent::OPEN_SHOUCHONG,
           [this](const rt::ParamEvent& event) { offer(*event.get<StoreItem>()); });
        on(data, ItemEvent::CLOSE_SHOUCHONG, [this] { setTouchable(true); });
        on(UserData::gi(), UserData::USERDATACHANGE, [this] { list_.showNextVip(); });
        on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, [this] { setData(); });
        setData();
        // Comes after the first filling, as it needs rows to move; later rebuilds don't repeat it.
        arriveInTurn(list_.rows().getNode());
    }

    void setData() { list_.show(); }

private:
    void offer(const StoreItem& chosen) {
        // Off the stage it must neither lock itself nor open an offer.
        if (!onStage()) return;
        setTouchable(false);
        WindowManager::gi().addWindow(std::make_shared<ShouChongWindow>(chosen));
    }

    PayList list_;
};

class VipInfoWindow : public Window {
public:
    VipInfoWindow() : Window("board_large_msg_xiangxi") {
        constexpr double gap = 10, drawnHeight = 816;
        name = "VipInfoWindow";
        text("tf_title", Locales::Get("VIP 特权"));
        closeButton();
        // Stretches the drawing to the height of the recharge window: at 1004 it gains 188.
        const double taller = windowHeight() - drawnHeight;
        for (const auto part : {"ground", "_mask"}) drawOut(*this, part, 0, taller);
        ScrollContainer& rows = list("_mask");
        double y = rows.view().y;
        for (int level = 1; level <= highestVip; level++) {
            const auto row = std::make_shared<NoticeItem>(
                NoticeItem::Privileges{level, Locales::Get(numbered("vip", level))});
            rows.addItem(row, rows.view().x + gap, y);
            y += row->getHeight() + gap;
        }
    }
};

}  // namespace

void openRechargeWindow() {
    if (!GameData::payFn)
        return WindowManager::gi().openAlertWindow({.title = Locales::Get("主公，您好！"),
                                                    .text = Locales::Get("充值功能暂未开放，敬请期待！"),
                                                    .right = Locales::Get("确定")});
    // They may have got lost on the way.
    PayData::gi().setPayData();
    // Many roads lead here, also from what lies above the window.
    WindowManager& windows = WindowManager::gi();
    // A window that is already open is added again instead of a second one being made.
    RechargeWindow* open = windows.find<RechargeWindow>();
    // Closed first, since the offer keeps the recharge window locked until it is hidden.
    if (auto* offer = windows.find<ShouChongWindow>()) offer->closeWindow();
    windows.addWindow(open ? open->shared_from_this() : std::make_shared<RechargeWindow>());
}

void openVipInfoWindow() {
    WindowManager& windows = WindowManager::gi();
    if (!windows.find<VipInfoWindow>()) windows.addWindow(std::make_shared<VipInfoWindow>());
}
