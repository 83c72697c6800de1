#include "app/brimvale.h"

#include "app/GameMain.h"
#include "manager/AssetManager.h"
#include "runtime/Clock.h"
#include "runtime/Stage.h"

void brimvale::arrived() {
    name = "brimvale";
    rt::Stage::gi().on(rt::Stage::RESIZE, *this, [this] { await(); });
    // The size at the start counts as the first one.
    await();
}

void brimvale::await() {
    showPicture();
    rt::Clock::gi().cancel(settled_);
    settled_ = rt::after(*this, 2, [this] {
        rt::Stage::gi().off(rt::Stage::RESIZE, *this);
        add(GameMain::gi().shared_from_this());
        // By then the game shows the same picture.
        rt::after(*this, 1, [this] { picture_->detach(); });
    });
}

void brimvale::showPicture() {
    if (picture_) picture_->detach();
    picture_ = std::make_shared<rt::Node>();
    add(picture_);
    const rt::Size screen = stage()->size();
    AssetManager::getInstance().getAsset(GameMain::loadingPicture(screen), *picture_, [this, screen] {
        GameMain::fitWidth(*picture_, {screen.width, screen.height});
    });
}
