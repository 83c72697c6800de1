/*
 * Keeps downloaded files in the app's storage under their package paths and prefers them to the
 * packaged ones. `fetch` only hands the server's bytes to the caller; keeping them takes a
 * separate `write`. Looking up, writing and removing a stored copy all pass `mayHold` first.
 */
#include "util/Downloads.h"

#include <filesystem>

#include "app/GameData.h"
#include "runtime/Files.h"
#include "runtime/Http.h"
#include "runtime/Report.h"

namespace {

constexpr int tries = 3;

std::string stored(std::string_view path) { return std::string(rt::Files::storage).append(path); }

// A reply that failed and one whose bytes `take` refuses count alike: both use up a try, and after
// the last one `missing` is called. The owner is captured by reference while the rest is copied,
// so it has to outlive the request.
void ask(const rt::Owner& owner, const std::string& url, Downloads::Take take, std::function<void()> missing,
         int triesLeft) {
    rt::Http::gi().send(owner, {.url = url, .onEnd = [=, &owner](const rt::Http::Reply& reply) {
                                    if (reply.ok() && take(reply.body)) return;
                                    triesLeft > 1 ? ask(owner, url, take, missing, triesLeft - 1) : missing();
                                }});
}

}  // namespace

// The folder test compares with a slash at the end, so only whole folder names match: with mail
// below "assets/a/b/", a file "assets/a" is refused, but "assets/ab" is not.
bool Downloads::mayHold(std::string_view path) {
    // Anywhere in the path: "./", a folder of this name and the name of an unfinished write all lead to it.
    const bool mail = path.find(GameData::mailFile) != path.npos;
    // A file in the place of the mail's folder would leave the letters nowhere to go.
    const bool folder =
        GameData::dataURL.starts_with((std::filesystem::path(path) / "").lexically_normal().native());
    return path.starts_with("assets/") && rt::Files::checked(path) && !mail && !folder;
}

bool Downloads::has(std::string_view path) { return mayHold(path) && rt::Files::exists(stored(path)); }

bool Downloads::write(std::string_view path, std::string_view bytes) {
    if (mayHold(path)) return rt::Files::write(stored(path), bytes);
    rt::report("no place for a download: " + std::string(path));
    return false;
}

void Downloads::remove(std::string_view path) {
    if (mayHold(path)) rt::Files::remove(stored(path));
}

bool Downloads::read(std::string_view path, const Take& take) {
    return find(path, [&](const std::string& file) {
        const auto bytes = rt::Files::read(file);
        return bytes && take(*bytes);
    });
}

bool Downloads::find(std::string_view path, const Take& take) {
    const bool copy = has(path);
    if (copy && take(stored(path))) return true;
    // A path that already points into the storage is not taken for a packaged file.
    if (path.starts_with(rt::Files::storage) || !rt::Files::exists(path) || !take(std::string(path)))
        return false;
    // A copy that is still there at this point was refused above, while the packaged file was
    // taken. When both are refused, the copy stays.
    if (copy) {
        rt::report("a damaged download gives way: " + std::string(path));
        remove(path);
    }
    return true;
}

void Downloads::fetch(const rt::Owner& owner, const std::string& path, Take take,
                      std::function<void()> missing) {
    // An empty address fails by itself.
    const std::string url = rt::Files::checked(path) ? GameData::webURL + path : "";
    // An address that is no web address gets a single try, since asking again would change
    // nothing.
    ask(owner, url, std::move(take), std::move(missing), rt::Http::isWebAddress(url) ? tries : 1);
}
