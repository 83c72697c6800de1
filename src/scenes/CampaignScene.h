#pragma once

#include "uiComponent/View.h"

/// The campaign: chapters and their fights.
class CampaignScene : public Scene {
public:
    enum Channel { TASK, BOSS, DUNGEON };
    /// What it shows when it is next shown.
    static inline Channel currentChannel = TASK;

protected:
    void shown() override;
};
