#include <fstream>

#include "Fresh.h"
#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/SoundManager.h"
#include "manager/net/NetWorkInfo.h"
#include "runtime/Clock.h"
#include "runtime/Device.h"
#include "transport/Transport.h"

namespace {

using Settings = Fresh;

TEST_F(Settings, SurviveARestartButTheCredentialIsNotAmongThem) {
    ConfigManager::setup();
    EXPECT_TRUE(ConfigManager::getMusic() && ConfigManager::getSound());
    EXPECT_FALSE(ConfigManager::getNeedLoad() || ConfigManager::getUserLoginInfo().username);
    ConfigManager::setUserLoginInfo("刘备@shu.example", "s3cret-credential", "account");
    ConfigManager::setSound(false);
    ConfigManager::setNeedLoad({"assets/data/a.txt"});
    ConfigManager::setFileVersion("assets/data/a.txt", 7);
    // Setting a file version does not write the store by itself. This call does, and takes a.txt's
    // 7 along; b.txt's 8 is set after it and reads as 0 after the restart.
    ConfigManager::version(1062);
    ConfigManager::setFileVersion("assets/data/b.txt", 8);

    ConfigManager::setup();
    const auto login = ConfigManager::getUserLoginInfo();
    EXPECT_EQ(login.username, "刘备@shu.example");
    EXPECT_EQ(login.password, "s3cret-credential");
    EXPECT_EQ(login.way, "account");
    EXPECT_FALSE(ConfigManager::getSound());
    EXPECT_EQ(ConfigManager::getNeedLoad(), (std::vector<std::string>{"assets/data/a.txt"}));
    EXPECT_EQ(ConfigManager::getFileVersion("assets/data/a.txt"), 7);
    EXPECT_EQ(ConfigManager::getFileVersion("assets/data/b.txt"), 0) << "waits for the next write";
    // The getter returns the whole password, so it is kept, but the settings file must not hold it
    // as plain text. Searching for its beginning also catches a shortened copy.
    EXPECT_EQ(rt::Files::read("app-storage:/brimvale.json")->find("s3cret"), std::string::npos);

    // An empty password has to replace the earlier one, or the guest would be handed the
    // credential of the account before.
    ConfigManager::setUserLoginInfo("guest", "", "quickStart");
    EXPECT_EQ(ConfigManager::getUserLoginInfo().password, "");
    ConfigManager::setUserLoginInfo("a", "again");
    ConfigManager::clear();
    EXPECT_TRUE(rt::Files::list("app-storage:/keys").empty());
    EXPECT_FALSE(ConfigManager::getUserLoginInfo().username);

    // A store that cannot be read or written keeps nothing, and the game goes on.
    rt::Files::write("app-storage:/brimvale.json", "{broken");
    ConfigManager::setup();
    rt::Files::setStorage("/proc/nowhere");
    ConfigManager::version(3);
    EXPECT_EQ(ConfigManager::version(), 3);
    ConfigManager::setUserLoginInfo("a", "only in memory", "account");
    EXPECT_EQ(ConfigManager::getUserLoginInfo().password, "only in memory");
}

TEST_F(Settings, TheDeviceIsKnownByItsFirstHardwareAddress) {
    rt::Device& device = rt::Device::gi();
    // "lo" has no address, so C is the first one found. The WIFI lookup takes the entry in
    // capitals, hence A and not B.
    device.setInterfaces({{"lo", true, ""}, {"eth0", true, "C"}, {"wifi", true, "B"}, {"WIFI", false, "A"}});
    EXPECT_EQ(NetWorkManager::gi().getMac(), "C");
    EXPECT_EQ(NetWorkInfoManager::getInstance().getWIFIMac(), "A");
    EXPECT_FALSE(NetWorkInfoManager::getInstance().isUseWIFI());
    ConfigManager::setup();
    EXPECT_EQ(ConfigManager::getUid(), "C");
    // Passing true makes a new uid that later calls keep returning. The open id does not follow
    // it: it stays at the hardware address C until one is saved.
    const std::string made = ConfigManager::getUid(true);
    EXPECT_NE(made, "C");
    EXPECT_EQ(ConfigManager::getUid(), made);
    EXPECT_EQ(ConfigManager::getDeviceOpenId(), "C");
    ConfigManager::saveOpenId("open");
    EXPECT_EQ(ConfigManager::getDeviceOpenId(), "open");
    device.setInterfaces({{"lo", true, ""}});
    EXPECT_FALSE(NetWorkManager::gi().getMac());
}

TEST_F(Settings, OnlyTheMusicStillWantedStarts) {
    rt::Files::setAssets(folder);
    SoundManager& sound = SoundManager::getInstance();
    const auto ship = [&](const std::string& key) {
        std::filesystem::create_directories(std::filesystem::path(folder + "/sound/" + key).parent_path());
        std::ofstream(folder + "/sound/" + key + ".mp3") << "ID3";
    };
    const auto frame = [] { rt::Clock::gi().tick(0.02); };
    for (const char* key : {"music/main_bg", "music/fight", "sfx/click"}) ship(key);

    sound.music(true);  // "login" is missing
    frame();
    EXPECT_EQ(sound.playingMusic(), "");
    ship("music/login");
    // Asked twice before the file has loaded, the music must still start once.
    sound.music(true);
    sound.music(true);
    frame();
    EXPECT_EQ(sound.playingMusic(), "login");
    EXPECT_EQ(rt::Audio::gi().playingCount(), 1);

    Transport::gi().isLogin = true;
    // Three wishes arrive before a frame passes. The last one counts, so main_bg plays and "fight"
    // must not start when its loading ends.
    sound.switchBgMusic(true);
    sound.music(true);  // back from the background while "fight" still loads
    sound.switchBgMusic(false);
    frame();
    EXPECT_EQ(sound.playingMusic(), "main_bg");
    // "fight" was loaded in the meantime and starts without another frame.
    sound.switchBgMusic(true);
    EXPECT_EQ(sound.playingMusic(), "fight");
    sound.music(false);
    // A switch while the music is off starts nothing and is not remembered: turning it on again
    // gives main_bg.
    sound.switchBgMusic(true);
    EXPECT_EQ(sound.playingMusic(), "");
    sound.music(true);
    EXPECT_EQ(sound.playingMusic(), "main_bg");

    sound.play("click");
    frame();
    EXPECT_EQ(rt::Audio::gi().playingCount(), 1) << "effects are off";
    sound.sfxSound(true);
    sound.play("click");
    sound.play("click");
    // The count includes the background track: 1 + 2 overlapping clicks = 3.
    EXPECT_EQ(rt::Audio::gi().playingCount(), 3);
    sound.sfxSound(false);
    EXPECT_EQ(rt::Audio::gi().playingCount(), 2) << "the earlier click plays on";
}

}  // namespace
