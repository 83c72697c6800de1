#include "window/payment/RechargeWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "commonUI/notice/NoticeItem.h"
#include "commonUI/recharge/showFirstRecharge.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/ItemData.h"
#include "module/PayData.h"
#include "module/UserData.h"
#include "net/items.h"
#include "runtime/Numbers.h"
#include "uiComponent/arrive.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

constexpr int highestVip = 13;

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

/// The first recharge counts twice: offers the largest tier beside the chosen one.
class ShouChongWindow : public Window {
public:
    explicit ShouChongWindow(const StoreItem& chosen) : Window("chongzhi_yuanbao_jiangli_ui") {
        const StoreItem& largest = PayData::gi().payData.back();
        text("tf_title", Locales::Get("首充翻倍"));
        text("const_title", Locales::Get("首次充值奖励"));
        text("tf_word_2", Locales::Get("首次充值获得的元宝将翻倍，一旦错过将不再有"));
        text("offer.const_charge", Locales::Get("充"));
        text("offer.tf_number_1", largest.salePrice);
        text("offer.const_get", Locales::Get("您将获得"));
        text("offer.tf_number_2", 2 * rt::leadingNumber(largest.line3));
        text("offer.const_cash", Locales::Get("元宝"));
        showFirstRecharge(*this, "item_mc");
        closeButton("close_btn");
        offer("btn_close", chosen);
        offer("btn_chongzhi", largest);
        on(PayData::gi(), PayData::RECHARGED, [this] {
            if (!PayData::gi().isFirstPay) close();
        });
    }

private:
    void offer(std::string_view path, const StoreItem& tier) {
        button(path, Locales::Get("充") + tier.salePrice, [this, id = tier.itemId] {
            const std::string chosen = id;
            close();
            store().buy(chosen);
        });
    }
};

void pay(const StoreItem& tier) {
    const PayData& data = PayData::gi();
    if (!data.isFirstPay || isCarrier() || tier.line1 == data.payData.back().line1)
        return store().buy(tier.itemId);
    WindowManager::gi().addWindow(std::make_shared<ShouChongWindow>(tier), true);
}

class PayItem : public View {
public:
    explicit PayItem(const StoreItem& tier) : View("chongzhi_bar") {
        name = "PayItem";
        frame("pic_mc", 2);
        picture("pic_mc.pic",
                ItemData::getResIconByIdAndNum(DataUtil::INGOTS, rt::leadingNumber(tier.line1)));
        rt::TextField& amount = text("tf_number_2", countsBonus() ? tier.line3 : tier.line1);
        text("const_cash", Locales::Get("元宝")).setX(amount.x() + amount.textWidth() + 8);
        text("extra.const_extra", Locales::Get("赠送"));
        text("extra.tf_number_3", tier.line2);
        text("tf_number_1", tier.salePrice);
        button("btn", Locales::Get("充值"), [tier] { pay(tier); });
    }
};

/// What the first recharge brings.
class PromiseItem : public View {
public:
    explicit PromiseItem(std::string_view symbol = "shop_chongzhi_jiangli_ui") : View(symbol) {
        name = "PromiseItem";
        text("tf_title", Locales::Get("首次充值奖励"));
        showFirstRecharge(*this, "item_mc");
    }
};

/// The chest in which it came waits in the bag.
class ChestItem : public PromiseItem {
public:
    ChestItem() : PromiseItem("shop_chongzhi_jiangli_ui_2") {
        name = "ChestItem";
        button("get_btn", Locales::Get("领取"), [this] {
            const ItemPtr chest = ItemData::gi().getPackItemByIndex(DataUtil::BAO_XIANG_ID);
            if (!chest) return;
            setTaken(true);
            WebManager::gi().callRceInventoryUse(chest->id);
        });
        WebManager::gi().onFailed<protocol::SseInventoryUse>(*this, [this] { setTaken(false); });
    }

private:
    void setTaken(bool on) {
        button("get_btn").setIsDisable(on);
        button("get_btn").setEnabled(!on);
    }
};

class RechargeWindow : public Window {
public:
    RechargeWindow() : Window("vip_chongzhi_ui") {
        name = "RechargeWindow";
        text("tf_title", Locales::Get("充值"));
        text("const_info", Locales::Get("充值越多越实惠！"));
        closeButton();
        button("btn_vip", Locales::Get("VIP特权"), openVipInfoWindow);
        button("btn_fanli", Locales::Get("充值返利"), [] {
            WindowManager::gi().simpleAlert(Locales::Get("充值返利"), Locales::Get("fanlishuoming"));
        });
        on(PayData::gi(), PayData::RECHARGED, [this] { build(); });
        on(UserData::gi(), UserData::USERDATACHANGE, [this] { showNextVip(); });
        on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, [this] {
            if (headNow() != head_) build();
        });
        build();
        double delay = 0;
        for (const auto& row : list("_mask").getNode().children())
            arrive(*row, std::exchange(delay, delay + 0.04));
    }

private:
    /// What stands above the tiers.
    enum class Head { none, promise, chest };

    static Head headNow() {
        if (PayData::gi().isFirstPay) return Head::promise;
        return ItemData::gi().getPackItemByIndex(DataUtil::BAO_XIANG_ID) ? Head::chest : Head::none;
    }

    void showNextVip() {
        const int next = UserData::gi().vip + 1;
        const bool known = DataUtil::inGame && next <= highestVip;
        text("dec_txt",
             known ? Locales::Get("nextVipNeed", {{"v2", PayData::gi().needCount}, {"v3", next}}) : "");
    }

    void build() {
        showNextVip();
        ScrollContainer& rows = list("_mask");
        const Head head = headNow();
        // A chest must not come unseen.
        rows.clear(head == head_);
        head_ = head;
        double y = rows.view().y;
        const auto put = [&](const std::shared_ptr<View>& row) {
            constexpr double gap = 6;
            rows.addItem(row, rows.view().x, y);
            y += row->height() + gap;
        };
        if (head == Head::promise) put(std::make_shared<PromiseItem>());
        if (head == Head::chest) put(std::make_shared<ChestItem>());
        const StoreItems& tiers = PayData::gi().payData;
        const size_t small = isCarrier() ? std::min<size_t>(2, tiers.size()) : 0;
        for (size_t i = tiers.size(); i > small; i--) put(std::make_shared<PayItem>(tiers[i - 1]));
        rows.checkPosition();
    }

    Head head_ = Head::none;
};

class VipInfoWindow : public Window {
public:
    VipInfoWindow() : Window("board_large_msg_xiangxi") {
        constexpr double gap = 10;
        name = "VipInfoWindow";
        text("tf_title", Locales::Get("VIP 特权"));
        closeButton();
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
    // Many roads lead here, also from what lies above the window.
    static std::weak_ptr<RechargeWindow> last;
    auto window = last.lock();
    if (!window || !window->onStage()) window = std::make_shared<RechargeWindow>();
    last = window;
    WindowManager::gi().addWindow(window, true);
}

void openVipInfoWindow() { WindowManager::gi().addWindow(std::make_shared<VipInfoWindow>(), true); }
