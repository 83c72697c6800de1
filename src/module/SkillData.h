#pragma once

#include "module/ItemEvent.h"
#include "module/vo/SkillVo.h"
#include "net/activities.h"
#include "runtime/Dispatcher.h"

/// Skill cards, the heroes' own skills, and the chips from which skills are composed.
class SkillData : public rt::Dispatcher {
public:
    static constexpr std::string_view SKILLCHIP_UPDATE = "skillchip_update";
    static constexpr std::string_view SKILL_UPDATE = "skill_update";
    /// A hero's own skill has come with its hero, or gone with him; carries its card id.
    static constexpr std::string_view MAIN_SKILL_CHANGE = "main_skill_change";

    using Skills = std::vector<SkillPtr>;
    struct Chip {
        int id, num;
    };
    /// A page of the activities screen on which a skill's chips can be won.
    struct Page {
        int sid, quality;
    };
    /// Names of the battle animations; "" for none.
    struct Movies {
        std::string_view cast, bullet, effect, hurt;
    };

    static SkillData& gi();

    const Skills& skills() const { return skills_; }
    /// The card on the upgrade screen.
    SkillPtr selectSkill;
    /// How many cards are ticked to be fed to it.
    int selectSkillNum = 0;

    void setData(const std::vector<protocol::CardData>& cards);
    void updateData(const std::vector<protocol::CardData>& cards);
    void upgreadeUpdate(int id, int level, const std::vector<std::uint32_t>& feed);

    SkillPtr getSkillById(int id) const { return find(skills_, &SkillVo::id, id); }
    void deleteSkillById(int id);
    int getSkillCountById(int cid) const;
    /// Whether the hero wears a card of that skill.
    bool checkOwner(int cid, int heroId) const;
    Skills getSkillsFromQuality(int quality) const;

    /// Whether the lord's office allows the skill another level.
    static bool canUpgrade(const SkillVo& skill);
    /// How likely feeding these cards raises it, in percent.
    static int upgradeChance(const SkillVo& skill, const Skills& feed);

    /// Heroes' own skills: the object registered here is the hero's.
    SkillPtr getMainSkillById(int id) const { return find(mainSkills_, &SkillVo::id, id); }
    void registerMainSkill(const SkillPtr& skill);
    void removeMainSkillById(int id);
    void clearMainSkills() { mainSkills_.clear(); }

    static SkillPtr getSkillDataByCid(int cid) { return std::make_shared<SkillVo>(0, cid); }
    static std::string getSkillNameById(int cid);
    static std::string getIconUrlById(int cid);
    static int getSkillQualityById(int cid);
    static int getSkillType(int cid);
    static int getSkillRange(int cid);
    static Movies getSkillMovies(int cid);
    static int getSkillNeedRotate(int cid);
    static int getCastNeedRotate(int cid);
    static int getBulletSpeed(int cid);

    const std::vector<Chip>& getChipsBySkillId(int cid) const;
    int getChipCountById(int chipId) const;
    static int getSkillIdByChipId(int chipId);
    /// The recipe that makes the skill, 0 for none; and back.
    int getComposeId(int cid) const;
    static int getSkillIdByComposeId(int rowId);
    void addChip(int chipId, int count, bool set = false);
    void setSkillChips(const std::vector<protocol::FragmentItem>& chips);
    void updateSkillChips(const std::vector<protocol::FragmentItem>& chips) { setSkillChips(chips); }

    /// The skills whose chips the server offers, with those of which a chip is held.
    void setGetableSkill(const std::vector<int>& cids);
    const std::vector<Page>& getGetableSkill() const { return pages_; }

    void reset();

private:
    struct Recipe {
        int row;
        std::vector<Chip> chips;
    };

    SkillData() { readRecipes(); }
    void readRecipes();

    Skills skills_, mainSkills_;
    std::unordered_map<int, Recipe> recipes_;
    std::vector<int> chipOwners_;
    std::vector<Page> pages_;
};
