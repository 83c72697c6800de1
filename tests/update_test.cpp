/*
 * Tests updating, the archive reader and the installation of a zipped package, with real files in
 * a test folder and a small HTTP peer. Time passes only where until() ticks the clock and steps
 * the stage, so transfers advance inside it and a test must wait through it. The archives are
 * built byte by byte with put() and entry(), which lets a test cut them, damage them or make them
 * lie. The package's versions, the recorded versions and the stored copies together decide what an
 * update loads.
 */
#include <sys/wait.h>
#include <zlib.h>

#include <fstream>

#include "Fresh.h"
#include "Peer.h"
#include "Tool/Zip.h"
#include "app/GameData.h"
#include "manager/ConfigManager.h"
#include "manager/TextTipManager.h"
#include "manager/UpdateManager.h"
#include "manager/WindowManager.h"
#include "runtime/Clock.h"
#include "runtime/Stage.h"

namespace {

struct Update : Fresh {
    Update() {
        GameData::dataURL = "assets/d/";
        ConfigManager::setup();
        WindowManager::gi().setLayer(*layer);
        TextTipManager::gi().setLayer(*layer);
    }
    // Makes the test folder the program's assets and writes the versions that the installed
    // package claims for its files.
    void package(const std::string& versions) {
        rt::Files::setAssets(folder);
        std::filesystem::create_directories(folder + "/d");
        std::ofstream(folder + "/d/version.txt") << versions;
    }
    /// Until the condition holds; the clock goes slowly, so that the peer can keep up.
    template <class Condition>
    static bool until(Condition condition, int frames = 4000) {
        // One frame is 0.01 seconds, so the default waits at most 40 seconds of program time. It
        // sleeps only while a request is under way, which keeps idle waits short.
        for (int i = 0; i < frames && !condition(); i++) {
            rt::Clock::gi().tick(0.01);
            rt::Stage::gi().stepFrame();
            if (!rt::Http::gi().idle()) std::this_thread::sleep_for(std::chrono::microseconds(300));
        }
        return condition();
    }
    static std::string stored(const std::string& path) {
        // A missing file reads as "none", so one comparison covers both the content and the
        // absence of a file.
        return rt::Files::read("app-storage:/" + path).value_or("none");
    }
    /// Runs a whole update; false when it did not end with exactly one event.
    bool run(const std::string& versions) {
        rt::Node listener;
        int told = 0;
        auto& manager = UpdateManager::getInstance();
        manager.on(UpdateManager::UPDATE_COMPLETE, listener, [&] { told++; });
        manager.setUpdateData(UpdateManager::read(versions).value());
        // After the first event it goes on for 300 frames, 3 seconds of program time, to catch a
        // second one.
        return until([&] { return told > 0; }) && !until([&] { return told > 1; }, 300);
    }
    std::shared_ptr<rt::Node> layer = std::make_shared<rt::Node>();
};

TEST_F(Update, LoadsWhatIsNewerAndRecordsItWhenStored) {
    Peer peer([](const std::string& asked) {
        // Cuts the path out of the request line: five characters for "GET /", then everything up
        // to the question mark.
        const std::string path = asked.substr(5, asked.find('?') - 5);
        return path == "assets/d/lost.txt" ? "HTTP/1.1 404 No\r\n\r\n" : Peer::ok("new " + path);
    });
    GameData::webURL = peer.url;
    package(
        R"({"assets/d/a.txt": 5, "assets/d/same.txt": 3, "assets/d/lost.txt": 1, "assets/d/old.txt": 9})");
    rt::Files::write("app-storage:/assets/d/old.txt", "older than the package");
    // The package has version 9 and the stored copy 8. The server also says 9, so nothing is
    // loaded, but the older copy has to go or it would hide the package's file.
    ConfigManager::setFileVersion("assets/d/old.txt", 8);
    ConfigManager::setFileVersion("assets/d/same.txt", 7);  // recorded, but its copy is gone
    ConfigManager::setNeedLoad({"assets/d/forgotten.txt", "assets/d/old.txt"});

    // The version "6" is a string and must count as a number. The picture, the paths that lead out
    // of the folder, the player's mail and the keys must stay untouched although their versions
    // look new.
    const std::string server = R"({"assets/d/a.txt": "6", "assets/d/same.txt": 7, "assets/d/lost.txt": 2,
        "assets/d/old.txt": 9, "assets/d/extra.txt": 1, "assets/d/picture.png": 9, "../x.txt": 9, "/y.txt": 9,
        "assets/d/mail.txt": 9, "keys/a.txt": 9})";
    rt::Files::write("app-storage:/assets/d/mail.txt", "letters");
    EXPECT_TRUE(run(server));
    EXPECT_EQ(stored("assets/d/a.txt"), "new assets/d/a.txt");
    EXPECT_EQ(stored("assets/d/same.txt"), "new assets/d/same.txt");
    EXPECT_EQ(stored("assets/d/old.txt"), "none");
    EXPECT_EQ(stored("assets/d/picture.png"), "none");
    EXPECT_EQ(stored("assets/d/mail.txt"), "letters");
    EXPECT_EQ(stored("keys/a.txt"), "none");
    EXPECT_FALSE(std::filesystem::exists(folder + "/x.txt"));
    EXPECT_EQ(ConfigManager::getFileVersion("assets/d/a.txt"), 6);
    // The list left from before is replaced: the forgotten file is unknown to the server and the
    // old one is settled, so just the failed download remains.
    EXPECT_EQ(ConfigManager::getNeedLoad(), (std::vector<std::string>{"assets/d/lost.txt"}));

    // The next time only the lost one is asked for; a path that the package lacks is known by its stored
    // version.
    const size_t before = peer.asked.size();
    EXPECT_TRUE(run(server));
    for (size_t i = before; i < peer.asked.size(); i++)
        EXPECT_NE(peer.asked[i].find("lost.txt"), std::string::npos) << peer.asked[i];
}

