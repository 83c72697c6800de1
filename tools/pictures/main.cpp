// Paints the pictures that the game asks for by path. A real file of the same path among the sources replaces
// each of them: it is copied as it is, and nothing is painted here.
#include <atomic>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <thread>

#include "Heroes.h"
#include "Pictures.h"
#include "runtime/Files.h"
#include "util/ConfigData.h"
#include "util/Locales.h"
#include "util/OtherSize.h"

namespace fs = std::filesystem;

namespace {

/// One file to paint.
struct Job {
    // Points into the list of pictures that main holds, which must stay alive and unchanged until
    // the painters are done.
    const Picture* picture;
    // Relative to both the sources and the output; for another size it differs from the picture's
    // own path.
    std::string path;
    double density;
};

// Works on its own copy of the path, so the caller's stays as it was.
fs::path framesBeside(fs::path picture) { return picture.replace_extension("xml"); }

/// Something is missing, or the program, the tables or the drawn parts are newer than the picture.
bool isStale(const Job& job, const fs::path& out, fs::file_time_type made) {
    const fs::path file = out / job.path;
    std::error_code error;
    // With an error code a missing file is reported instead of thrown, and counts as stale. A time
    // equal to made is still fresh.
    const fs::file_time_type time = fs::last_write_time(file, error);
    return error || time < made || (job.picture->frames && !fs::exists(framesBeside(file)));
}

/// Where a real file has come in a picture's place, the other sizes that were painted go: they would hide it.
std::vector<Job> jobsFor(const std::vector<Picture>& pictures, const fs::path& sources, const fs::path& out) {
    std::vector<Job> jobs;
    for (const Picture& picture : pictures) {
        const bool real = fs::exists(sources / picture.path);
        if (!real) jobs.push_back({&picture, picture.path, 1});
        for (const OtherSize& size : {HALF_SIZE, DOUBLE_SIZE}) {
            const std::string path = size.of(picture.path);
            // A real file of this very size is left alone: it is neither painted over nor removed.
            // Removing a file that does not exist is no error, so the branch below needs no check.
            if (fs::exists(sources / path)) continue;
            if (picture.otherSizes && !real)
                jobs.push_back({&picture, path, size.factor});
            else
                fs::remove(out / path);
        }
    }
    return jobs;
}

bool paint(const Picture& picture, double density, const fs::path& file) try {
    Canvas canvas(picture.width, picture.height, density);
    // Made from the picture's own path, not from that of the size, so each density starts from the
    // same dice.
    Dice dice(picture.path);
    picture.paint(canvas, dice);
    fs::create_directories(file.parent_path());
    // Written before the picture: if the run breaks off in between, the picture is still missing
    // or old, and isStale asks for it again.
    if (picture.frames) std::ofstream(framesBeside(file)) << picture.frames(density);
    if (canvas.save(file.string())) return true;
    std::fprintf(stderr, "%s cannot be written\n", file.c_str());
    return false;
} catch (const std::exception& error) {
    // Caught here because paint runs in threads, where an escaping exception would end the whole
    // program.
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
    // The asset folder has to be set before the tables and texts are read from it below.
    rt::Files::setAssets(out.string());
    rt::Files::setStorage("/dev/null");
    if (!ConfigData::load("assets/data/").empty() ||
        !Locales::load(rt::Files::read("assets/zh_CN.txt").value_or(""))) {
        std::fprintf(stderr, "the tables are not packed yet\n");
        return 1;
    }

    // The newest time among the program and its inputs; a rebuilt program thus makes older
    // pictures stale. A missing table throws here and ends the run with 1.
    fs::file_time_type made = fs::last_write_time("/proc/self/exe");
    for (const std::string_view table : {ConfigData::HERO_TXT, ConfigData::EQUIP_TXT, ConfigData::ITEM_TXT,
                                         ConfigData::SKILL_TXT, ConfigData::HORSEBASE, ConfigData::STARBASE,
                                         ConfigData::CHEAT, ConfigData::PathID, ConfigData::TASK_CHAIN_TXT})
        made = std::max(made, fs::last_write_time(out / "data" / table));
    for (const fs::directory_entry& file : fs::directory_iterator(sources / "figures"))
        made = std::max(made, file.last_write_time());
    made = std::max(made, fs::last_write_time(sources / BOSS_DRAWINGS));
    const std::vector<Picture> pictures = allPictures(sources / "figures");
    std::vector<Job> jobs = jobsFor(pictures, sources, out);
    std::erase_if(jobs, [&](const Job& job) {
        // Without a filter only stale pictures are painted; with one, all whose path contains it,
        // even if they are fresh.
        return wanted.empty() ? !isStale(job, out, made) : job.path.find(wanted) == std::string::npos;
    });

    // Each painter takes the next index from this shared counter, so no job is painted twice and a
    // slow picture holds up only one thread. The list of jobs is not changed while they run.
    std::atomic<std::size_t> next = 0;
    std::atomic<int> failures = 0;
    std::vector<std::thread> painters;
    // hardware_concurrency may return 0 when the number is unknown, so at least one painter is
    // started.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
        painters.emplace_back([&] {
            for (std::size_t at = next++; at < jobs.size(); at = next++)
                if (!paint(*jobs[at].picture, jobs[at].density, out / jobs[at].path)) failures++;
        });
    for (std::thread& painter : painters) painter.join();
    return failures == 0 ? 0 : 1;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
