#pragma once

#include "scenes/union/HallScene.h"

/// Where a lord without a league founds one or looks for one.
class UnionInitPage : public HallScene {
public:
    UnionInitPage();
};
