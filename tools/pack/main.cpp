// Turns the sources under assets/tables and assets/texts into the data files that the program loads.
#include <filesystem>
#include <fstream>
#include <iostream>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>

#include "util/ConfigData.h"
#include "util/TableFile.h"

namespace fs = std::filesystem;

namespace {

// Counts the complaints of the whole run. Nothing stops at the first one, so a single run reports
// as many problems as it can find, and main turns a count above zero into exit status 1.
int faults = 0;

void complain(std::string_view where, std::string_view what) {
    std::cerr << where << ": " << what << "\n";
    faults++;
}

// A file that can't be opened counts as a fault and yields an empty string, so callers carry on
// with empty content. Binary mode keeps line feeds and byte order marks as they are on disk.
std::string readFile(const fs::path& path) {
    std::ifstream in(path, std::ios::binary);
    if (!in) complain(path.string(), "cannot be read");
    std::ostringstream text;
    text << in.rdbuf();
    return text.str();
}

/// Leaves a file with the same content untouched, so that nothing is built again because of it.
void writeFile(const fs::path& path, const std::string& bytes) {
    // The test for existence comes first because readFile would count a missing output file,
    // normal on a first run, as a fault.
    if (fs::exists(path) && readFile(path) == bytes) return;
    fs::create_directories(path.parent_path());
    std::ofstream(path, std::ios::binary) << bytes;
}

// Gives one part more than there are separators: "a\nb\n" becomes "a", "b" and an empty part, and
// an empty text becomes one empty part. So callers can rely on a first element. The parts are
// views into the text, which has to outlive them.
std::vector<std::string_view> split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (;;) {
        const std::size_t end = text.find(separator);
        parts.push_back(text.substr(0, end));
        if (end == std::string_view::npos) return parts;
        text.remove_prefix(end + 1);
    }
}

/// Every line has as many cells as the header, and every id is a number of its own.
void checkLines(const fs::path& path, const std::string& text) {
    // The loop below skips the part after the last line feed. Without this check, a last line that
    // lacks its line feed would be dropped unchecked.
    if (text.empty() || text.back() != '\n') return complain(path.string(), "the last line has no line feed");
    const std::vector<std::string_view> lines = split(text, '\n');
    std::set<std::string_view> ids;
    for (std::size_t i = 0; i + 1 < lines.size(); i++) {
        const std::string where = path.string() + ":" + std::to_string(i + 1);
        const std::vector<std::string_view> cells = split(lines[i], '\t');
        if (cells.size() != split(lines[0], '\t').size())
            complain(where, "has another number of cells than the header");
        if (!ids.insert(cells[0]).second) complain(where, "repeats the id " + std::string(cells[0]));
        // The header's first cell must be exactly "id". In the lines below it, the first cell may
        // hold nothing but digits and minus signs.
        if (i == 0 ? cells[0] != "id" : cells[0].find_first_not_of("-0123456789") != std::string_view::npos)
            complain(where, "starts with \"" + std::string(cells[0]) + "\"");
    }
}

/// The table that holds objects of the id's kind, which its first two digits tell.
std::string_view tableOfKind(std::string_view id) {
    static const std::map<std::string_view, std::string_view> TABLES = {
        {"11", ConfigData::HERO_TXT},   {"13", ConfigData::EQUIP_TXT}, {"15", ConfigData::SKILL_TXT},
        {"20", ConfigData::SKILL_CHIP}, {"21", ConfigData::ITEM_TXT},  {"33", ConfigData::ROLETBL},
        {"34", ConfigData::SOUL_TXT},   {"53", ConfigData::HORSEBASE}, {"54", ConfigData::HORSECHIP},
        {"57", ConfigData::STARBASE},   {"80", ConfigData::PathID}};
    // Negative ids are items whatever their digits. This has to come before the lookup, where "-5"
    // would be searched for as a prefix and not be found.
    if (id.front() == '-') return ConfigData::ITEM_TXT;
    const auto found = TABLES.find(id.substr(0, 2));
    return found == TABLES.end() ? std::string_view() : found->second;
}

// One rule for checkReference: cells in the matching columns of the table hold ids that must exist
// in the target.
struct Reference {
    std::string_view table;
    std::string_view column;  // "#" stands for any digits
    std::string_view target;  // empty: the table of the id's kind
};

