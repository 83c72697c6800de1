#pragma once

#include "runtime/Clock.h"
#include "runtime/Node.h"

class ScrollMark;

/// A list, strip or pager: shows its items through a view and lets a finger drag them along one axis.
class ScrollContainer : public rt::Node {
public:
    /// Where the rows of a long list stand, and how many are built at a time.
    struct Grid {
        rt::Point start, offset;
        int perLine = 1;
        int first = 20, more = 10;
        /// Each row begins below the one before, however high that is; `offset.y` is the gap.
        bool stacked = false;
    };

    ScrollContainer();

    /// The view, in this container's coordinates.
    void setViewRect(const rt::Rect& view);
    /// The place and size of a drawn rectangle, which is not seen any more.
    void setViewRectByAsset(rt::Node& drawn);
    void setScrollDirect(bool horizontal, bool vertical);
    /// Whether it glides on after a flick.
    void setTween(bool horizontal, bool vertical);
    /// Snaps to pages as wide as the view; a settled page is told to the current scene.
    void usePage(bool on) { paged_ = on; }
    /// The same, but tells a settled page here and nowhere else.
    void usePage(std::function<void(int)> turned) { paged_ = true, turned_ = std::move(turned); }
    /// Snaps items to the middle; every settle tells the index.
    void usePageCenter(std::function<void(int)> settled);
    /// A strip whose item of the same `page` is shown and marked when a page has settled.
    void setLinkContainer(std::shared_ptr<ScrollContainer> strip) { strip_ = strip; }

    /// While it has no items, a note in its view says this; without words there is none. A list on paper asks
    /// for the drawing "empty_paper".
    void sayWhenEmpty(std::string_view words, std::string_view drawing = "empty_list");

    void addItem(std::shared_ptr<rt::Node> item, double x = 0, double y = 0);
    /// Builds `make(0)`, `make(1)` …: the first ones now, more whenever the end is reached.
    void dynamicBuild(size_t count, std::function<std::shared_ptr<rt::Node>(size_t)> make, const Grid& grid);
    /// One `Row` for each record, filled by `setData(record)` or `setData(record, extra)`.
    template <class Row, class Record, class... Extra>
    void dynamicBuild(std::vector<Record> records, const Grid& grid, Extra... extra) {
        const size_t count = records.size();
        dynamicBuild(
            count,
            [records = std::move(records), extra...](size_t i) {
                auto row = std::make_shared<Row>();
                row->setData(records[i], extra...);
                return row;
            },
            grid);
    }
    void buildItems();
    /// Shifts the items from this index on, to open or close a gap.
    void moveItems(int first, double dx, double dy);
    /// Calls `kill` on every item.
    void killItems();
    void clear(bool keepPosition = false);
    void reset();

    /// Holds the items; its position is the scroll position.
    rt::Node& getNode() const { return *content_; }
    const rt::Rect& view() const { return view_; }
    int page() const { return page_; }

    /// Brings the content back into its bounds or onto its page, unless a finger holds it.
    void checkPosition();
    void setPosition(double x, double y, double seconds = 0);
    void gotoPage(int page);
    void gotoCenterPage(int index, double seconds = 0);
    /// Scrolls just as far as needed to show the whole item.
    void showItem(const rt::Node& item, double seconds = 0.5);
    /// Scrolls to where the last item ends.
    void showEnd();

    // Not called by the game.
    rt::Node* getItemByPage(int page) const;

protected:
    void left() override;

private:
    /// One of the two directions.
    struct Axis {
        bool scrolls = false, glides = false;
        int last = 0, start = 0, step = 0;
    };

    void press(rt::Point p);
    void move(rt::Point p);
    void release();
    void endPress();
    rt::Point inOwnUnits(rt::Point onStage) const;
    void measure();
    void showSigns();
    void build(int atMost);
    void mark(int page);
    double position(bool horizontal) const;
    void setAlong(bool horizontal, double to);
    double farEnd(bool horizontal) const;
    double restingPlace(bool horizontal) const;
    void settle();
    void settle(bool horizontal);
    void glide(bool horizontal);
    int lastPage(double pageWidth) const;
    void turn(double pageWidth, double threshold);
    void settlePage();
    void pageSettled();
    void settleCenter();
    int centerOf(int index) const;

    std::shared_ptr<rt::Node> content_, emptyNote_;
    std::shared_ptr<ScrollMark> mark_;
    rt::Rect view_;
    rt::Size contentSize_, itemSize_;
    Axis x_, y_;
    bool paged_ = false, pressed_ = false, dragging_ = false;
    /// Where the content is on its way to. It waits while a finger is down, and goes on after a tap.
    std::optional<rt::Point> bound_;
    int travel_ = 0, page_ = 0, toldPage_ = -1;
    std::function<void(int)> turned_, centered_;
    std::weak_ptr<ScrollContainer> strip_;

    size_t count_ = 0;
    std::function<std::shared_ptr<rt::Node>(size_t)> make_;
    Grid grid_;
};
