/*
 * Tests where pictures and effect films come from, which ones are refused, and how they are
 * delivered and stored. The fixture makes a temporary folder the package, with the storage in its
 * private subfolder. A test lays out files, asks for them and moves the clock, often by settle();
 * callbacks leave marks in strings, flags or counters that show what came and in which order.
 */
#include <fstream>

#include "Fresh.h"
#include "Peer.h"
#include "app/GameData.h"
#include "manager/AssetManager.h"
#include "manager/MovieManager.h"
#include "runtime/Clock.h"
#include "runtime/Http.h"
#include "runtime/PictureSize.h"
#include "runtime/SafetyNet.h"

namespace {

struct Assets : Fresh {
    Assets() { rt::Files::setAssets(folder); }

    std::string picture(int width, int height) { return rt::Bitmap(width, height).png(); }
    void package(const std::string& path, const std::string& bytes) {
        std::filesystem::create_directories(std::filesystem::path(folder + "/" + path).parent_path());
        std::ofstream(folder + "/" + path) << bytes;
    }
    // Waits in real time for the web but hardly moves the game clock: 3000 rounds sleep at least 3
    // seconds and add 0.3.
    static void settle() {
        rt::Clock::gi().tick(0.02);
        for (int i = 0; i < 3000 && !rt::Http::gi().idle(); i++) {
            rt::Clock::gi().tick(0.0001);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    // Read before the constructor's body points the assets at the test folder, which has no such
    // file.
    std::string loadingPicture = rt::Files::read("assets/640x960.jpg").value();
    AssetManager& assets = AssetManager::getInstance();
    std::shared_ptr<rt::Node> box = std::make_shared<rt::Node>();
};

TEST_F(Assets, ComeFromStorageThenPackageThenWeb) {
    // web.jpg fails twice: the first request finds the line closed, the second gets a third of a
    // JPEG, the third a 7 by 7 picture. Other names get 404 and leave lost alone.
    Peer peer([&, lost = 0](const std::string& asked) mutable -> std::string {
        if (asked.find("/assets/web.jpg") != asked.npos && lost++ < 2)
            return lost == 1 ? "" : Peer::ok(loadingPicture.substr(0, loadingPicture.size() / 3));
        return asked.find("/assets/web.jpg") != asked.npos ? Peer::ok(picture(7, 7))
                                                           : "HTTP/1.1 404 No\r\n\r\n";
    });
    GameData::webURL = peer.url;
    package("a.png", picture(1, 1));
    package("b.png", picture(2, 2));
    package("c.png", picture(3, 3));
    // The stored b.png wins over the package, 4 wide against 2; the stored c.png cannot be
    // decoded, so the package's 3 counts.
    rt::Files::write("app-storage:/assets/b.png", picture(4, 4));
    rt::Files::write("app-storage:/assets/c.png", "unreadable");

    std::string order;
    bool missing = false;
    for (const char* name : {"a.png", "b.png", "c.png", "web.jpg"})
        assets.getAsset(name, *box, [&order, name] { order += name[0]; });
    assets.getAsset("a.png", *box, [&] { order += "2"; });
    assets.getAsset("none.png", *box, [&] { order += "!"; }, {.missing = [&] { missing = true; }});
    // A path that climbs out of the folder, and a container gone before delivery, must bring no
    // callback.
    assets.getAsset("../a.png", *box, [&] { order += "!"; });
    auto leaving = std::make_shared<rt::Node>();
    assets.getAsset("a.png", *leaving, [&] { order += "!"; });
    leaving.reset();
    EXPECT_EQ(order, "");
    settle();
    EXPECT_EQ(order, "a2bcw");
    EXPECT_TRUE(missing);
    const auto width = [&](const char* key) { return assets.cached(key)->width(); };
    EXPECT_EQ(width("assets/b.png"), 4);
    EXPECT_EQ(width("assets/c.png"), 3);

    // The download is kept for the next run, as a picture whatever its name says.
    EXPECT_TRUE(AssetManager::getLocal("assets/web.jpg"));
    assets.disposeAsset("web.jpg");
    EXPECT_TRUE(assets.cached("assets/web.jpg")) << "wants the full key";
    assets.disposeAsset("assets/web.jpg");
    // With no web address left, the 7 wide picture can only come from storage.
    GameData::webURL.clear();
    assets.getAsset("web.jpg", *box);
    settle();
    EXPECT_EQ(width("assets/web.jpg"), 7);

    // What was missing everywhere is looked for again.
    package("none.png", picture(5, 5));
    assets.getAsset("none.png", *box, {}, {.noCache = true});
    settle();
    EXPECT_EQ(width("assets/none.png"), 5);
    assets.clear();
    EXPECT_FALSE(assets.cached("assets/none.png"));
}

TEST_F(Assets, GoOnComingAfterAScreenHasFailedOverOne) {
    int caught = 0;
    rt::SafetyNet::watch([&](const std::string&) { caught++; });
    for (const char* name : {"a.png", "b.png", "c.png"}) package(name, picture(1, 1));
    std::string order;
    // child() throws for a name it lacks. That costs this one callback: the second for the same
    // picture, the next picture and a later request still arrive.
    assets.getAsset("a.png", *box, [&] { box->child("that it lacks"); });
    assets.getAsset("a.png", *box, [&] { order += "a"; });
    assets.getAsset("b.png", *box, [&] { order += "b"; });
    settle();
    assets.getAsset("c.png", *box, [&] { order += "c"; });
    settle();
    EXPECT_EQ(order, "abc");
    EXPECT_EQ(caught, 1);
}

TEST_F(Assets, AreNoLargerThanAScreenCouldNeed) {
    EXPECT_TRUE(rt::Bitmap::decode(picture(4096, 1)));
    EXPECT_FALSE(rt::Bitmap::decode(picture(4097, 1)));
    EXPECT_FALSE(rt::Bitmap::decode(picture(1, 4097)));
    EXPECT_FALSE(rt::Bitmap::decode(std::string("P6 1 1 255 rgb"))) << "neither PNG nor JPEG";

    EXPECT_EQ(rt::pictureSize(loadingPicture), (rt::Size{640, 960}));
    // In the JPEG frame header the height 960 is 0x03c0 and the width 640 is 0x0280, after one
    // byte of depth. Writing 0x2001 over the height makes 8193.
    const size_t frame = loadingPicture.find(std::string("\x08\x03\xc0\x02\x80"));
    ASSERT_NE(frame, std::string::npos);
    EXPECT_FALSE(rt::Bitmap::decode(loadingPicture.replace(frame + 1, 2, "\x20\x01"))) << "8,193 high";
}

TEST_F(Assets, AreNoCutJpegsAndNoneOfEndlessScans) {
    const std::string end = "\xff\xd9", scan = loadingPicture.substr(loadingPicture.find("\xff\xda"));
    std::string file = loadingPicture.substr(0, loadingPicture.size() - end.size());
    EXPECT_FALSE(rt::Bitmap::decode(file));
    EXPECT_TRUE(rt::Bitmap::decode(file + end));
    // Each round adds the scan data again without the end mark, so the file below ends properly
    // yet repeats its scans 100 times.
    for (int i = 0; i < 100; i++) file += scan.substr(0, scan.size() - end.size());
    EXPECT_FALSE(rt::Bitmap::decode(file + end));
}

TEST_F(Assets, OfAnEffectComeFromThePackageWhenTheirCopyIsDamaged) {
    const std::string frame = R"(<SubTexture x="0" y="0" width="512" height="512"/>)";
    std::string tooMany;
    // 65 frames of 512 by 512 ask for 17,039,360 pixels out of a picture of 262,144, so flood must
    // not be delivered.
    for (int i = 0; i < 65; i++) tooMany += frame;
    for (const auto& [name, frames] : {std::pair{"burst", frame}, {"flood", tooMany}}) {
        package(std::string("fx/") + name + ".png", picture(512, 512));
        package(std::string("fx/") + name + ".xml", "<TextureAtlas>" + frames + "</TextureAtlas>");
    }
    rt::Files::write("app-storage:/assets/fx/burst.png", "damaged");
    rt::Files::write("app-storage:/assets/fx/burst.xml", "<damaged");
    std::string came;
    for (const char* name : {"burst", "flood"})
        MovieManager::getSkillBitmapMovieByPng("assets/fx/", name, *box,
                                               [&](const auto& movie) { came += movie->name; });
    rt::Clock::gi().advance(0.1);
    EXPECT_EQ(came, "burst");
}

TEST_F(Assets, TakeTheSizeOfTheirContainerAtDelivery) {
    package("a.png", picture(10, 20));
    auto empty = std::make_shared<rt::Node>();
    assets.getAsset("a.png", *box);
    assets.getAsset("a.png", *empty);
    package("b.png", picture(100, 80));
    assets.getAsset("b.png", *box);
    settle();
    EXPECT_EQ(empty->height(), 20);
    // b.png is 100 by 80, but box had the size of a.png by the time it was delivered.
    const auto& last = *box->children().back();
    EXPECT_EQ(last.width(), 10);
    EXPECT_EQ(last.height(), 20);
    bool before = false;
    assets.getAsset("b.png", *empty, [&] { before = true; }, {.noResize = true});
    // b.png is already loaded, so its callback runs before getAsset() returns.
    EXPECT_TRUE(before);
    EXPECT_EQ(empty->width(), 100);
}

TEST_F(Assets, AreStoredOneASecond) {
    int saved = 0, told = 0;
    assets.on(AssetManager::SAVED, *box, [&] { told++; });
    // A good save adds 1 and a failed one 10; the middle path leads out of the storage and must
    // fail.
    for (int i = 0; i < 3; i++)
        assets.filePool.push_back({i == 1 ? "../x" : "assets/f" + std::to_string(i), "x",
                                   [&](bool done) { saved += done ? 1 : 10; }});
    assets.startSave();
    assets.startSave();
    // One save though started twice; then 1 + 10 = 11 and 11 + 1 = 12, a second apart.
    EXPECT_EQ(saved, 1);
    rt::Clock::gi().advance(1.1);
    EXPECT_EQ(saved, 11);
    rt::Clock::gi().advance(1);
    EXPECT_EQ(saved, 12);
    EXPECT_EQ(told, 0);
    // SAVED is told a second after the last file, not with it.
    rt::Clock::gi().advance(1);
    EXPECT_EQ(told, 1);
    EXPECT_FALSE(std::filesystem::exists(folder + "/x"));
}

}  // namespace
