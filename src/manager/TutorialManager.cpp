#include "manager/TutorialManager.h"

#include "manager/WebManager.h"
#include "module/Face.h"
#include "module/HeroData.h"
#include "module/MissionData.h"
#include "module/UserData.h"

namespace {

constexpr int firstEnd = 35, secondStart = 100, secondEnd = 106;

/// The step that suits what the account has reached meanwhile.
int fitting(int step) {
    constexpr int afterWeapon = 190003;
    const size_t heroes = HeroData::gi().heros().size(), placed = HeroData::gi().arrange().size();
    if (step > 5 && heroes == 0) step = 5;
    if (step == 5 && heroes == 1) step = 6;
    if (step == 11 && !UserData::gi().userName.empty()) step = 12;
    if (step < 17 && heroes > 1) step = 18;
    if (step > 21 && placed == 1) step = 18;
    if (step < 23 && placed > 1) step = 23;
    const TaskPtr task = MissionData::gi().getCurrentTask();
    if (step < 31 && task && task->id >= afterWeapon) step = 32;
    if (step >= secondStart && step <= 104 && placed > 2) step = 105;
    return step;
}

/// Where the stretch of the script begins to which a step belongs.
int beginning(int step) {
    struct Stretch {
        int first, last, begin;
    };
    static constexpr Stretch stretches[] = {
        {std::numeric_limits<int>::min(), -1, 1},
        {2, 3, 1},
        {9, 9, 8},
        {12, 13, 12},
        {14, 16, 15},
        {17, 21, 19},
        {22, 24, 23},
        {25, 26, 27},
        {27, 31, 28},
        {32, firstEnd, 32},
        {firstEnd + 1, secondStart - 1, firstEnd},
        {secondStart, 104, secondStart},
    };
    for (const Stretch& stretch : stretches)
        if (step >= stretch.first && step <= stretch.last) return stretch.begin;
    return step;
}

}  // namespace

TutorialManager& TutorialManager::gi() {
    // Outlives everything: it holds screens.
    static TutorialManager& manager = *new TutorialManager;
    return manager;
}

void TutorialManager::setStep(int step) {
    if (tutorialMode || step < step_) return;
    // Nobody has ever reported a step beyond the last one.
    if (step == 0 || step > secondEnd || !Face::gi().tutorialStep) return;
    step_ = beginning(fitting(step));
    tutorialMode = true;
    doStep();
    tell(TUTORIALSTART);
}

void TutorialManager::doStep() {
    constexpr double pollTime = 0.1;
    rt::Clock::gi().cancel(polling_);
    if (!tutorialMode || !Face::gi().tutorialStep) return;
    clear();
    if (!Face::gi().tutorialStep(step_)) {
        polling_ = rt::after(*this, pollTime, [this] { doStep(); });
        return;
    }
    // The closing words are still to be read, but nothing is locked any more.
    if (step_ == firstEnd || step_ == secondEnd) tutorialMode = false;
    WebManager::gi().setGuideStep(step_);
    ++step_;
}

void TutorialManager::clear() { Face::gi().tutorialClear(); }

void TutorialManager::repeat(int step) {
    step_ = step;
    doStep();
}

void TutorialManager::finish() {
    step_ = 0;
    WebManager::gi().setGuideStep(0);
    Face::gi().tutorialEnd();
    rt::Clock::gi().cancel(polling_);
    tell(TUTORIALCOMPLETE);
}

void TutorialManager::reset() {
    rt::Clock::gi().cancel(polling_);
    step_ = 0;
    tutorialMode = false;
    Face::gi().tutorialEnd();
}
