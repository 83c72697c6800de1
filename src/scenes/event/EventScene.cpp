/*
 * Keeps a row of icons and a pager in step with the list of activities and skills. setIcon() makes
 * both anew from the list, but the pages themselves are built later, in step() or when one is
 * turned to. A turn is noted in `turned_` and passed on to `EventData` by tellPage() once no
 * window covers the scene. While a new list is on its way, `awaited_` knows how to find the page
 * in it, and `kept_` remembers the tab that was open there.
 */
#include "scenes/event/EventScene.h"

#include "app/GameData.h"
#include "commonUI/UIBottom.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/SkillData.h"
#include "module/TimerData.h"
#include "scenes/event/makePage.h"
#include "util/Lists.h"
#include "util/Locales.h"

namespace {

constexpr std::string_view skillTab = "SkillTab";

// A window that is still waiting to appear counts too, or a page would be announced just before it
// gets covered.
bool covered() {
    const WindowManager& windows = WindowManager::gi();
    return windows.getCurrentWindow() || windows.waiting();
}

/// An activity in the row; a tap turns to its page.
struct IconItem : View {
    IconItem(const EventData::Page& entry, int index, const std::shared_ptr<ScrollContainer>& pages)
        : View("qiyu_ico") {
        name = "IconItem";
        page = index;
        const bool named = entry.params && !entry.params->picName.empty();
        // The picture name, where there is one, replaces the class name both as the key of the
        // caption and as the name of the image file.
        const std::string key(named ? std::string_view(entry.params->picName) : entry.className);
        text("tfBg.tf", Locales::Get(key));
        if (entry.className == skillTab) {
            // Needs `params`; allPages() sets them for each skill it adds.
            const int skill = entry.params->sid;
            frame("seat.bg", SkillData::getSkillQualityById(skill) + 1);
            picture("seat.bg.pic", SkillData::getIconUrlById(skill));
        } else {
            picture("seat.bg.pic", "event/" + key + ".jpg");
        }
        // A drag that ends on an icon must not turn the page. The weak pointer keeps an icon from
        // holding the pager alive.
        onTouch(rt::Touch::TAP, *this, [this, strip = std::weak_ptr(pages)] {
            const auto pages = strip.lock();
            if (pages && !UIManager::gi().dragMode) pages->gotoPage(page);
        });
    }
};

}  // namespace

EventScene::EventScene() : Scene("qiyu_ui", Fit::none) {
    const UIManager& bars = UIManager::gi();
    ViewManager& views = ViewManager::gi();
    const double top = bars.getTopOffset(0);
    art().setScale(GameData::scaleX);
    art().setY(top);
    const rt::Rect strip = child("iconContainer").boundsIn(*this);
    views.eventStartY = int(strip.bottom());
    views.eventContainerHeight = int(GameData::gamesize.y - views.eventStartY - bars.getBottomHeight());

    rt::Node& row = child("iconContainer");
    // The two sample icons only give the start and the spacing of the row, so they are read first
    // and then removed.
    firstIcon_ = row.child("qiyu_1").position();
    pitch_ = row.child("qiyu_2").x() - firstIcon_.x;
    row.remove(row.child("qiyu_1"));
    row.remove(row.child("qiyu_2"));
    icons_ = std::make_shared<ScrollContainer>();
    icons_->name = "icons";
    row.add(icons_);
    icons_->setViewRectByAsset(row.child("_mask"));
    icons_->setScrollDirect(true, false);
    icons_->setTween(true, false);

    pages_ = std::make_shared<ScrollContainer>();
    pages_->name = "pages";
    addAt(pages_, 0);
    // The art is scaled by `scaleX`, so screen units are divided by it: 900 units at a scale of
    // 1.5 become 600.
    child("bg_mask").setHeight((GameData::gamesize.y - views.eventStartY) / GameData::scaleX);
    pages_->setViewRectByAsset(child("bg_mask"));
    pages_->setScrollDirect(true, false);
    pages_->usePage(true);
    setStepping(true);

    // Makes the first shown() ask for the list.
    EventData::gi().needUpdate = true;
    on(EventData::gi(), EventData::LOADED, [this] { loaded(); });
    // The way to find the page is set before the request goes out. One left by jump() takes
    // precedence, as it names where the player wants to go.
    on(TimerData::gi(), TimerData::NEW_DAY, [this] {
        if (!onStage()) return;
        // The player stays at his page, wherever that stands in the new list.
        if (!awaited_ && !places_.empty()) awaited_ = [this] { return placeInNewList(); };
        WebManager::gi().getLevelGiftList();
    });
    // A frame later: another window may be about to take its place.
    on(WindowManager::gi(), WindowManager::CLOSED, [this] { after(0, [this] { tellPage(); }); });
}

