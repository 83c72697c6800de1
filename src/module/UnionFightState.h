#pragma once

#include <deque>

#include "module/Wait.h"
#include "net/league_war.h"
#include "runtime/Dispatcher.h"
#include "util/TXT.h"

/// A city of the war: who holds it, and who guards it.
struct WarCity {
    int id = 0;
    /// The league that holds it.
    int unionid = -1, unionLevel = 0;
    std::string unionName = {};
    /// Empty: nobody holds it.
    std::string mastername = {};
    int masterlv = 0;
    /// The garrison, by user id.
    std::vector<std::string> uidlist = {};

    bool held() const { return !mastername.empty(); }
    /// The player's league holds it.
    bool isOwn() const;
    /// The player himself guards it.
    bool isGuarded() const;
};

/// How the leagues' war for cities stands; a part of `UnionData`.
class UnionFightState : public rt::Dispatcher {
public:
    /// The whole state has come anew.
    static constexpr std::string_view WAR_LOADED = "warLoaded";
    /// A holder or a garrison has changed; the buffs have.
    static constexpr std::string_view CITIES = "cities", BUFFS = "buffs";
    /// `warNews` has a new first line. Carries the id of the city that was fought for.
    static constexpr std::string_view WAR_NEWS = "warNews";

    enum Phase { UNKNOWN, PREPARATION, SIEGE };
    Phase phase = UNKNOWN;
    /// Attacks (or fights with bandits) and taxes left today, and the waits for the next ones.
    int count1 = 0, count2 = 0;
    Wait cd1, cd2;
    /// Won from bandits.
    int star = 0;

    /// What the league has gained, in percent: life, attack, defence, intelligence.
    std::array<int, 4> buffList{};
    static constexpr int mostBuff = 100;
    /// What the cheers add to each.
    int excite = 0;

    /// The latest of what has happened, the newest first, as markup.
    std::deque<std::string> warNews;
    static constexpr size_t mostNews = 30;

    /// The last act, -1 for none; and what the last tax brought.
    enum WarAct { BANDITS, ATTACK, TAX };
    int type = -1;
    struct Tax {
        int silvercount = 0, scorecount = 0;
    } taxObj;

    /// The lists that the server keeps, as it numbers them.
    enum Scores { LEAGUE_SCORES, MEMBER_SCORES, FINAL_SCORES };
    enum Log { WAR_LOG, BOX_LOG };

    void setWar(const protocol::SseLeagueWarLoad& load);
    /// A buff that the list lacks is 0.
    void setBuff(std::span<const int> list, int cheers);
    /// Somebody has attacked a city, or cheered his league on.
    void warBroadCast(const protocol::SseLeagueWarBroadCast& news);
    /// Somebody has moved to another city of his league.
    void setGarrisonInfo(const protocol::SseLeagueTD& move);
    /// Another player has come.
    void forgetWar();

    /// Nobody's, unless the server has said otherwise.
    WarCity city(int id) const;

    static std::vector<const TableRow*> getCityArray();
    /// One without cells for an unknown city.
    static const TableRow& getCityData(int id);
    /// The lines of the server's log as markup, the latest first.
    static std::vector<std::string> analyzeLog(std::span<const std::string> lines, bool withTime);
    static std::string fightResult(int stars);

protected:
    ~UnionFightState() = default;

private:
    void conquer(const protocol::SseLeagueWarBroadCast& news);
    /// A guard has left a city; the message tells what becomes of it. Returns it, if it is still held.
    template <class Move>
    WarCity* leave(int cityId, const Move& move);

    std::map<int, WarCity> held_;
};
