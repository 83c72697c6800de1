#pragma once

#include "module/HeroData.h"
#include "module/ItemEvent.h"
#include "module/vo/ItemVo.h"
#include "uiComponent/View.h"

/// Both heroes of a transfer, and what it brings or has brought.
class ChuangongTab : public View {
public:
    /// `choose` leads to the choice of the hero who is given up.
    explicit ChuangongTab(Action choose);

    void update();
    /// Asks for the first of the two previews, whose answer leads to the second; false without both heroes.
    static bool askForPreview();
    /// The first preview has come.
    void continuePreview();
    /// Shows this pill in the preview and asks for the second one again. If the bag lacks the pill, the
    /// transfer leads to buying one.
    void setItem(const ItemPtr& pill);

protected:
    void shown() override { update(); }

private:
    /// One of the three panels of the lower half.
    void put(std::string_view panel);
    void showSide(const std::string& side, const HeroPtr& hero);
    void showPill(const ItemPtr& pill);
    void showPreview(const ItemEvent::TransferPreview& preview);
    void ask();
    void send();
    void showResult();
    void showExp(const std::string& when, const HeroVo& hero);

    const double fullBar_;
    /// The receiver as he was when the transfer went out.
    std::optional<HeroVo> before_;
    ItemPtr pill_;
    bool lacksPill_ = false;
};
