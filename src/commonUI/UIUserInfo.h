#pragma once

#include "uiComponent/View.h"

/// The bar below the notice line: level, name, money, and energy or the size of the formation.
class UIUserInfo : public View {
public:
    UIUserInfo();

    /// Shows the number of heroes in the formation in place of the energy.
    void changeType(bool formation);

    // Not called by the game.
    void setEnable(bool on);

private:
    void update();
    void showLevel(int level);
    void showEnergy();
    void tweenNum(std::string_view path, int64_t before, int64_t now);

    double fullBar_;
    rt::Color color_;
    int64_t oldCash_ = 0, oldGold_ = 0;
    std::shared_ptr<rt::Node> digits_;
    bool formation_ = false;
};