// The child process starts an update and ends as soon as the first file is stored; the parent then
// goes on from what is on disk. This holds only if each file is recorded when it is stored, not at
// the end of the update.
TEST_F(Update, GoesOnWhereAKilledProgramStopped) {
    package("no json");
    const auto versions = UpdateManager::read(R"({"assets/d/a.txt": 2, "assets/d/b.txt": 2})").value();
    // The child is born before the peer's thread, which could hold a lock at that moment, and waits for its
    // address.
    int address[2];
    ASSERT_EQ(pipe(address), 0);
    const pid_t child = fork();
    if (child == 0) {
        char url[100] = {};
        // Blocks until the parent has written the address, which it does once its peer is running.
        if (read(address[0], url, sizeof url - 1) <= 0) _exit(1);
        GameData::webURL = url;
        UpdateManager::getInstance().setUpdateData(versions);
        until([] { return stored("assets/d/a.txt") == "new"; });
        // _exit() runs no destructors and no exit handlers, so nothing can be saved on the way
        // out, as with a killed program.
        _exit(0);
    }
    Peer peer([](const std::string&) { return Peer::ok("new"); });
    GameData::webURL = peer.url;
    ASSERT_EQ(write(address[1], peer.url.data(), peer.url.size()), ssize_t(peer.url.size()));
    close(address[0]);
    close(address[1]);
    waitpid(child, nullptr, 0);
    // The child's records are on disk but not in this process's memory, so the settings have to be
    // read again.
    ConfigManager::setup();
    EXPECT_EQ(stored("assets/d/b.txt"), "none");
    EXPECT_EQ(ConfigManager::getFileVersion("assets/d/a.txt"), 2);
    EXPECT_EQ(ConfigManager::getFileVersion("assets/d/b.txt"), 0);
    EXPECT_TRUE(run(R"({"assets/d/a.txt": 2, "assets/d/b.txt": 2})"));
    EXPECT_EQ(stored("assets/d/b.txt"), "new");
    EXPECT_TRUE(ConfigManager::getNeedLoad()->empty());
}

