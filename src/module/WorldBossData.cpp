/*
 * Holds the state of the two world bosses and of the fight that is on the screen, and stores each
 * change before it tells the event for it. Attacks of other players queue up for each boss and are
 * taken out one at a time. fightEnded closes a fight: it hands over the summary, empties both
 * queues and publishes the fight once more with a dead boss.
 */
#include "module/WorldBossData.h"

#include "module/BattleData.h"
#include "module/Face.h"

namespace {

std::optional<BossRanking::Row> killerOf(const protocol::Opt<BossRanking::Row>& killer) {
    if (!killer.has()) return {};
    return *killer;
}

}  // namespace

BossRanking::BossRanking(const protocol::SseActiveWorldBossRank& ranks)
    : type(ranks.type), list(ranks.list), finalKiller(killerOf(ranks.killer)) {}

BossRanking::BossRanking(const protocol::SseActiveWorldBossEnd& end)
    : type(end.type),
      list(end.ranklist),
      finalKiller(killerOf(end.killer)),
      ending(Ending{.dur = end.dur,
                    .attcnt = end.attcnt,
                    .hurt = end.blood,
                    .gold = end.gold,
                    .itemcnt = end.breakdancnt,
                    .rank = end.myrank}) {}

WorldBossData& WorldBossData::gi() {
    static auto& data = *new WorldBossData;
    return data;
}

void WorldBossData::setData(Status status, int type) {
    // Fresh news lets the questions start anew. For an open boss, time 1859 gives 1859 / 60 = 30
    // and resets the pace; 1860 gives 31, which is overdue, and the pace goes on.
    if (!status.overdue()) paceOf(type).reset();
    statusOf(type) = std::move(status);
    tell(statusEvent(type));
}

// ---- The fight on the screen ----

void WorldBossData::setFightData(Fight fight) {
    // While a fight is held its ranking replaces the one in the new value; only the first fight
    // brings its own.
    if (curFightData) fight.list = std::move(curFightData->list);
    curFightData = std::move(fight);
    tell(FIGHTBEGIN);
}

void WorldBossData::setRankData(int type, std::vector<BossRanking::Row> list) {
    if (!isFighting(type)) return;
    curFightData->list = std::move(list);
    tell(FIGHTRANKUPDATE);
}

// ---- What others do ----

void WorldBossData::fightBroadCast(int type, Report report) {
    std::deque<Report>& pool = poolOf(type);
    // The eleventh report pushes out the first.
    if (pool.size() == poolSize) pool.pop_front();
    pool.push_back(std::move(report));
}

std::optional<WorldBossData::Report> WorldBossData::getFightReport(int type) {
    std::deque<Report>& pool = poolOf(type);
    if (pool.empty()) return {};
    Report oldest = std::move(pool.front());
    pool.pop_front();
    return oldest;
}

void WorldBossData::clearBattlePool() {
    reportsOne_.clear();
    reportsTwo_.clear();
}

// ---- The end ----

void WorldBossData::fightEnded(const BossRanking& ranking) {
    // The ranking is captured by value, because the call may come after the caller's object is
    // gone.
    BattleData::gi().afterFight([ranking] { Face::gi().bossRanking(ranking); });
    clearBattlePool();
    if (curFightData) {
        // A copy, since setFightData moves the list out of curFightData before replacing it.
        Fight over = *curFightData;
        over.bossHp = 0;
        over.cd = {};
        setFightData(std::move(over));
    }
    // Set before the event, so that its listeners can already read which boss is meant.
    needRefresh = ranking.type;
    tell(FIGHTEND);
}
