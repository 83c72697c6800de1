#pragma once

#include "module/RankData.h"
#include "uiComponent/View.h"

/// A player on the ladder, and what can be done about him.
class RankPlayerItem : public View {
public:
    explicit RankPlayerItem(const protocol::Rank& player);
};

/// The lord's own place on the ladder.
class RankUserItem : public View {
public:
    RankUserItem();
};

/// A reward for a place, or something for points.
class RankBonusItem : public View {
public:
    explicit RankBonusItem(const RankBonusEntry& entry);
};
