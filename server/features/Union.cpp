// Leagues: founding, joining, members, donations, rankings and offices.

#include <map>
#include <set>

#include "net/league.h"
#include "net/social.h"
#include "server/Others.h"
#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

// Answers the player's league requests from one League value that the handlers share through a
// shared pointer. The sign of game.player.leagueid tells whether he belongs to a league: a
// negative id means none, and ownId marks one he founded. found() fills the League after payment,
// takeIn() fills it on a beat after an application, and load() fills it when the player has a
// league id but the roster is empty. Later requests read or change that roster, while note() and
// donate() append text lines that the client can ask for. Refusals carry a numeric code.
constexpr int ownId = 1500, foundingLevel = 15, foundingPrice = 20, pageSize = 8, mostVices = 2;
// The numeric order carries the rank: decide() and the notice handler compare posts with <, so a
// stronger post needs a higher number.
enum Post { Member = 1, Vice = 2, Leader = 3 };
// note() writes the number itself into the event line, so changing a value changes the text that
// the client receives.
enum Kind { Approved = 0, Kicked = 1, Demised = 2, Promoted = 3, Rejected = 4, Left = 5 };

/// The player's league.
struct League {
    std::string notice = "同心协力，共图大业！";
    // Starting values of a founded league. After joining another one the level is replaced by that
    // league's, but exp still starts at 1200.
    int level = 2, exp = 1200;
    // Includes the player's own row, so its size is the head count that load() and ranking()
    // report.
    std::vector<MemberInfo> members;
    std::vector<ApplyInfo> applications;
    // Comma-separated lines, oldest first: note() writes the events and donate() writes the gifts.
    std::vector<std::string> events, gifts;
    std::map<std::string, int> given;  // league experience by user id
    std::set<int> applied;             // leagues that the player wants to join
};

// Gives a pointer into the members vector, or null for an unknown id. Adding or erasing a member
// can make it stale, so look the member up again after such a change.
MemberInfo* find(League& league, std::string_view uid) {
    const auto member = std::ranges::find_if(league.members, [&](auto& m) { return m.uid == uid; });
    return member == league.members.end() ? nullptr : &*member;
}

// Appends "time,who,kind,other,post". If A approves B at time 500 the line is "500,A,0,B,0"; post
// is 0 except for a change of office.
void note(const Game& game, League& league, std::string_view who, Kind kind, std::string_view other,
          int post) {
    std::string line = std::to_string(game.now());
    line.append(",").append(who).append(",").append(std::to_string(kind)).append(",").append(other);
    league.events.push_back(line + "," + std::to_string(post));
}

// Derives prestige and past contribution from the level, so the same lord gets the same figures
// each time: level 20 gives a prestige of 1200 and 740 % 400 = 340 experience. The row goes to the
// end of the vector, which addSelf() relies on.
void addMember(League& league, std::string_view uid, std::string_view name, int level, int post) {
    MemberInfo& member = league.members.emplace_back();
    member.uid = uid;
    member.name = name;
    member.level = level;
    member.pos = post;
    member.prestige = level * 60;
    league.given[member.uid] = level * 37 % 400;
}

/// The player's own league, or one that has taken him in.
void begin(Game& game, League& league, std::string_view name, int id) {
    // Assigning a fresh value keeps the shared object in place, so handlers that hold the pointer
    // see the new league. It also drops old members, events, gifts and open applications, and must
    // therefore run before anything is filled in.
    league = League();
    game.player.leagueName = name;
    game.player.leagueid = id;
}

// Adds the player like any member, then replaces the two derived figures: prestige becomes his
// real one and his contribution starts at 0. back() is his row because addMember() has just
// appended it.
void addSelf(const Game& game, League& league, int post) {
    addMember(league, game.uid, game.player.name, game.player.level, post);
    league.members.back().prestige = game.player.Prestige;
    league.given[game.uid] = 0;
}

