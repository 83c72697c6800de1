/*
 * Leads the older web login from the server request into the game. `begin` offers a store login or
 * asks for the servers, `serversCame` sorts the reply, and `ready` shows the plain or the account
 * panel. The static `loginWay` decides whether `identity` speaks for the device or for the stored
 * account, both when asking for servers and when entering. It outlives a single screen, and
 * `openForm` passes it to the form.
 */
#include "window/login/older/LoginWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/WindowManager.h"
#include "runtime/Device.h"
#include "util/Locales.h"
#include "window/login/SelectSvrWindow.h"
#include "window/login/older/GameMenuWindow.h"

namespace {

PlatformManager& channel() { return PlatformManager::getInstance(); }

}  // namespace

LoginWindow::LoginWindow(const LoginRoad& road, bool isUserOpen)
    : LoginScreen(road, "newLoginMc"), isUserOpen_(isUserOpen) {
    // One event serves two tellers: the server list sends an id, the account form a word. Both end
    // the quick start and redraw the name, but only the word `LOGIN_COMPLETE` goes on to
    // `loggedIn`.
    on(WindowManager::gi(), SelectSvrWindow::CHOSEN, [this](const rt::ParamEvent& event) {
        quickStart_ = false;
        namePlayer();
        const auto* word = event.get<std::string_view>();
        if (word && *word == older::RegistWindow::LOGIN_COMPLETE) loggedIn();
    });
}

void LoginWindow::begin() {
    using Codes = PlatformManager;
    showVersion(versionText());
    // On these channels no servers are requested here; the store's login button comes first.
    if (channel().isOneOf(
            {Codes::BAIDU, Codes::UC, Codes::DJ, Codes::MI, "91_android", "pps_android", "360"}))
        return offerStoreLogin("enter", Locales::Get("登录"));
    askForServers();
}

// For "91_android" the text is cut at the first bracket, so "1.2.3(45)" becomes "1.2.3". Without a
// bracket `find` gives `npos`, and the whole text stays.
std::string LoginWindow::versionText() const {
    const std::string version = GameData::dc->version();
    // This store wants no build numbers.
    return channel().getPlatCode() == "91_android" ? version.substr(0, version.find('(')) : version;
}

// ---- Who asks, and for which servers ----

std::map<std::string, std::string> LoginWindow::identity() {
    const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
    const std::string device = ConfigManager::getUid();
    // A copy, so `postArgs` stays as the store sent it. The three keys below replace any of the
    // same name in it.
    auto args = GameData::postArgs;
    args["openid"] = asAccount() ? login.username.value_or("") : device;
    args["source"] = asAccount() ? "regist" : "local";
    args["token"] = asAccount() ? login.password.value_or("") : deviceToken(device);
    return args;
}

void LoginWindow::askForServers() { requestServers(); }

void LoginWindow::requestServers() {
    WindowManager::gi().showWaiting();
    auto args = identity();
    args["platcode"] = channel().getPlatCode();
    HttpRequest::getInstance().requestWeb_Get(*this, GameData::loginServer(), {args.begin(), args.end()},
                                              [this](const std::string& reply) { serversCame(reply); });
}

void LoginWindow::serversCame(const std::string& reply) {
    // Words without a brace count as a refusal only while the account is asking.
    const bool refused = asAccount() && reply.find('{') == reply.npos;
    const bool unknown = refused && reply == "error no registed user";
    // `exchange` keeps this result and yields the one before, so `again` needs two refusals in a
    // row. After a first refusal in other words than the known ones, the flag is set and the reply
    // goes on to `take`; after the second, the device asks instead. Any reply that is no refusal
    // clears the flag.
    const bool again = std::exchange(accountRefused_, refused) && refused;
    if (unknown || again) {
        // The web server does not take this account: the device can still play.
        if (unknown) ConfigManager::setUserLoginInfo("", "", "");
        // This also ends the round: with `local` set, the next reply can't count as refused, so
        // the request is not repeated from here again.
        loginWay = older::LoginWay::local;
        return requestServers();
    }
    if (!take(reply)) offerAnotherTry();
}

