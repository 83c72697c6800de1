/*
 * Turns a line of a story into a step and finds the action for it. Step::read() takes the first
 * word as the name and keeps the rest both as written and cut into words, so an action can take
 * free text or single words. Actions come from a table that the step files fill through static
 * objects. Faults are thrown as StepFailed, which the Player reports with the line.
 */
#include "player/Step.h"

namespace {

constexpr std::string_view blanks = " \t\r";

std::string_view trimmed(std::string_view text) {
    const size_t from = text.find_first_not_of(blanks);
    if (from == text.npos) return {};
    return text.substr(from, text.find_last_not_of(blanks) + 1 - from);
}

std::string_view withoutWord(std::string_view text) {
    // With no blank left, the search gives npos; the minimum makes it the text's length, so the
    // result is empty and substr() doesn't throw.
    return trimmed(text.substr(std::min(text.find_first_of(blanks), text.size())));
}

}  // namespace

Step Step::read(std::string_view text, int line) {
    text = trimmed(text);
    Step step{line, std::string(text.substr(0, text.find_first_of(blanks))), std::string(withoutWord(text))};
    for (std::string_view rest = step.rest; !rest.empty(); rest = withoutWord(rest))
        step.words.emplace_back(rest.substr(0, rest.find_first_of(blanks)));
    return step;
}

std::string_view Step::after(size_t count) const {
    std::string_view text = rest;
    while (count-- > 0) text = withoutWord(text);
    return text;
}

double Step::number(size_t i) const {
    const std::string_view text = word(i);
    double value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole word must be a number: for `12x` the parser stops at the x, which is not the end.
    if (text.empty() || error != std::errc() || end != text.data() + text.size())
        throw StepFailed("a number is missing; it says \"" + std::string(text) + "\"");
    return value;
}

std::map<std::string_view, StepTable::Entry>& StepTable::all() {
    // Inside the function, so it exists as soon as the first static object of any file adds its
    // steps.
    static std::map<std::string_view, Entry> steps;
    return steps;
}

void StepTable::play(const Step& step) {
    const auto found = all().find(step.name);
    if (found == all().end()) throw StepFailed("there is no such step; `./story --help` lists them");
    found->second.action(step);
}

std::string StepTable::help() {
    std::string text;
    for (const auto& [name, step] : all())
        text.append("  ").append(name).append(" ").append(step.words).append("\n      ").append(step.help) +=
            '\n';
    return text;
}
