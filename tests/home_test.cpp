/*
 * Checks the player's own values and the clock that moves them: gains told against the last batch,
 * values held back during a campaign fight, energy that returns, new days, texts for times and
 * amounts, and reminders on the device. A login sets the base, updates change parts of it, and
 * `pass` or a tick of the clock lets the timers act. The modules are shared objects, so the steps
 * within a test build on each other and their order matters.
 */
#include <climits>

#include "Models.h"
#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/MissionData.h"
#include "module/TimerData.h"
#include "module/UnionData.h"
#include "module/UserData.h"
#include "net/campaign.h"
#include "net/core.h"
#include "util/Chance.h"
#include "util/DataUtil.h"
#include "util/LocalNotificationHelper.h"

using namespace protocol;

class UserDataTest : public Models {
protected:
    UserData& user = UserData::gi();

    // Energy stands at 5 of 10 with one second to the next point, and `qi` is full, so its timer
    // rests.
    static SseUserData login() {
        SseUserData state;
        state.name = "刘备";
        state.level = 9;
        state.cash = 100;
        state.power = 5;
        state.maxPower = 10;
        state.qi = state.maxQi = 20;
        state.powerTimer = 1;
        state.servertime = 1'700'000'000;
        return state;
    }
};

TEST_F(UserDataTest, TellsGainsAndNewLevelsAgainstTheLastBatch) {
    server(login());
    EXPECT_EQ(shown(), "") << "nothing is a gain at the first login";
    EXPECT_EQ(HeroData::gi().maxArrange, 4);

    SseUpdateUser update;
    update.cash = 130;
    server(update);
    EXPECT_EQ(shown(), "[恭喜主公获得30元宝]");
    update.cash = 150;
    update.type = 1;
    server(update);
    EXPECT_EQ(shown(), "") << "announced elsewhere";

    SseCardSell sale;
    sale.gold = 1500;
    server(sale);
    EXPECT_EQ(user.gold, 1500);
    EXPECT_EQ(shown(), "[出售成功，获得银两1500]");
    SseUpdateUser risen;
    risen.level = 11;
    risen.cash = 200;
    risen.gold = 1700;
    std::int64_t cash = 0, gold = 0;
    // The old values are read inside the callback, at the moment the window would open. The silent
    // update still moved the base, so 200 is compared with 150, and the sale moved it for gold, so
    // 1700 is compared with 1500.
    Face::gi().levelUp = [&] { cash = user.cash - user.oldYuanbao(), gold = user.gold - user.oldYinliang(); };
    server(risen);
    EXPECT_EQ(cash, 50) << "the window compares with the batch before";
    EXPECT_EQ(gold, 200) << "a sale has been told already";
    EXPECT_EQ(user.curTili, 5) << "absent values stay";
}

TEST_F(UserDataTest, ValuesWaitForTheDropsOfACampaignFight) {
    server(login());
    MissionData& mission = MissionData::gi();
    const auto gain = [this](int cash, std::optional<int> level, int beast) {
        SseUpdateUser update;
        update.cash = cash;
        update.beast = beast;
        if (level) update.level = *level;
        server(update);
    };

    // Marks a campaign fight as asked for. From here cash and level wait until the fight is over
    // or refused.
    DataUtil::doTask = true;
    gain(200, 10, 7);
    // This update has no level, so the two waiting ones must be merged: cash from the later, level
    // from the earlier.
    gain(300, {}, 8);
    EXPECT_EQ(user.cash, 100);
    EXPECT_EQ(HorseData::gi().ghostCount(), 8) << "these never wait";
    Fight fight;
    fight.rounds.emplace_back();
    BattleData::gi().setBattleReport(fight, {.dropItem = {130001}});
    // A failure that does not belong to the fight must not release the waiting values.
    WebManager::gi().tell(WebManager::REQUEST_FAILED, RequestFailure{});
    EXPECT_EQ(user.cash, 100) << "the fight plays, whatever else fails";
    BattleData::gi().battleEnd();
    EXPECT_EQ(user.cash, 300);
    EXPECT_EQ(user.level, 10) << "the first update is not lost";
    // The drops come first, then the level, then the gain: 300 - 100 = 200, told once for both
    // updates.
    EXPECT_EQ(shown(), "[ 130001*1][level up][恭喜主公获得200元宝]");

    DataUtil::doTask = true;
    gain(400, {}, 8);
    WebManager::gi().tell(WebManager::REQUEST_FAILED, RequestFailure{SseTaskDo::packetType, 1006});
    EXPECT_EQ(user.cash, 400) << "a refused fight has no drops";

    DataUtil::doTask = true;
    gain(1, {}, 8);
    server(login());
    // Showing drops would release waiting values. Had the login not discarded them, cash would now
    // be 1.
    mission.showDropItem({}, {});
    EXPECT_EQ(user.cash, 100) << "a new login is newer than what waited";
}

