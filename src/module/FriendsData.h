#pragma once

#include "net/social.h"
#include "runtime/Dispatcher.h"

/// Friends, enemies, the enemies that the player follows, and whom he has searched for.
class FriendsData : public rt::Dispatcher {
public:
    /// A friend was given up; a followed enemy was let go; other players were found.
    static constexpr std::string_view FRIEND_GONE = "friendGone", FOLLOWED_GONE = "followedGone",
                                      FOUND = "found";

    using People = std::vector<protocol::FriendData>;
    /// What the player can ask for, as `WebManager::callSceAddFriend` takes it.
    enum Action { BEFRIEND, UNFRIEND, FOLLOW, UNFOLLOW };

    static FriendsData& gi();

    People friendList, enemyList, attentionList;
    /// The last search's results, without the players in the other lists.
    People search;

    /// Followed enemies leave the list of enemies.
    void setFriendList(People friends, People enemies, const std::vector<std::string>& followed);
    void searchFriend(People found);

    // The server has agreed.
    void addFriend(std::string_view uid, std::string_view name = {}, int level = 0);
    void delFriend(std::string_view uid);
    /// An enemy is followed from now on.
    void addAttention(std::string_view uid);
    /// He is no longer followed, and comes back among the enemies with the server's next list.
    void delAttention(std::string_view uid);

    const protocol::FriendData* getFriendFromSearch(std::string_view uid) const;
    /// None for a followed enemy.
    const protocol::FriendData* getEnemyByUid(std::string_view uid) const;

private:
    FriendsData() = default;
};
