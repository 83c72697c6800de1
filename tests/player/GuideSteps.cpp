// A newcomer who does as he is told.

#include "manager/TutorialManager.h"
#include "manager/WindowManager.h"
#include "player/Finder.h"
#include "player/Player.h"
#include "player/Step.h"
#include "runtime/Stage.h"
#include "scenes/tutorial/Spotlight.h"

namespace {

void tapAt(const rt::Rect& area) {
    const rt::Point middle{area.x + area.width / 2, area.y + area.height / 2};
    rt::Stage::gi().press(middle);
    // Lets the program run between press and release, so that they don't fall into the same
    // moment.
    Player::gi().wait(0.05);
    rt::Stage::gi().release(middle);
}

/// The light; else the way out of a window; else the guide's closing words.
std::optional<rt::Rect> nextTap() {
    // No light, or one with an empty hole, falls through to the windows.
    const auto* light = dynamic_cast<Spotlight*>(finder::find("Spotlight"));
    if (light && !light->hole().empty()) return light->toStage() * light->hole();
    // The order of the names is the order of preference. `find` also searches below the window, so
    // a button counts only if the window contains it.
    if (const rt::Node* window = WindowManager::gi().getCurrentWindow())
        for (const auto name :
             {"btn_close", "btn_right", "closeBtn", "btn_ok", "btn_chongzhi", "btn_high", "hero1"})
            if (const rt::Node* button = finder::find(name); button && window->contains(*button))
                return finder::seen(*button);
    if (const rt::Node* words = finder::find("tf_wenben")) return finder::seen(*words);
    return {};
}

void follow(const Step&) {
    constexpr double pause = 0.7, limit = 400;
    // Only the pauses are counted, not the taps: 400 / 0.7 allows about 570 rounds before the step
    // gives up.
    for (double time = 0; TutorialManager::gi().getStep() != 0; time += pause) {
        if (time > limit)
            throw StepFailed("the guide stays before step " +
                             std::to_string(TutorialManager::gi().getStep()));
        // With nothing to tap the round just waits, and the next one looks again.
        if (const auto place = nextTap()) tapAt(*place);
        Player::gi().wait(pause);
    }
}

const StepTable::Steps steps{
    {"follow", "", "taps what the guide lights and closes what is in the way, until her script ends",
     follow}};

}  // namespace
