#pragma once

#include "uiComponent/View.h"

/// Hands the experience of one hero, who is lost, to `HeroData::selectHero`.
class ChuanGong : public Scene {
public:
    ChuanGong();
    ~ChuanGong() override;

    /// Both heroes, and what the transfer brings or has brought.
    void showChuangongTab();
    /// The choice of the hero who is given up.
    void showSelectTab();
    void kill() override;

    // Offered, though the game itself has no use for it yet.
    View& chuangongTab() const;

protected:
    void shown() override;
    void hidden() override;

private:
    class ChuangongTab;
    class SelectTab;
    void put(View& tab);

    std::shared_ptr<ChuangongTab> chuangongTab_;
    std::shared_ptr<SelectTab> selectTab_;
    int receiver_ = 0;
};
