/*
 * Builds a fixed set of other players and leagues, once, on first use. Names come from an asset
 * file, and index arithmetic spreads them, the levels and the heroes, so the same assets give the
 * same players again. The leagues point into the list of players, which stays unchanged after it
 * is made.
 */
#include "server/Others.h"

#include <iomanip>
#include <sstream>

#include "runtime/Files.h"

namespace practice {
namespace {

// A prime, so that steps of any size through the list meet nobody twice.
constexpr size_t count = 59;
constexpr std::array famous = {110104, 110001, 110003, 110004, 110008, 110005, 110072, 110098, 110002,
                               110039, 110066, 110010, 110013, 110033, 110007, 110015, 110016, 110009};
constexpr std::array common = {110017, 110018, 110019, 110020, 110021, 110022, 110025, 110027};

/// The family names and the given names that the game offers to a new lord.
std::array<std::vector<std::string>, 2> nameParts() {
    std::array<std::vector<std::string>, 2> parts;
    std::istringstream file(rt::Files::read("assets/data_new/initName_zh_CN_new.txt").value_or(""));
    for (std::vector<std::string>& names : parts) {
        std::string half, name;
        std::getline(file, half, ';');
        // Each round reads one quoted name, and ignore skips the single character that separates
        // it from the next.
        for (std::istringstream list(half); list >> std::quoted(name); list.ignore()) names.push_back(name);
        // A file that could not be read counts as empty text and ends here as well, before make
        // divides by the number of names.
        if (names.empty()) throw std::runtime_error("the list of names is missing from the assets");
    }
    return parts;
}

std::vector<Other> make() {
    const auto [families, given] = nameParts();
    std::vector<Other> list;
    for (size_t i = 0; i < count; i++) {
        Other& one = list.emplace_back();
        one.uid = std::to_string(200000000001 + i);
        one.name = families[(i * 37 + 88) % families.size()] + given[(i * 11 + 31) % given.size()];
        // Runs from 60 for the first down to 60 - 58 = 2 for the last.
        one.level = int(count + 1 - i);
        // Beginners have fewer heroes, and only their leader is a famous one.
        const size_t heroes = one.level < 8 ? 3 : one.level < 15 ? 4 : 5;
        // Steps of 7 through 18 famous ids and of 3 through 8 common ones give no lord the same
        // hero twice: the first lord gets the famous places 0, 7, 14, 3 and 10.
        for (size_t k = 0; k < heroes; k++)
            one.heroes.push_back(k == 0 || one.level > 20 ? famous[(i + k * 7) % famous.size()]
                                                          : common[(i + k * 3) % common.size()]);
    }
    return list;
}

}  // namespace

const std::vector<Other>& others() {
    static const std::vector<Other> list = make();
    return list;
}

const Other* other(std::string_view uid) {
    // A search from the front through the whole list; the pointer that comes back stays good
    // because the list is static.
    const auto one = std::ranges::find(others(), uid, &Other::uid);
    return one == others().end() ? nullptr : &*one;
}

const std::vector<OtherLeague>& leagues() {
    static const std::vector<OtherLeague> list = [] {
        std::vector<OtherLeague> made;
        for (const char* name : {"桃园盟", "铜雀台", "江东子弟", "虎贲营", "卧龙岗", "白马义从", "锦帆会",
                                 "西凉铁骑", "青囊阁", "长坂坡", "逍遥津", "五丈原"}) {
            const int number = int(made.size());
            // The division drops the fraction: league 0 has level 10, league 5 has 10 - 15 / 4 = 7
            // and league 11 has 2. The leaders are the first players of the list, with levels from
            // 60 down.
            made.push_back({1001 + number, name, 10 - number * 3 / 4, &others()[size_t(number)]});
        }
        return made;
    }();
    return list;
}

}  // namespace practice
