#pragma once

#include "module/vo/DungeonVo.h"
#include "uiComponent/View.h"

/// One dungeon: its boss, what a fight costs, and how many are left.
class ActiveTaskItem : public View {
public:
    explicit ActiveTaskItem(bool tall);
    void setData(const DungeonPtr& dungeon);

private:
    void battleHandler();

    DungeonPtr dungeon_;
};
