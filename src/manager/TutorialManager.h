#pragma once

#include "runtime/Clock.h"
#include "runtime/Dispatcher.h"
#include "runtime/Geometry.h"

namespace rt {
class Node;
}

/// What the game knows of the scripted tutorial: whether it runs, its next step, and what it may point at.
///
/// The first script leads a newcomer through steps 1 to 35, the second one a lord of level 2 through 100 to
/// 106. The server keeps the number of the last step, so that a player who comes back goes on near it.
class TutorialManager : public rt::Dispatcher, public rt::Owner {
public:
    /// A script has begun or goes on; it has ended.
    static constexpr std::string_view TUTORIALSTART = "tutorialStart", TUTORIALCOMPLETE = "tutorialComplete";
    static constexpr std::string_view SELECTHEROCOMPLETE = "selectHeroComplete";
    using Target = std::weak_ptr<rt::Node>;

    static TutorialManager& gi();

    bool tutorialMode = false;
    /// What the coming step highlights: an object, or an area of the layer.
    Target tutorialTarget;
    std::optional<rt::Rect> hitArea;
    Target firstHero, secondHero, thirdHero, makeSureBtn;
    /// The first hero that the player chose.
    int selectHeroId = 0;

    void setLayer(rt::Node& layer) { layer_ = &layer; }
    rt::Node& getLayer() const { return *layer_; }

    /// The next step; 0 while no script runs.
    int getStep() const { return step_; }
    /// Starts a script, or resumes it where that stretch of it begins and the player's state fits.
    void setStep(int step);
    /// Runs the next step; nothing outside the tutorial.
    void doStep();
    /// Takes the highlight away.
    void clear();
    /// Something went wrong: this step, which has run before, is the next one again.
    void repeat(int step);
    /// The player has seen the closing words.
    void finish();
    void selectHeroComplete() { tell(SELECTHEROCOMPLETE); }
    void reset();

private:
    TutorialManager() = default;

    int step_ = 0;
    rt::Node* layer_ = nullptr;
    rt::Clock::Call polling_ = 0;
};
