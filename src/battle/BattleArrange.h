#pragma once

#include "battle/Hero.h"
#include "module/BattleData.h"

/// The nine places of one side of a fight, and the heroes on them. An empty place does nothing, in no time.
class BattleArrange : public rt::Node {
public:
    /// `gap` parts the two sides where the screen is high enough.
    BattleArrange(bool attacker, double gap);

    void setHeros(const BattleData::LineUp& heroes);
    void reset();

    /// Of a cell's corner, or of its middle.
    rt::Point getScreenPos(int position, bool center = false) const;
    int getHeroIdByPos(int position) const;

    double attack(int position, int type);
    double castSkill(int position, std::string_view clip, int skill);
    void byAttack(int position, const Hero::Hit& hit, double delay);
    double byCastSkill(std::string_view clip, const Fight::Damage& damage, double delay, int range,
                       double effectTime);

private:
    Hero* at(int position) const;

    bool isAttack_;
    double step_, startX_, startY_;
    std::map<int, std::shared_ptr<Hero>> arrange_;
};
