/*
 * Builds an edition from JSON files and holds the one in use. `read` lays the named file over the
 * default one and converts the result; `use` stores it and copies a part into `GameData`, while
 * EditionDocument answers from the stored edition. Values that stand in both places have to be
 * changed together, as `useServer` does with the web address.
 */
#include "app/Edition.h"

#include "app/GameData.h"
#include "runtime/Files.h"
#include "runtime/Report.h"
#include "util/Json.h"

// The member names are the JSON keys. A missing key keeps the default from the struct, and a
// member that is not listed here is not read from the file. Store comes first because Edition
// contains one.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Edition::Store, userId, userName, token, refusals)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Edition, plaType, adapter, platformName, version, dataURL,
                                                lang, isPushNotification, canRegist, login, loader, flags,
                                                serverHost, webURL, server, serverPort, markURL, fanPage,
                                                moreGames, supportPhone, supportMail, TW, QUDAO,
                                                needLoadAssetZip, payFn, realCharge, debug, GMmode,
                                                passwordSalt, tokenSuffix, gmSecret, gmServers,
                                                analyticsKeyIos, analyticsKeyAndroid, debugDeviceId, store)

namespace {

std::optional<nlohmann::json> fileOf(std::string_view name) {
    const auto text = rt::Files::read("assets/editions/" + std::string(name) + ".json");
    if (!text) return {};
    auto json = parseJson(*text);
    if (!json.is_object()) return {};
    return json;
}

std::optional<Edition> read(std::string_view name) {
    auto base = fileOf("default");
    const auto own = fileOf(name);
    if (!base || !own) return {};
    // Objects are merged key by key, but arrays are replaced whole: own flags ["a"] over ["b",
    // "c"] leave just ["a"]. A null removes the key, so that the struct's default applies.
    base->merge_patch(*own);
    try {
        // One value of the wrong type throws, and the whole edition is refused.
        return base->get<Edition>();
    } catch (const nlohmann::json::exception&) {
        return {};
    }
}

// `dataURL` and `lang` are not copied here; the constructor of Platform_360 takes them over.
void handOver(const Edition& edition) {
    GameData::webURL = edition.webURL;
    GameData::markURL = edition.markURL;
    GameData::FACEBOOKHOMEPAGE = edition.fanPage;
    GameData::server = edition.server;
    GameData::serverPort = edition.serverPort;
    GameData::TW = edition.TW;
    GameData::QUDAO = edition.QUDAO;
    GameData::needLoadAssetZip = edition.needLoadAssetZip;
    GameData::payFn = edition.payFn;
    GameData::realCharge = edition.realCharge;
    GameData::debug = edition.debug;
    GameData::GMmode = edition.GMmode;
}

Edition& current() {
    // Loaded at the first use, without `handOver`: until `use` succeeds, `GameData` does not get
    // the file's values from here.
    static Edition edition = [] {
        auto found = read("default");
        if (!found) rt::report("the default edition's file is missing or broken");
        return found.value_or(Edition{});
    }();
    return edition;
}

}  // namespace

const Edition& Edition::gi() { return current(); }

bool Edition::use(std::string_view name) {
    const auto found = read(name);
    if (!found) return false;
    // Overwritten in place: references from `gi` stay valid but show the new values.
    current() = *found;
    handOver(*found);
    return true;
}

void Edition::useServer(std::string_view base) {
    // Has to run before `serverHost` changes, since it finds the entries by the old address. Codes
    // that lead to other servers keep them.
    for (auto& [code, server] : current().gmServers)
        if (server == current().serverHost) server = base;
    current().serverHost = current().webURL = base;
    GameData::webURL = base;
}

std::string EditionDocument::platformName() const { return Edition::gi().platformName; }
std::string EditionDocument::lang() const { return GameData::lang; }
std::string EditionDocument::version() const { return Edition::gi().version; }
std::string EditionDocument::serverHost() const {
    // In GM mode a chosen server goes before the edition's.
    return GameData::GMmode && !GameData::gmServer.empty() ? GameData::gmServer : Edition::gi().serverHost;
}
bool EditionDocument::isPushNotification() const { return Edition::gi().isPushNotification; }
