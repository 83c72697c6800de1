/*
 * Connects the game's platform interface to StoreKit. The constructor sets where data and texts
 * lie, subscribes to the store's events and only then initialises the store. A login is a round
 * trip: `login` opens the store's screen, the LOGIN event comes back to `loggedIn`, and this calls
 * one of the functions left by `setLoginFn`, which therefore has to run first. Payments take their
 * price from the item list that `xmlProxy_` has loaded.
 */
#include "Tool/platform/Platform_360.h"

#include "Tool/platform/PlatformManager.h"
#include "app/Edition.h"
#include "app/GameData.h"
#include "extensions/StoreKit.h"
#include "manager/ConfigManager.h"
#include "module/UserData.h"
#include "runtime/Screen.h"
#include "util/showTip.h"

Platform_360::Platform_360() {
    const Edition& edition = Edition::gi();
    GameData::dataURL = edition.dataURL;
    GameData::lang = edition.lang;
    GameData::GMmode = edition.GMmode;

    StoreKit& store = StoreKit::gi();
    // An event without an account changes nothing. With one, the game quits and does not carry its
    // running state over to the other account.
    store.on(StoreKit::SWITCHED, *this, [](const rt::ParamEvent& event) {
        if (!event.get<StoreKit::Account>()) return;
        StoreKit::gi().Qh360ExitGame();
        rt::Screen::gi().quit();
    });
    store.on(StoreKit::LOGIN, *this, [this](const rt::ParamEvent& event) { loggedIn(event); });
    store.Qh360Init({.fixedPay = "100",
                     .notFixed = "0",
                     .rate = "10",
                     .productId = "100",
                     .paymentAddress = edition.serverHost + "pay_qh.card",
                     .tokenAddress = edition.serverHost + "qhapi.card",
                     .appName = "溟砚记",
                     .itemName = moneyType()});
}

// Nothing has to be waited for, so `done` runs before this returns.
void Platform_360::init(Action done) {
    if (done) done();
}

void Platform_360::setLoginFn(LoginFn success, Action failure) {
    success_ = std::move(success);
    failure_ = std::move(failure);
}

void Platform_360::login() { StoreKit::gi().Qh360LogIn(false, true); }

void Platform_360::loggedIn(const rt::ParamEvent& event) {
    const auto* account = event.get<StoreKit::Account>();
    if (!account) {
        // A copy is called, so that a callback may set new functions through `setLoginFn` without
        // destroying the one that is running.
        if (const Action failed = failure_) failed();
        return;
    }
    // The web server knows the store's players by this pair.
    ConfigManager::setUserLoginInfo(account->userId, account->userName, "facebook");
    if (const LoginFn done = success_) done({account->userId, account->token});
}

std::string Platform_360::platCode() const { return Edition::gi().adapter; }

std::set<std::string, std::less<>> Platform_360::ExtrFlagObj() const {
    const std::vector<std::string>& flags = Edition::gi().flags;
    return {flags.begin(), flags.end()};
}

// The address comes from the document and not from the edition, so a server chosen in GM mode
// counts here too.
void Platform_360::getDetailItems() { xmlProxy_.startLoad(*this, GameData::dc->serverHost() + itemsUrl); }

void Platform_360::buyItem(std::string_view itemId) {
    int fen = 0;
    // Of several tiers with this id the last one counts.
    for (const StoreItem& item : xmlProxy_.itemsArray().value_or(StoreItems{}))
        if (item.itemId == itemId) fen = StoreItem::fenOf(item.salePrice);
    // 0 stands for a list that is not there yet, an unknown id or a price that can't be read. Only
    // the first of these starts another load; a price of "6" yuan goes on as 600 fen.
    if (fen == 0) {
        // The next press may find it.
        if (!xmlProxy_.itemsArray()) getDetailItems();
        return showTip("网络连接出现问题，请重试");
    }
    StoreKit::gi().Qh360Pay({.userName = UserData::gi().userName,
                             .userId = GameData::uid,
                             .amount = std::to_string(fen),
                             .productId = std::string(itemId)});
}

void Platform_360::zhanghaoQiehuan() { StoreKit::gi().Qh360ExitGame(); }

void Platform_360::exitGame() {
    // `GameMain::StageKeyDown` relies on this to quit when the channel has its own exit. Otherwise
    // `GameMain::exitGame` quits by itself after the call.
    if (PlatformManager::getInstance().hasOwnExit()) rt::Screen::gi().quit();
}
