#include "scenes/event/EventScene.h"

#include "app/GameData.h"
#include "commonUI/UIBottom.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/SkillData.h"
#include "scenes/event/makePage.h"
#include "util/Locales.h"

namespace {

constexpr std::string_view skillTab = "SkillTab";

/// The activities, then the skills.
std::vector<EventData::Page> allPages() {
    std::vector<EventData::Page> pages = EventData::gi().getEvtFnList();
    for (const SkillData::Page& skill : SkillData::gi().getGetableSkill())
        pages.push_back({skillTab, EventData::Params{.sid = skill.sid}});
    return pages;
}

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
        const std::string key(named ? std::string_view(entry.params->picName) : entry.className);
        text("tfBg.tf", Locales::Get(key));
        if (entry.className == skillTab) {
            const int skill = entry.params->sid;
            frame("bg", SkillData::getSkillQualityById(skill) + 1);
            picture("bg.pic", SkillData::getIconUrlById(skill));
        } else {
            picture("bg.pic", "event/" + key + ".jpg");
        }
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
    const double width = GameData::gamesize.x, top = bars.getTopOffset(0);
    art().setScale(GameData::scaleX);
    art().setY(top);
    const rt::Rect strip = child("iconContainer").boundsIn(*this);
    views.eventStartY = int(strip.bottom());
    views.eventContainerHeight = int(GameData::gamesize.y - views.eventStartY - bars.getBottomHeight());

    rt::Node& row = child("iconContainer");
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
    pages_->setViewRect({0, double(views.eventStartY), width, GameData::gamesize.y - views.eventStartY});
    pages_->setScrollDirect(true, false);
    pages_->usePage(true);
    pages_->setLinkContainer(icons_);

    EventData::gi().needUpdate = true;
    on(EventData::gi(), EventData::LOADED, [this] {
        if (!onStage()) return;
        EventData::gi().needUpdate = false;
        const std::string awaited = std::exchange(awaited_, {}).value_or("");
        awaited.empty() ? setIcon() : turnTo(awaited);
    });
}

void EventScene::kill() { pages_->killItems(); }

void EventScene::shown() {
    UIManager::gi().hideSimpleUserInfo();
    UIManager::gi().uiBottom->choose(UIBottom::EVENTS);
    if (!EventData::gi().needUpdate) return tellPage();
    awaited_.emplace();
    WebManager::gi().getLevelGiftList();
}

// ---- Building ----

void EventScene::setIcon() {
    pages_->killItems();
    icons_->clear();
    pages_->clear();
    int count = 0;
    for (const EventData::Page& entry : allPages()) addPage(entry, count++);
    pages_->gotoPage(EventData::gi().getCurPage());
}

void EventScene::addPage(const EventData::Page& entry, int index) {
    icons_->addItem(std::make_shared<IconItem>(entry, index, pages_), firstIcon_.x + index * pitch_,
                    firstIcon_.y);
    const std::shared_ptr<IEventTab> page = makePage(entry.className);
    if (entry.params) page->setData(*entry.params);
    page->page = index;
    const rt::Rect& area = pages_->view();
    pages_->addItem(page, area.width * (index + 0.5), area.y);
}

// ---- Turning ----

void EventScene::open(std::string_view className) {
    ScenesManager::gi().addScene<EventScene>().turnTo(className);
}

void EventScene::turnTo(int page) {
    EventData::gi().pageUpdate(page);
    setIcon();
}

void EventScene::turnTo(std::string_view className) {
    // It may stand elsewhere in the new list.
    if (awaited_) awaited_ = className;
    turnTo(getPageByType(className));
}

int EventScene::getPageByType(std::string_view className) {
    const auto pages = allPages();
    const auto found = std::ranges::find(pages, className, &EventData::Page::className);
    return found == pages.end() ? 0 : int(found - pages.begin());
}

bool EventScene::pageTurned(int page) {
    turned_ = page;
    tellPage();
    return true;
}

void EventScene::tellPage() {
    if (!turned_ || !onStage()) return;
    if (covered()) {
        after(0.2, [this] { tellPage(); });
        return;
    }
    EventData::gi().pageUpdate(*std::exchange(turned_, {}));
}
