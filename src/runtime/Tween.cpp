/*
 * Moves values over time, one step a frame. The chained calls on a `Tween` fill a `State` that it
 * shares with the single `Runner`, whose `tick` advances the states in the order they were made.
 * Start values are read only when the delay is over, and at that moment the tween takes its keys
 * away from started tweens of the same owner. States that have ended, or whose owner is gone, are
 * dropped at the end of the tick.
 */
#include "runtime/Tween.h"

#include <numbers>

#include "runtime/SafetyNet.h"

namespace rt {
namespace ease {
double linear(double t) { return t; }
double quadIn(double t) { return t * t; }
double quadOut(double t) { return 1 - (1 - t) * (1 - t); }
double quadInOut(double t) { return t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t); }
double quintOut(double t) { return 1 - std::pow(1 - t, 5); }
double circOut(double t) { return std::sqrt(1 - (t - 1) * (t - 1)); }
double expoInOut(double t) {
    // The power alone would give 2^-11 at 0, not 0, so both ends are set by hand. The halves meet
    // at 0.5.
    if (t < 0.5) return t <= 0 ? 0 : std::pow(2, 20 * t - 11);
    return t >= 1 ? 1 : 1 - std::pow(2, 9 - 20 * t);
}
// Dips below 0 before it rises: at 0.5 it gives about -0.088.
double backIn(double t) { return t * t * (2.70158 * t - 1.70158); }
double backOut(double t) { return 1 - backIn(1 - t); }
}  // namespace ease

struct Tween::State {
    struct Track {
        std::string key;
        std::function<double()> get;
        std::function<void(double)> set;
        double from = 0, to = 0;
    };

    // Weak, so that a tween never keeps its owner alive; once it expires the tween counts as over.
    std::weak_ptr<const void> life;
    // Set only for tweens made from a node. The calls that go through `node()` need it; others
    // have just `value`.
    Node* node = nullptr;
    double seconds = 0, delay = 0, elapsed = 0;
    Easing easing = ease::quadOut;
    // Runs still to finish, the present one included.
    int left = 1;
    bool endless = false, back = false, backwards = false, started = false, ended = false, waiting = false;
    std::vector<Track> tracks;
    std::function<void()> onStep, onDone;
    std::shared_ptr<State> next;

    bool over() const { return ended || life.expired(); }
    void show(double progress) {
        // A backward run goes through the same curve from its end, so it retraces the way out.
        const double eased = easing(backwards ? 1 - progress : progress);
        // Asked again before each track, because a setter may stop the tween or destroy its owner.
        for (size_t i = 0; i < tracks.size() && !over(); ++i)
            tracks[i].set(tracks[i].from + (tracks[i].to - tracks[i].from) * eased);
    }
};

namespace {

/// Moves all running tweens on, in the order in which they were made.
class Runner : Owner {
public:
    static Runner& gi() {
        static auto* runner = new Runner;
        return *runner;
    }
    void add(std::shared_ptr<Tween::State> state) { running_.push_back(std::move(state)); }
    // Only marks them, so it may be called from within a tick. Tweens waiting after another share
    // its life and end as well.
    void stop(const Owner& owner) {
        const auto life = owner.life();
        for (const auto& s : running_)
            if (same(s->life, life)) s->ended = true;
    }

private:
    Runner() {
        Clock::gi().eachFrame(*this, [this](double seconds) { tick(seconds); });
    }
    static bool same(const std::weak_ptr<const void>& a, const std::weak_ptr<const void>& b) {
        // Compares whose life it is, not the pointers' values, which works even after the life has
        // expired.
        return !a.owner_before(b) && !b.owner_before(a);
    }

    void tick(double seconds) {
        // A copy, since callbacks may add tweens to `running_` while this loop goes on. Those take
        // their first step in the next tick.
        const auto now = running_;
        for (const auto& state : now) {
            if (state->over() || state->waiting) continue;
            // A tween whose step fails is ended, so that it does not fail again every frame.
            if (!SafetyNet::run([&] { advance(*state, seconds); })) state->ended = true;
        }
        std::erase_if(running_, [](const auto& s) { return s->over(); });
    }

    void advance(Tween::State& s, double seconds) {
        s.elapsed += seconds;
        const double t = s.elapsed - s.delay;
        if (t < 0) return;
        if (!s.started) start(s);
        // Without a duration the first step goes straight to the end.
        const double progress = s.seconds > 0 ? std::min(1.0, t / s.seconds) : 1;
        s.show(progress);
        if (s.onStep && !s.over()) s.onStep();
        if (progress < 1 || s.over()) return;
        // With 3 runs `left` falls to 2, 1 and 0, and the last ends it. An endless tween never
        // counts down.
        if (s.endless || --s.left > 0) {
            // Time beyond the end goes to the next run: with delay 1 and 0.3 seconds, 1.35 elapsed
            // becomes 1.05. The delay is not waited for again.
            s.elapsed = s.delay + (s.seconds > 0 ? t - s.seconds : 0);
            if (s.back) s.backwards = !s.backwards;
            return;
        }
        s.ended = true;
        // The follower stands later in the list, so if it was there when the tick began it takes
        // its first step in this same tick.
        if (s.next) s.next->waiting = false;
        if (s.onDone) s.onDone();
    }

