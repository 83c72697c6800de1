/*
 * Downloads a package and unpacks it while it is still arriving. The reply's bytes go into the
 * archive reader, and each step takes at most one entry out, shows the progress and writes the
 * entry. Problems only set a flag on the way; when nothing is left to take and the download has
 * ended, broken or gone silent, the flag decides which of the two events is told.
 */
#include "Tool/Zip.h"

#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/SoundManager.h"
#include "runtime/Clock.h"
#include "runtime/Stage.h"
#include "runtime/TextField.h"
#include "util/Downloads.h"
#include "util/showTip.h"

namespace {

/// A line that has been silent for so long is dead.
constexpr double patience = 60;
// So long a timeout lets a slow download go on as long as it keeps moving; silence is measured in
// step instead.
constexpr double wholeDay = 24 * 3600;
constexpr size_t largestPackage = rt::ArchiveReader::Limits{}.sum;

// Only an estimate for the progress bar; nothing is refused for having more or fewer entries.
int expectedEntries() { return GameData::TW == "ptlx" || GameData::TW == "orvix" ? 400 : 700; }

}  // namespace

Zip::Zip() : panel_(rt::Clip::create("remoteLoading")) {
    name = "Zip";
    add(panel_);
    for (const char* text : {"num_tf", "num_tf1", "total_tf", "total_tf1"})
        panel_->child(text).setVisible(false);
    rt::Node& mask = panel_->child("loadMc.mask1");
    // The full width must be kept before the mask is closed, since show takes its share of it.
    maskWidth_ = mask.width();
    mask.setWidth(0);
    panel_->child("loadMc.bar").setMask(mask.shared_from_this());
    place();
}

void Zip::place() {
    const rt::Size full = rt::Stage::gi().size();
    const bool doubled = full == rt::Size{1536, 2048};
    const rt::Point area = doubled ? rt::Point{full.width, full.height} : GameData::gamesize;
    panel_->setScale(doubled ? 2 : GameData::scaleX);
    panel_->setPosition({(area.x - panel_->width()) / 2, area.y * 0.8});
}

void Zip::loadZip(const std::string& url) {
    index_ = 0;
    lastArrival_ = rt::Clock::gi().now();
    setStepping(true);
    download_ = rt::Http::gi().send(*this, {.url = url,
                                            .timeout = wholeDay,
                                            .limit = largestPackage,
                                            .onEnd =
                                                [this](const rt::Http::Reply& reply) {
                                                    // Only noted here: entries that are still in the
                                                    // reader are written by the steps that follow.
                                                    ended_ = true;
                                                    failed_ |= !reader_.finish() || !reply.ok();
                                                },
                                            .onBytes =
                                                [this](std::string_view bytes) {
                                                    lastArrival_ = rt::Clock::gi().now();
                                                    reader_.add(bytes);
                                                }});
}

void Zip::step() {
    // Entries come first, so neither the end of the download nor a long silence cuts off what has
    // already been unpacked.
    if (const auto entry = reader_.take()) {
        show();
        write(*entry);
        // Told after the write and starting at 1; folders, skipped entries and failed writes count
        // too.
        ConfigManager::remoteAssetsIndex(++index_);
    } else if (ended_ || reader_.broken() || rt::Clock::gi().now() - lastArrival_ > patience) {
        // Without an end the download was silent for too long or the archive broke, and both make
        // the package a failure.
        failed_ |= !ended_ || reader_.broken();
        finish();
    }
}

void Zip::show() {
    // The larger count is the divisor, so the bar doesn't rush ahead while few entries are found.
    // With 350 done, 500 found and 700 expected it shows 50; with 400 done and 800 found, 50
    // again.
    const double rate = double(index_) / std::max(double(reader_.found()), double(expectedEntries()));
    panel_->child("loadMc.mask1").setWidth(maskWidth_ * rate);
    for (const char* text : {"num_tf", "num_tf1"})
        panel_->child<rt::TextField>(text).setText("   " + std::to_string(int(rate * 100)));
    for (const char* text : {"total_tf", "total_tf1"}) panel_->child<rt::TextField>(text).setText("%");
    for (const char* text : {"num_tf", "num_tf1", "total_tf", "total_tf1"})
        panel_->child(text).setVisible(true);
}

void Zip::write(const rt::ArchiveReader::Entry& entry) {
    if (entry.name.ends_with('/')) return;
    // A table that came by itself would count as up to date while the package's older one lay in its place.
    if (ConfigManager::getFileVersion(entry.name) > 0 && Downloads::has(entry.name)) return;
    // An entry that has no place here is left out; a write that fails spoils the package.
    if (!Downloads::write(entry.name, entry.content) && Downloads::mayHold(entry.name)) failed_ = true;
}

void Zip::finish() {
    setStepping(false);
    rt::Http::gi().cancel(download_);
    // Keeps this object alive to the end of the method, though detaching or a listener may drop
    // the last other reference.
    const auto self = shared_from_this();
    if (failed_) {
        detach();
        showTip("报告主公，网络出现问题啦");
        tell(ZIPLOADFAILED);
    } else {
        tell(ZIPLOADOVER);
    }
    SoundManager::getInstance().music(ConfigManager::getMusic());
    SoundManager::getInstance().sfxSound(ConfigManager::getSound());
}
