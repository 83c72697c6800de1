/*
 * Feeds logins and replies to the model and checks how heroes, souls, skills, destinies, stars and
 * hero calls follow from them. A login lays down the state, later replies change parts of it, and
 * the result is read back through HeroData and the modules around it. Some replies do not say whom
 * or what they answer, so the model relies on what was noted at the request, such as `trainedHero`
 * or whether a call was paid.
 */
#include "Models.h"
#include "manager/WebManager.h"
#include "module/BuffData.h"
#include "module/GeneralStarData.h"
#include "module/HeroData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "net/items.h"
#include "util/DataUtil.h"

using namespace protocol;

namespace {
constexpr int GUAN_YU = 110001, LIU_BEI = 110006, ZHAO_YUN = 110008, LIAO_HUA = 110017;
// A soul has an id of its own, and soul records carry this one instead of the hero's.
constexpr int GUAN_YU_SOUL = 340001;
}  // namespace

class HeroDataTest : public Models {
protected:
    HeroData& heroes = HeroData::gi();

    // The tests change 关羽 through `roles[1]`, so his place in this list must stay. His experience
    // is sent as text and is too large for 32 bits. The third role has an id that the tables do
    // not know.
    static SseUserData login() {
        SseUserData state;
        state.name = "刘备";
        state.level = 20;
        state.roles = {role(LIAO_HUA, 3), role(GUAN_YU, 9), role(999999)};
        state.roles[1].mainskill = card(1, 77, 150001, 4);
        state.roles[1].totalexp = "5000000000";
        return state;
    }
};

