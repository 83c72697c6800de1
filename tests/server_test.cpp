/*
 * Exercises the practice server and the game behind it, comparing messages in their text form.
 * Tests on `PracticeServer` go over real local sockets: `Client` logs in through the web side,
 * then `ask` sends a request and `hear` collects what comes back. Client and server share one
 * thread, so the server moves on only while `web` or `hear` polls it. Tests on `PracticeGame`
 * leave the sockets out and hand requests straight to `practice::Game`, whose callback gathers the
 * messages. Clock, device time and HTTP are process-wide singletons, which is why the fixture sets
 * the time afresh for each test.
 */
#include <gtest/gtest.h>

#include <asio.hpp>
#include <nlohmann/json.hpp>
#include <set>

#include "net/activities.h"
#include "net/codec/Codec.h"
#include "net/codec/Text.h"
#include "net/dungeons.h"
#include "net/grain.h"
#include "net/heroes.h"
#include "net/league.h"
#include "net/league_war.h"
#include "net/rank_fight.h"
#include "runtime/Clock.h"
#include "runtime/Device.h"
#include "runtime/Http.h"
#include "server/Fights.h"
#include "server/Others.h"
#include "server/PracticeServer.h"
#include "server/Web.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"
#include "util/TableFile.h"

using namespace protocol;
using practice::PracticeServer;

namespace {

/// A bare client that shares the server's thread.
class Client : rt::Owner {
public:
    explicit Client(PracticeServer& server) : server_(server) {}

    // Gives the body of a web call, or "no answer" both when nothing comes within 10000 rounds and
    // when a reply comes that is not ok. A test that expects "no answer" therefore cannot tell the
    // two apart.
    std::string web(std::string_view call, rt::Http::Variables values = {}) {
        std::optional<rt::Http::Reply> answer;
        rt::Http::gi().send(*this, {.url = server_.address() + std::string(call),
                                    .variables = std::move(values),
                                    .onEnd = [&](const rt::Http::Reply& reply) { answer = reply; }});
        // Both ends need a turn in each round: `poll` lets the server work, and the tick moves the
        // client's side on. Waiting without either would never bring the reply.
        for (int i = 0; i < 10000 && !answer; i++) {
            server_.poll();
            rt::Clock::gi().tick(0.001);
        }
        return answer && answer->ok() ? answer->body : "no answer";
    }

    /// Enters the game as a guest and greets the game server.
    void enter(std::string_view secret = "") {
        // Splits the answer at its commas. Starting with one empty field keeps empty values, so
        // "a,,b" gives three fields, and the seven checked below mean six commas.
        std::vector<std::string> fields(1);
        for (const char c : web("getInGame.card", {{"userName", "02:00:00:00:00:01"}, {"way", "quickStart"}}))
            c == ',' ? (void)fields.emplace_back() : fields.back().push_back(c);
        // A failed ASSERT leaves only `enter`, not the test that called it; it keeps the indexes
        // below within the list.
        ASSERT_EQ(fields.size(), 7u);
        EXPECT_EQ(fields[1], "127.0.0.1");
        EXPECT_GT(fields[3].size(), 10u);
        // A fresh socket lets a test enter again after it was turned away, as `LetsAPlayerIn`
        // does.
        socket_ = asio::ip::tcp::socket(io_);
        socket_.connect({asio::ip::make_address(fields[1]), (unsigned short)std::stoi(fields[2])});
        socket_.set_option(asio::ip::tcp::no_delay(true));
        // Set after connecting, so that the connect itself waits but later reads do not. A
        // blocking read in `hear` would stop the very thread that has to run the server.
        socket_.non_blocking(true);
        // The greeting carries the third and fourth fields of the web answer, the latter replaced
        // when the test gives a secret of its own. Its length goes out in two bytes of which the
        // first is fixed at zero, so the line must stay below 256 bytes.
        const std::string line = "a," + fields[3] + "," + (secret.empty() ? fields[4] : std::string(secret));
        write(std::string(1, '\0') + char(line.size()) + line);
    }

    // Sends one request and does not wait; the server sees it at the next poll, normally in
    // `hear`. Text that does not parse fails the test here and sends nothing.
    void ask(std::string_view text) {
        std::string error;
        const auto message = fromText(text, error);
        ASSERT_TRUE(message) << error;
        const std::string body = encode(*message);
        const int type = message->info().packetType;
        // The header is eight bytes: length, type and four zeros, with the high byte first. The
        // length leaves out its own two bytes but counts the other six, so a body of 300 bytes
        // gives 306, written as 1 and 50.
        write(std::string{char((body.size() + 6) >> 8), char(body.size() + 6), char(type >> 8), char(type), 0,
                          0, 0, 0} +
              body);
    }

