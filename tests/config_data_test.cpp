/*
 * Checks the data that the game reads as text: tab-separated tables, their packed files, the
 * language file and the list of banned words. Tables are parsed from literals first, then packed,
 * damaged and unpacked, and finally loaded through ConfigData with downloaded files in storage.
 * ConfigData, Locales and CheckBanWords keep their contents in the classes, so what one statement
 * loads is still there for the next.
 */
#include <fstream>

#include "Fresh.h"
#include "runtime/Clock.h"
#include "util/CheckBanWords.h"
#include "util/ConfigData.h"
#include "util/Downloads.h"
#include "util/Locales.h"
#include "util/TableFile.h"

TEST(TXT, readsTheTableAfterItsHeaderLine) {
    const TXT table(
        "made "
        "for\tnobody\r\nid\tname\tid1\t\t\r\n\r\n7\t关羽\t3\r\n\tnobody\r\n8\t张飞\r\n7\t云长\t4\t5\r\n9\tlos"
        "t",
        "id");
    EXPECT_EQ(table.getLength(), 4);
    // Id 7 occurs twice and its later row wins, so fewer ids than rows remain.
    EXPECT_EQ(table.getData().size(), 2u);
    EXPECT_EQ(table.getValue(7, "name"), "云长");
    EXPECT_EQ(table.getValue("7", "id1"), "4");
    EXPECT_EQ(table.getValue(7, ""), "5") << "of two empty last column names one stays";
    EXPECT_EQ(table.getValue(8, "id1"), std::nullopt) << "a short line";
    EXPECT_EQ(table.getValue(8, "quality"), std::nullopt);
    EXPECT_EQ(table.getValue(9), nullptr) << "no line feed after the last line";
    // Unlike getValue, row() can be used for an id that is not there; its numbers then read as 0.
    EXPECT_EQ(table.row(9).number("id1"), 0);
}

TEST(TXT, takesTheFirstLineWhenNoneIsAHeader) {
    EXPECT_EQ(TXT("ID\ta\n1\tx\n").getValue(1, "a"), "x");
    EXPECT_EQ(TXT("ID\ta", "ID").getLength(), 0);
    EXPECT_EQ(TXT("").getValue(1), nullptr);
    // The empty first line is taken for the header, so no id column is found.
    EXPECT_EQ(TXT("\nID\ta\n1\tx\n").getValue(1), nullptr);
}

TEST(TXT, survivesAMoveAndSortsIdsAsNumbers) {
    TXT old("id\tn\n10\tten\n9\tnine\n100\thundred\n", "id");
    const TXT table = std::move(old);
    std::string names;
    for (const TableRow* row : table.sorted()) names += std::string(row->text("n")) + " ";
    // Sorted as texts, 10 and 100 would come before 9.
    EXPECT_EQ(names, "nine ten hundred ");
}

TEST(TableFile, givesBackTextsOfEveryLengthForm) {
    // A length n is stored as 2n + 1 in groups of seven bits. So 63 gives 127, the last value for
    // one byte, and 64 needs two; the other pairs lie at the next two such limits.
    for (const std::size_t length : {0u, 1u, 63u, 64u, 8191u, 8192u, 1048575u, 1048576u, 3000000u}) {
        const std::string text(length, 'x');
        EXPECT_EQ(unpackTable(packTable(text)), text) << length;
    }
}

TEST(TableFile, refusesDamagedFiles) {
    const std::string whole = packTable("id\tname\n1\t关羽\n");
    EXPECT_EQ(unpackTable(""), std::nullopt);
    EXPECT_EQ(unpackTable(whole.substr(0, whole.size() - 6)), std::nullopt);
    std::string flipped = whole;
    flipped[whole.size() / 2] ^= 0x20;
    EXPECT_EQ(unpackTable(flipped), std::nullopt);
    // The file itself is intact here; its content alone makes it refused.
    EXPECT_FALSE(unpackTable(packTable(std::string(2'000'000, '\t')))) << "too many cells";

    // The stored text "ab" with a wrong marker, with too great a length, and with a reference in place of a
    // length.
    const auto stored = [](std::string plain) {
        // Builds a zlib stream by hand with a single uncompressed block: header, size, inverted
        // size, content, checksum. A size of 4 is written as 04 00 FB FF.
        std::string file = "\x78\x01\x01";
        const auto size = static_cast<std::uint16_t>(plain.size());
        for (const int byte : {size & 0xFF, size >> 8, ~size & 0xFF, ~size >> 8 & 0xFF})
            file += static_cast<char>(byte);
        // This is Adler-32 without its modulo, which gives the right sum only while the content
        // stays very short.
        std::uint32_t a = 1, b = 0;
        for (const char c : plain) b += a += static_cast<std::uint8_t>(c);
        file += plain;
        for (const std::uint32_t byte : {b >> 8, b & 0xFF, a >> 8, a & 0xFF}) file += static_cast<char>(byte);
        return file;
    };
    // The literal is split because a and b are hex digits and would otherwise belong to the
    // escape. The 5 stands for 2 * 2 + 1, two letters.
    EXPECT_EQ(unpackTable(stored("\x06\x05"
                                 "ab")),
              "ab");
    EXPECT_EQ(unpackTable(stored("\x07\x05"
                                 "ab")),
              std::nullopt);
    // 7 announces three letters where two follow; the even 4 in the next check marks a reference.
    EXPECT_EQ(unpackTable(stored("\x06\x07"
                                 "ab")),
              std::nullopt);
    EXPECT_EQ(unpackTable(stored("\x06\x04"
                                 "ab")),
              std::nullopt);
    // The top bit of 0x85 announces another length byte, which never comes.
    EXPECT_EQ(unpackTable(stored("\x06\x85")), std::nullopt);
    EXPECT_FALSE(ConfigData::store(ConfigData::HERO_TXT, "no table"));
    EXPECT_TRUE(ConfigData::dataConfig.empty());
}

