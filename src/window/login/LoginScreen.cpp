/*
 * Carries the player from the server list into the game. `shown` starts an edition's `begin` once;
 * `askForServers` passes the reply to `take`, which stores the servers in `info_`, loads the data
 * and then calls the edition's `ready`. `enter` sends the login and `answered` either reports the
 * fault or goes on to `entered`. The chosen server lives in GameData::serverId, written by
 * `showServer` and read by `nowFuwuqi`. Two overlays, the waiting window and `entering_`, tell
 * `mayEnter` that an entry is under way.
 */
#include "window/login/LoginScreen.h"

#include <nlohmann/json.hpp>

#include "Tool/Log.h"
#include "Tool/email/EmailToolManager.h"
#include "Tool/platform/PlatformManager.h"
#include "Tool/platform/accountSys/AccountManager.h"
#include "Tool/push/PushNotification.h"
#include "app/GameData.h"
#include "app/GameMain.h"
#include "app/LoadingPicture.h"
#include "manager/ConfigManager.h"
#include "manager/SoundManager.h"
#include "manager/TextTipManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/PayData.h"
#include "net/core.h"
#include "runtime/Device.h"
#include "runtime/Numbers.h"
#include "transport/Transport.h"
#include "uiComponent/fitText.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/showTip.h"
#include "window/WaitingWindow.h"
#include "window/login/SelectSvrWindow.h"

LoginScreen::LoginScreen(const LoginRoad& road, std::string_view panel)
    : road_(road), entering_(std::make_shared<WaitingWindow>()), loader_(road.package) {
    usePanel(panel);
    entering_->name = "entering";
    // `openServers` only hides the panel, and this event brings it back. An event that carries no
    // id leaves the chosen server as it is.
    on(WindowManager::gi(), SelectSvrWindow::CHOSEN, [this](const rt::ParamEvent& event) {
        showAsset();
        if (const int* id = event.get<int>()) showServer(*id);
    });
    // `followState` works from the connection's present state alone, so it can be called at any of
    // these moments without knowing which one it was.
    on(WindowManager::gi(), WindowManager::CLOSED, [this] { followState(); });
    on(WebManager::gi(), WebManager::REQUEST_FAILED, [this] { followState(); });
}

// ---- What is seen ----

void LoginScreen::shown() {
    LoadingPicture::gi().showIn(*this, {GameData::gamesize.x, GameData::gamesize.y});
    // The flag is set before `begin` runs, so a later showing does not ask for the servers again.
    if (!std::exchange(started_, true)) begin();
}

void LoginScreen::hidden() { rt::stopTweens(panel_->child("glow")); }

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

void LoginScreen::standAtFoot(rt::Node& node) {
    constexpr double margin = 20;
    const double scale = GameData::scaleX;
    // Taken as unscaled, so each length below is multiplied by the scale. With x 10, width 500,
    // scale 2 and a screen 1200 wide, the node goes to (1200 - 1000) / 2 - 20 = 80, and its
    // drawing spans 100 to 1100.
    const rt::Rect drawn = node.bounds();
    node.setScale(scale);
    node.setPosition({(GameData::gamesize.x - drawn.width * scale) / 2 - drawn.x * scale,
                      GameData::gamesize.y - margin - (drawn.y + drawn.height) * scale});
}

void LoginScreen::usePanel(std::string_view symbol) {
    // The old panel has to leave the stage before its pointer is replaced, or it would stay
    // visible with nothing here to remove it. On the first call, from the constructor, there is
    // none.
    if (panel_) panel_->detach();
    panel_ = std::make_shared<View>(symbol);
    MoviClipUtil::goToPlatFormFrame(panel_->art());
}