TEST_F(UserDataTest, EnergyComesBackWithTime) {
    server(login());
    TimerData& timer = TimerData::gi();
    // The timer of 1 s runs down to 0 here, but the point is given only at the next tick, which
    // also starts the next 1800 s.
    pass(1.2);
    EXPECT_EQ(user.curTili, 5);
    EXPECT_EQ(timer.energyTime(), 0);
    pass(1);
    EXPECT_EQ(user.curTili, 6);
    EXPECT_EQ(timer.energyTime(), 1800);
    // At 6 of 10 four points are missing, and the timer for the first of them has just begun.
    EXPECT_EQ(timer.energyTotalTime(), 4 * 1800);
    pass(1801);
    EXPECT_EQ(user.curTili, 7);

    EXPECT_EQ(timer.qiTime(), 0);
    user.setCurYuanqi(19);
    pass(2);
    EXPECT_EQ(user.curYuanqi, 19) << "the first token spent takes its time like any other";
    EXPECT_GT(timer.qiTime(), 1790);
    EXPECT_EQ(timer.qiTotalTime(), timer.qiTime());

    const int before = timer.serverTime();
    MissionData::gi().setCDTime(60);
    // After a stall of 10 s the cooldown is right at once, while the server time catches up over
    // the following ticks and is 13 s on after three more seconds.
    rt::Clock::gi().tick(rt::Clock::gi().cut(10));
    EXPECT_NEAR(MissionData::gi().cdTime(), 50, 1);
    EXPECT_LE(timer.serverTime(), before + 1) << "a stall is made up step by step";
    pass(3);
    EXPECT_NEAR(timer.serverTime(), before + 13, 1);

    // Ten hours are far more than the three missing points need, so energy stops at its maximum of
    // 10.
    constexpr int night = 10 * 3600;
    rt::Clock::gi().tick(rt::Clock::gi().cut(night));
    EXPECT_NEAR(timer.serverTime(), before + 13 + night, 61) << "a night's sleep is made up for at once";
    EXPECT_EQ(user.curTili, 10);
}

TEST_F(UserDataTest, TheClockHasRoomAfterTheLatestServerTime) {
    SseUserData state = login();
    state.servertime = std::numeric_limits<int>::max();
    server(state);
    // Read back and not worked out, because the clock may not take over the largest int as it
    // stands: it would overflow at the next second.
    const int before = TimerData::gi().serverTime();
    pass(3);
    EXPECT_NEAR(TimerData::gi().serverTime(), before + 3, 1);
    EXPECT_GT(TimerData::gi().todayStart(), 0);
}

TEST_F(UserDataTest, TheTimeToAFullBarFollowsWhatIsSpentAndGained) {
    SseUserData state = login();
    state.powerTimer = 1000;
    server(state);
    const TimerData& timer = TimerData::gi();
    // The first missing point takes the 1000 s left, each further one 1800 s. At 2 of 10 that is
    // 1000 + 7 * 1800. At 12, above the maximum, nothing is missing.
    for (const auto& [power, total] : {std::pair{2, 7 * 1800 + 1000}, {9, 1000}, {12, 0}}) {
        SseUpdateUser update;
        update.power = power;
        server(update);
        EXPECT_EQ(timer.energyTotalTime(), total) << power;
    }
    state.qi = 0;
    // The points after the first would push the sum past the range of int, so the total stops at
    // the largest value.
    state.qiTimer = INT_MAX;
    server(state);
    EXPECT_EQ(timer.qiTotalTime(), INT_MAX);
}

