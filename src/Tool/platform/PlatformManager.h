#pragma once

#include "Tool/platform/PlatAdapt.h"
#include "Tool/platform/PlatformUserInfo.h"
#include "Tool/platform/StoreItem.h"
#include "runtime/Touch.h"

namespace rt {
class Bitmap;
}

/// The way to the distribution channel, whichever it is.
class PlatformManager : public rt::Owner {
public:
    using Action = IPlatform::Action;

    static constexpr std::string_view BAIDU = "baidu", CMCC = "cmcc", UC = "uc", DJ = "dj", MI = "xiaomi",
                                      YingYongBao = "yingyongbao";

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
    /// Whether the channel's code is among these.
    bool isOneOf(std::initializer_list<std::string_view> codes);
    /// The program has come to the front.
    void activated();

    // The store
    /// The tiers, now and whenever they come again; the last one who asked hears them.
    void getDetailItems(std::function<void(const StoreItems&)> fn);
    void buy(std::string_view itemId) { platformObj().buyItem(itemId); }
    void showChongzhi();
    bool SuportChongzhi = true;

    // The account
    bool suportQiehuan() { return platformObj().suportQiehuan(); }
    void zhanghaoQiehuan() { platformObj().zhanghaoQiehuan(); }
    bool suportMoreHelp() { return platformObj().suportMoreHelp(); }
    /// Its store asks by itself whether the player wants to leave, and ends the program.
    bool hasOwnExit() { return isOneOf({CMCC, "91_android"}); }
    void exitGame() { platformObj().exitGame(); }

    // Friends
    bool suportShare() { return platformObj().suportShare(); }
    /// One of the two is called, once.
    void share(std::string_view comment, std::string_view summary, Action success = {}, Action failure = {});
    /// None when the channel has no profiles.
    PlatformUserInfo* getPlatUserInfo();
    bool suportPlatFriend();

    // Not called by the game.
    std::string getMoneyType() { return platformObj().moneyType(); }
    std::string getName() { return platformObj().getPlatUserName(); }
    std::string getKefu1() { return platformObj().getPlatKefu1(); }
    std::string getKefu2() { return platformObj().getPlatKefu2(); }
    bool suportPlatUserNickname();
    bool suportPlatHeadPic();
    /// Takes from the web server's login answer who plays too, and shares a first login.
    void processOtherArg(const std::vector<std::string>& fields);
    const std::vector<PlatformFriend>& platformFriends() const { return friends_; }
    bool suportFenfu() const { return PlatAdapt::suprotFenfu; }
    bool needReload() const { return false; }
    void setNomalLoagin(Action login) { normalLogin_ = std::move(login); }
    // No channel here has head pictures.
    std::shared_ptr<rt::Bitmap> getHeadpicById(std::string_view /*id*/, int /*size*/ = 100,
                                               std::string_view /*kind*/ = {}) const {
        return {};
    }
    void uploadHeadPic(const rt::Bitmap&) {}
    void setUploadPicComfn(Action done) { uploaded_ = std::move(done); }
    // Mouse and finger are one pointer, on every processor; a click counts at the press.
    static void addMouseClickListener(rt::Node& target, const rt::Owner& owner, Action handler) {
        listen(target, rt::Touch::PRESS, owner, std::move(handler));
    }
    static void removeMouseClickListener(rt::Node& target, const rt::Owner& owner) {
        ignore(target, rt::Touch::PRESS, owner);
    }
    static void addMouseDownListener(rt::Node& target, const rt::Owner& owner, Action handler) {
        listen(target, rt::Touch::PRESS, owner, std::move(handler));
    }
    static void removeMouseDownListener(rt::Node& target, const rt::Owner& owner) {
        ignore(target, rt::Touch::PRESS, owner);
    }
    static void addMouseUpListener(rt::Node& target, const rt::Owner& owner, Action handler) {
        listen(target, rt::Touch::RELEASE, owner, std::move(handler));
    }
    static void removeMouseUpListener(rt::Node& target, const rt::Owner& owner) {
        ignore(target, rt::Touch::RELEASE, owner);
    }
    static void addMouseMoveListener(rt::Node& target, const rt::Owner& owner, Action handler) {
        listen(target, rt::Touch::MOVE, owner, std::move(handler));
    }
    static void removeMouseMoveListener(rt::Node& target, const rt::Owner& owner) {
        ignore(target, rt::Touch::MOVE, owner);
    }

private:
    PlatformManager() = default;
    void shared(bool success);
    static void listen(rt::Node& target, std::string_view kind, const rt::Owner& owner, Action handler);
    static void ignore(rt::Node& target, std::string_view kind, const rt::Owner& owner);

    std::function<void(const StoreItems&)> itemsFn_;
    Action shareSuccess_, shareFailure_, normalLogin_, uploaded_;
    std::vector<PlatformFriend> friends_;
};
