// Steps about the activities.

#include "manager/ScenesManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "player/Player.h"
#include "player/Step.h"
#include "scenes/event/EventScene.h"

namespace {

void waitForServer() {
    if (!Player::gi().waitUntil([] { return !WindowManager::gi().waiting(); }))
        throw StepFailed("the list of activities did not come");
}

/// Of the two world bosses, the number says which.
void tab(const Step& step) {
    EventScene& scene = ScenesManager::gi().addScene<EventScene>();
    waitForServer();
    const auto& pages = EventData::gi().getEvtFnList();
    const auto page = std::ranges::find_if(pages, [&](const EventData::Page& page) {
        return page.className == step.word(0) &&
               (step.words.size() < 2 || (page.params && page.params->type == int(step.number(1))));
    });
    if (page != pages.end())
        scene.turnTo(int(page - pages.begin()));
    else if (const int chips = EventScene::getPageByType(step.word(0)); chips > 0 && step.words.size() < 2)
        scene.turnTo(chips);
    else
        throw StepFailed("the activities have no such page");
    Player::gi().wait(0.6);
}

void codes(const Step&) {
    WebManager::gi().getEvent();
    waitForServer();
}

const StepTable::Steps steps{
    {"tab", "CLASS [BOSS]", "opens the activities and turns to that page", tab},
    {"codes", "", "asks for the activities again; the server lists gift and invite codes among them", codes},
};

}  // namespace
