/*
 * Checks the file layer and the credential store built on it: paths may not leave their folder,
 * writes are whole or do not happen, and credentials are sealed on disk or kept in the desktop's
 * secret service. Both fixtures are the same Fresh under two names. KeyStore uses the service
 * while it can and the sealed file otherwise, and the keyring tests follow a credential as it
 * moves between the two.
 */
#include <sys/stat.h>

#include "Fresh.h"
#include "runtime/KeyStore.h"
#include "runtime/Seal.h"

using rt::Files;

namespace {

using Storage = Fresh;

TEST_F(Storage, PathsStayInTheirFolder) {
    for (std::string_view bad :
         {"", "/etc/passwd", "..", "../x", "a/../../x", "a/..", "a\\b", "http://a/b", "c:x", "app-storage:/",
          "app-storage://x", "app-storage:/../x", "app-storage:/a/../../x"}) {
        EXPECT_FALSE(Files::checked(bad)) << bad;
        // Each bad path is tried below the storage prefix too, since a valid prefix must not make
        // the rest acceptable.
        EXPECT_FALSE(Files::write("app-storage:/" + std::string(bad), "x")) << bad;
        EXPECT_FALSE(Files::write(bad, "x")) << bad;
        EXPECT_FALSE(Files::remove(bad)) << bad;
    }
    // Two dots are refused only as a whole part of a path, so "a..b" and "..c" are plain names. A
    // colon is harmless after the first slash, but "c:x" above would read as a scheme.
    for (std::string_view good : {"a", "assets/ui/a.png", "a..b/..c", "刘备.png", "a/b:c"})
        EXPECT_EQ(Files::checked(good), good);
    // The storage is the folder "private", so "../x" would have landed here had it got through.
    EXPECT_FALSE(std::filesystem::exists(folder + "/x"));
    EXPECT_FALSE(Files::write("assets/x", "packaged files are only read"));
}

TEST_F(Storage, WritesWholeFilesOrNothing) {
    EXPECT_FALSE(Files::read("app-storage:/deep/er/a.txt"));
    ASSERT_TRUE(Files::write("app-storage:/deep/er/a.txt", "old"));
    // A name that cannot be replaced: nothing half-written may stay behind.
    ASSERT_TRUE(Files::write("app-storage:/deep/taken/b", "b"));
    // A folder with a file in it stands under this name, so the write has to fail at its last
    // step.
    EXPECT_FALSE(Files::write("app-storage:/deep/taken", "x"));
    // A temporary file left by the failed write would appear in this list. Folders are marked by a
    // slash at the end.
    EXPECT_EQ(Files::list("app-storage:/deep"), (std::vector<std::string>{"er/", "taken/"}));

    // The length is given because the text holds a zero byte, where the plain constructor would
    // stop after "new".
    const std::string bytes("new\0\r\n\xff", 7);
    ASSERT_TRUE(Files::write("app-storage:/deep/er/a.txt", bytes));
    EXPECT_EQ(Files::read("app-storage:/deep/er/a.txt"), bytes);
    struct stat info{};
    ASSERT_EQ(stat(Files::located("app-storage:/deep/er/a.txt")->c_str(), &info), 0);
    // The file is for its owner alone, and so is the folder checked below.
    EXPECT_EQ(info.st_mode & 0777, 0600u);
    ASSERT_EQ(stat((folder + "/private").c_str(), &info), 0);
    EXPECT_EQ(info.st_mode & 0777, 0700u);

    EXPECT_TRUE(Files::remove("app-storage:/deep/er/a.txt"));
    EXPECT_FALSE(Files::exists("app-storage:/deep/er/a.txt"));
    // Removing what is already gone counts as success.
    EXPECT_TRUE(Files::remove("app-storage:/deep/er/a.txt"));
}

TEST_F(Storage, SealsCredentials) {
    const std::string file = "app-storage:/keys/password";
    rt::KeyStore::set("password", "s3cret-credential");
    EXPECT_EQ(rt::KeyStore::get("password"), "s3cret-credential");
    const std::string sealed = Files::read(file).value();
    EXPECT_EQ(sealed.find("s3cret"), sealed.npos);
    rt::KeyStore::set("password", "s3cret-credential");
    EXPECT_NE(Files::read(file), sealed) << "a new salt each time";

    std::vector<std::string> damaged{"", "in the clear", sealed.substr(0, sealed.size() - 1)};
    // Flips the lowest bit of one byte in a fresh copy, once for every position, so salt, content
    // and check value are each hit. A file of n bytes gives n + 3 damaged ones.
    for (size_t at = 0; at < sealed.size(); at++) damaged.emplace_back(sealed)[at] ^= 1;
    for (const std::string& bytes : damaged) {
        Files::write(file, bytes);
        // Damage must give no credential at all, not a wrong one.
        EXPECT_EQ(rt::KeyStore::get("password"), std::nullopt);
    }
}

using Keyring = Fresh;

TEST_F(Keyring, KeepsTheLatestCredentialOfEachFolder) {
    // The test writes to the secret service of its session, so it runs only where a keyring of its
    // own is set up.
    if (!std::getenv("OWN_KEYRING")) GTEST_SKIP() << "keyring.sh runs this";
    using rt::KeyStore;
    const std::string file = "app-storage:/keys/password";
    // Stored before the service is in use, so it lies in the sealed file and must still be found
    // afterwards.
    KeyStore::set("password", "sealed");
    KeyStore::useService();
    EXPECT_EQ(KeyStore::get("password"), "sealed");
    KeyStore::set("password", "in the service");
    // Once the service holds the credential the file has to go, or its older value would win at
    // the next read.
    EXPECT_FALSE(Files::exists(file));

    // Entries in the service belong to a storage folder: the other folder sees none of the first
    // one's, and removing there leaves the first untouched.
    Files::setStorage(folder + "/other");
    EXPECT_EQ(KeyStore::get("password"), std::nullopt);
    KeyStore::set("password", "another player's");
    KeyStore::remove("password");
    EXPECT_EQ(KeyStore::get("password"), std::nullopt);
    Files::setStorage(folder + "/private");
    EXPECT_EQ(KeyStore::get("password"), "in the service");

    // A successful store in the service deletes the file, so a file beside an entry is the later
    // of the two and is preferred.
    Files::write(file, rt::sealed("of a run that found no service").value());
    EXPECT_EQ(KeyStore::get("password"), "of a run that found no service");
    KeyStore::remove("password");
    // Both places must be emptied; clearing the file alone would bring back "in the service".
    EXPECT_EQ(KeyStore::get("password"), std::nullopt);
}

/// The library would go on with the daemon that has ended.
extern "C" void secret_service_disconnect();

TEST_F(Keyring, CountsOnlyWhileItIsOpen) {
    if (!std::getenv("OWN_KEYRING")) GTEST_SKIP() << "keyring.sh runs this";
    using rt::KeyStore;
    const auto run = [](const std::string& command) {
        // ASSERT_EQ leaves only this lambda: a failed command is reported and the test goes on.
        ASSERT_EQ(std::system((command + " > /dev/null").c_str()), 0);
    };
    // The text ends in the path of the service, so adding the keyring's path addresses that one
    // collection.
    const std::string call =
                          "dbus-send --print-reply --dest=org.freedesktop.secrets /org/freedesktop/secrets",
                      keyring = "/collection/login";
    KeyStore::useService();
    KeyStore::set("password", "in the keyring");
    run(call + " org.freedesktop.Secret.Service.Lock array:objpath:/org/freedesktop/secrets" + keyring);
    EXPECT_EQ(KeyStore::get("password"), std::nullopt);
    // The locked keyring takes nothing, so this goes to the sealed file and is read from there.
    KeyStore::set("password", "sealed");
    EXPECT_EQ(KeyStore::get("password"), "sealed");
    // Removed while the keyring is locked; the check after the unlocking makes sure that the old
    // entry does not show again.
    KeyStore::remove("password");

    // Starts a new daemon in place of the old one and unlocks it with the password from its
    // standard input.
    run("printf practice | gnome-keyring-daemon --replace --unlock");
    secret_service_disconnect();
    EXPECT_EQ(KeyStore::get("password"), std::nullopt) << "what was removed comes back";
    KeyStore::set("password", "in the keyring again");
    EXPECT_FALSE(Files::exists("app-storage:/keys/password"));

    // With its collection deleted the service has nowhere to store, so the sealed file must serve
    // once more.
    run(call + keyring + " org.freedesktop.Secret.Collection.Delete");
    KeyStore::set("password", "sealed");
    EXPECT_EQ(KeyStore::get("password"), "sealed");
}

}  // namespace
