/*
 * Fits activity pages to the screen. `dress` comes first, as it sets the scale and returns the
 * spare height; a page then hands that number to `heighten`, `enlarge` and `raise`, or shares it
 * out itself. These lengths are in the drawing's own measure, not in screen points.
 */
#include "scenes/event/IEventTab.h"

#include "app/GameData.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "scenes/event/layGround.h"

bool IEventTab::isCurrent() const { return EventData::gi().getCurPage() == page; }

void IEventTab::onCurrent(Action action) {
    on(EventData::gi(), EventData::PAGEUPDATE, [this, action = std::move(action)] {
        if (isCurrent()) action();
    });
}

double IEventTab::dress(std::string_view picture, std::string_view ground) {
    const rt::Rect area{-GameData::gamesize.x / 2, 0, GameData::gamesize.x,
                        double(ViewManager::gi().eventContainerHeight + 20)};
    setMask(area);
    layGround(*this, picture, area)->name = ground;
    constexpr double width = GameData::design.width, height = 636;
    // The buttons of the bottom bar rise into the page.
    const ViewManager& views = ViewManager::gi();
    const double high =
        std::min(views.eventContainerHeight, UIManager::gi().getBottomOffset() - views.eventStartY);
    // The smaller factor wins, so the drawing keeps within both limits and the returned spare is
    // not below 0: with `high` 954 and `scaleX` 1 it is 954 / 1 - 636 = 318.
    const double scale = std::min(GameData::scaleX, high / height);
    art().setScale(scale);
    art().setPosition({-width * scale / 2, 0});
    return high / scale - height;
}

double IEventTab::heighten(std::string_view part, double extra, double spare) {
    if (spare < extra) return 0;
    frame(part, 2);
    return extra;
}

void IEventTab::enlarge(std::string_view part, rt::Point around, double most, double spare) {
    constexpr double tallest = 460;
    const double scale = 1 + (most - 1) * std::clamp(spare / tallest, 0.0, 1.0);
    rt::Node& picture = child(part);
    picture.setScale(scale);
    // Moving by what the scaling adds keeps `around` still; this holds for a picture whose scale
    // was 1.
    picture.setPosition(picture.position() + rt::Point{around.x * (1 - scale), around.y * (1 - scale)});
}

void IEventTab::raise(std::string_view part, double room) {
    constexpr double drawnHeight = 260, least = 100, most = 1.2;
    show(part, room > least);
    child(part).setScale(std::min(most, room / drawnHeight));
}
