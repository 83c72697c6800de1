#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>

#include "player/Player.h"
#include "player/Step.h"

namespace fs = std::filesystem;

namespace {

/// What a story keeps while it is played, restarts included. It is gone when the story has come to its end.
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

/// The program has one life in a process, so each story has a process of its own. Returns whether all held.
bool playApart(const char* story) {
    const fs::path folder = freshFolder();
    const pid_t child = ::fork();
    if (child == 0) {
        ::prctl(PR_SET_PDEATHSIG, SIGKILL);
        ::execl("/proc/self/exe", "story-player", "--from", "0", folder.c_str(), story, nullptr);
        ::_exit(1);
    }
    int status = 0;
    ::waitpid(child, &status, 0);
    if (const std::string line = Player::diedAt(folder); !line.empty())
        std::fprintf(stderr, "%s:%s: the program crashed\n", story, line.c_str());
    std::error_code error;
    fs::remove_all(folder, error);
    return status == 0;
}

int playAll(std::span<char*> stories) {
    const auto failed = std::ranges::count_if(stories, [](const char* story) { return !playApart(story); });
    if (stories.size() > 1) std::printf("%zu stories, %zd failed\n", stories.size(), failed);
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
    return playAll({arguments + 1, size_t(count - 1)});
} catch (const std::exception& problem) {
    std::fprintf(stderr, "%s\n", problem.what());
    return 1;
}
