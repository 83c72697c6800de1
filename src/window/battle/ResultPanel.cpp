/*
 * Sets up the backdrop of a result screen and offers the effects that go with it. The constructor
 * fits the panel to the screen and records the height left over, which derived panels share out
 * through `spare()`. Ground and host are scaled on their own and lie behind the panel.
 */
#include "window/battle/ResultPanel.h"

#include "app/GameData.h"
#include "manager/MovieManager.h"
#include "util/Words.h"

ResultPanel::ResultPanel(std::string_view symbol, double height)
    : View(symbol),
      ground_(std::make_shared<rt::Clip>("resultBg")),
      host_(std::make_shared<rt::Clip>("result_host")) {
    const rt::Point screen = GameData::gamesize;
    const double scale = std::min(GameData::scaleX, screen.y / height);
    // In units of the panel: height 910 on a screen 1200 high at scale 1.2 leaves 1000 - 910 = 90.
    // If height sets the scale, nothing is left.
    spare_ = screen.y / scale - height;
    art().setScale(scale);
    art().setX((screen.x - GameData::design.width * scale) / 2);

    // Scaled, not drawn out: so few pixels are turned grey in no time.
    ground_->setScaleX(screen.x / ground_->width());
    ground_->setScaleY(screen.y / ground_->height());
    // On a tall screen the host comes nearer.
    host_->setScale(std::max(GameData::scaleX, screen.y / GameData::design.height));
    // Centred at the bottom edge, using the size after scaling.
    host_->setPosition({(screen.x - host_->width()) / 2, screen.y - host_->height()});
    addAt(ground_, 0);
    addAt(host_, 1);
}

void ResultPanel::greyGround() {
    ground_->setColorMatrix(BaseButton::grayFilter);
    // Multiplying by black leaves just a dark silhouette.
    host_->setMultiply(rt::Color::rgb(0x000000));
    host_->setAlpha(0.6);
}

void ResultPanel::bringIn(std::string_view path, rt::Point middle) {
    rt::Node& title = child(path);
    const auto goOff = [&title, middle](const auto& burst) {
        constexpr double scale = 2.4, radius = 96 * scale;
        burst->playOnce = true;
        burst->setScale(scale);
        burst->setPosition(middle - rt::Point{radius, radius});
        // Above the rays, behind the words.
        title.addAt(burst, 1);
    };
    // Starts one design width to the right. The burst is requested after the slide and centred by
    // its radius of 96 * 2.4 = 230.4.
    title.setX(GameData::design.width);
    tween(title, 0.5).x(0).ease(rt::ease::quintOut).done([&title, goOff] {
        MovieManager::getSkillBitmapMovieByPng("assets/effect/", "winStar", title, goOff);
    });
}

void ResultPanel::showStars(std::string_view holder, int count, double delay) {
    for (int i = 1; i <= 3; i++) {
        rt::Node& star = child(holder).child(numbered("star", i));
        star.setVisible(false);
        if (i > count) continue;
        // With a delay of 0.5, two stars land from 0.5 and 0.8 seconds on; the third stays hidden.
        after(delay + (i - 1) * 0.3, [&star] {
            const double size = star.scaleX();
            star.setVisible(true);
            star.setScale(3 * size);
            tween(star, 0.5).scale(size).ease(rt::ease::quintOut);
        });
    }
}
