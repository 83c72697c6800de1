#pragma once

#include "net/dungeons.h"
#include "runtime/Dispatcher.h"

/// The boss ladder (将星录).
class BossListData : public rt::Dispatcher {
public:
    static constexpr std::string_view BOSS_UPDATE = "BOSS_UPDATE";

    static BossListData& gi();

    void setAllBossData(std::vector<protocol::BossData> bosses) { bosses_ = std::move(bosses); }
    /// The bosses as the server last listed them.
    const std::vector<protocol::BossData>& bosses() const { return bosses_; }

private:
    BossListData() = default;
    std::vector<protocol::BossData> bosses_;
};
