#pragma once

#include "module/SkillData.h"
#include "uiComponent/View.h"

/// Lets the player tick up to five skill cards that are fed to `SkillData::selectSkill`; tells
/// `ItemEvent::SELECT_SKILL` when he is done.
class SkillSelect : public View {
public:
    static constexpr int most = 5;

    /// `longer`: how much taller than the drawing the screen is.
    explicit SkillSelect(double longer);

    /// Lists what can be fed, with nothing ticked.
    void show();
    void removeAllItem();

protected:
    void hidden() override { removeAllItem(); }

private:
    void confirm();
};