// A new column that holds ids is checked only once it has an entry here. An empty target suits
// columns that mix kinds of objects, such as the rewards of a task, where each id picks its own
// table.
constexpr Reference REFERENCES[] = {
    {ConfigData::HERO_TXT, "skillIds", ConfigData::SKILL_TXT},
    {ConfigData::HERO_TXT, "dec", ConfigData::MSG_TXT},
    {ConfigData::HERO_TXT, "MatchRole", ConfigData::HERO_TXT},
    {ConfigData::HERO_TXT, "destiny_#", ConfigData::YUAN_FEN_TXT},
    {ConfigData::SOUL_TXT, "role_id", ConfigData::HERO_TXT},
    {ConfigData::YUAN_FEN_TXT, "hero_id", ConfigData::HERO_TXT},
    {ConfigData::YUAN_FEN_TXT, "yuanfen#_id", ""},
    {ConfigData::ROLETBL, "role_id#", ConfigData::HERO_TXT},
    {ConfigData::EQUIP_TXT, "dec", ConfigData::MSG_TXT},
    {ConfigData::SKILL_TXT, "dec", ConfigData::MSG_TXT},
    {ConfigData::SKILL_CHIP, "skill_id", ConfigData::SKILL_TXT},
    {ConfigData::FRAGMENT_COMPOSE, "ComposeID", ConfigData::SKILL_TXT},
    {ConfigData::FRAGMENT_COMPOSE, "fragID#", ConfigData::SKILL_CHIP},
    {ConfigData::ITEM_TXT, "dec_id", ConfigData::MSG_TXT},
    {ConfigData::PACK_TABLE, "item#id", ""},
    {ConfigData::HORSEBASE, "Des", ConfigData::MSG_TXT},
    {ConfigData::STARBASE, "Des", ConfigData::MSG_TXT},
    {ConfigData::STARBASE, "Exp", ConfigData::STARDATA},
    {ConfigData::STARBASE, "ProData", ConfigData::STARDATA},
    {ConfigData::CHEAT, "expid", ConfigData::CHEAT_DATA},
    {ConfigData::CHEAT, "numid", ConfigData::CHEAT_DATA},
    {ConfigData::CHEAT, "decid", ConfigData::MSG_TXT},
    {ConfigData::TASK_CHAIN_TXT, "dec_id", ConfigData::MSG_TXT},
    {ConfigData::TASK_CHAIN_TXT, "FirstReward", ""},
    {ConfigData::LEVEL_TXT, "x_name_id", ConfigData::TASK_CHAIN_TXT},
    {ConfigData::LEVEL_TXT, "dec_id", ConfigData::MSG_TXT},
    {ConfigData::LEVEL_TXT, "open_id", ConfigData::OPEN_LV_TXT},
    {ConfigData::LEVEL_TXT, "heroID", ConfigData::HERO_TXT},
    {ConfigData::LEVEL_TXT, "id#", ConfigData::DROP_TXT},
    {ConfigData::OPEN_LV_TXT, "id#", ConfigData::LEVEL_TXT},
    {ConfigData::DROP_TXT, "id#", ""},
    {ConfigData::BOSS_BASE, "x_name_id", ConfigData::BOSS_CHAIN},
    {ConfigData::BOSS_BASE, "open_id", ConfigData::BOSS_BASE},
    {ConfigData::BOSS_BASE, "heroID", ConfigData::HERO_TXT},
    {ConfigData::BOSS_BASE, "id#", ConfigData::DROP_TXT},
    {ConfigData::DUNGEONBASE, "Chainid", ConfigData::DUNGEONCHAIN},
    {ConfigData::DUNGEONBASE, "heroID", ConfigData::HERO_TXT},
    {ConfigData::DUNGEONBASE, "des", ConfigData::ActiveText},
    {ConfigData::DUNGEONBASE, "dropid#", ConfigData::DROP_TXT},
    {ConfigData::DUNGEONCHAIN, "dec_id", ConfigData::ActiveText},
};

// With a "#", the column must have the same start and end as the pattern and digits between them.
// For "item#id", "item12id" leaves "12" and matches.
bool matches(std::string_view column, std::string_view pattern) {
    const std::size_t mark = pattern.find('#');
    if (mark == std::string_view::npos) return column == pattern;
    const std::string_view after = pattern.substr(mark + 1);
    // The length test demands at least one digit, as "#" itself takes one place. It keeps "id#"
    // from matching the plain "id" column, and keeps the start and the end from overlapping, so
    // the length computed for the digits can't wrap below zero.
    if (column.size() < pattern.size() || column.substr(0, mark) != pattern.substr(0, mark)) return false;
    if (column.substr(column.size() - after.size()) != after) return false;
    const std::string_view digits = column.substr(mark, column.size() - after.size() - mark);
    return digits.find_first_not_of("0123456789") == std::string_view::npos;
}

