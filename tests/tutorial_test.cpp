/*
 * Checks the tutorial, the opening fight and the goals of the first days against hand-made server
 * messages. A test fills a message, hands it to server() and then reads the singletons that the
 * message changed, while hooks on Face record what the screen is asked to do. The singletons
 * outlive a test, so the tutorial fixture resets its manager before and after each one, and the
 * goals begin with a new plan().
 */
#include "net/tutorial.h"

#include "Models.h"
#include "manager/TutorialManager.h"
#include "module/HeroData.h"
#include "module/NewPlayerTaskData.h"
#include "module/UserData.h"
#include "scenes/tutorial/openingFight.h"

using namespace protocol;

// ---- The script ----

class TutorialTest : public Models {
protected:
    // The reset comes before the hook is set, so a step left over from another test cannot reach
    // ran. The hook's answer tells the manager whether the step could be shown; after false it has
    // to ask again.
    TutorialTest() {
        tutorial.reset();
        Face::gi().tutorialStep = [this](int step) {
            ran.push_back(step);
            return ready;
        };
    }
    // The hook holds this fixture's address and has to go with it, or a later step would write
    // into a dead ran. The arrangement is emptied because HeroData outlives the test.
    ~TutorialTest() override {
        tutorial.reset();
        Face::gi().tutorialStep = {};
        HeroData::gi().setArrange({});
    }

    TutorialManager& tutorial = TutorialManager::gi();
    std::vector<int> ran;
    // What the hook answers; false plays a screen whose target is not there yet.
    bool ready = true;
};

TEST_F(TutorialTest, APlayerWhoComesBackGoesOnNearHisLastStep) {
    struct Case {
        int stored, heroes, placed, lastTask;
        std::string name;
        int resumed;
        bool armed = true;
    };
    // A row reads: stored step, heroes owned, heroes placed, last task, name, expected step. With
    // step 14 stored, two heroes and one of them placed, the player goes on at 19; with both
    // placed he goes on at 23. The two rows that store 30 differ only in the weapon: with it he
    // goes back to 28, without it on to 32.
    const Case cases[] = {
        {1, 0, 0, 190001, "", 1},         {3, 0, 0, 190001, "", 1},
        {8, 0, 0, 190001, "", 5},         {5, 1, 1, 190001, "", 6},
        {9, 1, 1, 190001, "", 8},         {11, 1, 1, 190001, "", 11},
        {11, 1, 1, 190001, "刘备", 12},   {16, 1, 1, 190001, "刘备", 15},
        {14, 2, 1, 190002, "刘备", 19},   {14, 2, 2, 190002, "刘备", 23},
        {25, 2, 2, 190003, "刘备", 32},   {26, 2, 2, 190002, "刘备", 27},
        {30, 2, 2, 190002, "刘备", 28},   {34, 2, 2, 190003, "刘备", 32},
        {50, 2, 2, 190003, "刘备", 35},   {103, 3, 2, 190003, "刘备", 100},
        {100, 3, 3, 190003, "刘备", 105}, {102, 2, 2, 190003, "刘备", 105},
        {19, 1, 1, 190002, "刘备", 23},   {30, 2, 2, 190002, "刘备", 32, false},
    };
    for (const Case& one : cases) {
        // The singletons still hold the previous row's state, so the step, the record and the name
        // are cleared before the next login.
        tutorial.reset();
        ran.clear();
        UserData::gi().userName.clear();
        SseUserData state;
        state.level = 1;
        state.name = one.name;
        state.guildstep = one.stored;
        if (one.armed) {
            CardData& weapon = state.cards.emplace_back();
            weapon.id = 1;
            weapon.cid = 130015;
        }
        const int heroes[] = {110001, 110006, 110008};
        for (int i = 0; i < one.heroes; i++) state.roles.push_back(role(heroes[i]));
        // Positions count from 1 and are filled in the order of the heroes, so a row must not
        // place more heroes than it owns.
        for (int i = 0; i < one.placed; i++) state.arranges.push_back(place(i + 1, heroes[i]));
        // Every task before the last is finished with three stars and the last is still open:
        // 190003 gives stars of 3, 3 and 0.
        for (int id = 190001; id <= one.lastTask; id++) {
            TaskData& task = state.tasks.emplace_back();
            task.tid = unsigned(id);
            task.star = id < one.lastTask ? 3u : 0u;
        }
        server(state);
        // The record must hold exactly one step, so a login that replays several fails here too.
        // The manager already points at the following step: 20 after resuming at 19.
        EXPECT_EQ(ran, std::vector{one.resumed}) << "stored " << one.stored;
        EXPECT_EQ(tutorial.getStep(), one.resumed + 1);
    }
}

