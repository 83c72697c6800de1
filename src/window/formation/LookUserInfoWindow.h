#pragma once

#include "commonUI/formation/LineUp.h"

/// Another player's formation, as the server last described it in `HeroData`.
class LookUserInfoWindow : public Window {
public:
    LookUserInfoWindow();

    void clear() { pages_->clear(); }

protected:
    void shown() override;
    void hidden() override;

private:
    void turned(int page);

    std::shared_ptr<LineUp> pages_;
};

void openLookUserInfoWindow();
