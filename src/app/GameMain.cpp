/*
 * Takes the game from its first appearance on the stage to the home scene, then follows the
 * device's events. The start is a chain in which each step calls the next when it is done:
 * `arrived`, `preInit`, `init` with the login of the channel or tester, and `initLocales`, which
 * builds the interface and opens the game's login. LOGIN_COMPLETE then leads to `onLogin`, which
 * shows the bars and the home scene. Since steps wait for callbacks, code that needs texts or
 * layers belongs after the step that makes them.
 */
#include "app/GameMain.h"

#include "Tool/mycard/MyCard.h"
#include "Tool/platform/PlatformManager.h"
#include "Tool/platform/accountSys/AccountManager.h"
#include "app/DebugOverlay.h"
#include "app/GameData.h"
#include "app/connectFace.h"
#include "commonUI/UIBottom.h"
#include "commonUI/UITopNotice.h"
#include "commonUI/UIUserInfo.h"
#include "manager/ConfigManager.h"
#include "manager/ScenesManager.h"
#include "manager/SoundManager.h"
#include "manager/TextTipManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/PayData.h"
#include "runtime/Device.h"
#include "runtime/Screen.h"
#include "runtime/Stage.h"
#include "runtime/Tween.h"
#include "scenes/home/Shouye.h"
#include "util/DataUtil.h"
#include "util/LocalNotificationHelper.h"
#include "util/Locales.h"
#include "window/login/GMLoginWindow.h"
#include "window/login/LoginScreen.h"

namespace {

/// After a return, in seconds.
constexpr double soundDelay = 1;

// Added last among the parent's children, so the order of the calls decides which layer lies on
// top.
std::shared_ptr<rt::Node> layer(rt::Node& parent, std::string_view name) {
    auto made = std::make_shared<rt::Node>();
    made->name = name;
    parent.add(made);
    return made;
}

}  // namespace

GameMain& GameMain::gi() {
    // Held by a shared pointer because Document adds it through `shared_from_this`, and never
    // destroyed, so it outlives the stage's own reference.
    static auto& instance = *new std::shared_ptr<GameMain>(new GameMain);
    return *instance;
}

// ---- The start ----

void GameMain::arrived() {
    name = "GameMain";
    rt::Device::gi().keepAwake(true);
    // Comes before the channel's `init`, whose callback may run at once and already needs the
    // sizes.
    measure();
    ConfigManager::setup();
    // The channel says where data and texts lie.
    PlatformManager::getInstance().init([this] { preInit(); });
}

void GameMain::measure() {
    rt::Clock::gi().setFrameRate(GameData::frameRate);
    GameData::gameStage = stage();
    rt::Screen::gi().keepStageSize();
    const rt::Size screen = stage()->size();
    GameData::xMode = screen == rt::Size{1536, 2048};
    // A screen of 1536 × 2048 gives a factor of 2 and a `gamesize` of 768 × 1024, hence `scaleX`
    // 1.2, `scaleY` about 1.07 and `proportion` about 1.33.
    const double factor = GameData::xMode ? 2 : 1;
    setScale(factor);
    GameData::gamesize = {screen.width / factor, screen.height / factor};
    GameData::scaleX = GameData::gamesize.x / GameData::design.width;
    GameData::scaleY = GameData::gamesize.y / GameData::design.height;
    GameData::proportion = GameData::gamesize.y / GameData::gamesize.x;
}

void GameMain::preInit() {
    spinner_ = std::make_shared<rt::Clip>("loadingMc");
    add(spinner_);
    spinner_->setScale(GameData::scaleX);
    spinner_->setPosition(
        {(GameData::gamesize.x - spinner_->width()) / 2, (GameData::gamesize.y - spinner_->height()) / 2});
    spinner_->play();
    // It is decoration: the start goes on without it.
    const rt::Size screen{GameData::gamesize.x, GameData::gamesize.y};
    _bgUrl = LoadingPicture::pathFor(screen);
    LoadingPicture::gi().showIn(*this, screen, [this] { init(); });
}

