#pragma once

/// A player of the game among the channel user's friends.
struct PlatformFriend {
    /// On the channel, and in the game.
    std::string id, gid;
    /// Address of a picture; "" when unknown.
    std::string pic = {};

    /// From a JSON array in Base64; what can't be read gives no friends.
    static std::vector<PlatformFriend> listIn(std::string_view encoded);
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

    // Not called by the game.
    /// How the channel makes a picture's address from a user's id.
    std::function<std::string(std::string_view id)> platGetPhotoFn, createPlatPicUrl;
    std::string getPlatPhotoUrl(std::string_view id) const {
        return platGetPhotoFn ? platGetPhotoFn(id) : "";
    }
    std::string getPlatHeadPicUrl(std::string_view id) const {
        return createPlatPicUrl ? createPlatPicUrl(id) : "";
    }
};
