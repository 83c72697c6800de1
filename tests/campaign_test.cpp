/*
 * Checks the campaign from three sides: the mission and dungeon models, the layout of story text,
 * and a whole run on the practice server. The model cases load records or feed replies and then
 * ask which tasks and chapters are open. In the last case a Beginner sends real requests to a
 * practice game and reads its replies, so it tests the balance of the fights together with the
 * rules.
 */
#include "net/campaign.h"

#include "Models.h"
#include "manager/TutorialManager.h"
#include "module/ActiveTaskData.h"
#include "module/BattleData.h"
#include "module/MissionData.h"
#include "module/TimerData.h"
#include "scenes/campaign/chapterMap.h"
#include "server/features/Features.h"
#include "uiComponent/View.h"
#include "uiComponent/fitText.h"
#include "util/DataUtil.h"

using namespace protocol;

namespace {

TaskData task(int id, int star, int counter = 0) {
    TaskData data;
    data.tid = unsigned(id);
    data.star = unsigned(star);
    data.counter = unsigned(counter);
    return data;
}

}  // namespace

class CampaignTest : public Models {
protected:
    MissionData& mission = MissionData::gi();

    /// The first chapter has the tasks 190001 to 190007, the second those up to 190015.
    void won(int until, int star = 3) {
        MissionData::Records records;
        for (int id = 190001; id <= until; id++) records.push_back(task(id, star));
        records.push_back(task(until + 1, 0));
        mission.setAllTaskData(records);
    }

    // One character for each chapter in order, such as "oo--" when the first two of four are open.
    std::string openChapters() const {
        std::string open;
        for (const TaskChainPtr& chapter : mission.taskChainData()) open += chapter->isUnLock ? "o" : "-";
        return open;
    }
};

TEST_F(CampaignTest, AWinOpensTheNextTaskAndAnnouncesTheOneBehindIt) {
    won(190001);
    // The index checked below counts within the selected chapter, so one has to be selected first.
    mission.setSelectedTaskChain(mission.taskChainData()[0]);
    EXPECT_TRUE(mission.getTaskById(190003)->isWillUnlock());
    EXPECT_FALSE(mission.getTaskById(190003)->isUnLock());

    // A fight without stars changes nothing: the index stays at 1, which is 190002 counted from
    // zero.
    mission.updateTaskData(190002, 0);
    EXPECT_EQ(mission.newUnlockId, 0) << "lost";
    EXPECT_EQ(mission.doCurrentTaskIndex, 1);
    EXPECT_FALSE(DataUtil::isFirst);

    // The first win moves everything by one: 190003 opens and 190004 becomes the one announced.
    mission.updateTaskData(190002, 1);
    EXPECT_EQ(mission.newUnlockId, 190003);
    EXPECT_TRUE(mission.getTaskById(190003)->isUnLock());
    EXPECT_TRUE(mission.getTaskById(190004)->isWillUnlock());
    EXPECT_EQ(mission.getCurrentTask()->id, 190003);

    // Cleared by hand, so that a later value could only come from the repeated wins.
    mission.newUnlockId = 0;
    mission.updateTaskData(190002, 3);
    mission.updateTaskData(190002, 1);
    EXPECT_EQ(mission.starOf(190002), 3) << "the best counts";
    EXPECT_EQ(mission.newUnlockId, 0) << "it was open already";
}

TEST_F(CampaignTest, AChapterOpensWhenAllBeforeItAreWon) {
    won(190006, 1);
    EXPECT_EQ(openChapters(), "o---");
    // 190007 is the last task of the first chapter, so a single star there opens the second.
    mission.updateTaskData(190007, 1);
    EXPECT_EQ(openChapters(), "oo--");
    EXPECT_EQ(mission.getCurrentChainIndex(), 1);
    EXPECT_EQ(mission.getCurrentTask()->id, 190008);
    EXPECT_EQ(mission.getLastCompleteTask()->id, 190007);

    const TaskChainVo& first = *mission.taskChainData()[0];
    EXPECT_TRUE(mission.checkOneTaskChainComplete(first));
    // Here complete means three stars on each task; the check above is content with a win on each.
    EXPECT_FALSE(mission.checkIsComplete(first)) << "not with three stars each";
    won(190031);
    EXPECT_EQ(mission.getCurrentTask(), nullptr) << "nothing is left";
    EXPECT_TRUE(mission.checkIsComplete(*mission.taskChainData()[0]));
}

TEST_F(CampaignTest, ExtraFightsCountForEveryTask) {
    // The extra fights are static and belong to no single task.
    MissionData::extraCount = 2;
    won(190006);
    server(SseTaskUpdate{{task(190007, 0, 7)}});
    EXPECT_EQ(mission.getTaskById(190007)->battleCount, 7);
    // Seven fights use up the allowance even with the two extra ones. The task stays open; it just
    // has no fight left.
    EXPECT_EQ(mission.getTaskById(190007)->fightsLeft(), 0);
    EXPECT_TRUE(mission.getTaskById(190007)->isUnLock());
}

