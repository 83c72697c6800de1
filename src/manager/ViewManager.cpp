/*
 * Works out scale and position of drawings from the screen size in `GameData` and the space that
 * `UIManager` leaves between its bars. `changeScale` asks `fitted` for a scale, applies it and
 * then centres what is drawn, while `fillSpace` ties the drawing to the top and reports the height
 * left over. The page indexes are plain shared state, announced by events unless the caller wants
 * silence.
 */
#include "manager/ViewManager.h"

#include "app/GameData.h"
#include "manager/UIManager.h"
#include "uiComponent/ItemSlot.h"
#include "util/DataUtil.h"

namespace {

/// Half of it as a whole number, rounded down, also below 0.
int half(double space) { return int(space) >> 1; }

// Returns 0 for "keep the scale the view has". A proportion of 1.5 is that of 640 × 960; above it
// the width decides, below it the height.
double fitted(rt::Node& view, int mode, bool fullScreen) {
    const auto off = [](double scale) { return scale > 1.1 || scale < 0.9; };
    if (GameData::proportion == 1.5) return GameData::scaleX;
    // Near the design size a view keeps its scale, unless it would reach beyond the screen.
    const bool tooWide = GameData::scaleX < 1 && view.width() > GameData::gamesize.x,
               tooHigh = GameData::scaleY < 1 && view.height() > GameData::gamesize.y;
    if (GameData::proportion > 1.5) return off(GameData::scaleX) || tooWide ? GameData::scaleX : 0;
    if (!off(GameData::scaleY)) return tooWide || tooHigh ? GameData::scaleY : 0;
    if (fullScreen) return GameData::scaleY;
    const double high = view.bounds().height;
    // A view that draws nothing has height 0 and keeps its scale instead of being divided by.
    return high > 0 ? UIManager::gi().getMidSpace(mode) / high : 0;
}

}  // namespace

ViewManager& ViewManager::gi() {
    static auto& manager = *new ViewManager;
    return manager;
}

double ViewManager::changeScale(rt::Node& view, int mode, bool fullScreen) {
    if (const double scale = fitted(view, mode, fullScreen)) view.setScale(scale);
    const UIManager& bars = UIManager::gi();
    const int top = fullScreen ? 0 : bars.getTopOffset(mode);
    const double bottom = fullScreen ? GameData::gamesize.y : bars.getBottomOffset();
    // What is drawn lies in the middle, wherever the drawing has its origin.
    const rt::Rect& drawn = view.bounds();
    // At scale 1 on a screen 640 wide, a view 600 wide drawn from x = -300 gets 20 + 300 = 320, so
    // its left edge lies at 20.
    view.setPosition({half(GameData::gamesize.x - view.width()) - drawn.x * view.scaleX(),
                      top + half(bottom - top - view.height()) - drawn.y * view.scaleY()});
    return view.scaleX();
}

double ViewManager::fillSpace(rt::Node& drawing, double height, int mode) {
    constexpr double width = GameData::design.width;
    const UIManager& bars = UIManager::gi();
    const double top = bars.getTopOffset(mode), high = bars.getBottomOffset() - top;
    // The smaller factor wins, so the drawing fits both ways. With `scaleX` 1 and height 800, a
    // space of 1000 gives scale 1 and returns 200; a space of 600 gives 0.75 and returns 0.
    const double scale = std::min(GameData::scaleX, high / height);
    drawing.setScale(scale);
    drawing.setPosition({(GameData::gamesize.x - width * scale) / 2, top});
    return high / scale - height;
}

void ViewManager::setTextColorById(int id, rt::TextField& field) {
    colorByQuality(field, DataUtil::getItemDataById(id)->quality);
}

void ViewManager::setPage(int page, bool silent) {
    // Stored before the event, so that listeners read the new page. Setting the same page again is
    // told too.
    page_ = page;
    if (!silent) tell(PAGECHANGE);
}

void ViewManager::setArrangePage(int page, bool silent) {
    arrangePage_ = page;
    if (!silent) tell(ARRANGEPAGECHANGE);
}
