/*
 * Runs the client's side of the line against a game server played in the same process, from
 * authentication to timeouts, cuts and malformed packets. The fixture turns what the transport
 * reports into notes, and taken() hands them over and empties the list, so a check sees what is
 * new since the last one. Time is the game's clock, advanced by hand, with short real pauses in
 * which the sockets deliver. The parameterised part sets the whole client, together with a web
 * server that answers properly, against one misbehaving game server after another.
 */
#include "transport/Transport.h"

#include <gtest/gtest.h>
#include <netinet/tcp.h>

#include "GameLine.h"
#include "Models.h"
#include "Peer.h"
#include "app/Edition.h"
#include "app/GameData.h"
#include "manager/WebManager.h"
#include "net/codec/Text.h"
#include "net/core.h"
#include "net/heroes.h"
#include "net/payment.h"
#include "net/tutorial.h"
#include "runtime/Http.h"

using namespace protocol;

namespace {

class TransportTest : public testing::Test {
protected:
    TransportTest() {
        GameData::uid = "100000000012";
        GameData::secret = "123456789012345";
        GameData::server = "127.0.0.1";
        GameData::serverPort = peer.port();
        const auto say = [this](const char* what) { return [this, what] { note(what); }; };
        line.Init(ProtocolMgr::GetPkgMap(),
                  {.hideWaiting = say("overlay down"),
                   .addTip = [this](std::string_view tip) { note(std::string(tip)); },
                   .repair = [this](const RequestFailure& it) { note("repair " + std::to_string(it.code)); },
                   .failed =
                       [this](const RequestFailure& it) {
                           note("failed " + std::to_string(it.type) + " " + std::to_string(it.code));
                       }});
        line.SetOnActive(say("passed"));
        line.RegisterHandler<SseAuthState>(
            [this](const SseAuthState& state) { line.OnAuthPass(state.pass); });
        line.RegisterHandler<SseRoleTrain>([this](const SseRoleTrain& reply) { note(toText(reply)); });
        line.RegisterHandler<SseUserData>([this](const SseUserData&) { note("login state"); });
    }

    void note(std::string what) { notes.push_back(std::move(what)); }
    std::vector<std::string> taken() { return std::exchange(notes, {}); }

