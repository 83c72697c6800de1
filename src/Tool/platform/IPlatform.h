#pragma once

#include <set>

#include "runtime/Dispatcher.h"

/// What an adapter tells when it is ready.
struct PlatformEvent {
    /// Carries a `StoreItems`.
    static constexpr std::string_view GetItemDetailComplete = "getItemDetailComplete";
    static constexpr std::string_view ShareSuccess = "shareSuccess", ShareFail = "shareFail";
    /// Carries a text.
    static constexpr std::string_view ChongziSuccess = "chongziSuccess";
};

/// Features that an adapter can switch on.
struct PlatExtrFlag {
    static constexpr std::string_view UsePlatPayPage = "usePlatPaypage";
    static constexpr std::string_view ShowBBS = "showBBS", ShowToolBar = "showToolBar";
    /// An outdated program may not go on.
    static constexpr std::string_view FORCEUPDATE = "forceUpdate";
    /// Another choice of first heroes.
    static constexpr std::string_view USENEWCONFIG = "useNewConfig";
    static constexpr std::string_view SUPORTFB = "suportFB";

    // Not called by the game.
    static constexpr std::string_view DontShowQiehuan = "dontShowQiehuan",
                                      HasKuaisuDenglu = "haveKuaisudenglu",
                                      HideLevelGiftVaule = "hideLevelGistVaule";
};

struct PlatformUserInfo;

/// A distribution channel: its login, its store, its extras. What a channel lacks stays as it is here.
class IPlatform : public rt::Dispatcher {
public:
    using Action = std::function<void()>;
    struct Login {
        std::string openId, token;
        /// What some channels send along, by name.
        std::map<std::string, std::string> extra = {};
    };
    using LoginFn = std::function<void(const Login&)>;

    virtual ~IPlatform() = default;

    virtual void init(Action done) = 0;
    virtual void setLoginFn(LoginFn success, Action failure) = 0;
    /// Ends in one of the two.
    virtual void login() = 0;

    /// The channel's code, and the name by which the web server knows it.
    virtual std::string platCode() const = 0;
    virtual std::string platName() const { return platCode(); }
    /// The `PlatExtrFlag`s that are on now.
    virtual std::set<std::string, std::less<>> ExtrFlagObj() const { return {}; }

    /// The tiers of the channel's store follow as an event.
    virtual void getDetailItems() {}
    virtual void buyItem(std::string_view /*itemId*/) {}
    virtual std::string moneyType() const { return {}; }
    /// A purchase's result, where the game server tells it.
    virtual void buyResult(int /*code*/) {}
    virtual void showChongzhi() {}

    virtual bool suportShare() const { return false; }
    virtual void share(std::string_view /*title*/, std::string_view /*comment*/,
                       std::string_view /*summary*/) {}
    virtual bool suportSocialInfo() const { return false; }
    virtual PlatformUserInfo* getPlatformUserInfo() { return nullptr; }

    virtual bool suportQiehuan() const { return false; }
    virtual void zhanghaoQiehuan() {}
    virtual std::string getPlatUserName() const { return {}; }
    virtual std::string getPlatKefu1() const { return {}; }
    virtual std::string getPlatKefu2() const { return {}; }
    virtual bool suportMoreHelp() const { return false; }

    /// The channel's own pages: account centre, forum, floating bar.
    virtual void manager() {}
    virtual void showBBS() {}
    virtual void showToolBar() {}

    /// The program comes back from the channel's login, not from a pause.
    virtual bool isLogin() const { return false; }
    virtual void setLoginFlase() {}
    virtual void pauseGame() {}

    // The channel hears of these moments.
    virtual void enterGame() {}
    virtual void logCreateRole() {}
    /// The player wants to leave; a channel with an exit of its own ends the program itself.
    virtual void exitGame() {}

    // Not called by the game.
    virtual void update() {}
};