    /// What has come since, as text, until nothing more does.
    std::vector<std::string> hear() {
        std::vector<std::string> texts;
        // Stops after about twenty rounds in a row in which the server had nothing to do. One idle
        // round is not enough, since bytes may still be on their way between the two sockets.
        for (int quiet = 0; quiet < 20; quiet++) {
            if (server_.poll()) quiet = 0;
            char bytes[4096];
            asio::error_code error;
            const size_t size = socket_.read_some(asio::buffer(bytes), error);
            // `would_block` only means that nothing has arrived yet; other errors count as the end
            // of the connection. On an error `size` is 0, so the append below adds nothing.
            closed = error && error != asio::error::would_block;
            input_.append(bytes, size);
        }
        // The first test guards the second, because `length()` reads the first two bytes. A length
        // of 306 needs 308 bytes in all, with the body of 300 starting at offset 8. A message that
        // is only partly here stays in `input_` for the next call.
        while (input_.size() >= 8 && input_.size() >= length() + 2) {
            const MessageInfo* info = findMessage(uint8_t(input_[2]) << 8 | uint8_t(input_[3]));
            Message message(*info);
            // `decode` gives an error text, empty when the body was read without trouble.
            EXPECT_EQ(decode(input_.substr(8, length() - 6), message), "");
            input_.erase(0, length() + 2);
            texts.push_back(toText(message));
        }
        return texts;
    }

    // Refreshed by each read in `hear`, so it tells of a lost connection only after `hear` has
    // run.
    bool closed = false;

private:
    // Needs at least two bytes in `input_`. The casts matter where char is signed: without them a
    // byte of 0x80 or more would turn negative and spoil the sum.
    size_t length() const { return size_t(uint8_t(input_[0]) << 8 | uint8_t(input_[1])); }
    void write(std::string_view bytes) { asio::write(socket_, asio::buffer(bytes)); }

