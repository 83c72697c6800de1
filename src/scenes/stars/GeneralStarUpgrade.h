#pragma once

#include "module/vo/GeneralStarVo.h"
#include "uiComponent/View.h"

/// Feeds other general stars to `GeneralStarData::selectStar`.
class GeneralStarUpgrade : public Scene {
public:
    GeneralStarUpgrade();
    void kill() override;

protected:
    void shown() override { refresh(); }

private:
    void grow(double longer);
    void refresh();
    void clearSelection();
    void lightCells();
    void toggle(const GeneralStarVo& star);
    /// What the ticked stars would bring.
    void preview();
    void offer(bool chosen);
    void showExp(int now, int added, int level);
    void confirm();

    const double besideCancel_, fullBar_;
    StarPtr star_;
    /// The star's level when it was last shown.
    int level_ = 0;
};
