#pragma once

#include "runtime/Clock.h"

/// Asks a player who has not rated the game yet for a rating, from time to time until he agrees.
class EvaluationManager : public rt::Owner {
public:
    static EvaluationManager& gi();

    /// Once for each run, at the end of a login or of the tutorial.
    void start();

private:
    EvaluationManager();
    void ask();
    void agree();
    void decline();

    rt::Clock::Call timer_ = 0;
    bool hasStarted_ = false;
    /// The question stands, or was due on a device that cannot show it.
    bool isAlerting_ = false;
};
