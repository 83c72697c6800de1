/*
 * Login for players with an account and for those known by their device alone, with either account
 * buttons or a single enter button on the panel, as `isUserOpen_` says. `loginWay_` decides who is
 * logged in: `identify` writes openid, source and token for it into GameData::postArgs, from which
 * both the server request and the entry are built. The account form switches the way, and an
 * account that the web server refuses falls back to the device. LoginWindow_new starts with the
 * account instead.
 */
#include "window/login/LoginWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "app/Edition.h"
#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/WindowManager.h"
#include "runtime/Device.h"
#include "util/Locales.h"
#include "window/login/GameMenuWindow.h"
#include "window/login/UserRegistWindow.h"

LoginWindow::LoginWindow(bool isUserOpen)
    : LoginScreen(isUserOpen ? "denglu_ui" : "newLoginMc"), isUserOpen_(isUserOpen) {
    name = "LoginWindow";
}

void LoginWindow::begin() {
    showVersion(versionText());
    if (isUserOpen_ || PlatformManager::getInstance().loginAtStart()) return askForServers();
    // Here the servers are not asked for yet; the store's login does that when it has succeeded.
    offerStoreLogin(Locales::Get("登录"));
}

std::string LoginWindow::versionText() const {
    const std::string version = GameData::dc->version();
    // This store wants no build numbers.
    const bool brief = PlatformManager::getInstance().getPlatCode() == "91_android";
    // Cuts at the first bracket, so "1.2(34)" becomes "1.2". Without a bracket `find` gives npos
    // and the whole text stays.
    return brief ? version.substr(0, version.find('(')) : version;
}

// ---- Who asks, and for which servers ----

void LoginWindow::identify() {
    // Must run before each request, because `loginWay_` may have changed since the last one. The
    // three keys are overwritten and the others in postArgs stay.
    const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
    const std::string device = ConfigManager::getUid();
    const bool account = loginWay_ == Way::regist;
    auto& args = GameData::postArgs;
    args["openid"] = account ? login.username.value_or("") : device;
    args["source"] = account ? "regist" : "local";
    args["token"] = account ? login.password.value_or("") : deviceToken(device);
}

void LoginWindow::askForServers() {
    WindowManager::gi().showWaiting();
    identify();
    HttpRequest::Variables args(GameData::postArgs.begin(), GameData::postArgs.end());
    // Goes into the copy, so postArgs itself does not gain the key here.
    args.emplace_back("platcode", PlatformManager::getInstance().getPlatCode());
    HttpRequest::getInstance().requestWeb_Get(*this, GameData::loginServer(), args,
                                              [this](const std::string& reply) { serversCame(reply); });
}

void LoginWindow::serversCame(const std::string& reply) {
    // Text without `{` or `<`, such as "error no registed user", is taken as a refusal in words.
    // An empty reply is not, and goes on to `take` like a list.
    const bool words = !reply.empty() && reply.find_first_of("{<") == reply.npos;
    if (words && loginWay_ == Way::regist) {
        // The web server does not take this account: the device can still play.
        if (reply == "error no registed user") ConfigManager::setUserLoginInfo("", "", "");
        // Changed before asking again, so that another refusal skips this branch and ends at the
        // retry box instead of going round in circles.
        loginWay_ = Way::local;
        return askForServers();
    }
    if (!take(ServerInfo::read(reply, true)))
        offerRetry(Locales::Get("网络环境不好，请您保持良好的网络环境重试连接。"), Locales::Get("点击重试"));
}

// ---- The panel ----

void LoginWindow::ready() {
    const bool carrier = PlatformManager::getInstance().getPlatCode() == PlatformManager::CMCC;
    if (isUserOpen_) {
        showAccounts();
    } else {
        panel().art().gotoFrame(carrier ? "menu" : "enter");
        panel().button("enter", Locales::Get("进入游戏"), [this] { enterGame(); });
        if (carrier) panel().button("btn_menu", Locales::Get("游戏菜单"), openGameMenuWindow);
    }
    panel().button("btn_selectServer", [this] { openServers(); });
    raise();
    // Without a stored name the form opens by itself, for logging in and not for registering.
    const bool known = !ConfigManager::getUserLoginInfo().username.value_or("").empty();
    if (isUserOpen_ && Edition::gi().canRegist && !known) openAccountForm(false);
}

void LoginWindow::showAccounts() {
    const bool offers = Edition::gi().canRegist;
    panel().art().gotoFrame(offers ? "accounts" : "play");
    // Reads as a quick start only while accounts are offered and `named_` is still false.
    // `showAsset` sets it before calling this again, so the label changes once the panel has come
    // back.
    panel().button("btn_play", Locales::Get(named_ || !offers ? "进入游戏" : "快速开始"),
                   [this] { enterGame(); });
    if (!offers) return;
    const bool account = loginWay_ == Way::regist;
    const std::string player = account ? ConfigManager::getUserLoginInfo().username.value_or("") : "";
    panel().text("tf_title", player);
    panel().show("title_ground", !player.empty());
    panel().button("btn_login", Locales::Get("登录"), [this] { openAccountForm(false); });
    panel().button("btn_regist", Locales::Get("注册"), [this] { openAccountForm(true); });
}

void LoginWindow::showAsset() {
    LoginScreen::showAsset();
    if (!isUserOpen_) return;
    named_ = true;
    showAccounts();
}

void LoginWindow::openAccountForm(bool fresh) {
    const auto& form = WindowManager::single<UserRegistWindow>();
    // `done` is set at each opening, before the form is shown, so that it reports to this screen.
    // Ending without success selects the device, even if an account was in use before.
    form->done = [this](bool success) {
        loginWay_ = success ? Way::regist : Way::local;
        if (success) loggedIn();
    };
    openForm(form, fresh);
}

// ---- Into the game ----

void LoginWindow::addChannel() {
    GameData::postArgs["platcode"] = PlatformManager::getInstance().getPlatCode();
}

void LoginWindow::enterGame() {
    if (!mayEnter()) return;
    // Repeated here because the form may have switched the way after the servers were asked for.
    identify();
    auto& args = GameData::postArgs;
    args["os"] = rt::Device::gi().system();
    args["deviceId"] = deviceId();
    args["serverid"] = GameData::serverId;
    addChannel();
    // The token stands at the end.
    HttpRequest::Variables query;
    for (const auto& arg : args)
        if (arg.first != "token") query.push_back(arg);
    query.emplace_back("token", args["token"]);
    // The connection logs in again with the same words.
    GameData::loginPostArg = "?" + rt::Http::encoded(query);
    // Everything travels in the address, so the variables stay empty although this is a post.
    enter(GameData::loginServer() + GameData::loginPostArg, {}, true);
}

void LoginWindow::entered(const EnterReply& reply) {
    GameData::isBindAccount = reply.bound();
    PlatformManager& channel = PlatformManager::getInstance();
    if (channel.getPlatCode() == "pps_android") channel.platformObj().enterGame();
}

// ---- The plain build ----

LoginWindow_new::LoginWindow_new(bool isUserOpen) : LoginWindow(isUserOpen) {
    // Set in the body, since a derived class cannot initialise its base's members. The first
    // request thus already names the stored account, and the play button never reads as a quick
    // start.
    loginWay_ = Way::regist;
    named_ = true;
}

// The full version for each platform, without the cut at the bracket.
std::string LoginWindow_new::versionText() const { return GameData::dc->version(); }

// Does not call the base version, so the channel's `enterGame` is left out here.
void LoginWindow_new::entered(const EnterReply& reply) { GameData::isBindAccount = reply.bound(); }
