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
    void decide(const std::string& uid, bool approve);
    void decided();
    void build();

    /// Whose application is being decided.
    std::string asked_;
};
