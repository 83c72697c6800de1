// Steps about the activities.

#include "manager/ScenesManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "player/Player.h"
#include "player/Step.h"
#include "scenes/event/EventScene.h"

namespace {

// Waits until the window manager no longer waits; running out of time fails the step, so later
// lines can rely on an answer.
void waitForServer() {
    if (!Player::gi().waitUntil([] { return !WindowManager::gi().waiting(); }))
        throw StepFailed("the list of activities did not come");
}

/// Of the two world bosses the number says which; of the skills it is the id.
void tab(const Step& step) {
    EventScene& scene = ScenesManager::gi().addScene<EventScene>();
    waitForServer();
    // Read only after the wait, since the pages depend on the list that the server sends.
    const std::vector<EventData::Page> pages = EventScene::allPages();
    const auto page = std::ranges::find_if(pages, [&](const EventData::Page& page) {
        if (page.className != step.word(0)) return false;
        // Without a second word the first page of the class will do. With one, sid is compared, or
        // type where sid is 0: a page with sid 0 and type 2 answers to 2.
        return step.words.size() < 2 ||
               (page.params &&
                (page.params->sid ? page.params->sid : page.params->type) == int(step.number(1)));
    });
    if (page == pages.end()) throw StepFailed("the activities have no such page");
    // The scene turns by position, so the place in `pages` is the number it needs.
    scene.turnTo(int(page - pages.begin()));
    Player::gi().wait(0.6);
}

void codes(const Step&) {
    WebManager::gi().getEvent();
    waitForServer();
}

const StepTable::Steps steps{
    {"tab", "CLASS [BOSS|SKILL]", "opens the activities and turns to that page", tab},
    {"codes", "", "asks for the activities again; the server lists gift and invite codes among them", codes},
};

}  // namespace
