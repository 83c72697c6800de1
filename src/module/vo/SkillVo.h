#pragma once

#include "module/vo/ObjectVo.h"
#include "net/core.h"

/// A skill card, a hero's own skill, a skill that is only shown, or a skill chip.
struct SkillVo : ObjectVo {
    explicit SkillVo(int id = 0, int cid = 0);

    /// 1 a damage skill with a plain number as strength; any other a percentage.
    int type = 0;
    /// 1 one enemy, 2 a whole side, 3 a line, 4 some at random.
    int attackRange = 0;
    /// Strength.
    int attack = 0;
    /// Silver for the next upgrade.
    int needMoney = 0;
    /// What it adds when fed to another; what makes an upgrade certain; what it brings itself; highest chance
    /// in %.
    int skillweight = 0, upweight = 0, addweight = 0, maxrate = 0;
    /// The chip, when this is one.
    int patch_id = 0;
    bool isPatch = false;
    bool isMainSkill = false;

    std::string typeName() const;
    std::string getOwner() const override;
    std::string getIcon() const override;
    MainEffect getMainEffect() const override { return {"attack", attack}; }

    /// Takes over the values that the server keeps.
    void apply(const protocol::CardData& card);
};

using SkillPtr = std::shared_ptr<SkillVo>;