TEST_F(HeroDataTest, AReconnectGoesOnWithTheSameHeroes) {
    server(login());
    ASSERT_EQ(heroes.heros().size(), 2u) << "a hero unknown to the tables is passed over";
    // This pointer is kept across the second login. The model must update the hero in place, for a
    // new object would leave the holder with old values.
    const HeroPtr guanYu = heroes.getHeroById(GUAN_YU);
    EXPECT_EQ(heroes.heros().front(), guanYu) << "best quality first";
    EXPECT_EQ(guanYu->totalExp, 5'000'000'000);
    EXPECT_EQ(guanYu->skill->level, 4);

    SseUserData again = login();
    again.roles[1].level = 10;
    again.roles[1].mainskill.edit().level = 5;
    server(again);
    EXPECT_EQ(guanYu->level, 10) << "a screen that holds him shows his new values";
    SseCardUpdate update;
    // Card 77 is the hero's main skill, so an update sent for a card has to reach the skill inside
    // the hero.
    update.cards = {card(1, 77, 150001, 6)};
    server(update);
    EXPECT_EQ(heroes.getHeroById(GUAN_YU)->skill->level, 6);
    EXPECT_TRUE(SkillData::gi().skills().empty()) << "a hero's own skill is no card of its own";

    // Another player's heroes are kept apart, and a search by id among one's own does not find
    // them.
    heroes.setOtherHeros({role(ZHAO_YUN)});
    EXPECT_EQ(heroes.getHeroById(ZHAO_YUN), nullptr);
}

TEST_F(HeroDataTest, ATrainingResultGoesToTheHeroWhoWasTrained) {
    server(login());
    // The reply names no hero, so the result is booked on whoever was noted here, whatever is
    // selected when it arrives.
    heroes.trainedHero = GUAN_YU;
    heroes.selectHero = LIAO_HUA;  // the player has gone on
    SseRoleTrain reply;
    reply.attack = 5;
    reply.life = -3;
    server(reply);
    EXPECT_EQ(heroes.getTrainResultByHeroId(LIAO_HUA), nullptr);
    const TrainResult* result = heroes.getTrainResultByHeroId(GUAN_YU);
    ASSERT_NE(result, nullptr);
    EXPECT_EQ(result->gong, 5);
    // The sum of the changes: 5 - 3 = 2. A stat that the reply leaves out stays empty instead of
    // becoming 0.
    EXPECT_EQ(result->qianli, 2);
    EXPECT_EQ(result->fang, std::nullopt);

    SseRoleTrainAccept accepted;
    accepted.role = role(GUAN_YU);
    accepted.role.edit().attack = 300;
    server(accepted);
    EXPECT_EQ(heroes.getHeroById(GUAN_YU)->attack, 300);
    EXPECT_EQ(heroes.getHeroById(GUAN_YU)->level, 9) << "a training changes stats alone";
    EXPECT_EQ(heroes.getTrainResultByHeroId(GUAN_YU), nullptr);
}

TEST_F(HeroDataTest, SoulsAreCountedAndSpent) {
    std::string news;
    // Writes "!" for a hero and "+" for souls, followed by the count, so one string holds the
    // whole sequence of news.
    Face::gi().newHero = [&](const HeroPtr& hero, bool isHero, int count) {
        news += hero->name() + (isHero ? "!" : "+") + std::to_string(count) + " ";
    };
    SseRoleInvite call;
    call.type = 100;
    call.rolesoul = RoleSoulData{.rid = GUAN_YU_SOUL, .counter = 5};
    server(call);
    // The counter is a total. Going from 5 to 8 is told as 3 new souls.
    call.rolesoul.edit().counter = 8;
    server(call);
    EXPECT_EQ(heroes.getGhostById(GUAN_YU_SOUL)->count, 8);

    SseRoleRecall recall;
    recall.role = role(GUAN_YU);
    // A counter of 0 removes the record, so the lookup gives null and not a soul with count 0.
    recall.rolesoul = RoleSoulData{.rid = GUAN_YU_SOUL, .counter = 0};
    server(recall);
    EXPECT_EQ(heroes.getGhostById(GUAN_YU_SOUL), nullptr);
    EXPECT_TRUE(heroes.getHeroById(GUAN_YU)->isHero);
    EXPECT_EQ(news, "关羽魂魄+5 关羽魂魄+3 关羽!1 ");

    SseCheatsUpgrade fed;
    fed.feedrole = {GUAN_YU};
    server(fed);
    // There was no login in this test, so the recalled hero was the only one.
    EXPECT_TRUE(heroes.heros().empty());
}

TEST_F(HeroDataTest, ABreakthroughWithoutASoulRecordCostsWhatWasAsked) {
    SseUserData state = login();
    state.roles[1].needsoul = 5;
    state.rolesouls = {{.rid = GUAN_YU_SOUL, .counter = 12}};
    server(state);
    SseRoleBreak reply;
    reply.role = role(GUAN_YU);
    // The reply already holds the price of the next breakthrough. The price before it counts: 12 -
    // 5 = 7, while the new one would leave 2.
    reply.role.edit().needsoul = 10;
    server(reply);
    EXPECT_EQ(heroes.getGhostById(GUAN_YU_SOUL)->count, 7);
}

TEST_F(HeroDataTest, DestiniesFollowFormationAndCards) {
    SseUserData state = login();
    state.roles.push_back(role(LIU_BEI));
    state.roles.push_back(role(ZHAO_YUN));
    state.cards = {card(0, 1, 130007)};  // 龙胆亮银枪
    ArrangeData guarded = place(1, ZHAO_YUN);
    // Slot `s4` refers to the card by its own id, 1, and not by its kind, 130007.
    guarded.s4 = 1;
    state.arranges = {guarded};
    server(state);

    // A new DestinyVo is made for every check, so each answer reflects the state at that moment.
    EXPECT_FALSE(DestinyVo(320018).isOk) << "刘备 is not in the field";
    EXPECT_TRUE(DestinyVo(320019).isOk) << "he wears his spear";
    state.arranges.push_back(place(2, LIU_BEI));
    server(state);
    EXPECT_TRUE(DestinyVo(320018).isOk);
    EXPECT_TRUE(DestinyVo(320022).isOk)
        << "any one of the five generals will do, and 黄忠 himself is not owned";

    EXPECT_EQ(
        DestinyVo(320018).getDec(),
        Locales::Get("destinyPeople", {{"v1", "长坂英雄"}, {"v2", "刘备"}}) + "攻击提高10%，防御提高5%");
    const std::string spear = DestinyVo(320019).getDec();
    EXPECT_TRUE(spear.ends_with("攻击提高125")) << spear;

    // From here on, DestinyVo judges by the other player's heroes, formation and cards.
    DataUtil::lookOtherInfo = true;
    heroes.setOtherHeros({role(ZHAO_YUN), role(LIU_BEI)});
    heroes.setOtherArrange({place(1, ZHAO_YUN)});
    EXPECT_FALSE(DestinyVo(320018).isOk) << "another player has his own formation";
    EXPECT_FALSE(DestinyVo(320019).isOk) << "and his own cards";
    heroes.otherCard = state.cards;
    heroes.setOtherArrange(state.arranges);
    EXPECT_TRUE(DestinyVo(320018).isOk);
    EXPECT_TRUE(DestinyVo(320019).isOk);
}

TEST_F(HeroDataTest, ATransferTakesOneHeroAndRaisesTheOther) {
    SseUserData state = login();
    state.roles.push_back(role(LIU_BEI, 30));
    state.roles.push_back(role(ZHAO_YUN, 5));
    state.roles.back().mainskill = card(1, 78, 150008);
    state.arranges = {place(1, GUAN_YU)};
    server(state);
    // The selected hero is the one who receives, so he is not offered. 关羽 is left out because he
    // is placed, which leaves two of the four.
    heroes.selectHero = LIAO_HUA;
    std::vector<int> offered;
    for (const HeroPtr& hero : heroes.getCanXianjiHeros()) offered.push_back(hero->id);
    EXPECT_EQ(offered, (std::vector{LIU_BEI, ZHAO_YUN}))
        << "poorest first; neither who stands in the field nor who receives";

    heroes.selectHero = GUAN_YU;
    ASSERT_NE(SkillData::gi().getMainSkillById(78), nullptr);
    // Planted so that the test can see it removed together with the hero.
    heroes.setTrainResultByHeroId(ZHAO_YUN, TrainResult{.gong = 2});
    SseRoleTransfer reply;
    reply.rolesrc = role(ZHAO_YUN, 5);
    // This role comes without a main skill, which must not wipe the one that 关羽 has.
    reply.roledst = role(GUAN_YU, 12);
    reply.roledst.edit().totalexp = "6000000000";
    server(reply);
    EXPECT_EQ(heroes.getHeroById(ZHAO_YUN), nullptr);
    EXPECT_EQ(SkillData::gi().getMainSkillById(78), nullptr);
    EXPECT_EQ(heroes.getTrainResultByHeroId(ZHAO_YUN), nullptr) << "he may come back, and untrained";
    const HeroPtr guanYu = heroes.getHeroById(GUAN_YU);
    EXPECT_EQ(guanYu->level, 12);
    EXPECT_EQ(guanYu->totalExp, 6'000'000'000);
    EXPECT_EQ(guanYu->skill->level, 4) << "his own skill is not touched";
}

TEST_F(HeroDataTest, AStarRisesAsFarAsItsFoodAndItsKindAllow) {
    GeneralStarVo star(570014, 1);  // to level 8 at most
    star.exp = GeneralStarData::getNeedExp(star.cid, 1);
    // The food that leaves the star one point below `level`: with it the level is not reached, and
    // with one point more it is.
    const auto shortOf = [&](int level) {
        return GeneralStarData::getNeedExp(star.cid, level) - star.exp - 1;
    };
    EXPECT_EQ(GeneralStarData::levelWith(star, 0), 1);
    EXPECT_EQ(GeneralStarData::levelWith(star, shortOf(3)), 2);
    EXPECT_EQ(GeneralStarData::levelWith(star, shortOf(3) + 1), 3);
    EXPECT_EQ(GeneralStarData::levelWith(star, 1'000'000), 8);
    GeneralStarVo unknown(579999, 2);
    // A limit above 1 is set, so that it cannot be the limit that holds the star at level 1.
    unknown.maxLevel = 5;
    EXPECT_EQ(GeneralStarData::levelWith(unknown, 1'000'000), 1) << "no curve, no level";
}

TEST_F(HeroDataTest, EachCallIsBookedAsItWasSent) {
    struct Case {
        unsigned type;
        bool paid;
        int left;  // free calls of the lowest grade
        std::array<int, 3> waits;
        int first100, first10000, leftAfter;
    };
    // A free call starts the wait of its own grade, and one of the lowest grade also uses up one
    // of the free calls. With the last of them gone, no wait starts. Paid calls leave waits and
    // count alone, but mark the first call of the two higher grades. Type 7, which is none of the
    // three, is booked like 10000.
    const Case cases[] = {
        {10, false, 3, {600, 0, 0}, 0, 0, 2}, {10, false, 1, {0, 0, 0}, 0, 0, 0},
        {10, true, 3, {0, 0, 0}, 0, 0, 3},    {100, false, 3, {0, 86400, 0}, 0, 0, 3},
        {100, true, 3, {0, 0, 0}, 1, 0, 3},   {10000, false, 3, {0, 0, 259200}, 0, 0, 3},
        {10000, true, 3, {0, 0, 0}, 0, 1, 3}, {7, true, 3, {0, 0, 0}, 0, 1, 3},
    };
    UserData& user = UserData::gi();
    TimerData& timer = TimerData::gi();
    for (const Case& call : cases) {
        SCOPED_TRACE(std::to_string(call.type) + (call.paid ? " paid" : " free"));
        WebManager::gi().callHero(int(call.type), call.paid);
        // A second call of another type and with the opposite payment goes out before the reply.
        // The reply must find its own request by type, since taking the latest one would book it
        // wrongly.
        WebManager::gi().callHero(call.type == 100 ? 10 : 100, !call.paid);
        // The cases share the same singletons, so count, marks and waits are set back each time.
        user.callHeroCount = call.left;
        user.first100 = user.first10000 = 0;
        timer.callHeroLowTime = timer.callHeroMediumTime = timer.callHeroHighTime = 0;
        SseRoleInvite reply;
        reply.type = call.type;
        server(reply);
        EXPECT_EQ((std::array{timer.callHeroLowTime, timer.callHeroMediumTime, timer.callHeroHighTime}),
                  call.waits);
        EXPECT_EQ((std::tuple(user.first100, user.first10000, user.callHeroCount)),
                  std::tuple(call.first100, call.first10000, call.leftAfter));
    }
}

TEST_F(HeroDataTest, ALoginGoesOnWithTheWaitForAFreeCallIfOneIsLeft) {
    struct Case {
        int left, passed, wait;
    };
    for (const Case& call : {Case{3, 100, 500}, {3, 700, 0}, {0, 100, 0}}) {
        SseUserData state = login();
        state.servertime = 1'400'000'000;
        // The wait is 600 s from the last call: 100 s later 500 remain, and after 700 s none.
        state.timeInvite1 = 1'400'000'000 - call.passed;
        state.invitecount1 = call.left;
        server(state);
        EXPECT_EQ(TimerData::gi().callHeroLowTime, call.wait)
            << call.left << " left, " << call.passed << " s after the last";
    }
}