void GameMain::init() {
    // `windowLayer` does not exist yet, so a window of this stage stands on GameMain itself;
    // `initUI` sets the final layer.
    WindowManager::gi().setLayer(*this);
    const auto next = [this] { initLocales(); };
    PlatformManager& channel = PlatformManager::getInstance();
    if (GameData::GMmode) {
        // Subscribed before the window is made, so that its end can't be missed.
        ViewManager::gi().once(GMLoginWindow::COMPLETE, *this, next);
        make<GMLoginWindow>();
    } else if (PlatAdapt::plaType() == 1 && channel.loginAtStart()) {
        // The start waits here until a login succeeds, as AccountManager repeats the refused ones.
        // `startGame` below asks only once.
        AccountManager::getInstance().startLogin(*this, next);
    } else if (PlatAdapt::plaType() == 0 && channel.getPlatCode() == PlatformManager::CMCC) {
        AccountManager::getInstance().startGame(next);
    } else {
        next();
    }
}

void GameMain::initLocales() {
    Locales::lang = GameData::dc->lang();
    Locales::Setup([this] {
        // Has to come before `openLogin`: it sets the layer for windows and subscribes to
        // LOGIN_COMPLETE.
        initUI();
        openLogin();
        soundAsStored();
        DataUtil::firstGoIn = true;
        removeSpinner();
        PayData::gi().setPayData();
        // Comes last, so that the back key and the return to the game find the interface and texts
        // in place.
        followDevice();
    });
}

void GameMain::initUI() {
    gameContent_ = std::make_shared<rt::Node>();
    gameContent_->name = "gameContent";
    // Put at the bottom, so that the spinner added in `preInit` stays visible above it.
    addAt(gameContent_, 0);
    // From bottom to top: scenes, bars, windows, tips. Another order would let bars cover windows.
    sceneLayer = layer(*gameContent_, "sceneLayer");
    uiLayer = layer(*gameContent_, "uiLayer");
    // No way leads into the game but the login.
    uiLayer->setVisible(false);
    windowLayer = layer(*gameContent_, "windowLayer");
    tipLayer_ = layer(*gameContent_, "tipLayer");
    if (GameData::debug) gameContent_->make<DebugOverlay>();

    TutorialManager::gi().setLayer(*this);
    ScenesManager::gi().setRoot(*sceneLayer);
    // Replaces GameMain as the place for windows, which now lie below the tips.
    WindowManager::gi().setLayer(*windowLayer);

    bg = std::make_shared<rt::Clip>("board_full_image");
    // Position 0 puts the picture behind `sceneLayer`, which was added earlier.
    gameContent_->addAt(bg, 0);
    UIManager::gi().initUI(*uiLayer);
    // It stands on the bottom bar and reaches the upper edge of any screen.
    const double high = GameData::gamesize.y - UIManager::gi().getBottomHeight();
    // The larger factor wins, so that width and height are both covered. With a screen of 640 ×
    // 960, a bar of 100 and a picture 800 high, `high` is 860 and the scale is max(1, 1.075) =
    // 1.075.
    bg->setScale(std::max(GameData::scaleX, high / bg->height()));
    bg->setPosition({(GameData::gamesize.x - bg->width()) / 2, high - bg->height()});
    TextTipManager::gi().setLayer(*tipLayer_);
    connectFace();
    addLoginEvent();
}

void GameMain::removeSpinner() {
    // May be called twice: after `initLocales` has removed the spinner, the call in `onLogin`
    // finds nothing to do.
    if (spinner_) spinner_->detach();
    spinner_.reset();
}

// ---- The login ----

void GameMain::addLoginEvent() {
    WebManager::gi().on(WebManager::LOGIN_COMPLETE, *this, [this] { onLogin(); });
}

// Prepares ahead of time what the player sees right after the login. It uses the layers and bars,
// so `initUI` must have run.
void GameMain::prepareHome() {
    rt::Stage& stage = rt::Stage::gi();
    // Kept as a member to hold the three drawings until `onLogin` lets go of them.
    daysWindows_ = std::make_shared<rt::Node>();
    for (const auto drawing : {"board_large_msg_xiangxi", "login_gift_ui", "login_calendar_ui"})
        daysWindows_->make<rt::Clip>(drawing);
    stage.prepare(daysWindows_, *windowLayer);
    const UIManager& bars = UIManager::gi();
    stage.prepare(bars.uiBottom, *uiLayer);
    stage.prepare(bars.uiTopNotice, *uiLayer);
    stage.prepare(bars.userInfo, *uiLayer);
    stage.prepare(ScenesManager::gi().built<Shouye>(), *sceneLayer);
}

