#pragma once

#include "net/gate_challenge.h"
#include "runtime/Dispatcher.h"

/// The gate challenge: the day's runs, the run under way, and what follows a fight at its gates.
class BloodData : public rt::Dispatcher, public rt::Owner {
public:
    static constexpr std::string_view BLOODINFOUPDATE = "bloodInfoUpdate", BLOODROUNDINFO = "bloodRoundInfo",
                                      BLOODREWARDINFO = "bloodRewardInfo", BLOODHOME = "bloodHome",
                                      BLOODPREBUFF = "bloodPrebuff";

    /// Kinds of buffs; their sizes are percents.
    enum Buff { LIFE = 1, ATTACK, DEFENCE, INTELLIGENCE };

    using Npcs = std::vector<protocol::BloodNpcData>;
    using Buffs = std::vector<protocol::BloodBuffData>;
    /// Of formations of five heroes, six … nine.
    using Rankings = std::vector<std::vector<protocol::BloodRankData>>;

    /// What the last fight earned.
    struct Rewards {
        struct Item {
            int id = 0, num = 0;
        };
        int gold = 0, starcount = 0;
        /// The day's best, above which stars are paid.
        int starmax = 0;
        /// Silver for each of them.
        int preGold = 0;
        std::vector<Item> items;
    };

    static BloodData& gi();

    // ---- The day ----

    int maxBattle = 3;
    /// The page asks for the day's state the next time it is shown.
    bool needRefresh = true;
    int getMaxLevel() const { return maxLevel_; }
    int getMaxStar() const { return maxStar_; }
    int getLeftBattle() const { return leftBattle_; }
    /// The place that the day's best would take.
    int rank = 0;
    /// The size of the free opening buff, 0 for none, and yesterday's stars, to which it is owed.
    int preBuff = 0, lastMaxStar = 0;
    /// The next run begins with the choice of that buff.
    bool needShowPreBuff = false;

    // ---- The run ----

    /// Gates passed; 0: no run is under way.
    int getCurLevel() const { return curLevel_; }
    int getCurStar() const { return curStar_; }
    /// Stars not spent yet.
    int getLeftStar() const { return leftStar_; }
    int lifeBuff = 0, atkBuff = 0, defBuff = 0, intBuff = 0;
    /// Gates and stars before the last news: those of a run that is over.
    int lastLevel = 0, lastStar = 0;
    /// What the next gate offers: buffs, the cheapest first, and opponents.
    Buffs selectBuffs;
    Npcs npcs;
    /// The price of the buff that is being bought.
    int costStar = 0;

    // ---- The fight ----

    /// The difficulty that was last asked for, 1 to 3.
    int askedDiff = 1;
    /// A won fight is still being played: what the next gate offers waits for its end.
    bool waitBattleEnd = false;
    /// The run has ended during the fight: its result comes after it, and then its page starts over.
    bool needShowFinish = false, needShowHome = false;
    const std::optional<Rewards>& getRewards() const { return rewards_; }

    // ---- News ----

    void setInfo(const protocol::SseBloodInfo& info);
    void setRoundInfo(Buffs offers, Npcs opponents);
    /// Sets one; an unknown kind changes nothing.
    void addBuff(int type, int value);
    /// All four, in the order of their kinds.
    void setBuffs(const Buffs& buffs);
    void reduceStar();
    /// A fight at a gate has ended, and has brought these.
    void showReward(std::optional<Rewards> rewards);
    static void setRankData(const Rankings& rankings);
    void goHome() { tell(BLOODHOME); }
    void showPreBuff() { tell(BLOODPREBUFF); }
    /// Forgets the run.
    void clear();

private:
    BloodData() = default;

    int curLevel_ = 0, curStar_ = 0, leftStar_ = 0, maxLevel_ = 0, maxStar_ = 0, leftBattle_ = 0;
    bool roundWaits_ = false;
    std::optional<Rewards> rewards_;
};
