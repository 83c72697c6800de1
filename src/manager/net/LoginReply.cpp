#include "manager/net/LoginReply.h"

#include <openssl/evp.h>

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

/// Numbers come as numbers or as texts.
std::optional<std::string> say(const json& object, const char* key) {
    const auto found = object.find(key);
    if (found == object.end() || !(found->is_string() || found->is_number())) return {};
    if (found->is_string()) return found->get<std::string>();
    // 3.0 is 3.
    if (found->is_number_float() && std::abs(found->get<double>()) < 1e9)
        return std::to_string(int(found->get<double>()));
    return found->dump();
}

std::optional<int> count(const json& object, const char* key) {
    const auto text = say(object, key);
    return text ? rt::onlyNumber(*text) : std::nullopt;
}

std::map<int, ServerEntry> serversIn(std::string_view list) {
    std::map<int, ServerEntry> servers;
    for (const std::string& entry : split(list, ',')) {
        const std::vector<std::string> fields = split(entry, ':');
        const auto id = rt::onlyNumber(fields[0]);
        if (fields.size() < 3 || !id || *id < 0) continue;
        servers[*id] = {.id = *id, .name = fields[1], .isNew = rt::onlyNumber(fields[2]) == 3};
    }
    return servers;
}

bool testing() { return GameData::GMmode && !GameData::gmServer.empty(); }

std::string networkTrouble() { return Locales::Get("网络连接出现问题，请重试"); }

std::string md5(std::string_view salted) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> bytes;
    unsigned size = 0;
    EVP_Digest(salted.data(), salted.size(), bytes.data(), &size, EVP_md5(), nullptr);
    std::string digits;
    for (const unsigned char byte : std::span(bytes).first(size)) {
        digits += "0123456789abcdef"[byte >> 4];
        digits += "0123456789abcdef"[byte & 15];
    }
    return digits;
}

}  // namespace

std::string ServerEntry::number() const { return Locales::Get("serverIndex", {{"v1", id + 1}}); }

std::optional<ServerInfo> ServerInfo::read(std::string_view reply, bool older) {
    const json object = parseJson(reply);
    if (!object.is_object() || object.contains("code")) return {};
    ServerInfo info;
    info.version = count(object, "version").value_or(0);
    info.webURL = say(object, "sourceurl").value_or(say(object, "weburl").value_or(""));
    info.appURL = say(object, "appurl").value_or("");
    info.markURL = say(object, "markURL");
    info.canMark = count(object, "canMark");
    info.isExist = count(object, "isExist") == 1;
    std::string list = say(object, "server").value_or("");
    if (older) list.resize(list.rfind(',') + 1);
    info.servers = serversIn(list);
    info.lastServerId = count(object, "lastServerId").value_or(0);
    return info;
}

const ServerEntry* ServerInfo::server(int id) const {
    if (servers.empty()) return nullptr;
    const auto found = servers.find(id);
    return found == servers.end() ? &servers.begin()->second : &found->second;
}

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
    const std::string why = say(object, "msg").value_or("");
    AccountReply read{.success = say(object, "flag") == "success",
                      .userName = say(object, "userName").value_or(""),
                      .credential = say(object, "passWord").value_or("")};
    if (!read.success && !why.empty()) read.message = Locales::Get(why);
    return read;
}

std::optional<EnterReply> EnterReply::read(std::string_view reply) {
    std::vector<std::string> fields = split(reply, ',');
    if (fields.size() < 3) return {};
    fields.resize(std::max<size_t>(fields.size(), 7));
    const int port = rt::onlyNumber(fields[2]).value_or(0);
    if (fields[1].empty() || port < 1 || port > 65535) return {};
    if (!testing() && (fields[3].empty() || fields[4].empty())) return {};
    return EnterReply{.onlyId = fields[0],
                      .server = fields[1],
                      .port = port,
                      .uid = fields[3],
                      .secret = fields[4],
                      .isNewer = !fields[5].empty(),
                      .guestName = fields[6]};
}

std::string EnterReply::fault(std::string_view reply) {
    if (isNetworkFailure(reply)) return networkTrouble();
    // Half an answer, or a page that some machine on the way has sent, says nothing to the player.
    const bool readable = !reply.empty() && reply.size() < 200 && reply.find('<') == reply.npos &&
                          std::ranges::count(reply, ',') < 2;
    return Locales::Get(readable ? reply : "进入游戏出错");
}

void EnterReply::use() const {
    GameData::onlyId = onlyId;
    GameData::server = server;
    GameData::serverPort = port;
    GameData::uid = testing() ? GameData::gmUid : uid;
    GameData::secret = testing() ? Edition::gi().gmSecret : secret;
    GameData::isNewer = isNewer;
}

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

std::string deviceId() {
    const auto address = NetWorkManager::gi().getMac();
    return address ? *address : ConfigManager::getUid();
}

std::vector<std::pair<std::string, std::string>> enterGameArgs() {
    const ConfigManager::LoginInfo login = ConfigManager::getUserLoginInfo();
    return {{"userName", login.username.value_or("")},
            {"pass", login.password.value_or("")},
            {"way", login.way.value_or("")},
            {"serverId", GameData::serverId},
            {"deviceId", deviceId()},
            {"qudao", Edition::gi().adapter},
            {"os", rt::Device::gi().system()}};
}
