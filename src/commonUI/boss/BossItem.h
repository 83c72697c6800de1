#pragma once

#include "module/vo/BossVo.h"
#include "uiComponent/View.h"

/// One boss of the ladder as a card.
class BossItem : public View {
public:
    explicit BossItem(const BossPtr& boss);

    const BossPtr& boss() const { return boss_; }
    /// The one in the middle comes forward.
    void setState(bool selected);
    /// Marks him as done when no fight is left.
    void update();

private:
    BossPtr boss_;
};
