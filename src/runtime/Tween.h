#pragma once

#include "runtime/Clock.h"
#include "runtime/Node.h"

namespace rt {

/// Maps elapsed time (0 to 1) to progress (0 to 1, beyond for the springy ones).
using Easing = double (*)(double);
namespace ease {
double linear(double t);
double quadIn(double t);
double quadOut(double t);
double quadInOut(double t);
double quintOut(double t);
double circOut(double t);
double expoInOut(double t);
double backIn(double t);
double backOut(double t);
}  // namespace ease

/// Moves values of a node over time: `tween(panel, 0.3).y(0).alpha(1).done([] { … })`.
///
/// It lives in the node's name and ends with it. A value that a later tween takes up leaves the earlier one.
class Tween {
public:
    Tween(const Owner& owner, double seconds);

    Tween& x(double to);
    Tween& y(double to);
    Tween& scale(double both);
    Tween& scaleX(double to);
    Tween& scaleY(double to);
    Tween& width(double to);
    Tween& height(double to);
    Tween& rotation(double to);
    Tween& alpha(double to);
    Tween& tint(Color color, double amount);
    /// Any other value; `key` names it, so that a later tween of the same one takes over.
    Tween& value(std::string_view key, std::function<double()> get, std::function<void(double)> set,
                 double to);

    Tween& ease(Easing easing);
    Tween& delay(double seconds);
    /// Runs so many times in all, 0 for good; `back` turns round each time.
    Tween& repeat(int times, bool back = false);
    Tween& eachStep(std::function<void()> fn);
    Tween& done(std::function<void()> fn);
    /// A further tween of the same node that starts when this one has ended.
    Tween then(double seconds);
    void stop();

    struct State;

private:
    friend Tween tween(Node& node, double seconds);
    explicit Tween(std::shared_ptr<State> state) : state_(std::move(state)) {}
    Node& node() const;
    std::shared_ptr<State> state_;
};

Tween tween(Node& node, double seconds);
/// A tween of values that belong to no node: use `value`.
Tween tween(const Owner& owner, double seconds);
/// Ends all tweens in this name where they stand; their `done` is not called.
void stopTweens(const Owner& owner);

}  // namespace rt