TEST_F(TutorialTest, AStepWaitsForItsTargetAndTheLastOneOpensTheGame) {
    tutorial.setStep(0);
    tutorial.setStep(107);
    EXPECT_FALSE(tutorial.tutorialMode) << "no script has such a step";

    HeroData::gi().setFirstHero(110001);
    ready = false;
    tutorial.setStep(106);
    // Three or more calls within 0.35 seconds show that the manager keeps asking for the same step
    // while its number stands still.
    pass(0.35);
    EXPECT_GE(ran.size(), 3u);
    EXPECT_EQ(tutorial.getStep(), 106);
    tutorial.setStep(200);
    EXPECT_EQ(tutorial.getStep(), 106) << "one script at a time";

    ready = true;
    pass(0.2);
    EXPECT_FALSE(tutorial.tutorialMode);
    EXPECT_EQ(tutorial.getStep(), 107) << "the closing words are read";
    // The listener is added after the script has run out, so it counts what finish() itself sends.
    // finish() also puts the step back to 0.
    int ended = 0;
    rt::Node owner;
    tutorial.on(TutorialManager::TUTORIALCOMPLETE, owner, [&] { ended++; });
    tutorial.finish();
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(tutorial.getStep(), 0);
}

TEST_F(TutorialTest, TheOpeningFightIsWonByThoseWhoSpeakLast) {
    const Fight fight = openingFight({1, 2, 3});
    // Side and position together form the key, with true for a1, so the same position on both
    // sides stays apart.
    std::map<std::pair<bool, int>, std::int64_t> life;
    for (const Fight::Member& own : fight.a1) life[{true, own.position}] = own.curHp.value_or(own.hp);
    for (const Fight::Member& enemy : fight.a2)
        life[{false, enemy.position}] = enemy.curHp.value_or(enemy.hp);
    for (const Fight::Round& round : fight.rounds) {
        // Checked before the round's own damage is added, so a fighter may fall in the round in
        // which he acts. A position missing from both lists would be created with 0 here and fail
        // too. The extra parentheses keep the comma in the braces from splitting the macro's
        // arguments.
        EXPECT_GT((life[{round.side, round.position}]), 0) << "the fallen neither act nor speak";
        // The damage is signed and simply added: a hit is a negative number.
        for (const Fight::Damage& hit : round.damage) life[{hit.side, hit.position}] += hit.damage;
    }
    for (const auto& [who, left] : life) {
        if (who.first)
            EXPECT_EQ(left, 2224);
        else
            EXPECT_LE(left, 0);
    }
}

// ---- The goals of the first week ----

