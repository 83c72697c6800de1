#pragma once

/// A player of the game among the channel user's friends.
struct PlatformFriend {
    /// On the channel, and in the game.
    std::string id, gid;
    /// Address of a picture; "" when unknown.
    std::string pic = {};
};

/// The channel user's social profile.
struct PlatformUserInfo {
    bool suportPlatHeadpic = false, suportPlatUsername = false, suportPlatFriendInfo = false;
    std::string platUserName, platOpenId, headPicUrl;
    /// Addresses of pictures by the channel's user id.
    std::map<std::string, std::string, std::less<>> tempFriends;
    std::vector<PlatformFriend> friendsArray;

    /// Keeps those who play, with their pictures.
    void setPlatFrieds(const std::vector<PlatformFriend>& friends);
};
