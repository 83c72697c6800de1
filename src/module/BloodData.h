#pragma once

#include "net/gate_challenge.h"
#include "runtime/Dispatcher.h"

/// The gate challenge: the day's runs, the run under way, and what follows a fight at its gates.
class BloodData : public rt::Dispatcher, public rt::Owner {
public:
    static constexpr std::string_view BLOODINFOUPDATE = "bloodInfoUpdate", BLOODROUNDINFO = "bloodRoundInfo",
                                      BLOODREWARDINFO = "bloodRewardInfo", BLOODHOME = "bloodHome",
                                      BLOODPREBUFF = "bloodPrebuff";

    /// After so many gates there are buffs to buy, and a reward.
    static constexpr int gatesPerOffer = 3, gatesPerReward = 5;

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

    /// Keeps its difficulty, 1 to 3, for the answer, however late that comes.
    void fightAsked(int difficulty);
    /// Plays the answer. What follows from it, and whatever comes meanwhile, waits for the fight's end.
    void setFight(const protocol::BattleReport& report, const protocol::Opt<protocol::BloodReward>& reward);
    /// The server has ended the run.
    void runEnded();
    const std::optional<Rewards>& getRewards() const { return rewards_; }
    /// The reward of five gates lies open, until the next gate is asked for or the run ends.
    bool rewardOpen() const { return rewardOpen_; }

    // ---- News ----

    void setInfo(const protocol::SseBloodInfo& info);
    /// The next gate is on its way.
    void startAsked();
    void setRoundInfo(Buffs offers, Npcs opponents);
    /// Sets one; an unknown kind changes nothing.
    void addBuff(int type, int value);
    /// All four, in the order of their kinds.
    void setBuffs(const Buffs& buffs);
    void reduceStar();
    static void setRankData(const Rankings& rankings);
    void goHome();
    void showPreBuff() { tell(BLOODPREBUFF); }
    /// Forgets the run.
    void clear();
    /// Another account logs in: the fight that was being played never ends.
    void reset() { playing_.reset(), rewardOpen_ = false; }

private:
    /// What the end of the fight that is being played has to do.
    struct Sequel {
        bool won = false, nextGateHere = false, runOver = false;
    };

    BloodData() = default;
    void setRewards(const protocol::Opt<protocol::BloodReward>& reward);
    void showReward();

    int curLevel_ = 0, curStar_ = 0, leftStar_ = 0, maxLevel_ = 0, maxStar_ = 0, leftBattle_ = 0;
    int askedDiff_ = 1;
    std::optional<Sequel> playing_;
    std::optional<Rewards> rewards_;
    bool rewardOpen_ = false;
};
