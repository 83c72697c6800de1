/*
 * Turns the web server's texts into `ServerInfo`, `AccountReply` and `EnterReply`, and builds the
 * arguments for asking it. Each `read` only parses; `ServerInfo::use` and `EnterReply::use` then
 * write the result into `GameData`, on which later steps such as `enterGameArgs` rely. The server
 * list and the account reply come as JSON, the entry as fields between commas. `LoginRoad` settles
 * where the login screens differ.
 */
#include "manager/net/LoginReply.h"

#include <openssl/evp.h>

#include "Tool/platform/PlatformManager.h"
#include "app/Edition.h"
#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/net/NetWorkInfo.h"
#include "runtime/Device.h"
#include "runtime/Numbers.h"
#include "util/Json.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

using nlohmann::json;

// None both for a missing key and for a text that is no number, so each caller picks its own
// default.
std::optional<int> count(const json& object, const char* key) {
    const auto text = wordAt(object, key);
    return text ? rt::onlyNumber(*text) : std::nullopt;
}

// Entries are parted by commas, their fields by colons: "0:Alpha:3,1:Beta:1" gives server 0, which
// is new, and server 1, which is not. When an id comes twice, the later entry replaces the
// earlier.
std::map<int, ServerEntry> serversIn(std::string_view list) {
    std::map<int, ServerEntry> servers;
    for (const std::string& entry : split(list, ',')) {
        const std::vector<std::string> fields = split(entry, ':');
        const auto id = rt::onlyNumber(fields[0]);
        if (fields.size() < 3 || !id || *id < 0) continue;
        // Only a 3 in the third field marks a new server; a field that is no number compares as
        // unequal and gives false.
        servers[*id] = {.fuwuqiId = *id, .name = fields[1], .isNew = rt::onlyNumber(fields[2]) == 3};
    }
    return servers;
}

// `onePublisher` lets the source address through only while `GameData::TW` is "ptlx"; `nobody`
// never does.
bool takesSource(LoginRoad::Source who) {
    return who == LoginRoad::Source::anybody ||
           (who == LoginRoad::Source::onePublisher && GameData::TW == "ptlx");
}

// Both are needed: the mode alone, without a server set for it, doesn't make a tester.
bool testing() { return GameData::GMmode && !GameData::gmServer.empty(); }

std::string networkTrouble() { return Locales::Get("网络连接出现问题，请重试"); }

std::string md5(std::string_view salted) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> bytes;
    unsigned size = 0;
    EVP_Digest(salted.data(), salted.size(), bytes.data(), &size, EVP_md5(), nullptr);
    std::string digits;
    // MD5 fills 16 bytes of the larger buffer, so only the first `size` are written out. Each
    // gives two digits, the high half first: 0x3f becomes "3f", and the whole has 32 digits.
    for (const unsigned char byte : std::span(bytes).first(size)) {
        digits += "0123456789abcdef"[byte >> 4];
        digits += "0123456789abcdef"[byte & 15];
    }
    return digits;
}

}  // namespace

std::string ServerEntry::number() const { return Locales::Get("serverIndex", {{"v1", fuwuqiId + 1}}); }

// An object with a "code" is a failure report and gives none. Single missing fields don't spoil
// the answer: they become 0, "" or, for `markURL` and `canMark`, stay unset so that `use` can tell
// them from given ones.
std::optional<ServerInfo> ServerInfo::read(std::string_view reply, const LoginRoad& road) {
    const json object = parseJson(reply);
    if (!object.is_object() || object.contains("code")) return {};
    ServerInfo info;
    info.version = count(object, "version").value_or(0);
    info.webURL = wordAt(object, "weburl").value_or("");
    // Without a "sourceurl" the usual address read just above stays.
    if (takesSource(road.source)) info.webURL = wordAt(object, "sourceurl").value_or(info.webURL);
    info.appURL = wordAt(object, "appurl").value_or("");
    info.markURL = wordAt(object, "markURL");
    info.canMark = count(object, "canMark");
    info.isExist = count(object, "isExist") == 1;
    std::string list = wordAt(object, "server").value_or("");
    // Cuts off what follows the last comma: "0:A:3,1:B" has it at index 5 and keeps six
    // characters, "0:A:3,". With no comma at all, `npos` + 1 wraps to 0 and the list becomes
    // empty.
    if (road.endsWithComma) list.resize(list.rfind(',') + 1);
    info.fuwuqiArray = serversIn(list);
    info.lastServerId = count(object, "lastServerId").value_or(0);
    return info;
}

// The map is sorted, so the first server is the one with the lowest id. The pointer leads into
// `fuwuqiArray` and lasts no longer than this object.
const ServerEntry* ServerInfo::server(int id) const {
    if (fuwuqiArray.empty()) return nullptr;
    const auto found = fuwuqiArray.find(id);
    return found == fuwuqiArray.end() ? &fuwuqiArray.begin()->second : &found->second;
}

