#pragma once

#include "scenes/event/IEventTab.h"
#include "util/ClassName.h"

/// The activities: a row of icons, and below it one page for each, side by side. The skills whose chips can
/// be won come last.
class EventScene : public Scene {
public:
    /// Finds a page in the list as it is at the moment.
    using FindPage = std::function<int()>;

    EventScene();

    /// Shows the page that the player has left. If the list has got lost, another try asks for it again.
    static void open();
    /// Shows a page, or the first one where there is none such: `open<GrainTab>()`.
    template <class Page>
    static void open() {
        open(className<Page>());
    }
    /// The activities, then the skills.
    static std::vector<EventData::Page> allPages();
    /// The place of the first page of this class, or 0.
    static int getPageByType(std::string_view className);
    /// How many activities there are: the place of the first skill.
    static int getTotalPageNum() { return int(EventData::gi().getEvtFnList().size()); }

    /// Makes the icons and pages anew, and stays at the present place.
    void setIcon();
    /// The same, at another place. When a new list is on its way, the page is looked for again in that one.
    void jump(FindPage find);
    void turnTo(int page);
    void turnTo(std::string_view className);

    bool pageTurned(int page) override;

    void kill() override;

protected:
    void shown() override;
    void hidden() override { awaited_ = {}, kept_ = {}; }
    /// Builds one page a frame.
    void step() override;

private:
    static void open(std::string_view className);
    struct Place {
        EventData::Page entry;
        std::shared_ptr<View> icon;
        /// None until it has been built.
        std::shared_ptr<IEventTab> page = {};
    };
    struct KeptTab {
        EventData::Page entry;
        size_t tab;
    };

    void loaded();
    void keepTab();
    /// False when there is no such page, or it stands already.
    bool build(int page);
    /// Where the page that is shown stands in the list as it is now; if it is gone, its old place.
    int placeInNewList() const;
    void mark(int page);
    /// Marks the icon of the page that is shown. Other screens and windows borrow the frame.
    void takeFrame();
    /// Below a window a page becomes the current one only when that is gone.
    void tellPage();

    std::shared_ptr<ScrollContainer> icons_, pages_;
    rt::Point firstIcon_;
    double pitch_ = 0;
    std::vector<Place> places_;
    std::optional<int> turned_;
    FindPage awaited_;
    /// Of the page where a new list has found the player, until he is back at it.
    std::optional<KeptTab> kept_;
};
