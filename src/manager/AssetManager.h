#pragma once

#include <deque>

#include "runtime/Bitmap.h"
#include "runtime/Dispatcher.h"
#include "runtime/Node.h"

struct AssetOptions {
    /// The path is the key as it stands, without "assets/" in front.
    bool absolute = false;
    /// Freed by the next `clear`.
    bool noCache = false;
    /// Keeps the picture's own size instead of the container's.
    bool noResize = false;
    /// Called when the picture is neither on the device nor on the web.
    std::function<void()> missing = {};
};

/// Finds pictures by path – in private storage, in the package, on the web –, keeps them, and stores
/// downloads.
class AssetManager : public rt::Dispatcher, public rt::Owner {
public:
    /// Told when every file that waited for being stored has been.
    static constexpr std::string_view SAVED = "saved";

    static AssetManager& getInstance();

    /// Puts the picture on top of the container, stretched to the size the container then has, and calls
    /// `done`. Both happen before this returns when the picture is there already; never when the container is
    /// gone by then.
    void getAsset(std::string_view path, rt::Node& container, std::function<void()> done = {},
                  const AssetOptions& options = {});
    /// The same without a container: for the picture itself, by its key, from `cached`.
    void preload(std::string_view path, const rt::Owner& owner, std::function<void()> done = {},
                 const AssetOptions& options = {});
    rt::BitmapPtr cached(std::string_view key) const;

    /// Forgets a picture by its full key ("assets/…"); what shows it keeps it.
    void disposeAsset(std::string_view key);
    /// Forgets every picture that was asked for with `noCache`.
    void clear();

    struct File {
        std::string path, data;
        /// Hears how it went.
        std::function<void(bool done)> stored = {};
    };
    /// Downloads that wait for being stored.
    std::deque<File> filePool;
    /// Stores the queued files, one a second.
    void startSave();

    // Not called by the game.
    /// Whether private storage has a file at this path.
    static bool getLocal(std::string_view path);

private:
    struct Request {
        std::weak_ptr<const void> life;
        rt::Node* container = nullptr;
        std::function<void()> done;
        AssetOptions options;
    };

    AssetManager() = default;
    void ask(std::string_view path, Request request);
    void loadSome();
    static rt::BitmapPtr readHere(const std::string& key);
    void askTheWeb(const std::string& key);
    void arrived(const std::string& key, const rt::BitmapPtr& picture, bool fromTheWeb);
    void failed(const std::string& key);
    static void answer(const Request& request, const rt::BitmapPtr& picture);
    void saveNext();

    std::map<std::string, rt::BitmapPtr, std::less<>> pictures_;
    std::map<std::string, std::vector<Request>, std::less<>> waiting_;
    std::vector<std::string> toLoad_, noCache_;
    bool saving_ = false;
};
