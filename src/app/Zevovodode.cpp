#include "app/Zevovodode.h"

#include "app/GameMain.h"
#include "manager/AssetManager.h"
#include "runtime/Stage.h"

void Zevovodode::arrived() {
    constexpr double greeting = 0.5;
    name = "Zevovodode";
    rt::Stage::gi().on(rt::Stage::RESIZE, *this, [this] { await(); });
    showSplash();
    rt::after(*this, greeting, [this] {
        load_([this] {
            complete_ = true;
            await();
        });
    });
}

void Zevovodode::showSplash() {
    splash_ = std::make_shared<rt::Node>();
    splash_->name = "splash";
    add(splash_);
    const rt::Size screen = stage()->size();
    AssetManager::getInstance().getAsset(GameMain::loadingPicture(screen), *splash_, [this, screen] {
        splash_->setPosition({std::floor((screen.width - splash_->width()) / 2),
                              std::floor((screen.height - splash_->height()) / 2)});
    });
}

void Zevovodode::await() {
    rt::Clock::gi().cancel(settled_);
    settled_ = rt::after(*this, 2, [this] { start(); });
}

void Zevovodode::start() {
    if (!complete_) return;
    rt::Stage::gi().off(rt::Stage::RESIZE, *this);
    add(GameMain::gi().shared_from_this());
    // By then the game shows its own picture.
    rt::after(*this, 1, [this] { splash_->detach(); });
}