// The refusals come first and the payment last among the checks, so a refused founding costs
// nothing. After that the league gets the player as leader, eight lords as members and three more
// as applicants, which needs at least 27 entries in others().
SseLeagueCreate found(Game& game, League& league, std::string_view name) {
    if (game.player.leagueid >= 0) return refused<SseLeagueCreate>(18110);
    if (name.empty()) return refused<SseLeagueCreate>(18111);
    if (game.player.level < foundingLevel) return refused<SseLeagueCreate>(18124);
    if (std::ranges::any_of(leagues(), [&](auto& other) { return other.name == name; }))
        return refused<SseLeagueCreate>(18126);
    // pay() returns 0 on success; any other value is passed on as the refusal code and the current
    // league data stays untouched.
    if (const int code = game.pay(&Player::cash, foundingPrice)) return refused<SseLeagueCreate>(code);
    begin(game, league, name, ownId);
    addSelf(game, league, Leader);
    // Lords 12 to 19 join, the first of them as vice leader, and each gets an event line as if the
    // player had approved him.
    for (size_t i = 12; i < 20; i++) {
        addMember(league, others()[i].uid, others()[i].name, others()[i].level, i == 12 ? Vice : Member);
        note(game, league, game.player.name, Approved, others()[i].name, 0);
    }
    for (size_t i = 24; i < 27; i++) {
        ApplyInfo& apply = league.applications.emplace_back();
        apply.uid = others()[i].uid;
        apply.name = others()[i].name;
        apply.level = others()[i].level;
        apply.rank = rankOf(game, apply.uid);
    }
    return {};
}

// The one source for the size of a foreign league: lists show it and addMembersOf() fills up to
// it. A league of level 3 has 21 members.
int sizeOf(const OtherLeague& league) { return 18 + league.level; }

/// Whether a lord may be in a league without leading it.
bool canFollow(const Other& lord) {
    // The leader check compares addresses, so the argument must be a reference to the element of
    // others() itself. A copy would never match and a leader could turn up as a follower
    // elsewhere.
    return lord.level >= foundingLevel && !std::ranges::count(leagues(), &lord, &OtherLeague::leader);
}

/// Gives an empty league the members of one that others lead.
void addMembersOf(League& league, const OtherLeague& other) {
    addMember(league, other.leader->uid, other.leader->name, other.leader->level, Leader);
    // The loop ends on the head count, not on i, because lords who can't follow are skipped
    // without filling a place. It therefore needs enough steps that hit suitable lords.
    for (size_t i = 0; int(league.members.size()) < sizeOf(other); i++) {
        // Starts at the league's id and moves three places at a time, wrapping at the end: id 4
        // tries 4, 7, 10. Nothing here is random, so a league viewed through detail() shows the
        // same lords that the player meets after joining it.
        const Other& one = others()[(size_t(other.id) + i * 3) % others().size()];
        // With only the leader present the next place is the vice leader's. A skipped lord leaves
        // the size at 1, so the post waits for the next suitable one.
        const Post post = league.members.size() == 1 ? Vice : Member;
        if (canFollow(one)) addMember(league, one.uid, one.name, one.level, post);
    }
}

/// Somebody leads a league that the player has asked to take him in: he does.
void takeIn(Game& game, League& league) {
    // Runs on each beat and does nothing without an open application or when the player already
    // has a league.
    if (league.applied.empty() || game.player.leagueid >= 0) return;
    // The set is ordered, so the lowest id wins: applications to 9 and 5 lead into 5. The others
    // vanish when begin() resets the league.
    const auto other = std::ranges::find(leagues(), *league.applied.begin(), &OtherLeague::id);
    // An id that no league has empties the whole set, so the same failing lookup isn't repeated on
    // later beats.
    if (other == leagues().end()) return league.applied.clear();
    begin(game, league, other->name, other->id);
    league.level = other->level;
    // Must come before addSelf(): the filling counts the rows already present, so an early row for
    // the player would take up a place and leave no vice leader. Added afterwards, he makes the
    // league one larger than sizeOf().
    addMembersOf(league, *other);
    addSelf(game, league, Member);
    note(game, league, other->leader->name, Approved, game.player.name, 0);

    SseMailList news;
    MailData& letter = news.mail.emplace_back();
    letter.type = 15;
    letter.name = "系统";
    letter.content = "0,3," + other->leader->name;
    letter.time = game.now();
    game.pushLater(news);
}

