/*
 * Covers the display with a single shared picture over a dark ground. showIn rebuilds both inside
 * the given holder and stores the chosen path, which drop needs later to dispose of the same
 * asset.
 */
#include "app/LoadingPicture.h"

#include "app/Edition.h"
#include "app/GameData.h"
#include "manager/AssetManager.h"

LoadingPicture& LoadingPicture::gi() {
    static auto& instance = *new std::shared_ptr<LoadingPicture>(new LoadingPicture);
    return *instance;
}

std::string LoadingPicture::pathFor(rt::Size screen) {
    const std::string folder = Edition::gi().adapter == "cmcc" ? "cmcc_loading/" : "";
    if (screen == rt::Size{768, 1024} || screen == rt::Size{1536, 2048}) return folder + "768x1024.jpg";
    // A screen of 640x960 has the ratio 1.5, which is not above the limit, and gets 640x960.jpg;
    // 640x1136 has 1.775 and gets the taller one.
    return folder + (screen.height / screen.width > 1.5 ? "640x1136.jpg" : "640x960.jpg");
}

void LoadingPicture::showIn(rt::Node& holder, rt::Size screen, const std::function<void()>& done) {
    holder.addAt(shared_from_this(), 0);
    removeAll();
    const rt::Rect area{0, 0, screen.width, screen.height};
    setMask(area);
    make<rt::Shape>(area, rt::Color::rgb(0x1a0d0a));
    auto& picture = make<rt::Node>();
    const auto resizeBg = [&picture, screen, done] {
        // Taking the larger ratio leaves no bare edge; what sticks out is cut by the mask.
        // Centring comes second because it uses the scaled size.
        picture.setScale(std::max(screen.width / picture.width(), screen.height / picture.height()));
        picture.setPosition({(screen.width - picture.width()) / 2, (screen.height - picture.height()) / 2});
        if (done) done();
    };
    path_ = pathFor(screen);
    AssetManager::getInstance().getAsset(path_, picture, resizeBg, {.missing = done});
}

void LoadingPicture::drop() {
    removeAll();
    detach();
    AssetManager::getInstance().disposeAsset(GameData::assetURL + path_);
}