    PracticeServer& server_;
    asio::io_context io_;
    // Declared after `io_`, which it is built on and must not outlive.
    asio::ip::tcp::socket socket_{io_};
    std::string input_;
};

// The name must be one of the schema, as the result of the lookup is dereferenced unchecked.
const MessageInfo& type(std::string_view name) { return *findMessage(name); }

TEST(PracticeServer, LetsAPlayerIn) {
    PracticeServer server;
    Client client(server);
    const auto info = nlohmann::json::parse(client.web("getServerInfo.card"));
    EXPECT_EQ(info["weburl"], server.address());
    EXPECT_EQ(client.web("assets/../../etc/passwd"), "no answer");

    client.enter("wrong");
    EXPECT_EQ(client.hear(), std::vector<std::string>{"SseAuthState pass=false type=0 leftMin=0"});
    client.enter();
    // `enter` has written the greeting but nobody has polled since, so this is in force before the
    // server answers it.
    server.cutEvery(1);
    EXPECT_EQ(client.hear(), std::vector<std::string>{"SseAuthState pass=true type=0 leftMin=0"});
    client.ask("SceInit");
    const auto state = client.hear();
    ASSERT_FALSE(state.empty());
    EXPECT_TRUE(state[0].starts_with("SseUserData level=")) << state[0];

    // The cut shows only once the client reads its socket, hence the `hear` whose messages are
    // dropped.
    server.cut();
    client.hear();
    EXPECT_TRUE(client.closed);
    server.goDown();
    EXPECT_EQ(client.web("getServerInfo.card"), "no answer");
    server.comeUp();
    EXPECT_NE(client.web("getServerInfo.card"), "no answer");
}

TEST(PracticeServer, KeepsAccounts) {
    PracticeServer server;
    Client client(server);
    const rt::Http::Variables good = {{"userName", "a@b.cn"}, {"passWord", "11"}};
    const rt::Http::Variables bad = {{"userName", "a@b.cn"}, {"passWord", "22"}};
    const auto flag = [&](std::string_view call, const rt::Http::Variables& values) {
        return nlohmann::json::parse(client.web(call, values)).value("flag", "");
    };
    // The order carries the test: the same login fails before the account exists and succeeds
    // after, and registering the name again fails without changing the password, as the last login
    // shows.
    EXPECT_EQ(flag("loginGame.card", good), "fail");
    EXPECT_EQ(flag("registGame.card", good), "success");
    EXPECT_EQ(flag("registGame.card", good), "fail");
    EXPECT_EQ(flag("loginGame.card", bad), "fail");
    EXPECT_EQ(flag("loginGame.card", good), "success");
    // This call answers in plain text where the two above answer in JSON, so `flag` cannot read
    // it. It also takes the password as "pass", not "passWord".
    EXPECT_EQ(client.web("getInGame.card", {{"userName", "a@b.cn"}, {"pass", "22"}, {"way", "account"}}),
              "密码错误");
}

TEST(PracticeServer, PushesWhatChangedBeforeItAnswers) {
    PracticeServer server;
    Client client(server);
    client.enter();
    client.ask("SceInit");
    client.hear();
    // Read after SceInit and before the training, so that the difference is the price of the
    // training alone: ten cash for these ten times.
    const int cash = server.game().player.cash;
    const std::string hero = std::to_string(server.game().player.roles[0].rid);

    client.ask("SceRoleTrain rid=" + hero + " times=10 advance=true");
    const auto trained = client.hear();
    // The count matters as much as the order: one push for the cash, one for the inventory, then
    // the reply, and nothing else.
    ASSERT_EQ(trained.size(), 3u);
    EXPECT_EQ(trained[0], "SseUpdateUser cash=" + std::to_string(cash - 10));
    EXPECT_TRUE(trained[1].starts_with("SseInventoryUpdate")) << trained[1];
    EXPECT_TRUE(trained[2].starts_with("SseRoleTrain")) << trained[2];

    // The hero travels in the reply and in no push beside it.
    const int life = server.game().player.roles[0].life;
    client.ask("SceRoleTrainAccept accept=true");
    const auto accepted = client.hear();
    ASSERT_EQ(accepted.size(), 1u);
    EXPECT_NE(accepted[0].find(" life=" + std::to_string(server.game().player.roles[0].life.get())),
              std::string::npos);
    // Accepting may leave life as it was, so equality passes; it must not lower it.
    EXPECT_GE(server.game().player.roles[0].life, life);

    // The lord has no hero with rid 1. A refusal changes nothing, so the reply comes with no push
    // before it.
    client.ask("SceRoleTrain rid=1 times=1 advance=false");
    EXPECT_EQ(client.hear(), std::vector<std::string>{"SseRoleTrain result=2000"});
}

TEST(PracticeServer, FollowsTheScript) {
    PracticeServer server;
    Client client(server);
    client.enter();
    client.hear();

    std::string error;
    // Scripted outcomes queue up for a type of request, and each request takes the next: the first
    // gets this message, the second a refusal with 1005, the third nothing. That is why three
    // requests are heard as two texts.
    server.answer(type("SceRoleTrain"), *fromText("SseRoleTrain life=5 attack=-2", error));
    server.refuse(type("SceRoleTrain"), 1005);
    server.silence(type("SceRoleTrain"));
    std::vector<std::string> heard;
    for (int i = 0; i < 3; i++) {
        client.ask("SceRoleTrain rid=7 times=10 advance=false");
        for (const std::string& text : client.hear()) heard.push_back(text);
    }
    EXPECT_EQ(heard, (std::vector<std::string>{"SseRoleTrain life=5 attack=-2", "SseRoleTrain result=1005"}));
    EXPECT_TRUE(server.received(type("SceRoleTrain"), "times=10"));
    // "times=1" is the beginning of the "times=10" that was sent, and still must not count as
    // received.
    EXPECT_FALSE(server.received(type("SceRoleTrain"), "times=1"));
    EXPECT_FALSE(server.received(type("SceRoleTrain"), ""));

    // Web calls queue in the same way. The first call gets this body, the second no answer, and
    // the third, with the script used up, the server's usual reply.
    server.web().script("getServerInfo.card", R"({"version":9999})");
    server.web().script("getServerInfo.card", std::nullopt);
    EXPECT_EQ(client.web("getServerInfo.card"), R"({"version":9999})");
    EXPECT_EQ(client.web("getServerInfo.card"), "no answer");
    EXPECT_NE(client.web("getServerInfo.card"), "no answer");
}

TEST(PracticeServer, OffersNewerTables) {
    PracticeServer server;
    Client client(server);
    const std::string item = "assets/data_new/ItemBase.txt", list = "assets/data_new/version.txt";
    const int version = nlohmann::json::parse(client.web(list)).value(item, 0);
    // A table that cannot be fetched or unpacked becomes empty text here, and the check of the
    // name below then fails.
    const TXT before(unpackTable(client.web(item)).value_or(""), "id");
    ASSERT_EQ(before.row(210013).text("name"), "包子");

    // `change` returns an error text, empty on success. Row 1 is refused, and the version must
    // rise by exactly one over both calls, so a refused change does not count as a newer table.
    EXPECT_EQ(server.game().tables.change("ItemBase.txt", "210013", "name=大包子"), "");
    EXPECT_NE(server.game().tables.change("ItemBase.txt", "1", "name=无"), "");
    EXPECT_EQ(nlohmann::json::parse(client.web(list)).value(item, 0), version + 1);
    const TXT after(unpackTable(client.web(item)).value_or(""), "id");
    EXPECT_EQ(after.row(210013).text("name"), "大包子");
    // The change rewrites a row and adds none.
    EXPECT_EQ(after.getLength(), before.getLength());
}

/// What the tutorial counts on: each fight is won, the first call brings somebody new, a weapon drops.
TEST(PracticeServer, LeadsANewcomer) {
    PracticeServer server;
    practice::newcomer(server.game());
    Client client(server);
    client.enter();
    client.ask("SceInit");
    EXPECT_TRUE(client.hear()[1].starts_with("SseUserData level=1 "));
    // Pushes come before the reply, so the final message is the one of interest. Without any
    // message it gives empty text, on which the checks below fail.
    const auto last = [&](std::string_view ask) {
        client.ask(ask);
        const auto heard = client.hear();
        return heard.empty() ? "" : heard.back();
    };
    const auto has = [](const std::string& text, std::string_view part) {
        return text.find(part) != text.npos;
    };

    // Here the last message is the new line-up, with the hero at position 2 and his main skill in
    // `s1`. The skill's id is read from the game after the request, since the hero does not exist
    // before it.
    const std::string chosen = last("SceNewSelectRole roleid=110072");
    EXPECT_EQ(chosen, "SseArrangeUpdate arranges=[{position=2 rid=110072 s1=" +
                          std::to_string(server.game().player.roles.at(0).mainskill->id) + "}]");
    EXPECT_EQ(last("SceUserChangeName name=玄德"), "SseUserChangeName result=0 name=玄德 samename=0");
    EXPECT_TRUE(has(last("SceTaskDo tid=190001"), "result={star=3"));
    EXPECT_TRUE(has(last("SceRoleInvite type=10000 advance=false"), " role={rid="));
    const std::string second = std::to_string(server.game().player.roles[1].rid);
    // The two lists go in pairs: hero 110072 stays at position 2 and the second one takes position
    // 1.
    EXPECT_TRUE(has(last("SceArrangeRole rids=[110072 " + second + "] positions=[2 1]"), "result=0"));
    // This request gets no reply, so nothing is listened for; it has to reach the server before
    // the next fight, which it does because messages arrive in order.
    client.ask("SceGuideStep guildstep=24");
    EXPECT_TRUE(has(last("SceTaskDo tid=190002"), "dropitems=[130015]"));
    const std::string weapon = std::to_string(server.game().player.cards.back().id);
    // The weapon is the newest card, hence `back()`. Slot 1 refuses it with 2008 and slot 4 takes
    // it.
    EXPECT_TRUE(has(last("SceArrangeSlot position=2 sid=1 cid=" + weapon), "result=2008"));
    EXPECT_TRUE(has(last("SceArrangeSlot position=2 sid=4 cid=" + weapon), "s4=" + weapon));

    while (server.game().player.level < 2) EXPECT_TRUE(has(last("SceTaskDo tid=190002"), "star=3"));
    // A third hero is not given: he has to be called.
    ASSERT_EQ(server.game().player.roles.size(), 2u);
    EXPECT_TRUE(has(last("SceRoleInvite type=10 advance=false"), " role={rid="));
    ASSERT_EQ(server.game().player.roles.size(), 3u);
    const std::string third = std::to_string(server.game().player.roles[2].rid);
    const std::string three = "SceArrangeRole rids=[110072 " + second + " " + third + "] positions=[2 1 3]";
    EXPECT_TRUE(has(last(three), "result=0"));
}

/// The default lord's game without a line.
struct PracticeGame : testing::Test {
    PracticeGame() {
        // Pins the day before the player is made, since the daily counts depend on it; an earlier
        // test may have left the device at another time.
        rt::Device::gi().driveTime(noon);
        practice::answerEverything(game);
        practice::newPlayer(game);
        // Plenty of both, so that a refusal in a test comes from the rule it looks at and not from
        // an empty purse.
        game.player.cash = game.player.qi = 100000;
        ask("SceInit");
    }

