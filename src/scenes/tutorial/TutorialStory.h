#pragma once

#include "runtime/Clock.h"
#include "runtime/TextField.h"

/// The opening: a story in pictures with typed words, a fight from its middle, the first hero and the lord's
/// name.
class TutorialStory : public rt::Node {
public:
    TutorialStory();

    /// One of the first eleven steps.
    void run(int step);

private:
    using Action = std::function<void()>;
    enum class Words { more, anew };

    void beginText();
    void prepare();
    void showPicture(int number, double fading, Action then);
    void placePicture(int number, double fading);
    /// Types a text below the picture, or lower down where there is none; then the next step comes.
    void type(int number, Words words, double pause);
    void typeAt(rt::Point place, int number, Words words, double pause);
    void typeOn(double pause);
    void showFight();
    void showHome();
    void showMap();
    void fillMap();
    void leave();

    std::shared_ptr<rt::Node> ground_, picture_, coming_, map_;
    std::shared_ptr<rt::TextField> text_;
    std::string words_;
    /// Bytes of the text that are shown.
    size_t typed_ = 0;
    rt::Clock::Call typing_ = 0;
    int pictureNumber_ = 0;
};
