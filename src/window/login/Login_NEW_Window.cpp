#include "window/login/Login_NEW_Window.h"

#include <nlohmann/json.hpp>

#include "Tool/email/EmailToolManager.h"
#include "Tool/facebook/FacebookToolManager.h"
#include "Tool/platform/PlatformManager.h"
#include "Tool/push/PushNotification.h"
#include "app/GameData.h"
#include "app/GameMain.h"
#include "manager/AssetManager.h"
#include "manager/ConfigManager.h"
#include "manager/SoundManager.h"
#include "manager/TextTipManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "runtime/Device.h"
#include "transport/Transport.h"
#include "util/HttpRequest.h"
#include "util/Locales.h"
#include "util/Log.h"
#include "util/MoviClipUtil.h"
#include "window/login/RegistWindow.h"
#include "window/login/RemindBind.h"
#include "window/login/SelectSvrWindow.h"

Login_NEW_Window& Login_NEW_Window::gi() { return *WindowManager::single<Login_NEW_Window>(); }

Login_NEW_Window::Login_NEW_Window() : panel_(std::make_shared<View>("login_ui")) {
    name = "Login_NEW_Window";
    wire();
    on(WindowManager::gi(), SelectSvrWindow::CHOSEN, [this](const rt::ParamEvent& event) {
        showAsset();
        if (const int* id = event.get<int>()) showServer(*id);
    });
    on(WebManager::gi(), WebManager::REQUEST_FAILED, [this] { entering_ = false; });
}

void Login_NEW_Window::wire() {
    View& panel = *panel_;
    MoviClipUtil::goToPlatFormFrame(panel.art());
    panel.button("account.btn_login", Locales::Get("登录"),
                 [this] { RemindBind::gi().changeAccountWindow([this] { openForm(false); }); });
    panel.button("account.btn_regist", Locales::Get("注册"), [this] { openForm(true); });
    panel.button("btn_selectServer", [this] { openServers(); });
    panel.button("enter", Locales::Get("进入游戏"), [this] { enter(); });
    panel.text("btn_selectServer.tf_change", Locales::Get("换区"));
    panel.hide("btn_selectServer.newlogo");
    panel.hide("btn_selectServer.hot");

    const bool social = PlatformManager::getInstance().getFlagByAttr(PlatExtrFlag::SUPORTFB);
    for (const char* part : {"fbBtn", "fbLogoBtn", "mailLogoBtn"}) panel.show(part, social);
    if (!social) return;
    panel.button("fbBtn", [this] { RemindBind::gi().changeAccountWindow([this] { loginWithFacebook(); }); });
    panel.button("fbLogoBtn", [] { rt::Device::gi().open(GameData::FACEBOOKHOMEPAGE); });
    panel.button("mailLogoBtn", [] { EmailToolManager::gi().readyToSend(Locales::Get("联系客服")); });
}

// ---- From the first request to a screen that takes taps ----

void Login_NEW_Window::shown() {
    takePicture();
    if (std::exchange(started_, true)) return;
    WindowManager::gi().showWaiting();
    showStoredLogin();
    askForServers();
}

void Login_NEW_Window::hidden() { rt::stopTweens(panel_->child("glow")); }

void Login_NEW_Window::takePicture() {
    GameMain& game = GameMain::gi();
    if (!game.loginBg) game.loginBg = std::make_shared<rt::Node>();
    const std::shared_ptr<rt::Node> picture = game.loginBg;
    addAt(picture, 0);
    if (picture->childCount() > 0) return;
    AssetManager::getInstance().getAsset(
        game.bgUrl, *picture, [&place = *picture] { GameMain::fitWidth(place, GameData::gamesize); });
}

void Login_NEW_Window::showStoredLogin() {
    const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
    if (!login.saved()) {
        setUserInfo(deviceId(), "", "quickStart");
        return showStoredLogin();
    }
    const std::string& way = *login.way;
    if (way == "quickStart") setName(Locales::Get("游客"));
    if (way == "account") setName(login.username.value_or(""));
    // Such a login keeps the player's name where others keep their credential.
    if (way == "facebook") setName(login.password.value_or(""));
    if (way == "wandoujia") setName(GameData::platUserName);
    setLogRegVisible(way == "quickStart");
}

void Login_NEW_Window::askForServers() {
    const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
    HttpRequest::getInstance().requestWeb_Get(*this, GameData::serverListURL(),
                                              {{"userName", login.username.value_or("")},
                                               {"qudao", PlatformManager::getInstance().getPlatName()},
                                               {"way", login.way.value_or("")}},
                                              [this](const std::string& reply) { serversCame(reply); });
}

