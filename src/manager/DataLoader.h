#pragma once

#include "manager/net/LoginRoad.h"
#include "runtime/Owner.h"

/// Brings the game's data up to date and loads it, before a login window lets the player in.
class DataLoader : public rt::Owner {
public:
    explicit DataLoader(LoginRoad::Package package) : package_(package) {}

    /// Where the asset package lies on the data server; "" when it is not to be fetched now.
    std::string packageDue() const;
    /// `done` is called once everything is in place. Without a web server the data on the device serve.
    void load(std::function<void()> done);

private:
    void update(const std::string& versionFile);
    void loadPackage();
    void loadTables();
    void broken(std::string_view file);

    LoginRoad::Package package_;
    std::function<void()> done_;
};
