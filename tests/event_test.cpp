/*
 * Checks how the activity list, daily visits, meals and weekly bonuses turn into what the player
 * sees. Replies and setters change EventData and UserData, while TimerData gives the server's
 * time, on which meals and the change of day depend. The pages are rebuilt from the activities
 * that run, the player's level and the gifts still open.
 */
#include "Models.h"
#include "app/GameData.h"
#include "module/EventData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "net/activities.h"

using namespace protocol;

class ActivitiesTest : public Models {
protected:
    EventData& events = EventData::gi();
    UserData& user = UserData::gi();

    static LuckActivity running(int type, int minLevel = 0) {
        LuckActivity one;
        one.type = type;
        one.minlevel = minLevel;
        return one;
    }
    static SseFormal visit(int day, int gift = 0, int maxDay = 5) {
        SseFormal reply;
        reply.day = day;
        reply.id = gift;
        reply.maxday = maxDay;
        return reply;
    }
    /// The pages, each by its picture where its class does not tell them apart.
    std::string pages(std::vector<LuckActivity> activities) {
        // Each call replaces the list of the one before, so the cases below do not add up.
        events.setEventFnEnabled(activities);
        std::string names;
        for (const EventData::Page& page : events.getEvtFnList())
            names += (names.empty() ? "" : " ") +
                     (page.params ? page.params->picName : std::string(page.className));
        return names;
    }
};

TEST_F(ActivitiesTest, TheServersListMakesThePages) {
    // The week page stands even when no activity runs.
    EXPECT_EQ(pages({}), "WeekRewardTab");
    // Five of the six types have a page; 99 is unknown and is passed over.
    EXPECT_EQ(pages({running(13), running(17), running(11), running(14), running(2), running(99)}),
              "WeekRewardTab WorldBoss1 WorldBoss2 Cornucopia TaoYuanTab DailyGiftTab");

    // The least level is included: an activity from level 11 is hidden at 10 and shown at 11.
    user.level = 10;
    EXPECT_EQ(pages({running(4, 11)}), "WeekRewardTab");
    user.level = 11;
    EXPECT_EQ(pages({running(4, 11)}), "WeekRewardTab BattleTab");

    // Gift n is bit n - 1, so 0b10110 has gifts 2, 3 and 5 taken. Gifts 1 and 4 complete it to
    // 0b11111, and with nothing left to take the page goes.
    events.gifts.levelGiftFlag = 0b10110;
    EXPECT_EQ(pages({running(3)}), "WeekRewardTab LevelUpGiftTab");
    events.addLevelGift(1);
    events.addLevelGift(4);
    EXPECT_EQ(pages({running(3)}), "WeekRewardTab");

    EXPECT_FALSE(GameData::isOpenCdKeyActivity);
    // Type 16 makes no page of its own; it only switches the flag on.
    EXPECT_EQ(pages({running(16)}), "WeekRewardTab");
    EXPECT_TRUE(GameData::isOpenCdKeyActivity);
}

TEST_F(ActivitiesTest, VisitsCountOnlyDayByDay) {
    server(visit(1));
    EXPECT_EQ(shown(), "[拜帖成功，连续参拜5日可得厚礼！]");
    EXPECT_EQ(user.dayCount, 1);
    EXPECT_FALSE(user.hasDailyGift);
    // The player stood at 3 and the server answers with day 1, so the streak was broken and the
    // notice says so instead of reporting success.
    user.setDayCount(3);
    server(visit(1));
    EXPECT_EQ(shown(), "[主公，拜帖必须每日连续，您需重新开始此轮拜帖。]");

    int gift = 0;
    Face::gi().gain = [&](int id, int) { gift = id; };
    // A reply with a gift ends the round: the gift is shown in place of a text, the count returns
    // to 0, and the next round needs the 7 days named here.
    server(visit(5, 210007, 7));
    EXPECT_EQ(shown(), "");
    EXPECT_EQ(gift, 210007);
    EXPECT_EQ(user.dayCount, 0);
    EXPECT_EQ(user.needDay, 7);
}

