#include "server/Others.h"

namespace practice {
namespace {

constexpr std::array families = {"司马", "诸葛", "夏侯", "公孙", "皇甫", "欧阳", "令狐", "慕容"};
constexpr std::array given = {"凌云", "长风", "子墨", "若兰", "惊鸿"};
constexpr std::array heroes = {110104, 110001, 110003, 110004, 110008, 110005, 110072, 110098, 110002,
                               110039, 110066, 110010, 110013, 110033, 110007, 110015, 110016, 110009};

std::vector<Other> make() {
    std::vector<Other> list;
    for (size_t i = 0; i < families.size() * given.size(); i++) {
        Other& one = list.emplace_back();
        one.uid = std::to_string(200000000001 + i);
        one.name = std::string(families[i * 3 % families.size()]) + given[i / families.size()];
        one.level = int(60 - i);
        for (size_t k = 0; k < 5; k++) one.heroes.push_back(heroes[(i + k * 7) % heroes.size()]);
    }
    return list;
}

}  // namespace

const std::vector<Other>& others() {
    static const std::vector<Other> list = make();
    return list;
}

const Other* other(std::string_view uid) {
    const auto one = std::ranges::find(others(), uid, &Other::uid);
    return one == others().end() ? nullptr : &*one;
}

const std::vector<OtherLeague>& leagues() {
    static const std::vector<OtherLeague> list = [] {
        std::vector<OtherLeague> made;
        for (const char* name : {"桃园盟", "铜雀台", "江东子弟", "虎贲营", "卧龙岗", "白马义从", "锦帆会",
                                 "西凉铁骑", "青囊阁", "长坂坡", "逍遥津", "五丈原"}) {
            const int number = int(made.size());
            made.push_back({1001 + number, name, 10 - number * 3 / 4, &others()[size_t(number)]});
        }
        return made;
    }();
    return list;
}

}  // namespace practice
