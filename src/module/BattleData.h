#pragma once

#include "module/Fight.h"
#include "net/core.h"
#include "runtime/Dispatcher.h"

/// Owns the one fight that is under way: all that its playback reads, and all that follows from its end.
///
/// A reply's handler stores what it has to and hands the report over last, with the fight's `Terms`. The
/// fight then ends exactly once, by whatever road its scene is left.
class BattleData : public rt::Dispatcher, public rt::Owner {
public:
    static constexpr std::string_view BATTLEEND = "battleEnd";

    static constexpr std::string_view usualGround = "battle/bg.jpg";

    // Seconds
    static constexpr double TEXTSHOWTIME = 0.1, TEXTEFFECTTIME = 0.2, SKILLNAMEEFFECTTIME = 0.5,
                            CAST_SKLL = 0.3, HERO_HURT = 0.1, ROUNDTIME = 0.1, RESETTIME = 0.05;
    static constexpr double replaySpeed = 1;

    static BattleData& gi();

    using Action = std::function<void()>;
    using Roles = std::vector<protocol::RoleData>;
    /// By place, 1 to 9.
    using LineUp = std::map<int, Fight::Member>;

    /// How a fight is played, and what its end brings.
    struct Terms {
        /// 2: it may be skipped at once, 1: after 10 s, 0: only by who may always.
        int canSkip = 0;
        /// Nobody may skip at once.
        bool forceWait = false;
        bool isWorldBoss = false;
        /// The tutorial's own fight, without beginning and end: the script starts it and leaves it.
        bool scripted = false;
        /// The difficulty of a fight at a gate, 1 to 3; 0 for any other fight.
        int curDiff = 0;
        /// The usual ground stands in for one that does not exist.
        std::string bgPath{usualGround};
        /// The result shows the badge of the first three stars.
        bool showFirstStar = false;

        /// The player's heroes as they are after the fight; they take these values at its end.
        Roles roles = {};
        /// What it dropped, side by side.
        std::vector<int> dropItem = {}, dropCount = {};
        /// How its feature goes on, after the drops have been shown.
        Action atEnd = {};
    };

    /// Starts the fight; one without any act ends at once. It takes the place of a fight that is under way,
    /// whose heroes, drops and `atEnd` are then due at the end of this one.
    void setBattleReport(Fight fight, Terms terms);
    /// From the report to `battleEnd`.
    bool underWay() const { return underWay_; }
    /// The usual ones while no fight is under way.
    const Terms& terms() const { return terms_; }
    const Roles& getArrangeHeroData() const { return terms_.roles; }
    /// For what must not come over a fight: now, or after the fight, when the windows of its end are closed.
    void afterFight(Action action);

    /// Counts the rounds and the fallen, and grades a loss: once, before the first playing.
    void analyse();

    struct Sides {
        const LineUp &attack, &defence;
    };
    /// Both sides as they start; playing begins anew.
    Sides getBattleReport();
    struct Pair {
        const Fight::Round *a1, *a2;
    };
    /// The next opening acts, played together; each only where its side has one.
    Pair getPreRound();
    /// Whether the player's side acts first.
    bool getFirst() const;
    /// None after the last one.
    const Fight::Round* getNextRound();
    const Fight::Result* getResult() const { return result_ ? &*result_ : nullptr; }
    int getRoundCount() const { return roundCount_; }
    /// The round in which a hero of the player fell, from 1; 0: he stands.
    int getDeadRound(int heroId) const;

    /// Does nothing while no fight is under way.
    void battleEnd();
    /// Another account logs in: what was fought is gone.
    void reset();

private:
    BattleData() = default;
    void settle();
    void gradeLoss(int ownFallen, int enemyFallen);

    bool underWay_ = false;
    Terms terms_;
    /// Of every report since the last end, the oldest first.
    std::vector<Terms> due_;
    std::vector<Action> waiting_;
    Fight fight_;
    std::optional<Fight::Result> result_;
    LineUp attack_, defence_;
    size_t nextRound_ = 0, nextPreRound_ = 0;
    int roundCount_ = 0;
    std::map<int, int> deadRounds_;
};
