#pragma once

#include "runtime/Clip.h"

/// An on/off switch over a clip of two frames, with a label for each state.
class SwitchButton : public rt::Owner {
public:
    /// Its owner keeps the state and flips it in the action.
    SwitchButton(rt::Clip& clip, std::string_view onLabel, std::string_view offLabel,
                 std::function<void()> action, bool on = true);
    SwitchButton(const SwitchButton&) = delete;
    SwitchButton& operator=(const SwitchButton&) = delete;

private:
    void show();

    std::shared_ptr<rt::Node> clip_;
    std::string onLabel_, offLabel_;
    bool on_;
};
