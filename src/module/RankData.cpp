#include "module/RankData.h"

#include "module/Face.h"
#include "util/Locales.h"

RankData& RankData::gi() {
    static RankData data;
    return data;
}

void RankData::setChallengeCount(int count) {
    challengeCount_ = count;
    tell(CHANLLENGECHANGE);
}

void RankData::updateChallengeCount(int count) {
    if (challengeCount_ >= 0 && count > challengeCount_)
        Face::gi().tip(Locales::Get("challengeCountAdd", {{"v1", count - challengeCount_}}));
    setChallengeCount(count);
}

void RankData::setUser(int rank, int score) {
    user_ = {rank, score};
    tell(SCOREDATACHANGE);
}

void RankData::changeUserScore(int delta) {
    if (user_) setUser(user_->rank, user_->score + delta);
}
