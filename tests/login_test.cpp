#include <gtest/gtest.h>

#include "Tool/platform/ItemsXmlLoaderProxy.h"
#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "manager/net/LoginReply.h"
#include "window/login/AccountForm.h"

TEST(Login, ChecksANewAccountRuleByRule) {
    struct Case {
        std::string_view account, password, again, message;
    };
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
    EXPECT_EQ(entry->guestName, "guest5");
    EXPECT_TRUE(EnterReply::read("77,game.example,5443,10001234567,secret"));

    const std::string network = "网络连接出现问题，请重试", half = "进入游戏出错";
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
        EXPECT_EQ(EnterReply::fault(reply), fault) << reply;
    }

    // Testers bring their own user.
    GameData::GMmode = true;
    GameData::gmServer = "http://test.example/";
    GameData::gmUid = "10009999999";
    const auto tester = EnterReply::read("77,game.example,5443");
    ASSERT_TRUE(tester);
    tester->use();
    EXPECT_EQ(GameData::uid, "10009999999");
    EXPECT_EQ(GameData::secret.size(), 15u);
}

TEST(Login, ReadsServerListsAsTheyCome) {
    const auto info = ServerInfo::read(
        R"({"version":"1063","weburl":"http://a/","sourceurl":"http://b/","isExist":"1",
            "server":"5:虎牢关:3:0,,x:y:1:0,7,2:官渡:1:1,900000000000:远:1:1","lastServerId":5.0})");
    ASSERT_TRUE(info);
    EXPECT_EQ(info->version, 1063);
    EXPECT_EQ(info->webURL, "http://b/");
    EXPECT_TRUE(info->isExist);
    EXPECT_EQ(info->lastServerId, 5);
    ASSERT_EQ(info->servers.size(), 2u);
    EXPECT_TRUE(info->server(5)->isNew);
    EXPECT_EQ(info->server(3)->name, "官渡") << "the first one stands in for an unknown one";
    EXPECT_EQ(ServerInfo::read(R"({"version":1e300,"lastServerId":null})")->version, 0);
    for (const char* none : {"", "nonsense", "[]", R"({"code":"101"})", R"({"code":7,"server":"0:a:1:0"})"})
        EXPECT_FALSE(ServerInfo::read(none)) << none;

    const auto nested = [](size_t depth) {
        return R"({"version":)" + std::string(depth, '[') + std::string(depth, ']') + "}";
    };
    EXPECT_EQ(ServerInfo::read(nested(3))->version, 0);
    EXPECT_FALSE(ServerInfo::read(nested(200'000)));
    EXPECT_TRUE(ServerInfo::read(R"({"appurl":"\")" + std::string(99, '[') + R"("})"))
        << "brackets in a text";

    const std::string_view cut = R"({"server":"0:桃园:1:0,1:官"})";
    EXPECT_EQ(ServerInfo::read(cut)->servers.size(), 1u);
    const std::string_view open = R"({"server":"0:桃园:1:0,1:官渡:3:0"})";
    EXPECT_EQ(ServerInfo::read(open)->servers.size(), 2u);
    EXPECT_EQ(ServerInfo::read(open, true)->servers.size(), 1u) << "the older list ends each with a comma";
    EXPECT_TRUE(ServerInfo::read(R"({"server":"0"})", true)->servers.empty());
}

TEST(Login, SendsNoPasswordButItsDigest) {
    EXPECT_EQ(passwordDigest(""), "5f375731e4d58c03ceaada16de4885f2");
}

TEST(Store, CountsPricesInFen) {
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
    user.tempFriends["qq1"] = "http://pictures.example/1.png";
    user.setPlatFrieds({{"qq1", "1001"}, {"qq2", ""}, {"qq3", "1003"}});
    ASSERT_EQ(user.friendsArray.size(), 2u);
    EXPECT_EQ(user.friendsArray[0].pic, "http://pictures.example/1.png");
    EXPECT_EQ(user.friendsArray[1].id, "qq3");
}
