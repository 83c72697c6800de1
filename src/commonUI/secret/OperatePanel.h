#pragma once

#include "module/ItemEvent.h"
#include "module/vo/HeroVo.h"
#include "uiComponent/View.h"

/// Feeds heroes who stay at home, and souls, to a strategy, and shows beforehand what it would become.
class OperatePanel : public View {
public:
    /// `longer`: how much taller than the drawing the screen is.
    explicit OperatePanel(double longer);

    /// The player is done here: he has confirmed, or given up.
    Action okFunc, cancelFunc;

    void setData(const BuffPtr& strategy);

private:
    void listIcons(const std::string& pool, std::vector<HeroPtr> entries, ItemEvent::Pick::Kind kind);
    void take(const ItemEvent::Pick& pick);
    void showPreview();
    void confirm();
    void ask(std::string_view question);
    void send();

    BuffPtr strategy_;
    BuffVo preview_{0};
    /// In the order in which they were taken; a count for each kind of soul.
    std::vector<int> heroes_, souls_, counts_;
    double barWidth_;
};
