#pragma once

#include "net/social.h"

/// Friends, enemies, and the enemies that the player follows.
class FriendsData {
public:
    using People = std::vector<protocol::FriendData>;

    static FriendsData& gi();

    People friendList, enemyList, attentionList;

    /// Followed enemies leave the list of enemies.
    void setFriendList(People friends, People enemies, const std::vector<std::string>& followed);
    const protocol::FriendData* getEnemyByUid(std::string_view uid) const;

private:
    FriendsData() = default;
};