// Looks the ids up in the tables that ConfigData holds, so packTables has to store them all first.
void checkReference(const Reference& reference) {
    for (const TableRow* row : ConfigData::table(reference.table).sorted())
        for (std::size_t i = 0; i < row->columns().size(); i++) {
            const std::string_view id = row->cells()[i];
            // An empty cell or a "0" means that the row refers to nothing.
            if (!matches(row->columns()[i], reference.column) || id.empty() || id == "0") continue;
            const std::string_view target = reference.target.empty() ? tableOfKind(id) : reference.target;
            if (ConfigData::table(target).getValue(id)) continue;
            complain(reference.table, "row " + std::string(row->text("id")) + ", " +
                                          std::string(row->columns()[i]) + ": no table has the id " +
                                          std::string(id));
        }
}

/// Packs all tables into each data folder.
void packTables(const fs::path& sources, const std::vector<fs::path>& folders) {
    for (const std::string_view file : ConfigData::dataPath) {
        const fs::path source = sources / fs::path(file).replace_extension("tsv");
        const std::string text = readFile(source);
        checkLines(source, text);
        const std::string packed = packTable(text);
        // Storing the packed bytes does two jobs: it tests that they can be read back, and it
        // fills the tables that checkReference searches later.
        if (!ConfigData::store(file, packed)) complain(source.string(), "does not survive packing");
        for (const fs::path& folder : folders) writeFile(folder / file, packed);
    }
    // Runs after the loop because a reference may point to a table that is packed later than its
    // own, and some tables refer to each other, like LEVEL_TXT and OPEN_LV_TXT.
    for (const Reference& reference : REFERENCES) checkReference(reference);
}

/// Tells the program which version of each table and of the word list it carries.
void writeVersions(const fs::path& out, const std::string& folder, int version) {
    nlohmann::json versions = {{"assets/" + folder + "/badwords.txt", version}};
    for (const std::string_view file : ConfigData::dataPath)
        versions["assets/" + folder + "/" + std::string(file)] = version;
    // The JSON object keeps its keys sorted, so the same version gives the same bytes and
    // writeFile can leave the file alone.
    writeFile(out / folder / "version.txt", versions.dump(1));
}

void packTexts(const fs::path& sources, const fs::path& out) {
    const std::string texts = readFile(sources / "zh_CN.json");
    // Parsing without exceptions turns bad JSON into a discarded value, which is reported like
    // other faults. The result serves only as a check; what gets written is the source text
    // itself.
    if (nlohmann::json::parse(texts, nullptr, false).is_discarded())
        complain((sources / "zh_CN.json").string(), "is no JSON");
    // Both files get the same text, with the UTF-8 byte order mark in front.
    for (const char* file : {"zh_CN.txt", "zh_CN_new.txt"}) writeFile(out / file, "\xEF\xBB\xBF" + texts);
}

}  // namespace

int main(int argc, char** argv) {
    // Status 2 marks a wrong call, apart from status 1 for faults in the sources.
    if (argc != 4) {
        std::cerr << "usage: pack SOURCES OUT VERSION\n";
        return 2;
    }
    const fs::path sources = argv[1], out = argv[2];
    packTables(sources / "tables", {out / "data", out / "data_new"});
    packTexts(sources / "texts", out);
    // Both folders get the same content; only the name built from the second value differs,
    // initName_zh_CN.txt in one and initName_zh_CN_new.txt in the other.
    for (const auto& [folder, lang] : {std::pair{"data", "zh_CN.txt"}, {"data_new", "zh_CN_new.txt"}}) {
        writeVersions(out, folder, std::atoi(argv[3]));
        writeFile(out / folder / "badwords.txt", readFile(sources / "texts/badwords.txt"));
        writeFile(out / folder / (std::string("initName_") + lang), readFile(sources / "texts/names.txt"));
        writeFile(out / folder / "initName_tw.txt", readFile(sources / "texts/names_tw.txt"));
    }
    // Output has been written even when there were faults, so the exit status is what tells a
    // build to stop.
    return faults == 0 ? 0 : 1;
}
