#pragma once

#include "scenes/union/HallScene.h"

/// Where a lord without a league founds one or looks for one.
class UnionInitPage : public HallScene {
public:
    UnionInitPage();
};

/// The league's home for a member, the entry page for a lord who has no league.
void openUnion(bool member);
