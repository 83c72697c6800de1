/*
 * Follows a player's way into the game and to the store: the account form, the reply that names
 * the game server, the server list, the asset package, and then prices, tiers and friends. Most
 * tests give a text to a reader and compare the parsed result, including what a broken text
 * yields. LoginRoad selects the variant of login, which changes how the same reply is read. Two
 * fixtures add what plain tests lack: Fresh for stored settings, Models for an open window whose
 * request is answered by a Peer.
 */
#include <gtest/gtest.h>

#include <future>
#include <nlohmann/json.hpp>

#include "Fresh.h"
#include "Models.h"
#include "Peer.h"
#include "Tool/facebook/FacebookToolManager.h"
#include "Tool/platform/ItemsXmlLoaderProxy.h"
#include "Tool/platform/PlatformManager.h"
#include "app/Edition.h"
#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/DataLoader.h"
#include "manager/net/LoginReply.h"
#include "runtime/Http.h"
#include "window/login/BindUserWindow.h"

namespace {

std::optional<ServerInfo> serversIn(std::string_view reply, const LoginRoad& road = LoginRoad::ACCOUNTS) {
    return ServerInfo::read(reply, road);
}

using LoginData = Fresh;
using LoginForm = Models;

}  // namespace

TEST(Login, ChecksANewAccountRuleByRule) {
    struct Case {
        std::string_view account, password, again, message;
    };
    // Each row names the first rule that is broken, so the order counts: address, characters of
    // the password, repetition, then length. An empty password therefore fails by its format and
    // not by its length, and "abc" against "abcd" by the repetition. The last two rows lie just
    // outside the bounds, with 16 and 5 characters.
    for (const Case& c : {
             Case{"zilong@changshan.cn", "abc123", "abc123", ""},
             {"zi_long.1-2@a-b.com.cn", "ABCdef123456789", "ABCdef123456789", ""},
             {"zilong", "abc123", "abc123", "邮箱地址不符"},
             {"zilong@changshan", "abc123", "abc123", "邮箱地址不符"},
             {"zi long@changshan.cn", "abc123", "abc123", "邮箱地址不符"},
             {"zilong@changshan.c", "", "", "邮箱地址不符"},
             {"zilong@changshan.cn", "", "", "密码格式不符"},
             {"zilong@changshan.cn", "abc_12", "abc_12", "密码格式不符"},
             {"zilong@changshan.cn", "密码密码密码", "密码密码密码", "密码格式不符"},
             // Before any length
             {"zilong@changshan.cn", "abc", "abcd", "两次密码输入不符"},
             {"zilong@changshan.cn", "abcdef1234567890", "abcdef1234567890", "密码长度不能多于15位"},
             {"zilong@changshan.cn", "abc12", "abc12", "密码长度不能少于6位"},
         }) {
        const auto fault = AccountForm::check(c.account, c.password, c.again);
        EXPECT_EQ(fault ? fault->message : "", c.message) << c.account << " " << c.password;
    }
}

