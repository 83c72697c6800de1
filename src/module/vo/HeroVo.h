#pragma once

#include "module/vo/SkillVo.h"

/// A bond of a hero with others, with a card or with a skill, as it stands now.
struct DestinyVo {
    explicit DestinyVo(int id);

    int id;
    /// Partners: 1 heroes, 2 equipment, 3 skills.
    int type;
    /// Bonuses: 1 plain values, 2 percentages.
    int numType;
    int attack, defence, intelligence, life;
    bool isOk;

    std::string name() const;
    /// Partners and bonus, as rich text.
    std::string getDec() const;

private:
    std::string bonus() const;
    std::string name_, partners_;
};

/// A hero, or a stack of a hero's souls.
struct HeroVo : ObjectVo {
    struct Destiny {
        std::string name;
        bool flag;
    };

    explicit HeroVo(int heroId);

    /// 1 魏国, 2 蜀国, 3 吴国, 4 群雄.
    int group = 0;
    double speed = 0;
    int skillId = 0;
    /// Own heroes share this object with the skill model.
    SkillPtr skill;
    int exp = 0, maxExp = 0;
    std::int64_t totalExp = 0;
    int attack = 0, defence = 0, life = 0, intelligence = 0;
    /// What feeding this hero, or one of these souls, gives a strategy.
    int cheatExp = 0;
    int breakNum = 0, breakNeedSoulNum = 0;
    /// Place in the formation, 1 to 9; 0 for none.
    int team = 0;
    bool isHero = false;
    /// The row of a soul stack.
    int soulId = 0;
    /// The fated partner, 0 for none.
    int fateHero = 0;

    std::vector<Destiny> destinyName;
    std::string destinyDec;

    int qianli() const { return qianli_; }
    int oldQianli() const { return oldQianli_; }
    void setQianli(int value) { oldQianli_ = std::exchange(qianli_, value); }

    int totalAttack() const { return attack; }
    int totalDefence() const { return defence; }
    int totalLife() const { return life; }

    // Not called by the game.
    int totalQianli() const { return qianli_; }

    std::string groupName() const;
    std::string getIcon() const override;
    std::string getImg() const override;
    /// Souls still missing to recruit the hero; for the next breakthrough. 0 or less: enough.
    int callNeed() const { return needSoul_ - count; }
    int tupoNeed() const { return breakNeedSoulNum - count; }
    /// A hero of the best quality after three breakthroughs has a look of his own.
    bool isGod() const { return quality == 1 && breakNum >= 3; }
    /// Frames of the portrait's border and of the quality badge.
    int borderFrame() const { return isGod() ? 7 : quality + 1; }
    int badgeFrame() const { return isGod() ? 5 : quality; }

    /// Fills the destinies as formation and cards stand now; before each showing.
    void initYuanfen();

    /// Takes over the values that the server keeps, but not the skill.
    void apply(const protocol::RoleData& role);
    /// The same for what a fight can change.
    void applyFight(const protocol::RoleData& role);
    void applyWithSkill(const protocol::RoleData& role);

private:
    int picture_ = 0, needSoul_ = 0, qianli_ = 0, oldQianli_ = 0;
};

using HeroPtr = std::shared_ptr<HeroVo>;
