#pragma once

#include "runtime/Dispatcher.h"

/// The rank fight (征战).
class RankData : public rt::Dispatcher {
public:
    static constexpr std::string_view SCOREDATACHANGE = "scoreDataChange";
    static constexpr std::string_view CHANLLENGECHANGE = "chanllengeChange";

    static RankData& gi();

    /// Fights left today; -1 before the server has told it.
    int challengeCount() const { return challengeCount_; }
    void setChallengeCount(int count);
    /// The same, and the player hears of new ones.
    void updateChallengeCount(int count);

    /// The last point exchange: its entry, 0 for none, and what it cost.
    int lastExchangeId = 0, lastNeedScore = 0;
    /// The player's place, 9999 while unknown, and his points.
    int getUserRank() const { return user_ ? user_->rank : 9999; }
    int getUserScore() const { return user_ ? user_->score : 0; }
    void setUser(int rank, int score);
    void changeUserScore(int delta);

private:
    struct User {
        int rank, score;
    };
    RankData() = default;
    int challengeCount_ = -1;
    std::optional<User> user_;
};
