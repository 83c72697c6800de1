#pragma once

#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "runtime/TextField.h"
#include "runtime/Tween.h"
#include "uiComponent/BaseButton.h"
#include "uiComponent/ScrollContainer.h"

/// A drawing brought to life: its named children become buttons, texts, pictures and lists.
///
/// Children are named by their path in the drawing ("pic_mc.pic"); a missing one ends tests with clear words.
class View : public rt::Node {
public:
    using Action = std::function<void()>;

    /// Without a symbol it has no drawing of its own.
    explicit View(std::string_view symbol = {});

    /// Its place among the pages of a strip, for `ScrollContainer`.
    int page = -1;

    /// Given up for good: the row's list is emptied, the scene's player is gone.
    virtual void kill() {}

    /// Its present stay on the display: what is set or registered in this name ends when it leaves.
    const rt::Owner& visit() const { return visit_; }

    /// The whole drawing.
    rt::Clip& art() const { return *art_; }
    rt::Clip& clip(std::string_view path) const { return child<rt::Clip>(path); }

    void show(std::string_view path, bool on = true) { child(path).setVisible(on); }
    void hide(std::string_view path) { show(path, false); }

    /// The same button on every call.
    BaseButton& button(std::string_view path);
    BaseButton& button(std::string_view path, Action action) { return button(path, {}, std::move(action)); }
    BaseButton& button(std::string_view path, std::string_view label, Action action);
    /// One of several buttons of which one is down; it moves to the front when it is chosen.
    BaseButton& tab(std::string_view path, std::string_view label, Action action);

    rt::TextField& text(std::string_view path) const { return child<rt::TextField>(path); }
    rt::TextField& text(std::string_view path, std::string_view value);
    rt::TextField& text(std::string_view path, std::integral auto number) {
        return text(path, std::string_view(std::to_string(number)));
    }
    /// Text with colours, sizes and line breaks. Names of players must be escaped.
    rt::TextField& markup(std::string_view path, std::string_view value);

    /// Shows a picture by its path among the assets, in the size of its frame, in place of the last one.
    void picture(std::string_view path, std::string_view asset);
    void removePic(std::string_view path);
    /// Shows any object of the game in an icon slot; with `canOpen` a tap tells what it is.
    void item(std::string_view path, int id, bool canOpen = false);

    /// Stops a clip at a frame, by number from 1 or by label.
    void frame(std::string_view path, int number) { clip(path).gotoFrame(number); }
    void frame(std::string_view path, std::string_view label) { clip(path).gotoFrame(label); }

    /// A list that is seen through a drawn rectangle; the same one on every call.
    ///
    /// It scrolls up and down; sample rows "item1", "item2" … beside the rectangle give places and columns.
    ScrollContainer& list(std::string_view path);
    /// Fills it anew, with one `Row` for each record.
    template <class Row, class Record, class... Extra>
    ScrollContainer& list(std::string_view path, std::vector<Record> records, Extra... extra) {
        ScrollContainer& rows = emptied(path);
        rows.dynamicBuild<Row>(std::move(records), grid(path), std::move(extra)...);
        return rows;
    }
    /// The same, for a list that changes while it is seen: it stays where it is scrolled to.
    template <class Row, class Record, class... Extra>
    ScrollContainer& refill(std::string_view path, std::vector<Record> records, Extra... extra) {
        ScrollContainer& rows = list(path);
        ScrollContainer::Grid place = grid(path);
        place.first = std::max(place.first, rows.getNode().childCount());
        rows.killItems();
        rows.clear(true);
        rows.dynamicBuild<Row>(std::move(records), place, std::move(extra)...);
        rows.checkPosition();
        return rows;
    }
    /// Where the rows of a list stand and how many are built at a time; for changes before it is filled.
    ScrollContainer::Grid& grid(std::string_view path);

    // In this view's name: all of it ends with the view.
    using rt::Node::on;
    template <class F>
    void on(rt::Dispatcher& source, std::string_view event, F fn) {
        source.on(event, *this, std::move(fn));
    }
    /// A tap on a child that is no button.
    template <class F>
    void tap(std::string_view path, F fn) {
        child(path).onTouch(rt::Touch::TAP, *this, std::move(fn));
    }
    rt::Clock::Call after(double seconds, Action fn) { return rt::after(*this, seconds, std::move(fn)); }
    rt::Clock::Call every(double seconds, Action fn) { return rt::every(*this, seconds, std::move(fn)); }

protected:
    /// Has come onto the display.
    virtual void shown() {}
    /// Has left it, by whatever road, once for each `shown`: undoes what it changed elsewhere.
    virtual void hidden() {}

    void arrived() final { shown(); }
    void left() final {
        hidden();
        visit_.endAll();
    }

private:
    struct List {
        std::shared_ptr<ScrollContainer> rows;
        ScrollContainer::Grid grid;
    };
    List& listAt(std::string_view path);
    ScrollContainer& emptied(std::string_view path);

    rt::Span visit_;
    std::shared_ptr<rt::Clip> art_;
    std::map<const rt::Node*, std::unique_ptr<BaseButton>> buttons_;
    std::map<std::string, List, std::less<>> lists_;
};

/// How a drawing made for 640 × 960 meets the screen.
enum class Fit { belowNotice, belowInfoBar, wholeScreen, none };

/// A full screen below the windows; one instance for each class, which keeps its state between visits.
class Scene : public View {
public:
    explicit Scene(std::string_view symbol = {}, Fit fit = Fit::belowInfoBar);

    /// A pager here has turned; false leaves the page to `ViewManager`.
    virtual bool pageTurned(int) { return false; }

protected:
    /// For drawings that grow with the screen (`Fit::none`), 660 high by themselves: puts this one between
    /// the bars, as wide as it goes, and returns how much higher that space is, in the drawing's own measure.
    /// Of that, what goes beyond `most` stays free above and below the drawing.
    double fillSpace(double most = 1e9);
};

/// A panel above the scenes; `WindowManager` scales it, places it and takes it away.
class Window : public View {
public:
    using View::View;

    void close();
    void closeButton(std::string_view path = "btn_close") {
        button(path, [this] { close(); });
    }
};
