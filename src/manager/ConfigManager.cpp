/*
 * Keeps the settings in one JSON object in memory, which `setup` fills from a file and `flush`
 * writes back whole. `setup` has to come first, because it replaces that object. Reading treats a
 * missing value and one of the wrong type alike, and the getters put their defaults in its place.
 * The login credential stays out of the JSON: it goes to the key store, with a copy in memory for
 * the current run.
 */
#include "manager/ConfigManager.h"

#include <random>

#include "app/Edition.h"
#include "app/GameData.h"
#include "manager/SoundManager.h"
#include "manager/net/NetWorkInfo.h"
#include "runtime/Device.h"
#include "runtime/Files.h"
#include "runtime/KeyStore.h"
#include "runtime/Report.h"
#include "util/Json.h"

namespace {

using Json = nlohmann::json;

constexpr std::string_view file = "app-storage:/brimvale.json";
const std::string credentialName = "password";

Json store = Json::object();
/// A file that is there but can't be read may hold a guest's only login: it is not written over.
bool inMemoryOnly = false;
/// The login of this run, which holds even when the device could not keep it.
std::optional<std::string> credentialOfRun;

// A value of another type makes the library throw, which here counts as absent: a text under
// "music" leaves the music at its default, on.
template <class T>
std::optional<T> get(std::string_view key) {
    const auto found = store.find(key);
    if (found == store.end()) return {};
    try {
        return found->get<T>();
    } catch (const Json::exception&) {
        return {};
    }
}

// Once `inMemoryOnly` is set, changes last until the end of the run and the file stays as it was.
void flush() {
    if (!inMemoryOnly) rt::Files::write(file, jsonText(store, 1));
}

template <class T>
void set(const char* key, const T& value) {
    store[key] = value;
    flush();
}

}  // namespace

void ConfigManager::setup() {
    const std::optional<std::string> text = rt::Files::read(file);
    // Tells two failures apart: a file that doesn't exist is a first run and may be written, while
    // one that exists but can't be read must be left alone.
    inMemoryOnly = !text && rt::Files::exists(file);
    if (inMemoryOnly) rt::report("the settings can't be read, and are left alone");
    credentialOfRun.reset();
    store = parseJson(text.value_or("{}"));
    // Assigning by key needs an object; on an array, for instance, it would throw.
    if (!store.is_object()) store = Json::object();
}

// After an unreadable file this empties only the memory and the key store, since `flush` still
// holds back.
void ConfigManager::clear() {
    rt::KeyStore::remove(credentialName);
    credentialOfRun.reset();
    store = Json::object();
    flush();
}

ConfigManager::LoginInfo ConfigManager::getUserLoginInfo() {
    LoginInfo info{get<std::string>("username"), {}, get<std::string>("way")};
    // The copy of this run goes before the key store. A username without any credential gives an
    // empty password, not an absent one.
    if (info.username)
        info.password = credentialOfRun ? *credentialOfRun : rt::KeyStore::get(credentialName).value_or("");
    return info;
}

void ConfigManager::setUserLoginInfo(const std::string& username, const std::string& credential,
                                     const std::string& way) {
    // An empty credential removes the stored one, so that an old one can't be paired with the new
    // username.
    credential.empty() ? rt::KeyStore::remove(credentialName) : rt::KeyStore::set(credentialName, credential);
    credentialOfRun = credential;
    // Not written by itself: the `set` that follows writes username and way together.
    store["username"] = username;
    set("way", way);
}

std::string ConfigManager::getUid(bool renew) {
    if (const auto stored = get<std::string>("uid"); stored && !renew) return *stored;
    // The hardware address serves only for a first id. For a renewal it would give the same value
    // again, so an id is made instead.
    const auto address = renew ? std::nullopt : NetWorkManager::gi().getMac();
    const std::string uid = address ? *address : madeId();
    set("uid", uid);
    return uid;
}

// Joins the parts of the UTC time without padding, with months counted from 0, and appends a
// random number. 5 March, 07:08:09 with a remainder of 12 gives "2578912" before the random part.
std::string ConfigManager::madeId() {
    const int64_t now = rt::Device::gi().time();
    const std::tm utc = rt::Device::utc(now);
    std::string id;
    for (const int64_t part : {int64_t(utc.tm_mon), int64_t(utc.tm_mday), int64_t(utc.tm_hour),
                               int64_t(utc.tm_min), int64_t(utc.tm_sec), now % 1000})
        id += std::to_string(part);
    std::random_device random;
    return id + std::to_string(std::uniform_int_distribution(0, 1'000'000'000)(random));
}

void ConfigManager::setUid(const std::string& id) { set("uid", id); }

// A stored id that is empty counts as none, and the hardware address takes its place without being
// saved. The result is empty when there is neither.
std::string ConfigManager::getDeviceOpenId() {
    if (GameData::debug) return Edition::gi().debugDeviceId;
    const std::string stored = get<std::string>("openid").value_or("");
    return stored.empty() ? NetWorkInfoManager::getInstance().getMac().value_or("") : stored;
}

void ConfigManager::saveOpenId(const std::string& id) { set("openid", id); }
std::string ConfigManager::getFbID() { return get<std::string>("fbid").value_or(""); }
void ConfigManager::setFbID(const std::string& id) { set("fbid", id); }

bool ConfigManager::getMusic() { return get<bool>("music").value_or(true); }
void ConfigManager::setMusic(bool on) {
    set("music", on);
    // Saving alone would change nothing until the setting is read again; this applies it to the
    // running game.
    SoundManager::getInstance().music(on);
}
bool ConfigManager::getSound() { return get<bool>("sound").value_or(true); }
void ConfigManager::setSound(bool on) {
    set("sound", on);
    SoundManager::getInstance().sfxSound(on);
}

int ConfigManager::version() { return get<int>("version").value_or(0); }
void ConfigManager::version(int number) { set("version", number); }

// Checks the types itself, because the versions lie one level deeper than `get` looks. Anything
// malformed gives 0, like a file without an entry.
int ConfigManager::getFileVersion(const std::string& path) {
    const auto versions = store.find("fileVersions");
    if (versions == store.end() || !versions->is_object()) return 0;
    const auto found = versions->find(path);
    return found != versions->end() && found->is_number_integer() ? found->get<int>() : 0;
}
void ConfigManager::setFileVersion(const std::string& path, int version) {
    // Creates a null entry when there is none, which the next line turns into an object.
    Json& versions = store["fileVersions"];
    if (!versions.is_object()) versions = Json::object();
    versions[path] = version;
}

std::optional<std::vector<std::string>> ConfigManager::getNeedLoad() {
    return get<std::vector<std::string>>("needLoad");
}
void ConfigManager::setNeedLoad(const std::vector<std::string>& paths) { set("needLoad", paths); }

// Absent counts as not loaded, so `DataLoader::packageDue` can't take the package for installed on
// a first run.
bool ConfigManager::isLoadedRemoteAssets() { return get<bool>("isLoadedRemoteAssets").value_or(false); }
void ConfigManager::setLoadedRemoteAssets(bool on) { set("isLoadedRemoteAssets", on); }
int ConfigManager::remoteAssetsIndex() { return get<int>("remoteAssetsIndex").value_or(0); }
void ConfigManager::remoteAssetsIndex(int index) { set("remoteAssetsIndex", index); }