TEST_F(CampaignTest, AFightSetsHowItIsPlayedAndWhatItDrops) {
    BattleData& battle = BattleData::gi();
    // Builds the reply to a fight, with one round so that it counts as being played. Three stars
    // also set the mark for the first full win.
    const auto fight = [&](int id, int star) {
        SseTaskDo reply;
        reply.tid = unsigned(id);
        reply.first3star = star == 3;
        reply.dropitems = {130016};
        reply.dropcnts = {2};
        reply.battle.edit().result.edit().star = unsigned(star);
        reply.battle.edit().rounds.emplace_back();
        server(reply);
    };
    won(190001);
    fight(190002, 3);
    // The terms follow from the stars before this fight, although the new stars are already stored
    // two lines below. Taken the other way round, a first win could be skipped.
    EXPECT_EQ(battle.terms().canSkip, 0) << "never won before";
    EXPECT_TRUE(battle.terms().showFirstStar);
    EXPECT_EQ(mission.starOf(190002), 3) << "known before it is played";
    EXPECT_EQ(shown(), "") << "drops wait for the end";
    battle.battleEnd();
    EXPECT_EQ(shown(), "[ 130016*2]");
    fight(190002, 1);
    EXPECT_EQ(battle.terms().canSkip, 2);

    // A fight without any act ends at once, and still shows its drops.
    battle.battleEnd();
    // Empties the log, so that the drops of the fight just ended do not mix with the next ones.
    shown();
    SseTaskDo idle;
    idle.tid = 190002;
    idle.dropitems = {130026};
    server(idle);
    EXPECT_EQ(shown(), "[ 130026*1]");
}

TEST_F(CampaignTest, ALongStoryStaysOnItsPaper) {
    // Ten characters twelve times make 120, more than the usual place for the story holds.
    std::string words;
    for (int i = 0; i < 12; i++) words += "探马来报，前有伏兵。";

    ScrollContainer list;
    list.setViewRect({0, 0, 608, 480});
    // The result is where the paper ends, and the text has to stop above it.
    const double end = layStory(list, words);
    const auto& onMap = list.getNode().children().front()->child<rt::TextField>("tf_renwu_gaishu");
    EXPECT_GT(onMap.lineCount(), 4);
    EXPECT_LT(onMap.boundsIn(list).y + onMap.textHeight(), end);

    ::View window("mission_msg");
    rt::TextField& inWindow = window.text("tf_juqing");
    // Measured before the text is fitted, since fitting may change the field.
    const double paperEnd = inWindow.y() + inWindow.height();
    fitText(inWindow, words);
    EXPECT_LE(inWindow.y() + inWindow.textHeight(), paperEnd);
}

TEST_F(CampaignTest, DungeonsOpenCloseAndAreAskedForAgain) {
    ActiveTaskData& dungeons = ActiveTaskData::gi();
    SseDungeonData load;
    const auto chain = [&](int id, int opens, int closes) {
        DungeonChain& record = load.dungeonchain.emplace_back();
        record.id = id;
        record.openleft = opens;
        record.closeleft = closes;
    };
    const auto dungeon = [](int id, int counter) {
        DungeonData record;
        record.id = id;
        record.counter = counter;
        return record;
    };
    chain(430001, 5, 60);
    chain(430003, 0, 60);
    chain(430002, 0, 2);
    // The dungeons come out of order and 440001 belongs to another chain, so the check below also
    // covers sorting and assignment.
    load.dungeon = {dungeon(440005, 2), dungeon(440004, 2), dungeon(440001, 2)};
    server(load);
    std::vector<int> order;
    for (const DungeonChainPtr& one : dungeons.getChains()) order.push_back(one->id);
    EXPECT_EQ(order, (std::vector{430002, 430003, 430001})) << "open ones first";

    // An update changes 440005, adds 440006 and leaves 440004, which it does not name, as it was.
    server(SseDungeonUpdate{{dungeon(440005, 0), dungeon(440006, 1)}});
    std::string left;
    for (const DungeonPtr& one : dungeons.getChainById(430002)->subBoss)
        left += std::to_string(one->id % 10) + ":" + std::to_string(one->counter) + " ";
    EXPECT_EQ(left, "4:2 5:0 6:1 ");

    // The chain has 2 left before it closes: open after the first tick, closed after the second.
    TimerData::gi().tell(TimerData::GLOBALTICK);
    EXPECT_TRUE(dungeons.getChainById(430002)->isOpen());
    TimerData::gi().tell(TimerData::GLOBALTICK);
    EXPECT_FALSE(dungeons.getChainById(430002)->isOpen());
}