void EventScene::kill() { pages_->killItems(); }

void EventScene::shown() {
    UIManager::gi().hideSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::EVENTS);
    mark(pages_->page());
    if (!EventData::gi().needUpdate) return tellPage();
    WebManager::gi().getLevelGiftList();
}

// ---- Building ----

void EventScene::loaded() {
    if (!onStage()) return;
    EventData::gi().needUpdate = false;
    // keepTab() and the awaited search both read the old `places_`, so they have to run before
    // setIcon() clears it.
    keepTab();
    if (const FindPage awaited = std::exchange(awaited_, {})) EventData::gi().setCurPage(awaited());
    setIcon();
}

void EventScene::keepTab() {
    const size_t place = size_t(pages_->page());
    // One that still waits to become the current page has not got back its tab yet.
    if (turned_ || place >= places_.size() || !places_[place].page) return;
    kept_ = {places_[place].entry, places_[place].page->chosen()};
}

void EventScene::setIcon() {
    pages_->killItems();
    icons_->clear();
    pages_->clear();
    places_.clear();
    for (EventData::Page& entry : allPages()) {
        const int index = int(places_.size());
        const auto icon = std::make_shared<IconItem>(entry, index, pages_);
        icons_->addItem(icon, firstIcon_.x + index * pitch_, firstIcon_.y);
        // Moves the entry away, so the icon must have been made from it before.
        places_.push_back({std::move(entry), icon});
    }
    // Gives the pager its length while most pages are missing.
    const rt::Rect& area = pages_->view();
    const auto room =
        std::make_shared<rt::Shape>(rt::Rect{0, 0, area.width * double(places_.size()), 1}, rt::Color());
    room->setVisible(false);
    pages_->addItem(room, 0, area.y);
    pages_->gotoPage(EventData::gi().getCurPage());
}

bool EventScene::build(int index) {
    if (index < 0 || index >= int(places_.size())) return false;
    Place& place = places_[size_t(index)];
    if (place.page) return false;
    const std::shared_ptr<IEventTab> page = place.page = makePage(place.entry.className);
    // The page gets its data before it joins the pager.
    if (place.entry.params) page->setData(*place.entry.params);
    page->page = index;
    const rt::Rect& area = pages_->view();
    // Pages are placed by their middle: with an area 640 wide, page 2 stands at 1600.
    pages_->addItem(page, area.width * (index + 0.5), area.y);
    return true;
}

void EventScene::step() {
    // The page nearest to the view, also in the middle of a drag: an offset of 1500 at a width of
    // 640 gives 2.34, so page 2.
    const int seen = int(std::lround(-pages_->getNode().x() / pages_->view().width));
    // build() returns false for a page that stands already or does not exist, so the search goes
    // on: first the page in view, then those that work unseen, then the right neighbour and last
    // the left one. Each frame stops at the first one built.
    if (build(seen)) return;
    for (size_t i = 0; i < places_.size(); i++)
        if (!places_[i].page && worksUnseen(places_[i].entry.className) && build(int(i))) return;
    if (!build(seen + 1)) build(seen - 1);
}

// ---- Turning ----

