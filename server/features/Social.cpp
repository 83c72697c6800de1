// Friends, chat, mail, notices, and looking at other players.

#include "net/social.h"

#include "server/Fights.h"
#include "server/Others.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// The limit of friends holds for the followed list too, each counted alone. ChatLines is per
// channel.
constexpr size_t mostFriends = 30, chatLines = 10;

// What the handlers remember between requests. The first three lists hold uids, and those in
// friends and enemies must be known to other(), because standingList() dereferences the result
// unchecked. Chat has two channels, and the flags tell whether the letters were already handed
// out.
struct Circle {
    std::vector<std::string> friends, enemies, followed;
    std::array<std::vector<ChatData>, 2> chat;
    bool mailTaken = false, lettersTaken = false;
};

FriendData friendOf(const Other& player) {
    FriendData data;
    data.uid = player.uid;
    data.name = player.name;
    data.level = player.level;
    return data;
}

ChatData lineOf(std::string_view uid, std::string_view name, std::string_view content) {
    ChatData line;
    line.uid = uid;
    line.name = name;
    line.content = content;
    return line;
}

Circle firstCircle(const Player& player) {
    Circle circle;
    if (player.veteran) {
        // These are fixed positions in others(), read without a bounds check here and in mail().
        // The highest used is 30, so the list must hold at least 31 players.
        for (const size_t i : {3, 14, 22}) circle.friends.push_back(others()[i].uid);
        for (const size_t i : {7, 18}) circle.enemies.push_back(others()[i].uid);
        circle.followed = {others()[7].uid};
    }
    constexpr std::array<const char*, 4> world = {"有哪位主公一起讨伐南蛮？", "今日运势不错，抽到甲级武将！",
                                                  "求带闯关，卡在第六关了。", "桃园盟招人，十五级以上来。"};
    for (size_t i = 0; i < world.size(); i++)
        circle.chat[0].push_back(lineOf(others()[i * 4].uid, others()[i * 4].name, world[i]));
    circle.chat[1].push_back(lineOf(others()[12].uid, others()[12].name, "今晚攻打洛阳，诸位准时到。"));
    return circle;
}

// Friends and enemies are sent with name and level, the followed as bare uids.
SseFriendList standingList(const Circle& circle) {
    SseFriendList list;
    for (const std::string& uid : circle.friends) list.friend_.push_back(friendOf(*other(uid)));
    for (const std::string& uid : circle.enemies) list.enemy.push_back(friendOf(*other(uid)));
    list.uid = circle.followed;
    return list;
}

// A level other than 0 takes precedence over the name and finds players up to 3 levels away: 20
// finds 17 to 23. With level 0 the name may match anywhere in a player's name. At most the first
// ten are returned.
SseFriendSearch search(int level, std::string_view name) {
    SseFriendSearch reply;
    for (const Other& player : others()) {
        const bool fits =
            level ? std::abs(player.level - level) < 4 : player.name.find(name) != player.name.npos;
        if (fits && reply.friend_.size() < 10) reply.friend_.push_back(friendOf(player));
    }
    return reply;
}

SseAddFriend change(Circle& circle, std::string_view uid, int type) {
    const Other* player = other(uid);
    if (!player) return refused<SseAddFriend>(1003);
    // Type holds two choices: below 2 means friends, otherwise followed, and an odd number
    // removes. So 0 adds a friend, 1 removes one, 2 follows and 3 stops following.
    std::vector<std::string>& list = type < 2 ? circle.friends : circle.followed;
    const bool listed = std::ranges::count(list, player->uid) > 0;
    if (type % 2) {
        // Removing someone who is not listed changes nothing and still gets the normal reply.
        std::erase(list, player->uid);
    } else {
        // Being listed is checked before the list being full, so adding a present friend to a full
        // list answers 5037, not 5036.
        if (listed) return refused<SseAddFriend>(type ? 5039 : 5037);
        if (list.size() >= mostFriends) return refused<SseAddFriend>(type ? 5038 : 5036);
        list.push_back(player->uid);
    }
    SseAddFriend reply;
    reply.uid = player->uid;
    reply.type = type;
    reply.name = player->name;
    reply.level = player->level;
    return reply;
}

