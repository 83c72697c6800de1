/*
 * Checks how cards grow: refinement, skill upgrade odds, strategy levels and the limits that lord
 * and office set. The first two tests run small tables of cases through one calculation each. The
 * other two change one object or singleton step by step, so their statements depend on the order
 * they stand in.
 */
#include "Models.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/UnionData.h"
#include "module/UserData.h"
#include "module/vo/BuffVo.h"

class CardsTest : public Models {};

TEST_F(CardsTest, RefiningCarriesExperienceIntoTheNextSteps) {
    struct Case {
        int quality, step, exp, added, reached, left;
    };
    // Surplus carries over: 390 + 1250 = 1640 pays 400 for step 1 and 1200 for step 2, leaving 40.
    // The last case keeps its 78000 unspent at step 10.
    for (const Case& c : {Case{1, 0, 0, 399, 0, 399},
                          {1, 0, 0, 400, 1, 0},
                          {1, 0, 390, 1250, 2, 40},
                          {2, 0, 0, 240, 1, 0},
                          {1, 9, 21990, 20, 10, 10},
                          {1, 9, 0, 100000, 10, 78000}}) {
        Refinement card{c.quality, c.step, c.exp};
        card.add(c.added);
        EXPECT_EQ(std::pair(card.step, card.exp), std::pair(c.reached, c.left)) << c.step << "+" << c.added;
    }
    EXPECT_EQ((Refinement{1, Refinement::top, 0}.needed()), 0);
}

TEST_F(CardsTest, TheChanceOfAnUpgradeHasItsBounds) {
    struct Case {
        int own, fed, certain, most, percent;
    };
    // 370 of 1000 gives 37. A mere 0.4 percent counts as 1 and 99.5 as 99, but the cap wins even
    // over that minimum, and a zero divisor yields the cap.
    for (const Case& c : {Case{0, 370, 1000, 100, 37},
                          {1, 3, 1000, 100, 1},
                          {0, 995, 1000, 100, 99},
                          {5, 995, 1000, 100, 100},
                          {0, 450, 1000, 30, 30},
                          {0, 450, 1000, 0, 0},
                          {0, 2500, 1000, 90, 90},
                          {0, 10, 0, 80, 80}}) {
        SkillVo skill;
        skill.addweight = c.own, skill.upweight = c.certain, skill.maxrate = c.most;
        const auto food = std::make_shared<SkillVo>();
        food->skillweight = c.fed;
        EXPECT_EQ(SkillData::upgradeChance(skill, {food}), c.percent) << c.fed << "/" << c.certain;
    }
}

TEST_F(CardsTest, AStrategyPassesSeveralLevelsAndStopsWhereTheTableEnds) {
    BuffVo strategy(370001);
    strategy.setLevel(1);
    strategy.feed(119);
    EXPECT_EQ(strategy.level(), 1);
    // The 1 completes the 120 for level 2, 280 more reach level 3, and 7 remain towards the next
    // 480.
    strategy.feed(1 + 280 + 7);
    EXPECT_EQ(std::tuple(strategy.level(), strategy.boldness, strategy.maxBoldness), std::tuple(3, 7, 480));
    strategy.feed(2'000'000'000);
    EXPECT_EQ(strategy.maxBoldness, 0);
}

TEST_F(CardsTest, LordAndOfficeLimitTheLevels) {
    UserData::gi().level = 20;
    ItemVo equip(130001);
    SkillVo skill;
    equip.level = 59, skill.level = 9;
    EXPECT_TRUE(ItemData::canEnhance(equip) && SkillData::canUpgrade(skill));
    equip.level++, skill.level++;
    EXPECT_FALSE(ItemData::canEnhance(equip) || SkillData::canUpgrade(skill));
    // Equipment stopped at 60 and the skill at 10; a higher office lifts both limits while the
    // lord stays at level 20.
    UnionData::gi().officialLv = 2;
    EXPECT_TRUE(ItemData::canEnhance(equip) && SkillData::canUpgrade(skill));
}
