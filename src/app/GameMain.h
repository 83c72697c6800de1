#pragma once

#include "app/LoadingPicture.h"
#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "runtime/Picture.h"

/// The root of all that is shown: starts the game step by step, holds the layers, follows the device's life.
class GameMain : public rt::Node {
public:
    static GameMain& gi();

    /// The background behind every scene.
    std::shared_ptr<rt::Node> bg;
    std::shared_ptr<rt::Node> sceneLayer, uiLayer, windowLayer;

    /// Brings the content back to its place after a soft keyboard had moved it.
    static void resetGameContent(std::function<void()> done = {});
    static void upGameContent(std::function<void()> done = {}) { resetGameContent(std::move(done)); }

    /// Waits for the next login, which leads to the home scene.
    void addLoginEvent();
    /// Has home painted while the player looks at the login screen.
    void prepareHome();
    /// From now on the sound comes back when the program does.
    void addActiveHander();

    // Not called by the game.
    /// The loading picture and its path.
    rt::Node& _loginBg = LoadingPicture::gi();
    std::string _bgUrl;

protected:
    void arrived() override;

private:
    GameMain() = default;

    // The start, in this order; each step leads to the next one.
    void measure();
    /// The loading picture.
    void preInit();
    /// The channel's own login.
    void init();
    void initLocales();
    void initUI();
    void followDevice();

    void onLogin();
    void removeSpinner();
    /// The back key.
    void StageKeyDown();
    void silence();
    void soundAsStored();
    void exitGame();
    void activated();

    std::shared_ptr<rt::Node> gameContent_, tipLayer_, daysWindows_;
    std::shared_ptr<rt::Clip> spinner_;
    rt::Clock::Call soundReturn_ = 0;
};
