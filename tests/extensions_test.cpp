#include <gtest/gtest.h>

#include "extensions/AndroidToolHelper.h"
#include "extensions/callJavaScreen.h"

namespace {

/// A device that keeps what it is told, and answers with one text.
struct Device : ExtensionContext {
    std::string call(std::string_view function, std::string_view argument) override {
        // Name and argument are kept as one line, so a test can compare whole calls in their
        // order.
        calls.push_back(std::string(function) + " " + std::string(argument));
        return answer;
    }
    void happens(const std::string& code, const std::string& level = "") {
        // Plays the native side: the code names what happened and the level carries its data.
        tell(STATUS, Status{code, level});
    }

    std::vector<std::string> calls;
    std::string answer;
};

std::shared_ptr<Device> install() {
    auto device = std::make_shared<Device>();
    // Each context created from here on is this same device, so the test can speak for it and read
    // its calls.
    ExtensionContext::create = [device](std::string_view) { return device; };
    return device;
}

TEST(Extensions, TellWhatTheScreenDoes) {
    const auto device = install();
    std::string heard;
    callJavaScreen screen([&](const std::string& code) { heard += code + " "; });
    // Comes before the registration, so it must not be heard.
    device->happens("CallBackEvent_ScreenOn");
    screen.RegisterScreenLockLisitener();
    for (const char* code : {"CallBackEvent_ScreenOff", "BATTERY_LOW", "ACTION_USER_PRESENT"})
        device->happens(code);
    EXPECT_EQ(heard, "CallBackEvent_ScreenOff ACTION_USER_PRESENT ");
}

TEST(Extensions, ReachTheTelephone) {
    const auto device = install();
    AndroidToolHelper tools;
    tools.startListenPhoneCall();
    // Listening already, so the second start sends nothing.
    tools.startListenPhoneCall();
    // A goal reported before IMAdTrackerInit is dropped, not kept for later; three calls remain of
    // the five made.
    tools.IMAdReportCustomGoal("too early");
    tools.IMAdTrackerInit("ad");
    tools.IMAdReportCustomGoal("level 10");
    EXPECT_EQ(device->calls,
              (std::vector<std::string>{
                  R"(qz_androidtool_function {"method":"listenerPhoneCall"})",
                  R"(qz_androidtool_function {"imadId":"ad","method":"imad_init","needLog":false})",
                  R"(qz_androidtool_function {"customGoal":"level 10","method":"imad_reportCustom"})"}));

    std::vector<int> states;
    struct : rt::Owner {
    } owner;
    tools.on(PhoneCallEvent::PhoneCallChange, owner,
             [&](const rt::ParamEvent& event) { states.push_back(event.get<PhoneCallEvent>()->callState); });
    // A state of 0 and a text that is not JSON bring no event; only the state of 3 arrives, as
    // ringing.
    device->happens("phoneCallState", R"({"state":0})");
    device->happens("phoneCallState", "nonsense");
    device->happens("phoneCallState", R"({"state":3})");
    EXPECT_EQ(states, std::vector{PhoneCallState::CALL_STATE_RINGING});

    device->answer = R"({"model":"X1","sdk":19,"colour":"red"})";
    const DeviceInfo info = tools.getDeviceInfo();
    // The sdk comes as a number and is kept as text, so "X1" and "19" join to "X119". Keys without
    // a field of their own stay readable in jsonObj.
    EXPECT_EQ(info.model + info.sdk, "X119");
    EXPECT_EQ(info.jsonObj["colour"], "red");
    device->answer = "1062";
    EXPECT_EQ(tools.getVersionId(), 1062);
}

TEST(Extensions, AreMissedWithoutHarm) {
    AndroidToolHelper tools;
    tools.exitGame();
    // With nobody to answer, the results are an empty text and 0.
    EXPECT_EQ(tools.getDeviceInfo().model, "");
    EXPECT_EQ(tools.getVersionId(), 0);
    callJavaScreen([](const std::string&) {}).RegisterScreenLockLisitener();
}

}  // namespace
