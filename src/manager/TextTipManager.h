#pragma once

#include "runtime/Clock.h"
#include "runtime/Node.h"

/// Shows short texts that rise and fade by themselves, 0.75 s apart.
class TextTipManager : public rt::Dispatcher, public rt::Owner {
public:
    static constexpr std::string_view KILLTEXTTIP = "killTexttip";
    static constexpr double IntervalTime = 0.75;

    static TextTipManager& gi();

    void setLayer(rt::Node& layer);
    rt::Node& tipLayer() const { return *layer_; }

    /// A text equal to the one before is dropped while that one is new.
    void addTip(std::string_view text);
    /// Removes all tips, also those that wait for their start.
    void kill();

private:
    std::shared_ptr<rt::Node> layer_;
    std::string lastText_;
    double lastStart_ = 0;
    rt::Clock::Call forgetting_ = 0;
};
