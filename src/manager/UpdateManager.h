#pragma once

#include "runtime/Clip.h"
#include "runtime/Http.h"

/// Brings the data tables up to the versions that the web server lists, before the player logs in.
///
/// A table's new version is recorded only when its file is safely stored, so that a program which ends in
/// between loads it again at the next start.
class UpdateManager : public rt::Dispatcher, public rt::Owner {
public:
    static constexpr std::string_view UPDATE_COMPLETE = "update_complete";

    /// By path, as the version file lists them.
    using Versions = std::map<std::string, int>;

    static UpdateManager& getInstance();

    /// None when the text is no version file.
    static std::optional<Versions> read(std::string_view versionFile);
    /// Ends with one UPDATE_COMPLETE, at once when nothing is newer.
    void setUpdateData(const Versions& server);

    /// Downloaded files are on their way into private storage.
    bool updating = false;

private:
    struct Item {
        std::string path;
        rt::Http::Call call = 0;
        int triesLeft = 3;
        size_t loaded = 0;
        std::optional<std::string> bytes;
        bool ended = false;
    };

    UpdateManager();
    void check();
    int localVersion(const std::string& path) const;
    void loadMore();
    void load(Item& item);
    void arrived(Item& item, const rt::Http::Reply& reply);
    void store();
    void finish();
    void showPanel();
    void showProgress();

    std::optional<Versions> packaged_;
    Versions server_;
    std::vector<std::string> pending_;
    std::vector<Item> items_;
    std::shared_ptr<rt::Clip> panel_;
    double started_ = 0;
};
