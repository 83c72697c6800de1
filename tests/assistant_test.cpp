/*
 * Checks which reminders the assistant gives for a given state of the model singletons. A case
 * sets fields directly or feeds a server message, then compares the joined titles. The fixture
 * starts from a state that yields no reminder, so a title that turns up comes from what the case
 * has just changed.
 */
#include "Models.h"
#include "manager/AssistantManager.h"
#include "module/GrainData.h"
#include "module/HeroData.h"
#include "module/RankData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "module/newDay.h"
#include "net/activities.h"

/// A lord for whom nothing waits; each case gives him one thing to do.
class AssistantTest : public Models {
protected:
    // Calls that still wait 60 and no place for a hero keep those reminders silent until a case
    // changes them.
    AssistantTest() {
        user.level = 5;
        user.hasDailyGift = false;
        TimerData::gi().callHeroLowTime = TimerData::gi().callHeroMediumTime =
            TimerData::gi().callHeroHighTime = 60;
        HeroData::gi().maxArrange = 0;
    }

    // Joins the titles in the order they are returned, so a comparison checks their order as well
    // as their presence.
    static std::string reminders() {
        std::string all;
        for (const auto& reminder : AssistantManager::getNeedTip()) all += "[" + reminder.title + "]";
        return all;
    }

    UserData& user = UserData::gi();
};

TEST_F(AssistantTest, SpeaksOfWhatCanBeDoneNow) {
    EXPECT_EQ(reminders(), "");

    // The limit lies between 14 and 15. At level 6 the same energy gives another title.
    user.curTili = 14;
    EXPECT_EQ(reminders(), "");
    user.curTili = 15;
    EXPECT_EQ(reminders(), "[争霸天下，就从战役开始吧！]");
    user.level = 6;
    EXPECT_EQ(reminders(), "[体力充沛，主公去继续战役吧！]");
    user.curTili = 0;

    user.curYuanqi = 10;
    EXPECT_EQ(reminders(), "") << "no rank fight is left";
    RankData::gi().setChallengeCount(3);
    EXPECT_EQ(reminders(), "[令牌充足，主公快去征战吧！]");
    // First place silences the challenge although three fights are left, and 100000 points bring
    // the exchange; 99999 do not.
    RankData::gi().setRankData({.user = {1, 100000}});
    EXPECT_EQ(reminders(), "[积分充足，主公可去兑换培养丹！]") << "nobody stands above the first";
    RankData::gi().setRankData({.user = {1, 99999}});

    user.canShowRoleStar = true;
    user.level = 15;
    EXPECT_EQ(reminders(), "");
    user.level = 16;
    EXPECT_EQ(reminders(), "[主公，可去挑战将星录哦！]");

    TimerData::gi().callHeroLowTime = 0;
    HeroData::gi().maxArrange = 1;
    EXPECT_EQ(reminders(), "[主公可再派遣一员大将上阵啦！][主公，可去挑战将星录哦！]")
        << "no free low call is left today";
    user.callHeroCount = 1;
    EXPECT_EQ(reminders(),
              "[主公可去集市免费招募了！][主公可再派遣一员大将上阵啦！][主公，可去挑战将星录哦！]");

    GrainData::gi().transCount = 1;
    EXPECT_TRUE(reminders().starts_with("[主公可去押运粮车了！][主公可去集市免费招募了！]"));
}

TEST_F(AssistantTest, RemindsOfTheGatesAgainOnANewDay) {
    const auto ofGates = [] { return reminders().find("过关斩将") != std::string::npos; };
    user.level = 11;
    protocol::SseBloodInfo spent;
    spent.maxbattle = 3;
    spent.leftbattle = 0;
    server(spent);
    EXPECT_FALSE(ofGates());
    // No message arrives here: the new day alone must bring the reminder back.
    beginDay();
    EXPECT_TRUE(ofGates());
    server(spent);
    EXPECT_FALSE(ofGates()) << "the server's word holds";
}

TEST_F(AssistantTest, ForgetsTheBowlWithItsLastUse) {
    user.cornucopiatimes = 2;
    const std::string ofBowl = "[主公，当前可以去招财聚宝了]";
    EXPECT_EQ(reminders(), ofBowl);
    server(protocol::SseCornucopia{.times = 1});
    EXPECT_EQ(reminders(), ofBowl);
    server(protocol::SseCornucopia{.times = 0});
    EXPECT_EQ(reminders(), "");
    forgetOffers();
    EXPECT_EQ(reminders(), ofBowl) << "a new day or login state";
}
