#pragma once

#include "module/Fight.h"
#include "runtime/Clip.h"

/// One hero of a fight: his card, and what he does and suffers. He decides nothing.
///
/// His origin is the upper left corner of his cell. All that lasts returns its seconds.
class Hero : public rt::Node {
public:
    /// What his side tells when he takes a critical hit.
    static constexpr std::string_view CRITICAL = "critical";

    Hero(const Fight::Member& member, bool attacker);

    /// Of a cell on the screen.
    static rt::Size size();
    /// How far name and life strip reach below the cell. On a wide screen they lie within it and leave the
    /// lane free.
    static double overhang();
    /// From a cell's corner to its middle.
    static rt::Point getCenter() { return {size().width / 2, size().height / 2}; }

    int getId() const { return data_.id; }

    double attack(int type);
    double castSkill(std::string_view clip, int skill);

    struct Hit {
        /// Added to the life.
        int value = 0;
        int critical = 0, isHit = 1;
        /// Of a normal attack, 1 to 4; 0: the hit has been drawn already.
        int type = 0;
        /// Only the life changes.
        bool noEffect = false;
        /// The card stays where it is.
        bool noHurtTween = false;
    };
    void hurt(const Hit& hit);
    /// Shows a skill's hit after the delay; for several targets each at its own moment of the effect.
    double byCastSkill(std::string_view clip, const Fight::Damage& damage, double delay, int range,
                       double effectTime);
    /// Stops what moves.
    void kill();

    /// A clip made for a cell, on top of the grid, turned for whom it comes from above; played once.
    double play(const std::shared_ptr<rt::Clip>& clip, bool turned, std::function<void()> done = {});

    // Not called by the game.
    std::int64_t getCurHp() const { return curHp_; }

private:
    void drawCard();
    void setHpBar();
    void drainBar(double part);
    void fall();
    void stampFallen();
    void reset();
    void lunge(bool swing);
    void recoil(double seconds, std::function<void()> done);
    void flash();
    void showMarks(const Hit& hit);
    void popMarks(bool still);

    Fight::Member data_;
    bool attacker_;
    std::int64_t curHp_;
    std::shared_ptr<rt::Clip> card_, hurtClip_;
    std::shared_ptr<rt::Node> marks_, flash_;
    rt::Node* deadIcon_ = nullptr;
};
