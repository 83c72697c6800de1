/*
 * Keeps the player's friends, enemies, followed enemies and latest search results as separate
 * lists. A player who is followed moves from the enemies to the followed, so the enemies must be
 * there first. Searches leave out players who are already in one of the three lists, and new
 * friends are filled in from the search results where possible.
 */
#include "module/FriendsData.h"

#include "util/Lists.h"

namespace {

/// Takes the first player with this id out of the list.
std::optional<protocol::FriendData> taken(FriendsData::People& people, std::string_view uid) {
    protocol::FriendData* found = firstWith(people, &protocol::FriendData::uid, uid);
    if (!found) return {};
    // Moved out before the erase, which shifts the later players and would leave the pointer on
    // another one.
    protocol::FriendData player = std::move(*found);
    people.erase(people.begin() + (found - people.data()));
    return player;
}

}  // namespace

FriendsData& FriendsData::gi() {
    static FriendsData data;
    return data;
}

void FriendsData::setFriendList(People friends, People enemies, const std::vector<std::string>& followed) {
    friendList = std::move(friends);
    enemyList = std::move(enemies);
    // Both lists are set anew before the loop, because `addAttention` takes each followed player
    // out of `enemyList`. An id that isn't among the enemies is skipped.
    attentionList.clear();
    for (const std::string& uid : followed) addAttention(uid);
}

void FriendsData::searchFriend(People found) {
    // Works on the new results before they are stored, so that `search` never holds the players
    // removed here.
    for (const People* known : {&friendList, &enemyList, &attentionList})
        for (const protocol::FriendData& player : *known) taken(found, player.uid);
    search = std::move(found);
    tell(FOUND);
}

void FriendsData::addFriend(std::string_view uid, std::string_view name, int level) {
    // Copies the full record, and the player stays in `search`. Otherwise only the id, name and
    // level are known, and the other fields keep their defaults.
    if (const protocol::FriendData* found = getFriendFromSearch(uid)) return friendList.push_back(*found);
    protocol::FriendData& player = friendList.emplace_back();
    player.uid = uid;
    player.name = name;
    player.level = level;
}

void FriendsData::delFriend(std::string_view uid) {
    // An unknown id removes nothing, but the event is told anyway.
    taken(friendList, uid);
    tell(FRIEND_GONE);
}

void FriendsData::addAttention(std::string_view uid) {
    if (auto enemy = taken(enemyList, uid)) attentionList.push_back(std::move(*enemy));
}

void FriendsData::delAttention(std::string_view uid) {
    // The player leaves the list for good and is not put back among the enemies.
    taken(attentionList, uid);
    tell(FOLLOWED_GONE);
}

const protocol::FriendData* FriendsData::getFriendFromSearch(std::string_view uid) const {
    // Null if absent; the pointer lasts only until the next search replaces the list.
    return firstWith(search, &protocol::FriendData::uid, uid);
}

const protocol::FriendData* FriendsData::getEnemyByUid(std::string_view uid) const {
    // Followed players are not found here, as they have left this list.
    return firstWith(enemyList, &protocol::FriendData::uid, uid);
}
