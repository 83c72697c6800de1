/*
 * Runs the scripted tutorial as a state machine over the rows of the step table. A stored step is
 * first moved to one that fits the player's heroes, formation and task, then to the start of its
 * stretch, and shown from there. While a step is shown, the deed it waits for leads to the next
 * one; while it cannot be shown yet, a timer tries again. Steps whose aim stays away send the
 * script back a limited number of times before it gives up.
 */
#include "manager/TutorialManager.h"

#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/Face.h"
#include "module/HeroData.h"
#include "module/ItemData.h"
#include "module/MissionData.h"
#include "module/UserData.h"
#include "runtime/Node.h"

namespace {

/// The steps at which the script turns, see `TutorialStep::of`.
enum Step {
    choosing = 5,
    hasChosen,
    naming = 11,
    firstTour,
    newHero = 17,
    homeWithHero,
    showingPlace,
    pickingHero = 21,
    placingHero,
    secondTour,
    weaponFight,
    showingWeapon = 28,
    wearing = 31,
    seeingMore,
    firstEnd = 35,
    secondStart = 100,
    showingFreePlace,
    fillingIt = 104,
    lastTour,
    secondEnd,
};

/// Without a hero who could be sent into the field, the stretches that send one are left out.
int feasible(int step) {
    // With nobody free, steps 17 to 22 become 23 and steps 100 to 104 become 105; other steps
    // stay.
    if (!HeroData::gi().notInTeam().empty()) return step;
    if (step >= newHero && step <= placingHero) return secondTour;
    return step >= secondStart && step <= fillingIt ? lastTour : step;
}

/// The step that suits what the account has reached meanwhile.
int fitting(int step, bool named) {
    constexpr int afterWeapon = 190003;
    const size_t heroes = HeroData::gi().heros().size(), placed = HeroData::gi().arrange().size();
    // The rules build on each other, so their order matters. Stored step 13 with two heroes, one
    // of them placed, becomes 18; `feasible` keeps that if a hero is free, otherwise it becomes
    // 23.
    if (step > choosing && heroes == 0) step = choosing;
    if (step == choosing && heroes == 1) step = hasChosen;
    if (step == naming && named) step = firstTour;
    if (step < newHero && heroes > 1) step = homeWithHero;
    if (step > pickingHero && placed == 1) step = homeWithHero;
    if (step < secondTour && placed > 1) step = secondTour;
    const TaskPtr task = MissionData::gi().getCurrentTask();
    if (step < wearing && task && task->id >= afterWeapon) step = seeingMore;
    if (step >= secondStart && step <= fillingIt && placed > 2) step = lastTour;
    return feasible(step);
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
        {secondStart, fillingIt, secondStart},
    };
    for (const Stretch& stretch : stretches)
        if (step >= stretch.first && step <= stretch.last) return stretch.begin;
    // Steps outside the table, such as 8 or 105, begin a stretch themselves.
    return step;
}

}  // namespace

TutorialManager& TutorialManager::gi() {
    // Outlives everything: it holds screens.
    static TutorialManager& manager = *new TutorialManager;
    return manager;
}

// ---- For the screens ----

void TutorialManager::offer(Aim aim, rt::Node* node) {
    // Held weakly, so an offer does not keep a closed screen alive; `offered` then gives null, as
    // for an aim that was never offered.
    offers_[aim] = node ? node->weak_from_this() : std::weak_ptr<rt::Node>();
}

std::shared_ptr<rt::Node> TutorialManager::offered(Aim aim) const {
    const auto found = offers_.find(aim);
    return found == offers_.end() ? nullptr : found->second.lock();
}

void TutorialManager::happened(Deed deed) {
    if (shown_ && shown_->until == deed) doStep();
}

void TutorialManager::giveUp() {
    if (!tutorialMode) return;
    // The stored guide step is left as it is, unlike in `finish`, which sets it to 0; that is what
    // lets a later login go on.
    reset();
    tell(TUTORIALCOMPLETE);
}

