#pragma once

#include "manager/TutorialStep.h"
#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "scenes/tutorial/Spotlight.h"
#include "window/tutorial/TutorialNpcWindow.h"

/// Points at the one thing to press: a spotlight, an arrow, and the guide with her words.
///
/// She keeps looking at the screen: the light is on just while its aim can be pressed, and when that stays
/// away with nothing to wait for, the script retreats. So no step can hold the player for good.
class TutorialGuide : public rt::Owner {
public:
    TutorialGuide();

    /// One of the steps behind the story; false while its aim is not there.
    bool run(const TutorialStep& step);
    /// Takes the highlight away. From the later steps of the story on nothing can be pressed until the next
    /// one.
    void clear();
    void end();

private:
    /// For what the player does without a highlight.
    void unlock() { light_->detach(); }
    void watch(const TutorialStep& step);
    /// Brings the light up to date; whether it is on.
    bool look(const TutorialStep& step);
    bool awaits(const rt::Node& window) const;
    void miss(const TutorialStep& step);
    void highlight(const TutorialStep& step, rt::Node& target, const rt::Rect& area);
    void dim();
    void pointAt(const rt::Rect& lit, bool below);
    void say(const TutorialStep& step, const rt::Rect& avoided);
    void close();

    std::shared_ptr<Spotlight> light_;
    std::shared_ptr<rt::Clip> arrow_;
    std::shared_ptr<TutorialNpcWindow> box_;
    /// Hears what the player does with the target.
    struct Ear : rt::Owner {
    } ear_;
    std::weak_ptr<rt::Node> lit_;
    /// The middle of the aim at the last look; none when it was not there.
    std::optional<rt::Point> seenAt_;
    rt::Clock::Call watching_ = 0, patience_ = 0;
    /// The last step that was run, and the one whose aim is being missed.
    const TutorialStep *step_ = nullptr, *missed_ = nullptr;
};