// Besides answering, this fills an empty roster for a player who has a league id. He becomes its
// leader with six ordinary members, and the league name is replaced. Later calls find members and
// skip that step.
SseLeagueLoad load(Game& game, League& league) {
    if (game.player.leagueid < 0) return refused<SseLeagueLoad>(18114);
    if (league.members.empty()) {
        // The state named a league that nobody founded here.
        game.player.leagueName = "桃园义军";
        addSelf(game, league, Leader);
        for (size_t i = 12; i < 18; i++)
            addMember(league, others()[i].uid, others()[i].name, others()[i].level, Member);
    }
    SseLeagueLoad reply;
    const MemberInfo* own = find(league, game.uid);
    reply.leagueid = game.player.leagueid;
    reply.leaguename = game.player.leagueName;
    reply.leaguepos = own ? own->pos.get() : int(Leader);
    reply.leaguelevel = league.level;
    reply.leagueexp = league.exp;
    reply.leaguemembercount = int(league.members.size());
    reply.leaguenotice = league.notice;
    return reply;
}

LeagueInfo entryOf(const League& league, const OtherLeague& other) {
    LeagueInfo entry;
    entry.leaguename = other.name;
    entry.leagueid = other.id;
    entry.mengzhuuid = other.leader->uid;
    entry.mengzhuname = other.leader->name;
    entry.leaguelv = other.level;
    entry.leaguemembercount = sizeOf(other);
    entry.hasapply = league.applied.contains(other.id);
    return entry;
}

// Pages count from 0, negative numbers are read as 0, and the reply carries the asked number plus
// one. The list wraps to keep eight entries: with 20 leagues, page 2 starts at 16 and shows 16 to
// 19, then 0 to 3. leagues() must not be empty because of the modulo.
SseLeagueList page(const League& league, int number) {
    SseLeagueList reply;
    const size_t count = leagues().size(), first = size_t(std::max(0, number)) * pageSize % count;
    for (size_t i = 0; i < pageSize; i++)
        reply.list.push_back(entryOf(league, leagues()[(first + i) % count]));
    reply.page = std::max(0, number) + 1;
    return reply;
}

// A name matches on any part, an id only as a whole: "12" finds league 12 but not 120 unless its
// name contains "12". An empty key matches every name and so lists all leagues.
SseLeagueList search(const League& league, std::string_view key) {
    SseLeagueList reply;
    reply.page = 0;
    for (const OtherLeague& other : leagues())
        if (other.name.find(key) != other.name.npos || std::to_string(other.id) == key)
            reply.list.push_back(entryOf(league, other));
    return reply;
}

SseLeagueInfo detail(Game& game, League& league, int id) {
    SseLeagueInfo reply;
    LeagueDetailInfo& info = reply.info.edit();
    info.leagueid = id;
    if (id == game.player.leagueid) {
        info.name = game.player.leagueName;
        info.notice = league.notice;
        info.level = league.level;
        info.list = league.members;
        // The leader is looked up by post, since after a demise he need not be the player.
        for (const MemberInfo& member : league.members)
            if (member.pos == Leader) info.uid = member.uid;
    } else {
        const auto other = std::ranges::find(leagues(), id, &OtherLeague::id);
        if (other == leagues().end()) return refused<SseLeagueInfo>(18115);
        // A temporary league is filled just to obtain the roster; the player's own League stays
        // unchanged.
        League shown;
        addMembersOf(shown, *other);
        info.name = other->name;
        info.notice = "广纳贤才，来者不拒。";
        info.level = other->level;
        info.uid = other->leader->uid;
        info.list = shown.members;
    }
    // Ranks are worked out for the reply at this point, for both branches, because addMember()
    // doesn't set them.
    for (MemberInfo& member : info.list) member.rank = rankOf(game, member.uid);
    info.count = int(info.list.size());
    return reply;
}