TEST_F(ActivitiesTest, ADaysStateWithoutItsRecordKeepsWhatIsKnown) {
    SseLuckEncount state;
    RewardData& day = state.reward.edit();
    day.daycount = 3;
    day.maxday = 5;
    day.formalflag = true;
    day.powerReward = 1;
    day.itemid = 210007;
    server(state);

    // This reply has no reward record. Taking a missing record for one full of zeros would wipe
    // the streak, the meal and the next gift, so only its activity part is used.
    SseLuckEncount bare;
    bare.activity.emplace_back().starttime = 720;
    server(bare);
    EXPECT_EQ(user.dayCount, 3);
    EXPECT_EQ(user.needDay, 5);
    EXPECT_FALSE(user.hasDailyGift);
    EXPECT_TRUE(user.getFoodFlag(1));
    EXPECT_EQ(events.getNextGift()->itemid, 210007);
    EXPECT_EQ(events.getFoodTime().size(), 2u) << "the rest counts";
}

TEST_F(ActivitiesTest, ANewDayOpensVisitMealsAndTheFreeBondWithoutALoad) {
    TimerData::gi().setServerTime(1'700'000'000);
    server(visit(1));
    // Bit 1 is the first meal and bit 2 the second, so 3 means that both were eaten.
    user.setFoodFlag(3);
    events.setTaoYuanData(5, 2, 110001);

    // A full day later, so the date has changed whatever hour it is in the local time zone.
    TimerData::gi().setServerTime(1'700'000'000 + 24 * 3600);
    pass(0.1);
    EXPECT_TRUE(user.hasDailyGift);
    EXPECT_FALSE(user.getFoodFlag(1) || user.getFoodFlag(2));
    EXPECT_EQ(events.bonds.matchCount, 0);
    EXPECT_EQ(user.dayCount, 1) << "whether the streak holds, the server says";
}

TEST_F(ActivitiesTest, MealsHaveTheirHours) {
    using enum activity::Meal;
    const auto window = [](int start, int end) {
        TPActivity meal;
        meal.starttime = start;
        meal.endtime = end;
        return meal;
    };
    // Local midnight, so that the test does not hang on the time zone.
    TimerData::gi().setServerTime(1'700'000'000);
    // All times below are seconds added to this midnight.
    const int midnight = TimerData::gi().todayStart();
    struct Case {
        int second, eaten;
        activity::Meal lunch, supper;
    };
    const auto check = [&](const Case& at) {
        TimerData::gi().setServerTime(midnight + at.second);
        user.setFoodFlag(at.eaten);
        EXPECT_EQ(events.meal(1), at.lunch) << at.second;
        EXPECT_EQ(events.meal(2), at.supper) << at.second;
    };
    constexpr int noon = 12 * 3600, evening = 18 * 3600, hour = 3600;
    EXPECT_EQ(events.openMeal(), 0) << "nothing known yet";

    // The server gives windows in minutes from midnight: 720 to 780 is 12:00 to 13:00, 1080 to
    // 1140 is 18:00 to 19:00.
    events.setFoodTime({window(720, 780), window(1080, 1140)});
    // Both ends belong to the window: supper is open at exactly 19:00 and missed one second later.
    // A meal that was eaten reads as eaten even while its window is open.
    for (const Case& at :
         {Case{noon - 1, 0, early, early}, Case{noon, 0, open, early}, Case{noon + hour, 1, eaten, early},
          Case{noon + hour + 1, 0, missed, early}, Case{evening, 2, missed, eaten},
          Case{evening + hour, 1, eaten, open}, Case{evening + hour + 1, 0, missed, missed}})
        check(at);

    // With a single window, supper is early while lunch is open and missed once lunch is over.
    events.setFoodTime({window(720, 780)});
    for (const Case& at : {Case{noon, 0, open, early}, Case{noon + hour + 1, 0, missed, missed}}) check(at);
}

TEST_F(ActivitiesTest, WeekdaysTellTheirBonuses) {
    ActiveWeek sunday, monday;
    sunday.weekday = 0;
    sunday.nameid = 700017;
    monday.weekday = 1;
    monday.bloodgold = 1.5f;
    monday.taskgold = 1;
    monday.strengthen = 1;
    monday.skillprob = 5;
    // Given Monday first, the list comes back by weekday, with Sunday as 0 in front.
    events.setWeekReward({monday, sunday});
    const auto& week = events.getWeekReward();
    ASSERT_EQ(week.size(), 2u);
    EXPECT_EQ(week[0].title, "欢庆日");
    EXPECT_EQ(week[0].des, "");
    // Bloodgold is a factor, so 1.5 reads as 150%. The taskgold of 1 changes nothing and gets no
    // line, while skillprob is already in percent.
    EXPECT_EQ(week[1].des, "闯关银两收益150%<br/>强化装备暴击几率提升<br/>技能升级成功率提升5%");
}