void LoginScreen::showPanel(double fadeIn) {
    add(panel_);
    panel_->setScale(GameData::scaleX);
    // Its margin is part of the drawing, whose shade reaches the screen's edge.
    panel_->setY(GameData::gamesize.y - panel_->height());
    if (fadeIn > 0) {
        panel_->setAlpha(0);
        tween(*panel_, fadeIn).alpha(1);
    }
    rt::Node& glow = panel_->child("glow");
    // Ends the pulse of an earlier showing and starts from full alpha, so that two tweens don't
    // work on the same node.
    rt::stopTweens(glow);
    glow.setAlpha(1);
    tween(glow, 1.4).alpha(0.35).ease(rt::ease::quadInOut).repeat(0, true);
}

void LoginScreen::offerStoreLogin(std::string_view button, std::string_view label) {
    for (const char* part : {"btn_selectServer", "enter", "qqenter"}) panel_->show(part, part == button);
    panel_->button(button, label, [this] {
        WindowManager::gi().showWaiting();
        AccountManager::getInstance().startLogin(*this, [this] {
            // Takes the store button away while the servers are asked for; the edition's `ready`
            // has to call `showPanel` to bring the panel back.
            panel_->detach();
            askForServers();
        });
    });
    showPanel();
}

void LoginScreen::offerContact() {
    panel_->button("fbLogoBtn", [] { rt::Device::gi().open(GameData::FACEBOOKHOMEPAGE); });
    panel_->button("mailLogoBtn", [] { EmailToolManager::gi().readyToSend(Locales::Get("联系客服")); });
}

// ---- The servers ----

void LoginScreen::askForServers() {
    const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
    const HttpRequest::Variables args{{"userName", login.username.value_or("")},
                                      {"qudao", PlatformManager::getInstance().getPlatName()},
                                      {"way", login.way.value_or("")}};
    HttpRequest::getInstance().requestWeb_Get(*this, GameData::serverListURL(), args,
                                              [this](const std::string& reply) {
                                                  constexpr double pause = 5;
                                                  // False means a reply that could not be read or one
                                                  // without servers. The request then goes out again
                                                  // five seconds later, and so on until a reply is
                                                  // accepted.
                                                  if (take(reply)) return;
                                                  showTip("进入游戏出错");
                                                  after(pause, [this] { askForServers(); });
                                              });
}

// On false `info_` is untouched and the caller decides how to ask again. True means that the
// screen goes on, though not always to `ready`: an outdated program stops at the update window.
// That case is accepted even with an empty server list, while otherwise at least one server is
// needed.
bool LoginScreen::take(const std::string& reply) {
    const auto info = ServerInfo::read(reply, road_);
    // Takes both a higher version in the reply and the platform's FORCEUPDATE flag: version 5
    // against 4 without the flag goes on as usual.
    const bool outdated = info && info->version > GameData::appVersion() &&
                          PlatformManager::getInstance().getFlagByAttr(PlatExtrFlag::FORCEUPDATE);
    if (!outdated && (!info || info->fuwuqiArray.empty())) return false;
    info_ = *info;
    info_.use();
    if (outdated) {
        WindowManager::gi().hideWaiting();
        WindowManager::gi().showForceUpdate();
        return true;
    }
    // The web server may have been away when the program first asked.
    PayData::gi().setPayData();
    loader_.load([this] {
        WindowManager::gi().hideWaiting();
        ready();
        // Comes after `ready`, which may have exchanged the panel or moved it to another frame.
        // The server is shown last because it writes into that same panel.
        panel_->button("btn_selectServer", [this] { openServers(); });
        showServer(info_.lastServerId);
        // The tables have taken this frame's time.
        after(0, [] { GameMain::gi().prepareHome(); });
    });
    return true;
}

void LoginScreen::offerRetry(const std::shared_ptr<View>& box, rt::Node& button, std::string_view label) {
    WindowManager::gi().hideWaiting();
    // `retry_` is read at the tap, when the assignment below has long been made. The box goes
    // before the new request, so a second failure can offer one again.
    retryButton_.setData(button, label, [this] {
        retry_->detach();
        askForServers();
    });
    retry_ = box;
    retry_->name = "Retry";
    ViewManager::changeScale(*retry_, 0, true);
    add(retry_);
}

