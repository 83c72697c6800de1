#pragma once

#include "battle/BattleArrange.h"
#include "uiComponent/View.h"

/// Plays a fight back, act by act, and opens its result.
///
/// Each fight has a scene of its own. When that leaves the display it is dropped, and the fight ends.
class BattleScene : public Scene {
public:
    BattleScene();

    /// Brings the fight that `BattleData` holds onto the screen.
    static void open();

    /// Back to where the player came from; the fight ends.
    static void finish();
    /// The same fight again, in place of its result.
    static void replay();

    void startBattle();

    /// The higher the level, the wider.
    void shake(double seconds = 1, int level = 100);

protected:
    void hidden() override;

private:
    void layField();
    void layBar();
    void layUp();
    void setData();
    void layGround(std::string_view path);
    void tweenShow();
    void resetBattle();
    void clearField();

    // The course of a fight
    void showStart();
    void clearStart();
    void preBattle();
    void showFirst(bool own);
    void turnRound();
    void doBattle();
    double act(const Fight::Round& round);
    double showTalk(const Fight::Round& round);
    void showResult();
    void showResultWindow(const Fight::Result& result);
    /// The one next step; a skip takes it away.
    void next(double seconds, Action step);

    // Skipping
    void applySkipRules();
    void allowSkip();
    void showSkipBtn();
    void endBattle();

    // How acts look; each returns its seconds
    double attackPosition(const Fight::Round& round);
    double showBullet(std::string_view clip, int from, int to, bool side, double delay, int speedRow);
    double castSkill(const Fight::Round& round, bool showName = true);
    void showSkillInfo(const Fight::Round& round);
    void showSkillName(int skill, rt::Point middle);
    void raisePicture(const std::string& path, rt::Point middle, double scale);
    void showBuff(int type, rt::Point middle);
    double playEffect(std::string_view clip, rt::Point place, bool turned, double delay);
    double AOESkill(std::string_view clip, bool side, double delay, int skill);
    double LineSkill(std::string_view clip, int target, bool side, double delay);

    BattleArrange& lineUp(bool side) const { return side ? *attackArrange_ : *defenceArrange_; }

    std::shared_ptr<BattleArrange> attackArrange_, defenceArrange_;
    std::shared_ptr<rt::Node> ground_, heroLayer_, effectLayer_, startLayer_;
    std::shared_ptr<rt::Clip> bar_, marker_, round_, splash_, talk_;
    std::shared_ptr<View> result_;
    double scale_ = 1, gap_ = 0;
    int currentRound_ = 0;
    bool canSkip_ = false, replayMode_ = false, ended_ = false;
    rt::Clock::Call next_ = 0, skipTimer_ = 0;
};
