#include "util/ConfigData.h"

#include "util/TableFile.h"

std::map<std::string, TXT, std::less<>> ConfigData::dataConfig;

const TXT& ConfigData::table(std::string_view file) {
    static const TXT none;
    const auto found = dataConfig.find(file);
    return found == dataConfig.end() ? none : found->second;
}

bool ConfigData::store(std::string_view file, std::string_view bytes) {
    const std::optional<std::string> text = unpackTable(bytes);
    if (!text) return false;
    dataConfig.insert_or_assign(std::string(file), TXT(*text, "id"));
    return true;
}
