#pragma once

#include <variant>

#include "module/vo/BossVo.h"
#include "module/vo/DungeonVo.h"
#include "module/vo/TaskVo.h"
#include "uiComponent/View.h"

/// The tab of a chapter, or of a chain of bosses or dungeons.
class TaskChainItem : public View {
public:
    using Chain = std::variant<TaskChainPtr, BossChainPtr, DungeonChainPtr>;

    explicit TaskChainItem(Chain chain);

    /// Selects the chain in its model, which tells its `TaskEvent`; a closed one only says so.
    void selectHandler();
    /// A closed chain looks closed either way.
    void buttonState(bool down);

private:
    bool isUnLock() const;

    Chain data_;
};
