#pragma once

#include "module/vo/ItemVo.h"
#include "uiComponent/View.h"

class BitmapMovie;

/// Enhances `ItemData::selectEquip` for silver, once for a tap or on and on.
class EquipLevel : public Scene {
public:
    /// Whether it leads back to the list of equipment, or to the formation.
    static inline bool isFromList = false;

    EquipLevel();

    /// Shows the card as it stands, as if nothing had been done to it yet.
    void showInfo();

protected:
    void shown() override;
    void hidden() override;

private:
    struct Standing {
        int level = 0, stat = 0;
    };

    void showResult();
    void showPanel(bool result);
    void showValues();
    void enhance();
    void enhanceOn();
    void endRun();
    void celebrate();
    void loadEffect();

    ItemPtr card_;
    std::shared_ptr<View> before_, after_;
    std::shared_ptr<BitmapMovie> effect_;
    /// As the card is shown, and as it was before the last enhancement.
    Standing now_, earlier_;
    /// Goes on by itself; and has had success since the last celebration.
    bool running_ = false, succeeded_ = false;
};
