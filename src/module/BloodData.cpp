#include "module/BloodData.h"

#include "manager/WebManager.h"
#include "module/Face.h"
#include "util/DataUtil.h"

BloodData& BloodData::gi() {
    static auto& data = *new BloodData;
    return data;
}

void BloodData::setInfo(const protocol::SseBloodInfo& info) {
    DataUtil::dailyFirstLogin = needRefresh = false;
    maxBattle = info.maxbattle;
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
    tell(BLOODINFOUPDATE);
}

void BloodData::setRoundInfo(Buffs offers, Npcs opponents) {
    std::ranges::stable_sort(offers, {}, [](const auto& offer) { return int(offer.buffvalue); });
    selectBuffs = std::move(offers);
    npcs = std::move(opponents);
    if (waitBattleEnd)
        roundWaits_ = true;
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

void BloodData::reduceStar() { leftStar_ -= std::exchange(costStar, 0); }

void BloodData::clear() { curLevel_ = curStar_ = leftStar_ = lastLevel = lastStar = 0; }

void BloodData::setRankData(const Rankings& rankings) { Face::gi().bloodRanking(rankings); }

// ---- After a fight ----

/// The next gate first, then the way home when the run is over, and on top what the fight brought.
void BloodData::showReward(std::optional<Rewards> rewards) {
    rewards_ = std::move(rewards);
    if (std::exchange(needShowFinish, false)) {
        needShowHome = true;
        Face::gi().bloodFinish();
    }
    if (std::exchange(waitBattleEnd, false)) {
        if (std::exchange(roundWaits_, false))
            tell(BLOODROUNDINFO);
        else
            WebManager::gi().bloodStart();
    }
    if (needShowHome) goHome();
    needShowHome = false;
    tell(BLOODREWARDINFO);
}