/// Decides about another member, if the player's post allows; `act` does it and returns why not, or 0.
template <class Reply, class Act>
Reply decide(Game& game, League& league, std::string_view uid, Post needed, Act act) {
    // Both pointers lead into the members vector and stay good until act() adds or erases a row.
    // The player's post is checked before the target, so someone without the right post learns
    // nothing about whether the uid exists.
    const MemberInfo* own = find(league, game.uid);
    MemberInfo* member = find(league, uid);
    if (!own || own->pos < needed) return refused<Reply>(18119);
    if (!member) return refused<Reply>(18114);
    const int code = act(*member);
    return code ? refused<Reply>(code) : Reply();
}

// Rows are keyed by league level: level 2 reads row 710002.
const TableRow& rowOf(Game& game, const League& league) {
    return game.tables[ConfigData::ALLIANCE].row(710000 + league.level);
}

// The daily limit counts donations, separately for ingots and silver, whatever their amount.
// Prestige and experience come from the table row and the chosen currency, so a larger amount
// earns no more.
SseLeagueDonation donate(Game& game, League& league, bool ingots, int amount) {
    if (game.player.leagueid < 0) return refused<SseLeagueDonation>(18114);
    if (amount <= 0) return refused<SseLeagueDonation>(18127);
    // Fetched before the level can rise, so limit, rewards and threshold all belong to the level
    // at which the donation was made.
    const TableRow& row = rowOf(game, league);
    int& made = ingots ? game.today.ingotDonations : game.today.silverDonations;
    if (made >= row.number("Donation")) return refused<SseLeagueDonation>(18125);
    if (const int code = ingots ? game.pay(&Player::cash, amount) : game.pay(&Player::gold, amount))
        return refused<SseLeagueDonation>(code);
    made++;
    const int prestige = row.number(ingots ? "DonationPrestige2" : "DonationPrestige1");
    const int exp = row.number(ingots ? "Donationexp2" : "Donationexp1"), next = row.number("Exp");
    game.give(-16, prestige);
    league.given[game.uid] += exp;
    league.exp += exp;
    // Rises by one level at most per donation and carries the rest over: with 1200 experience, a
    // gain of 150 and a threshold of 1300, 50 remain. A threshold of 0 means that the level no
    // longer rises.
    if (next && league.exp >= next) league.level++, league.exp -= next;
    league.gifts.push_back(game.player.name + "," + (ingots ? "1" : "0") + "," + std::to_string(amount) +
                           "," + std::to_string(prestige) + "," + std::to_string(exp));
    return {};
}

// Keeps the last row in sorted order whose prestige is reached, so the table has to rise in
// prestige from row to row. Below the first threshold the result is 0.
int officeOf(Game& game) {
    int level = 0;
    for (const TableRow* row : game.tables[ConfigData::OFFICIAL].sorted())
        if (game.player.Prestige >= row->number("Prestige")) level = row->number("Level");
    return level;
}

// Prestige falls by 2800 per place, from 60000 to 6800 for the twentieth. The player's row follows
// at the end with the fixed rank 88, whatever his prestige.
SsePrestigeRank famousPlayers(const Game& game) {
    SsePrestigeRank reply;
    for (size_t i = 0; i < 20; i++) {
        PrestigeRankList& row = reply.list.emplace_back();
        row.name = others()[i].name;
        row.level = others()[i].level;
        row.prestige = int(60000 - i * 2800);
        row.leaguename = leagues()[i % leagues().size()].name;
        row.rank = int(i) + 1;
        row.uid = others()[i].uid;
    }
    PrestigeRankList& own = reply.list.emplace_back();
    own.name = game.player.name;
    own.level = game.player.level;
    own.prestige = game.player.Prestige;
    own.leaguename = ownLeague(game);
    own.rank = 88;
    own.uid = game.uid;
    return reply;
}

