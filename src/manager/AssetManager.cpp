/*
 * Answers requests for pictures from memory when it can, and otherwise collects them by key until
 * the picture has been read from the device or fetched from the web. `ask` queues a key once
 * however many requests wait for it, `loadSome` works through the queue in short passes, and
 * `arrived` or `failed` settles the waiting requests together. A second chain, begun by
 * `startSave`, writes queued downloads one after another.
 */
#include "manager/AssetManager.h"

#include "app/GameData.h"
#include "runtime/Clock.h"
#include "runtime/Picture.h"
#include "runtime/Report.h"
#include "runtime/SafetyNet.h"
#include "util/Downloads.h"

namespace {

/// Files of so many pixels are read in one frame, so that it stays short.
constexpr int pixelsPerFrame = 1'000'000;

}  // namespace

AssetManager& AssetManager::getInstance() {
    static AssetManager manager;
    return manager;
}

void AssetManager::getAsset(std::string_view path, rt::Node& container, std::function<void()> done,
                            const AssetOptions& options) {
    ask(path, {container.life(), &container, std::move(done), options});
}

void AssetManager::preload(std::string_view path, const rt::Owner& owner, std::function<void()> done,
                           const AssetOptions& options) {
    ask(path, {owner.life(), nullptr, std::move(done), options});
}

void AssetManager::ask(std::string_view path, Request request) {
    const std::string key = (request.options.absolute ? "" : GameData::assetURL).append(path);
    if (request.options.noCache) noCache_.push_back(key);
    if (const auto picture = cached(key)) return answer(request, picture);

    // A key has an entry here from its first request until it arrives or fails. Later requests
    // join that entry and start no second load.
    auto& requests = waiting_[key];
    requests.push_back(std::move(request));
    if (requests.size() > 1) return;
    toLoad_.push_back(key);
    // A length of 1 means that the queue was empty; with more in it, a pass is already due.
    if (toLoad_.size() == 1) rt::after(*this, 0, [this] { loadSome(); });
}

void AssetManager::loadSome() {
    // The budget is checked before each file, so one large picture still gets through. Of three
    // pictures of 600,000 pixels, two are read in this pass and the third in the next. Keys sent
    // to the web cost nothing.
    for (int pixels = 0; pixels < pixelsPerFrame && !toLoad_.empty();) {
        const std::string key = toLoad_.front();
        toLoad_.erase(toLoad_.begin());
        const auto picture = readHere(key);
        if (!picture) {
            askTheWeb(key);
            continue;
        }
        pixels += picture->width() * picture->height();
        arrived(key, picture, false);
    }
    if (!toLoad_.empty()) rt::after(*this, 0, [this] { loadSome(); });
}

rt::BitmapPtr AssetManager::readHere(const std::string& key) {
    rt::BitmapPtr picture;
    // The callback's result says whether the bytes could be decoded; `picture` stays null when
    // none could.
    Downloads::read(key, [&](const std::string& bytes) { return bool(picture = rt::Bitmap::decode(bytes)); });
    return picture;
}

void AssetManager::askTheWeb(const std::string& key) {
    const auto take = [this, key](const std::string& bytes) {
        const auto picture = rt::Bitmap::decode(bytes);
        if (picture) arrived(key, picture, true);
        return picture != nullptr;
    };
    Downloads::fetch(*this, key, take, [this, key] { failed(key); });
}

void AssetManager::arrived(const std::string& key, const rt::BitmapPtr& picture, bool fromTheWeb) {
    // Stored before the requests are answered, so that a callback asking for the same key gets it
    // at once.
    pictures_[key] = picture;
    // Taken out of the map first, because the callbacks may call `ask` and change it.
    const auto requests = std::move(waiting_.extract(key).mapped());
    bool worthKeeping = false;
    for (const Request& request : requests) {
        worthKeeping |= request.container && !request.options.noResize;
        rt::SafetyNet::run([&] { answer(request, picture); });
    }
    // Only a download that some request wanted fitted into a container is queued for storage,
    // encoded anew as PNG.
    if (fromTheWeb && worthKeeping) filePool.push_back({key, picture->png()});
    if (fromTheWeb) startSave();
}

void AssetManager::failed(const std::string& key) {
    rt::report("no such picture: " + key);
    // With the entry gone, a later request for this key tries again from the start. `done` is not
    // called for those that failed.
    const auto requests = waiting_.extract(key);
    for (const Request& request : requests.mapped())
        if (request.options.missing && !request.life.expired()) request.options.missing();
}

void AssetManager::answer(const Request& request, const rt::BitmapPtr& picture) {
    // Has to come first: `container` is a bare pointer, good only as long as `life` is.
    if (request.life.expired()) return;
    if (rt::Node* container = request.container) {
        // Measured before the picture is added, since the new child may change the container's
        // size. A container of width 0 leaves the picture at its own size.
        const double width = container->width(), height = container->height();
        auto& shown = container->make<rt::Picture>(picture);
        if (width != 0 && !request.options.noResize) {
            shown.setWidth(width);
            shown.setHeight(height);
        }
    }
    if (request.done) request.done();
}

rt::BitmapPtr AssetManager::cached(std::string_view key) const {
    const auto found = pictures_.find(key);
    return found == pictures_.end() ? nullptr : found->second;
}

void AssetManager::disposeAsset(std::string_view key) {
    if (const auto found = pictures_.find(key); found != pictures_.end()) pictures_.erase(found);
}

void AssetManager::clear() {
    // A key stands in the list once for each request; disposing of it again does nothing.
    for (const std::string& key : std::exchange(noCache_, {})) disposeAsset(key);
}

bool AssetManager::getLocal(std::string_view path) { return Downloads::has(path); }

void AssetManager::startSave() {
    // While the chain runs it picks up new files by itself; a second one would write twice as
    // fast.
    if (!saving_ && !filePool.empty()) saveNext();
}

void AssetManager::saveNext() {
    // Stays true during the pause between files, so `SAVED` is told one interval after the last
    // write.
    saving_ = !filePool.empty();
    if (!saving_) return tell(SAVED);
    const File file = std::move(filePool.front());
    filePool.pop_front();
    const bool done = Downloads::write(file.path, file.data);
    // Scheduled before the callback runs, so the chain goes on even if that throws. A failed write
    // is reported to the callback and not repeated.
    rt::after(*this, 1, [this] { saveNext(); });
    if (file.stored) file.stored(done);
}
