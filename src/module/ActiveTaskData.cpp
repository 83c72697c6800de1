/*
 * Keeps the activity chains and their dungeons as the server last sent them. initData asks once,
 * setData rebuilds and sorts the chains, and setTasks merges dungeons into them and tells the
 * listeners. A tick counts down the times of opening and closing; when one runs out, or the
 * request fails, loaded_ is cleared and the next initData asks again.
 */
#include "module/ActiveTaskData.h"

#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "util/ConfigData.h"

ActiveTaskData& ActiveTaskData::gi() {
    static ActiveTaskData data;
    return data;
}

ActiveTaskData::ActiveTaskData() {
    rt::on(TimerData::gi(), TimerData::GLOBALTICK, *this, [this] { countDown(); });
    WebManager::gi().onFailed<protocol::SseDungeonData>(*this, [this] { loaded_ = false; });
}

void ActiveTaskData::initData() {
    // The flag is set before the answer is there, so further calls in the meantime send nothing.
    if (std::exchange(loaded_, true)) return;
    WebManager::gi().getActiveTaskData();
}

void ActiveTaskData::reset() {
    loaded_ = false;
    curList_ = 0;
}

void ActiveTaskData::setData(const std::vector<protocol::DungeonChain>& chains, const Records& dungeons) {
    // Remembered by id, because curList_ is only a place and the list is about to be rebuilt and
    // sorted. It must be read before the list is cleared.
    const int looksAt = chains_.empty() ? 0 : curChain().id;
    chains_.clear();
    for (const protocol::DungeonChain& record : chains) {
        if (!ConfigData::table(ConfigData::DUNGEONCHAIN).getValue(record.id.get())) continue;
        const auto& chain = chains_.emplace_back(std::make_shared<DungeonChainVo>(record.id));
        chain->openLeft = record.openleft;
        chain->closeLeft = record.closeleft;
    }
    // False sorts before true, so open chains come first, and within each group the lower priority
    // number. Ties keep the server's order.
    std::ranges::stable_sort(chains_, {}, [](const DungeonChainPtr& chain) {
        return std::pair(!chain->isOpen(), chain->priority);
    });
    for (size_t i = 0; i < chains_.size(); i++) chains_[i]->index = int(i);
    // The first place is for what is open; whatever else the player looks at stays the chosen one.
    const DungeonChainPtr same = getChainById(looksAt);
    // A closed chain at place 0 is not followed, so the first open chain can take over the page. A
    // chain looked at from place 2 that now sorts to place 1 makes curList_ 1.
    if (same && (same->isOpen() || curList_ > 0)) curList_ = same->index;
    // For an empty list size - 1 is -1; the inner max lifts it to 0, since clamp needs an upper
    // bound not below the lower one.
    curList_ = std::clamp(curList_, 0, std::max(0, int(chains_.size()) - 1));
    // Comes last: put drops a dungeon whose chain is not in the list yet.
    setTasks(dungeons);
}

void ActiveTaskData::setTasks(const Records& dungeons) {
    // Merges only: dungeons that are not among the records stay as they are. Listeners are told
    // once, after the last one.
    for (const protocol::DungeonData& record : dungeons) put(record);
    tell(ACTIVETASKUPDATE);
}

void ActiveTaskData::put(const protocol::DungeonData& record) {
    auto dungeon = std::make_shared<DungeonVo>(record.id);
    const DungeonChainPtr chain = getChainById(dungeon->parentID);
    if (!chain) return;
    // A dungeon already held is updated in place, so whoever keeps a pointer to it sees the new
    // values.
    if (const DungeonPtr held = find(chain->subBoss, &DungeonVo::id, dungeon->id))
        dungeon = held;
    else
        chain->subBoss.push_back(dungeon);
    dungeon->star = record.star;
    dungeon->counter = record.counter;
    std::ranges::sort(chain->subBoss, {}, [](const DungeonPtr& one) { return one->id; });
}

/// What opens or closes is asked for anew when it is next looked at.
void ActiveTaskData::countDown() {
    // A time at 0 is left alone, so loaded_ is cleared only on the step from 1 to 0 and not on
    // every tick after it.
    for (const DungeonChainPtr& chain : chains_)
        for (int DungeonChainVo::* left : {&DungeonChainVo::closeLeft, &DungeonChainVo::openLeft})
            if ((*chain).*left > 0 && --((*chain).*left) == 0) loaded_ = false;
}
