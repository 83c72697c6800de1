/*
 * Brings the data up to date and then loads the tables, in a chain where the end of one step
 * starts the next: version file, updates, package, tables, and at last the caller's callback.
 * Trouble with the version file or the package doesn't stop the chain, which goes on with what the
 * device has. A table that can't be loaded does stop it, and the player may retry or quit.
 */
#include "manager/DataLoader.h"

#include "Tool/Zip.h"
#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/UpdateManager.h"
#include "manager/WindowManager.h"
#include "manager/net/LoginReply.h"
#include "runtime/Device.h"
#include "runtime/Screen.h"
#include "runtime/Stage.h"
#include "util/CheckBanWords.h"
#include "util/ConfigData.h"
#include "util/Downloads.h"
#include "util/HttpRequest.h"
#include "util/Locales.h"

void DataLoader::load(std::function<void()> done) {
    done_ = std::move(done);
    WindowManager::gi().showWaiting();
    // No cache on the way answers an address that is always new.
    HttpRequest::getInstance().requestWeb_Get(*this, GameData::webURL + GameData::dataURL + "version.txt",
                                              {{"rand", std::to_string(rt::Device::gi().time())}},
                                              [this](const std::string& reply) { update(reply); });
}

void DataLoader::update(const std::string& versionFile) {
    const auto versions = isNetworkFailure(versionFile) ? std::nullopt : UpdateManager::read(versionFile);
    if (!versions) return loadPackage();
    UpdateManager& updates = UpdateManager::getInstance();
    // Registered before the update starts, so that an end told during the call isn't missed.
    updates.once(UpdateManager::UPDATE_COMPLETE, *this, [this] { loadPackage(); });
    updates.setUpdateData(*versions);
}

std::string DataLoader::packageDue() const {
    using enum LoginRoad::Package;
    // Both must hold: after a failed load the flag is false, and after an update of the
    // application the saved number is too low. Either makes the package due again.
    const bool installed =
        ConfigManager::isLoadedRemoteAssets() && ConfigManager::version() >= GameData::appVersion();
    if (package_ == never || !GameData::needLoadAssetZip || installed) return {};
    return package_ == localInDebug && GameData::debug ? "localAssets/assets.zip" : "assets/assets.zip";
}

void DataLoader::loadPackage() {
    const std::string path = packageDue();
    if (path.empty()) return loadTables();
    const auto package = std::make_shared<Zip>();
    // Holds a bare pointer, since a shared one inside the package's own listeners would keep it
    // alive for good.
    const auto ended = [this, zip = package.get()](bool whole) {
        // Detaching may drop the last owner while the package is still telling its event; this
        // keeps it until the handler ends.
        const auto kept = zip->shared_from_this();
        zip->detach();
        ConfigManager::setLoadedRemoteAssets(whole);
        loadTables();
    };
    package->on(Zip::ZIPLOADOVER, *this, [ended] { ended(true); });
    package->on(Zip::ZIPLOADFAILED, *this, [ended] { ended(false); });
    // The stage owns the package once this function has returned.
    rt::Stage::gi().add(package);
    package->loadZip(GameData::webURL + path);
}

void DataLoader::loadTables() {
    // Must come after `packageDue`, which compares the number saved before.
    if (package_ != LoginRoad::Package::never) ConfigManager::version(GameData::appVersion());
    const std::string_view lacking = ConfigData::load(GameData::dataURL, Downloads::read);
    if (!lacking.empty()) return broken(lacking);
    CheckBanWords::setWords(GameData::dataURL + "badwords.txt");
    // Emptied before the call, so it runs once and may itself start another load. When a table is
    // lacking it stays in place for the retry.
    if (const auto done = std::exchange(done_, {})) done();
}

// A retry repeats the loading of the tables alone and downloads nothing here.
void DataLoader::broken(std::string_view file) {
    WindowManager::gi().hideWaiting();
    WindowManager::gi().openAlertWindow(
        {.text = Locales::Get("游戏数据已损坏，请重新安装游戏") + "\n" + std::string(file),
         .onRight = [this] { loadTables(); },
         .right = Locales::Get("重试"),
         .onLeft = [] { rt::Screen::gi().quit(); },
         .left = Locales::Get("退出")});
}
