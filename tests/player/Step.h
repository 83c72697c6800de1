#pragma once

#include <stdexcept>

/// One line of a story: a word that names the step, and what follows it.
struct Step {
    int line = 0;
    std::string name;
    /// All that follows, and its words.
    std::string rest = {};
    std::vector<std::string> words = {};

    static Step read(std::string_view text, int line);

    /// "" for a word that isn't there.
    std::string_view word(size_t i) const { return i < words.size() ? std::string_view(words[i]) : ""; }
    /// What follows the first `count` words, as written.
    std::string_view after(size_t count) const;
    double number(size_t i) const;
};

/// A step did not hold; says what was expected and what was there.
struct StepFailed : std::runtime_error {
    using runtime_error::runtime_error;
};

/// All steps by name. A file with steps of its own adds them in one static object:
/// `const StepTable::Steps wire{{"cut", "[every BYTES]", "closes the line", cut}};`
class StepTable {
public:
    struct Entry {
        std::string_view name, words, help;
        std::function<void(const Step&)> action;
    };

    struct Steps {
        Steps(std::initializer_list<Entry> steps) {
            for (const Entry& step : steps) all().emplace(step.name, step);
        }
    };

    static void play(const Step& step);
    /// Every step with its words and what it does.
    static std::string help();

private:
    static std::map<std::string_view, Entry>& all();
};
