/*
 * Loads a language file into two maps and builds the shown texts from them. `Setup` reads the file
 * and passes it to `load`, which replaces both maps; until then `Get` returns its keys. `Get`
 * takes a text from the game map, fills its placeholders, swaps core tokens for texts of the core
 * map and then decodes entities. Because of that order, tokens and entities inside a filled-in
 * value are resolved too.
 */
#include "util/Locales.h"

#include <cstdio>

#include "runtime/Clock.h"
#include "runtime/Files.h"
#include "util/Json.h"

std::string Locales::lang = "zh_CN.txt";

namespace {

using Texts = std::map<std::string, std::string, std::less<>>;

struct Store {
    Texts game, core;
};

Store& store() {
    static Store texts;
    return texts;
}

// A missing section gives an empty map, and entries that are no strings are left out.
Texts textsOf(const nlohmann::json& file, const char* section) {
    Texts texts;
    if (!file.is_object() || !file.contains(section)) return texts;
    for (const auto& [key, text] : file[section].items())
        if (text.is_string()) texts.emplace(key, text.get<std::string>());
    return texts;
}

// The search goes on behind the inserted text, so a replacement that contains `what` cannot loop.
void replaceAll(std::string& text, std::string_view what, std::string_view with) {
    for (std::size_t at = text.find(what); at != std::string::npos; at = text.find(what, at + with.size()))
        text.replace(at, what.size(), with);
}

/// The length of the core token at the start: "#word_word" and then "_x" any number of times, closed by "#".
std::size_t coreToken(std::string_view text) {
    const auto letters = [&text](std::size_t at) {
        std::size_t end = at;
        while (end < text.size() && text[end] >= 'a' && text[end] <= 'z') end++;
        return end - at;
    };
    const auto is = [&text](std::size_t at, char c) { return at < text.size() && text[at] == c; };

    // In "#ab_cd_x#" the two words bring `at` to 3 and 6, the suffix to 8, and the closing "#"
    // makes the length 9. "#v1#" has no "_" after its letters and gives 0.
    std::size_t at = 1 + letters(1);
    if (at == 1 || !is(at, '_') || letters(at + 1) == 0) return 0;
    at += 1 + letters(at + 1);
    while (is(at, '_') && letters(at + 1) == 1) at += 2;
    return is(at, '#') ? at + 1 : 0;
}

std::string withCoreTexts(std::string_view text) {
    std::string out;
    while (!text.empty()) {
        const std::size_t plain = std::min(text.find('#'), text.size());
        out += text.substr(0, plain);
        text.remove_prefix(plain);
        if (text.empty()) break;

        // A "#" that opens no token counts as 1 character, so the loop always moves on. The core
        // keys include both "#"; an unknown token is copied as it stands, and an inserted text is
        // not searched again.
        const std::size_t length = std::max<std::size_t>(coreToken(text), 1);
        const auto found = store().core.find(text.substr(0, length));
        out += found == store().core.end() ? text.substr(0, length) : std::string_view(found->second);
        text.remove_prefix(length);
    }
    return out;
}

/// Only the text's own placeholders count, not what looks like one in a value.
std::string filled(std::string text, const Locales::Values& values) {
    // Places are found in the untouched text and filled from the back, which keeps the earlier
    // ones right: in "#v1# of #v2#" the one at 8 goes first, then the one at 0. Of two entries
    // with the same name the first wins.
    std::map<std::size_t, const Locales::Values::value_type*, std::greater<>> lastFirst;
    for (const auto& entry : values)
        if (const std::size_t at = text.find("#" + std::string(entry.first) + "#"); at != text.npos)
            lastFirst.emplace(at, &entry);
    for (const auto& [at, entry] : lastFirst) text.replace(at, entry->first.size() + 2, entry->second.text);
    return text;
}

void replaceEntities(std::string& text) {
    static constexpr std::pair<std::string_view, std::string_view> ENTITIES[] = {
        {"&iexcl;", "¡"},  {"&iquest;", "¿"}, {"&quot;", "\""},  {"&ldquo;", "\""}, {"&rdquo;", "\""},
        {"&szlig;", "ß"},  {"&aacute;", "á"}, {"&Aacute;", "Á"}, {"&eacute;", "é"}, {"&Eacute;", "É"},
        {"&iacute;", "í"}, {"&Iacute;", "Í"}, {"&oacute;", "ó"}, {"&Oacute;", "Ó"}, {"&uacute;", "ú"},
        {"&Uacute;", "Ú"}, {"&agrave;", "à"}, {"&Agrave;", "À"}, {"&egrave;", "è"}, {"&Egrave;", "È"},
        {"&igrave;", "ì"}, {"&Igrave;", "Ì"}, {"&ograve;", "ò"}, {"&Ograve;", "Ò"}, {"&ugrave;", "ù"},
        {"&Ugrave;", "Ù"}, {"&acirc;", "â"},  {"&Acirc;", "Â"},  {"&ecirc;", "ê"},  {"&Ecirc;", "Ê"},
        {"&icirc;", "î"},  {"&Icirc;", "Î"},  {"&ocirc;", "ô"},  {"&Ocirc;", "Ô"},  {"&ucirc;", "û"},
        {"&Ucirc;", "Û"},  {"&auml;", "ä"},   {"&Auml;", "Ä"},   {"&euml;", "ë"},   {"&Euml;", "Ë"},
        {"&iuml;", "ï"},   {"&Iuml;", "Ï"},   {"&ouml;", "ö"},   {"&Ouml;", "Ö"},   {"&uuml;", "ü"},
        {"&Uuml;", "Ü"},   {"&yuml;", "ÿ"},   {"&Yuml;", "Ÿ"},   {"&aring;", "å"},  {"&Aring;", "Å"},
        {"&atilde;", "ã"}, {"&Atilde;", "Ã"}, {"&ntilde;", "ñ"}, {"&Ntilde;", "Ñ"}, {"&otilde;", "õ"},
        {"&Otilde;", "Õ"}, {"&ccedil;", "ç"}, {"&Ccedil;", "Ç"}, {"&oslash;", "ø"}, {"&Oslash;", "Ø"},
        {"&aelig;", "æ"},  {"&AElig;", "Æ"}};
    // An entity that is not listed stays as written.
    for (const auto& [name, character] : ENTITIES) replaceAll(text, name, character);
}

void loadUntilItWorks(const std::function<void()>& done) {
    // The retries need an owner that lasts until the program exits, so that no screen's end stops
    // them.
    static const struct : rt::Owner {
    } forGood;
    const std::optional<std::string> file = rt::Files::read("assets/" + Locales::lang);
    if (!file) {
        rt::after(forGood, 5, [done] { loadUntilItWorks(done); });
        return;
    }
    // Only a file that cannot be read is tried again. A broken one is reported and `done` still
    // runs, with keys shown for texts.
    if (!Locales::load(*file)) std::fprintf(stderr, "%s is no language file\n", Locales::lang.c_str());
    done();
}

}  // namespace

// Writes the shortest form that reads back the same: 1.5 gives "1.5" and 3.0 gives "3".
LocaleValue::LocaleValue(double number) {
    char digits[32];
    text.assign(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
}

// Only the first call counts; the `done` of a later one is not called.
void Locales::Setup(std::function<void()> done) {
    static bool called = false;
    if (!std::exchange(called, true)) loadUntilItWorks(done);
}

bool Locales::load(std::string_view file) {
    static constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";
    if (file.substr(0, 3) == BYTE_ORDER_MARK) file.remove_prefix(3);
    const nlohmann::json texts = parseJson(file);
    // Both maps are replaced even after a failed parse, so nothing of the former language remains.
    store() = {textsOf(texts, "game"), textsOf(texts, "core")};
    return !texts.is_discarded();
}

std::string Locales::Get(std::string_view key, const Values& values) {
    const auto found = store().game.find(key);
    if (found == store().game.end() || found->second.empty()) return std::string(key);

    std::string text = filled(found->second, values);
    if (text.find('#') != std::string::npos) text = withCoreTexts(text);
    if (text.find('&') != std::string::npos) replaceEntities(text);
    return text.empty() ? std::string(key) : text;
}
