#pragma once

#include "scenes/union/UnionScene.h"

/// Who wants to join the league: its leaders approve or refuse.
class JoinUnion : public UnionScene {
public:
    JoinUnion();

protected:
    void shown() override;

private:
    void sort(bool byRank);
    void build();

    bool byRank_ = false;
    /// Where the list stood at the last decision.
    double kept_ = 0;
};
