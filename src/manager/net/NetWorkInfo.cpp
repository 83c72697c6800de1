/*
 * Answers questions about hardware addresses and the wireless interface from the device's
 * interface list. `NetWorkManager::gi` chooses the implementation, and `NetWorkInfoManager` passes
 * its questions on to that same object.
 */
#include "manager/net/NetWorkInfo.h"

#include "runtime/Device.h"

namespace {

constexpr std::string_view wireless = "WIFI";

class NoNetworkInfo : public INetworkInfo {
public:
    std::optional<std::string> getMac() const override { return {}; }
    bool getActive() const override { return false; }
    std::string getWIFIMac() const override { return {}; }
};

// Looks for the names anywhere in the system text, so a version number after "iPhone" does no
// harm.
bool onAppleDevice() {
    const std::string system = rt::Device::gi().system();
    return std::ranges::any_of(std::array{"iPhone", "iPad", "iPod"},
                               [&](const char* name) { return system.find(name) != system.npos; });
}

}  // namespace

std::optional<std::string> AndroidNetworkInfo::getMac() const {
    for (const auto& each : rt::Device::gi().interfaces())
        if (!each.hardwareAddress.empty()) return each.hardwareAddress;
    return {};
}

// The name must equal "WIFI" exactly, and the same interface must also be active.
bool AndroidNetworkInfo::getActive() const {
    const auto all = rt::Device::gi().interfaces();
    return std::ranges::any_of(all, [](const auto& each) { return each.name == wireless && each.active; });
}

std::string AndroidNetworkInfo::getWIFIMac() const {
    for (const auto& each : rt::Device::gi().interfaces())
        if (each.name == wireless && !each.hardwareAddress.empty()) return each.hardwareAddress;
    return {};
}

// The choice is made at the first call and then kept. Both branches need one common pointer type,
// hence the spelled-out `unique_ptr` in the first.
const INetworkInfo& NetWorkManager::gi() {
    static const std::unique_ptr<INetworkInfo> info = onAppleDevice()
                                                          ? std::unique_ptr<INetworkInfo>(new NoNetworkInfo)
                                                          : std::make_unique<AndroidNetworkInfo>();
    return *info;
}

// Its `info_` refers to the static object of `NetWorkManager::gi`, which is finished first and
// therefore destroyed later.
NetWorkInfoManager& NetWorkInfoManager::getInstance() {
    static NetWorkInfoManager manager;
    return manager;
}