TEST_F(UserDataTest, ChanceFavoursNoPlaceOfAList) {
    std::array<int, 3> drawn{};
    // `at` throws on an index outside the list, so a draw beyond its end fails the test too.
    for (int i = 0; i < 6000; i++) drawn.at(oneOf(drawn.size()))++;
    // Each place is expected 6000 / 3 = 2000 times with a standard deviation of about 37, so 150
    // leaves room for about four of them.
    for (const int times : drawn) EXPECT_NEAR(times, 2000, 150);
}

TEST_F(UserDataTest, TheClockTellsEachNewDayOnce) {
    constexpr int midnight = 1'700'064'000, day = 86400;  // 16 November 2023 begins in China
    TimerData& timer = TimerData::gi();
    std::vector<int> days;
    timer.on(TimerData::NEW_DAY, timer, [&] { days.push_back(timer.today()); });
    // The pause after the login gives the clock time for a tick.
    const auto logInAt = [&](int time) {
        SseUserData state = login();
        state.servertime = time;
        server(state);
        pass(1.5);
    };
    logInAt(midnight - 5);
    EXPECT_EQ(timer.todayStart(), midnight - day);
    pass(10);
    EXPECT_EQ(timer.todayStart(), midnight);
    logInAt(midnight + 3600);
    logInAt(midnight + 3 * day + 7);
    EXPECT_EQ(timer.todayStart(), midnight + 3 * day);
    logInAt(midnight + 4 * day - 5);
    pass(10);
    // Two midnights are slept through.
    rt::Clock::gi().tick(rt::Clock::gi().cut(2 * day + 3600));
    pass(1);
    // The day of the first login is not told. The login an hour after midnight adds nothing, as
    // the 16th is already told. The long sleep from the 20th into the 22nd tells only the day on
    // which it ends.
    EXPECT_EQ(days, (std::vector{20231116, 20231119, 20231120, 20231122}));
}

TEST_F(UserDataTest, MealsAreTicked) {
    user.setFoodFlag(2);
    EXPECT_FALSE(user.getFoodFlag(1));
    EXPECT_TRUE(user.getFoodFlag(2));
    EXPECT_FALSE(user.getFoodFlag(0));
}

