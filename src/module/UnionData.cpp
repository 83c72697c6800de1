#include "module/UnionData.h"

#include "util/CommaFields.h"
#include "util/ConfigData.h"
#include "util/Dates.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

const TableRow& rowOf(std::string_view table, int level) {
    static const TableRow none;
    for (const auto& [id, row] : ConfigData::table(table).getData())
        if (row.number("Level") == level) return row;
    return none;
}

constexpr std::string_view leagueColor = "#3c1501", playerColor = "#ffce49", darkColor = "#15100f",
                           victoryColor = "#750000";

std::string clock(int time) {
    const std::tm at = localTime(time);
    char text[40];
    std::snprintf(text, sizeof text, "%d时%02d分%02d秒     ", at.tm_hour, at.tm_min, at.tm_sec);
    return colored(darkColor, text);
}

/// Time (0: the league was cheered on), league, player, defending league, city, stars.
std::string warNews(const CommaFields& parts, bool withTime) {
    const std::string who = colored(leagueColor, parts.text(1)) + "的" + colored(playerColor, parts.text(2));
    const int time = parts.number(0);
    if (time == 0) return who + Locales::Get("鼓舞了自己的部队士气\n");
    const std::string defender = parts.raw(3).empty() ? "" : colored(leagueColor, parts.text(3)) + "的";
    const std::string city(UnionData::getCityData(parts.number(4)).text("name"));
    return (withTime ? clock(time) : "") + who + "攻打" + defender + city + ", " +
           UnionData::fightResult(parts.number(5)) + "\n";
}

}  // namespace

UnionData& UnionData::gi() {
    static auto& data = *new UnionData;
    return data;
}

void UnionData::setApplications(std::vector<protocol::ApplyInfo> list) {
    applications = std::move(list);
    tell(APPLICATIONS);
}

// ---- The war for cities ----

std::vector<const TableRow*> UnionData::getCityArray() {
    return ConfigData::table(ConfigData::ALLIANCEWAR).sorted();
}

const TableRow& UnionData::getCityData(int id) { return ConfigData::table(ConfigData::ALLIANCEWAR).row(id); }

std::string UnionData::analyzeLog(const std::vector<std::string>& lines, bool withTime) {
    std::string log;
    for (size_t i = lines.size(); i-- > 0;) log += warNews(CommaFields(lines[i]), withTime);
    return log;
}

std::string UnionData::fightResult(int stars) {
    return stars > 0 ? colored(victoryColor, "胜利") : colored(darkColor, "惨败");
}

// ---- Tables ----

const TableRow& UnionData::getUnionTXT(int level) { return rowOf(ConfigData::ALLIANCE, level); }

std::string UnionData::members(int count, int level) {
    const int most = getUnionTXT(level).number("menber");
    return std::to_string(count) + (most ? "/" + std::to_string(most) : "");
}

std::vector<const TableRow*> UnionData::getUnionOfficial() {
    std::vector<const TableRow*> rows = ConfigData::table(ConfigData::OFFICIAL).sorted();
    std::ranges::stable_sort(rows, {}, [](const TableRow* row) { return row->number("Level"); });
    return rows;
}

int UnionData::getEquipLv(int office) { return rowOf(ConfigData::OFFICIAL, office).number("Equiplevel"); }

int UnionData::getSkillLv(int office) { return rowOf(ConfigData::OFFICIAL, office).number("Skilllevel"); }

std::string UnionData::getOfficial(int office) {
    return Locales::Get(rowOf(ConfigData::OFFICIAL, office).text("Name"));
}

std::string UnionData::getMemberTitle(int post) {
    static constexpr std::string_view titles[] = {"成员", "普通成员", "副盟主", "盟主"};
    return Locales::Get(titles[post > 0 && post < 4 ? post : 0]);
}
