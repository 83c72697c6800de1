#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>

#include "player/Player.h"
#include "player/Step.h"

namespace fs = std::filesystem;

namespace {

/// What a story keeps while it is played, restarts included.
fs::path freshFolder() {
    std::string name = fs::temp_directory_path() / "story-XXXXXX";
    if (!::mkdtemp(name.data())) throw std::runtime_error("can't make a folder for the story");
    return name;
}

int playOne(const fs::path& story, int fromLine, const fs::path& folder) {
    const bool held = Player::gi().play(story, fromLine, folder);
    if (held) std::printf("%s: every step held\n", story.c_str());
    std::error_code error;
    fs::remove_all(folder, error);
    return held ? 0 : 1;
}

/// The program has one life in a process, so each story has a process of its own.
int playAll(std::span<char*> stories) {
    int failed = 0;
    for (char* story : stories) {
        const pid_t child = ::fork();
        if (child == 0) {
            ::execl("/proc/self/exe", "story-player", story, nullptr);
            ::_exit(1);
        }
        int status = 0;
        ::waitpid(child, &status, 0);
        if (status != 0) ++failed;
    }
    std::printf("%zu stories, %d failed\n", stories.size(), failed);
    return failed ? 1 : 0;
}

}  // namespace

int main(int count, char** arguments) try {
    if (count == 5 && arguments[1] == std::string_view("--from"))
        return playOne(arguments[4], std::atoi(arguments[2]), arguments[3]);
    if (count < 2 || arguments[1] == std::string_view("--help")) {
        std::printf("usage: story-player FILE...\n\nThe steps of a story:\n%s", StepTable::help().c_str());
        return count < 2 ? 2 : 0;
    }
    if (count == 2) return playOne(arguments[1], 0, freshFolder());
    return playAll({arguments + 1, size_t(count - 1)});
} catch (const std::exception& problem) {
    std::fprintf(stderr, "%s\n", problem.what());
    return 1;
}
