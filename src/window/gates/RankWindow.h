#pragma once

#include "module/BloodData.h"
#include "uiComponent/View.h"

/// Rankings behind tabs, one for each size of formation.
class RankWindow : public Window {
public:
    explicit RankWindow(BloodData::Rankings rankings);

private:
    void open(size_t tab);

    BloodData::Rankings rankings_;
};

void openRankWindow(const BloodData::Rankings& rankings);
