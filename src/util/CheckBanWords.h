#pragma once

/// The words that players may not use.
class CheckBanWords {
public:
    /// Adds the words of the list file at the path; a downloaded copy goes before the packaged one.
    static void setWords(const std::string& path);
    /// Adds the words of a list, one a line, that are not known yet.
    static void addWords(std::string_view list);

    /// Whether a listed word occurs in the text.
    static bool hasBanWords(std::string_view text);
    /// The text with a "*" for every character of every listed word in it, word after word in list order.
    static std::string check(std::string_view text);
};
