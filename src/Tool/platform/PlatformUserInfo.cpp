/*
 * Decodes the friends a channel sends into records, then keeps those with a game id and gives each
 * the picture already known for its channel id.
 */
#include "Tool/platform/PlatformUserInfo.h"

#include <openssl/evp.h>

#include "util/Json.h"

namespace {

std::string fromBase64(std::string_view text) {
    // Four characters become three bytes, and the spare three cover the rounding: "W10=" gets 6
    // bytes and decodes to "[]" plus one zero.
    std::string bytes(text.size() / 4 * 3 + 3, '\0');
    // Text that is not valid Base64 gives -1, which the next line turns into an empty string.
    const int size = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                                     reinterpret_cast<const unsigned char*>(text.data()), int(text.size()));
    bytes.resize(size_t(std::max(size, 0)));
    // What fills up the last group decodes as zeros.
    while (bytes.ends_with('\0')) bytes.pop_back();
    return bytes;
}

}  // namespace

std::vector<PlatformFriend> PlatformFriend::listIn(std::string_view encoded) {
    std::vector<PlatformFriend> friends;
    const auto list = parseJson(fromBase64(encoded));
    if (!list.is_array()) return friends;
    for (const auto& entry : list)
        friends.push_back({wordAt(entry, "id").value_or(""), wordAt(entry, "gid").value_or("")});
    return friends;
}

void PlatformUserInfo::setPlatFrieds(const std::vector<PlatformFriend>& friends) {
    friendsArray.clear();
    // Each friend is copied, because the picture is filled in here while the caller's list stays
    // as it was.
    for (PlatformFriend one : friends) {
        if (one.gid.empty()) continue;
        if (const auto known = tempFriends.find(one.id); known != tempFriends.end()) one.pic = known->second;
        friendsArray.push_back(std::move(one));
    }
}
