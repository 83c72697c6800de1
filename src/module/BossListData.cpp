/*
 * Tracks which bosses are open, how many stars each has, and which chains may be entered. A full
 * list from the server rebuilds the bosses first and then the chains, because openChains judges a
 * chain by the stars of its bosses. Later fights change single bosses through updateBossData,
 * which opens what follows. The selected chain's bosses are shared objects from the same list, so
 * such changes show in both.
 */
#include "module/BossListData.h"

#include "module/Face.h"
#include "module/header/TaskHeader.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/Lists.h"

BossListData& BossListData::gi() {
    static BossListData data;
    return data;
}

// ---- What the server says ----

void BossListData::setAllBossData(const Records& records) {
    bossData_.clear();
    for (const protocol::BossData& record : records) {
        const BossPtr boss = getBossById(static_cast<int>(record.id));
        boss->star = static_cast<int>(record.star);
        boss->counter = static_cast<int>(record.counter);
        boss->open();
        // The next boss may have no record yet; announce then creates it through getBossById, and
        // a later record fills that same object.
        if (boss->star == 0) announce(boss->unlockId);
    }
    setBossChainData();
    tell(TaskEvent::BOSS_UPDATE);
}

void BossListData::setBossChainData() {
    chains_.clear();
    for (const TableRow* row : ConfigData::table(ConfigData::BOSS_CHAIN).sorted()) {
        const BossChainPtr& chain = chains_.emplace_back(std::make_shared<BossChainVo>(row->number("id")));
        chain->subBoss = getSubBoss(chain->id);
    }
    openChains();
}

void BossListData::update(const Records& records) {
    for (const protocol::BossData& record : records)
        getBossById(static_cast<int>(record.id))->counter = static_cast<int>(record.counter);
    tell(COUNTERS_CHANGED);
}

void BossListData::updateBossData(int id, int star) {
    DataUtil::isFirst = false;
    const BossPtr boss = getBossById(id);
    doCurrentBossIndex = getBossIndexById(id);
    // Stars only rise: a fight won with 2 stars leaves a boss with 3 as it is and unlocks nothing.
    // The place of the last fight is noted either way.
    if (star > boss->star) {
        boss->star = star;
        unlockBoss(boss->unlockId);
    }
    openChains();
}

void BossListData::setBossBatchData(std::vector<protocol::RoundDrop> drops) {
    drops_ = std::move(drops);
    Face::gi().ladderSweep();
}

void BossListData::setBossRankData(std::vector<protocol::BossRankData> ranking) {
    ranking_ = std::move(ranking);
    Face::gi().ladderRanking();
}

// ---- Chains and bosses ----

BossPtr BossListData::getBossById(int id) {
    if (const BossPtr boss = find(bossData_, &BossVo::id, id)) return boss;
    return bossData_.emplace_back(std::make_shared<BossVo>(id));
}

std::vector<int> BossListData::getSubBoss(int chain) {
    std::vector<int> ids;
    for (const TableRow* row : ConfigData::table(ConfigData::BOSS_BASE).sorted())
        if (row->number(TaskHeader::parentID) == chain) ids.push_back(row->number(TaskHeader::id));
    return ids;
}

bool BossListData::hasOpenBoss() const {
    return std::ranges::any_of(bossData_, [](auto& boss) { return boss->isUnLock(); });
}

// Goes two steps along the ladder: the given boss opens, and the one behind it is announced. An id
// of 0 marks the end, where there is nothing to do.
void BossListData::unlockBoss(int id) {
    if (id == 0) return;
    const BossPtr boss = getBossById(id);
    boss->open();
    announce(boss->unlockId);
}

void BossListData::announce(int id) {
    if (id != 0) getBossById(id)->announce();
}

/// Each chain opens once all before it are beaten.
void BossListData::openChains() {
    // The first chain opens in any case, and the walk stops behind the first unfinished one: with
    // chain 1 beaten and chain 2 not, 1 and 2 are open and 3 is left alone.
    for (const BossChainPtr& chain : chains_) {
        chain->isUnLock = true;
        if (!checkBossChainComplete(*chain)) return;
    }
}

bool BossListData::checkBossChainComplete(const BossChainVo& chain) const {
    return std::ranges::all_of(chain.subBoss, [this](int id) {
        // Looks the boss up without getBossById, which would add an unknown one to the list.
        // Unknown bosses do not hold a chain up, and a chain without bosses counts as complete.
        const BossPtr boss = find(bossData_, &BossVo::id, id);
        return !boss || boss->star > 0;
    });
}

int BossListData::getSaoLevelNum() const {
    return static_cast<int>(std::ranges::count_if(bossData_, [](auto& boss) { return boss->canSweep(); }));
}

// ---- Where the player is ----

void BossListData::setSelectedBossChain(const BossChainPtr& chain) {
    selected_ = chain;
    currentBosses_.clear();
    for (const int id : chain->subBoss) currentBosses_.push_back(getBossById(id));
}

int BossListData::getCurrentChainIndex() const {
    return placeOrFirst(chains_,
                        [this](auto& chain) { return chain->isUnLock && !checkBossChainComplete(*chain); });
}

// Compares ids, not pointers: setBossChainData makes new chain objects, while selected_ may still
// hold one from before.
int BossListData::getSelectChainIndex() const {
    return placeOrFirst(chains_, [this](auto& chain) { return selected_ && chain->id == selected_->id; });
}

int BossListData::getCurrentBossIndex() const {
    return placeOrFirst(currentBosses_, [](auto& boss) { return boss->isUnLock() && boss->star == 0; });
}

int BossListData::getBossIndexById(int id) const {
    return placeOrFirst(currentBosses_, [id](auto& boss) { return boss->id == id; });
}

bool BossListData::checkDoNextLock() {
    // The place is -1 before the first fight, and another chain may have fewer bosses than the
    // place needs.
    if (doCurrentBossIndex < 0 || doCurrentBossIndex >= static_cast<int>(currentBosses_.size())) return false;
    const int next = currentBosses_[static_cast<size_t>(doCurrentBossIndex)]->unlockId;
    if (next == 0) return false;
    const BossPtr boss = getBossById(next);
    return boss->isUnLock() && boss->star > 0;
}
