#pragma once

#include "module/ItemEvent.h"
#include "runtime/Dispatcher.h"

/// The lord's strategies (秘策).
class BuffData : public rt::Dispatcher {
public:
    /// A strategy was levelled; carries its BuffPtr.
    static constexpr std::string_view LEVELLED = "secretLevelled";

    static BuffData& gi();

    /// The one that is being fed.
    BuffPtr selectSecret;

    const std::vector<BuffPtr>& secret() const { return secret_; }
    void setSecret(const std::vector<protocol::CheatsData>& records);
    void update(const std::vector<protocol::CheatsData>& records);
    /// After feeding: heroes and souls go, the strategy takes its new values.
    void updateLevel(const protocol::Opt<protocol::CheatsData>& cheats, const std::vector<int>& feedrole,
                     const std::vector<protocol::RoleSoulData>& souls);

    BuffPtr getCheatById(int id) const;
    /// 999 without a strategy.
    int getLowestLevel() const;

private:
    BuffData() = default;
    std::vector<BuffPtr> secret_;
};