void Login_NEW_Window::serversCame(const std::string& reply) {
    constexpr double pause = 5;
    const auto info = ServerInfo::read(reply);
    const bool outdated = info && info->version > GameData::appVersion() &&
                          PlatformManager::getInstance().getFlagByAttr(PlatExtrFlag::FORCEUPDATE);
    if (!outdated && (!info || info->servers.empty())) {
        TextTipManager::gi().addTip(Locales::Get("进入游戏出错"));
        after(pause, [this] { askForServers(); });
        return;
    }
    info_ = *info;
    info_.use();
    if (outdated) {
        WindowManager::gi().hideWaiting();
        return WindowManager::gi().showForceUpdate();
    }
    showStoredLogin();
    showServer(info->lastServerId);
    loader_.load([this] { ready(); });
}

void Login_NEW_Window::showServer(int id) {
    const ServerEntry* server = info_.server(id);
    if (!server) return;
    GameData::serverId = std::to_string(server->id);
    panel_->text("btn_selectServer.srvName", server->name);
    panel_->text("btn_selectServer.num", server->number());
}

void Login_NEW_Window::ready() {
    WindowManager::gi().hideWaiting();
    add(panel_);
    panel_->setScale(GameData::scaleX);
    const double bottom = GameData::gamesize.y - panel_->height();
    panel_->setY(bottom + 60);
    panel_->setAlpha(0);
    tween(*panel_, 0.35).y(bottom).alpha(1);
    rt::Node& glow = panel_->child("glow");
    tween(glow, 1.4).alpha(0.35).ease(rt::ease::quadInOut).repeat(0, true);

    auto& version = make<rt::TextField>(
        rt::Rect{0, 0, 300, 24},
        rt::TextFormat{.size = 18, .color = rt::Color::rgb(0xffffff), .outlineWidth = 1.5});
    version.name = "version";
    version.setText(GameData::dc->version());
    version.setScale(GameData::scaleX);
    version.setPosition({6, 4});
    version.setTouchable(false);
}

// ---- Who plays ----

void Login_NEW_Window::setUserInfo(const std::string& user, const std::string& credential,
                                   const std::string& way) {
    ConfigManager::setUserLoginInfo(user, credential, way);
}

void Login_NEW_Window::setName(std::string_view player) { panel_->text("account.tf", player); }

void Login_NEW_Window::setLogRegVisible(bool visible) {
    panel_->frame("account", !visible ? "name" : GameData::userIsExist ? "login" : "both");
}

void Login_NEW_Window::showAsset() { panel_->setVisible(true); }

void Login_NEW_Window::openForm(bool fresh) {
    const auto& form = WindowManager::single<RegistWindow>();
    form->setType(fresh ? RegistWindow::regist : RegistWindow::login);
    panel_->setVisible(false);
    WindowManager::gi().addWindow(form, false, true);
}

void Login_NEW_Window::openServers() {
    const ServerEntry* current = info_.server(std::atoi(GameData::serverId.c_str()));
    if (!current) return;
    const auto& chooser = WindowManager::single<SelectSvrWindow>();
    chooser->setServerList(info_.servers, *current);
    panel_->setVisible(false);
    WindowManager::gi().addWindow(chooser);
}

void Login_NEW_Window::loginWithFacebook() {
    IFacebookTool& tool = FacebookToolManager::gi();
    tool.logout();
    tool.login([this, &tool] {
        tool.verify([this](const std::optional<FbObject>& user) {
            WindowManager::gi().hideWaiting();
            const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
            if (user) {
                setUserInfo(user->id, user->name, "facebook");
                setName(user->name);
                setLogRegVisible(false);
            } else if (login.way != "facebook" || login.username.value_or("").empty()) {
                TextTipManager::gi().addTip(Locales::Get("Facebook登录失败"));
            }
        });
    });
}

// ---- Into the game ----

void Login_NEW_Window::enter() {
    // Once the game server has accepted the player, his state is on its way.
    if (WindowManager::gi().waiting() || (entering_ && Transport::gi().authenticated())) return;
    entering_ = true;
    WindowManager::gi().showWaiting();
    HttpRequest::getInstance().requestWeb_Get(*this, GameData::getEnterGameURL(), enterGameArgs(),
                                              [this](const std::string& reply) { entered(reply); });
}

void Login_NEW_Window::entered(const std::string& reply) {
    const auto entry = EnterReply::read(reply);
    if (!entry) {
        WindowManager::gi().hideWaiting();
        Log::log({{"webstate", "enterfail"}});
        return TextTipManager::gi().addTip(EnterReply::fault(reply));
    }
    entry->use();
    if (ConfigManager::getUserLoginInfo().way == "quickStart" && !entry->guestName.empty())
        setUserInfo(entry->guestName, "", "quickStart");
    PushNotification::gi().push();
    WebManager::gi().setup();
    SoundManager::getInstance().switchBgMusic(false);
    Log::log({{"webstate", "entersuccess"}});
}

void openLogin() { WindowManager::gi().addDirect(WindowManager::single<Login_NEW_Window>()); }
