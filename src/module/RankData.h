#pragma once

#include "net/rank_fight.h"
#include "runtime/Dispatcher.h"

/// Something to claim for a place on the ladder, or to buy for its points.
struct RankBonusEntry {
    /// Points; 0 for a place's reward.
    int id = 0, need = 0, itemid = 0, count = 0;
    std::string name, info;
    /// The player has reached the place.
    bool enable = false;
};

/// The rank fight (征战): the ladder of all players as last heard, and what its points buy.
class RankData : public rt::Dispatcher, public rt::Owner {
public:
    static constexpr std::string_view RANKDATACHANGE = "rankDataChange";
    static constexpr std::string_view SCOREITEMLISTCHANGE = "scoreItemListChange";
    static constexpr std::string_view SCOREDATACHANGE = "scoreDataChange";
    static constexpr std::string_view CHANLLENGECHANGE = "chanllengeChange";

    using Ranks = std::vector<protocol::Rank>;
    struct Ladder {
        /// The best ten, and those right ahead of the player.
        Ranks top = {}, front = {};
        /// On whom he wants revenge.
        Ranks enemy = {};
        struct {
            int rank, score;
        } user;
    };

    static RankData& gi();

    /// None before the first has come.
    const std::optional<Ladder>& rankData() const { return ladder_; }
    /// It is asked for again ten minutes later, and so on.
    void setRankData(Ladder ladder);
    /// Whether a fresh ladder is here; else it asks for one.
    bool requestRankData() const;
    Ranks getTopList() const { return ladder_ ? ladder_->top : Ranks(); }
    /// The players between the top ten and the player, his enemies among them.
    Ranks getFrontList() const;
    bool checkIsEnemy(std::string_view uid) const;
    /// Points that a place earns in ten minutes.
    static int getScoreByRank(int rank);

    /// Fights left today; -1 before the server has told it.
    int challengeCount() const { return challengeCount_; }
    void setChallengeCount(int count);
    /// The same, and the player hears of new ones.
    void updateChallengeCount(int count);

    /// The player's place, 9999 while unknown, and his points.
    int getUserRank() const { return ladder_ ? ladder_->user.rank : 9999; }
    int getUserScore() const { return ladder_ ? ladder_->user.score : 0; }
    void changeUserScore(int delta);

    /// `best` is the best place that the player ever reached.
    void setBonus(const std::vector<protocol::ScoreItem>& items, int best);
    const std::vector<RankBonusEntry>& getBonus() const { return bonus_; }
    /// The last point exchange: its entry, 0 for none, and what it cost.
    int lastExchangeId = 0, lastNeedScore = 0;

private:
    RankData();
    void tick();

    int challengeCount_ = -1;
    /// Seconds until the ladder is asked for again.
    int refreshCD_ = 0;
    std::optional<Ladder> ladder_;
    std::vector<RankBonusEntry> bonus_;
};
