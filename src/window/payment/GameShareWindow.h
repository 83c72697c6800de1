#pragma once

#include "net/payment.h"
#include "uiComponent/View.h"

/// Telling friends on Facebook, once a day for seven days.
class GameShareWindow : public Window {
public:
    GameShareWindow();
    static GameShareWindow& gi();

    /// What the seven days bring, the first one first.
    void setRewardArr(const std::vector<protocol::ShareItem>& rewards);
    /// Marks so many days as shared.
    void setCurrentDay(int shared);
    /// Takes whether today's share is done.
    void setCanShare(bool done);

    // Not called by the game.
    int currentDay() const { return currentDay_; }
    bool canShare() const { return canShare_; }

protected:
    void shown() override;

private:
    void share();

    const double height_;
    int currentDay_ = 0;
    bool canShare_ = false, listed_ = false;
};

void openGameShareWindow();
