/*
 * Tracks the war for cities: a full load replaces the state, and later broadcasts and garrison
 * moves amend it. `held_` has entries only for cities somebody holds, and `city` makes up an empty
 * one for any other id, so lookups must not insert by accident. Log lines and live broadcasts are
 * both turned into a `Deed` and worded by `wordsFor`, which makes old and fresh news read alike.
 * The news list is kept newest first and capped at `mostNews`.
 */
#include "module/UnionFightState.h"

#include "app/GameData.h"
#include "module/UnionData.h"
#include "util/CommaFields.h"
#include "util/ConfigData.h"
#include "util/Dates.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

constexpr std::string_view leagueColor = "#3c1501", darkColor = "#15100f", victoryColor = "#750000";
/// The news stands on paper, where a lord's gold needs a plate.
constexpr std::string_view playerColor = "#ffce49", playerPlate = "#5c140c";

/// What a line of the log, or a broadcast, tells.
struct Deed {
    /// Otherwise the player has cheered his league on.
    bool attack;
    // Views into the message or log line, so a `Deed` must be used up while that text is alive.
    std::string_view league, player, defender;
    int city, stars;
};

// Names are escaped before they are wrapped, because the result is markup and a name could contain
// its characters. An empty defender drops the "league's" part, leaving just the city name after
// the verb.
std::string wordsFor(const Deed& deed) {
    const auto league = [](std::string_view name) {
        return colored(leagueColor, rt::TextField::escaped(name)) + "的";
    };
    const std::string who =
        league(deed.league) + plated(playerColor, playerPlate, rt::TextField::escaped(deed.player));
    if (!deed.attack) return who + Locales::Get("鼓舞了自己的部队士气\n");
    return who + "攻打" + (deed.defender.empty() ? "" : league(deed.defender)) +
           std::string(UnionFightState::getCityData(deed.city).text("name")) + ", " +
           UnionFightState::fightResult(deed.stars) + "\n";
}

/// On a line of its own, so that the words have the whole next one.
std::string clock(int time) {
    const std::tm at = localTime(time);
    return colored(darkColor, std::to_string(at.tm_hour) + "时" + twoDigits(at.tm_min) + "分" +
                                  twoDigits(at.tm_sec) + "秒\n");
}

}  // namespace

// The `held` test matters for a player without a league: his negative id could equal the -1 of a
// city that nobody holds.
bool WarCity::isOwn() const { return held() && unionid == UnionData::gi().myUnionId; }

bool WarCity::isGuarded() const { return std::ranges::count(uidlist, GameData::uid) > 0; }

// Clears first, so that cities and news of an earlier load cannot survive into a preparation
// phase, for which none are read. `WAR_LOADED` is told last, when everything is filled in.
void UnionFightState::setWar(const protocol::SseLeagueWarLoad& load) {
    forgetWar();
    phase = load.isInWar ? SIEGE : PREPARATION;
    count1 = load.count1;
    cd1 = Wait(load.cd1);
    cd2 = Wait(load.cd2);
    star = load.totalstar;
    setBuff(load.buffList, load.buffexcite);
    if (phase == SIEGE) {
        count2 = load.count2;
        for (const protocol::CityInfo& info : load.citylist)
            held_[info.cityid] = {info.cityid,     info.leagueid, info.lueagelv, info.leaguename,
                                  info.mastername, info.masterlv, info.uidlist};
        // `last` must not be asked for more than there is, hence the `min`. Of 50 lines the final
        // 30 are taken, and `analyzeLog` turns them round so that the newest comes first.
        const auto latest =
            analyzeLog(std::span(load.warLog).last(std::min(load.warLog.size(), mostNews)), false);
        warNews.assign(latest.begin(), latest.end());
    }
    tell(WAR_LOADED);
}

// Counts, waits and buffs are left alone, and no event is told; `setWar` overwrites the phase
// right afterwards.
void UnionFightState::forgetWar() {
    phase = UNKNOWN;
    held_.clear();
    warNews.clear();
}

