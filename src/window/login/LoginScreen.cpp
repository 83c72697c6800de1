#include "window/login/LoginScreen.h"

#include <nlohmann/json.hpp>

#include "Tool/Log.h"
#include "Tool/platform/PlatformManager.h"
#include "Tool/platform/accountSys/AccountManager.h"
#include "Tool/push/PushNotification.h"
#include "app/GameData.h"
#include "app/LoadingPicture.h"
#include "manager/ConfigManager.h"
#include "manager/SoundManager.h"
#include "manager/TextTipManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/PayData.h"
#include "transport/Transport.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/login/RegistWindow.h"
#include "window/login/SelectSvrWindow.h"

LoginScreen::LoginScreen(std::string_view panel) : panel_(std::make_shared<View>(panel)) {
    on(WindowManager::gi(), SelectSvrWindow::CHOSEN, [this](const rt::ParamEvent& event) {
        showAsset();
        if (const int* id = event.get<int>()) showServer(*id);
    });
    on(WebManager::gi(), WebManager::REQUEST_FAILED, [this] { entering_ = false; });
}

// ---- What is seen ----

void LoginScreen::shown() {
    LoadingPicture::gi().showIn(*this, {GameData::gamesize.x, GameData::gamesize.y});
    if (!std::exchange(started_, true)) begin();
}

void LoginScreen::hidden() {
    if (rt::Node* glow = panel_->find("glow")) rt::stopTweens(*glow);
}

void LoginScreen::showVersion(std::string_view version) {
    auto& label = make<rt::TextField>(
        rt::Rect{0, 0, 300, 24},
        rt::TextFormat{.size = 18, .color = rt::Color::rgb(0xffffff), .outlineWidth = 1.5});
    label.name = "version";
    label.setText(version);
    label.setScale(GameData::scaleX);
    label.setPosition({6, 4});
    label.setTouchable(false);
}

void LoginScreen::raise() {
    add(panel_);
    panel_->setScale(GameData::scaleX);
    const double bottom = GameData::gamesize.y - panel_->height();
    panel_->setY(bottom + 60);
    panel_->setAlpha(0);
    tween(*panel_, 0.35).y(bottom).alpha(1);
    rt::Node& glow = panel_->child("glow");
    rt::stopTweens(glow);
    glow.setAlpha(1);
    tween(glow, 1.4).alpha(0.35).ease(rt::ease::quadInOut).repeat(0, true);
}

void LoginScreen::offerStoreLogin(std::string_view label) {
    panel_->art().gotoFrame("login");
    panel_->button("qqenter", label, [this] {
        WindowManager::gi().showWaiting();
        AccountManager::getInstance().startLogin(*this, [this] {
            panel_->detach();
            askForServers();
        });
    });
    raise();
}

// ---- The servers ----

bool LoginScreen::take(const std::optional<ServerInfo>& info) {
    const bool outdated = info && info->version > GameData::appVersion() &&
                          PlatformManager::getInstance().getFlagByAttr(PlatExtrFlag::FORCEUPDATE);
    if (!outdated && (!info || info->servers.empty())) return false;
    info_ = *info;
    info_.use();
    if (outdated) {
        WindowManager::gi().hideWaiting();
        WindowManager::gi().showForceUpdate();
        return true;
    }
    // The web server may have been away when the program first asked.
    if (GameData::realCharge) PayData::gi().setPayData();
    loader_.load([this] {
        WindowManager::gi().hideWaiting();
        ready();
        showServer(info_.lastServerId);
    });
    return true;
}

void LoginScreen::askLater() {
    constexpr double pause = 5;
    showTip("进入游戏出错");
    after(pause, [this] { askForServers(); });
}

void LoginScreen::askForServers() {
    const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
    HttpRequest::getInstance().requestWeb_Get(*this, GameData::serverListURL(),
                                              {{"userName", login.username.value_or("")},
                                               {"qudao", PlatformManager::getInstance().getPlatName()},
                                               {"way", login.way.value_or("")}},
                                              [this](const std::string& reply) {
                                                  if (!take(ServerInfo::read(reply))) askLater();
                                              });
}

void LoginScreen::offerRetry(std::string_view why, std::string_view label) {
    WindowManager::gi().hideWaiting();
    if (!retry_) {
        retry_ = std::make_shared<Window>("tuichu_ui");
        retry_->name = "Retry";
        retry_->text("tf_title", Locales::Get("提示"));
        ViewManager::changeScale(*retry_, 0, true);
    }
    retry_->text("content_txt", why);
    retry_->button("btn_1", label, [this] {
        retry_->detach();
        askForServers();
    });
    add(retry_);
}

void LoginScreen::showServer(int id) {
    const ServerEntry* server = info_.server(id);
    if (!server) return;
    GameData::serverId = std::to_string(server->id);
    panel_->text("btn_selectServer.srvName", server->name);
    panel_->text("btn_selectServer.num", server->number());
    panel_->text("btn_selectServer.tf_change", Locales::Get("换区"));
    panel_->show("btn_selectServer.newlogo", marks_ && server->isNew);
    panel_->show("btn_selectServer.hot", marks_ && !server->isNew);
}

void LoginScreen::openServers() {
    const ServerEntry* current = info_.server(std::atoi(GameData::serverId.c_str()));
    if (!current) return;
    const auto& chooser = WindowManager::single<SelectSvrWindow>();
    chooser->setServerList(info_.servers, *current);
    panel_->setVisible(false);
    WindowManager::gi().addWindow(chooser);
}

void LoginScreen::openForm(const std::shared_ptr<RegistWindow>& form, bool fresh) {
    form->setType(fresh ? RegistWindow::regist : RegistWindow::login);
    form->left = [this] { showAsset(); };
    panel_->setVisible(false);
    WindowManager::gi().addWindow(form, false, true);
}

// ---- Into the game ----

bool LoginScreen::mayEnter() const {
    // Once the game server has accepted the player, his state is on its way.
    return !WindowManager::gi().waiting() && !(entering_ && Transport::gi().authenticated());
}

void LoginScreen::enter(const std::string& url, const HttpRequest::Variables& args, bool post) {
    entering_ = true;
    WindowManager::gi().showWaiting();
    HttpRequest& web = HttpRequest::getInstance();
    const auto send = post ? &HttpRequest::requestWeb_Post : &HttpRequest::requestWeb_Get;
    constexpr int patience = 60000;
    (web.*send)(
        *this, url, args, [this](const std::string& reply) { answered(reply); }, patience, false);
}

void LoginScreen::answered(const std::string& reply) {
    const auto entry = EnterReply::read(reply);
    if (!entry) {
        WindowManager::gi().hideWaiting();
        Log::log({{"webstate", "enterfail"}});
        return TextTipManager::gi().addTip(EnterReply::fault(reply));
    }
    entry->use();
    PushNotification::gi().push();
    WebManager::gi().setup();
    entered(*entry);
    SoundManager::getInstance().switchBgMusic(false);
    Log::log({{"webstate", "entersuccess"}});
}
