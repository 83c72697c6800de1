/*
 * Checks that every edition listed in assets/editions loads with its values filled in, and that
 * the device tells its platform, opens web addresses alone and follows the clock it is given. Both
 * tests work on shared state: the edition, the server address and GMmode stay as set for the steps
 * after them.
 */
#include "app/Edition.h"

#include <gtest/gtest.h>

#include "app/GameData.h"
#include "runtime/Device.h"
#include "runtime/Files.h"

namespace {

TEST(Edition, EveryFileIsWholeAndGivesItsValues) {
    for (std::string name : rt::Files::list("assets/editions")) {
        // Edition::use takes the bare name, so everything from the first dot on goes. An entry
        // without a dot would make resize throw.
        name.resize(name.find('.'));
        ASSERT_TRUE(Edition::use(name)) << name;
        EXPECT_FALSE(Edition::gi().passwordSalt.empty() || Edition::gi().adapter.empty()) << name;
    }
    ASSERT_TRUE(Edition::use("plain"));
    EXPECT_EQ(Edition::gi().plaType, 0);
    // A name that is not found leaves the edition before it in use, so plaType is still 0.
    EXPECT_FALSE(Edition::use("unknown"));
    EXPECT_EQ(Edition::gi().plaType, 0);
    ASSERT_TRUE(Edition::use("default"));
    EXPECT_EQ(Edition::gi().plaType, 1);
    EXPECT_EQ(GameData::appVersion(), 1062);

    Edition::useServer("http://127.0.0.1:9/");
    EXPECT_EQ(GameData::serverListURL(), "http://127.0.0.1:9/getServerInfo.card");
    GameData::gmServer = "https://gm/";
    // gmServer is already set here, but it counts only once GMmode is on.
    EXPECT_EQ(GameData::logServer(), "http://127.0.0.1:9/statLog.card");
    GameData::GMmode = true;
    EXPECT_EQ(GameData::logServer(), "https://gm/statLog.card");
}

TEST(Device, TellsWhatItRunsOn) {
    rt::Device& device = rt::Device::gi();
    for (const auto& [system, code] : std::map<std::string, std::string>{
             {"Windows for iPhone", "pc"}, {"iPad OS 9", "ios"}, {"Linux 6.1", "android"}}) {
        device.setSystem(system);
        EXPECT_EQ(GameData::getDeviceCode(), code);
    }

    std::vector<std::string> opened;
    device.setBrowser([&](const std::string& address) { opened.push_back(address); });
    for (const char* address :
         {"", "file:///etc/passwd", "--help", "javascript:alert(1)", "http://", "https://a b"})
        EXPECT_FALSE(device.open(address)) << address;
    EXPECT_TRUE(device.open("https://a.example/?x=1&y='$(z)'"));
    // One entry shows that none of the six refused addresses reached the browser.
    EXPECT_EQ(opened.size(), 1u);

    // Taken as milliseconds, this is 01:46:40 UTC; the local hour expected is eight hours ahead.
    device.driveTime(1'000'000'000'000);
    EXPECT_EQ(device.localTime().tm_hour, 9);
    EXPECT_EQ(rt::Device::utc(device.time()).tm_hour, 1);
}

}  // namespace
