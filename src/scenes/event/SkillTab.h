#pragma once

#include "scenes/event/IEventTab.h"

/// A skill that is made from chips; those that are missing can be taken from other players.
class SkillTab : public IEventTab {
public:
    SkillTab();

    void setData(const Params& params) override;

private:
    void update();
    void showSkill();
    void tapChip(size_t index);
    void make();
    bool complete() const;

    int id_ = 0;
    /// The chip whose holders have been asked for, or 0.
    int wanted_ = 0;
};