void LoginWindow::offerAnotherTry() {
    const auto box = std::make_shared<View>("tuichu_ui");
    box->text("tf_title", Locales::Get("提示"));
    box->text("content_txt", Locales::Get("网络环境不好，请您保持良好的网络环境重试连接。"));
    panel().detach();
    offerRetry(box, box->child("btn_1"), Locales::Get("点击重试"));
}

// ---- The panels ----

void LoginWindow::ready() { isUserOpen_ ? showAccountPanel() : showEnterPanel(); }

void LoginWindow::showEnterPanel() {
    usePanel("newLoginMc");
    if (channel().getPlatCode() == PlatformManager::CMCC) {
        constexpr double gap = 10;
        panel().art().gotoFrame("menu");
        const rt::Node& enter = panel().child("enter");
        // Just below the enter button: at y 300 and a height of 60, the menu button stands at 370.
        GameMenu& menu = panel().make<GameMenu>(enter.y() + enter.height() + gap);
        menu.create();
        // The flag is static and may still be set from elsewhere, so it is cleared before the menu
        // can be opened.
        menu.setHasKuai(false);
    }
    panel().button("enter", Locales::Get("进入游戏"), [this] { enterGame(); });
    showPanel(road().fadeIn);
}

void LoginWindow::showAccountPanel() {
    usePanel("denglu_ui");
    panel().art().gotoFrame(PlatAdapt::canRegist() ? "accounts" : "play");
    panel().button("btn_play", Locales::Get("进入游戏"), [this] { enterGame(); });
    if (PlatAdapt::canRegist()) {
        panel().button("btn_login", Locales::Get("登录"), [this] { openForm(AccountForm::login); });
        panel().button("btn_regist", Locales::Get("注册"), [this] { openForm(AccountForm::regist); });
    }
    namePlayer();
    showPanel();
    // This also comes up when the account was refused and the device took over in `serversCame`.
    if (!asAccount()) openForm(AccountForm::login);
}

void LoginWindow::namePlayer() {
    // The `CHOSEN` listener calls this whichever panel is up, so a panel without this title is
    // left alone.
    if (!panel().find("tf_title")) return;
    const bool named = asAccount() && channel().getPlatName() != "AppStore_tw";
    panel().text("tf_title", named ? ConfigManager::getUserLoginInfo().username.value_or("") : "");
    panel().show("title_ground", named);
    panel().button("btn_play").setText(Locales::Get(quickStart_ ? "快速开始" : "进入游戏"));
}

void LoginWindow::openForm(AccountForm::Type type) {
    const auto form = std::make_shared<older::RegistWindow>(road(), loginWay);
    form->setType(type);
    // After a failed login it is the device that plays.
    on(*form, LEFT, [this] { namePlayer(); });
    WindowManager::gi().addWindow(form, false, true);
}

// ---- Into the game ----

void LoginWindow::enterGame() {
    if (!mayEnter()) return;
    auto args = identity();
    args["os"] = rt::Device::gi().system();
    args["deviceId"] = deviceId();
    args["serverid"] = GameData::serverId;
    if (road().namesChannel) args["platcode"] = channel().getPlatCode();
    // The token stands at the end.
    const auto token = args.extract("token");
    HttpRequest::Variables query(args.begin(), args.end());
    // `identity` sets "token" in either case, so the extracted node is not empty and may be read.
    // Left in the map, it would stand in the order of the keys.
    query.emplace_back(token.key(), token.mapped());
    // The connection logs in again with the same words.
    GameData::loginPostArg = "?" + rt::Http::encoded(query);
    // The query is already part of the address, hence the empty arguments.
    enter(GameData::loginServer() + GameData::loginPostArg, {}, true);
}

// ---- The plain build ----

LoginWindow_new::LoginWindow_new(bool isUserOpen) : LoginWindow(LoginRoad::OLDER_PLAIN, isUserOpen) {
    quickStart_ = false;
}

// A request begun here goes out as the account. The fallback in `serversCame` calls
// `requestServers` directly, since coming through here would set the account again and undo the
// change to the device.
void LoginWindow_new::askForServers() {
    loginWay = older::LoginWay::regist;
    LoginWindow::askForServers();
}

std::string LoginWindow_new::versionText() const { return GameData::dc->version(); }