TEST_F(UserDataTest, FormatsTimesAndAmounts) {
    EXPECT_EQ(TimerData::translateTime(3725), "01:02:05");
    // Hours run on past 99 instead of turning into days.
    EXPECT_EQ(TimerData::translateTime(360000), "100:00:00");
    // With hours present the seconds are dropped. With the second argument 1 it is the hours that
    // go: 3725 s gives 02:05.
    EXPECT_EQ(TimerData::changeTimeFormat(3605), "1时");
    EXPECT_EQ(TimerData::changeTimeFormat(65), "1分5秒");
    EXPECT_EQ(TimerData::changeTimeFormat(3725, 1), "02:05");
    server(login());
    // Whole spans of 24 hours count, not dates: 47 hours hold one of them. A time slightly ahead
    // of the clock still counts as today.
    EXPECT_EQ(TimerData::gi().getMailTime(1'700'000'000 - 47 * 3600), "昨天");
    EXPECT_EQ(TimerData::gi().getMailTime(1'700'000'100), "今天");

    EXPECT_EQ(DataUtil::translateNum(99999), "99999");
    EXPECT_EQ(DataUtil::translateNum(100000), Locales::Get("short1", {{"v1", 10}}));
    EXPECT_EQ(DataUtil::translateNum(5'000'000'000), Locales::Get("short2", {{"v1", 50}}));
    // Text is cut between characters, and a limit of 0 means no cut.
    EXPECT_EQ(DataUtil::stringHandler("ab关羽", 5), "ab关");
    EXPECT_EQ(DataUtil::stringHandler("ab关羽", 0), "ab关羽");
    // The result is the first two characters of the written number, so 5 stays 5 and -11 gives -1.
    EXPECT_EQ(DataUtil::getType(210013), 21);
    EXPECT_EQ(DataUtil::getType(5), 5);
    EXPECT_EQ(DataUtil::getType(-11), -1);
    EXPECT_EQ(DataUtil::getItemDataById(540003)->quality, 0);
    EXPECT_EQ(DataUtil::getItemDataById(139999)->cid, 139999) << "unknown things have an empty record";
}

namespace {

/// A device that keeps its reminders.
struct Reminders : ILocalNotification {
    // `std::less<>` lets `contains` take a string_view without building a string. `erase` is given
    // a real string.
    std::map<std::string, double, std::less<>> dates;
    void addLocalNotification(const LocalNotice& notice) override { dates[notice.code] = notice.date; }
    bool hasNotificationCode(std::string_view code) const override { return dates.contains(code); }
    void clearNotification(std::string_view code) override { dates.erase(std::string(code)); }
    void clearAllNotifications() override { dates.clear(); }
};

}  // namespace

TEST_F(UserDataTest, RemindsOfMealsBattlesAndFullBars) {
    auto device = std::make_unique<Reminders>();
    // The helper takes over the device below, so this reference is the test's only way to it and
    // lasts as long as the helper keeps it.
    Reminders& reminders = *device;
    LocalNotificationHelper::setInstance(std::move(device));
    SseUserData state = login();
    state.servertime = 1'700'000'000 - 1'700'000'000 % 86400 + 5 * 3600;  // 13:00 in China
    server(state);
    std::string codes;
    // The map is sorted by code, so the expected text is in alphabetical order, not in order of
    // time.
    for (const auto& [code, date] : reminders.dates) codes += code + " ";
    EXPECT_EQ(codes, "fightTwo supper ");

    state.powerTimer = 100;
    server(state);
    pass(1.5);
    ASSERT_TRUE(reminders.dates.contains("energy"));
    EXPECT_TRUE(reminders.dates.contains("energy3"));
    // Five points are missing: 100 s for the first and four times 1800 s. At 3 of 10 there are
    // seven, hence 6 * 1800 below.
    EXPECT_NEAR(reminders.dates["energy"], 1'700'000'000 + 4 * 1800 + 100, 3);
    SseUpdateUser fought;
    fought.power = 3;
    server(fought);
    pass(1);
    EXPECT_NEAR(reminders.dates["energy"], 1'700'000'000 + 6 * 1800 + 100, 3) << "a fight puts it off";
    user.setCurTili(10);
    EXPECT_FALSE(reminders.dates.contains("energy"));
    EXPECT_FALSE(reminders.dates.contains("energy3"));

    // Only follow-up reminders are left here, without "energy" itself. They must be cleared all
    // the same once the value changes.
    reminders.dates = {{"energy1", 0}, {"energy2", 0}};
    user.setCurTili(9);
    EXPECT_TRUE(reminders.dates.empty()) << "the first had fired while the player was away";
}

TEST_F(UserDataTest, ASoulHasTheQualityOfItsOwnRow) {
    // Replaces the soul table with a single row whose quality, 3, differs from the hero's 1, so
    // that a value taken from the hero would show.
    ConfigData::dataConfig.insert_or_assign(
        std::string(ConfigData::SOUL_TXT),
        TXT("id\trole_id\tquality\tSTRING\n340001\t110001\t3\t武圣残魂\n", "id"));
    ASSERT_EQ(DataUtil::getItemDataById(110001)->quality, 1);
    const ObjectPtr soul = DataUtil::getItemDataById(340001);
    EXPECT_EQ(soul->quality, 3);
    EXPECT_EQ(soul->name(), "武圣残魂");
}
