/*
 * Checks the grain road: which cars are listed and in what order, when an escort counts as ended,
 * how long the harvest lasts, and where `spreadCarts` puts the carts. Each test fills the shared
 * `state`, sends it with `server`, and reads the result from GrainData, the adviser's reminders or
 * the laid out carts. Times are offsets from one fixed server time, so progress can be worked out
 * by hand.
 */
#include "Models.h"
#include "app/GameData.h"
#include "manager/AssistantManager.h"
#include "module/FriendsData.h"
#include "module/GrainData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "scenes/grain/spreadCarts.h"

using namespace protocol;

namespace {

constexpr int now = 1'700'000'000;

class GrainDataTest : public Models {
protected:
    // Level 20 is the strength that other cars are measured against, and "me" marks the player's
    // own car. Stage 2 takes 1000 s and matches the type that `drive` gives its cars, so a car
    // with 500 s left is half way.
    GrainDataTest() {
        TimerData::gi().setServerTime(now);
        UserData::gi().level = 20;
        GameData::uid = "me";
        GrainItem grade;
        grade.stage = 2, grade.time = 1000;
        state.item = {grade};
    }

    void drive(std::string_view uid, int end, int level) {
        // Cars pile up in `state` from call to call, and the model learns of them only at the next
        // `server(state)`.
        ProvisionData& car = state.prvision.emplace_back();
        car.uid = uid, car.time = end, car.level = level, car.type = 2;
    }

    SseGrainData state;
    GrainData& grain = GrainData::gi();
};

}  // namespace

TEST_F(GrainDataTest, EnemiesLeadTheRoadAndThenThoseOfOnesOwnStrength) {
    FriendData enemy;
    enemy.uid = "enemy";
    FriendsData::gi().enemyList = {enemy};
    drive("far", now + 500, 90);
    drive("above", now + 500, 23);
    // One second decides: a car that arrived 11 s ago is dropped, while one that arrived 10 s ago
    // is still listed.
    drive("gone", now - 11, 20);
    drive("there", now - 10, 19);
    drive("enemy", now + 500, 99);
    server(state);
    std::string order;
    for (const GrainData::Car& car : grain.getCars()) order += car.uid + " ";
    EXPECT_EQ(order, "enemy there above far ");
    EXPECT_EQ(grain.getCars()[0].process(now), 0.5);
    // An unknown uid gets level 1.
    EXPECT_EQ(std::pair(grain.getCarLevelByUid("far"), grain.getCarLevelByUid("nobody")), std::pair(90, 1));
}

TEST_F(GrainDataTest, WhatEndsNowHasEnded) {
    const auto standing = [this](int end) {
        state.playerdata.edit().time = end;
        state.playerdata.edit().cooldown = end;
        // The count is the same in both calls, so only the time can change the answer.
        state.playerdata.edit().transcount = 2;
        server(state);
        bool reminded = false;
        for (const auto& reminder : AssistantManager::getNeedTip())
            reminded |= reminder.title == "主公可去押运粮车了！";
        return std::tuple(grain.transEndTime, grain.snatchEndCD, grain.myCarData().has_value(), reminded);
    };
    EXPECT_EQ(standing(now), std::tuple(0, 0, false, true));
    EXPECT_EQ(standing(now + 1), std::tuple(now + 1, now + 1, true, false));
}

TEST_F(GrainDataTest, TheHarvestKeepsItsLengthWhoeverOpensIt) {
    state.buffertotal = 1800;
    server(state);
    EXPECT_EQ(grain.bufferLeft(), 0);
    SseGrainUpdateBuff news;
    news.buffertime = now + 60, news.username = "刘备";
    server(news);
    EXPECT_EQ(std::tuple(grain.bufferLeft(), grain.bufferTotal(), grain.buffUser()),
              std::tuple(60, 1800, std::string("刘备")));
    SseGrainBuff bought;
    bought.result = 0;
    server(bought);
    // A purchase starts the full length of 1800 s again, not the 60 s that were left.
    EXPECT_EQ(grain.bufferLeft(), 1800);
}

