#pragma once

#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "scenes/tutorial/Spotlight.h"
#include "window/tutorial/TutorialNpcWindow.h"

/// Points at the one thing to press: a spotlight, an arrow, and the guide with her words.
class TutorialGuide : public rt::Owner {
public:
    TutorialGuide();

    /// One of the steps from 12 on; false while its target is not there.
    bool run(int step);
    /// Takes the highlight away. From the later steps of the story on nothing can be pressed until the next
    /// one.
    void clear();
    void end();
    /// For what the player does without a highlight.
    void unlock() { light_->detach(); }

private:
    struct Step;
    static const Step steps[];

    struct Target {
        std::shared_ptr<rt::Node> node;
        rt::Rect area;
    };
    static std::optional<Target> find(const Step& step);
    void highlight(const Step& step, const Target& target);
    void follow(const Step& step, rt::Node& target);
    void pointAt(const rt::Rect& lit, bool below);
    void say(const Step& step, const rt::Rect& arrow);
    void close();
    void tryAgain();

    std::shared_ptr<Spotlight> light_;
    std::shared_ptr<rt::Clip> arrow_;
    std::shared_ptr<TutorialNpcWindow> box_;
    /// Hears what the player does with the target.
    struct Ear : rt::Owner {
    } ear_;
    /// The last thing that was lit, for another try.
    std::weak_ptr<rt::Node> lit_;
    int litStep_ = 0;
    /// Nothing can be pressed, but not for good: what is awaited may never come.
    rt::Clock::Call waiting_ = 0;
    bool impatient_ = false;
};
