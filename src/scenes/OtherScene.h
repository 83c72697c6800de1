#pragma once

#include "uiComponent/View.h"

/// The page of all further features.
class OtherScene : public Scene {
protected:
    void shown() override;
};
