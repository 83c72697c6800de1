/*
 * Brings the text files up to the versions the server lists. The server's list is compared with
 * the packaged versions and the downloaded copies; what is newer is loaded a few files at a time,
 * then handed to the asset manager to be saved. A file's version is recorded only once its save
 * has succeeded, so an interrupted or failed file is still due next time. Completion is told in
 * any case, also when nothing was due or some files failed.
 */
#include "manager/UpdateManager.h"

#include "app/GameData.h"
#include "manager/AssetManager.h"
#include "manager/ConfigManager.h"
#include "manager/WindowManager.h"
#include "runtime/Clock.h"
#include "runtime/Device.h"
#include "runtime/Files.h"
#include "runtime/Numbers.h"
#include "runtime/Report.h"
#include "runtime/TextField.h"
#include "util/Downloads.h"
#include "util/Json.h"
#include "util/Locales.h"

namespace {

constexpr int atOnce = 3;

}  // namespace

UpdateManager& UpdateManager::getInstance() {
    static UpdateManager manager;
    return manager;
}

UpdateManager::UpdateManager() {
    AssetManager::getInstance().on(AssetManager::SAVED, *this, [this] {
        // Saves that do not belong to an update raise this event too; the flag keeps them from
        // ending one.
        if (updating) finish();
    });
    rt::Clock::gi().eachFrame(*this, [this](double) {
        if (panel_) showProgress();
    });
}

std::optional<UpdateManager::Versions> UpdateManager::read(std::string_view versionFile) {
    const auto json = parseJson(versionFile);
    if (!json.is_object()) return {};
    Versions versions;
    for (const auto& [path, version] : json.items()) {
        int number = 0;
        // The limit keeps the conversion within an int: 5e12 becomes 2000000000. Values that are
        // neither number nor text count as 0, which is never newer than a local file.
        if (version.is_number())
            number = int(std::clamp(version.get<double>(), 0.0, 2e9));
        else if (const auto* text = version.get_ptr<const std::string*>())
            number = rt::leadingNumber(*text);
        versions[path] = number;
    }
    return versions;
}

void UpdateManager::setUpdateData(const Versions& server) {
    server_ = server;
    if (!packaged_) {
        packaged_ = read(rt::Files::read(GameData::dataURL + "version.txt").value_or("{}"));
        if (!packaged_) rt::report("the packaged version file is broken");
        // `check` and `localVersion` dereference this, so it must hold a value; with an empty
        // list, files without a downloaded copy count as version 0.
        if (!packaged_) packaged_ = Versions{};
    }
    check();
}

int UpdateManager::localVersion(const std::string& path) const {
    // A recorded version counts only while its copy is there.
    const int own = Downloads::has(path) ? ConfigManager::getFileVersion(path) : 0;
    const auto found = packaged_->find(path);
    // Packaged 5 and recorded 7 give 7 while the copy exists, and 5 once it is gone.
    return found == packaged_->end() ? own : std::max(own, found->second);
}

void UpdateManager::check() {
    // A copy no newer than the packaged file is removed, for example recorded 7 against packaged
    // 8. This has to precede the comparison below, which asks whether the copy exists.
    for (const auto& [path, version] : *packaged_)
        if (version >= ConfigManager::getFileVersion(path)) Downloads::remove(path);

    const auto newer = [&](const std::string& path) {
        const auto listed = server_.find(path);
        return listed != server_.end() && path.find(".txt") != path.npos &&
               localVersion(path) < listed->second;
    };
    // Files left over from an earlier run come first, unless the server no longer lists them or
    // they are up to date.
    pending_ = ConfigManager::getNeedLoad().value_or(std::vector<std::string>{});
    std::erase_if(pending_, [&](const std::string& path) { return !newer(path); });
    for (const auto& [path, version] : server_)
        if (newer(path) && std::ranges::find(pending_, path) == pending_.end()) pending_.push_back(path);
    std::erase_if(pending_, [](const std::string& path) {
        const bool refused = !Downloads::mayHold(path);
        if (refused) rt::report("no place for a download: " + path);
        return refused;
    });
    ConfigManager::setNeedLoad(pending_);
    AssetManager::getInstance().startSave();

    if (pending_.empty()) return tell(UPDATE_COMPLETE);
    // The replies refer to the items by reference, so running calls must end before the items are
    // destroyed. For the same reason the list is complete before the first load.
    for (const Item& item : items_) rt::Http::gi().cancel(item.call);
    items_.clear();
    for (const std::string& path : pending_) items_.push_back({.path = path});
    started_ = rt::Clock::gi().now();
    showPanel();
    loadMore();
}

