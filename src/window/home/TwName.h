#pragma once

/// The names from which the edition in traditional characters rolls a lord's name.
struct TwName {
    /// Surnames, a semicolon, given names; commas between them.
    static std::string name();
};
