#include "runtime/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

namespace rt {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view packaged = "assets/";
constexpr std::string_view unfinished = ".part";

fs::path program() {
    std::error_code error;
    fs::path exe = fs::read_symlink("/proc/self/exe", error);
    return error ? fs::current_path(error) / "program" : exe;
}

std::string besideProgram() {
    const fs::path home = program().parent_path();
    std::error_code error;
    for (fs::path folder = home; folder.has_relative_path(); folder = folder.parent_path())
        if (fs::is_directory(folder / "assets", error)) return folder / "assets";
    return home / "assets";
}

std::string amongUserData() {
    const std::string name = program().stem();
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
        if (done <= 0) return false;
        bytes.remove_prefix(size_t(done));
    }
    return true;
}

bool store(std::string_view path, std::string_view bytes, mode_t mode) {
    if (!path.starts_with(Files::storage)) return false;
    const auto place = Files::located(path);
    if (!place) return false;
    std::error_code error;
    fs::create_directories(fs::path(*place).parent_path(), error);

    const std::string part = *place + std::string(unfinished);
    ::unlink(part.c_str());
    const int file = ::open(part.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, mode);
    if (file < 0) return false;
    bool done = writeAll(file, bytes);
    done = ::close(file) == 0 && done;
    done = done && ::rename(part.c_str(), place->c_str()) == 0;
    if (!done) ::unlink(part.c_str());
    return done;
}

}  // namespace

std::optional<std::string> Files::checked(std::string_view path) {
    if (path.starts_with(storage)) path.remove_prefix(storage.size());
    if (path.empty() || path.front() == '/' || path.find('\\') != path.npos || path.find('\0') != path.npos)
        return {};
    if (path.substr(0, path.find('/')).find(':') != path.npos) return {};
    for (std::string_view rest = path; !rest.empty();) {
        const size_t end = std::min(rest.find('/'), rest.size());
        if (rest.substr(0, end) == "..") return {};
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
    return std::string(path);
}

std::optional<std::string> Files::located(std::string_view path) {
    auto inside = checked(path);
    if (!inside) return {};
    if (path.starts_with(storage)) return storageFolder() + "/" + *inside;
    if (inside->starts_with(packaged)) inside->erase(0, packaged.size());
    return assetsFolder() + "/" + *inside;
}

bool Files::exists(std::string_view path) {
    const auto place = located(path);
    std::error_code error;
    return place && fs::is_regular_file(*place, error);
}

std::optional<std::string> Files::read(std::string_view path) {
    if (!exists(path)) return {};
    std::ifstream file(*located(path), std::ios::binary);
    if (!file) return {};
    std::string bytes(std::istreambuf_iterator<char>(file), {});
    if (file.bad()) return {};
    return bytes;
}

bool Files::write(std::string_view path, std::string_view bytes) { return store(path, bytes, 0644); }

bool Files::writeSecret(std::string_view path, std::string_view bytes) { return store(path, bytes, 0600); }

bool Files::remove(std::string_view path) {
    const auto place = path.starts_with(storage) ? located(path) : std::nullopt;
    if (!place) return false;
    std::error_code error;
    if (fs::is_regular_file(*place, error)) fs::remove(*place, error);
    return !fs::exists(*place, error);
}

std::vector<std::string> Files::list(std::string_view folder) {
    std::vector<std::string> names;
    std::string place = storageFolder();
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
