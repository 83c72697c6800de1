/*
 * Sends requests to a native component as JSON text and turns its text answers into strings, a
 * number or a DeviceInfo. The requests all go through command, which gives an empty string when
 * there is no component. What the component tells unasked arrives in heard, which passes messages
 * and errors to the report and call states to listeners as events.
 */
#include "extensions/AndroidToolHelper.h"

#include <ctime>

#include "runtime/Device.h"
#include "runtime/Report.h"
#include "util/Json.h"

namespace {

using nlohmann::json;

constexpr std::string_view id = "com.fennick.androidToolAne";

// Ties each JSON key to the member it fills. A text member added to DeviceInfo stays empty until
// it has a row here.
constexpr std::pair<std::string_view, std::string DeviceInfo::*> fields[] = {
    {"CallState", &DeviceInfo::CallState},
    {"DataState", &DeviceInfo::DataState},
    {"NetworkType", &DeviceInfo::NetworkType},
    {"PhoneType", &DeviceInfo::PhoneType},
    {"SimState", &DeviceInfo::SimState},
    {"DeviceId", &DeviceInfo::DeviceId},
    {"DeviceSoftwareVersion", &DeviceInfo::DeviceSoftwareVersion},
    {"Line1Number", &DeviceInfo::Line1Number},
    {"NetworkCountryIso", &DeviceInfo::NetworkCountryIso},
    {"NetworkOperator", &DeviceInfo::NetworkOperator},
    {"NetworkOperatorName", &DeviceInfo::NetworkOperatorName},
    {"SimCountryIso", &DeviceInfo::SimCountryIso},
    {"SimOperator", &DeviceInfo::SimOperator},
    {"SimOperatorName", &DeviceInfo::SimOperatorName},
    {"SimSerialNumber", &DeviceInfo::SimSerialNumber},
    {"SubscriberId", &DeviceInfo::SubscriberId},
    {"VoiceMailAlphaTag", &DeviceInfo::VoiceMailAlphaTag},
    {"VoiceMailNumber", &DeviceInfo::VoiceMailNumber},
    {"sdk", &DeviceInfo::sdk},
    {"model", &DeviceInfo::model},
    {"release", &DeviceInfo::release},
    {"manufacturer", &DeviceInfo::manufacturer},
    {"product", &DeviceInfo::product},
    {"brand", &DeviceInfo::brand},
};

// Strings are taken out without their quotes; other kinds go through jsonText, since
// get<std::string> would throw on them.
std::string textOf(const json& value) {
    return value.is_string() ? value.get<std::string>() : jsonText(value);
}

}  // namespace

AndroidToolHelper& AndroidToolHelper::instance() {
    // Allocated and not deleted, so no destructor runs for it when the program ends.
    static auto& helper = *new AndroidToolHelper;
    return helper;
}

AndroidToolHelper::AndroidToolHelper() : context_(ExtensionContext::create(id)) {
    // A missing component is reported once, here; the object stays usable, with context_ null.
    if (!context_) {
        rt::report(std::string(id) + "接口环境没有找到");
        return;
    }
    context_->on(ExtensionContext::STATUS, *this, [this](const rt::ParamEvent& event) {
        if (const auto* status = event.get<ExtensionContext::Status>()) heard(*status);
    });
}

// Takes the arguments by value to add the method's name among them, so the key "method" belongs to
// this function and a caller's own would be overwritten. Logcat, for example, sends method, tag
// and text in one object.
std::string AndroidToolHelper::command(std::string_view method, json arguments) {
    if (!context_) return {};
    arguments["method"] = method;
    return context_->call("qz_androidtool_function", textOf(arguments));
}

void AndroidToolHelper::heard(const ExtensionContext::Status& status) {
    const std::string head = "[" + std::string(id) + "] ";
    if (status.code == "native") return rt::report(head + status.level);
    if (status.code == "error") return rt::report(head + "error: " + status.level);
    if (status.code != "phoneCallState") return;
    // A report that is no object leaves firstReport_ as it was, because that test comes first. If
    // the states 0, 1, 0 arrive, listeners hear 1 and 0.
    const json report = parseJson(status.level);
    // The first one only says how things stand.
    if (!report.is_object() || std::exchange(firstReport_, false)) return;
    const auto state = report.find("state");
    if (state != report.end() && state->is_number())
        tell(PhoneCallEvent::PhoneCallChange, PhoneCallEvent{state->get<int>()});
}

void AndroidToolHelper::startListenPhoneCall() {
    // The flag is set whether or not the command reaches a component, so a second call does
    // nothing in either case.
    if (!std::exchange(listening_, true)) command("listenerPhoneCall");
}

DeviceInfo AndroidToolHelper::getDeviceInfo() {
    DeviceInfo info;
    info.jsonString = command("deviceInfo");
    info.jsonObj = parseJson(info.jsonString);
    // An answer that is no object leaves the named fields empty; only the raw text and its parsed
    // form are filled.
    if (!info.jsonObj.is_object()) return info;
    for (const auto& [key, value] : info.jsonObj.items()) {
        const auto field = std::ranges::find(fields, key, [](const auto& each) { return each.first; });
        // A key without a row in the table is reported with its value and the loop goes on.
        if (field == std::end(fields))
            rt::report("属性缺失： " + key + " / " + textOf(value));
        else
            info.*field->second = textOf(value);
    }
    return info;
}

// An empty answer, as without a component, gives 0.
int AndroidToolHelper::getVersionId() { return std::atoi(command("getVersionCode").c_str()); }
std::string AndroidToolHelper::getPackageName() { return command("getPackageName"); }
void AndroidToolHelper::exitGame() { command("exitGame"); }

void AndroidToolHelper::logcat(const std::string& tag, const std::string& text) {
    command("logcat", {{"tag", tag}, {"text", text}});
}

void AndroidToolHelper::logToFile(const std::string& fileName, const std::string& tag,
                                  const std::string& text) {
    char now[64];
    const std::tm time = rt::Device::gi().localTime();
    // %e pads a day below 10 with a space, so the stamp keeps its width.
    std::strftime(now, sizeof now, "%a %b %e %H:%M:%S %Y", &time);
    command("writeLog", {{"info", "[" + tag + "]" + now + " " + text}, {"file", fileName}});
}

void AndroidToolHelper::IMAdTrackerInit(const std::string& imadId, bool needLog) {
    command("imad_init", {{"imadId", imadId}, {"needLog", needLog}});
    // Set without regard to the command's answer: it says that init was called, not that it
    // worked.
    trackerReady_ = true;
}

void AndroidToolHelper::IMAdReportCustomGoal(const std::string& customGoal) {
    // Goals that come before init are dropped, not kept for later.
    if (trackerReady_) command("imad_reportCustom", {{"customGoal", customGoal}});
}

void AndroidToolHelper::TapjoyInit(const std::string& appId, const std::string& appKey) {
    command("Tapjoy_ad", {{"tapjoyId", appId}, {"tapjoyKey", appKey}});
}

AndroidInfoManager& AndroidInfoManager::getInstance() {
    static AndroidInfoManager manager;
    return manager;
}

IOSInfoManager& IOSInfoManager::getInstance() {
    static IOSInfoManager manager;
    return manager;
}
