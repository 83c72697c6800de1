/*
 * Crops tall scenery to its lower part and makes a showcase taller, stretching the rim before the
 * crop because the crop reads the rim's outline.
 */
#include "commonUI/equip/showcase.h"

#include "uiComponent/grow.h"

void cropScenery(rt::Node& scenery, double height) {
    const rt::Rect whole = scenery.bounds();
    // A picture 500 high shown 300 high is masked from 200 down and moved to y -200, so the
    // visible part starts at 0.
    const double above = std::max(0.0, whole.height - height);
    scenery.setMask({0, above, whole.width, whole.height - above});
    scenery.setY(height - whole.height);
}

void cropToRim(View& view, std::string_view showcase) {
    const std::string in = std::string(showcase) + ".";
    const rt::Node& rim = view.child(in + "rim");
    // Its outer line lies beyond the scenery, by as much above as below.
    const rt::Rect outline = rim.boundsIn(*rim.parent());
    cropScenery(view.child(in + "scenery"), outline.y + outline.bottom());
}

void growShowcase(View& view, std::string_view showcase, std::string_view card, double taller,
                  double largest) {
    const std::string in = std::string(showcase) + ".";
    drawOut(view, in + "rim", 0, taller);
    cropToRim(view, showcase);
    shift(view, in + "band", 0, taller);

    const rt::Node& slot = view.child(card);
    // The slot keeps its proportions: 100 by 150 with 60 more height becomes 140 by 210.
    const double more = std::min(taller * 0.85, largest - slot.height()),
                 wider = more * slot.width() / slot.height();
    drawOut(view, card, wider, more);
    shift(view, card, -wider / 2, (taller - more) / 2);
}