class GoalsTest : public Models {
protected:
    /// Three days; the later ones come first.
    void plan(int today) {
        SseNewPlayerTaskList list;
        // days counts from 0 and regday from 1, so plan(1) makes the entry with regday 2 and id
        // 102 the current day.
        list.days = today;
        for (int day = 3; day >= 1; day--) {
            NewPlayerTask& entry = list.task.emplace_back();
            entry.id = 100 + day;
            entry.regday = day;
            // The index is the kind of goal and the value its target; resize() fills the gap with
            // zeros, and a zero is no goal. The day thus has three goals: kind 0 with 5, kind 2
            // with 3, and kind 13 with campaign task 190007. An itemid of 0 likewise gives no
            // reward, which leaves two of the four.
            entry.task = {5, 0, 3};
            entry.task.resize(14);
            entry.task[13] = 190007;
            entry.dec = {1, 0, 9};
            entry.itemid = {0, 210004, 0, -12};
            entry.itemcount = {5, 2, 7, 100};
            entry.freevip = 3;
            entry.freelevel = 20;
        }
        server(list);
    }
    void progress(std::initializer_list<std::pair<int, int>> counts,
                  std::initializer_list<std::pair<int, int>> states = {}) {
        SseNewPlayerTask reply;
        for (const auto& [type, count] : counts) {
            NewTask& task = reply.data.edit().task.emplace_back();
            task.id = type;
            task.count = count;
        }
        for (const auto& [id, state] : states) {
            NewTaskState& day = reply.data.edit().state.emplace_back();
            day.id = id;
            day.state = state;
        }
        server(reply);
    }
    NewPlayerTaskData& goals = NewPlayerTaskData::gi();
};

TEST_F(GoalsTest, TheWeekIsInOrderAndTodayCounts) {
    plan(1);
    const auto& rewards = goals.getRewardByDay(1);
    const auto& today = goals.getTasksByDay(1);
    EXPECT_EQ(goals.getIdByDay(1), 102);
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_EQ(rewards[1].id, -12);
    EXPECT_EQ(rewards[1].num, 100);
    ASSERT_EQ(today.size(), 3u);
    EXPECT_EQ(today[1].dec, 9);

    // Kind 0 reports 9 of 5 and is done, kind 2 has 1 of 3, and 190008 is not the campaign task
    // asked for, which makes 1/3. Id 999 belongs to no day and has to be passed over.
    progress({{0, 9}, {2, 1}, {13, 190008}}, {{101, 1}, {999, 2}});
    EXPECT_EQ(today[0].finished, 5) << "never more than the target";
    EXPECT_EQ(today[2].finished, 0) << "another campaign task";
    EXPECT_EQ(goals.getTasksByDay(2)[0].finished, 0) << "only today counts";
    EXPECT_EQ(goals.getProgressStr(1), "达成目标：1/3");
    // The counts told earlier stay, so one more finished goal makes 2/3.
    progress({{13, 190007}});
    EXPECT_EQ(goals.getProgressStr(1), "达成目标：2/3");
    EXPECT_EQ(goals.getProgressStr(0), "达成目标：3/3") << "done, to be claimed";

    // Day 9 lies beyond the three planned ones. No day is current then, and progress has to arrive
    // without finding one.
    plan(9);
    progress({{0, 5}});
    EXPECT_EQ(goals.getProgressStr(0), "已过期");
    EXPECT_EQ(goals.getProgressStr(2), "已过期");
}

TEST_F(GoalsTest, ALateClaimTakesOneOfTwoThresholdsAndTheLastClaimEndsIt) {
    plan(3);
    UserData& lord = UserData::gi();
    lord.vip = 2;
    lord.level = 19;
    // With vip 2 below 3 and level 19 below 20 the answer holds the thresholds. Reaching level 20
    // is enough to empty it, although vip is still too low.
    ASSERT_TRUE(goals.checkCanReGet(0));
    EXPECT_EQ(goals.checkCanReGet(0)->freelevel, 20);
    lord.level = 20;
    EXPECT_FALSE(goals.checkCanReGet(0));

    int wentHome = 0;
    Face::gi().home = [&] { wentHome++; };
    goals.setAllComplete(false);
    // These are the ids that plan() gave, not day numbers. The check stands before each claim, so
    // the flag must stay false until the third answer has arrived.
    for (const int day : {101, 102, 103}) {
        EXPECT_FALSE(goals.checkAllComplete());
        SseNewPlayerTaskGift gift;
        gift.taskid = day;
        gift.result = 0;
        server(gift);
    }
    EXPECT_TRUE(goals.checkAllComplete());
    // Once everything is claimed, choosing a day sends the player home.
    goals.setCurrentDay(1);
    EXPECT_EQ(wentHome, 1);
}