// An empty `webURL` leaves the old one in place, while `appURL` is overwritten even by an empty
// one. `userIsExist` is only ever raised here, not taken back.
void ServerInfo::use() const {
    if (!webURL.empty()) GameData::webURL = webURL;
    GameData::appURL = appURL;
    GameData::markURL = markURL.value_or(GameData::markURL);
    GameData::canMark = canMark.value_or(GameData::canMark);
    if (isExist) GameData::userIsExist = true;
}

AccountReply AccountReply::read(std::string_view reply) {
    const json object = parseJson(reply);
    if (!object.is_object() || isNetworkFailure(reply)) return {.message = networkTrouble()};
    return {.success = wordAt(object, "flag") == "success",
            .userName = wordAt(object, "userName").value_or(""),
            .credential = wordAt(object, "passWord").value_or(""),
            .message = wordAt(object, "msg").value_or("")};
}

// The fields in order: only id, host, port, user id, secret, newcomer, last. The first three must
// be there; the others may be missing, though an empty user id or secret is refused unless a
// tester asks.
std::optional<EnterReply> EnterReply::read(std::string_view reply) {
    std::vector<std::string> fields = split(reply, ',');
    if (fields.size() < 3) return {};
    // Missing fields become empty strings, so the indexes up to 6 below exist even when only three
    // came.
    fields.resize(std::max<size_t>(fields.size(), 7));
    // A port that is no number becomes 0 and falls to the same range check as one out of bounds.
    const int port = rt::onlyNumber(fields[2]).value_or(0);
    if (fields[1].empty() || port < 1 || port > 65535) return {};
    if (!testing() && (fields[3].empty() || fields[4].empty())) return {};
    return EnterReply{.onlyId = fields[0],
                      .server = fields[1],
                      .port = port,
                      .uid = fields[3],
                      .secret = fields[4],
                      .isNewer = !fields[5].empty(),
                      .last = fields[6]};
}

// The server's own words are shown only if the road allows it and they look like a message: not
// empty, under 200 bytes, no "<" and fewer than two commas. "a,b,c" has two and counts as half an
// entry, so the general message appears.
std::string EnterReply::fault(std::string_view reply, const LoginRoad& road) {
    if (road.quotesRefusal && isNetworkFailure(reply)) return networkTrouble();
    // Half an answer, or a page that some machine on the way has sent, says nothing to the player.
    const bool readable = !reply.empty() && reply.size() < 200 && reply.find('<') == reply.npos &&
                          std::ranges::count(reply, ',') < 2;
    return Locales::Get(road.quotesRefusal && readable ? reply : "进入游戏出错");
}

// Testers replace just the user id and the secret; host, port and the rest come from the reply for
// them too.
void EnterReply::use() const {
    GameData::onlyId = onlyId;
    GameData::server = server;
    GameData::serverPort = port;
    GameData::uid = testing() ? GameData::gmUid : uid;
    GameData::secret = testing() ? Edition::gi().gmSecret : secret;
    GameData::isNewer = isNewer;
}

// Codes 101 to 103, both included, mean that no answer came. A text that is no JSON object, such
// as an entry with its commas, is not a failure in this sense.
bool isNetworkFailure(std::string_view reply) {
    const json object = parseJson(reply);
    if (!object.is_object()) return false;
    const auto code = count(object, "code");
    return code && *code >= 101 && *code <= 103;
}

std::string passwordDigest(std::string_view password) {
    return md5(std::string(password) + Edition::gi().passwordSalt);
}

std::string deviceToken(std::string_view id) { return md5(std::string(id) + Edition::gi().tokenSuffix); }

std::vector<std::pair<std::string, std::string>> wayArgs(const std::string& way, const std::string& openId) {
    return {{"way", way},
            {"openid", openId},
            {"token", deviceToken(openId)},
            {"os", rt::Device::gi().system()},
            {"deviceid", deviceId()}};
}

// The stored id serves wherever no hardware address is found, as on Apple's devices, where
// `getMac` gives none.
std::string deviceId() {
    const auto address = NetWorkManager::gi().getMac();
    return address ? *address : ConfigManager::getUid();
}

// `GameData::serverId` must be chosen before this is called. What the stored login lacks goes out
// as an empty value, so the first six names are present in every request; "qudao" joins them only
// on roads that name the channel.
std::vector<std::pair<std::string, std::string>> enterGameArgs(const LoginRoad& road) {
    const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
    std::vector<std::pair<std::string, std::string>> args{{"userName", login.username.value_or("")},
                                                          {"pass", login.password.value_or("")},
                                                          {"way", login.way.value_or("")},
                                                          {"serverId", GameData::serverId},
                                                          {"deviceId", deviceId()},
                                                          {"os", rt::Device::gi().system()}};
    if (road.namesChannel) args.emplace_back("qudao", PlatformManager::getInstance().getPlatName());
    return args;
}
