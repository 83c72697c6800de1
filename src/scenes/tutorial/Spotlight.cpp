/*
 * Darkens the screen around a hole and decides which taps reach what lies below. open sets hole_
 * and corner_, and from these distance gives the one outline that the tap test, the shade and the
 * rim share, so what is lit is also what can be pressed. Gate takes or refuses a touch by asking
 * passes. After close the hole is empty, and passes looks at the current window instead.
 */
#include "scenes/tutorial/Spotlight.h"

#include "app/GameData.h"
#include "manager/WindowManager.h"
#include "runtime/Shape.h"
#include "runtime/Tween.h"

namespace {

/// The shade is soft: half the pixels are plenty.
constexpr double shadeDensity = 0.5, darkness = 0.25, tint = 0.3, softness = 26;
constexpr double rimWidth = 3, rimGlow = 22;

/// A pixel for each point of an area, by what `color` says of it.
template <class F>
rt::BitmapPtr drawn(const rt::Rect& area, double density, F color) {
    const auto bitmap = std::make_shared<rt::Bitmap>(int(std::ceil(area.width * density)),
                                                     int(std::ceil(area.height * density)));
    for (int y = 0; y < bitmap->height(); y++) {
        uint32_t* row = bitmap->row(y);
        for (int x = 0; x < bitmap->width(); x++)
            row[x] = color(rt::Point{area.x + (x + 0.5) / density, area.y + (y + 0.5) / density});
    }
    return bitmap;
}

uint32_t pixel(uint32_t r, uint32_t g, uint32_t b, double alpha) {
    return r | g << 8 | b << 16 | uint32_t(255 * std::clamp(alpha, 0.0, 1.0) + 0.5) << 24;
}

rt::Rect wholeScreen() { return {0, 0, GameData::gamesize.x, GameData::gamesize.y}; }

}  // namespace

// A hit here keeps the touch from the game; where passes is true the gate is no hit, and the touch
// goes on to what lies below.
class Spotlight::Gate : public rt::Node {
public:
    explicit Gate(const Spotlight& light) : light_(light) {}

private:
    rt::Rect ownBounds() const override { return wholeScreen(); }
    bool ownHit(rt::Point p) const override { return !light_.passes(p); }

    const Spotlight& light_;
};

Spotlight::Spotlight(Test awaited)
    : awaited_(std::move(awaited)), shade_(&make<rt::Node>()), rim_(&make<rt::Picture>()) {
    name = "Spotlight";
    make<Gate>(*this);
    setTouchable(false, true);
    shade_->setTouchable(false, false);
    rim_->setTouchable(false);
    close();
}

bool Spotlight::passes(rt::Point p) const {
    if (!hole_.empty()) return distance(p) < 0;
    // A window that has come between two steps, such as the question whether to connect again.
    rt::Node* window = WindowManager::gi().getCurrentWindow();
    return window && !awaited_(*window) && window->hit(window->fromStage(toStage(p)));
}

// The sides are measured from the inner rectangle of the corners' centres. With a hole of 100 by
// 100 at 0, 0 and corner_ 50, the point 110, 50 gives 60 - 50 = 10, and the middle gives -50.
double Spotlight::distance(rt::Point p) const {
    const double dx = std::abs(p.x - hole_.x - hole_.width / 2) - hole_.width / 2 + corner_;
    const double dy = std::abs(p.y - hole_.y - hole_.height / 2) - hole_.height / 2 + corner_;
    const double across = std::max(dx, 0.0), down = std::max(dy, 0.0);
    return std::sqrt(across * across + down * down) - corner_;
}

void Spotlight::close() {
    hole_ = {};
    rt::stopTweens(*rim_);
    shade_->setVisible(false);
    rim_->setVisible(false);
}

void Spotlight::open(const rt::Rect& area) {
    constexpr double longShape = 1.6, spare = 8, softCorner = 28;
    const double longer = std::max(area.width, area.height);
    // An area of 100 by 80 stays under 1.6 and gets a circle of 100; 200 by 60 becomes 216 by 76
    // with corners of 28.
    const bool isLong = longer > longShape * std::min(area.width, area.height);
    const double width = isLong ? area.width + 2 * spare : longer;
    const double height = isLong ? area.height + 2 * spare : longer;
    hole_ = {area.x + (area.width - width) / 2, area.y + (area.height - height) / 2, width, height};
    corner_ = isLong ? softCorner : longer / 2;

    layShade();
    shade_->setVisible(true);
    shade_->setAlpha(0);
    tween(*shade_, 0.2).alpha(1);
    rim_->setBitmap(rim());
    rim_->setPosition({hole_.x - rimGlow, hole_.y - rimGlow});
    rim_->setVisible(true);
    rim_->setAlpha(0);
    // The pulse starts when the fade is done, so that the two tweens do not drive the alpha at
    // once.
    tween(*rim_, 0.3).alpha(1).done([this] {
        tween(*rim_, 1).alpha(0.45).ease(rt::ease::quadInOut).repeat(0, true);
    });
}

/// A picture of the golden hole and its soft edge, and plain rectangles around that.
void Spotlight::layShade() {
    const rt::Rect screen = wholeScreen();
    const rt::Rect near{std::floor(hole_.x - softness), std::floor(hole_.y - softness),
                        std::ceil(hole_.width + 2 * softness), std::ceil(hole_.height + 2 * softness)};
    const auto edge = drawn(near, shadeDensity, [this](rt::Point p) {
        // The darkness rises smoothly over 26 points: 0.125 halfway and 0.25 at the end, equal to
        // the rectangles around, so no border shows.
        const double far = std::clamp(distance(p) / softness, 0.0, 1.0);
        if (far == 0) return pixel(0xff, 0xcc, 0x1e, tint);
        return pixel(0, 0, 0, darkness * far * far * (3 - 2 * far));
    });
    shade_->removeAll();
    shade_->make<rt::Picture>(edge, edge->area(), near);
    // The upper and lower sides span the screen, the other two only the height of near; where
    // sides overlapped, the shade would be darker.
    for (const rt::Rect& side : {rt::Rect{0, 0, screen.width, near.y},
                                 {0, near.bottom(), screen.width, screen.height - near.bottom()},
                                 {0, near.y, near.x, near.height},
                                 {near.right(), near.y, screen.width - near.right(), near.height}})
        if (!side.empty()) shade_->make<rt::Shape>(side, rt::Color::rgb(0, float(darkness)));
}

/// A thin golden line that glows to both sides.
rt::BitmapPtr Spotlight::rim() const {
    const rt::Rect area{hole_.x - rimGlow, hole_.y - rimGlow, hole_.width + 2 * rimGlow,
                        hole_.height + 2 * rimGlow};
    return drawn(area, 1, [this](rt::Point p) {
        const double far = std::abs(distance(p));
        // pixel clamps the alpha, so the line is opaque up to 2 from the edge and then fades: 2.5
        // gives 0.5.
        if (far < rimWidth) return pixel(255, 243, 184, rimWidth - far);
        const double glow = std::max(0.0, 1 - far / rimGlow);
        return pixel(0xfd, 0xab, 0x02, 0.6 * glow * glow);
    });
}
