/*
 * Feeds server messages to the social data and checks the lists, texts and mail file that come of
 * them. A message handed to server() changes the singletons at once, while the mail file is
 * written a frame later, so tests call pass() before they read it. GameData::uid selects the
 * account whose letters loadMail() brings back. Small helpers build the input and turn whole lists
 * into one string to compare.
 */
#include "net/social.h"

#include <filesystem>

#include "Models.h"
#include "app/GameData.h"
#include "commonUI/social/mailWords.h"
#include "manager/UIManager.h"
#include "module/FriendsData.h"
#include "module/MessageData.h"
#include "runtime/Files.h"
#include "runtime/Stage.h"
#include "scenes/social/TalkScene.h"
#include "util/CheckBanWords.h"
#include "util/DataUtil.h"
#include "util/readableOnPaper.h"

using namespace protocol;

namespace {

using Social = Models;

// The sender is the same u9 throughout, which is how a later friend message finds the letter it
// answers.
MailData mail(int type, int time, std::string_view content) {
    MailData data;
    data.type = type;
    data.uid = "u9";
    data.name = "<b>赵云</b>";
    data.content = content;
    data.time = time;
    return data;
}

std::string contents(const MailsData::Mails& mails) {
    std::string all;
    // The mark after each letter keeps an empty one visible: ";a;" is an empty letter and then a.
    for (const MailVo& mail : mails) all += mail.content + ";";
    return all;
}

FriendData person(std::string_view uid) {
    FriendData data;
    data.uid = uid;
    return data;
}

std::string uids(const FriendsData::People& people) {
    std::string all;
    for (const FriendData& one : people) all += one.uid + " ";
    return all;
}

}  // namespace

TEST_F(Social, MailSaysWhatItsKindMeans) {
    // Taken from the game's own table, so the expected texts follow the data.
    const std::string item = DataUtil::getItemDataById(210013)->name();
    // The content is a list separated by commas for many types. In type 11, 160 and 20 fill v1 and
    // v2 and pairs of id and count follow: an item is named with its count, a hero without, and
    // the unknown 990000 is left out. In type 13 the rank counts from 0, so 0 is shown as 1.
    struct Case {
        int type;
        std::string content, says;
    };
    // Type 5 holds a player's words, so its markup is escaped; type 6 keeps its markup. Both lose
    // the line end. A first number that type 15 does not know gives no text, while an unknown type
    // shows its content as it is.
    for (const Case& each :
         {Case{5, "<font size='99'>a&b\r", "&lt;font size='99'&gt;a&amp;b"},
          {6, "<b>贺</b>\r", "<b>贺</b>"},
          {8, "0,3,210013,2,,5,210013,4",
           Locales::Get("mailChuangGuan", {{"v1", item + "2，" + item + "4"}})},
          {8, "0,3", Locales::Get("mailChuangGuan", {{"v1", ""}})},
          {11, "160,20,210013,2,110001,1,990000,1",
           Locales::Get("mailGrainComplete", {{"v1", 160}, {"v2", 20}}) + "，[" + item + "]2个，武将[" +
               DataUtil::getItemDataById(110001)->name() + "]，"},
          {13, "2,0,210013,1",
           Locales::Get("mailBossRank", {{"v1", "北伐乌桓"}, {"v2", 1}, {"v3", item + "1"}})},
          {15, "3,2,1", "副盟主将您的职位变更为普通成员"},
          {15, "1,3,<刘备>", "盟主&lt;刘备&gt;将您移出联盟"},
          {15, "7,3,刘备", ""},
          {17, "0,5000", "恭喜您获得当日官衔俸禄：银两5000"},
          {99, "新鲜事", "新鲜事"}}) {
        MailVo mail;
        mail.type = each.type;
        mail.content = each.content;
        EXPECT_EQ(mailWords(mail), each.says) << each.type << " " << each.content;
    }
}

TEST_F(Social, PaleWordsOnPaperHaveAPlate) {
    // The attribute is found in capitals, with spaces or a line break around it, and with # or 0x.
    // An inner tag splits the words into two runs, hence 2 plates. Dark words need none, and
    // neither does a color that stands outside a tag.
    for (const auto& [words, plates] : {std::pair("<font color='#ffff00'>贺</font>", 1),
                                        {"<FONT SIZE=20\nCOLOR=\"0xFFFFFF\">贺</FONT>", 1},
                                        {"<font color = '#ffffff'>贺<b>喜</b></font>", 2},
                                        {"<font color='#3c1501'>贺</font>", 0},
                                        {"贺 color='#ffffff'", 0}}) {
        rt::TextField field;
        field.setMarkup(words);
        int found = 0;
        // restyle() serves here only to visit each run and count those with a ground.
        readableOnPaper(field).restyle(
            [&found](const rt::Markup::Run& run) { found += run.ground.has_value(); });
        EXPECT_EQ(found, plates) << words;
    }
}

