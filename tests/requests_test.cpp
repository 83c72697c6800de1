/*
 * Checks what the client really sends, by running WebManager against a small server inside the
 * test. Requests travel as bytes, are decoded again and compared as text; replies go back the same
 * way. The fixture logs in first, so each test starts with a connection that has just asked for
 * its first data. Besides the requests the tests cover the waiting overlay, what is asked again
 * after a refusal, and the regular heartbeat.
 */
#include "GameLine.h"
#include "Models.h"
#include "app/Edition.h"
#include "app/GameData.h"
#include "manager/WebManager.h"
#include "module/BloodData.h"
#include "net/activities.h"
#include "net/codec/Text.h"
#include "net/gate_challenge.h"
#include "net/heroes.h"
#include "net/items.h"
#include "net/rank_fight.h"
#include "net/social.h"
#include "net/world_boss.h"
#include "transport/Transport.h"

using namespace protocol;

namespace {

class Requests : public Models {
protected:
    Requests() {
        Edition::useServer("http://127.0.0.1:9/");
        GameData::uid = "100000000012";
        GameData::server = "127.0.0.1";
        // The members exist before this body runs, so the server already has its port when the
        // client is told where to connect.
        GameData::serverPort = server_.port();
        web.setup();
        // Waits for the first bytes of the connection and drops them, because sent() could not
        // read them as the packets a test expects. Only after the login is granted does the client
        // ask for SceInit, and reading that leaves nothing behind for the test.
        EXPECT_TRUE(settle(server_, [this] { return server_.heard.size() > 2; }));
        server_.heard.clear();
        reply(SseAuthState{.pass = true});
        EXPECT_EQ(sent(), "SceInit;");
    }

    void reply(ConstView message) { server_.send(packet(message)); }

    /// What has been asked since the last look.
    std::string sent() {
        std::string text;
        // The result is ignored on purpose: when nothing is sent the waiting ends anyway and the
        // text stays empty, which some tests expect.
        settle(server_, [this] { return !server_.heard.empty(); });
        // Takes the packets off the front one by one, by the size in each head. `bytes` refers to
        // the server's own buffer, so the next call sees only newer requests. Two requests in a
        // row come out as one text, each ended by a semicolon.
        for (std::string& bytes = server_.heard; bytes.size() >= PkgHead::size;) {
            const PkgHead head = PkgHead::Read(bytes);
            Message message(*findMessage(head.type));
            EXPECT_EQ(decode(std::string_view(bytes).substr(PkgHead::size, head.bodySize()), message), "");
            bytes.erase(0, PkgHead::size + head.bodySize());
            text += toText(message) + ";";
        }
        return text;
    }

    WebManager& web = WebManager::gi();

private:
    GameLine server_;
};

}  // namespace

TEST_F(Requests, SayWhatIsMeantAndNameTheirReply) {
    const struct {
        std::function<void()> ask;
        const char* sent;
        int reply;
    } cases[] = {
        {[&] { web.peiYang(7, 1); }, "SceRoleTrain rid=7 times=1 advance=false;", 524},
        {[&] { web.peiYang(7, 4); }, "SceRoleTrain rid=7 times=10 advance=true;", 524},
        // Hero 9 receives, hero 7 is given up.
        {[&] { web.getChuangongPreview(9, 7); }, "SceRoleTransPreView srcroleid=7 dstroleid=9;", 633},
        {[&] { web.callSceRoleTransferPre(7, 9); }, "SceRoleTransferPre orid=7 trid=9 itemid=0;", 543},
        {[&] { web.chuanGong(9, 7); }, "SceRoleTransfer orid=7 trid=9 itemid=0;", 525},
        {[&] { web.callLoadCollection(); }, "SceLoadCollection;", 627},
        {[&] { web.callRceInventoryUse(5); }, "SceInventoryUse id=5 count=1;", 531},
        {[&] { web.callRceInventoryUse(5, 1, 7); }, "SceInventoryUse id=5 count=1 param=7;", 531},
        {[&] { web.equipRefin(5, {{.itemindex = 3, .count = 2}}); },
         "SceEquipStrengthUp nid=5 itemlist=[{itemindex=3 count=2}];", 642},
        {[&] { web.selectFirstHero(7); }, "SceNewSelectRole roleid=7;", 517},
        {[&] { web.callSceLoadChat(1); }, "SceLoadChat type=1;", 551},
        {[&] { web.callSceBossLoad(); }, "SceBossLoad;", 601},
        {[&] { web.sendCdKey("k"); }, "SceCDKey cdkey=k;", 630},
        {[&] { web.callSceFriendSearch(0, "张"); }, "SceFriendSearch level=0 name=张;", 555},
        {[&] { web.joinAUnion(4); }, "SceLeagueApply leagueid=4 cancel=false;", 645},
        {[&] { web.searchUnion("蜀"); }, "SceLeagueSearch key=蜀;", 657},
        {[&] { web.unionWarLoad(); }, "SceLeagueWarLoad;", 668},
        {[&] { web.worldBossRank(1); }, "SceActiveWorldBossRank type=1;", 638},
        {[&] { web.callSceActiveGiftStgGo(3); }, "SceActiveGiftStgGo stageId=3;SceActiveGiftLoad;", 592},
        // These leave the overlay to whoever has raised it.
        {[&] { web.bloodStart(true); }, "SceBloodStart;", 592},
        {[&] { web.cornucopia(); }, "SceCornucopia;", 592},
        {[&] { web.setGuideStep(0); }, "SceGuideStep guildstep=0;", 592},
        {[&] { web.hasEvaluation(); }, "SceIsMark;", 0},
    };
    // The order of the rows matters. A request that leaves the overlay alone doesn't touch the
    // awaited type, so the rows after SceActiveGiftStgGo still find its 592. The last row then
    // sets it to 0, for no reply at all.
    for (const auto& item : cases) {
        item.ask();
        EXPECT_EQ(sent(), item.sent);
        EXPECT_EQ(Transport::gi().needHideWaitingSseType, item.reply) << item.sent;
    }
    EXPECT_FALSE(WindowManager::gi().waiting()) << "nothing answers the last one";
}

