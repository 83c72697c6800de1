#pragma once

#include "scenes/tutorial/TutorialGuide.h"

class TutorialStory;

/// Shows the steps that `TutorialManager` runs: the opening story first, then the guide's highlights.
class TutorialScript : public rt::Owner {
public:
    static TutorialScript& gi();

    /// False while what the step points at is not there yet.
    bool run(int step);
    /// Takes the highlight away.
    void clear() { guide_.clear(); }
    /// Removes everything from the display.
    void end();

private:
    TutorialScript();

    std::shared_ptr<TutorialStory> story_;
    TutorialGuide guide_;
};
