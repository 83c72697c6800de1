/*
 * Sends each tutorial step to the opening story or, past step 11, to the guide. The story is built
 * when first needed and dropped after step 11, and both tutorial events update the home screen if
 * it is the current scene.
 */
#include "scenes/tutorial/TutorialScript.h"

#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "scenes/home/Shouye.h"
#include "scenes/tutorial/TutorialStory.h"

TutorialScript& TutorialScript::gi() {
    static auto& script = *new TutorialScript;
    return script;
}

TutorialScript::TutorialScript() {
    // Home hides what would distract.
    for (const auto event : {TutorialManager::TUTORIALSTART, TutorialManager::TUTORIALCOMPLETE})
        TutorialManager::gi().on(event, *this, [] {
            if (Shouye* home = ScenesManager::gi().current<Shouye>()) home->update();
        });
}

bool TutorialScript::run(int step) {
    constexpr int storyEnd = 11;
    if (step > storyEnd) return guide_.run(*TutorialStep::of(step));
    if (!story_) story_ = std::make_shared<TutorialStory>();
    story_->run(step);
    // The story's last step keeps itself alive until it has faded.
    if (step == storyEnd) story_.reset();
    return true;
}

void TutorialScript::end() {
    guide_.end();
    if (story_) story_->detach();
    story_.reset();
}