// Needs a serverId that is in the list, since the result of the search is dereferenced at once.
// `showServer` keeps to this by writing only ids that it has found.
const ServerEntry& LoginScreen::nowFuwuqi() const {
    return *info_.server(rt::leadingNumber(GameData::serverId));
}

void LoginScreen::showServer(int id) {
    // An unknown id leaves both the panel and GameData::serverId alone.
    const ServerEntry* server = info_.server(id);
    if (!server) return;
    GameData::serverId = std::to_string(server->fuwuqiId);
    const auto showName = [&](std::string_view path) {
        constexpr double size = 31, twoLines = 64;
        fitText(panel_->text(path), server->name, size, twoLines);
        // The name lies over the server button in one of the panels, so taps must pass through it.
        panel_->text(path).setTouchable(false);
    };
    // One panel writes over its server button, the others into it.
    if (panel_->find("tf_choice")) {
        panel_->text("tf_choice", Locales::Get("点击选区"));
        return showName("tf_fuwuqi_name");
    }
    showName("btn_selectServer.srvName");
    panel_->text("btn_selectServer.num", server->number());
    panel_->text("btn_selectServer.tf_change", Locales::Get("换区"));
    // With marks, one of the two logos shows, new or hot; without them, neither does.
    panel_->show("btn_selectServer.newlogo", road_.marks && server->isNew);
    panel_->show("btn_selectServer.hot", road_.marks && !server->isNew);
}

void LoginScreen::openServers() {
    const auto chooser = std::make_shared<SelectSvrWindow>();
    chooser->setServerList(fuwuqiArray(), nowFuwuqi());
    panel_->setVisible(false);
    WindowManager::gi().addWindow(chooser);
}

// ---- Into the game ----

bool LoginScreen::mayEnter() const { return !WindowManager::gi().waiting() && !entering_->parent(); }

void LoginScreen::enter(const std::string& url, const HttpRequest::Variables& args, bool post) {
    // Raised before the request goes out, because `mayEnter` turns a second tap away while it is
    // up.
    WindowManager::gi().showWaiting();
    HttpRequest& web = HttpRequest::getInstance();
    const auto heard = [this](const std::string& reply) { answered(reply); };
    post ? web.requestWeb_Post(*this, url, args, heard) : web.requestWeb_Get(*this, url, args, heard);
}

void LoginScreen::answered(const std::string& reply) {
    const auto entry = EnterReply::read(reply);
    if (!entry) {
        WindowManager::gi().hideWaiting();
        if (road_.logs) Log::log({{"webstate", "enterfail"}});
        // A network failure says nothing about the stored login, so `refused` is kept for real
        // answers.
        if (!isNetworkFailure(reply)) refused();
        return TextTipManager::gi().addTip(EnterReply::fault(reply, road_));
    }
    // `entered` runs after this and after isBindAccount is set, so an edition that sets the same
    // values has the last word.
    entry->use();
    if (!road_.namesGuest) GameData::isBindAccount = rt::leadingNumber(entry->last);
    entered(*entry);
    PushNotification::gi().push();
    WebManager::gi().setup();
    PlatformManager& channel = PlatformManager::getInstance();
    if (road_.tellsChannel && channel.getPlatCode() == "pps_android") channel.platformObj().enterGame();
    SoundManager::getInstance().switchBgMusic(false);
    if (road_.logs) Log::log({{"webstate", "entersuccess"}});
}

void LoginScreen::followState() {
    const Transport& line = Transport::gi();
    // Covers the login itself and the wait for the player's data after it. Off stage the overlay
    // is taken away as well, and the parent check below keeps it from being added twice.
    const bool entering = line.loggingIn() || line.awaits(protocol::SseUserData::packetType);
    if (!onStage() || !entering) return entering_->detach();
    if (!entering_->parent()) add(entering_);
}