void GameMain::onLogin() {
    // A later whole state, after a lost connection, leaves the player where he is.
    WebManager::gi().off(WebManager::LOGIN_COMPLETE, *this);
    removeSpinner();
    WindowManager::gi().hideWaiting();
    // Undoes the hiding in `initUI`: from here on the player is in the game.
    uiLayer->setVisible(true);
    daysWindows_.reset();
    stage()->keepPicture();
    ScenesManager::gi().addScene<Shouye>();
    // From now on a running tutorial blocks the back key in `StageKeyDown`.
    DataUtil::inGame = true;
    // Dropped only after the home scene has been added, so that there is no empty moment between
    // the two.
    LoadingPicture::gi().drop();
    PlatformManager& channel = PlatformManager::getInstance();
    if (channel.getFlagByAttr(PlatExtrFlag::ShowToolBar)) channel.platformObj().showToolBar();
}

// ---- The device ----

void GameMain::followDevice() {
    // Only here does leaving the game silence it and the back key count; the return to the game is
    // followed on all devices.
    if (GameData::getDeviceCode() == "android") {
        stage()->on(rt::Stage::DEACTIVATE, *this, [this] { silence(); });
        stage()->on(rt::Stage::KEY, *this, [this](const rt::ParamEvent& event) {
            if (const auto* key = event.get<rt::Key>(); key && *key == rt::Key::back) StageKeyDown();
        });
    }
    addActiveHander();
}

void GameMain::addActiveHander() {
    stage()->on(rt::Stage::ACTIVATE, *this, [this] { activated(); });
}

void GameMain::StageKeyDown() {
    // The content moves back to its place first, even if the key then has no other effect.
    resetGameContent();
    if (DataUtil::inGame && TutorialManager::gi().tutorialMode) return;
    PlatformManager& channel = PlatformManager::getInstance();
    // A channel with its own exit gets the key and the question below is not asked, otherwise the
    // player would have to confirm twice.
    if (channel.hasOwnExit()) return channel.exitGame();
    if (MyCard::isOpen) return;
    WindowManager::gi().openAlertWindow({.title = Locales::Get("主公，您好！"),
                                         .text = Locales::Get("您确定退出游戏？"),
                                         .onRight = [this] { exitGame(); },
                                         .right = Locales::Get("确定")});
}

void GameMain::silence() {
    // A return just before must not bring the sound back in the background.
    rt::Clock::gi().cancel(soundReturn_);
    // Nothing is remembered here, since `soundAsStored` reads the player's settings again.
    SoundManager::getInstance().music(false);
    SoundManager::getInstance().sfxSound(false);
}

void GameMain::soundAsStored() {
    SoundManager::getInstance().music(ConfigManager::getMusic());
    SoundManager::getInstance().sfxSound(ConfigManager::getSound());
}

void GameMain::activated() {
    PlatformManager::getInstance().activated();
    // During the tutorial the notifications stay as they are.
    if (!TutorialManager::gi().tutorialMode && GameData::getDeviceCode() != "pc")
        LocalNotificationHelper::getInstance().clearAllNotifications();
    // Two quick returns would otherwise leave two timers, and `silence` could cancel only the
    // later one, whose handle is kept.
    rt::Clock::gi().cancel(soundReturn_);
    soundReturn_ = rt::after(*this, soundDelay, [this] { soundAsStored(); });
}

void GameMain::exitGame() {
    silence();
    PlatformManager::getInstance().exitGame();
    // Quits in any case, as the channel's `exitGame` may do nothing: Platform_360 acts only when
    // the channel has its own exit.
    rt::Screen::gi().quit();
}

void GameMain::resetGameContent(std::function<void()> done) {
    rt::Node* content = gi().gameContent_.get();
    // Before `initUI` there is nothing to move, and `done` is dropped without a call, so no step
    // of the start may depend on it.
    if (!content) return;
    // Slides back to y 0 within 0.3 s; `done` is handed to the tween and not called here.
    tween(*content, 0.3).y(0).done(std::move(done));
}