// Ranks follow the order of adding, with no sorting: the new row is already in the list when its
// size is read, so the first gets 1.
SseLeagueRank ranking(const Game& game, const League& league) {
    SseLeagueRank reply;
    const auto add = [&](std::string_view name, std::string_view leader, int level, int count, int id) {
        LeagueRankInfo& row = reply.list.emplace_back();
        row.leaguename = name;
        row.chairmanname = leader;
        row.level = level;
        row.count = count;
        row.rank = int(reply.list.size());
        row.leagueid = id;
    };
    // For the league the player has joined, the real roster is counted, since it includes him and
    // may have changed; the others use the derived size.
    for (const OtherLeague& other : leagues())
        add(other.name, other.leader->name, other.level,
            other.id == game.player.leagueid ? int(league.members.size()) : sizeOf(other), other.id);
    // A founded league isn't part of leagues(), so it's added here and comes last.
    if (game.player.leagueid == ownId)
        add(game.player.leagueName, game.player.name, league.level, int(league.members.size()),
            game.player.leagueid);
    return reply;
}

void answerMembers(Game& game, const std::shared_ptr<League>& league) {
    game.on<SceLeagueKick>([&game, league](const SceLeagueKick& ask) {
        return decide<SseLeagueKick>(game, *league, ask.uid, Vice, [&](MemberInfo& member) {
            // Only ordinary members can be removed. As decide() asks for at least a vice leader,
            // this also keeps the player from removing himself.
            if (member.pos != Member) return 18129;
            // The line has to be written before the erase, because member refers to the very row
            // that goes away. Its index is then found from its distance to the start of the
            // vector.
            note(game, *league, game.player.name, Kicked, member.name, 0);
            league->members.erase(league->members.begin() + (&member - league->members.data()));
            return 0;
        });
    });
    game.on<SceLeaguePosition>([&game, league](const SceLeaguePosition& ask) {
        return decide<SseLeaguePosition>(game, *league, ask.uid, Leader, [&](MemberInfo& member) {
            if (member.pos == ask.newpos) return 18123;
            const auto isVice = [](const MemberInfo& one) { return one.pos == Vice; };
            // The limit matters only for a new vice leader. The check above has already turned
            // away someone who holds that post, so he isn't counted against himself.
            if (ask.newpos == Vice && std::ranges::count_if(league->members, isVice) >= mostVices)
                return 18128;
            member.pos = ask.newpos;
            note(game, *league, game.player.name, Promoted, member.name, ask.newpos);
            return 0;
        });
    });
    game.on<SceLeagueDemise>([&game, league](const SceLeagueDemise& ask) {
        return decide<SseLeagueDemise>(game, *league, ask.uid, Leader, [&](MemberInfo& member) {
            // decide() has already found the player's row, so this lookup can't return null.
            // Stepping down comes first: a leader who names himself is set to Member and then back
            // to Leader.
            find(*league, game.uid)->pos = Member;
            member.pos = Leader;
            note(game, *league, game.player.name, Demised, member.name, 0);
            return 0;
        });
    });
    game.on<SceLeagueLeave>([&game, league](const SceLeagueLeave&) {
        const MemberInfo* own = find(*league, game.uid);
        // A leader has to hand over his post before he can leave.
        if (own && own->pos == Leader) return refused<SseLeagueLeave>(18116);
        // Clearing the id is enough to be without a league. The old roster stays in memory until
        // begin() replaces it.
        game.player.leagueid = -1;
        return SseLeagueLeave();
    });
    game.on<SceLeagueDismiss>([&game, league](const SceLeagueDismiss&) {
        if (league->members.size() > 1) return refused<SseLeagueDismiss>(18122);
        game.player.leagueid = -1;
        return SseLeagueDismiss();
    });
    game.on<SceLeagueApplyList>([league](const SceLeagueApplyList&) {
        SseLeagueApplyList reply;
        reply.applylist = league->applications;
        return reply;
    });
    game.on<SceLeagueApplyApprove>([&game, league](const SceLeagueApplyApprove& ask) {
        const auto apply =
            std::ranges::find_if(league->applications, [&](auto& a) { return a.uid == ask.uid; });
        if (apply == league->applications.end()) return refused<SseLeagueApplyApprove>(18120);
        // Adding to members doesn't disturb apply, which points into the applications vector; it
        // stays usable until the erase at the end.
        if (ask.ret) addMember(*league, apply->uid, apply->name, apply->level, Member);
        if (ask.ret)
            note(game, *league, game.player.name, Approved, apply->name, 0);
        else
            note(game, *league, apply->name, Rejected, "", 0);
        league->applications.erase(apply);
        return SseLeagueApplyApprove();
    });
}

}  // namespace

