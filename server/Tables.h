#pragma once

#include "util/TXT.h"

namespace practice {

/// The configuration tables as the server has them: those of the package, some perhaps newer.
class Tables {
public:
    /// By file name; read on first use.
    const TXT& operator[](std::string_view file);

    /// Changes cells of a row, "name=新酒 level=3", and offers the table to the clients as a newer version.
    /// Returns what is wrong with the text, empty when nothing is.
    std::string change(std::string_view file, std::string_view id, std::string_view cells);

    /// A packaged file; of the tables and the list of their versions the newer ones.
    std::optional<std::string> file(std::string_view path) const;

    /// The newer tables, for a server that is started again.
    std::string save() const;
    void load(std::string_view saved);

private:
    std::map<std::string, TXT, std::less<>> read_;
    std::map<std::string, std::string, std::less<>> newer_;  // texts, by file name
    std::map<std::string, int, std::less<>> raised_;         // how far their versions are above the package's
};

}  // namespace practice