TEST(Login, EntersOnlyWithAllThatTheConnectionNeeds) {
    const auto entry = EnterReply::read("77,game.example,5443,10001234567,secret,0,guest5");
    ASSERT_TRUE(entry);
    EXPECT_EQ(entry->server, "game.example");
    EXPECT_EQ(entry->port, 5443);
    EXPECT_EQ(entry->last, "guest5");
    // The first five fields are enough; the two behind them may be missing.
    EXPECT_TRUE(EnterReply::read("77,game.example,5443,10001234567,secret"));

    const std::string network = "网络连接出现问题，请重试", half = "进入游戏出错";
    // A plain message from the server is shown as it stands, while an empty text, a page of HTML
    // or an incomplete entry gives the general one. Ports must fit into 1 to 65535, which rules
    // out 0 and 70000. The codes 101 to 103 are the texts that HttpRequest makes of failed
    // requests.
    for (const auto& [reply, fault] : std::map<std::string, std::string>{
             {"密码错误", "密码错误"},
             {"", half},
             {"77,game.example,5443", half},
             {"77,game.example,5443,,", half},
             {"77,,5443,10001234567,secret", half},
             {"77,game.example,0,10001234567,secret", half},
             {"77,game.example,port,10001234567,secret", half},
             {"77,game.example,70000,10001234567,secret", half},
             {"<html><body>502</body></html>", half},
             {R"({"code":"101","desc":"IOError"})", network},
             {R"({"code":"102","desc":502})", network},
             {R"({"code":"103","desc":"time out"})", network},
         }) {
        EXPECT_FALSE(EnterReply::read(reply)) << reply;
        EXPECT_EQ(EnterReply::fault(reply, LoginRoad::ACCOUNTS), fault) << reply;
        // On this road the player gets the general message, whatever the reply says.
        EXPECT_EQ(EnterReply::fault(reply, LoginRoad::QQ), half) << reply;
    }

    // Testers bring their own user.
    GameData::GMmode = true;
    GameData::gmServer = "http://test.example/";
    GameData::gmUid = "10009999999";
    // The same text was refused above. With GMmode set, the user comes from gmUid and the reply
    // only has to name server and port.
    const auto tester = EnterReply::read("77,game.example,5443");
    ASSERT_TRUE(tester);
    tester->use();
    EXPECT_EQ(GameData::uid, "10009999999");
    EXPECT_EQ(GameData::secret.size(), 15u);
}