// The name stays in the player's data after he leaves, hence the test of the id. The result is a
// view of that string and must not outlive a change to it.
std::string_view ownLeague(const Game& game) {
    return game.player.leagueid >= 0 ? std::string_view(game.player.leagueName) : "";
}

// Each handler that needs the league holds a copy of the shared pointer, which keeps it alive
// after this function returns. game is captured by reference and has to outlive the handlers.
void answerUnion(Game& game) {
    const auto league = std::make_shared<League>();
    game.onBeat([&game, league] { takeIn(game, *league); });
    game.on<SceLeagueCreate>(
        [&game, league](const SceLeagueCreate& ask) { return found(game, *league, ask.name); });
    game.on<SceLeagueLoad>([&game, league](const SceLeagueLoad&) { return load(game, *league); });
    game.on<SceLeagueList>([league](const SceLeagueList& ask) { return page(*league, ask.page); });
    game.on<SceLeagueSearch>([league](const SceLeagueSearch& ask) { return search(*league, ask.key); });
    game.on<SceLeagueInfo>(
        [&game, league](const SceLeagueInfo& ask) { return detail(game, *league, ask.leagueid); });
    // Records or withdraws a wish and no more; takeIn() does the joining on a beat. Withdrawing an
    // application that doesn't exist still succeeds, while repeating one is refused.
    game.on<SceLeagueApply>([&game, league](const SceLeagueApply& ask) {
        if (game.player.leagueid >= 0) return refused<SseLeagueApply>(18110);
        if (ask.cancel)
            league->applied.erase(ask.leagueid);
        else if (!league->applied.insert(ask.leagueid).second)
            return refused<SseLeagueApply>(18117);
        SseLeagueApply reply;
        reply.leagueid = ask.leagueid;
        return reply;
    });
    game.on<SceLeagueNotice>([&game, league](const SceLeagueNotice& ask) {
        if (const MemberInfo* own = find(*league, game.uid); !own || own->pos < Vice)
            return refused<SseLeagueNotice>(18119);
        league->notice = ask.notice;
        return SseLeagueNotice();
    });
    answerMembers(game, league);

    game.on<SceLeagueDonation>([&game, league](const SceLeagueDonation& ask) {
        return donate(game, *league, ask.type == 1, ask.count);
    });
    game.on<SceLeagueDonLoad>([&game, league](const SceLeagueDonLoad&) {
        SseLeagueDonLoad reply;
        reply.eventlist = league->gifts;
        reply.doncount = game.today.silverDonations;
        reply.leaguelv = league->level;
        reply.cashdoncount = game.today.ingotDonations;
        reply.cashdonmaxcount = rowOf(game, *league).number("Donation");
        return reply;
    });
    game.on<SceLeagueDonList>([league](const SceLeagueDonList&) {
        SseLeagueDonList reply;
        // Walks the roster rather than the map, because the map keeps entries of members who were
        // removed.
        for (const MemberInfo& member : league->members) {
            DonationInfo& row = reply.list.emplace_back();
            row.name = member.name;
            row.exp = league->given[member.uid];
        }
        std::ranges::sort(reply.list, std::greater(), [](const DonationInfo& row) { return row.exp.get(); });
        // Ranks can be given only after sorting. Members with equal experience get different,
        // consecutive ranks.
        for (int rank = 0; DonationInfo & row : reply.list) row.rank = ++rank;
        return reply;
    });
    game.on<SceLeagueEvent>([league](const SceLeagueEvent&) {
        SseLeagueEvent reply;
        reply.eventlist = league->events;
        return reply;
    });
    game.on<ScePrestigeRank>([&game](const ScePrestigeRank&) { return famousPlayers(game); });
    game.on<SceLeagueRank>([&game, league](const SceLeagueRank&) { return ranking(game, *league); });
    game.on<SceOffice>([&game](const SceOffice&) {
        SseOffice reply;
        reply.officelv = officeOf(game);
        return reply;
    });
}

}  // namespace practice
