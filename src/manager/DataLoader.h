#pragma once

#include "runtime/Owner.h"

/// Brings the game's data up to date and loads it, before a login window lets the player in.
class DataLoader : public rt::Owner {
public:
    /// `done` is called once everything is in place. Without a web server the data on the device serve.
    void load(std::function<void()> done);

private:
    void update(const std::string& versionFile);
    void loadPackage();
    void loadTables();
    void broken(std::string_view file);

    std::function<void()> done_;
};
