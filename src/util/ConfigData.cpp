#include "util/ConfigData.h"

#include "runtime/Files.h"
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

bool ConfigData::load(const std::string& folder) {
    const auto storeFrom = [](std::string_view file, const std::string& path) {
        const std::optional<std::string> bytes = rt::Files::read(path);
        return bytes && store(file, *bytes);
    };
    bool complete = true;
    for (const std::string_view file : dataPath) {
        const std::string path = folder + std::string(file);
        if (!storeFrom(file, std::string(rt::Files::storage) + path) && !storeFrom(file, path))
            complete = false;
    }
    return complete;
}
