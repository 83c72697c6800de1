#pragma once

#include "scenes/heroes/ChuangongTab.h"

/// Hands the experience of one hero, who is lost, to `HeroData::selectHero`.
class ChuanGong : public Scene {
public:
    ChuanGong();
    ~ChuanGong() override;

    void showChuangongTab();
    /// The choice of the hero who is given up.
    void showSelectTab();
    ChuangongTab& chuangongTab() const { return *chuangongTab_; }
    void kill() override;

protected:
    void shown() override;
    void hidden() override;

private:
    class SelectTab;
    void put(View& tab);

    std::shared_ptr<ChuangongTab> chuangongTab_;
    std::shared_ptr<SelectTab> selectTab_;
    int receiver_ = 0;
};
