// Paints the pictures that the game asks for by path. A real file of the same path among the sources replaces
// each of them: it is copied as it is, and nothing is painted here.
#include <atomic>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <thread>

#include "Pictures.h"
#include "runtime/Files.h"
#include "util/ConfigData.h"
#include "util/Locales.h"

namespace fs = std::filesystem;

namespace {

/// The program, the tables or the drawn parts are newer than the picture.
bool isStale(const fs::path& picture, fs::file_time_type made) {
    std::error_code error;
    const fs::file_time_type time = fs::last_write_time(picture, error);
    return error || time < made;
}

bool paint(const Picture& picture, const fs::path& file) try {
    Canvas canvas(picture.width, picture.height);
    Dice dice(picture.path);
    picture.paint(canvas, dice);
    fs::create_directories(file.parent_path());
    if (!picture.frames.empty()) std::ofstream(fs::path(file).replace_extension("xml")) << picture.frames;
    if (canvas.save(file.string())) return true;
    std::fprintf(stderr, "%s cannot be written\n", file.c_str());
    return false;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s: %s\n", picture.path.c_str(), error.what());
    return false;
}

}  // namespace

int main(int argc, char** argv) try {
    if (argc < 3) {
        std::fprintf(stderr, "usage: pictures SOURCES OUT [PART OF A PATH]\n");
        return 2;
    }
    const fs::path sources = argv[1], out = argv[2];
    const std::string_view wanted = argc > 3 ? argv[3] : "";
    rt::Files::setAssets(out.string());
    rt::Files::setStorage("/dev/null");
    if (!ConfigData::load("assets/data/").empty() ||
        !Locales::load(rt::Files::read("assets/zh_CN.txt").value_or(""))) {
        std::fprintf(stderr, "the tables are not packed yet\n");
        return 1;
    }

    fs::file_time_type made = fs::last_write_time("/proc/self/exe");
    for (const std::string_view table : {ConfigData::HERO_TXT, ConfigData::EQUIP_TXT, ConfigData::ITEM_TXT,
                                         ConfigData::SKILL_TXT, ConfigData::HORSEBASE, ConfigData::STARBASE,
                                         ConfigData::CHEAT, ConfigData::PathID, ConfigData::TASK_CHAIN_TXT})
        made = std::max(made, fs::last_write_time(out / "data" / table));
    for (const fs::directory_entry& file : fs::directory_iterator(sources / "figures"))
        made = std::max(made, file.last_write_time());
    std::vector<Picture> pictures = allPictures(sources / "figures");
    std::erase_if(pictures, [&](const Picture& picture) {
        if (picture.path.find(wanted) == std::string::npos || fs::exists(sources / picture.path)) return true;
        return wanted.empty() && !isStale(out / picture.path, made);
    });

    std::atomic<std::size_t> next = 0;
    std::atomic<int> failures = 0;
    std::vector<std::thread> painters;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
        painters.emplace_back([&] {
            for (std::size_t at = next++; at < pictures.size(); at = next++)
                if (!paint(pictures[at], out / pictures[at].path)) failures++;
        });
    for (std::thread& painter : painters) painter.join();
    return failures == 0 ? 0 : 1;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
