/*
 * Turns the paths the program uses into places on disk, and reads, writes, removes or lists what
 * lies there. A path passes through `checked` and then `located`, which puts it under one of two
 * root folders. Both roots are found on first use and kept for the whole run, so a setter changes
 * where later calls look but moves nothing. Writing and removing take storage paths only. New
 * content goes into a neighbouring file that is renamed at the end, and `list` leaves such
 * neighbours out.
 */
#include "runtime/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <filesystem>

#include "runtime/Report.h"

namespace rt {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view packaged = "assets/";
constexpr std::string_view unfinished = ".part";

// Without the link, an invented name in the current folder stands in, so that `parent_path` and
// `stem` still give the callers something usable.
fs::path program() {
    std::error_code error;
    fs::path exe = fs::read_symlink("/proc/self/exe", error);
    return error ? fs::current_path(error) / "program" : exe;
}

std::string besideProgram() {
    const fs::path home = program().parent_path();
    std::error_code error;
    // Climbs from the program's folder towards the root, and the nearest "assets" wins: for
    // /opt/game/bin/program it tries /opt/game/bin, /opt/game and /opt. The root itself has no
    // relative part and ends the loop.
    for (fs::path folder = home; folder.has_relative_path(); folder = folder.parent_path())
        if (fs::is_directory(folder / "assets", error)) return folder / "assets";
    return home / "assets";
}

std::string amongUserData() {
    const std::string name = program().stem();
    // A relative value is passed over, as it would make the storage depend on the current folder.
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/') return fs::path(data) / name;
    const char* home = std::getenv("HOME");
    return fs::path(home && *home ? home : "/tmp") / ".local/share" / name;
}

std::string& assetsFolder() {
    static std::string folder = besideProgram();
    return folder;
}

std::string& storageFolder() {
    static std::string folder = amongUserData();
    return folder;
}

bool writeAll(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t done = ::write(file, bytes.data(), bytes.size());
        if (done < 0 && errno == EINTR) continue;
        // Zero counts as a failure too, otherwise a write that takes nothing would loop forever.
        if (done <= 0) return false;
        bytes.remove_prefix(size_t(done));
    }
    return true;
}

bool readAll(int file, std::string& bytes) {
    // The size only saves reallocations; the end is where `read` returns 0, so a file that grows
    // or shrinks meanwhile does no harm.
    if (struct stat info{}; ::fstat(file, &info) == 0) bytes.reserve(size_t(info.st_size));
    std::array<char, 65536> piece;
    while (true) {
        const ssize_t done = ::read(file, piece.data(), piece.size());
        if (done < 0 && errno == EINTR) continue;
        if (done <= 0) return done == 0;
        bytes.append(piece.data(), size_t(done));
    }
}

/// Makes the private folder, or closes one that was made for us; a folder that all users share stays as it
/// is.
void closeStorage() {
    const std::string& folder = storageFolder();
    std::error_code error;
    fs::create_directories(folder, error);
    struct stat info{};
    // The sticky bit marks a shared folder: mode 1777 is left alone, while 0755 becomes 0700.
    if (::stat(folder.c_str(), &info) != 0 || !S_ISDIR(info.st_mode) || info.st_mode & S_ISVTX) return;
    if (info.st_mode & (S_IRWXG | S_IRWXO)) ::chmod(folder.c_str(), S_IRWXU);
}

bool store(const std::string& place, std::string_view bytes) {
    closeStorage();
    std::error_code error;
    fs::create_directories(fs::path(place).parent_path(), error);

    // The part lies in the same folder as its target, because a rename replaces a file in one step
    // only within one file system.
    const std::string part = place + std::string(unfinished);
    ::unlink(part.c_str());
    // O_EXCL refuses a name that exists, which is why a leftover part is unlinked first.
    const int file = ::open(part.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR);
    if (file < 0) return false;
    bool done = writeAll(file, bytes);
    // The file is closed even after a failed write, and an error that shows up only on closing
    // still keeps the old file in place.
    done = ::close(file) == 0 && done;
    done = done && ::rename(part.c_str(), place.c_str()) == 0;
    if (!done) ::unlink(part.c_str());
    return done;
}

}  // namespace

std::optional<std::string> Files::checked(std::string_view path) {
    if (path.starts_with(storage)) path.remove_prefix(storage.size());
    // A zero byte would cut the path short once it is passed on as a C string.
    if (path.empty() || path.front() == '/' || path.find('\\') != path.npos || path.find('\0') != path.npos)
        return {};
    if (path.substr(0, path.find('/')).find(':') != path.npos) return {};
    for (std::string_view rest = path; !rest.empty();) {
        const size_t end = std::min(rest.find('/'), rest.size());
        // Whole segments are compared, so "a/../b" is refused and "a..b" passes.
        if (rest.substr(0, end) == "..") return {};
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
    return std::string(path);
}

std::optional<std::string> Files::located(std::string_view path) {
    auto inside = checked(path);
    if (!inside) return {};
    if (path.starts_with(storage)) return storageFolder() + "/" + *inside;
    // The prefix is optional: "assets/maps/a" and "maps/a" name the same file.
    if (inside->starts_with(packaged)) inside->erase(0, packaged.size());
    return assetsFolder() + "/" + *inside;
}

bool Files::exists(std::string_view path) {
    const auto place = located(path);
    std::error_code error;
    return place && fs::is_regular_file(*place, error);
}

std::optional<std::string> Files::read(std::string_view path) {
    // This also proves that `located` has a value below, and keeps folders and pipes from being
    // opened.
    if (!exists(path)) return {};
    const int file = ::open(located(path)->c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return {};
    std::string bytes;
    const bool whole = readAll(file, bytes);
    ::close(file);
    if (!whole) return {};
    return bytes;
}

bool Files::write(std::string_view path, std::string_view bytes) {
    const auto place = path.starts_with(storage) ? located(path) : std::nullopt;
    if (place && store(*place, bytes)) return true;
    report("could not write " + std::string(path));
    return false;
}

bool Files::remove(std::string_view path) {
    const auto place = path.starts_with(storage) ? located(path) : std::nullopt;
    if (!place) return false;
    std::error_code error;
    if (fs::is_regular_file(*place, error)) fs::remove(*place, error);
    // A file that was never there counts as removed; a folder of that name stays and gives false.
    return !fs::exists(*place, error);
}

std::vector<std::string> Files::list(std::string_view folder) {
    std::vector<std::string> names;
    std::string place = storageFolder();
    // The bare storage prefix leaves an empty path, which `checked` refuses, so the storage root
    // is handled here.
    if (folder != storage) {
        const auto inside = located(folder);
        if (!inside) return names;
        place = *inside;
    }
    std::error_code error;
    for (const auto& entry : fs::directory_iterator(place, error)) {
        std::string name = entry.path().filename();
        if (name.ends_with(unfinished)) continue;
        names.push_back(entry.is_directory(error) ? name + "/" : name);
    }
    std::ranges::sort(names);
    return names;
}

void Files::setAssets(std::string folder) { assetsFolder() = std::move(folder); }

void Files::setStorage(std::string folder) { storageFolder() = std::move(folder); }

}  // namespace rt