void UnionFightState::setBuff(std::span<const int> list, int cheers) {
    // The list may be shorter or longer than the array: {10, 5} gives 10, 5, 0, 0, and a fifth
    // value is ignored.
    for (size_t i = 0; i < buffList.size(); i++) buffList[i] = i < list.size() ? list[i] : 0;
    excite = cheers;
    tell(BUFFS);
}

// ---- News ----

void UnionFightState::warBroadCast(const protocol::SseLeagueWarBroadCast& news) {
    const bool attack = news.type == 0;
    // Only a won attack changes the holder. The city is updated before the news is told, so a
    // listener to `WAR_NEWS` already finds the new owner.
    if (attack && news.starcount > 0) conquer(news);
    warNews.push_front(wordsFor(
        {attack, news.leagueName, news.playerName, news.defleaguename, news.cityindex, news.starcount}));
    if (warNews.size() > mostNews) warNews.pop_back();
    tell(WAR_NEWS, news.cityindex.get());
}

void UnionFightState::conquer(const protocol::SseLeagueWarBroadCast& news) {
    // The whole entry is replaced, so the former garrison goes and the victor is the sole guard.
    // The city he came from takes its new master from the same message.
    held_[news.cityindex] = {news.cityindex,  news.leagueid, news.leaguelv, news.leagueName,
                             news.playerName, news.playerLv, {news.uid}};
    if (WarCity* old = leave(news.oldcityindex, news)) old->unionLevel = news.leaguelv;
    tell(CITIES);
}

void UnionFightState::setGarrisonInfo(const protocol::SseLeagueTD& move) {
    // Checked first because `[]` would create an entry for a city that nobody holds.
    if (held_.contains(move.index)) held_[move.index].uidlist.push_back(move.uid);
    leave(move.oldindex, move);
    tell(CITIES);
}

template <class Move>
WarCity* UnionFightState::leave(int cityId, const Move& move) {
    // A city that falls to the bandits loses its entry, so the next test returns null for it just
    // as for an unknown id. Otherwise the league stays and only the master and the garrison
    // change.
    if (move.isNPCCity) held_.erase(cityId);
    if (!held_.contains(cityId)) return nullptr;
    WarCity& old = held_[cityId];
    old.mastername = move.mastername;
    old.masterlv = move.masterlv;
    std::erase(old.uidlist, move.uid);
    return &old;
}

std::vector<std::string> UnionFightState::analyzeLog(std::span<const std::string> lines, bool withTime) {
    std::vector<std::string> log;
    // Counts down with the test before the decrement, since an unsigned index can't go below 0; an
    // empty log runs no round.
    for (size_t i = lines.size(); i-- > 0;) {
        const CommaFields parts(lines[i]);
        // Time 0 marks a cheer instead of an attack, so it is never shown as a clock. The fields
        // that follow are league, player, defender, city and stars: "1400000000,A,B,C,7,2" tells
        // that B of A attacked city 7 of C and won.
        const int time = parts.number(0);
        log.push_back((withTime && time ? clock(time) : "") +
                      wordsFor({time != 0, parts.raw(1), parts.raw(2), parts.raw(3), parts.number(4),
                                parts.number(5)}));
    }
    return log;
}

std::string UnionFightState::fightResult(int stars) {
    return stars > 0 ? colored(victoryColor, "胜利") : colored(darkColor, "惨败");
}

// ---- Cities ----

WarCity UnionFightState::city(int id) const { return held_.contains(id) ? held_.at(id) : WarCity{id}; }

std::vector<const TableRow*> UnionFightState::getCityArray() {
    return ConfigData::table(ConfigData::ALLIANCEWAR).sorted();
}

const TableRow& UnionFightState::getCityData(int id) {
    return ConfigData::table(ConfigData::ALLIANCEWAR).row(id);
}
