#pragma once

#include "module/vo/DungeonVo.h"
#include "net/dungeons.h"
#include "runtime/Dispatcher.h"

/// The activity dungeons: which are open, until when, and the fights left.
class ActiveTaskData : public rt::Dispatcher, public rt::Owner {
public:
    /// The server has sent dungeons.
    static constexpr std::string_view ACTIVETASKUPDATE = "activeTaskUpdate";

    using Chains = std::vector<DungeonChainPtr>;
    using Records = std::vector<protocol::DungeonData>;

    static ActiveTaskData& gi();

    /// Asks for them, unless they are here and none has opened or closed since.
    void initData();
    void reset();

    /// Chains that the tables lack are left out.
    void setData(const std::vector<protocol::DungeonChain>& chains, const Records& dungeons);
    void setTasks(const Records& dungeons);

    /// Open ones first.
    const Chains& getChains() const { return chains_; }
    DungeonChainPtr getChainById(int id) const { return find(chains_, &DungeonChainVo::id, id); }
    /// The chain that is looked at, as a place in the list.
    int curList() const { return curList_; }
    void setCurList(int index) { curList_ = index; }
    /// That chain and its dungeons; there must be one.
    const DungeonChainVo& curChain() const { return *chains_[size_t(curList_)]; }
    const std::vector<DungeonPtr>& getCurList() const { return curChain().subBoss; }

private:
    ActiveTaskData();
    void put(const protocol::DungeonData& record);
    void countDown();

    Chains chains_;
    int curList_ = 0;
    bool loaded_ = false;
};
