#pragma once

#include "runtime/Owner.h"

/// The files that came from the web server: where they may lie, and the one rule for finding a file.
///
/// Paths are those of the package: "assets/heros/1.jpg".
class Downloads {
public:
    /// Makes something of a file; false when it is damaged.
    using Take = std::function<bool(const std::string& bytes)>;

    /// Only below "assets/" and never the mail: settings, credential and mail are out of every server's
    /// reach.
    static bool mayHold(std::string_view path);
    static bool has(std::string_view path);
    /// False, and logged, when it could not or may not be written.
    static bool write(std::string_view path, std::string_view bytes);
    static void remove(std::string_view path);

    /// Offers the downloaded copy, then the packaged file; false when neither was taken. A damaged copy is
    /// deleted when the packaged file serves in its place.
    static bool read(std::string_view path, const Take& take);
    /// The same for what is read bit by bit: offers the files' paths, for `rt::Files`.
    static bool find(std::string_view path, const Take& take);
    /// Offers the web server's file, which is asked for three times at most. Both calls come on later frames.
    static void fetch(const rt::Owner& owner, const std::string& path, Take take,
                      std::function<void()> missing);
};