bool TutorialManager::choosesFirstHero() const { return shown_ && shown_->number == choosing; }

bool TutorialManager::winsFirstWeapon() const { return shown_ && shown_->number == weaponFight; }

// ---- The script ----

void TutorialManager::setStep(int step) { start(step, !UserData::gi().userName.empty()); }

void TutorialManager::start(int step, bool named) {
    // After the closing words `step_` stays at 36 or 107 until `reset`, so a repeated 35 or 106
    // does not open them again.
    if (tutorialMode || step < step_) return;
    // After the last step there is nothing to run.
    if (step == 0 || step > secondEnd || !Face::gi().tutorialStep) return;
    tutorialMode = true;
    retreats_.clear();
    goTo(beginning(fitting(step, named)));
    tell(TUTORIALSTART);
}

void TutorialManager::resume(int stored, bool named) {
    if (!tutorialMode) return start(stored, named);
    // While the next step waits for its aim nothing is shown, so its row is looked up by number.
    const TutorialStep& now = shown_ ? *shown_ : *TutorialStep::of(step_);
    const bool storyPage = now.number < naming && now.number != choosing;
    if (storyPage || BattleData::gi().underWay()) return;
    if (now.number == choosing) {
        // Only the next page leads home from here.
        if (!HeroData::gi().heros().empty()) goTo(hasChosen);
        return;
    }
    const TutorialStep& due = *TutorialStep::of(beginning(fitting(now.number, named)));
    // Steps of one stretch share `back`, so a script within the right stretch is left alone: at
    // step 29 the due step is 28, both have 27, and nothing jumps.
    if (now.number == naming ? due.number == naming : due.back == now.back) return;
    // Its window has no other way out.
    if (now.number == naming) UserData::gi().tell(UserData::NAMED);
    goTo(due.number);
}

void TutorialManager::goTo(int step) {
    step_ = step;
    doStep();
}

void TutorialManager::doStep() {
    constexpr double pollTime = 0.05;
    // `doStep` can also be called from outside the timer; cancelling first leaves one poll at
    // most.
    rt::Clock::gi().cancel(polling_);
    if (!tutorialMode || !Face::gi().tutorialStep) return;
    if (step_ == showingPlace || step_ == showingFreePlace) step_ = feasible(step_);
    // No weapon has come that could be worn.
    if (step_ == showingWeapon && ItemData::gi().weapons().empty()) step_ = seeingMore;
    // With no step shown, `happened` ignores deeds until the new step is up.
    shown_ = nullptr;
    clear();
    if (!Face::gi().tutorialStep(step_)) {
        polling_ = rt::after(*this, pollTime, [this] { doStep(); });
        return;
    }
    // The closing words are still to be read, but nothing is locked any more.
    if (step_ == firstEnd || step_ == secondEnd) tutorialMode = false;
    WebManager::gi().setGuideStep(step_);
    // `step_` moves on at once: while 28 is shown it is already 29. Questions about the current
    // step must therefore ask `shown_`.
    shown_ = TutorialStep::of(step_++);
}

void TutorialManager::clear() { Face::gi().tutorialClear(); }

void TutorialManager::retreat(const TutorialStep& from) {
    constexpr int tries = 3;
    // The first three retreats from a step go back, the fourth gives up; `start` clears the
    // counts.
    if (++retreats_[from.number] > tries) return giveUp();
    goTo(from.back);
}

void TutorialManager::finish() {
    WebManager::gi().setGuideStep(0);
    reset();
    tell(TUTORIALCOMPLETE);
}

void TutorialManager::reset() {
    rt::Clock::gi().cancel(polling_);
    // Back at 0, `start` accepts lower step numbers again.
    step_ = 0;
    shown_ = nullptr;
    tutorialMode = false;
    Face::gi().tutorialEnd();
}