TEST_F(CampaignTest, ANewListOfDungeonsLeavesThePlayerAtTheOneThatHeLooksAt) {
    ActiveTaskData& dungeons = ActiveTaskData::gi();
    // Loads a list in which the first ids are open now and the others open in 60, then tells which
    // chain is the current one.
    const auto lookAfter = [&](std::vector<int> open, std::vector<int> toCome) {
        SseDungeonData load;
        for (const auto& [ids, wait] : {std::pair(open, 0), std::pair(toCome, 60)})
            for (const int id : ids) {
                DungeonChain& chain = load.dungeonchain.emplace_back();
                chain.id = id, chain.openleft = wait, chain.closeleft = 900;
            }
        server(load);
        return dungeons.curChain().id;
    };
    EXPECT_EQ(lookAfter({430002}, {430001, 430003}), 430002);
    // 430001 now comes before it in the list, so keeping the place instead of the id would show
    // the wrong chain.
    EXPECT_EQ(lookAfter({430001, 430002}, {430003}), 430002) << "another one has opened before it";
    EXPECT_EQ(lookAfter({430001}, {430002, 430003}), 430002) << "it has closed below his finger";
    // Now he looks at the first place itself. 430001 has the lower id but is still closed, so the
    // open 430003 takes that place.
    dungeons.setCurList(0);
    EXPECT_EQ(lookAfter({430003}, {430001, 430002}), 430003) << "the first place is for what is open";
}

namespace {

/// Plays the campaign on the practice server as somebody does who has just begun.
class Beginner {
public:
    // Runs after all members exist, so replies sent while the player is set up find a finished
    // reply_.
    Beginner() {
        practice::answerEverything(game);
        practice::newcomer(game);
        game.player.guildstep = 0;
        for (const int hero : {110008, 110017, 110018, 110010, 110007}) game.addRole(hero);
    }

    SseTaskDo fight(int id) {
        lineUp();
        // Cleared first, so that a request without an answer cannot return the reply of the fight
        // before. The answer must arrive inside handle.
        reply_ = {};
        game.handle(Message(SceTaskDo{.tid = unsigned(id)}));
        return reply_;
    }

    practice::Tables tables;
    // The game uses the tables, so they are declared before it. The type is compared before the
    // cast, and other messages are ignored.
    practice::Game game{tables, [this](ConstView message) {
                            if (message.info == &SseTaskDo::messageInfo)
                                reply_ = *static_cast<const SseTaskDo*>(message.data);
                        }};

private:
    /// As many heroes as the level allows, with what the fights have dropped.
    void lineUp() {
        // Three heroes below level 8, four below 15, then five. The player needs at least that
        // many roles.
        const size_t most = game.player.level < 8 ? 3 : game.player.level < 15 ? 4 : 5;
        // Starting from empty places takes off all equipment, so it can be given out anew.
        game.player.arranges.clear();
        for (size_t i = 0; i < most; i++)
            game.player.arranges.push_back(place(int(i) + 1, game.player.roles[i].rid));
        // Goes from the back of the list, so the cards added last get the free slots first.
        for (auto card = game.player.cards.rbegin(); card != game.player.cards.rend(); ++card) wear(*card);
    }

    void wear(const CardData& card) {
        if (practice::kindOf(card.cid) != DataUtil::EQUIP) return;
        static constexpr std::array slots = {&ArrangeData::s4, &ArrangeData::s5, &ArrangeData::s6};
        // Types 1 to 3 lead to s4, s5 and s6. The table must not have another type for equipment,
        // as the index is not checked.
        const auto slot = slots[size_t(tables[ConfigData::EQUIP_TXT].row(int(card.cid)).number("type")) - 1];
        // The first hero with this slot free gets the card; if none has, it stays unused.
        for (ArrangeData& hero : game.player.arranges)
            if (hero.*slot <= 0) {
                hero.*slot = card.id.get();
                return;
            }
    }

    SseTaskDo reply_;
};

}  // namespace

TEST_F(CampaignTest, ABeginnerGetsThroughThreeChapters) {
    Beginner player;
    practice::Player& lord = player.game.player;
    // Sixty tries are thirty at the task itself and thirty at the one before it.
    constexpr int last = 190023, patience = 60;
    int prizes = 0;
    for (int id = 190001; id <= last; id++) {
        unsigned stars = 0;
        for (int tries = 0; stars == 0 && tries < patience; tries++) {
            // Who loses gains strength in an easier fight; each day has its energy and its fights.
            const int chosen = tries % 2 ? id - 1 : id;
            // Try 7, 15 and so on begin a new day with full energy and no fights used; so does
            // running out of energy.
            if (lord.power == 0 || tries % 8 == 7) {
                lord.power = lord.maxPower.get();
                for (TaskData& one : lord.tasks) one.counter = 0;
            }
            const int energy = lord.power, level = lord.level;
            // Before the first task there is none easier, so 190000 becomes 190001. Such a win
            // does not count, because chosen still differs from id.
            const SseTaskDo reply = player.fight(std::max(chosen, 190001));
            ASSERT_EQ(reply.result, 0) << id;
            // A fight costs one energy. When the level rises the energy may change too, so that
            // case is left out.
            if (lord.level == level) EXPECT_EQ(lord.power, energy - 1);
            if (chosen == id) stars = reply.battle->result->star;
            // Easier fights are counted too, so a prize given twice would show in the sum.
            for (const int drop : reply.dropitems) prizes += drop >= 210030 && drop <= 210032;
        }
        ASSERT_GT(stars, 0u) << "nobody gets past " << id;
    }
    EXPECT_EQ(prizes, 3) << "one for each chapter";
}
