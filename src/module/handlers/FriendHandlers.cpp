/*
 * Passes the result of a player search and the changes of friendship and following to FriendsData.
 * One reply serves all four changes, and its type selects the method.
 */
#include "module/FriendsData.h"
#include "net/PkgMap.h"
#include "net/social.h"

using namespace protocol;

namespace {

void SseAddFriendHandler(const SseAddFriend& reply) {
    FriendsData& friends = FriendsData::gi();
    const std::string uid = reply.uid;
    switch (reply.type) {
        case FriendsData::BEFRIEND:
            // Only a new friend needs a name and level; the other changes work by uid alone.
            return friends.addFriend(uid, reply.name, reply.level);
        case FriendsData::UNFRIEND:
            return friends.delFriend(uid);
        case FriendsData::FOLLOW:
            return friends.addAttention(uid);
        case FriendsData::UNFOLLOW:
            return friends.delAttention(uid);
        // An unknown type changes nothing.
        default:
            return;
    }
}

}  // namespace

void registerFriendHandlers(PkgMap& replies) {
    replies.on<SseFriendSearch>(
        [](SseFriendSearch& reply) { FriendsData::gi().searchFriend(std::move(reply.friend_)); });
    replies.on<SseAddFriend>(SseAddFriendHandler);
}
