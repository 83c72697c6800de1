#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <regex>
#include <sstream>

namespace fs = std::filesystem;

namespace {

const fs::path ROOT = fs::path(__FILE__).parent_path().parent_path();

std::string readFile(const fs::path& path) {
    std::ostringstream text;
    text << std::ifstream(path, std::ios::binary).rdbuf();
    return text.str();
}

const nlohmann::json& texts() {
    static const nlohmann::json file = nlohmann::json::parse(readFile(ROOT / "assets/texts/zh_CN.json"));
    return file;
}

/// A key that the code completes, such as "day" + number, is known when some key begins with it.
bool isKnown(const std::string& key, bool completed) {
    const nlohmann::json& game = texts()["game"];
    if (!completed) return game.contains(key);
    const auto begins = [&key](const auto& entry) { return entry.key().rfind(key, 0) == 0; };
    return std::any_of(game.items().begin(), game.items().end(), begins);
}

}  // namespace

// A Chinese key is its own text, unless it takes values; any other one would show as "unlockLevelTips".
TEST(Texts, ExistForEveryKeyThatIsNotItsOwnText) {
    static const std::regex CALL(
        R"re((?:Get|showTip)\(\s*(?:std::string\(\s*)?"(\w+|[^"]*#v[0-9]#[^"]*)"(\s*\)?\s*\+)?)re");
    for (const auto& entry : fs::recursive_directory_iterator(ROOT / "src")) {
        if (!entry.is_regular_file()) continue;
        const std::string code = readFile(entry.path());
        for (std::sregex_iterator call(code.begin(), code.end(), CALL), end; call != end; ++call)
            EXPECT_TRUE(isKnown((*call)[1], (*call)[2].matched)) << (*call)[1] << " in " << entry.path();
    }
}

// Only the first occurrence of a placeholder is filled, and a token without a text would show as it stands.
TEST(Texts, RepeatNoPlaceholderAndUseKnownTokens) {
    static const std::regex MARK("#(v[0-9]+|[a-z]+(_[a-z]+)+)#");
    for (const auto& [key, text] : texts()["game"].items()) {
        const std::string content = text;
        std::map<std::string, int> placeholders;
        for (std::sregex_iterator mark(content.begin(), content.end(), MARK), end; mark != end; ++mark) {
            if ((*mark)[2].matched)
                EXPECT_TRUE(texts()["core"].contains(mark->str())) << key << ": " << mark->str();
            else
                EXPECT_EQ(++placeholders[mark->str()], 1) << key << ": " << mark->str();
        }
    }
}