/// The heroes and cards of another player, made as if they were given to a new one.
SseFriendInfo look(Game& game, std::string_view uid) {
    const Other* player = other(uid);
    SseFriendInfo reply;
    reply.uid = uid;
    // A uid not found among the others gets the player's own line-up, cards and heroes, under the
    // uid that was asked for.
    if (!player) {
        reply.arranges = game.player.arranges;
        reply.cards = game.player.cards;
        reply.roles = game.player.roles;
        return reply;
    }
    // A second game is built just to make these cards and heroes by the usual methods. Its sender
    // does nothing, so none of its messages go out, and the real player's bag is not touched.
    Game theirs(game.tables, [](ConstView) {});
    constexpr std::array weapons = {130002, 130003, 130006, 130008, 130009};
    constexpr std::array armours = {130022, 130021, 130024, 130023, 130025};
    constexpr std::array jewels = {130041, 130044, 130045, 130048, 130050};
    constexpr std::array skills = {150003, 150012, 150015, 150020, 150014};
    constexpr std::array stars = {570011, 570022, 570033, 570021, 570044};
    constexpr int starLevel = 20;
    // The hero at index i takes entry i of each of these arrays, which have five entries. A player
    // with more heroes would read past their end.
    constexpr std::array places = {2, 1, 3, 5, 8};
    for (size_t i = 0; i < player->heroes.size(); i++) {
        RoleData& role = theirs.addRole(player->heroes[i]);
        // The hero is fed a full maxexp each round until he reaches the player's level, so the
        // loop relies on gainExp() raising the level.
        theirs.player.level = player->level;
        while (role.level < player->level) theirs.gainExp(role, role.maxexp);
        ArrangeData& entry = reply.arranges.emplace_back();
        entry.position = places[i];
        entry.rid = role.rid;
        entry.s1 = role.mainskill->id;
        entry.s4 = theirs.addCard(weapons[i]).id;
        entry.s5 = theirs.addCard(armours[i]).id;
        entry.s6 = theirs.addCard(jewels[i]).id;
        // The first three heroes get a second skill, and the first hero alone gets s7. The s8 slot
        // is filled from level 20 on, so a player of level 19 has none.
        if (i < 3) entry.s2 = theirs.addCard(skills[i]).id;
        if (player->level >= starLevel) entry.s8 = theirs.addCard(stars[i]).id;
        if (i == 0) entry.s7 = theirs.addCard(530002).id;
    }
    // The line-up is put in place inside rearm(), and cards and heroes are copied afterwards, so
    // the reply shows them as rearm() leaves them.
    theirs.rearm([&] { theirs.player.arranges = reply.arranges; });
    reply.cards = theirs.player.cards;
    reply.roles = theirs.player.roles;
    return reply;
}

/// What has happened while a veteran was away.
SseMailList mail(const Game& game) {
    struct Letter {
        int type;
        size_t sender;
        const char* content;
        int hours;
    };
    SseMailList list;
    if (!game.player.veteran) return list;
    for (const Letter& letter : {Letter{5, 3, "久仰主公大名，改日一同讨伐南蛮如何？", 1},
                                 {7, 9, "", 2},
                                 {3, 18, "", 5},
                                 {4, 25, "", 7},
                                 {2, 30, "200002", 20},
                                 {11, 0, "16000,20,210004,2", 26},
                                 {12, 0, "1,-11,20000,210007,2", 30},
                                 {17, 0, "0,10000", 50}}) {
        MailData& one = list.mail.emplace_back();
        one.type = letter.type;
        one.uid = others()[letter.sender].uid;
        // Types above 7 are signed by the system rather than a player, though uid still names the
        // sender from the list.
        one.name = letter.type > 7 ? "系统" : others()[letter.sender].name;
        one.content = letter.content;
        // Hours counts back from the present, so 2 gives a time 7200 seconds ago.
        one.time = game.now() - letter.hours * 3600;
    }
    return list;
}

/// What the game itself writes. The gifts lie in the bag already.
SseLoginEmail letters(const Player& player) {
    SseLoginEmail reply;
    LoginNotice& letter = reply.email.emplace_back();
    letter.id = 1;
    letter.title = "桃园结义";
    letter.content =
        "主公初临乱世，特备薄礼，已送入包裹。<font color='#a3231a'>集市</font>新货已到，不妨一看。";
    letter.flag = 9;
    // Taking the type from welcomeGifts keeps both lists alike, which the choice between them in
    // the loop needs.
    constexpr decltype(welcomeGifts) veteransGifts = {{{210013, 6}, {210012, 14}, {210007, 3}}};
    for (const auto& [item, count] : player.veteran ? veteransGifts : welcomeGifts) {
        LoginMailItem& gift = letter.item.emplace_back();
        gift.id = item;
        gift.count = count;
    }
    return reply;
}

