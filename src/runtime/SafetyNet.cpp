/*
 * Logs the words of a caught exception and passes them to the watcher; the state behind both is
 * never destroyed, so it outlasts other statics.
 */
#include "runtime/SafetyNet.h"

#include "runtime/Report.h"

namespace rt {
namespace {

struct Catches {
    std::function<void(const std::string&)> watcher;
    std::string lastWords;
};

Catches& catches() {
    static auto& state = *new Catches;
    return state;
}

std::string wordsOfTheException() {
    try {
        // Throws the current exception again to learn its type, so a catch block must be active,
        // as in `run`.
        throw;
    } catch (const std::exception& problem) {
        return problem.what();
    } catch (...) {
        return "an exception of an unknown kind";
    }
}

}  // namespace

void SafetyNet::watch(std::function<void(const std::string&)> watcher) {
    catches().watcher = std::move(watcher);
}

void SafetyNet::caught() {
    const std::string words = wordsOfTheException();
    // What fails on every frame is logged once.
    if (std::exchange(catches().lastWords, words) != words) report("caught: " + words);
    // Unlike the log, the watcher hears repeats too.
    if (catches().watcher) catches().watcher(words);
}

}  // namespace rt
