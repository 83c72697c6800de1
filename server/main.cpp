/*
 * Reads the command line into options, makes the practice server from them and then loops for
 * good, waiting on the server and telling the game its news at intervals. The asset folder is set
 * before the server is made, the master secret and the newcomer's state after it. The exit code is
 * 2 for words that can't be read, 0 for help and 1 when an exception ends the program.
 */
#include <chrono>
#include <iostream>

#include "runtime/Files.h"
#include "server/Game.h"
#include "server/PracticeServer.h"
#include "server/Web.h"
#include "server/features/Features.h"

namespace {

constexpr std::string_view usage =
    "practice-server [--port N] [--game-port N] [--everywhere] [--assets FOLDER] [--master-secret TEXT]\n"
    "                [--newcomer] [--log] [--help]\n"
    "Serves one player's game. Port 8087 is the web server's, 8088 the game's.\n"
    "The player is a lord of level 25; with --newcomer he has just registered and meets the tutorial.\n";

constexpr int secondsBetweenNews = 25;

struct Arguments {
    practice::PracticeServer::Options options{.webPort = 8087, .gamePort = 8088};
    std::string assets, masterSecret;
    bool newcomer = false, help = false;
};

// Switches stand alone; the other words take the one after them as their value. Nothing is
// returned as soon as a word is unknown or lacks its value, so main never starts a server from
// half a command line.
std::optional<Arguments> read(std::span<char*> words) {
    Arguments arguments;
    // The number must fill the whole text: "80x" is refused because reading stops at the x, and an
    // empty text is refused by the second test.
    const auto port = [](std::string_view text, unsigned short& number) {
        const char* end = text.data() + text.size();
        return std::from_chars(text.data(), end, number).ptr == end && !text.empty();
    };
    for (size_t i = 0; i < words.size(); i++) {
        const std::string_view word = words[i];
        if (word == "--everywhere") {
            arguments.options.everywhere = true;
            continue;
        }
        if (word == "--help") {
            arguments.help = true;
            continue;
        }
        if (word == "--log") {
            arguments.options.log = true;
            continue;
        }
        if (word == "--newcomer") {
            arguments.newcomer = true;
            continue;
        }
        // Moves on to the value, so from here on words[i] is no longer the word itself.
        if (++i == words.size()) return std::nullopt;
        // A port that can't be read doesn't end the loop here; it matches none of the comparisons
        // below and reaches the last return.
        if (word == "--port" && port(words[i], arguments.options.webPort)) continue;
        if (word == "--game-port" && port(words[i], arguments.options.gamePort)) continue;
        if (word == "--assets")
            arguments.assets = words[i];
        else if (word == "--master-secret")
            arguments.masterSecret = words[i];
        else
            return std::nullopt;
    }
    return arguments;
}

}  // namespace

int main(int count, char** words) try {
    std::optional<Arguments> arguments = read({words + 1, size_t(count - 1)});
    if (!arguments) {
        std::cerr << usage;
        return 2;
    }
    if (arguments->help) {
        std::cout << usage;
        return 0;
    }
    if (!arguments->assets.empty()) rt::Files::setAssets(arguments->assets);
    practice::PracticeServer server(arguments->options);
    server.web().masterSecret = arguments->masterSecret;
    if (arguments->newcomer) practice::newcomer(server.game());
    // The flush brings the address out before the endless loop, even when the output goes to a
    // pipe.
    std::cout << server.address() << std::endl;

    using Clock = std::chrono::steady_clock;
    // A steady clock, so that setting the system's time neither delays the news nor hurries it.
    for (auto last = Clock::now();;) {
        server.wait(secondsBetweenNews);
        // The wait may return early; then it is simply entered again until 25 seconds have passed
        // since the last news.
        if (Clock::now() - last < std::chrono::seconds(secondsBetweenNews)) continue;
        // Counted from now, so missed rounds are not made up: after a gap of 70 seconds the news
        // is told once, not twice.
        last = Clock::now();
        practice::tellNews(server.game());
    }
} catch (const std::exception& fault) {
    std::cerr << "practice-server: " << fault.what() << "\n";
    return 1;
}