TEST_F(Requests, BringTheClientInLineAfterARefusal) {
    const struct {
        Message refusal;
        const char* sent;
    } cases[] = {
        {Message(SseRankFight{.result = 5025}), "SceRankList;"},
        {Message(SseBloodBattle{.result = 8002}), "SceBloodInfo;"},
        {Message(SseActiveWorldBossBattle{.result = 18074}),
         "SceActiveWorldBossLoad type=0;SceActiveWorldBossLoad type=1;"},
        // The last question refused in its turn: nothing more.
        {Message(SseBloodInfo{.result = 8003}), ""},
    };
    int failures = 0;
    struct : rt::Owner {
    } listener;
    web.onFailed<SseBloodBattle>(listener, [&] { failures++; });
    // All four refusals pass the listener, but it asked only for the one of SseBloodBattle, so the
    // count ends at 1.
    for (const auto& item : cases) {
        reply(item.refusal);
        EXPECT_EQ(sent(), item.sent);
    }
    EXPECT_EQ(failures, 1) << "only its own refusal concerns a screen";
}

TEST_F(Requests, LowerTheirOverlayInTheEnd) {
    web.callSceLoadChat(0);
    // The limit runs from the first request: the overlay is still up after 14 seconds and gone
    // after 15.5. Had the second request started it anew, it would still be up at the last check.
    pass(14);
    // Another request does not prolong it, and news is no answer.
    web.worldBossRank(0);
    reply(SseUpdateVip{});
    // Called for the time it gives the reply to arrive; the text doesn't matter here.
    sent();
    EXPECT_TRUE(WindowManager::gi().waiting());
    pass(1.5);
    EXPECT_FALSE(WindowManager::gi().waiting());

    // An overlay that others raise later stays as long as they want.
    web.callSceLoadChat(0);
    // The answer comes after 5 seconds and settles the request. The 60 seconds that follow go far
    // beyond the limit, so a deadline left over from the request would take down the overlay
    // raised by hand.
    pass(5);
    reply(SseChatUpdate{});
    sent();
    WindowManager::gi().showWaiting();
    pass(60);
    EXPECT_TRUE(WindowManager::gi().waiting());
}

TEST_F(Requests, HaveAPacketTypeOrRaiseNoOverlay) {
    // The throw has to come before the overlay is raised, since no reply would ever lower it.
    EXPECT_THROW(web.sendRequest(StatData{}), std::logic_error);
    EXPECT_FALSE(WindowManager::gi().waiting());
}

TEST_F(Requests, BeatEveryEighteenSeconds) {
    // The beat keeps its own time. The request at 17.9 seconds doesn't put it off, so it comes by
    // 18.1, and the next one 18 seconds later.
    pass(17.9);
    web.callLoadCollection();
    EXPECT_EQ(sent(), "SceLoadCollection;");
    pass(0.2);
    EXPECT_EQ(sent(), "SceHeartBeat;");
    pass(18);
    EXPECT_EQ(sent(), "SceHeartBeat;");
}

TEST_F(Requests, AskForTheOfficeOfALeagueMemberWithHisState) {
    for (const int league : {-1, 4}) {
        SseUserData state;
        state.level = 60;
        state.leagueid = league;
        server(state);
        // Other requests may come before these two, so only the end is compared. With league -1,
        // for no league, the text must not end this way.
        EXPECT_EQ(sent().ends_with("SceLoadCollection;SceOffice;"), league == 4);
    }
}