using DownloadedTables = Fresh;

TEST_F(DownloadedTables, winUnlessTheyAreDamaged) {
    const std::string stored = "app-storage:/assets/data_new/";
    ASSERT_TRUE(rt::Files::write(stored + "Soul.txt", packTable("id\trole_id\n7\t8\n")));
    ASSERT_TRUE(rt::Files::write(stored + "RoleBase.txt", "broken off"));

    // The good Soul.txt replaces the bundled table, while the broken RoleBase.txt must neither
    // fail the load nor leave a table out.
    ASSERT_TRUE(ConfigData::load("assets/data_new/", Downloads::read).empty());
    EXPECT_EQ(ConfigData::dataConfig.size(), ConfigData::dataPath.size());
    EXPECT_EQ(ConfigData::table(ConfigData::SOUL_TXT).row(7).number("role_id"), 8);
    EXPECT_EQ(ConfigData::table(ConfigData::HERO_TXT).row(110001).text("name"), "关羽");
    EXPECT_FALSE(rt::Files::exists(stored + "RoleBase.txt")) << "the next start downloads it again";
}

using LanguageFile = Fresh;

TEST_F(LanguageFile, isWaitedFor) {
    rt::Files::setAssets(folder);
    int calls = 0;
    Locales::Setup([&calls] { calls++; });
    rt::Clock::gi().advance(6);
    EXPECT_EQ(calls, 0);

    // The temporary stream closes at the end of the statement, so the file is complete before the
    // clock moves on.
    std::ofstream(folder + "/zh_CN.txt") << R"({"game": {"ok": "确定"}})";
    rt::Clock::gi().advance(5);
    Locales::Setup([&calls] { calls++; });
    rt::Clock::gi().advance(6);
    // Both callbacks raise the same counter, yet only one call may arrive.
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(Locales::Get("ok"), "确定");
}

TEST(Locales, fillsTexts) {
    EXPECT_EQ(Locales::Get("提示"), "提示") << "before the file has come";
    ASSERT_TRUE(
        Locales::load("\xEF\xBB\xBF"
                      R"({"game": {
        "twice": "#v1#/#v1#", "only": "#v1#", "tokens": "#ab_cd# #ab_cd# #ab_cd_e_f# #ab_cd_ef# #AB_CD#",
        "entities": "&quot;x&rdquo; &amp; &Aacute;", "empty": "", "title": "主公#v1#，#v2#"},
        "core": {"#ab_cd#": "A", "#ab_cd_e_f#": "B", "#ab_cd_ef#": "no token"}})"));
    // Only the first occurrence of a placeholder is filled, and "$&" goes in literally. Tokens are
    // resolved after filling, so a value may itself be one, but a placeholder inside a value is
    // not filled again. When the result is empty, the key is returned.
    const struct {
        const char* key;
        Locales::Values values;
        const char* text;
    } cases[] = {
        {"missing #v1#", {{"v1", 5}}, "missing #v1#"},
        {"twice", {{"v1", 5}}, "5/#v1#"},
        {"twice", {{"v1", "$&"}}, "$&/#v1#"},
        {"only", {{"v1", ""}}, "only"},
        {"only", {{"v1", "#ab_cd#"}}, "A"},
        {"tokens", {}, "A A B #ab_cd_ef# #AB_CD#"},
        {"entities", {}, "\"x\" &amp; Á"},
        {"empty", {}, "empty"},
        {"title", {{"v1", "#v2#"}, {"v2", "关羽"}}, "主公#v2#，关羽"},
        {"title", {{"v2", 1.5}, {"v3", 1}}, "主公#v1#，1.5"},
    };
    for (const auto& c : cases) EXPECT_EQ(Locales::Get(c.key, c.values), c.text) << c.key;

    EXPECT_FALSE(Locales::load("no language file"));
    // A failed load also drops the earlier texts, so the key comes back.
    EXPECT_EQ(Locales::Get("twice"), "twice");
}

TEST(CheckBanWords, masksInListOrder) {
    EXPECT_EQ(CheckBanWords::check("abc"), "abc");
    CheckBanWords::addWords("bc\r\nab\r\n昏君\n𠮷\n\nbc");
    // The words apply in list order: bc turns abc into a** before ab is tried. The other order
    // would give **c.
    EXPECT_EQ(CheckBanWords::check("abc abab"), "a** ****");
    // Each character costs one star, however many bytes it takes, and a space inside a word
    // prevents the match.
    EXPECT_EQ(CheckBanWords::check("昏君乱政，昏 君𠮷！"), "**乱政，昏 君**！");
    EXPECT_FALSE(CheckBanWords::hasBanWords("明君 BC"));
    EXPECT_TRUE(CheckBanWords::hasBanWords("真昏君"));
    // The blank line in the list must not become an empty word, which would match every text.
    EXPECT_FALSE(CheckBanWords::hasBanWords(""));
}