TEST(Login, ReadsServerListsAsTheyCome) {
    // Numbers and flags may come as texts, and 5.0 counts as 5. Of the six entries only 5 and 2
    // remain: one is empty, x is no number, 7 has no further fields and 900000000000 doesn't fit
    // into an int.
    const auto info = serversIn(
        R"({"version":"1063","weburl":"http://a/","sourceurl":"http://b/","isExist":"1",
            "server":"5:虎牢关:3:0,,x:y:1:0,7,2:官渡:1:1,900000000000:远:1:1","lastServerId":5.0})");
    ASSERT_TRUE(info);
    EXPECT_EQ(info->version, 1063);
    EXPECT_EQ(info->webURL, "http://b/");
    EXPECT_TRUE(info->isExist);
    EXPECT_EQ(info->lastServerId, 5);
    ASSERT_EQ(info->fuwuqiArray.size(), 2u);
    EXPECT_TRUE(info->server(5)->isNew);
    // The list isn't in the order of the reply: 2 stands first although 5 was sent before it.
    EXPECT_EQ(info->server(3)->name, "官渡") << "the first one stands in for an unknown one";
    // A number too large for an int becomes 0, and null is accepted, so one odd field doesn't
    // spoil the whole reply.
    EXPECT_EQ(serversIn(R"({"version":1e300,"lastServerId":null})")->version, 0);
    for (const char* none : {"", "nonsense", "[]", R"({"code":"101"})", R"({"code":7,"server":"0:a:1:0"})"})
        EXPECT_FALSE(serversIn(none)) << none;

    const auto nested = [](size_t depth) {
        return R"({"version":)" + std::string(depth, '[') + std::string(depth, ']') + "}";
    };
    // Three levels are parsed, and a list in place of a number counts as 0. The 200,000 levels
    // below must be refused as a whole, without a recursion that could use up the stack.
    EXPECT_EQ(serversIn(nested(3))->version, 0);
    EXPECT_FALSE(serversIn(nested(200'000)));
    // The text begins with an escaped quote, so whoever counts brackets has to follow escapes to
    // know that these 99 are still inside it.
    EXPECT_TRUE(serversIn(R"({"appurl":"\")" + std::string(99, '[') + R"("})")) << "brackets in a text";

    // The second entry breaks off within its name and is dropped, while the first is kept.
    const std::string_view cut = R"({"server":"0:桃园:1:0,1:官"})";
    EXPECT_EQ(serversIn(cut)->fuwuqiArray.size(), 1u);
    const std::string_view open = R"({"server":"0:桃园:1:0,1:官渡:3:0"})";
    EXPECT_EQ(serversIn(open)->fuwuqiArray.size(), 2u);
    // On this road an entry counts only once its comma has come, so the unfinished end of the list
    // is left out even if it looks complete.
    EXPECT_EQ(serversIn(open, LoginRoad::OLDER)->fuwuqiArray.size(), 1u)
        << "the older list ends each with a comma";
    EXPECT_TRUE(serversIn(R"({"server":"0"})", LoginRoad::OLDER)->fuwuqiArray.empty());
}

TEST(Login, TakesADataServerOnlyWhereItsRoadDoes) {
    struct Case {
        const LoginRoad& road;
        std::string publisher, taken;
    };
    for (const Case& c : {Case{LoginRoad::ACCOUNTS, "", "source"},
                          {LoginRoad::QQ, "", "source"},
                          {LoginRoad::OLDER, "ptlx", "web"},
                          {LoginRoad::OLDER_PLAIN, "ptlx", "web"},
                          {LoginRoad::FACEBOOK, "orvix", "web"},
                          {LoginRoad::FACEBOOK, "ptlx", "source"}}) {
        // The publisher matters on the Facebook road: orvix takes weburl there and ptlx sourceurl,
        // although ptlx gets weburl on the older roads.
        GameData::TW = c.publisher;
        EXPECT_EQ(serversIn(R"({"sourceurl":"source","weburl":"web"})", c.road)->webURL, c.taken);
    }
}

TEST_F(LoginData, FetchesTheAssetPackageWhenItIsDue) {
    struct Case {
        const LoginRoad& road;
        bool wanted, loaded;
        int lastBuild;
        bool debug;
        std::string path;
    };
    const std::string usual = "assets/assets.zip";
    int row = 0;
    // An empty path means that nothing is due. On the accounts road the package is fetched if it
    // was never loaded or if the last build is behind: 1061 is due again, 1062 is not. Without the
    // wish for a package nothing is fetched, and the QQ and older roads fetch none even when it is
    // wanted.
    for (const Case& c : {Case{LoginRoad::ACCOUNTS, true, false, 1062, true, usual},
                          {LoginRoad::ACCOUNTS, true, true, 1061, false, usual},
                          {LoginRoad::ACCOUNTS, true, true, 1062, false, ""},
                          {LoginRoad::ACCOUNTS, false, false, 0, false, ""},
                          {LoginRoad::QQ, true, false, 0, false, ""},
                          {LoginRoad::OLDER, true, false, 0, false, ""},
                          {LoginRoad::OLDER_PLAIN, true, false, 0, false, ""},
                          {LoginRoad::FACEBOOK, false, true, 1061, false, ""},
                          {LoginRoad::FACEBOOK, false, false, 1062, false, ""},
                          {LoginRoad::FACEBOOK, true, false, 1062, true, "localAssets/assets.zip"}}) {
        GameData::needLoadAssetZip = c.wanted;
        GameData::debug = c.debug;
        ConfigManager::setLoadedRemoteAssets(c.loaded);
        ConfigManager::version(c.lastBuild);
        row++;
        EXPECT_EQ(DataLoader(c.road.package).packageDue(), c.path) << "row " << row;
    }
}

TEST_F(LoginForm, StoresAnAcceptedAccountAlsoOnceItIsClosed) {
    // Holds the answer back until the window is gone. It is declared before the peer and so
    // outlives it, since the peer's handler waits on it. get_future() may be called only once,
    // which limits the handler to a single request.
    std::promise<void> closed;
    const Peer web([&](const std::string&) {
        closed.get_future().wait();
        return Peer::ok(R"({"flag":"success","userName":"yun@changshan.cn","passWord":"kept"})");
    });
    Edition::useServer(web.url);
    ConfigManager::setUserLoginInfo("guest5", "", "quickStart");

    openBindAccount();
    auto& form = dynamic_cast<BindUserWindow&>(*WindowManager::gi().getCurrentWindow());
    form.text("tf_zhanghao", "yun@changshan.cn");
    form.text("tf_mima", "abc123");
    form.text("makeSureMc.tf_queren_mima", "abc123").tell(rt::TextField::ENTER);
    ASSERT_TRUE(WindowManager::gi().waiting());
    // The window closes while its request is still waiting. The reference form isn't used from
    // here on.
    WindowManager::gi().closeAll();
    pass(1);
    // Only now can the peer answer. Polling until Http is idle makes sure that the reply has been
    // handled before the stored login is read.
    closed.set_value();
    while (!rt::Http::gi().idle()) rt::Http::gi().poll();

    const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
    EXPECT_EQ(login.username, "yun@changshan.cn");
    // What the server sent back is stored, not the abc123 that was typed, and the way changes from
    // quickStart to account.
    EXPECT_EQ(login.password, "kept");
    EXPECT_EQ(login.way, "account");
}

TEST(Login, KnowsAFacebookUserByHisWholeId) {
    // The id needs more than 32 bits and has to come out as text with each digit kept. The unknown
    // field horse is passed over, and the missing link stays empty.
    const FbObject user(
        nlohmann::json{{"id", 100001234567890}, {"name", "子龙"}, {"timezone", 8}, {"horse", 1}});
    EXPECT_EQ(user.id + user.name + user.link, "100001234567890子龙");
    EXPECT_EQ(user.timezone, 8);
    EXPECT_FALSE(user.token);
}

TEST(Login, SendsNoPasswordButItsDigest) {
    // Fixed results for fixed inputs: a change in how either value is computed shows up here.
    EXPECT_EQ(passwordDigest(""), "5f3085fdc24fd27b21d59cf8a5567454");
    EXPECT_EQ(deviceToken("device"), "d85a81d54179651dbc29f3e92e864cf2");
}

TEST(Store, CountsPricesInFen) {
    // 19.9 * 100 is slightly less than 1990 in floating point, and cutting it off would give 1989.
    // What isn't a whole, positive price within the range of an int counts as 0, so "6,5" isn't
    // read as 6.
    for (const auto& [price, fen] : std::map<std::string, int>{{"6", 600},
                                                               {"19.9", 1990},
                                                               {"0.01", 1},
                                                               {"648.00", 64800},
                                                               {"", 0},
                                                               {"free", 0},
                                                               {"-6", 0},
                                                               {"6,5", 0},
                                                               {"99999999999", 0}})
        EXPECT_EQ(StoreItem::fenOf(price), fen) << price;
}

TEST(Store, ReadsItsTiers) {
    const auto items = ItemsXmlLoaderProxy::decodeItemsXml(
        R"(<!DOCTYPE items [<!ENTITY file SYSTEM "file:///etc/passwd">]>
           <items platName="p"><item itemId="a" salePrice="6" discount="1" flag="x" line1="&file;"/>
           <group><item itemId="deeper"/></group><item/></items>)");
    ASSERT_TRUE(items);
    // Only items directly below the root count, so the one inside the group is missing, while the
    // item without attributes is kept. platName comes from the root element.
    ASSERT_EQ(items->size(), 2u);
    const StoreItem& first = items->front();
    EXPECT_EQ(first.itemId, "a");
    EXPECT_TRUE(first.discount);
    EXPECT_EQ(first.flag, 0);
    EXPECT_EQ(first.platName, "p");
    EXPECT_EQ(first.line1, "&file;") << "what a document names outside itself stays unread";
    EXPECT_FALSE(ItemsXmlLoaderProxy::decodeItemsXml("not found"));
}

TEST(Store, KnowsTheFriendsWhoPlay) {
    PlatformUserInfo user;
    // The picture is stored under the friend's id beforehand, and setPlatFrieds() joins it to the
    // friend with the same id.
    user.tempFriends["qq1"] = "http://pictures.example/1.png";
    // [{"id":"qq1","gid":1001},{"id":"qq2"},{"id":3,"gid":"1003"}]
    user.setPlatFrieds(PlatformFriend::listIn(
        "W3siaWQiOiJxcTEiLCJnaWQiOjEwMDF9LHsiaWQiOiJxcTIifSx7ImlkIjozLCJnaWQiOiIxMDAzIn1d"));
    // qq2 has no gid and is left out. Ids and gids may come as numbers or texts, so 3 becomes "3".
    ASSERT_EQ(user.friendsArray.size(), 2u);
    EXPECT_EQ(user.friendsArray[0].pic, "http://pictures.example/1.png");
    EXPECT_EQ(user.friendsArray[1].id, "3");
    for (const char* none : {"e30=", "no base 64", ""})
        EXPECT_TRUE(PlatformFriend::listIn(none).empty()) << none;
}
