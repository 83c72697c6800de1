/*
 * Holds the parsed tables in one map and fills it file by file. `load` asks the source for each
 * name in `dataPath`, and the source offers bytes to `store`, which unpacks and parses them; its
 * answer tells the source whether that copy was good.
 */
#include "util/ConfigData.h"

#include "runtime/Files.h"
#include "util/TableFile.h"

std::map<std::string, TXT, std::less<>> ConfigData::dataConfig;

const TXT& ConfigData::table(std::string_view file) {
    // Static, because the caller gets a reference that must outlive this call.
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

bool ConfigData::packaged(std::string_view path, const std::function<bool(const std::string&)>& take) {
    const std::optional<std::string> bytes = rt::Files::read(path);
    return bytes && take(*bytes);
}

std::string_view ConfigData::load(const std::string& folder, Source source) {
    for (const std::string_view file : dataPath) {
        const auto take = [file](const std::string& bytes) { return store(file, bytes); };
        // Loading stops at the first table without a good copy; those stored before it stay.
        if (!source(folder + std::string(file), take)) return file;
    }
    return {};
}
