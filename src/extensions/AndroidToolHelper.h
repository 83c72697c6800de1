#pragma once

#include <nlohmann/json.hpp>

#include "extensions/ExtensionContext.h"

/// What the device tells about itself and its telephone; the fields are named as it names them.
struct DeviceInfo {
    std::string CallState, DataState, NetworkType, PhoneType, SimState, DeviceId, DeviceSoftwareVersion,
        Line1Number, NetworkCountryIso, NetworkOperator, NetworkOperatorName, SimCountryIso, SimOperator,
        SimOperatorName, SimSerialNumber, SubscriberId, VoiceMailAlphaTag, VoiceMailNumber, sdk, model,
        release, manufacturer, product, brand;
    /// As received, and read.
    std::string jsonString;
    nlohmann::json jsonObj;
};

struct PhoneCallState {
    static constexpr int CALL_STATE_IDLE = 0, CALL_STATE_OFFHOOK = 1, CALL_STATE_RINGING = 3;
};

/// Told by `AndroidToolHelper` under this name.
struct PhoneCallEvent {
    static constexpr std::string_view PhoneCallChange = "phoneCallChange";
    /// A `PhoneCallState`.
    int callState = 0;
};

/// Android's tools: device and telephone, logs, advertising trackers. Without them every call does nothing.
class AndroidToolHelper : public rt::Dispatcher, public rt::Owner {
public:
    static AndroidToolHelper& instance();
    AndroidToolHelper();

    std::string getPackageName();
    void exitGame();

    void logcat(const std::string& tag, const std::string& text);

    // Not called by the game.
    void startListenPhoneCall();
    DeviceInfo getDeviceInfo();
    int getVersionId();
    void logToFile(const std::string& fileName, const std::string& tag, const std::string& text);
    void IMAdTrackerInit(const std::string& imadId, bool needLog = false);
    /// Nothing before `IMAdTrackerInit`.
    void IMAdReportCustomGoal(const std::string& customGoal);
    void TapjoyInit(const std::string& appId, const std::string& appKey);

private:
    std::string command(std::string_view method, nlohmann::json arguments = nlohmann::json::object());
    void heard(const ExtensionContext::Status& status);

    std::shared_ptr<ExtensionContext> context_;
    bool listening_ = false, firstReport_ = true, trackerReady_ = false;
};

/// Sources of device data that this edition's devices do not have.
struct AndroidInfoManager {
    static AndroidInfoManager& getInstance();

    // Not called by the game.
    nlohmann::json getInfo() const { return nlohmann::json::object(); }
};
struct IOSInfoManager {
    static IOSInfoManager& getInstance();

    // Not called by the game.
    std::string ifv() const { return {}; }
    std::string ifa() const { return {}; }
    std::string openudid() const { return {}; }
};
