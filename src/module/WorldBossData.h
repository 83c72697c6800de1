#pragma once

#include <deque>

#include "module/Wait.h"
#include "net/core.h"
#include "net/world_boss.h"
#include "runtime/Dispatcher.h"
#include "util/Pace.h"

/// A damage ranking to be looked at.
struct BossRanking {
    using Row = protocol::WorldBossRankData;

    /// What the player got out of a fight that has just ended.
    struct Ending {
        /// Seconds.
        int dur = 0;
        int attcnt = 0, hurt = 0, gold = 0, itemcnt = 0;
        /// From 0.
        int rank = 0;
    };

    explicit BossRanking(const protocol::SseActiveWorldBossRank& ranks);
    explicit BossRanking(const protocol::SseActiveWorldBossEnd& end);

    int type = 0;
    /// Best first.
    std::vector<Row> list;
    /// Who killed the boss.
    std::optional<Row> finalKiller;
    /// None for a look at the last fight.
    std::optional<Ending> ending;
};

/// The two world bosses, and the fight against one of them that the player is in.
class WorldBossData : public rt::Dispatcher {
public:
    static constexpr std::string_view FIGHTONEDATA = "fightOneData", FIGHTTWODATA = "fightTwoData",
                                      FIGHTBEGIN = "fightBegin", FIGHTRANKUPDATE = "fightRankUpdate";
    /// The fight against the boss in `needRefresh` is over.
    static constexpr std::string_view FIGHTEND = "fightEnd";

    /// The boss from the south; any other number is the one from the north.
    static constexpr int NANMAN = 1;
    /// Minutes.
    static constexpr int longestFight = 30;

    /// A boss as the server last told of him.
    struct Status {
        int isopen = 0, level = 0;
        /// Who hurt him most in the last fight, best first.
        std::vector<std::string> names;
        /// Empty when he got away.
        std::string killer;
        /// Seconds from the start of the last fight to the kill.
        int killmin = 0;
        /// Seconds since the start of the fight or, while it is closed, until then.
        int time = 0;
        /// 元宝 for the next attack without waiting: with a bonus, and without.
        int fireNeed = 0, rebirthNeed = 0;

        /// By now his fight should have begun, or be over.
        bool overdue() const { return isopen ? time / 60 > longestFight : time <= 0; }
    };
    struct Fight {
        int attCount = 0, hurt = 0, type = 0, bossHp = 0, bossMaxHp = 0;
        /// Until the next free attack.
        Wait cd = {};
        std::vector<BossRanking::Row> list = {};
    };
    /// Another player's attack.
    struct Report {
        int level = 0;
        std::string name;
        /// The hero whose picture stands for him.
        int rid = 0;
        int hurt = 0, attCount = 0, bossHp = 0;
    };
    struct Reward {
        std::vector<protocol::ItemRewardBase> items;
        int hurt = 0;
    };

    static WorldBossData& gi();

    Status fightOneData, fightTwoData;
    Status& statusOf(int type) { return type == NANMAN ? fightOneData : fightTwoData; }
    /// The event that tells of this boss's status.
    static std::string_view statusEvent(int type) { return type == NANMAN ? FIGHTONEDATA : FIGHTTWODATA; }
    void setData(Status status, int type);
    /// Of the questions for a boss who is overdue.
    Pace& paceOf(int type) { return type == NANMAN ? paceOne_ : paceTwo_; }

    /// The player fights automatically, every day.
    bool isNanManAuto = false, isBeiHuanAuto = false;
    bool& isAuto(int type) { return type == NANMAN ? isNanManAuto : isBeiHuanAuto; }

    /// None while the fight's screen is not shown.
    std::optional<Fight> curFightData;
    /// The ranking stays.
    void setFightData(Fight fight);
    /// Of no use for another fight than the present one.
    void setRankData(int type, std::vector<BossRanking::Row> list);
    bool isFighting(int type) const { return curFightData && curFightData->type == type; }

    /// At most ten wait for each boss; the oldest go first.
    void fightBroadCast(int type, Report report);
    std::optional<Report> getFightReport(int type);
    void clearBattlePool();

    /// Of the player's latest attack.
    Reward curFightReward;
    void setBattleReward(std::vector<protocol::ItemRewardBase> items, int hurt) {
        curFightReward = {std::move(items), hurt};
    }
    /// The boss whose fight has just ended, -1 for none: what is known of him is out of date.
    int needRefresh = -1;
    /// The player wants to see the last ranking.
    bool openRankWindow = false;

    /// Its summary waits for any fight that the player is watching.
    void fightEnded(const BossRanking& ranking);

private:
    static constexpr size_t poolSize = 10;

    WorldBossData() = default;
    std::deque<Report>& poolOf(int type) { return type == NANMAN ? reportsOne_ : reportsTwo_; }

    std::deque<Report> reportsOne_, reportsTwo_;
    Pace paceOne_{5}, paceTwo_{5};
};
