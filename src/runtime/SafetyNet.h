#pragma once

namespace rt {

/// Catches what a listener, timer, tween, touch or network callback throws: it is logged, and the game goes
/// on.
class SafetyNet {
public:
    /// False when `fn` threw.
    template <class F>
    static bool run(F&& fn) {
        try {
            fn();
            return true;
        } catch (...) {
            caught();
            return false;
        }
    }

    /// Hears the words of everything that is caught; tests fail on them.
    static void watch(std::function<void(const std::string& words)> watcher);

private:
    static void caught();
};

}  // namespace rt