    template <class Done>
    void until(Done done) {
        // ASSERT leaves just this function, so the calling test goes on after a failure.
        ASSERT_TRUE(settle(peer, done)) << testing::PrintToString(notes);
    }
    void quiet() {
        // Both ends are polled in this one thread. Twenty turns of 200 microseconds give the bytes
        // at least four milliseconds to cross.
        for (int i = 0; i < 20; i++) {
            rt::Socket::poll();
            peer.poll();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    }
    void wait(double seconds) {
        // Goes in steps of half a second so that timers and arriving bytes take turns. In one
        // leap, a deadline could pass before an answer was read.
        for (double left = seconds; left > 0; left -= 0.5) {
            rt::Clock::gi().advance(0.5);
            quiet();
        }
    }

    void logIn() {
        line.Connect(GameData::server, GameData::serverPort);
        // Two bytes of length and 30 of text: the letter a, 12 digits of user id and 15 of secret,
        // with two commas.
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
    // The length leaves out its own two bytes but counts two of type and four zeros. That makes 6
    // for the empty SceInit and octal 14, which is 12, for SceRoleTrain with its body of 6. There
    // 7 follows key 8, 10 follows key 16, and key 24 is written although its value is 0.
    EXPECT_EQ(peer.heard, std::string("\0\6\4\0\0\0\0\0\0\14\4\12\0\0\0\0\10\7\20\12\30\0", 22));
}

TEST_F(TransportTest, TellsTheGatewayOfOneChannelWhereTheLineLeads) {
    ASSERT_TRUE(Edition::use("yingyongbao"));
    const std::string preamble =
        "tgw_l7_forward\r\nHost:127.0.0.1:" + std::to_string(peer.port()) + "\r\n\r\n";
    GameData::uid = "1", GameData::secret = "2";
    line.Connect("127.0.0.1", peer.port());
    // The preamble stands before the length and is not counted in it: 5 is the text "a,1,2" alone.
    until([&] { return peer.heard.size() > preamble.size(); });
    EXPECT_EQ(peer.heard, preamble + std::string("\0\5a,1,2", 7));
}

TEST(PkgHead, RefusesABodyThatItCannotCount) {
    // Six bytes of the head count towards the length, and 65529 + 6 is the largest number that two
    // bytes can hold.
    EXPECT_EQ(PkgHead::of(514, 65529).length, 65535);
    EXPECT_THROW(PkgHead::of(514, 65530), std::length_error);
}

TEST_F(TransportTest, ReadsPacketsCutAnywhere) {
    logIn();
    line.needHideWaitingSseType = SseRoleTrain::packetType;
    std::string unknown;
    // A packet of unknown type must be skipped together with its three bytes of body, without a
    // note and without losing the start of the next packet.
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
    line.Send(SceIsMark{});
    wait(16);
    EXPECT_EQ(taken(), Notes{}) << "nobody waits for these";

    line.Send(SceInit{});
    // Repeating the request does not restart the wait. After 10 + 4.5 seconds all is quiet; one
    // second later the 15 seconds of the first request have run out, and that is reported once.
    wait(10);
    line.Send(SceInit{});
    wait(4.5);
    EXPECT_EQ(taken(), Notes{});
    wait(1);
    EXPECT_EQ(taken(), timeOut);

    line.Send(SceInit{});
    wait(10);
    peer.send(packet(SseUpdateUser{}));
    wait(5.5);
    EXPECT_EQ(taken(), timeOut) << "news is no answer";
    peer.send(packet(SseUserData{}));
    wait(20);
    EXPECT_EQ(taken(), Notes{"login state"}) << "a late answer still counts";

    // The second of two requests is answered. The first one fails aloud only if the overlay waits for it.
    for (const bool overlay : {false, true}) {
        line.needHideWaitingSseType = overlay ? SseRoleBreak::packetType : 0;
        line.Send(SceRoleBreak{});
        line.Send(SceRoleTrain{});
        peer.send(packet(SseRoleTrain{}));
        wait(14);
        EXPECT_EQ(taken(), Notes{"SseRoleTrain"});
        wait(20);
        EXPECT_EQ(taken(), overlay ? timeOut : Notes{"failed 533 0"});
    }

    // A request that was passed over is sent again, and has all its time.
    line.Send(SceRoleBreak{});
    line.Send(SceRoleTrain{});
    peer.send(packet(SseRoleTrain{}));
    wait(12);
    // Sent again at 12, the request is due at 27: nothing at 26, the failure by 27.5. The overlay
    // type from the loop's last turn still stands, so it fails with a tip.
    line.Send(SceRoleBreak{});
    wait(14);
    EXPECT_EQ(taken(), Notes{"SseRoleTrain"});
    wait(1.5);
    EXPECT_EQ(taken(), timeOut);
}

TEST_F(TransportTest, WaitsForAStateThatASlowLineStillBrings) {
    logIn();
    const std::string state = packet(SseUserData{.name = std::string(300, 'x')});
    line.Send(SceInit{});
    // More than 300 bytes go out in pieces of 100, with 12 seconds before each. The whole takes
    // far longer than the 15 seconds allowed to an unanswered request, so each piece that arrives
    // has to extend the wait.
    for (std::size_t at = 0; at < state.size(); at += 100) {
        wait(12);
        EXPECT_EQ(taken(), Notes{});
        peer.send(state.substr(at, 100));
    }
    until([this] { return !notes.empty(); });
    EXPECT_EQ(taken(), Notes{"login state"});
}

/// The system would keep the line for a quarter of an hour.
TEST_F(TransportTest, GivesUpALineThatHasDiedWithoutAWord) {
    logIn();
    int milliseconds = 0;
    // Finds the client's socket by the port at its far end; the server's accepted end has the
    // client's port there and is passed over. The limit is read from the system rather than waited
    // for.
    for (int file = 0; file < 1024; file++) {
        sockaddr_in to{};
        socklen_t size = sizeof to;
        if (::getpeername(file, reinterpret_cast<sockaddr*>(&to), &size) || ntohs(to.sin_port) != peer.port())
            continue;
        size = sizeof milliseconds;
        ::getsockopt(file, IPPROTO_TCP, TCP_USER_TIMEOUT, &milliseconds, &size);
    }
    EXPECT_EQ(milliseconds, 30'000);
}

TEST_F(TransportTest, TriesThreeTimes) {
    line.Connect(GameData::server, GameData::serverPort);
    // An unanswered attempt lasts about ten seconds, so all three have been made by 29 and the
    // last runs out before 31.
    wait(29);
    EXPECT_EQ(peer.accepted, 3);
    EXPECT_EQ(taken(), Notes{});
    wait(2);
    EXPECT_EQ(taken(), gaveUp) << "never answered";

    peer.accepted = 0;
    line.reConnect();
    for (int attempt = 1; attempt <= 3; attempt++) {
        until([&] { return peer.accepted == attempt && peer.heard.size() == 32; });
        EXPECT_EQ(taken(), Notes{});
        peer.send(packet(SseAuthState{}));
        if (attempt > 1) peer.hangUp();
        wait(4);
        // The second attempt is there within the first 4 seconds and is still the latest at 8; the
        // third has come by 11.
        EXPECT_EQ(peer.accepted, attempt == 3 ? 3 : 2) << "only the second attempt goes at once";
        if (attempt == 2) wait(3);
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

    // Sending on a dead line also starts a new attempt. The tip comes at once, but the failure
    // waits for the clock, so the caller is not called back while it is still sending.
    line.Send(SceInit{});
    EXPECT_EQ(taken(), Notes{"网络连接出现问题，请重试"}) << "no failure inside the caller's own call";
    wait(0.5);
    EXPECT_EQ(taken(), lost);
    line.Send(SceInit{});
    wait(0.5);
    EXPECT_EQ(taken(), lost) << "no second tip during the attempt";
    until([this] { return peer.accepted == 2 && peer.heard.size() == 32; });
    peer.send(packet(SseAuthState{.pass = true}));
    until([this] { return !notes.empty(); });
    EXPECT_EQ(taken(), Notes{"passed"});
}

TEST_F(TransportTest, StartsAnewAfterImpossibleBytes) {
    logIn();
    // A length of 5 is impossible, as the type and the four bytes after it already take 6.
    peer.send(std::string("\0\5\2\14\0\0\0\0", 8));
    until([this] { return peer.accepted == 2 && peer.heard.size() == 32; });
    EXPECT_EQ(taken(), lost);
    peer.send(packet(SseAuthState{.pass = true}));
    until([this] { return !notes.empty(); });
    taken();

    // Half a login state is not applied.
    std::string broken;
    // The length is right, but the body ends after key 16 without a value, so the handler must not
    // run.
    PkgHead::of(SseUserData::packetType, 3).Write(broken);
    peer.send(broken + std::string("\10\5\20", 3));
    until([this] { return !notes.empty(); });
    EXPECT_EQ(taken(), lost);
    wait(10.5);
    EXPECT_EQ(peer.accepted, 3);
}

TEST_F(TransportTest, IsNotHurriedByAServerThatFailsAfterEachLoginState) {
    line.Connect(GameData::server, GameData::serverPort);
    for (int served = 0; rt::Clock::gi().now() < 25; wait(0.5)) {
        // The half second of waiting is the loop's step, so it also passes after continue. A
        // connection is served once, when its authentication line has come.
        if (served == peer.accepted || peer.heard.empty()) continue;
        served++;
        peer.send(packet(SseAuthState{.pass = true}) + packet(SseUserData{}) + std::string(8, '\0'));
    }
    EXPECT_GE(peer.accepted, 4) << "each login state starts the count anew";
    EXPECT_LE(peer.accepted, 6);
}

namespace {

constexpr const char *unreachable = "报告主公，网络出现问题啦",
                     *silent = "主公，您的网络出现异常，请到信号良好的地方再次尝试";

struct Misbehaviour {
    const char* name;
    /// What the server does with each authentication line.
    void (*act)(GameLine& peer);
    int connections = 3;
    const char* tip = unreachable;
    const char* uid = "100000000012";
};

// GoogleTest finds this function through the type of its argument, so it has to stay in the
// namespace of Misbehaviour.
void PrintTo(const Misbehaviour& how, std::ostream* out) { *out << how.name; }

std::string welcome() { return packet(SseAuthState{.pass = true}); }
void admit(GameLine& peer) { peer.send(welcome()); }

// The lengths are octal again. In the broken state 11 means 9: six of the head and three of a body
// cut within a field. In the stalled one, 1 and 0 announce 256 bytes, of which 7 come, so the
// client keeps waiting on the same connection.
const Misbehaviour misbehaviours[] = {
    {"SaysNothing", [](GameLine&) {}},
    {"Refuses", [](GameLine& peer) { peer.send(packet(SseAuthState{})); }},
    {"AlwaysWantsANewLogin", [](GameLine& peer) { peer.send(packet(SseAuthState{.type = 1})); }},
    {"SendsAnImpossibleLength", [](GameLine& peer) { peer.send(welcome() + std::string(8, '\0')); }},
    {"AcceptsAndResets",
     [](GameLine& peer) {
         // Forgets the authentication line, so that settle() waits for the client's next request.
         // By then the client has read the welcome, and the reset cannot overtake it.
         peer.heard.clear();
         peer.send(welcome());
         settle(peer, [&] { return !peer.heard.empty(); });
         peer.reset();
     }},
    {"SendsABrokenState",
     [](GameLine& peer) { peer.send(welcome() + std::string("\0\11\2\2\0\0\0\0\10\5\20", 11)); }},
    {"StallsInTheState", [](GameLine& peer) { peer.send(welcome() + std::string("\1\0\2\2\0\0\0\0\10", 9)); },
     1, silent},
    // Whom the server accepts is asked for his state, whatever his user id looks like.
    {"AcceptsAShortUserId", admit, 1, silent, "1000000012"},
    {"AcceptsAUserIdThatBeginsWithZero", admit, 1, silent, "000000000012"},
    {"AcceptsANegativeUserId", admit, 1, silent, "-00000000012"},
};

/// The whole client's side of the line against one such server, and an honest web server.
class AServerThat : public Models, public testing::WithParamInterface<Misbehaviour> {
protected:
    AServerThat() {
        Edition::useServer(web_.url);
        GameData::uid = GetParam().uid;
        GameData::server = "127.0.0.1";
        GameData::serverPort = peer.port();
    }

    /// Returns the time at which each connection came.
    std::vector<double> serveFor(double seconds) {
        std::vector<double> times;
        for (const double end = rt::Clock::gi().now() + seconds; rt::Clock::gi().now() < end; pass(0.5)) {
            // Works off all that happens at one moment of the clock. Traffic starts the count of
            // ten quiet turns again, and a web request under way keeps the loop going.
            for (int quiet = 0; quiet < 10 || !rt::Http::gi().idle(); quiet++) {
                if (rt::Socket::poll() || rt::Http::gi().poll()) quiet = 0;
                peer.poll();
                std::this_thread::sleep_for(std::chrono::microseconds(100));
                if (served_ == peer.accepted || peer.heard.empty()) continue;
                served_ = peer.accepted;
                times.push_back(rt::Clock::gi().now());
                // A client that connects again without a pause would otherwise keep the loop at
                // the same moment for ever.
                if (times.size() > 20) return times;
                GetParam().act(peer);
            }
        }
        return times;
    }

    GameLine peer;

private:
    // Has to be declared after peer, since members are initialised in that order and the answer
    // contains peer's port.
    Peer web_{[port = std::to_string(peer.port())](const std::string&) {
        return Peer::ok("1,127.0.0.1," + port + ",100000000012,secret");
    }};
    // Carries over from one serveFor() to the next, because peer.accepted goes on counting through
    // both taps.
    int served_ = 0;
};

}  // namespace

TEST_P(AServerThat, GetsFewAttemptsAndThePlayerAWord) {
    WebManager& web = WebManager::gi();
    int failures = 0;
    web.onFailed<SseUserData>(web, [&] { failures++; });
    for (const char* tap : {"the first tap", "the next tap"}) {
        SCOPED_TRACE(tap);
        failures = 0;
        WindowManager::gi().showWaiting();
        web.setup();
        const std::vector<double> times = serveFor(45);
        ASSERT_EQ(int(times.size()), GetParam().connections);
        if (times.size() > 2) {
            // The second attempt may follow at once, but the third keeps its distance. 9 leaves
            // some room for the clock's steps of half a second.
            EXPECT_GE(times[2] - times[1], 9);
        }
        EXPECT_EQ(shown(), "[" + Locales::Get(GetParam().tip) + "]");
        EXPECT_FALSE(WindowManager::gi().waiting());
        EXPECT_GT(failures, 0);
    }
}

INSTANTIATE_TEST_SUITE_P(Transport, AServerThat, testing::ValuesIn(misbehaviours));
