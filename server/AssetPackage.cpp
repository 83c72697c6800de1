/*
 * Packs the asset folders into a zip archive in memory and returns its bytes, or an empty string
 * when the archive cannot be opened or finished.
 */
#include "server/AssetPackage.h"

#include <zip.h>

#include "runtime/Files.h"

namespace practice {

std::string assetPackage() {
    zip_error_t error;
    zip_source_t* archive = zip_source_buffer_create(nullptr, 0, 0, &error);
    // zip_close gives up the archive's hold on the source; this second reference keeps the packed
    // bytes readable until zip_source_free.
    zip_source_keep(archive);
    zip_t* zip = zip_open_from_source(archive, ZIP_CREATE | ZIP_TRUNCATE, &error);
    if (!zip) return "";

    std::vector<std::string> contents;  // the archive reads them when it closes
    // The archive holds pointers into these strings, and short ones keep their characters inside
    // the object. A reallocation would move them, so the loop skips files once the reserved
    // capacity is used up.
    contents.reserve(1000);
    for (const std::string folder : {"assets/", "assets/data/", "assets/data_new/"}) {
        zip_dir_add(zip, folder.c_str(), ZIP_FL_ENC_UTF_8);
        for (const std::string& name : rt::Files::list(folder)) {
            auto bytes = name.ends_with('/') ? std::nullopt : rt::Files::read(folder + name);
            if (!bytes || contents.size() == contents.capacity()) continue;
            const std::string& kept = contents.emplace_back(std::move(*bytes));
            zip_file_add(zip, (folder + name).c_str(), zip_source_buffer(zip, kept.data(), kept.size(), 0),
                         ZIP_FL_ENC_UTF_8);
        }
    }

    std::string packed;
    zip_stat_t stat;
    if (zip_close(zip) == 0 && zip_source_open(archive) == 0 && zip_source_stat(archive, &stat) == 0) {
        packed.resize(stat.size);
        zip_source_read(archive, packed.data(), packed.size());
        zip_source_close(archive);
    }
    zip_source_free(archive);
    return packed;
}

}  // namespace practice
