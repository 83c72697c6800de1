/*
 * Holds the store's tiers, the recharge figures, the login gift and the prestige shop's list in
 * one shared object. Answers from channel and server are stored in its fields first and then
 * announced: tiers and recharges by events, the login gift through `Face`, the prestige list
 * through one stored callback. That callback outlives a delivery, so a purchase can send the same
 * list again.
 */
#include "module/PayData.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "manager/WebManager.h"
#include "module/Face.h"
#include "module/HeroData.h"
#include "module/MailsData.h"
#include "util/DataUtil.h"
#include "util/Words.h"
#include "util/showTip.h"

namespace {

StoreItem tier(int number, int price, int ingots, int bonus, bool discount = true, int flag = 0) {
    // For `tier(3, 18, 180, 20)` the three lines read "180", "20" and "200": ingots, bonus and
    // their sum.
    return {.itemId = numbered("com.ptlx.brimvale.cn.ios.iap.tier", number),
            .productName = std::to_string(ingots),
            .salePrice = std::to_string(price),
            .line1 = std::to_string(ingots),
            .line2 = std::to_string(bonus),
            .line3 = std::to_string(ingots + bonus),
            .discount = discount,
            .flag = flag};
}

}  // namespace

PayData& PayData::gi() {
    static PayData data;
    return data;
}

PayData::PayData()
    : payData{tier(1, 6, 60, 6, false), tier(3, 18, 180, 20),     tier(5, 30, 300, 40, true, 2),
              tier(10, 68, 680, 100),   tier(30, 198, 1980, 300), tier(54, 448, 4480, 700, true, 1)} {}

void PayData::setPayData() {
    if (!GameData::realCharge) return;
    PlatformManager::getInstance().getDetailItems([this](const StoreItems& items) {
        // An empty answer leaves the present list in place and raises no event.
        if (items.empty()) return;
        payData = items;
        tell(PAYDATA);
    });
}

// The pointer leads into `payData` and dangles once an answer from the channel replaces that list.
const StoreItem* PayData::getItemById(std::string_view itemId) const {
    const auto found = std::ranges::find(payData, itemId, &StoreItem::itemId);
    return found == payData.end() ? nullptr : &*found;
}

void PayData::setRecharge(const protocol::RechargeData& data) {
    isFirstPay = !data.first;
    // With 100 needed and 60 recharged so far, 40 remain.
    needCount = data.need - data.total;
    tell(RECHARGED);
}

void PayData::buyResultHandler(int result) {
    PlatformManager& channel = PlatformManager::getInstance();
    if (channel.getPlatCode() == PlatformManager::CMCC) channel.platformObj().buyResult(result);
}

const std::vector<PayData::Reward>& PayData::rewards() {
    constexpr int chronicle = 130042, hero = 110002;
    // Built on the first call, so the translated names stay as they were then.
    static const std::vector<Reward> rewards{{Locales::Get("元宝翻倍"), DataUtil::INGOTS},
                                             {"1000000", DataUtil::SILVER},
                                             {Locales::Get("史记"), chronicle},
                                             {HeroData::getHeroNameById(hero), hero}};
    return rewards;
}

void PayData::setLoginGift(protocol::SseLoginGift state) {
    constexpr int login = 1;
    giftCount = state.giftcount;
    maxGiftCount = state.maxcount;
    items = std::move(state.item);
    gifts = std::move(state.gift);
    // The counters and lists above are stored for either type, because the card count decides
    // below what is shown. `loginDay` changes only with the login push; the answer to a card
    // leaves it alone.
    if (state.type != login) return loginReward(state.itemindex, state.itemcount);
    loginDay = state.loginday;
    showLoginReward();
}

void PayData::loginReward(int id, int count) const { Face::gi().loginGiftWon(id, count); }

void PayData::showLoginReward() const {
    if (DataUtil::hasTutorial) return;
    if (giftCount == maxGiftCount) return MailsData::gi().loadMail();
    Face::gi().loginGift();
}

void PayData::getPrestigeShopItems(ShopCallback callback) {
    // Stored before the list is looked for, since the answer finds its receiver here. A later
    // caller replaces an earlier one.
    prestigeCallback_ = std::move(callback);
    if (prestigeShopData_)
        passOn();
    else
        WebManager::gi().callSceShopPrestige();
}

void PayData::setPrestigeShop(ShopItems items) {
    // `ctlshow` is both switch and position: items with 3, 0, 1 become 1, 3, and equal positions
    // keep the order received.
    std::erase_if(items, [](const protocol::ShopItemData& item) { return item.ctlshow == 0; });
    std::ranges::stable_sort(items, {}, &protocol::ShopItemData::ctlshow);
    prestigeShopData_ = std::move(items);
    passOn();
}

void PayData::buyItemSuccess() {
    showTip("购买成功");
    passOn();
}

void PayData::passOn() const {
    // Both are copied because the receiver may ask for the list again, which replaces the stored
    // callback while it is still running.
    const ShopCallback receiver = prestigeCallback_;
    const ShopItems items = prestigeShopData_.value_or(ShopItems());
    if (receiver) receiver(items);
}

void PayData::reset() {
    isFirstPay = true;
    loginDay = 0;
    prestigeShopData_.reset();
}