SseMailList answerTo(const Game& game, const Other& player) {
    SseMailList list;
    MailData& letter = list.mail.emplace_back();
    letter.type = 5;
    letter.uid = player.uid;
    letter.name = player.name;
    letter.content = "来信收悉，多谢主公挂念！他日必当登门拜访。";
    letter.time = game.now();
    return list;
}

SseLoginNotice notices() {
    SseLoginNotice reply;
    const auto add = [&](std::string title, std::string content, int flag) {
        LoginNotice& notice = reply.notice.emplace_back();
        // The size is read after the entry was added, so ids run from 1 in the order of the calls
        // below.
        notice.id = int(reply.notice.size());
        notice.title = std::move(title);
        notice.content = std::move(content);
        notice.flag = flag;
    };
    add("欢迎来到三国", "乱世已至，群雄并起。主公可先<font color='#990000'>招募武将</font>，再图天下。", 1);
    add("集市上新", "经验丹与<font color='#990000'>潜力丹</font>已在集市上架。武将服下，实力大增，良机莫失。",
        9);
    add("维护预告", "每周四清晨五时至六时例行维护，请主公提前收兵回营。", 0);
    return reply;
}

}  // namespace

void answerSocial(Game& game) {
    const Kept<Circle> circle([&game] { return firstCircle(game.player); });
    game.onLogin([&game, circle] {
        // The lists are sent at login; later changes are answered one at a time by change().
        game.pushLater(standingList(*circle));
        SseTips tips;
        for (const char* text : {"多多强化装备，可使武将实力大增。", "武将缘分齐聚，战力更上层楼。",
                                 "每日参拜名士，连续五日有厚礼相赠。"})
            tips.tips.emplace_back().content = text;
        game.pushLater(tips);
    });
    game.on<SceFriendSearch>([](const SceFriendSearch& ask) { return search(ask.level, ask.name); });
    game.on<SceAddFriend>([circle](const SceAddFriend& ask) { return change(*circle, ask.uid, ask.type); });
    game.on<SceFriendInfo>([&game](const SceFriendInfo& ask) { return look(game, ask.uid); });

    game.on<SceLoadChat>([circle](const SceLoadChat& ask) {
        SseChatUpdate reply;
        // Type 1 is the second channel and any other value the first, so the index cannot leave
        // the array.
        reply.type = ask.type == 1;
        reply.chatcontent = circle->chat[ask.type == 1];
        return reply;
    });
    game.on<SceChatSend>([&game, circle](const SceChatSend& ask) {
        std::vector<ChatData>& lines = circle->chat[ask.type == 1];
        lines.push_back(lineOf(game.uid, game.player.name, ask.content));
        // Each message adds one line, so dropping the oldest once is enough to return from 11 to
        // 10. The new line stays last, which the reply relies on.
        if (lines.size() > chatLines) lines.erase(lines.begin());
        SseChatSend reply;
        reply.chatcontent = lines.back();
        reply.type = ask.type == 1;
        return reply;
    });

    game.on<SceMailList>([&game, circle](const SceMailList&) {
        // The exchange sets the flag and returns its old value, so the first request gets the
        // letters and later ones an empty list.
        return std::exchange(circle->mailTaken, true) ? SseMailList() : mail(game);
    });
    game.on<SceSendMail>([&game](const SceSendMail& ask) {
        // A known player writes back at once through pushLater(). For an unknown uid there is no
        // letter, but the reply is the same.
        if (const Other* player = other(ask.uid)) game.pushLater(answerTo(game, *player));
        SseSendMail reply;
        reply.uid = ask.uid;
        return reply;
    });
    game.on<SceLoginEmail>([&game, circle](const SceLoginEmail&) {
        return std::exchange(circle->lettersTaken, true) ? SseLoginEmail() : letters(game.player);
    });
    game.on<SceLoginNotice>([](const SceLoginNotice&) { return notices(); });
}

}  // namespace practice
