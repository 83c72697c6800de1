#pragma once

#include "commonUI/bar/ShouyeFuncBar.h"
#include "commonUI/bar/ShouyeMM.h"
#include "commonUI/formation/TeamScroll.h"
#include "uiComponent/View.h"

namespace protocol {
struct ChatData;
}

/// The home scene: line-up, icons, the adviser with a reminder, the features, and a living scenery behind
/// them.
class Shouye : public Scene {
public:
    Shouye();

    /// As on every showing.
    void update();
    /// The number of new mails on their icon; none for 0.
    void showMailNum();
    void removeMailNum() { hide("mailBtns.btn_chuanshu.youjian_jiaobiao"); }
    /// The icons of activities that the server runs.
    void setActivityIcon();
    /// What somebody has just said, for a few seconds.
    void showChatTip(const protocol::ChatData& chat);
    void kill() override;

    /// The features; none below level 10.
    ShouyeFuncBar& bar() { return bar_; }
    /// The player left through a feature: the bar stays where it is for his return.
    static inline bool isClickBar = false;

protected:
    void shown() override;

private:
    void place();
    void addButtons();
    void layIcons();
    void showReminder();
    void showFeatures();
    void showGoals();
    void showTeam();
    void writeTip(std::string_view markup);
    void holdTip();

    TeamScroll team_;
    /// How many places the strip shows as open.
    int places_ = 0;
    ShouyeFuncBar bar_;
    std::shared_ptr<ShouyeMM> adviser_;
    std::shared_ptr<rt::Node> tip_;
    /// No tip is shown or on its way in.
    bool tipReady_ = true;
    rt::Clock::Call tipEnding_ = 0;
};
