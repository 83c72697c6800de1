/*
 * Finds the parts of a drawing by path and sets them up on demand, keeping what must last between
 * calls: one BaseButton for each node, and one scroller with its grid for each list path. The
 * first call for a list puts the scroller in the drawn rectangle's place and reads the grid off
 * the sample rows; later calls just look it up. Scene adds the fit to the screen at construction,
 * and Window hands its closing to WindowManager.
 */
#include "uiComponent/View.h"

#include "app/GameData.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WindowManager.h"
#include "uiComponent/ItemSlot.h"
#include "util/EmbedFontUtil.h"
#include "util/Words.h"

View::View(std::string_view symbol) {
    if (symbol.empty()) return;
    art_ = std::make_shared<rt::Clip>(symbol);
    // Without a name it is no step of a path: its children count as this view's.
    art_->name.clear();
    add(art_);
}

BaseButton& View::button(std::string_view path) {
    rt::Node& clip = child(path);
    // The key is the node and not the path, so two paths to one child share its button.
    auto& made = buttons_[&clip];
    if (!made) made = std::make_unique<BaseButton>(clip);
    return *made;
}

BaseButton& View::button(std::string_view path, std::string_view label, Action action) {
    BaseButton& made = button(path);
    made.setData(made.mc(), label, std::move(action));
    return made;
}

BaseButton& View::tab(std::string_view path, std::string_view label, Action action) {
    BaseButton& made = button(path);
    made.setData(made.mc(), label, std::move(action), true);
    return made;
}

rt::TextField& View::text(std::string_view path, std::string_view value) {
    rt::TextField& field = text(path);
    // A field that is typed in keeps its box and goes on taking taps.
    if (field.editable())
        field.setText(value);
    else
        EmbedFontUtil::setText(field, value);
    return field;
}

rt::TextField& View::markup(std::string_view path, std::string_view value) {
    rt::TextField& field = text(path);
    EmbedFontUtil::setHtmlText(field, value);
    return field;
}

void View::picture(std::string_view path, std::string_view asset) { showPicture(child(path), asset); }

void View::removePic(std::string_view path) { ::removePic(child(path)); }

void View::item(std::string_view path, int id, bool canOpen) { setPicById(id, clip(path), canOpen); }

// ---- Lists ----

namespace {

/// Reads places and columns off the sample rows "item1", "item2" …, which are not seen any more.
ScrollContainer::Grid gridOf(rt::Node& drawing) {
    ScrollContainer::Grid grid;
    std::vector<std::shared_ptr<rt::Node>> samples;
    // Stops at the first gap: with item1, item2 and item4 drawn, item4 is not read and stays
    // visible.
    while (rt::Node* sample = drawing.find(numbered("item", samples.size() + 1)))
        samples.push_back(sample->shared_from_this());
    if (samples.empty()) return grid;
    const rt::Rect first = samples[0]->boundsIn(drawing);
    grid.start = samples[0]->position();
    // The size of the first sample serves as the step until a second one beside or below it gives
    // the real distance, gap included.
    grid.offset = {first.width, first.height};
    for (const auto& sample : samples) {
        const rt::Point way = sample->position() - grid.start;
        // Samples at (0, 0), (110, 0) and (0, 90) give a step of 110 by 90 and, from a perLine of
        // 1, two columns. The first sample has no distance to itself and meets neither branch.
        if (way.y == 0 && way.x > 0) {
            if (++grid.perLine == 2) grid.offset.x = way.x;
        } else if (way.y > 0) {
            grid.offset.y = way.y;
        }
    }
    for (const auto& sample : samples) {
        sample->setVisible(false);
        // Under the new name a later search for "item1" in the same parent no longer finds it.
        sample->name = "sample";
    }
    return grid;
}

}  // namespace

View::List& View::listAt(std::string_view path) {
    if (const auto found = lists_.find(path); found != lists_.end()) return found->second;
    rt::Node& drawn = child(path);
    rt::Node& home = *drawn.parent();
    // References into a map stay valid while other lists are added, so callers may hold on to the
    // rows and the grid.
    List& made = lists_[std::string(path)];
    made.grid = gridOf(home);
    made.rows = std::make_shared<ScrollContainer>();
    // The scroller takes over the rectangle's name, so the same path now leads to the scroller.
    made.rows->name = std::exchange(drawn.name, "view");
    made.rows->setScrollDirect(false, true);
    made.rows->setTween(false, true);
    home.addAt(made.rows, home.indexOf(drawn));
    made.rows->setViewRectByAsset(drawn);
    return made;
}

ScrollContainer& View::list(std::string_view path) { return *listAt(path).rows; }

ScrollContainer::Grid& View::grid(std::string_view path) { return listAt(path).grid; }

ScrollContainer& View::emptied(std::string_view path) {
    ScrollContainer& rows = list(path);
    rows.killItems();
    rows.clear();
    return rows;
}

// ---- Scenes and windows ----

Scene::Scene(std::string_view symbol, Fit fit) : View(symbol) {
    // Without a symbol art_ is null, and art() must not be called.
    if (symbol.empty() || fit == Fit::none) return;
    ViewManager::changeScale(art(), fit == Fit::belowInfoBar, fit == Fit::wholeScreen);
}

double Scene::fillSpace(double most) {
    const double space = ViewManager::fillSpace(art(), 660), longer = std::min(space, most);
    // With a space of 200 and a `most` of 150 the drawing moves down by 25 of its own units;
    // scaleY turns these into the parent's measure.
    art().setY(art().y() + (space - longer) * art().scaleY() / 2);
    return longer;
}

void Window::close() { WindowManager::gi().close(*this); }
