#pragma once

#include "commonUI/skill/SkillSelect.h"
#include "uiComponent/View.h"

/// Upgrades `SkillData::selectSkill` by feeding other skill cards to it.
class SkillUpgrade : public Scene {
public:
    /// Whether it leads back to the list of skills, or to the formation.
    static inline bool isFromList = false;

    SkillUpgrade();

protected:
    void shown() override;
    void hidden() override;

private:
    struct Standing {
        int level = 0;
        std::string strength;
    };

    void showSkill();
    void pick();
    void feed(const SkillData::Skills& cards);
    void showFeed();
    void upgrade();
    void showGain();
    void showResult();

    SkillPtr skill_;
    SkillData::Skills feed_;
    /// When the last upgrade of this visit was asked for.
    std::optional<Standing> before_;
    bool result_ = false;
    std::shared_ptr<View> card_;
    std::shared_ptr<SkillSelect> picker_;
    double barWidth_;
};
