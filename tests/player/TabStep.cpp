// `tab WorldBossTab 1`: shows one page of the activities alone, without the row of icons.

#include "app/GameData.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "module/EventData.h"
#include "player/Step.h"
#include "scenes/event/makePage.h"

namespace {

struct Stand : Scene {
    using Scene::Scene;
};

void tab(const Step& step) {
    constexpr double icons = 130;
    const UIManager& bars = UIManager::gi();
    ViewManager& views = ViewManager::gi();
    // The page starts below the top bar and the 130 units kept for the row of icons, and its
    // height is what then remains above the bottom bar. Both are set before makePage, so a page
    // that reads them while it is built finds them ready.
    views.eventStartY = int(bars.getTopOffset(0) + icons * GameData::scaleX);
    views.eventContainerHeight = int(GameData::gamesize.y - views.eventStartY - bars.getBottomHeight());

    auto& stand = ScenesManager::gi().addScene<Stand>();
    // Some news are for this scene only.
    stand.name = "EventScene";
    stand.removeAll();
    const std::shared_ptr<IEventTab> page = makePage(step.word(0));
    if (!page) throw StepFailed("no page is called " + std::string(step.word(0)));
    // The one number serves as type and as sid: `tab WorldBossTab 1` sets both to 1. Without it
    // setData is not called.
    if (step.words.size() > 1) page->setData({.type = int(step.number(1)), .sid = int(step.number(1))});
    page->page = 0;
    page->setPosition({GameData::gamesize.x / 2, double(views.eventStartY)});
    stand.add(page);
    EventData::gi().pageUpdate(0);
}

const StepTable::Steps steps{{"tab", tab}};

}  // namespace
