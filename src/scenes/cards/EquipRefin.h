#pragma once

#include "module/vo/ItemVo.h"
#include "uiComponent/View.h"

/// Refines `ItemData::selectRefin`: each tap on a material adds its experience to a preview, which the button
/// makes true.
class EquipRefin : public Scene {
public:
    EquipRefin();

    /// Starts over from the card and the bag as they stand.
    void resetChoose();

protected:
    void shown() override;
    void hidden() override;

private:
    struct Cell {
        ItemPtr material;
        int left = 0, taken = 0;
    };

    void choose(size_t cell);
    void showCount(size_t cell);
    void showPreview();
    void send();
    bool chosen() const;

    ItemPtr card_;
    std::array<Cell, 9> cells_;
    Refinement preview_;
    double barWidth_;
};
