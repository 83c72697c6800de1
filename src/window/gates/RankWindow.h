#pragma once

#include "module/BloodData.h"
#include "uiComponent/View.h"

/// Rankings behind tabs, one for each size of formation.
class RankWindow : public Window {
public:
    explicit RankWindow(BloodData::Rankings rankings);

    // Not called by the game.
    void setLabels(const std::vector<std::string>& captions);

private:
    void open(size_t tab);

    BloodData::Rankings rankings_;
};

void openRankWindow(const BloodData::Rankings& rankings);
