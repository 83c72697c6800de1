#include "manager/TutorialManager.h"

TutorialManager& TutorialManager::gi() {
    static TutorialManager manager;
    return manager;
}

void TutorialManager::setStep(int step) {
    if (!step || !script.run) return;
    step_ = step;
    tutorialMode = true;
    doStep();
}

void TutorialManager::doStep() {
    if (!tutorialMode || !script.run) return;
    step_ = script.run(step_);
    if (step_) return;
    tutorialMode = false;
    tell(TUTORIALCOMPLETE);
}

void TutorialManager::clear() {
    if (script.clear) script.clear();
}

void TutorialManager::reset() {
    step_ = 0;
    tutorialMode = false;
}
