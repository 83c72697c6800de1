/*
 * Keeps the state of a run through the gates and holds back news that arrives while a fight plays.
 * setFight fills playing_ and hands the report to BattleData; as long as playing_ is filled,
 * setRoundInfo and runEnded just leave a mark in it. At the fight's end showReward takes these
 * marks and chooses between the next gate and the way home. Level and stars come from setInfo.
 */
#include "module/BloodData.h"

#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/Face.h"
#include "util/DataUtil.h"

BloodData& BloodData::gi() {
    static auto& data = *new BloodData;
    return data;
}

void BloodData::setInfo(const protocol::SseBloodInfo& info) {
    DataUtil::dailyFirstLogin = needRefresh = false;
    maxBattle = info.maxbattle;
    // A zero is not carried over, so the last values outlive the end of a run: with curLevel_ at
    // 7, a reply of 0 makes lastLevel 7, and a second reply of 0 leaves it there.
    if (curLevel_) lastLevel = curLevel_;
    if (curStar_) lastStar = curStar_;
    curLevel_ = info.currentRound;
    curStar_ = info.currentStarTotal;
    leftStar_ = info.currentStarcnt;
    maxStar_ = info.starcntMax;
    maxLevel_ = info.roundMax;
    leftBattle_ = info.leftbattle;
    rank = info.rankindex;
    for (const protocol::BloodBuffData& buff : info.curbuff) addBuff(buff.bufftype, buff.buffvalue);
    preBuff = info.prebuffadd;
    lastMaxStar = info.premaxstar;
    needShowPreBuff = preBuff != 0 &&
                      std::ranges::none_of(info.curbuff, [](const auto& buff) { return buff.buffvalue > 0; });
    if (rewardOpen_ && !curLevel_) goHome();
    tell(BLOODINFOUPDATE);
}

void BloodData::startAsked() {
    npcs.clear();
    rewardOpen_ = false;
}

void BloodData::setRoundInfo(Buffs offers, Npcs opponents) {
    std::ranges::stable_sort(offers, {}, [](const auto& offer) { return int(offer.buffvalue); });
    selectBuffs = std::move(offers);
    npcs = std::move(opponents);
    // During a fight the arrival is just noted, and showReward tells of it at the end.
    if (playing_)
        playing_->nextGateHere = true;
    else
        tell(BLOODROUNDINFO);
}

void BloodData::addBuff(int type, int value) {
    switch (type) {
        case LIFE:
            lifeBuff = value;
            break;
        case ATTACK:
            atkBuff = value;
            break;
        case DEFENCE:
            defBuff = value;
            break;
        case INTELLIGENCE:
            intBuff = value;
            break;
    }
}

void BloodData::setBuffs(const Buffs& buffs) {
    for (size_t i = 0; i < buffs.size(); i++) addBuff(int(i) + LIFE, buffs[i].buffvalue);
}

// Taking the price also zeroes it, so a repeated call costs nothing: 10 stars at a price of 3
// become 7 and stay 7.
void BloodData::reduceStar() { leftStar_ -= std::exchange(costStar, 0); }

void BloodData::clear() { curLevel_ = curStar_ = leftStar_ = lastLevel = lastStar = 0; }

void BloodData::goHome() {
    rewardOpen_ = false;
    tell(BLOODHOME);
}

void BloodData::setRankData(const Rankings& rankings) { Face::gi().bloodRanking(rankings); }

// ---- The fight ----

void BloodData::fightAsked(int difficulty) {
    askedDiff_ = difficulty;
    // The first one of a run: nothing of the run before is told at its end.
    if (curLevel_ == 0) lastLevel = lastStar = 0;
}

void BloodData::setFight(const protocol::BattleReport& report,
                         const protocol::Opt<protocol::BloodReward>& reward) {
    // A second answer takes the place of one that is being played.
    playing_ = {.won = report.result->star != 0, .runOver = playing_ && playing_->runOver};
    // The next gate is fetched while the fight plays.
    if (playing_->won && !playing_->runOver) WebManager::gi().bloodStart(true);
    // Has to precede the handover to BattleData, since showReward reads rewards_ when the fight
    // ends.
    setRewards(reward);
    BattleData::gi().setBattleReport(
        report, {.canSkip = 1, .curDiff = askedDiff_, .atEnd = [this] { showReward(); }});
}

void BloodData::setRewards(const protocol::Opt<protocol::BloodReward>& reward) {
    rewards_.reset();
    if (!reward.has()) return;
    rewards_ = {.gold = reward->goldreward,
                .starcount = reward->starcount,
                .starmax = reward->starcountmax,
                .preGold = reward->goldperstar,
                .items = {}};
    const auto& counts = reward->rewardcount;
    // A missing count means one: two items with the single count 5 give 5 and 1.
    for (size_t i = 0; i < reward->rewarditem.size(); i++)
        rewards_->items.push_back({reward->rewarditem[i], i < counts.size() ? counts[i] : 1});
}

void BloodData::runEnded() {
    if (playing_) {
        playing_->runOver = true;
        return;
    }
    BattleData::gi().afterFight([this] {
        goHome();
        WebManager::gi().getBloodInfo();
    });
}

/// The next gate or the way home, and on top what the fight brought.
void BloodData::showReward() {
    // Emptied first: a second call then returns at once, and setRoundInfo tells of a gate that
    // arrives from here on directly.
    const std::optional<Sequel> fight = std::exchange(playing_, {});
    if (!fight) return;
    if (fight->runOver) Face::gi().bloodFinish();
    // goHome closes the reward, so rewardOpen_ is worked out after this choice: with rewards at
    // hand, gate 10 opens it (10 % 5 is 0), gate 7 does not.
    if (fight->runOver || !fight->won)
        goHome();
    else if (fight->nextGateHere)
        tell(BLOODROUNDINFO);
    else
        WebManager::gi().bloodStart();
    // After a run's last fight there is no gate any more.
    rewardOpen_ = rewards_ && curLevel_ > 0 && curLevel_ % gatesPerReward == 0;
    tell(BLOODREWARDINFO);
}
