#pragma once

#include "runtime/Dispatcher.h"
#include "runtime/Geometry.h"

namespace rt {
class Node;
}

/// What the game knows of the scripted tutorial: whether it runs, its next step, and what it may point at.
class TutorialManager : public rt::Dispatcher {
public:
    static constexpr std::string_view TUTORIALCOMPLETE = "tutorialComplete";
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
    /// Starts or resumes a script.
    void setStep(int step);
    /// Runs the next step; nothing outside the tutorial.
    void doStep();
    /// Takes the highlight away.
    void clear();
    void selectHeroComplete() { tell(SELECTHEROCOMPLETE); }
    void reset();

    /// The scripts put themselves here: `run` shows a step and gives the next one, 0 at the end.
    struct Script {
        std::function<int(int step)> run;
        std::function<void()> clear;
    } script;

private:
    TutorialManager() = default;
    int step_ = 0;
    rt::Node* layer_ = nullptr;
};