TEST_F(Social, ATallLineOfTheChatShowsItsEnd) {
    UIManager::gi().initUI(rt::Stage::gi().make<rt::Node>());
    TalkScene chat;
    ChatData line;
    line.name = "赵云";
    // Sixty line breaks make this one entry higher than the whole view, so its end is visible only
    // if the list scrolls within the entry.
    line.content = std::string(60, '\n') + "完";
    chat.addMsg(line);
    const ScrollContainer& lines = chat.list("_mask");
    EXPECT_NEAR(lines.getNode().boundsIn(lines).bottom(), lines.view().bottom(), 1);
}

TEST_F(Social, MailStaysOnTheDeviceUntilItIsDeleted) {
    MailsData& mails = MailsData::gi();
    GameData::uid = "one";
    mails.loadMail();
    // The first letter contains the very mark that separates letters in the file and must not be
    // split by it. The second has the earlier time and comes first, which is why the expected text
    // starts with an empty entry.
    server(SseMailList{.mail = {mail(5, 20, "a |$| b"), mail(7, 10, "")}});
    LoginNotice letter;
    letter.title = "贺";
    letter.content = "开服";
    server(SseLoginEmail{.email = {letter}});
    EXPECT_EQ(contents(mails.mailList), ";a |$| b;开服;")
        << "each delivery by time, deliveries in their order";
    EXPECT_EQ(mails.newMailNum(), 3);
    EXPECT_EQ(mails.mailList[0].id, 0);
    // Neither somebody else's consent nor u9 merely following may mark the letter as agreed. Only
    // the third message fits in both uid and type.
    server(SseAddFriend{.uid = "somebody else", .type = FriendsData::BEFRIEND});
    server(SseAddFriend{.uid = "u9", .type = FriendsData::FOLLOW});
    EXPECT_EQ(mails.friendMail[0].isAgree, 0);
    server(SseAddFriend{.uid = "u9", .type = FriendsData::BEFRIEND});
    // Gives the letters a frame to reach the file before the account changes.
    pass(0.1);

    GameData::uid = "two";
    CheckBanWords::addWords("坏蛋");
    mails.loadMail();
    EXPECT_TRUE(mails.mailList.empty());
    // Shown as received at first; the banned word is masked when the letter is loaded again. No
    // frame passes in between, so loading must not lose a letter that is still waiting to be
    // written.
    server(SseMailList{.mail = {mail(5, 1, "坏蛋")}});
    EXPECT_EQ(contents(mails.friendMail), "坏蛋;");
    mails.loadMail();
    EXPECT_EQ(contents(mails.friendMail), "**;");
    // Deletes from account two, and the letters of account one must all be there afterwards.
    mails.delMail(mails.mailList[0].id);

    GameData::uid = "one";
    mails.loadMail();
    ASSERT_EQ(contents(mails.mailList), ";a |$| b;开服;");
    EXPECT_EQ(mails.friendMail[0].isAgree, 1);
    EXPECT_EQ(mails.systemMail[0].name, "系统");
    EXPECT_EQ(rt::Files::read("app-storage:/" + GameData::dataURL + "mail.txt")->find("贺"),
              std::string::npos)
        << "only a letter's words are kept";
}