// Writes the lowest byte first, as the ZIP format wants it: put(out, 20, 2) adds the bytes 20 and
// 0.
void put(std::string& out, size_t value, int size) {
    for (int i = 0; i < size; i++) out += char(value >> 8 * i & 255);
}

/// An archive entry; `streamed` writes its sizes behind it.
std::string entry(const std::string& name, const std::string& content, bool packed = true,
                  bool streamed = false) {
    std::string body = content;
    if (packed) {
        // Deflate can make incompressible content slightly longer, hence the 100 spare bytes; the
        // real length is set afterwards.
        body.resize(content.size() + 100);
        z_stream stream{};
        // Negative window bits give a raw deflate stream without zlib's header and checksum, which
        // is how ZIP stores it.
        deflateInit2(&stream, 9, Z_DEFLATED, -MAX_WBITS, 9, Z_DEFAULT_STRATEGY);
        stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(content.data()));
        stream.avail_in = uInt(content.size());
        stream.next_out = reinterpret_cast<Bytef*>(body.data());
        stream.avail_out = uInt(body.size());
        deflate(&stream, Z_FINISH);
        body.resize(stream.total_out);
        deflateEnd(&stream);
    }
    std::string sizes;
    put(sizes, crc32(0, reinterpret_cast<const Bytef*>(content.data()), uInt(content.size())), 4);
    put(sizes, body.size(), 4);
    put(sizes, content.size(), 4);
    std::string out = "PK\3\4";
    put(out, 20, 2);
    // Flag 8 announces that checksum and sizes follow the data; the header then holds twelve zero
    // bytes in their place.
    put(out, streamed ? 8 : 0, 2);
    put(out, packed ? 8 : 0, 2);
    put(out, 0, 4);
    out += streamed ? std::string(12, '\0') : sizes;
    put(out, name.size(), 2);
    put(out, 0, 2);
    return out + name + body + (streamed ? "PK\7\b" + sizes : "");
}

// The signature of the central directory, which follows the last entry and so tells the reader
// that no more entries come.
const std::string contents = "PK\1\2 and so on";

TEST_F(Update, UnpacksAnArchiveCutAnywhere) {
    const std::string large(30000, 'x');
    const std::string archive = entry("a/", "", false) + entry("a/b.txt", "刘备") +
                                entry("a/c", large, true, true) + entry("d", "plain", false) + contents;
    // Pieces of one byte split every header, name and body; the whole archive at once brings
    // several entries in one call. Both have to give the same four entries in the same order.
    for (const size_t piece : {size_t(1), size_t(7), archive.size()}) {
        rt::ArchiveReader reader;
        for (size_t at = 0; at < archive.size(); at += piece)
            reader.add(std::string_view(archive).substr(at, piece));
        EXPECT_TRUE(reader.complete());
        ASSERT_EQ(reader.found(), 4u);
        EXPECT_EQ(reader.take()->name, "a/");
        EXPECT_EQ(reader.take()->content, "刘备");
        EXPECT_EQ(reader.take()->content, large);
        EXPECT_EQ(reader.take()->content, "plain");
        EXPECT_FALSE(reader.take());
    }

    // Where an entry that does not tell its size ends is looked for only now and then, and once more at last.
    std::string noise;
    // Pseudo-random bytes hardly shrink, so the packed entry stays long and its end has to be
    // searched for in a lot of data.
    for (unsigned seed = 1; noise.size() < 30000; seed = seed * 1103515245 + 12345) noise += char(seed >> 16);
    rt::ArchiveReader patient;
    for (const char byte : entry("e", noise, true, true) + contents) patient.add({&byte, 1});
    EXPECT_TRUE(patient.finish());
    EXPECT_EQ(patient.take()->content, noise);

    std::string damaged = archive;
    // The changed letter lies in the unpacked entry, so its length still fits and only the
    // checksum can reveal it. The three entries before it are still handed out.
    damaged[archive.find("plain")] = 'P';
    rt::ArchiveReader reader;
    reader.add(damaged);
    for (int sound = 0; sound < 3; sound++) EXPECT_TRUE(reader.take());
    EXPECT_FALSE(reader.take());
    EXPECT_TRUE(reader.broken());
}