    void start(Tween::State& s) {
        s.started = true;
        for (auto& track : s.tracks) {
            // Tweens still in their delay keep their tracks and will take the key over when they
            // start. One that loses all its tracks still runs on and calls its `done`.
            for (const auto& other : running_)
                if (other.get() != &s && other->started && same(other->life, s.life))
                    std::erase_if(other->tracks, [&](const auto& o) { return o.key == track.key; });
            track.from = track.get();
        }
    }

    std::vector<std::shared_ptr<Tween::State>> running_;
};

}  // namespace

Tween::Tween(const Owner& owner, double seconds) : state_(std::make_shared<State>()) {
    state_->life = owner.life();
    state_->seconds = seconds;
    // Registered at once, yet no tick comes before the calls chained to it in the same statement
    // have set it up.
    Runner::gi().add(state_);
}

Tween tween(const Owner& owner, double seconds) { return Tween(owner, seconds); }

Tween tween(Node& node, double seconds) {
    Tween made(static_cast<const Owner&>(node), seconds);
    made.state_->node = &node;
    return made;
}

void stopTweens(const Owner& owner) { Runner::gi().stop(owner); }

Node& Tween::node() const { return *state_->node; }

Tween& Tween::value(std::string_view key, std::function<double()> get, std::function<void(double)> set,
                    double to) {
    state_->tracks.push_back({std::string(key), std::move(get), std::move(set), 0, to});
    return *this;
}

Tween& Tween::x(double to) {
    // The lambdas hold a bare pointer; `tick` and `show` ask `over()` before they get to use it.
    Node* n = &node();
    return value("x", [n] { return n->x(); }, [n](double v) { n->setX(v); }, to);
}
Tween& Tween::y(double to) {
    Node* n = &node();
    return value("y", [n] { return n->y(); }, [n](double v) { n->setY(v); }, to);
}
// Two tracks with separate keys, so a later `scaleX` tween takes only that half.
Tween& Tween::scale(double both) { return scaleX(both).scaleY(both); }
Tween& Tween::scaleX(double to) {
    Node* n = &node();
    return value("scaleX", [n] { return n->scaleX(); }, [n](double v) { n->setScaleX(v); }, to);
}
Tween& Tween::scaleY(double to) {
    Node* n = &node();
    return value("scaleY", [n] { return n->scaleY(); }, [n](double v) { n->setScaleY(v); }, to);
}
Tween& Tween::width(double to) {
    Node* n = &node();
    return value("width", [n] { return n->width(); }, [n](double v) { n->setWidth(v); }, to);
}
Tween& Tween::height(double to) {
    Node* n = &node();
    return value("height", [n] { return n->height(); }, [n](double v) { n->setHeight(v); }, to);
}
Tween& Tween::rotation(double to) {
    Node* n = &node();
    return value("rotation", [n] { return n->rotation(); }, [n](double v) { n->setRotation(v); }, to);
}
Tween& Tween::alpha(double to) {
    Node* n = &node();
    return value("alpha", [n] { return n->alpha(); }, [n](double v) { n->setAlpha(v); }, to);
}
Tween& Tween::tint(Color color, double amount) {
    Node* n = &node();
    // Only the amount moves; the new colour applies in full from the first step.
    return value(
        "tint", [n] { return n->tintAmount(); }, [n, color](double v) { n->setTint(color, v); }, amount);
}

Tween& Tween::ease(Easing easing) {
    state_->easing = easing;
    return *this;
}
Tween& Tween::delay(double seconds) {
    state_->delay = seconds;
    return *this;
}
// There and back are two runs: `repeat(2, true)` ends where it began.
Tween& Tween::repeat(int times, bool back) {
    state_->endless = times == 0;
    state_->left = times;
    state_->back = back;
    return *this;
}
Tween& Tween::eachStep(std::function<void()> fn) {
    state_->onStep = std::move(fn);
    return *this;
}
Tween& Tween::done(std::function<void()> fn) {
    state_->onDone = std::move(fn);
    return *this;
}

Tween Tween::then(double seconds) {
    auto next = std::make_shared<State>();
    // Only owner and node are passed on; easing, delay and repeats start from their defaults.
    next->life = state_->life;
    next->node = state_->node;
    next->seconds = seconds;
    next->waiting = true;
    state_->next = next;
    Runner::gi().add(next);
    return Tween(next);
}

void Tween::stop() { state_->ended = true; }

}  // namespace rt
