#pragma once

#include "uiComponent/SwitchButton.h"
#include "uiComponent/View.h"

/// A line of the settings: leads somewhere, switches something, or only tells.
struct Setting {
    std::string label;
    std::function<void()> action = {};
    /// Only for a switch: how it stands.
    std::optional<bool> on = {};

    // Not called by the game.
    /// With this text the action belongs to a button, not to the whole line.
    std::string button = {};
};

class ListItem : public View {
public:
    ListItem();
    void setData(const Setting& setting);

private:
    std::unique_ptr<SwitchButton> switch_;
};

/// The switches for music and sounds.
std::vector<Setting> soundSettings();