TEST_F(Update, RefusesAnArchiveThatBecomesTooLarge) {
    const auto zeros = [](size_t size, bool streamed = false) {
        return entry("z", std::string(size, 0), true, streamed);
    };
    std::string lying = zeros(5000);
    // Offset 22 of the header is the unpacked size. It now says 1 while the data grows to 5000
    // bytes, so the limit has to watch what is really unpacked. The length 4 is given because the
    // text would otherwise end at its first zero byte.
    lying.replace(22, 4, std::string("\1\0\0\0", 4));
    const struct {
        const char* what;
        std::string entries;
        int sound;
    } cases[] = {
        {"one entry", zeros(1000) + zeros(1001), 1},
        {"one that tells its size last", zeros(1000, true) + zeros(1001, true), 1},
        {"one that lies about its size", lying, 0},
        {"the sum", zeros(900) + zeros(900, true) + zeros(900), 2},
        {"the count", zeros(1) + zeros(1) + zeros(1) + zeros(1), 3},
    };
    for (const auto& item : cases) {
        rt::ArchiveReader reader({.entry = 1000, .sum = 2500, .entries = 3});
        reader.add(item.entries + contents);
        int taken = 0;
        while (reader.take()) taken++;
        EXPECT_EQ(taken, item.sound) << item.what;
        EXPECT_TRUE(reader.broken()) << item.what;
    }
}

TEST_F(Update, InstallsThePackageOrSaysThatItCouldNot) {
    rt::Clip::openLibrary("assets/clips");
    std::string archive = entry("assets/", "", false) + entry("assets/a.txt", "A") + entry("../x", "X");
    // Names the package must not overwrite. The last two are the same file spelled differently, so
    // names have to be normalised before they are compared.
    const std::string own[] = {"other.json", "keys/password", "assets/d/mail.txt", "assets/d/./mail.txt"};
    for (const std::string& file : own) {
        rt::Files::write("app-storage:/" + file, "the player's");
        archive += entry(file, "the server's");
    }
    // Files in the place of the mail's folder, before there is one.
    GameData::dataURL = "assets/new/data/";
    // Installed as files, these would take the place of the folders that the mail needs, and the
    // letter written below could not be stored.
    for (const char* place : {"assets/new", "assets/.//new/data"}) archive += entry(place, "in the way");
    archive += contents;
    Peer peer([&](const std::string& asked) {
        const bool whole = asked.find("whole") != asked.npos;
        // The 30 missing bytes take away the directory mark, which is 14 bytes long, and reach
        // into the last entry, so the archive cannot be complete.
        return Peer::ok(whole ? archive : archive.substr(0, archive.size() - 30));
    });
    for (const bool whole : {true, false}) {
        auto zip = std::make_shared<Zip>();
        rt::Stage::gi().add(zip);
        // Events are appended, so a second one or the wrong one spoils the comparison.
        std::string heard;
        zip->on(Zip::ZIPLOADOVER, *layer, [&] { heard += "over"; });
        zip->on(Zip::ZIPLOADFAILED, *layer, [&] { heard += "failed"; });
        zip->loadZip(peer.url + (whole ? "whole" : "cut"));
        EXPECT_TRUE(until([&] { return !heard.empty(); }));
        EXPECT_EQ(heard, whole ? "over" : "failed");
        // After success the loader is still on the stage; after a failure it has taken itself off.
        EXPECT_EQ(zip->onStage(), whole);
        zip->detach();
    }
    EXPECT_EQ(stored("assets/a.txt"), "A");
    EXPECT_EQ(ConfigManager::remoteAssetsIndex(), 8);
    EXPECT_TRUE(rt::Files::write("app-storage:/assets/new/data/mail.txt", "the first letter"));
    for (const std::string& file : own) EXPECT_EQ(stored(file), "the player's") << file;
    EXPECT_FALSE(std::filesystem::exists(folder + "/x"));
}

}  // namespace