TEST_F(Social, MailOfAnotherAccountStaysAsItsOwnWindowWritesIt) {
    const std::string file = "app-storage:/" + GameData::dataURL + "mail.txt",
                      place = *rt::Files::located(file);
    // Writes the record by hand, so that the test knows its exact bytes and can tell whether the
    // other account's part was copied or written anew.
    const auto letterOf = [](const std::string& account, const std::string& words) {
        return R"({"content":")" + words + R"(","selfUid":")" + account + R"(","type":5})";
    };
    const auto receive = [this](std::string_view words) {
        server(SseMailList{.mail = {mail(5, 1, words)}});
        pass(0.1);
    };
    rt::Files::write(file, letterOf("one", "己") + "|$|" + letterOf("two", "旧"));
    GameData::uid = "one";
    MailsData& mails = MailsData::gi();
    mails.loadMail();
    const std::string ofOther = letterOf("two", "新");
    // Acts as the other account's window, which changes its letter after this one has loaded the
    // file. The next write must carry over 新 from the file and not the 旧 that was read earlier.
    rt::Files::write(file, letterOf("one", "己") + "|$|" + ofOther);
    receive("甲");
    EXPECT_TRUE(rt::Files::read(file)->starts_with(ofOther + "|$|")) << "to the letter";
    mails.loadMail();
    EXPECT_EQ(contents(mails.mailList), "己;甲;");

    std::filesystem::rename(place, place + ".aside");
    // The path now leads to something that exists but fails to be read from its start. A write
    // that took this for an empty file would replace it and lose the other account's letters.
    std::filesystem::create_symlink("/proc/self/mem", place);
    receive("乙");
    EXPECT_TRUE(std::filesystem::is_symlink(place)) << "what can't be read now is written later";
    // Puts the real file back over the link. 乙 was held in memory meanwhile and must still be
    // found.
    std::filesystem::rename(place + ".aside", place);
    mails.loadMail();
    EXPECT_EQ(contents(mails.mailList), "己;甲;乙;");
    EXPECT_TRUE(rt::Files::read(file)->starts_with(ofOther));

    // With the file gone, this account's letters are written again from memory. The other
    // account's 新 was known from the file alone and does not return.
    rt::Files::remove(file);
    receive("丙");
    mails.loadMail();
    EXPECT_EQ(contents(mails.allMail), "己;甲;乙;丙;") << "nobody's removed letters come back";
}

