#pragma once

#include "module/HeroData.h"
#include "uiComponent/View.h"

class ZhenXing;

/// The field of nine places: heroes are dragged about and saved, or one is picked to be replaced.
class ArrangeSetting : public Window {
public:
    explicit ArrangeSetting(ZhenXing& scene);

    /// Moving (false) or replacing (true); while a replacement goes on it is always the latter.
    void setSelect(bool replacing);
    /// A replacement goes on: the editor comes back after the choice of a hero.
    bool isOpen() const { return open_; }
    void setOpen(bool open) { open_ = open; }
    /// Draws the field as it is being arranged.
    void update();

protected:
    void shown() override;
    void hidden() override;

private:
    void grow(double longer);
    void showMode();
    void showPlace(int position);
    HeroPtr heroAt(int position) const;
    bool isOpenPlace(int position) const;

    void tapped(int position);
    void replace(const HeroVo& hero, int position);
    void save();

    void press(int position, rt::Point finger);
    void endPress();
    void move(rt::Point finger);
    void lift();
    /// The open place under the finger, 0 for none.
    int placeAt(rt::Point finger) const;
    void aim(int position);
    void drop();

    ZhenXing& scene_;
    rt::Size placeSize_{170, 164};
    /// How much taller than drawn the window is.
    double taller_ = 0;
    bool replacing_ = false, open_ = false;
    /// Since the last press.
    bool dragging_ = false;
    rt::Point pressed_;
    HeroPtr pressedHero_;
    int from_ = 0, target_ = 0;
    std::shared_ptr<rt::Clip> dragged_;
};
