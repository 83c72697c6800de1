#pragma once

#include "module/TaskEvent.h"
#include "module/vo/BossVo.h"
#include "net/dungeons.h"
#include "runtime/Dispatcher.h"

/// The boss ladder (将星录): its chains, and how far the player is in them.
class BossListData : public rt::Dispatcher {
public:
    /// Some bosses have another number of fights left.
    static constexpr std::string_view COUNTERS_CHANGED = "countersChanged";

    using Bosses = std::vector<BossPtr>;
    using Chains = std::vector<BossChainPtr>;
    using Records = std::vector<protocol::BossData>;

    static BossListData& gi();

    // ---- What the server says ----

    void setAllBossData(const Records& bosses);
    /// New numbers of fights; stars come with the fights.
    void update(const Records& bosses);
    /// A fight has won so many stars, 0 to 3.
    void updateBossData(int id, int star);
    /// What the last sweep gave, boss by boss; shows it.
    void setBossBatchData(std::vector<protocol::RoundDrop> drops);
    const std::vector<protocol::RoundDrop>& bossBatchData() const { return drops_; }
    /// How far the best players are; shows it.
    void setBossRankData(std::vector<protocol::BossRankData> ranking);
    const std::vector<protocol::BossRankData>& bossRankData() const { return ranking_; }

    // ---- Chains and bosses ----

    /// By id.
    const Chains& bossChainData() const { return chains_; }
    /// Never none: asking for a boss makes it known.
    BossPtr getBossById(int id);
    static std::vector<int> getSubBoss(int chain);
    /// Until a lord may climb the ladder, the server lists nobody.
    bool hasOpenBoss() const;
    /// No boss that is known of is left to beat.
    bool checkBossChainComplete(const BossChainVo& chain) const;
    bool checkIsBossBatch() const { return getSaoLevelNum() > 0; }
    /// How many bosses a sweep would fight.
    int getSaoLevelNum() const;

    // ---- Where the player is ----

    /// None before the ladder was first shown.
    const BossChainPtr& selectBossChain() const { return selected_; }
    const Bosses& currentBossData() const { return currentBosses_; }
    void setSelectedBossChain(const BossChainPtr& chain);
    /// The last fight, as a place in the selected chain; -1 before the first one.
    int doCurrentBossIndex = -1;

    /// The first open chain with a boss left to beat, else the first one.
    int getCurrentChainIndex() const;
    int getSelectChainIndex() const;
    /// The boss to beat next in the selected chain, as a place there; 0 for none.
    int getCurrentBossIndex() const;
    int getBossIndexById(int id) const;
    /// The boss behind the one last fought is beaten already.
    bool checkDoNextLock();
    /// The cards have settled on this one.
    void pageUpdate(int page) { tell(TaskEvent::PAGE_DATA, page); }

private:
    BossListData() = default;
    void setBossChainData();
    void unlockBoss(int id);
    void announce(int id);
    void openChains();

    Bosses bossData_, currentBosses_;
    Chains chains_;
    BossChainPtr selected_;
    std::vector<protocol::RoundDrop> drops_;
    std::vector<protocol::BossRankData> ranking_;
};