TEST_F(GrainDataTest, AReplyThatLacksAPartLeavesWhatIsKnown) {
    state.playerdata = PlayerPrivision{.transcount = 2, .snatchcount = 4, .time = now + 60};
    server(state);
    // The second reply has no player part, so the counts and the end time must survive, while the
    // list of cars is renewed.
    state.playerdata.reset();
    drive("other", now + 500, 20);
    server(state);
    EXPECT_EQ(std::tuple(grain.transCount, grain.snatchCount, grain.transEndTime, grain.getCars().size()),
              std::tuple(2, 4, now + 60, 1u));

    server(SseGrainSnatch{.result = 0, .snatchcount = 3});
    EXPECT_EQ(grain.snatchCount, 3);
    EXPECT_FALSE(grain.needShowRoad);

    server(SseGrainUpdateBuff{.buffertime = now + 900});
    // No harvest length was sent in this test, so the purchase has nothing to start from and the
    // 900 s stay.
    server(SseGrainBuff{.result = 0});
    EXPECT_EQ(grain.bufferLeft(), 900);
}

TEST_F(GrainDataTest, TheAdviserCallsForTheNextEscortWhenTheCarHasArrived) {
    const auto reminded = [] {
        return std::ranges::count(AssistantManager::getNeedTip(), "主公可去押运粮车了！",
                                  &AssistantManager::Reminder::title);
    };
    state.playerdata = PlayerPrivision{.transcount = 2, .time = now + 60};
    server(state);
    EXPECT_FALSE(reminded());
    // Only the clock moves here. No reply comes, so the reminder has to be worked out from the
    // time when it is asked for.
    TimerData::gi().setServerTime(now + 60);
    EXPECT_TRUE(reminded());
}

TEST_F(GrainDataTest, CartsOfOneBandShareTheRoadAndTheOwnOneLiesOnTop) {
    drive("third", now + 580, 20);
    drive("me", now + 590, 20);
    drive("first", now + 510, 20);
    drive("second", now + 550, 20);
    // These stand at 0.05 of the road, well behind the four at 0.41 to 0.49. With them there are
    // 40 cars, more than the 30 carts that are laid out.
    for (int i = 0; i < 36; i++) drive("late" + std::to_string(i), now + 950, 30 + i);
    state.playerdata = PlayerPrivision{.type = 2, .time = now + 590};
    server(state);
    const auto carts =
        spreadCarts(grain, {.startX = 64, .width = 512, .cartWidth = 80, .cartLength = 0.1}, now);
    ASSERT_EQ(carts.size(), 30u);
    EXPECT_EQ(carts.back().car.uid, "me");
    // The own listed cart counts: four slices.
    double from = 64;
    for (const auto& [place, uid] : {std::pair{0u, "first"}, {1u, "second"}, {2u, "third"}}) {
        EXPECT_EQ(carts[place].car.uid, uid);
        EXPECT_GE(carts[place].x, from) << uid;
        // The bound moves on inside the check: 512 / 4 = 128, so the slices begin at 64, 192 and
        // 320.
        EXPECT_LE(carts[place].x, from += 128) << uid;
    }
}

TEST_F(GrainDataTest, CartsAtTheRoadsEdgeDoNotHideEachOther) {
    // Two bands have four slices each, and the carts of their last slices are level.
    GrainItem slow;
    // With 100'000 s for the road, the carts below stand at 0.6, 0.501, 0.5 and 0.499. The last
    // five are within 0.002 of each other, far less than a cart's length of 0.05, so only their x
    // can keep them apart.
    slow.stage = 3, slow.time = 100'000;
    state.item.push_back(slow);
    const auto crawl = [this](std::string uid, int left) {
        drive(uid, now + left, 20);
        // `drive` has set type 2, which would measure the car against 1000 s.
        state.prvision.back().type = 3;
    };
    for (int i = 0; i < 3; i++) crawl("ahead" + std::to_string(i), 40'000);
    crawl("edge", 49'900);
    for (int i = 0; i < 3; i++) crawl("behind" + std::to_string(i), 50'000);
    crawl("other edge", 50'100);
    server(state);
    const Roadway road{.startX = 64, .width = 512, .cartWidth = 80, .cartLength = 0.05};
    const auto carts = spreadCarts(grain, road, now);
    ASSERT_EQ(carts.size(), 8u);
    for (size_t a = 3; a < carts.size(); a++) {
        // The road ends at 64 + 512 = 576, so x may be 496 at most.
        EXPECT_LE(carts[a].x + road.cartWidth, road.startX + road.width) << carts[a].car.uid;
        // Each pair is compared once. Neighbours must be 72 apart, which lets carts 80 wide
        // overlap by up to 8.
        for (size_t b = 3; b < a; b++)
            EXPECT_GE(std::abs(carts[a].x - carts[b].x), road.cartWidth * 0.9)
                << carts[a].car.uid << " and " << carts[b].car.uid;
    }
}
