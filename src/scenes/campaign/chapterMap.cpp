/*
 * Frames a scrolling list with a plate of words at the top and a masked picture behind it. The
 * picture is measured from what the list already holds, so it has to be laid after the rows.
 */
#include "scenes/campaign/chapterMap.h"

#include "uiComponent/ItemSlot.h"
#include "uiComponent/View.h"
#include "uiComponent/grow.h"

double layStory(ScrollContainer& list, std::string_view words) {
    const auto story = std::make_shared<View>("campaign_story");
    story->name = "dec_mc";
    const double drawn = story->text("tf_renwu_gaishu").height();
    // The field's drawn height is read before the words go in. Words 100.2 high in a field drawn
    // 60 high stretch the paper by 41.
    drawOut(*story, "paper", 0, std::ceil(story->text("tf_renwu_gaishu", words).textHeight()) - drawn);
    list.addItem(story, list.view().x, list.view().y);
    return list.view().y + story->child("paper").y() + story->child("paper").height();
}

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
    list.getNode().setIndex(*country, 0);
}
