/*
 * Keeps the last ladder received and derives lists, scores and rewards from it. Storing a ladder
 * starts a countdown that the global tick runs down; at its end a new ladder is requested, and the
 * same countdown tells `requestRankData` whether the present one is fresh. Until a ladder has
 * come, the lists are empty.
 */
#include "module/RankData.h"

#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

constexpr int refreshTime = 600;

bool lists(const RankData::Ranks& players, std::string_view uid) {
    return std::ranges::any_of(players, [uid](const protocol::Rank& player) { return player.uid == uid; });
}

// A nonzero `rank` makes the entry a reward for a place; otherwise it is an exchange that costs
// `score`.
std::string describe(const protocol::ScoreItem& item) {
    const bool forPlace = item.rank != 0;
    return Locales::Get(forPlace ? "rankBonus" : "scoreExchange",
                        {{"v1", int{forPlace ? item.rank : item.score}},
                         {"v2", int{item.itemcount}},
                         {"v3", DataUtil::getItemDataById(item.itemid)->name()}});
}

}  // namespace

RankData& RankData::gi() {
    static RankData data;
    return data;
}

RankData::RankData() {
    TimerData::gi().on(TimerData::GLOBALTICK, *this, [this] { tick(); });
}

void RankData::tick() {
    // Fires once, on the step from 1 to 0. The countdown then rests at 0 until `setRankData`
    // starts it again, so an unanswered request is not repeated here.
    if (refreshCD_ > 0 && --refreshCD_ == 0) WebManager::gi().getRankList();
}

// ---- The ladder ----

void RankData::setRankData(Ladder ladder) {
    ladder_ = std::move(ladder);
    refreshCD_ = refreshTime;
    tell(RANKDATACHANGE);
}

bool RankData::requestRankData() const {
    if (refreshCD_ > 0) return true;
    WebManager::gi().getRankList();
    return false;
}

RankData::Ranks RankData::getFrontList() const {
    if (!ladder_) return {};
    Ranks players;
    // Enemies join only if they have a rank, stand ahead of the player and are not in `front`
    // already. For a player at 50, an enemy at 30 is added and one at 70 is not.
    for (const protocol::Rank& enemy : ladder_->enemy)
        if (enemy.rank != 0 && enemy.rank < ladder_->user.rank && !lists(ladder_->front, enemy.uid))
            players.push_back(enemy);
    players.insert(players.end(), ladder_->front.begin(), ladder_->front.end());
    std::ranges::stable_sort(players, {}, [](const protocol::Rank& player) { return int{player.rank}; });
    return players;
}

bool RankData::checkIsEnemy(std::string_view uid) const { return ladder_ && lists(ladder_->enemy, uid); }

int RankData::getScoreByRank(int rank) {
    constexpr int others = 48;
    // Both bounds are inclusive, `RankDown` being the smaller number; a place that no row covers
    // earns the default.
    for (const TableRow* row : ConfigData::table(ConfigData::RANK_SCORE).sorted())
        if (row->number("RankDown") <= rank && rank <= row->number("RankUp")) return row->number("Score");
    return others;
}

void RankData::setChallengeCount(int count) {
    challengeCount_ = count;
    tell(CHANLLENGECHANGE);
}

void RankData::updateChallengeCount(int count) {
    // The first count heard replaces -1 without a tip. Later, going from 3 to 5 announces 2, while
    // a drop is silent.
    if (challengeCount_ >= 0 && count > challengeCount_)
        showTip("challengeCountAdd", {{"v1", count - challengeCount_}});
    setChallengeCount(count);
}

// ---- Its points ----

void RankData::changeUserScore(int delta) {
    if (!ladder_) return;
    ladder_->user.score += delta;
    tell(SCOREDATACHANGE);
}

void RankData::setBonus(const std::vector<protocol::ScoreItem>& items, int best) {
    bonus_.clear();
    // A smaller number is a better place: with a best of 40, the reward for place 50 is enabled
    // and that for 10 is not. Point exchanges have rank 0 and stay disabled.
    for (const protocol::ScoreItem& item : items)
        bonus_.push_back({.id = item.id,
                          .need = item.score,
                          .itemid = item.itemid,
                          .count = item.itemcount,
                          .name = Locales::Get(item.name),
                          .info = describe(item),
                          .enable = item.rank != 0 && item.rank >= best});
    tell(SCOREITEMLISTCHANGE);
}
