#include "util/readableOnPaper.h"

#include "runtime/Markup.h"

std::string readableOnPaper(std::string_view markup) {
    constexpr std::string_view attribute = " color=", plate = " bgcolor='#33180e'";
    std::string words(markup);
    for (size_t at = words.find(attribute); at != words.npos; at = words.find(attribute, at + 1)) {
        const size_t from = words.find_first_not_of("'\"", at + attribute.size());
        if (from == words.npos) break;
        const auto color = rt::Markup::colorOf(words.substr(from, words.find_first_of("'\" >", from) - from));
        if (!color || 0.2 * color->r + 0.7 * color->g + 0.1 * color->b < 0.6) continue;
        words.insert(at, plate);
        at += plate.size();
    }
    return words;
}
