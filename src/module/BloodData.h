#pragma once

#include "net/gate_challenge.h"
#include "runtime/Dispatcher.h"

/// The gate challenge under way.
class BloodData : public rt::Dispatcher {
public:
    static BloodData& gi();

    /// The opponents to choose from at the next gate.
    std::vector<protocol::BloodNpcData> npcs;
    /// Difficulty of the gate fight under way, 1 to 3; 0 when there is none.
    int curDiff = 0;
    /// The challenge has ended during the fight: its result comes after it, and then its page starts over.
    bool needShowFinish = false, needShowHome = false;
};
