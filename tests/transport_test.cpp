#include "transport/Transport.h"

#include <gtest/gtest.h>

#include "GameLine.h"
#include "app/GameData.h"
#include "net/codec/Text.h"
#include "net/core.h"
#include "net/heroes.h"
#include "net/tutorial.h"

using namespace protocol;

namespace {

class TransportTest : public testing::Test {
protected:
    TransportTest() {
        GameData::uid = "100000000012";
        GameData::secret = "123456789012345";
        GameData::server = "127.0.0.1";
        GameData::serverPort = peer.port();
        PkgMap registry = ProtocolMgr::GetPkgMap();
        registry.on<SseAuthState>([this](const SseAuthState& state) { line.OnAuthPass(state.pass); });
        registry.on<SseRoleTrain>([this](const SseRoleTrain& reply) { note(toText(reply)); });
        registry.on<SseUserData>([this](const SseUserData&) { note("login state"); });
        const auto say = [this](const char* what) { return [this, what] { note(what); }; };
        line.Init(std::move(registry),
                  {.hideWaiting = say("overlay down"),
                   .addTip = [this](std::string_view tip) { note(std::string(tip)); },
                   .repair = [this](const RequestFailure& it) { note("repair " + std::to_string(it.code)); },
                   .failed =
                       [this](const RequestFailure& it) {
                           note("failed " + std::to_string(it.type) + " " + std::to_string(it.code));
                       },
                   .passed = say("passed")});
    }

    void note(std::string what) { notes.push_back(std::move(what)); }
    std::vector<std::string> taken() { return std::exchange(notes, {}); }

