#pragma once

#include "commonUI/boss/BossItem.h"
#include "commonUI/task/ChapterStrip.h"

/// The boss ladder's channel: the bosses of one chain side by side, and what the middle one is worth.
class BossScene : public View {
public:
    /// `longer` is how much the screen exceeds the drawing.
    BossScene(ChapterStrip& strip, double longer);

protected:
    void shown() override;
    void hidden() override;

private:
    void open();
    void changeChain();
    void removeCards();
    void bringUp(int boss);
    void select(int page);
    void showInfo();
    void update();
    void fight();
    void sweep();

    ChapterStrip& channelContainer_;
    /// How far the cards may grow, 0 to 1.
    double room_;
    std::vector<std::shared_ptr<BossItem>> cards_;
    BossPtr boss_;
    /// The chain last shown.
    int chain_ = 0;
};