void UpdateManager::loadMore() {
    int running = 0;
    for (Item& item : items_) {
        if (!item.ended && !item.call && running < atOnce) load(item);
        // Waiting files count as well, so 0 means that all have ended. With five files the first
        // pass starts three; when one ends, the next pass counts two and starts the fourth.
        running += !item.ended;
    }
    if (running == 0) store();
}

void UpdateManager::load(Item& item) {
    item.triesLeft--;
    // The changing value gives the request a new address, so that a cached reply does not answer
    // it.
    const std::string now = std::to_string(rt::Device::gi().time());
    item.call = rt::Http::gi().send(
        *this, {.url = GameData::webURL + item.path,
                .variables = {{"rand", now}},
                .onEnd = [this, &item](const rt::Http::Reply& reply) { arrived(item, reply); }});
}

void UpdateManager::arrived(Item& item, const rt::Http::Reply& reply) {
    // A retry starts directly and keeps its place among the running loads.
    if (!reply.ok() && item.triesLeft > 0) return load(item);
    item.ended = true;
    item.loaded = reply.body.size();
    if (reply.ok())
        item.bytes = reply.body;
    else
        rt::report("could not load " + item.path);
    // A file given up on has no bytes: `store` skips it, and it stays in `pending_` and on the
    // stored list.
    loadMore();
}

void UpdateManager::store() {
    auto& assets = AssetManager::getInstance();
    for (Item& item : items_) {
        if (!item.bytes) continue;
        updating = true;
        // The callback takes a copy of the path, because `finish` clears the items.
        assets.filePool.push_back({item.path, std::move(*item.bytes), [this, path = item.path](bool done) {
                                       if (!done) return;
                                       ConfigManager::setFileVersion(path, server_[path]);
                                       std::erase(pending_, path);
                                       ConfigManager::setNeedLoad(pending_);
                                   }});
    }
    // With nothing to save there is no save to wait for, so the update ends here.
    updating ? assets.startSave() : finish();
}

void UpdateManager::finish() {
    updating = false;
    items_.clear();
    if (panel_) WindowManager::gi().close(*panel_);
    panel_.reset();
    tell(UPDATE_COMPLETE);
}

void UpdateManager::showPanel() {
    if (panel_ || !rt::Clip::exists("update_progress")) return;
    panel_ = rt::Clip::create("update_progress");
    panel_->name = "update_progress";
    panel_->setScale(std::min(GameData::scaleX, 1.0));
    // The bar shows only through its mask, whose width `showProgress` sets.
    panel_->child("bar").setMask(panel_->child("barMask").shared_from_this());
    panel_->child<rt::TextField>("progress").setText(Locales::Get("更新配置文件中..."));
    showProgress();
    WindowManager::gi().addWindow(panel_);
}

void UpdateManager::showProgress() {
    size_t loaded = 0;
    double share = 0;
    for (const Item& item : items_) {
        const auto now = rt::Http::gi().progress(item.call);
        loaded += item.ended ? item.loaded : now.loaded;
        // An ended file counts as 1, even a failed one, and a file of unknown size as 0. One ended
        // and one half loaded out of four give 1.5 / 4 = 0.375.
        share += item.ended ? 1 : now.total ? double(now.loaded) / double(now.total) : 0;
    }
    const double milliseconds = (rt::Clock::gi().now() - started_) * 1000;
    // Bytes per millisecond equal kilobytes per second: 12345 bytes in 1000 ms give 123 tenths,
    // shown as 12.3.
    const int tenths = milliseconds > 0 ? int(double(loaded) / milliseconds * 10) : 0;
    panel_->child<rt::TextField>("speed").setText(std::to_string(tenths / 10) + "." +
                                                  std::to_string(tenths % 10) + "Kb/s");
    panel_->child("barMask").setScaleX(items_.empty() ? 0 : share / double(items_.size()));
}
