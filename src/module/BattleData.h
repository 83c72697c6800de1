#pragma once

#include "module/Fight.h"
#include "net/core.h"
#include "runtime/Dispatcher.h"

/// The way into every fight, and all that its playback reads.
///
/// A reply's handler sets the options and then calls `setBattleReport`; whoever asked for the fight goes on
/// at `BATTLEEND`.
class BattleData : public rt::Dispatcher, public rt::Owner {
public:
    static constexpr std::string_view BATTLEEND = "battleEnd";

    // Seconds
    static constexpr double TEXTSHOWTIME = 0.1, TEXTEFFECTTIME = 0.2, SKILLNAMEEFFECTTIME = 0.5,
                            CAST_SKLL = 0.3, HERO_HURT = 0.1, ROUNDTIME = 0.1, RESETTIME = 0.05;
    static constexpr double replaySpeed = 1;

    static BattleData& gi();

    // Options of the coming fight; its end puts them back.
    /// 2: it may be skipped at once, 1: after 10 s, 0: only by who may always.
    int canSkip = 0;
    /// Nobody may skip at once.
    bool forceWait = false;
    bool isWorldBoss = false;
    std::string bgPath{defaultGround};
    /// The result shows the badge of the first three stars.
    bool showFirstStar = false;

    using Roles = std::vector<protocol::RoleData>;
    /// By place, 1 to 9.
    using LineUp = std::map<int, Fight::Member>;

    /// Starts the fight. One without any act ends at once.
    void setBattleReport(Fight fight);
    /// The player's heroes as they are after the fight; they take their new values when it ends.
    void setArrangeHeroData(Roles roles);
    const Roles& getArrangeHeroData() const { return roles_; }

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

    void battleEnd();
    /// Another account logs in: what was fought is gone.
    void reset();

private:
    static constexpr std::string_view defaultGround = "battle/bg.jpg";

    BattleData() = default;
    void resetOptions();
    void applyRoles();
    void gradeLoss(int ownFallen, int enemyFallen);

    bool fighting_ = false;
    Fight fight_;
    std::optional<Fight::Result> result_;
    LineUp attack_, defence_;
    size_t nextRound_ = 0, nextPreRound_ = 0;
    int roundCount_ = 0;
    std::map<int, int> deadRounds_;
    Roles roles_;
};
