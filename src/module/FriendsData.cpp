#include "module/FriendsData.h"

#include "util/Lists.h"

FriendsData& FriendsData::gi() {
    static FriendsData data;
    return data;
}

void FriendsData::setFriendList(People friends, People enemies, const std::vector<std::string>& followed) {
    friendList = std::move(friends);
    enemyList = std::move(enemies);
    attentionList.clear();
    for (const std::string& uid : followed) {
        const protocol::FriendData* enemy = getEnemyByUid(uid);
        if (!enemy) continue;
        attentionList.push_back(*enemy);
        enemyList.erase(enemyList.begin() + (enemy - enemyList.data()));
    }
}

const protocol::FriendData* FriendsData::getEnemyByUid(std::string_view uid) const {
    return firstWith(enemyList, &protocol::FriendData::uid, uid);
}
