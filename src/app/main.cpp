/*
 * Runs the program from the command line to its exit code. The words are read into options,
 * startGame fills the stage, and the screen's loop runs until it quits. Bad arguments give code 2
 * along with the usage text, other exceptions give 1.
 */
#include <cstdio>

#include "app/Program.h"
#include "runtime/Clock.h"
#include "runtime/KeyStore.h"
#include "runtime/Screen.h"

namespace {

constexpr const char* usage = R"(usage: brimvale [OPTION...]
  --size 640x960      size of the window
  --edition NAME      another edition of the game
  --server ADDRESS    another web server, such as http://127.0.0.1:8080/
  --private FOLDER    where the player's files are kept
  --headless          without a window
  --seconds N         ends by itself after so long
)";

}  // namespace

int main(int count, char** arguments) try {
    const std::span<char* const> words(arguments + 1, size_t(std::max(count - 1, 0)));
    // Looked for before read, which would refuse it as an unknown option.
    if (std::ranges::find(words, std::string_view("--help")) != words.end()) {
        std::fputs(usage, stdout);
        return 0;
    }
    const auto options = ProgramOptions::read(words);
    if (!options.headless) rt::KeyStore::useService();
    startGame(options);
    // Owner of the timer below; it lives until main returns and so outlasts the loop.
    struct End : rt::Owner {
    } end;
    if (options.seconds > 0) rt::after(end, options.seconds, [] { rt::Screen::gi().quit(); });
    rt::Screen::gi().run();
    rt::Screen::gi().close();
    // The invalid_argument handler must stay first, since std::exception would catch it as well.
    return 0;
} catch (const std::invalid_argument& problem) {
    std::fprintf(stderr, "%s\n%s", problem.what(), usage);
    return 2;
} catch (const std::exception& problem) {
    std::fprintf(stderr, "%s\n", problem.what());
    return 1;
}