TEST_F(Social, MailNeverReplacesAFileThatWasNotRead) {
    const std::string file = "app-storage:/" + GameData::dataURL + "mail.txt";
    // 200,000 nested brackets make a record far too deep for ordinary parsing. It must neither end
    // the program nor hide the good letter in front of it.
    const std::string deep = R"({"items":)" + std::string(200'000, '[') + std::string(200'000, ']') + "}";
    rt::Files::write(file, R"({"type":5,"content":"旧信","selfUid":"one"}|$|)" + deep);
    MailsData& mails = MailsData::gi();
    GameData::uid = "one";
    // Arrives before the file has been loaded. The stored letter still comes first and both are
    // kept.
    server(SseMailList{.mail = {mail(5, 1, "早到")}});
    mails.loadMail();
    EXPECT_EQ(contents(mails.mailList), "旧信;早到;");

    // A burst reaches the file on the next frame.
    server(SseMailList{.mail = {mail(5, 2, "随后")}});
    EXPECT_EQ(rt::Files::read(file)->find("随后"), std::string::npos);
    pass(0.1);
    EXPECT_NE(rt::Files::read(file)->find("随后"), std::string::npos);

    // A file that not even the superuser can read.
    const std::string place = *rt::Files::located(file);
    std::filesystem::remove(place);
    std::filesystem::create_symlink("/proc/self/mem", place);
    mails.loadMail();
    server(SseMailList{.mail = {mail(5, 3, "新信")}});
    pass(0.1);
    // The new letter can be read in the game even while the file cannot be written, and the link
    // shows that the file was left alone.
    EXPECT_EQ(mails.mailList.back().content, "新信");
    EXPECT_TRUE(std::filesystem::is_symlink(place));
}

TEST_F(Social, KnowsFriendsAndEnemies) {
    FriendsData& data = FriendsData::gi();
    // The uids pick out who is followed: e2 moves from the enemies to the attention list, once
    // although it is named twice, and "nobody" matches no person.
    server(SseFriendList{.type = 0,
                         .friend_ = {person("f")},
                         .enemy = {person("e1"), person("e2"), person("e3")},
                         .uid = {"e2", "nobody", "e2"}});
    EXPECT_EQ(uids(data.enemyList), "e1 e3 ");
    EXPECT_EQ(uids(data.attentionList), "e2 ");
    server(SseFriendSearch{
        .friend_ = {person("f"), person("e1"), person("e2"), person("new"), person("new"), person("f")}});
    // f, e1 and e2 are known, and each takes away its first result. The second f stays, and so do
    // both entries of the unknown "new".
    EXPECT_EQ(uids(data.search), "new new f ") << "a known player takes away one result";

    const auto agreed = [this](std::string_view uid, int type) {
        server(SseAddFriend{.uid = uid, .type = type, .name = "名", .level = 7});
    };
    // Type 0 adds a friend and 1 removes one; 2 moves an enemy to the attention list and 3 takes a
    // player off it.
    agreed("new", 0);
    agreed("mail", 0);
    agreed("f", 1);
    agreed("e1", 2);
    agreed("e2", 3);
    EXPECT_EQ(uids(data.friendList), "new mail ");
    // "mail" was in no list and no search before, so its level can only come from the message
    // itself.
    EXPECT_EQ(data.friendList[1].level, 7);
    EXPECT_EQ(uids(data.attentionList), "e1 ");
    EXPECT_EQ(uids(data.enemyList), "e3 ");
    EXPECT_TRUE(data.getEnemyByUid("e3"));
    EXPECT_FALSE(data.getEnemyByUid("e1"));
}

TEST_F(Social, ChatKeepsTheLastLinesAndNewsItsOrder) {
    MessageData& data = MessageData::gi();
    SseChatUpdate channel;
    for (int i = 1; i <= 25; i++) channel.chatcontent.emplace_back().content = std::to_string(i);
    server(std::move(channel));
    // Of 25 lines the last 10 stay, so the oldest one left is 16.
    ASSERT_EQ(data.chatData.size(), 10u);
    EXPECT_EQ(data.chatData.front().content, "16");
    server(SseChatSend{});
    EXPECT_EQ(data.chatData.size(), 10u) << "a reply without a line says nothing";

    for (const int type : {5, 0, 9, 13}) {
        SseBroadCast news;
        news.username = "<赵云>";
        news.type = type;
        server(std::move(news));
    }
    std::string queues;
    for (const auto& queue : data.noticeData) queues += std::to_string(queue.size());
    // One digit for each queue. Type 5 goes to queue 3 and type 0 to queue 4; of 9 and 13 one
    // lands in queue 0 and the other is dropped.
    EXPECT_EQ(queues, "10011000");
    // The player's name goes into a text with markup, so its brackets have to be escaped.
    EXPECT_NE(data.noticeData[0][0].find("&lt;赵云&gt;"), std::string::npos);
}

TEST_F(Social, NewsFillsInWhatItsKindReads) {
    const auto words = [](std::string_view key, std::string v2, std::string v3 = {}, std::string v4 = {}) {
        return Locales::Get(key, {{"v1", "云"}, {"v2", v2}, {"v3", v3}, {"v4", v4}});
    };
    const auto color = [](int quality) { return std::string(DataUtil::getQualityColor(quality)); };
    struct Case {
        int type;
        std::vector<int> numbers;
        size_t queue;
        std::string says;
    };
    // Types 0 and 1 use the first word and the first number, type 2 the second of each. In type 5
    // the first number, 30, is shown and the second gives the color. Type 11 turns its number into
    // a name. A number that is not sent leaves its place empty, as in the short cases of 7 and 12.
    for (const Case& each : {Case{0, {1, 2}, 4, words("worldNotice_getItem", "甲&lt;", "", color(1))},
                             {1, {1, 2}, 5, words("worldNotice_getItem", "甲&lt;", "", color(1))},
                             {2, {1, 2}, 6, words("worldNotice_getItem", "乙", "", color(2))},
                             {3, {1, 2}, 1, words("worldNotice_getHero", "甲&lt;", "", color(1))},
                             {4, {3, 2}, 2, words("worldNotice_getHero", "甲&lt;", "", color(3))},
                             {5, {30, 2}, 3, words("worldNotice_upgradeEquip", "甲&lt;", "30", color(2))},
                             {6, {9, 1}, 7, words("worldNotice_upgradeSkill", "甲&lt;", "9", color(1))},
                             {7, {5}, 0, words("worldNotice_vip", "5")},
                             {7, {}, 0, words("worldNotice_vip", "")},
                             {8, {}, 0, words("worldNotice_meinv", "甲&lt;")},
                             {10, {2, 1}, 0, words("worldNotice_mingjiang", "甲&lt;", color(2))},
                             {11, {1}, 0, words("worldNotice_worldBoss", "南蛮入侵")},
                             {11, {7}, 0, words("worldNotice_worldBoss", "北伐乌桓")},
                             {12, {100, 180}, 0, words("worldNotice_cornucopia", "100", "180")},
                             {12, {100}, 0, words("worldNotice_cornucopia", "100", "")}}) {
        SseBroadCast news;
        news.username = "云";
        news.spara = {"甲<", "乙"};
        news.para = each.numbers;
        news.type = each.type;
        server(std::move(news));
        // Takes the queue's content and leaves it empty, so that the next case finds only its own
        // line there. Comparing the whole queue also shows that exactly one line was added.
        EXPECT_EQ(std::exchange(MessageData::gi().noticeData[each.queue], {}), std::vector{each.says})
            << "kind " << each.type;
    }
}
