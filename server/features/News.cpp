// What goes on in the world around the player.

#include "net/social.h"
#include "server/Others.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// A template for one kind of news. The ids from `from` up to from + count - 1 must all exist in
// the table, as one is drawn at random: 130001 with 8 reaches 130008.
struct Story {
    int type;
    std::string_view table;  // what it names
    int from, count;         // rows of that table
};

constexpr std::array<Story, 6> stories = {{
    {0, ConfigData::EQUIP_TXT, 130001, 8},
    {1, ConfigData::EQUIP_TXT, 130021, 3},
    {3, ConfigData::HERO_TXT, 110001, 5},
    {4, ConfigData::HERO_TXT, 110007, 4},
    {5, ConfigData::EQUIP_TXT, 130001, 4},
    {6, ConfigData::SKILL_TXT, 150001, 10},
}};

// Draws a template, then a row within its range, and names the chosen person as the one it
// happened to.
SseBroadCast broadcast(Game& game, const Other& who) {
    const Story& story = stories[size_t(game.random(int(stories.size())))];
    const TableRow& row = game.tables[story.table].row(story.from + game.random(story.count));
    SseBroadCast news;
    news.username = who.name;
    news.type = story.type;
    news.spara = {std::string(row.text("name"))};
    const int quality = row.number("quality");
    // Types 5 and 6 carry two numbers, a random one from 10 to 29 and then the quality. The others
    // carry the quality alone, so the order matters to the reader.
    if (story.type >= 5)
        news.para = {10 + game.random(20), quality};
    else
        news.para = {quality};
    return news;
}

SseChatSend chat(Game& game, const Other& who) {
    constexpr std::array<const char*, 6> lines = {
        "有没有主公一起打南蛮？", "刚抽到甲级武将，手气不错！", "请教各位，关羽配什么坐骑好？",
        "联盟缺人，欢迎加入！",   "第十关的守将好生厉害。",     "诸位早些歇息，明日再战。"};
    SseChatSend line;
    line.chatcontent.edit().uid = who.uid;
    line.chatcontent.edit().name = who.name;
    line.chatcontent.edit().content = lines[size_t(game.random(int(lines.size())))];
    line.type = 0;
    return line;
}

}  // namespace

// Picks one person and sends either news or a chat line in his name, one message per call.
void tellNews(Game& game) {
    const Other& who = others()[size_t(game.random(int(others().size())))];
    if (game.random(2))
        game.push(broadcast(game, who));
    else
        game.push(chat(game, who));
}

}  // namespace practice
