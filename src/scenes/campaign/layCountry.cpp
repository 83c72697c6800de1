/*
 * Puts a masked picture behind the rows of a scrolling list, sized from the rows already there, so
 * rows added later do not lengthen it.
 */
#include "scenes/campaign/layCountry.h"

#include "uiComponent/ItemSlot.h"
#include "uiComponent/View.h"

void layCountry(ScrollContainer& list, std::string_view name) {
    const rt::Rect& view = list.view();
    const rt::Rect content = list.getNode().bounds();
    const auto country = std::make_shared<View>("campaign_country");
    country->name = "country";
    showPicture(*country, "campaign/" + std::string(name) + ".jpg");
    const double height = std::max(content.y + content.height - view.y, view.height);
    country->setMask(rt::Rect{0, 0, view.width, height});
    country->setTouchable(false);
    list.addItem(country, view.x, view.y);
    // Index 0 draws the picture beneath the rows, though it is added last.
    list.getNode().setIndex(*country, 0);
}