    template <class Done>
    void until(Done done) {
        ASSERT_TRUE(settle(peer, done)) << testing::PrintToString(notes);
    }
    void quiet() {
        for (int i = 0; i < 20; i++) {
            rt::Socket::poll();
            peer.poll();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    }
    void wait(double seconds) {
        for (double left = seconds; left > 0; left -= 0.5) {
            rt::Clock::gi().advance(0.5);
            quiet();
        }
    }

    void logIn() {
        line.Connect(GameData::server, GameData::serverPort);
        until([this] { return peer.heard.size() == 32; });
        peer.send(packet(SseAuthState{.pass = true}));
        until([this] { return !notes.empty(); });
        EXPECT_EQ(taken(), Notes{"passed"});
        peer.heard.clear();
    }

    using Notes = std::vector<std::string>;
    const Notes lost{"failed 0 0"};
    const Notes gaveUp{"overlay down", "报告主公，网络出现问题啦", "failed 0 0"};

    GameLine peer;
    Transport& line = Transport::gi();
    Notes notes;
};

}  // namespace

TEST_F(TransportTest, AuthenticatesAndFramesRequests) {
    line.Connect(GameData::server, GameData::serverPort);
    until([this] { return peer.heard.size() >= 32; });
    EXPECT_EQ(peer.heard, std::string("\0\x1e", 2) + "a,100000000012,123456789012345");

    peer.send(packet(SseAuthState{.pass = true}));
    until([this] { return !notes.empty(); });
    peer.heard.clear();
    line.Send(SceInit{});
    line.Send(SceRoleTrain{.rid = 7, .times = 10});
    until([this] { return peer.heard.size() >= 22; });
    EXPECT_EQ(peer.heard, std::string("\0\6\4\0\0\0\0\0\0\14\4\12\0\0\0\0\10\7\20\12\30\0", 22));
}

TEST_F(TransportTest, ReadsPacketsCutAnywhere) {
    logIn();
    line.needHideWaitingSseType = SseRoleTrain::packetType;
    std::string unknown;
    PkgHead::of(999, 3).Write(unknown);
    const std::string bytes = packet(SseRoleTrain{.life = 5}) + unknown + "abc" +
                              packet(SseRoleTrain{.result = 1005}) + packet(SseRoleTrain{.attack = -2});
    const Notes expected{"overlay down", "SseRoleTrain life=5", "元宝不足",     "overlay down",
                         "repair 1005",  "failed 524 1005",     "overlay down", "SseRoleTrain attack=-2"};
    for (std::size_t cut = 0; cut <= bytes.size(); cut++) {
        peer.send(bytes.substr(0, cut));
        quiet();
        peer.send(bytes.substr(cut));
        until([&] { return notes.size() >= expected.size(); });
        EXPECT_EQ(taken(), expected) << "cut at " << cut;
    }
    for (const char byte : bytes) {
        peer.send({&byte, 1});
        rt::Socket::poll();
    }
    until([&] { return notes.size() >= expected.size(); });
    EXPECT_EQ(taken(), expected) << "cut everywhere";
}

TEST_F(TransportTest, SaysWhenNothingCame) {
    const Notes timeOut{"overlay down", "主公，您的网络出现异常，请到信号良好的地方再次尝试", "failed 0 0"};
    logIn();
    line.Send(SceGuideStep{});
    line.Send(SceHeartBeat{});
    wait(16);
    EXPECT_EQ(taken(), Notes{}) << "nobody waits for these";

    line.Send(SceInit{});
    wait(10);
    line.Send(SceInit{});
    wait(4.5);
    EXPECT_EQ(taken(), Notes{});
    wait(1);
    EXPECT_EQ(taken(), timeOut);

    line.Send(SceInit{});
    wait(10);
    peer.send("\1");
    wait(10);
    EXPECT_EQ(taken(), Notes{}) << "any byte is a sign of life";
}

TEST_F(TransportTest, TriesThreeTimes) {
    line.Connect(GameData::server, GameData::serverPort);
    wait(29);
    EXPECT_EQ(peer.accepted, 3);
    EXPECT_EQ(taken(), Notes{});
    wait(2);
    EXPECT_EQ(taken(), gaveUp) << "never answered";

    peer.accepted = 0;
    line.reConnect();
    for (int attempt = 1; attempt <= 3; attempt++) {
        until([&] { return peer.accepted == attempt && peer.heard.size() == 32; });
        peer.send(packet(SseAuthState{}));
        if (attempt > 1) peer.hangUp();
        wait(8);
        EXPECT_EQ(peer.accepted, attempt);
        EXPECT_EQ(taken(), Notes{});
        wait(2.5);
    }
    EXPECT_EQ(taken(), gaveUp) << "refused";
    wait(30);
    EXPECT_EQ(peer.accepted, 3);

    peer.goAway();
    line.reConnect();
    wait(31);
    EXPECT_EQ(taken(), gaveUp) << "nobody there";
}

TEST_F(TransportTest, ComesBackAfterACut) {
    logIn();
    peer.hangUp();
    until([this] { return !notes.empty(); });
    EXPECT_EQ(taken(), (Notes{"overlay down", "failed 0 0"}));
    line.Send(SceHeartBeat{});
    EXPECT_EQ(taken(), Notes{});

    line.Send(SceInit{});
    EXPECT_EQ(taken(), (Notes{"网络连接出现问题，请重试", "failed 0 0"}));
    line.Send(SceInit{});
    EXPECT_EQ(taken(), lost) << "no second tip during the attempt";
    until([this] { return peer.accepted == 2 && peer.heard.size() == 32; });
    peer.send(packet(SseAuthState{.pass = true}));
    until([this] { return !notes.empty(); });
    EXPECT_EQ(taken(), Notes{"passed"});
}

TEST_F(TransportTest, StartsAnewAfterImpossibleBytes) {
    logIn();
    peer.send(std::string("\0\5\2\14\0\0\0\0", 8));
    until([this] { return peer.accepted == 2 && peer.heard.size() == 32; });
    EXPECT_EQ(taken(), lost);
    peer.send(packet(SseAuthState{.pass = true}));
    until([this] { return !notes.empty(); });
    taken();

    // Half a login state is not applied.
    std::string broken;
    PkgHead::of(SseUserData::packetType, 3).Write(broken);
    peer.send(broken + std::string("\10\5\20", 3));
    until([this] { return !notes.empty(); });
    EXPECT_EQ(taken(), (Notes{"overlay down", "failed 0 0"}));
    wait(10.5);
    EXPECT_EQ(peer.accepted, 3);
}
