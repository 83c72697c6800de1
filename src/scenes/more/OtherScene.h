#pragma once

#include "uiComponent/View.h"

/// The page of all features, in four groups.
class OtherScene : public Scene {
public:
    OtherScene();

protected:
    void shown() override;
};
