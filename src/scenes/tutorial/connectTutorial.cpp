/*
 * Connects TutorialManager and two other entry points to the screens behind them. Steps up to 11
 * go to a story built on demand, later ones to the guide, and ending the tutorial ends both. The
 * three callbacks share one Script, which lives at least as long as one of them does.
 */
#include "scenes/tutorial/connectTutorial.h"

#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "scenes/NewPlayerTaskScene.h"
#include "scenes/Shouye.h"
#include "scenes/home/roads.h"
#include "scenes/tutorial/TutorialGuide.h"
#include "scenes/tutorial/TutorialStory.h"
#include "window/FunctionGuideWindow.h"

namespace {

/// The screens of the two scripts.
struct Script : rt::Owner {
    std::shared_ptr<TutorialStory> story;
    TutorialGuide guide;

    bool run(int step) {
        constexpr int storyEnd = 11;
        if (step > storyEnd) return guide.run(step);
        if (!story) story = std::make_shared<TutorialStory>();
        story->run(step);
        if (step != storyEnd) return true;
        // Step 11 goes on fading after this, held by its own timer; the guide is unlocked at once.
        story.reset();
        guide.unlock();
        return true;
    }

    void end() {
        guide.end();
        if (story) story->detach();
        story.reset();
    }
};

}  // namespace

void connectTutorial() {
    const auto script = std::make_shared<Script>();
    TutorialManager& tutorial = TutorialManager::gi();
    tutorial.script = {.run = [script](int step) { return script->run(step); },
                       .clear = [script] { script->guide.clear(); },
                       .end = [script] { script->end(); }};
    // Home hides what would distract.
    for (const auto event : {TutorialManager::TUTORIALSTART, TutorialManager::TUTORIALCOMPLETE})
        tutorial.on(event, *script, [] {
            // At either event another scene may be the current one, and then there is nothing to
            // update.
            if (Shouye* home = ScenesManager::gi().current<Shouye>()) home->update();
        });
    FunctionLaunchManager::guide = announceFeatures;
    openGoals = [] { ScenesManager::gi().addScene<NewPlayerTaskScene>(); };
}
