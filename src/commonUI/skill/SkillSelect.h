#pragma once

#include "module/SkillData.h"
#include "uiComponent/View.h"

/// Lets the player tick up to five skill cards that are fed to another.
class SkillSelect : public View {
public:
    using Done = std::function<void(const SkillData::Skills&)>;

    /// `longer`: how much taller than the drawing the screen is.
    SkillSelect(double longer, Done done);

    /// Lists what can be fed to the skill, with nothing ticked.
    void open(const SkillVo& skill);

protected:
    void hidden() override;

private:
    void build();

    SkillData::Skills offered_, ticked_;
};