    /// All that the request brings, as text.
    std::string ask(std::string_view request) {
        // The game answers within `handle`, so `heard` is complete when that returns. It is
        // emptied first and thus holds the messages of the latest request only; text that does not
        // parse throws at `value()`.
        std::string error;
        heard.clear();
        game.handle(fromText(request, error).value());
        return heard;
    }
    template <class Reply>
    Reply reply(std::string_view request) {
        // Picks one message out of the news, one per line, and parses it back into its type. The
        // space after the name keeps a longer name with the same beginning from matching. If no
        // such message came, `substr` throws and the test fails.
        const std::string texts = ask(request);
        const size_t start = texts.find(std::string(Reply::messageInfo.name) + " ");
        std::string error;
        auto message = fromText(texts.substr(start, texts.find('\n', start) - start), error);
        return message.value().as<Reply>();
    }
    // Looks through all the news, so a result of 0 in any message counts.
    bool grants(std::string_view request) { return ask(request).find(" result=0") != std::string::npos; }

    // In milliseconds: tests reach the next day by adding `secondsPerDay` times 1000.
    static constexpr int64_t noon = 1388548800000;
    // Stands before `game`, whose callback appends to it; `tables` likewise has to exist before
    // the game that is given it.
    std::string heard;
    practice::Tables tables;
    practice::Game game{tables, [this](ConstView message) { heard += toText(message) + "\n"; }};
};

TEST_F(PracticeGame, RenewsTheCountsOfADay) {
    game.give(210047, 20);
    game.give(210008, 20);
    // An item is used by the id of its entry, not by its kind, so it must have been given before
    // the request is put together.
    const auto use = [&](int item) {
        return "SceInventoryUse count=1 param=110001 id=" + std::to_string(game.entry(item)->id);
    };
    game.give(210013, 20);
    const std::vector<std::string> counted = {"SceRankFight fightid=200000000001",
                                              "SceBossBuy",
                                              "SceBossDo id=410001",
                                              "SceActiveTreasureLottery stage=2",
                                              "SceRoleMatch roleid=110001",
                                              "SceCornucopia",
                                              "SceFormal",
                                              use(210013),
                                              use(210008)};
    for (const std::string& request : counted) {
        int granted = 0;
        while (granted < 20 && grants(request)) granted++;
        // Zero would mean that the request never works, twenty that no limit stopped it. Since
        // twenty of each used item were given, stopping earlier is the day's limit and not an
        // empty stock.
        EXPECT_TRUE(granted > 0 && granted < 20) << request << ": " << granted;
    }
    // Runs end where the lord loses.
    for (int gate = 0; gate < 200 && grants("SceBloodBattle diffcult=3"); gate++) continue;
    EXPECT_FALSE(grants("SceBloodStart"));
    EXPECT_EQ(ask("SceInit").find("SseLoginGift"), std::string::npos);

    rt::Device::gi().driveTime(noon + int64_t(practice::secondsPerDay) * 1000);
    EXPECT_NE(ask("SceInit").find("loginday=3"), std::string::npos);
    // The list buys a refresh of the bosses before it fights one. Asking here first shows that the
    // new day alone brings the fights back.
    EXPECT_TRUE(grants("SceBossDo id=410001")) << "before a refresh is bought";
    for (const std::string& request : counted) EXPECT_TRUE(grants(request)) << request;
    EXPECT_TRUE(grants("SceBloodStart"));
}

TEST_F(PracticeGame, SellsATallyForAnotherRankFight) {
    // With no fights left, the one granted below can only come from the item, and the refusal
    // after it shows that one item is worth one fight.
    game.player.rankcount = 0;
    ASSERT_TRUE(grants("SceBuyInventory index=210005 count=1"));
    EXPECT_TRUE(grants("SceInventoryUse count=1 id=" + std::to_string(game.entry(210005)->id)));
    EXPECT_TRUE(grants("SceRankFight fightid=200000000025"));
    EXPECT_FALSE(grants("SceRankFight fightid=200000000024"));
}

// The client counts what a call brings from the souls that it has been told of.
TEST_F(PracticeGame, GivesTheWheelsPrizeBeforeTheSoulsOfTheCall) {
    // Counts the calls in which the wheel stopped at the souls of the hero just called. That is
    // left to chance, so there are 300 tries, and the check at the end keeps the test from passing
    // without having met the case.
    int same = 0;
    for (int i = 0; i < 300; i++) {
        const auto call = reply<SseRoleInvite>("SceRoleInvite type=10000 advance=true");
        if (!call.rolesoul.has() || call.rolesoul->rid != call.soullist[size_t(call.rand.get())].itemid)
            continue;
        same++;
        const int soul = call.rolesoul->rid, count = call.rolesoul->counter;
        const int hero = tables[ConfigData::SOUL_TXT].row(soul).number("role_id");
        const int brought = tables[ConfigData::HERO_TXT].row(hero).number("needSoul");
        EXPECT_EQ(count, game.soul(soul)->counter);
        // The final count holds both prize and call. With 5 souls held, a prize of 5 and a hero
        // worth 30, the reply says 40, and the client must have been told 10 before it.
        const std::string before =
            "{rid=" + std::to_string(soul) + " counter=" + std::to_string(count - brought) + " ";
        // A push that never came fails as well, because its position is then `npos`, the largest
        // value there is.
        EXPECT_LT(heard.find(before), heard.find("SseRoleInvite ")) << heard;
    }
    EXPECT_GT(same, 0);
}

TEST_F(PracticeGame, PutsNoChestIntoItsOwnKind) {
    for (const auto& [chest, key] : {std::pair{210015, 210023},
                                     {210012, 210024},
                                     {210010, 210025},
                                     {210018, 210026},
                                     {210122, 210123}}) {
        // Two keys for each chest, so that the chests run out before the keys do.
        game.give(chest, 50);
        game.give(key, 100);
        for (int left = game.held(chest); left > 0; left--) {
            ASSERT_TRUE(grants("SceInventoryUse count=1 id=" + std::to_string(game.entry(chest)->id)));
            // A chest that held another of its kind would leave the count where it was. As the
            // contents vary, fifty of each kind are opened.
            ASSERT_EQ(game.held(chest), left - 1) << chest;
        }
    }
}

TEST_F(PracticeGame, NamesTheLordsLeagueWhileHeIsInIt) {
    // Joins the league's name from two separate replies, so "," means that both are empty. The
    // lord is expected at the end of the prestige list.
    const auto leagues = [&] {
        return reply<SseGrainInfo>("SceGrainInfo uid=" + game.uid).Leaguename + "," +
               reply<SsePrestigeRank>("ScePrestigeRank").list.back().leaguename;
    };
    EXPECT_EQ(leagues(), ",");
    ask("SceLeagueCreate name=桃园");
    EXPECT_EQ(leagues(), "桃园,桃园");
    // Takes the lord out while his league stays as it is: the names must follow his own league id.
    game.player.leagueid = -1;
    EXPECT_EQ(leagues(), ",");
}

// Each end opens a window of its own, wherever the lord is.
TEST_F(PracticeGame, EndsNoSecondSiegeUntilTheLordAsksAboutTheWar) {
    // Kept outside the lambda, so that each call goes on from where the last one stopped. A call
    // makes 400 steps of 18000 ms, which is 7200000 ms or two hours, with a heartbeat at each.
    int64_t time = noon;
    const auto endsInTwoHours = [&] {
        int ends = 0;
        for (int i = 0; i < 400; i++) {
            rt::Device::gi().driveTime(time += 18000);
            const std::string news = ask("SceHeartBeat");
            ends += news.find("SseLeagueWarScoreList") != news.npos;
            // So the client answers.
            if (news.find("SseLeagueWarOpen") != news.npos) ask("SceLeagueWarLoad");
        }
        return ends;
    };
    ask("SceLeagueCreate name=桃园");
    // Being in a league is not enough: until the lord has asked about the war, no end is announced
    // to him.
    EXPECT_EQ(endsInTwoHours(), 0);
    ask("SceLeagueWarLoad");
    EXPECT_EQ(endsInTwoHours(), 1);
    EXPECT_EQ(endsInTwoHours(), 0);
    // Who only waits on the map sees the next siege open; it ends when he has asked again.
    EXPECT_TRUE(reply<SseLeagueWarLoad>("SceLeagueWarLoad").isInWar);
    EXPECT_EQ(endsInTwoHours(), 1);
}

TEST_F(PracticeGame, TellsTheAssistantWhatIsLeftOfTheDay) {
    // Gives the line of the hint, or empty text when the request brought none. An empty result
    // thus means that the assistant had nothing new to say.
    const auto hints = [&](std::string_view request) {
        const std::string news = ask(request);
        const size_t start = news.find("SseAssistantShow");
        return start == news.npos ? "" : news.substr(start, news.find('\n', start) - start);
    };
    // A 0 stands for something left to do and a 1 for nothing left, so `both` has two zeros.
    const std::string travelLeft = "SseAssistantShow rolestar=1 horsttravel=0",
                      fightsLeft = "SseAssistantShow rolestar=0 horsttravel=1",
                      both = "SseAssistantShow rolestar=0 horsttravel=0",
                      none = "SseAssistantShow rolestar=1 horsttravel=1";
    EXPECT_EQ(hints("SceInit"), both);
    EXPECT_EQ(hints("SceHorseTravel times=0"), "");
    EXPECT_EQ(hints("SceHorseTravel times=0"), "");
    // The third journey is the last of the day, and only this change is told. The fourth brings no
    // hint, while SceInit repeats the state even though it is unchanged.
    EXPECT_EQ(hints("SceHorseTravel times=0"), fightsLeft);
    EXPECT_EQ(hints("SceHorseTravel times=0"), "");
    EXPECT_EQ(hints("SceInit"), fightsLeft);

    ask("SceBossBatchDo");
    // Finds the first boss with fights left. There has to be one, as the result is dereferenced
    // without a check.
    const auto next = [&] {
        const auto bosses = reply<SseBossData>("SceBossLoad").boss;
        return int(std::ranges::find_if(bosses, [](auto& boss) { return boss.counter > 0u; })->id);
    };
    std::string last;
    // Fights on until a hint comes, which is when the last open fight is used up; thirty rounds
    // keep a missing hint from looping forever.
    for (int fights = 0; fights < 30 && last.empty(); fights++)
        last = hints("SceBossDo id=" + std::to_string(next()));
    EXPECT_EQ(last, none);
    // The tower behind them opens at a higher level.
    EXPECT_EQ(next(), 410011);
    while (game.player.level < 34) game.gainExp(game.player.maxExp);
    // Level 34 is still too low for the next tower, so nothing is said. One more level opens it,
    // and the heartbeat after that reports fights again.
    EXPECT_EQ(hints("SceHeartBeat"), "");
    game.gainExp(game.player.maxExp);
    EXPECT_EQ(hints("SceHeartBeat"), fightsLeft);

    rt::Device::gi().driveTime(noon + int64_t(practice::secondsPerDay) * 1000);
    // The turn of the day is noticed by a heartbeat too, with no new SceInit.
    EXPECT_EQ(hints("SceHeartBeat"), both);
}

// What his cards bring counts once, and leaves the hero with them.
TEST_F(PracticeGame, AddsWhatIsWornToTheHeroOnce) {
    // A second game over the same tables serves as the measure: its hero is raised to the same
    // level but wears nothing, and its messages are dropped.
    practice::Game bare{tables, [](ConstView) {}};
    bare.player.level = game.player.level;
    RoleData& own = bare.addRole(110001);
    while (own.level < game.role(110001)->level) bare.gainExp(own, own.maxexp);

    const int armed = game.role(110001)->life;
    EXPECT_GT(armed, own.life);
    // The hero's life already includes his cards, so the line-up must not add them again.
    EXPECT_EQ(practice::ownLineUp(game)[0].life, armed);
    // Puts another hero in the field and leaves 110001 out; his values must fall back to those of
    // the bare one.
    ASSERT_TRUE(grants("SceArrangeRole rids=[110012] positions=[2]"));
    EXPECT_EQ(game.role(110001)->life, own.life);
    EXPECT_EQ(game.role(110001)->defence, own.defence);
}

TEST_F(PracticeGame, FillsLeaguesWithLordsWhoLeadNoneAndKeepTheirRank) {
    // Ranks by lord, from both lists of the ranking. Lords who are not in them have no entry, and
    // their rank is not compared below.
    std::map<std::string, int> ranks;
    const auto list = reply<SseRankList>("SceRankList");
    for (const auto& lords : {list.user, list.enemy})
        for (const Rank& lord : lords) ranks[lord.uid] = lord.rank;
    for (const practice::OtherLeague& league : practice::leagues()) {
        const auto info = reply<SseLeagueInfo>("SceLeagueInfo leagueid=" + std::to_string(league.id)).info;
        EXPECT_GT(info->list.size(), 18u);
        for (const MemberInfo& member : info->list) {
            const bool leads = std::ranges::any_of(
                practice::leagues(), [&](const auto& other) { return other.leader->uid == member.uid; });
            // Fails in both directions: when the leader of another league is listed as a member
            // here, and when this league's own leader is not among the leaders.
            EXPECT_EQ(leads, member.uid == league.leader->uid) << league.name << ": " << member.name;
            EXPECT_GE(member.level, 15) << league.name << ": " << member.name;
            if (ranks.contains(member.uid)) EXPECT_EQ(member.rank, ranks[member.uid]) << member.name;
        }
    }
}

// The result of a sweep calls all of it stars, and only for stars the client looks whether there is room.
TEST_F(PracticeGame, LetsTheLaddersBossesDropStarsAlone) {
    for (const TableRow* boss : tables[ConfigData::BOSS_BASE].sorted()) {
        // The boss's `id1` names a row of the drop table, whose own `id1` to `id5` name what may
        // drop. A 0 is an empty place and is passed over.
        const TableRow& choices = tables[ConfigData::DROP_TXT].row(boss->number("id1"));
        for (int i = 1; i <= 5; i++)
            if (const int thing = choices.number("id" + std::to_string(i)))
                EXPECT_EQ(practice::kindOf(thing), 57) << boss->text("name");
    }
}

// A hero is always in the field with himself, and his own skill never counts as worn.
TEST_F(PracticeGame, HasNoDestinyThatAsksForItsOwnHeroOrHisSkill) {
    for (const TableRow* destiny : tables[ConfigData::YUAN_FEN_TXT].sorted()) {
        const int hero = destiny->number("hero_id");
        const int skill = tables[ConfigData::HERO_TXT].row(hero).number("skillIds");
        for (int i = 1; i <= 8; i++) {
            const int partner = destiny->number("yuanfen" + std::to_string(i) + "_id");
            EXPECT_TRUE(partner != hero && partner != skill) << destiny->text("id");
            // A partner may also be a group of heroes, so each of the eight ids is looked up as
            // one, and none of the group's 49 places may hold the hero himself.
            const TableRow& group = tables[ConfigData::ROLETBL].row(partner);
            for (int k = 1; k <= 49; k++)
                EXPECT_NE(group.number("role_id" + std::to_string(k)), hero) << destiny->text("id");
        }
    }
}

/// Every request of the schema, filled at random, gets its reply and leaves a state that still travels.
TEST(PracticeServer, AnswersEverything) {
    PracticeServer server;
    Client client(server);
    client.enter();
    client.ask("SceInit");
    client.hear();
    // Checked both ways: a request without a reply must be listed here, and a listed one must have
    // none.
    const std::set<std::string_view> unanswered = {"SceHeartBeat", "SceGuideStep", "ScePlayerGuide",
                                                   "SceIsMark", "SceActiveGiftStgGo"};
    practice::Game& game = server.game();
    // Each round puts one value into all the plain fields of a request. The list mixes zero, small
    // and negative numbers with ids of several kinds, the last being a card the lord really owns.
    const std::vector<int> values = {0, 1, 2, 10, -5, 110001, 210004, 190001, game.player.cards[0].id};
    for (const MessageInfo* request : allMessages()) {
        // Types below 1024 are not requests and are left out.
        if (request->packetType < 1024) continue;
        const MessageInfo* reply = game.replyTo(*request);
        EXPECT_EQ(!reply, unanswered.contains(request->name)) << request->name;
        for (const int value : values) {
            std::string text(request->name);
            for (const FieldInfo& field : request->fields) {
                if (field.kind == Kind::Record) continue;
                // A Bool takes the lowest bit, other kinds the value but at least 0. So 10 gives
                // SceRoleTrain a rid and times of 10 and advance 0, while -5 gives 0, 0 and 1. A
                // repeated field gets a list of one.
                const std::string one =
                    std::to_string(field.kind == Kind::Bool ? value & 1 : std::max(value, 0));
                const bool list = field.label == Label::Repeated;
                text.append(" ")
                    .append(field.name)
                    .append(list ? "=[" : "=")
                    .append(one)
                    .append(list ? "]" : "");
            }
            client.ask(text);
            // Heard after each request, so that a late reply cannot pass for the answer to the
            // next one.
            const auto heard = client.hear();
            const bool came = std::ranges::any_of(
                heard, [&](const std::string& message) { return reply && message.starts_with(reply->name); });
            EXPECT_EQ(came, reply != nullptr) << text;
        }
    }
    // After all these requests the whole state must still encode, or SceInit would bring nothing.
    client.ask("SceInit");
    EXPECT_FALSE(client.hear().empty());
}

}  // namespace
