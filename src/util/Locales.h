#pragma once

/// A number or text that takes the place of a placeholder.
struct LocaleValue {
    LocaleValue(std::string_view text) : text(text) {}
    LocaleValue(const char* text) : text(text) {}
    LocaleValue(const std::string& text) : text(text) {}
    LocaleValue(std::integral auto number) : text(std::to_string(number)) {}
    LocaleValue(double number);

    std::string text;
};

/// The texts that the player sees, by key; a key without a text is shown as written.
class Locales {
public:
    using Values = std::vector<std::pair<std::string_view, LocaleValue>>;

    /// The file's name in the asset folder.
    static std::string lang;

    /// Reads the file, once, trying again every 5 seconds while it cannot be read; then calls `done`.
    static void Setup(std::function<void()> done);
    /// Reads the texts of a language file; false, and an empty store, when it is none.
    static bool load(std::string_view file);

    /// `Get("unlockLevelTips", {{"v1", 15}})` puts 15 in the place of the first #v1#.
    static std::string Get(std::string_view key, const Values& values = {});
};
