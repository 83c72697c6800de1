/*
 * Passes the game's wishes on to the channel's adapter and brings the adapter's events back to
 * whoever asked. The adapter is made on first use, and its events are connected at that moment.
 * Handlers for tiers and shares are kept here until an event calls for them. Questions about
 * friends and profiles go through one lookup that gives null when the channel has no social
 * information.
 */
#include "Tool/platform/PlatformManager.h"

#include "runtime/Node.h"
#include "util/Locales.h"
#include "util/showTip.h"

PlatformManager& PlatformManager::getInstance() {
    // Never deleted, so it stays usable while other static objects are destroyed at the program's
    // end.
    static auto& manager = *new PlatformManager;
    return manager;
}

IPlatform& PlatformManager::platformObj() {
    // An adapter that is already there is returned as it is. Its events are therefore connected
    // only if it was made by the call below.
    if (PlatAdapt::plat) return *PlatAdapt::plat;
    IPlatform& plat = PlatAdapt::createPlatform();
    plat.on(PlatformEvent::GetItemDetailComplete, *this, [this](const rt::ParamEvent& event) {
        if (const auto* items = event.get<StoreItems>(); items && itemsFn_) itemsFn_(*items);
    });
    plat.on(PlatformEvent::ShareFail, *this, [this] { shared(false); });
    plat.on(PlatformEvent::ShareSuccess, *this, [this] { shared(true); });
    plat.on(PlatformEvent::ChongziSuccess, *this, [](const rt::ParamEvent& event) {
        const auto* amount = event.get<std::string>();
        showTip("getCash", {{"v1", amount ? *amount : ""}});
    });
    return plat;
}

void PlatformManager::startLogin(IPlatform::LoginFn success, Action failure) {
    platformObj().setLoginFn(std::move(success), std::move(failure));
    platformObj().login();
}

bool PlatformManager::isOneOf(std::initializer_list<std::string_view> codes) {
    // Compares the channel's code, not the name the web server knows it by.
    return std::ranges::find(codes, getPlatCode()) != codes.end();
}

bool PlatformManager::loginAtStart() {
    return !isOneOf({BAIDU, UC, DJ, MI, "91_android", "pps_android", YingYongBao});
}

void PlatformManager::activated() {
    if (getPlatCode() != "91_android") return;
    IPlatform& plat = platformObj();
    // Coming back from the channel's login only clears its mark; any other return counts as a
    // pause.
    plat.isLogin() ? plat.setLoginFlase() : plat.pauseGame();
}

void PlatformManager::getDetailItems(std::function<void(const StoreItems&)> fn) {
    // Kept before the request, since an adapter that knows its tiers may tell them within the
    // call.
    itemsFn_ = std::move(fn);
    platformObj().getDetailItems();
}

void PlatformManager::showChongzhi() {
    if (SuportChongzhi && getPlatName() == "qq" && getFlagByAttr(PlatExtrFlag::UsePlatPayPage))
        platformObj().showChongzhi();
}

// ---- Friends ----

void PlatformManager::share(std::string_view comment, std::string_view summary, Action success,
                            Action failure) {
    // Both are in place before the adapter is asked, in case it answers at once.
    shareSuccess_ = std::move(success);
    shareFailure_ = std::move(failure);
    platformObj().share(Locales::Get("shareGameTitle"), comment, summary);
}

void PlatformManager::shared(bool success) {
    // Copied and cleared before the call, so a handler that starts another share doesn't lose the
    // new handlers.
    const Action heard = success ? shareSuccess_ : shareFailure_;
    shareSuccess_ = shareFailure_ = {};
    if (heard) heard();
}

PlatformUserInfo* PlatformManager::getPlatUserInfo() {
    return platformObj().suportSocialInfo() ? platformObj().getPlatformUserInfo() : nullptr;
}

bool PlatformManager::suportPlatFriend() {
    const PlatformUserInfo* user = getPlatUserInfo();
    return user && user->suportPlatFriendInfo;
}

bool PlatformManager::suportPlatUserNickname() {
    const PlatformUserInfo* user = getPlatUserInfo();
    return user && user->suportPlatUsername;
}

bool PlatformManager::suportPlatHeadPic() {
    const PlatformUserInfo* user = getPlatUserInfo();
    return user && user->suportPlatHeadpic;
}

void PlatformManager::processOtherArg(const std::vector<std::string>& fields) {
    // The sixth field marks a first login; a shorter answer, or a text that is no number, counts
    // as none.
    const bool firstLogin = fields.size() >= 6 && std::atoi(fields[5].c_str()) != 0;
    // Emptied in any case, so friends from an earlier answer don't outlast one without a seventh
    // field.
    friends_.clear();
    if (suportPlatFriend() && fields.size() >= 7) {
        friends_ = PlatformFriend::listIn(fields[6]);
        // The profile can't be null here, because suportPlatFriend has just found it.
        getPlatUserInfo()->setPlatFrieds(friends_);
    }
    if (!firstLogin || !suportShare()) return;
    const PlatformUserInfo* user = getPlatUserInfo();
    // The channel's code is part of the text's key: "baidu" leads to
    // shareComment_firstLogin_baidu. No handlers are given, so the result goes unheard.
    share(Locales::Get("shareComment_firstLogin_" + getPlatCode(), {{"v1", user ? user->platUserName : ""}}),
          Locales::Get("shareSummary_firstLogin_" + getPlatCode()));
}

// ---- Input ----

void PlatformManager::listen(rt::Node& target, std::string_view kind, const rt::Owner& owner,
                             Action handler) {
    target.onTouch(kind, owner, std::move(handler));
}

void PlatformManager::ignore(rt::Node& target, std::string_view kind, const rt::Owner& owner) {
    // No handler is named, and click and down listeners both come here as PRESS, so the two can't
    // be told apart.
    target.offTouch(kind, owner);
}
