#pragma once

#include "Tool/platform/IPlatform.h"
#include "Tool/platform/PlatformUserInfo.h"
#include "Tool/platform/StoreItem.h"

/// The way to the distribution channel, whichever it is.
class PlatformManager : public rt::Owner {
public:
    using Action = IPlatform::Action;

    static constexpr std::string_view BAIDU = "baidu", CMCC = "cmcc", UC = "uc", DJ = "dj", MI = "xiaomi",
                                      YingYongBao = "yingyongbao";
    /// The edition by this name logs in with Facebook; a name of artwork, not of a channel.
    static constexpr std::string_view FBTW = "fbtw";

    static PlatformManager& getInstance();

    /// The adapter. It sets data folder and language file when it is made, on the first use of anything here.
    IPlatform& platformObj();

    void init(Action done) { platformObj().init(std::move(done)); }
    void startLogin(IPlatform::LoginFn success, Action failure = {});
    std::string getPlatCode() { return platformObj().platCode(); }
    std::string getPlatName() { return platformObj().platName(); }
    bool getFlagByAttr(std::string_view flag) { return platformObj().ExtrFlagObj().contains(flag); }
    /// Whether the channel's login comes before everything else, not with a button of the login window.
    bool loginAtStart();

    // The store
    /// The tiers, now and whenever they come again; the last one who asked hears them.
    void getDetailItems(std::function<void(const StoreItems&)> fn);
    void buy(std::string_view itemId) { platformObj().buyItem(itemId); }
    void showChongzhi();

    // The account
    bool suportQiehuan() { return platformObj().suportQiehuan(); }
    void zhanghaoQiehuan() { platformObj().zhanghaoQiehuan(); }
    bool suportMoreHelp() { return platformObj().suportMoreHelp(); }
    void exitGame() { platformObj().exitGame(); }

    // Friends
    bool suportShare() { return platformObj().suportShare(); }
    /// One of the two is called, once.
    void share(std::string_view comment, std::string_view summary, Action success = {}, Action failure = {});
    /// None when the channel has no profiles.
    PlatformUserInfo* getPlatUserInfo();
    bool suportPlatFriend();

    // Offered, though the game itself has no use for it yet.
    std::string getMoneyType() { return platformObj().moneyType(); }
    std::string getName() { return platformObj().getPlatUserName(); }
    std::string getKefu1() { return platformObj().getPlatKefu1(); }
    std::string getKefu2() { return platformObj().getPlatKefu2(); }
    bool suportPlatUserNickname();
    bool suportPlatHeadPic();
    /// Takes from the web server's login answer who plays too, and shares a first login.
    void processOtherArg(const std::vector<std::string>& fields);
    const std::vector<PlatformFriend>& platformFriends() const { return friends_; }

private:
    PlatformManager() = default;
    void shared(bool success);

    std::unique_ptr<IPlatform> plat_;
    std::function<void(const StoreItems&)> itemsFn_;
    Action shareSuccess_, shareFailure_;
    std::vector<PlatformFriend> friends_;
};
