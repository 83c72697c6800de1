#pragma once

#include "module/vo/ItemVo.h"
#include "uiComponent/View.h"

class BitmapMovie;

/// Enhances `ItemData::selectEquip` for silver, once for a tap or on and on.
class EquipLevel : public Scene {
public:
    /// Whether it leads back to the list of equipment, or to the formation.
    static inline bool isFromList = true;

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

    void refresh(bool result);
    void showSides(const Standing& now);
    void enhance();
    void enhanceOn();
    void endRun();
    void labelButton();
    void celebrate();
    void loadEffect();

    ItemPtr card_;
    std::shared_ptr<View> before_, after_;
    std::shared_ptr<BitmapMovie> effect_;
    std::optional<Standing> last_;
    /// Goes on by itself; and has had success since the last celebration.
    bool running_ = false, succeeded_ = false;
    rt::Clock::Call nextStep_ = 0;
};
