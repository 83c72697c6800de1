#pragma once

#include "runtime/Dispatcher.h"

/// What the game asks of the device's network interfaces.
class INetworkInfo {
public:
    virtual ~INetworkInfo() = default;
    /// The first hardware address that any interface has.
    virtual std::optional<std::string> getMac() const = 0;
    /// Whether the wireless interface is active.
    virtual bool getActive() const = 0;
    /// The wireless interface's hardware address, or "".
    virtual std::string getWIFIMac() const = 0;
};

/// Reads the interface list afresh at every call.
class AndroidNetworkInfo : public INetworkInfo {
public:
    std::optional<std::string> getMac() const override;
    bool getActive() const override;
    std::string getWIFIMac() const override;
};

class NetWorkManager {
public:
    /// On Apple's devices one that finds nothing.
    static const INetworkInfo& gi();
};

class NetWorkInfoManager : public rt::Dispatcher {
public:
    static NetWorkInfoManager& getInstance();
    std::optional<std::string> getMac() const { return info_.getMac(); }
    std::string getWIFIMac() const { return info_.getWIFIMac(); }

    // Not called by the game.
    bool isUseWIFI() const { return info_.getActive(); }

private:
    const INetworkInfo& info_ = NetWorkManager::gi();
};