void EventScene::open() {
    // Has to be read before addScene(), which may change the current scene. A scene that has just
    // been made asks for its list in shown().
    EventScene* there = ScenesManager::gi().current<EventScene>();
    ScenesManager::gi().addScene<EventScene>();
    if (there && there->places_.empty()) WebManager::gi().getLevelGiftList();
}

void EventScene::open(std::string_view className) {
    ScenesManager::gi().addScene<EventScene>().turnTo(className);
}

void EventScene::jump(FindPage find) {
    kept_ = {};
    awaited_ = EventData::gi().needUpdate ? find : FindPage();
    // Must come before setIcon(), which turns to the current page of `EventData`. The search runs
    // here on the present list, and loaded() repeats it on the new one if that is still awaited.
    EventData::gi().pageUpdate(find());
    setIcon();
}

void EventScene::turnTo(int page) {
    jump([page] { return page; });
}

void EventScene::turnTo(std::string_view className) {
    // Copies the name, since the search may run again long after the caller's string is gone.
    jump([name = std::string(className)] { return getPageByType(name); });
}

std::vector<EventData::Page> EventScene::allPages() {
    std::vector<EventData::Page> pages = EventData::gi().getEvtFnList();
    for (const SkillData::Page& skill : SkillData::gi().getGetableSkill())
        pages.push_back({skillTab, EventData::Params{.sid = skill.sid}});
    return pages;
}

int EventScene::getPageByType(std::string_view className) {
    return placeOrFirst(allPages(), [&](const EventData::Page& page) { return page.className == className; });
}

int EventScene::placeInNewList() const {
    const int place = pages_->page();
    const std::vector<EventData::Page> pages = allPages();
    // Compares whole entries, not class names, because all skills share one class. If an activity
    // before it has ended, a page at place 3 is found at 2. `places_` must not be empty here.
    const auto found = std::ranges::find(pages, places_[size_t(place)].entry);
    return found == pages.end() ? place : int(found - pages.begin());
}

bool EventScene::pageTurned(int page) {
    // The player has gone elsewhere.
    if (awaited_ && awaited_() != page) awaited_ = {};
    // The page has to stand before tellPage() may choose a tab on it.
    build(page);
    mark(page);
    turned_ = page;
    tellPage();
    return true;
}

void EventScene::takeFrame() {
    // A negative page becomes a huge number here and fails the check below.
    const size_t page = size_t(pages_->page());
    if (page < places_.size()) places_[page].icon->child("seat").add(UIManager::gi().selectMc);
}

void EventScene::mark(int page) {
    if (page >= int(places_.size())) return;
    takeFrame();
    const View& icon = *places_[size_t(page)].icon;
    // A part of each neighbour comes into view too, so that the row is seen to go on.
    const double peek = pitch_ * 0.56, width = icons_->view().width, length = pitch_ * double(places_.size());
    const double from = std::max(0.0, icon.x() - peek), to = std::min(length, icon.x() + pitch_ + peek);
    // Moves the row no further than needed. With a pitch of 120, a width of 640 and ten icons, the
    // icon at 600 needs the stretch from 532.8 to 787.2, so a row at 0 moves to -147. The clamp
    // relies on that stretch fitting into the width.
    const double now = icons_->getNode().x(), wanted = std::trunc(std::clamp(now, -from, width - to));
    if (wanted != now) icons_->setPosition(wanted, 0, 0.5);
}

void EventScene::tellPage() {
    // Leaves `turned_` set, so the turn is reported by a later call, from shown() or after a
    // window has closed.
    if (!onStage() || covered()) return;
    takeFrame();
    if (!turned_) return;
    // Cleared before the update goes out, so that a call made in response does not report the same
    // turn twice.
    const int page = *std::exchange(turned_, {});
    EventData::gi().pageUpdate(page);
    // A page begins at its first tab by itself.
    const std::optional<KeptTab> kept = std::exchange(kept_, {});
    if (!kept || kept->tab == 0) return;
    const Place& place = places_[size_t(page)];
    // The kept tab is used up by the first page reported, and it is chosen only if that is the
    // same entry as before.
    if (place.entry == kept->entry) place.page->choose(kept->tab);
}
