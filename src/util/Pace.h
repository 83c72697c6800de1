#pragma once

/// Bounds how often a page asks the server again by itself, when a countdown has run out and the answers keep
/// saying so. Each such request takes all taps until it is answered.
///
/// Keep it in the model: a page dies with each rebuild of its screen.
class Pace {
public:
    /// `pause`: the least seconds between two requests.
    explicit Pace(double pause) : pause_(pause) {}

    /// Whether to ask now; a yes counts as the request. Never while the page is not `seen`: call it on every
    /// tick, and the request is made up for when the page is back.
    bool due(bool seen);
    /// Nothing has been asked since `reset`.
    bool fresh() const { return !askedAt_; }
    /// An answer has brought a countdown that runs: at its end the page may ask at once.
    void reset() { askedAt_.reset(); }

private:
    double pause_;
    std::optional<double> askedAt_;
};
