#pragma once

#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "runtime/Picture.h"

/// The root of all that is shown: starts the game step by step, holds the layers, follows the device's life.
class GameMain : public rt::Node {
public:
    static GameMain& gi();

    /// The loading picture; a login window may take it over as its background.
    std::shared_ptr<rt::Node> loginBg;
    std::string bgUrl;

    /// The background behind every scene.
    std::shared_ptr<rt::Node> bg;
    std::shared_ptr<rt::Node> sceneLayer, uiLayer, windowLayer;

    /// The loading picture that suits a screen best, and how it fills it.
    static std::string loadingPicture(rt::Size screen);
    static void fitWidth(rt::Node& picture, rt::Point screen);

    /// Brings the content back to its place after a soft keyboard had moved it.
    static void resetGameContent(std::function<void()> done = {});
    static void upGameContent(std::function<void()> done = {}) { resetGameContent(std::move(done)); }

    /// Waits for the next login, which leads to the home scene.
    void addLoginEvent();

protected:
    void arrived() override;

private:
    GameMain() = default;

    // The start, in this order; each step leads to the next one.
    void measure();
    void showLoadingPicture();
    void pictureArrived();
    void loginToChannel();
    void loadTexts();
    void buildLayers();
    void followDevice();

    void onLogin();
    void removeSpinner();
    void backKey();
    void silence();
    void soundAsStored();
    void exitGame();
    void activated();

    std::shared_ptr<rt::Node> gameContent_, tipLayer_;
    std::shared_ptr<rt::Clip> spinner_;
    rt::Clock::Call soundReturn_ = 0;
};
