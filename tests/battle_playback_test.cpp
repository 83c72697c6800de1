/*
 * Plays whole fights in the battle scene by moving the clock and looks at the nodes that appear. A
 * report given to BattleData opens the scene through the Face hook; after that, pass() drives the
 * rounds, the result window and the way back. The numbers given to pass() add up within a case, so
 * changing one shifts the checks behind it.
 */
#include "Models.h"
#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "module/BattleData.h"
#include "module/HeroData.h"
#include "runtime/Stage.h"
#include "scenes/battle/BattleScene.h"

namespace {
// An empty scene to stand behind the fight, so that there is somewhere to return to.
struct Before : Scene {};
}  // namespace

class Playback : public Models {
protected:
    // The root, the window layers and a first scene must exist before a report arrives, because
    // the hook set last opens the battle scene on top of them.
    Playback() {
        rt::Stage& stage = rt::Stage::gi();
        ScenesManager::gi().setRoot(stage.make<rt::Node>());
        UIManager::gi().initUI(stage.make<rt::Node>());
        ScenesManager::gi().addScene<Before>();
        Face::gi().fight = BattleScene::open;
    }
    static BattleScene* scene() { return ScenesManager::gi().current<BattleScene>(); }
    // A missing node counts as not shown. It needs the battle scene to be the current one.
    static bool shows(std::string_view path) {
        const rt::Node* node = scene()->find(path);
        return node && node->visible();
    }
};

TEST_F(Playback, AScriptedFightSpeaksAndLeavesItsEndToTheScript) {
    int steps = 0;
    TutorialManager& tutorial = TutorialManager::gi();
    // Counts the calls and returns the step unchanged; the comma makes the step the result.
    Face::gi().tutorialStep = [&](int step) { return ++steps, step; };
    tutorial.setStep(4);

    Fight fight;
    fight.a1 = {{.position = 1, .id = 110001, .hp = 8000, .curHp = 4000}};
    fight.a2 = {{.position = 1, .id = 110104, .hp = 7000}};
    // An enemy speaks, the player's hero strikes with a skill, then he speaks the closing words.
    fight.rounds = {{.side = false, .position = 1, .talk = 1},
                    {.side = true, .position = 1, .sid = 150019, .damage = {{false, 1, -1537, 0, 1}}},
                    {.side = true, .position = 1, .talk = 11, .showEnd = true}};
    fight.result = Fight::Result{};
    BattleData::gi().setBattleReport(fight, {.scripted = true});
    ASSERT_TRUE(scene());
    // The case starts this scripted fight itself; the others below go on without such a call.
    scene()->startBattle();
    pass(0.1);
    EXPECT_TRUE(scene()->find("fight_talk"));
    // A great skill of one target is cast without its announcement.
    pass(4);
    EXPECT_FALSE(scene()->find("skillMcInfo"));
    EXPECT_EQ(steps, 1);
    pass(10);
    EXPECT_EQ(steps, 2);
    EXPECT_TRUE(scene());
    // The report does have a result, yet no result window may open and the scene must stay.
    EXPECT_FALSE(scene()->find("BattleResult"));
}

TEST_F(Playback, AFightWithoutResultLeadsBackByItself) {
    int ended = 0;
    BattleData& battle = BattleData::gi();
    battle.on(BattleData::BATTLEEND, battle, [&] { ++ended; });
    Fight fight;
    fight.a1 = fight.a2 = {{.position = 1, .id = 110001, .hp = 100}};
    // Nobody stands at the second place.
    fight.rounds = {{.side = true, .position = 2, .stype = 1, .damage = {{false, 2, -5, 0, 1}}}};
    battle.setBattleReport(fight, {});
    pass(1.1);
    ASSERT_TRUE(scene());
    // The fight runs at 25 frames a second, and leaving it must bring back 60, or everything after
    // it would stay slow.
    EXPECT_EQ(rt::Clock::gi().frameRate(), 25);
    pass(8);
    EXPECT_FALSE(scene());
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(rt::Clock::gi().frameRate(), 60);
}

TEST_F(Playback, AnAttackOnAWorldBossCanBeSkippedAfterTenSeconds) {
    BattleData& battle = BattleData::gi();
    Fight fight;
    fight.a1 = fight.a2 = {{.position = 1, .id = 110001, .hp = 100}};
    // Enough rounds to keep the fight going well beyond the moment when the button appears.
    for (int i = 0; i < 99; i++)
        fight.rounds.push_back({.side = true, .position = 1, .stype = 1, .damage = {{false, 1, -50, 0, 1}}});
    fight.result = Fight::Result{};
    battle.setBattleReport(fight, {.canSkip = 1, .forceWait = true, .isWorldBoss = true});
    pass(12);
    EXPECT_FALSE(shows("btn_skip.skipBtn"));
    pass(1);
    EXPECT_TRUE(shows("btn_skip.skipBtn"));
    // His life is the server's secret.
    EXPECT_FALSE(scene()->find("battleHeroBg.words_ico_failed"));
    // The mask has not moved from -112 although the attacks have been hitting for a while.
    EXPECT_EQ(scene()->child("battleHeroBg.hpBarMask").y(), -112);
    pass(99);
    EXPECT_EQ(WindowManager::gi().getLayer().children().back()->name, "BossGiftWindow");
}

TEST_F(Playback, AHitWithoutEffectOnlyTakesLife) {
    BattleArrange side(true, 100);
    auto& hero = side.make<Hero>(Fight::Member{.position = 1, .id = 110001, .hp = 100}, true);
    // Effects are added as children of the side, so the number of children tells whether one was
    // made.
    const int parts = int(side.childCount());
    hero.hurt({.value = -75, .critical = 1, .type = 1, .noEffect = true});
    // 100 - 75 leaves a quarter of the life, and the mask stands at a quarter of -112, which is
    // -28.
    EXPECT_EQ(hero.child("battleHeroBg.hpBarMask").y(), -28);
    EXPECT_EQ(int(side.childCount()), parts);
    // The same kind of hit without the flag must add something, which shows that the count above
    // can notice it.
    hero.hurt({.value = -5, .type = 1});
    EXPECT_GT(int(side.childCount()), parts);
}

TEST_F(Playback, TheFirstHerosBarFillsByWhatHeHasEarned) {
    HeroData& heroes = HeroData::gi();
    heroes.setFirstHero(110001);
    heroes.setArrange({place(1, 110001)});
    protocol::RoleData after = role(110001);
    // The record after the fight has 20 of 60 points, all of them earned in this fight, so the bar
    // should end at a third.
    after.exp = 20, after.maxexp = 60;
    Fight fight;
    fight.a1 = fight.a2 = {{.position = 1, .id = 110001, .hp = 100}};
    fight.rounds = {{.side = true, .position = 1, .stype = 1, .damage = {{false, 1, -100, 0, 1}}}};
    fight.result = Fight::Result{.star = 3, .rolexp = 20};
    BattleData::gi().setBattleReport(fight, {.roles = {after}});
    pass(15);
    const rt::Node* bar = scene()->find("BattleResult.hero_1.expMc.bar");
    ASSERT_TRUE(bar);
    // The full width is measured on a fresh clip, because the bar in the scene has already been
    // changed.
    const double full = rt::Clip("fight_win_hero").child("expMc.bar").width();
    EXPECT_NEAR(bar->width() / full, 20.0 / 60, 0.01);
}
