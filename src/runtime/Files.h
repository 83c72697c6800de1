#pragma once

namespace rt {

/// The files of the program: the packaged ones, which are only read, and its own private storage.
///
/// "assets/…" names a packaged file, "app-storage:/…" one in private storage. Every call checks its path the
/// same way: a path that could leave its folder names no file, is not read and not written.
class Files {
public:
    static constexpr std::string_view storage = "app-storage:/";

    /// The path within its folder; none when it is empty, absolute, has a "..", a backslash or a scheme.
    static std::optional<std::string> checked(std::string_view path);
    /// Where the file lies on the device; none for a refused path.
    static std::optional<std::string> located(std::string_view path);

    static bool exists(std::string_view path);
    /// None for a file that isn't there or can't be read; `exists` tells which.
    static std::optional<std::string> read(std::string_view path);
    /// Private storage only, which no other user can look into. The file has either its old or its new
    /// content, whenever the program ends. A failure is logged.
    static bool write(std::string_view path, std::string_view bytes);
    /// Private storage only; true when no such file is left.
    static bool remove(std::string_view path);
    /// The names in a folder, sorted; those of folders end in "/".
    static std::vector<std::string> list(std::string_view folder);

    /// Replaces the "assets" folder found beside the program.
    static void setAssets(std::string folder);
    /// Replaces the program's folder among the user's data.
    static void setStorage(std::string folder);
};

}  // namespace rt
