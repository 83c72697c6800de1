#pragma once

#include "manager/TutorialStep.h"
#include "runtime/Clock.h"
#include "runtime/Dispatcher.h"

namespace rt {
class Node;
}

/// What the game knows of the scripted tutorial: whether it runs, its next step, and what it may point at.
///
/// The first script leads a newcomer through steps 1 to 35, the second one a lord of level 2 through 100 to
/// 106. The server keeps the number of the last step, so that a player who comes back goes on near it.
/// Screens say what they `offer` and what has `happened`; the table of `TutorialStep` decides what follows.
class TutorialManager : public rt::Dispatcher, public rt::Owner {
public:
    /// A script has begun or goes on; it has ended.
    static constexpr std::string_view TUTORIALSTART = "tutorialStart", TUTORIALCOMPLETE = "tutorialComplete";
    static constexpr std::string_view SELECTHEROCOMPLETE = "selectHeroComplete";

    static TutorialManager& gi();

    bool tutorialMode = false;
    /// The first hero that the player chose.
    int selectHeroId = 0;

    void setLayer(rt::Node& layer) { layer_ = &layer; }
    rt::Node& getLayer() const { return *layer_; }

    // ---- For the screens, at any time ----

    /// This is that aim from now on, whenever it can be seen; none takes it back.
    void offer(Aim aim, rt::Node* node);
    /// Leads on if the step that is shown waits for just this.
    void happened(Deed deed);
    /// The player cannot do what is asked: the game is his, and the next login takes the script up again.
    void giveUp();
    bool choosesFirstHero() const;
    /// The fight that has been asked for is the one that brings the first weapon.
    bool winsFirstWeapon() const;
    void selectHeroComplete() { tell(SELECTHEROCOMPLETE); }

    // ---- The script ----

    /// The next step; 0 while no script runs.
    int getStep() const { return step_; }
    /// Starts a script, or resumes it where that stretch of it begins and the player's state fits.
    void setStep(int step);
    /// A login state has come, with the stored step. A script that runs follows what the server has done.
    void resume(int stored, bool named);
    /// Runs the next step; nothing outside the tutorial.
    void doStep();
    /// Takes the highlight away.
    void clear();
    std::shared_ptr<rt::Node> offered(Aim aim) const;
    /// The aim of this step stays away: the script goes back, or gives up where that has not helped.
    void retreat(const TutorialStep& from);
    /// The player has seen the closing words.
    void finish();
    void reset();

private:
    TutorialManager() = default;
    void start(int step, bool named);
    void goTo(int step);

    int step_ = 0;
    /// None while the next step waits for its aim.
    const TutorialStep* shown_ = nullptr;
    std::map<Aim, std::weak_ptr<rt::Node>> offers_;
    /// How often the script went back from each step.
    std::map<int, int> retreats_;
    rt::Node* layer_ = nullptr;
    rt::Clock::Call polling_ = 0;
};
