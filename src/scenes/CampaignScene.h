#pragma once

#include "uiComponent/View.h"

/// The campaign: chapters and their fights.
class CampaignScene : public Scene {
protected:
    void shown() override;
};
