/*
 * Keeps one list of forbidden words for the whole program and tests or masks texts against it.
 * Each list read is added to the words already there. Matching compares bytes exactly, case
 * included, and finds a word inside longer ones too.
 */
#include "util/CheckBanWords.h"

#include <unordered_set>

#include "runtime/Utf8.h"
#include "util/Downloads.h"

namespace {

// `known` turns duplicates away, while `inOrder` fixes which word masks first: with "ab" ahead of
// "abc", the text "abc" becomes "**c".
struct Words {
    std::vector<std::string> inOrder;
    std::unordered_set<std::string> known;
};

Words& words() {
    static Words list;
    return list;
}

/// One star for each 16-bit unit of the word.
std::string starsFor(std::string_view word) { return std::string(size_t(rt::utf8::units(word)), '*'); }

}  // namespace

void CheckBanWords::setWords(const std::string& path) {
    Downloads::read(path, [](const std::string& list) {
        addWords(list);
        // Each list counts as sound, even an empty one, so a downloaded copy that can be read
        // keeps the packaged one from being added.
        return true;
    });
}

void CheckBanWords::addWords(std::string_view list) {
    std::string plain(list);
    plain.erase(std::remove(plain.begin(), plain.end(), '\r'), plain.end());
    for (std::size_t start = 0; start <= plain.size();) {
        // A last line without a line break ends at the text's size; the next start then lies
        // beyond it and ends the loop.
        const std::size_t end = std::min(plain.find('\n', start), plain.size());
        std::string word = plain.substr(start, end - start);
        // Blank lines must stay out: an empty word occurs in every text and would keep `check`
        // looping forever.
        if (!word.empty() && words().known.insert(word).second) words().inOrder.push_back(std::move(word));
        start = end + 1;
    }
}

bool CheckBanWords::hasBanWords(std::string_view text) {
    const auto occurs = [text](const std::string& word) { return text.find(word) != std::string_view::npos; };
    return std::any_of(words().inOrder.begin(), words().inOrder.end(), occurs);
}

std::string CheckBanWords::check(std::string_view text) {
    std::string masked(text);
    for (const std::string& word : words().inOrder) {
        std::size_t at = masked.find(word);
        if (at == std::string::npos) continue;
        const std::string stars = starsFor(word);
        // The search goes on behind the stars, not behind the word's old length, because a
        // three-byte character shrinks to one star.
        for (; at != std::string::npos; at = masked.find(word, at + stars.size()))
            masked.replace(at, word.size(), stars);
    }
    return masked;
}
