// What a player feels: plays all stories (or those given) at three sizes, with sound, and measures every
// frame.
//
// A frame's cost is the processor time of the game's thread, without the practice server's share. What would
// be drawn on the screen is left out, as a graphics card would do it; textures are made and filled as always.

#include <SDL.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <fstream>

#include "player/Finder.h"
#include "player/Player.h"
#include "runtime/Stage.h"
#include "runtime/Texture.h"

// The linker leads the program's calls here. Layers are still drawn, since the program reads them back.
#define ONLY_ON_LAYERS(function, parameters, ...)                                            \
    extern "C" int __real_##function parameters;                                             \
    extern "C" int __wrap_##function parameters {                                            \
        return SDL_GetRenderTarget(r) ? __real_##function(r __VA_OPT__(, ) __VA_ARGS__) : 0; \
    }
ONLY_ON_LAYERS(SDL_RenderClear, (SDL_Renderer * r))
ONLY_ON_LAYERS(SDL_RenderFillRectF, (SDL_Renderer * r, const SDL_FRect* to), to)
ONLY_ON_LAYERS(SDL_RenderCopyF, (SDL_Renderer * r, SDL_Texture* t, const SDL_Rect* from, const SDL_FRect* to),
               t, from, to)
ONLY_ON_LAYERS(SDL_RenderGeometry,
               (SDL_Renderer * r, SDL_Texture* t, const SDL_Vertex* v, int n, const int* i, int m), t, v, n,
               i, m)

// Without a window the game would keep silent.
extern "C" const char* __wrap_SDL_GetCurrentVideoDriver() { return "tour"; }

namespace {

namespace fs = std::filesystem;

constexpr const char* usage = "usage: tour [--size 640x960] [STORY...]\n";

constexpr double frameMs = 16.7, megabyte = 1 << 20;

double processorMs() {
    timespec time{};
    ::clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

double residentBytes() {
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return double(resident) * double(::sysconf(_SC_PAGESIZE));
}

/// A new texture with as many pixels as the screen has, filled; the middle one of several tries.
double bareUploadMs(rt::Size size) {
    const int width = int(size.width), height = int(size.height);
    SDL_Surface* memory = SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_RGBA32);
    SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(memory);
    const std::vector<uint32_t> pixels(size_t(width) * size_t(height), 0x80402010);
    std::array<double, 5> tries{};
    for (double& ms : tries) {
        const double began = processorMs();
        SDL_Texture* texture =
            SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
        SDL_UpdateTexture(texture, nullptr, pixels.data(), width * 4);
        ms = processorMs() - began;
    }
    SDL_DestroyRenderer(renderer);
    SDL_FreeSurface(memory);
    std::ranges::sort(tries);
    return tries[tries.size() / 2];
}

/// Of all stories at one size.
struct Figures {
    size_t ended = 0, stopped = 0, frames = 0, late = 0;
    double allMs = 0, worstMs = 0, loginMs = 0, textures = 0, process = 0;

    void print(rt::Size size) const {
        const double upload = bareUploadMs(size);
        std::printf("%.0fx%.0f, bare SDL uploads a screen in %.1f ms\n", size.width, size.height, upload);
        std::printf("  stories               %zu to their end, %zu stopped early\n", ended, stopped);
        std::printf("  frames above 16.7 ms  %zu of %zu (to reach: none)\n", late, frames);
        std::printf("  mean frame            %.2f ms\n", allMs / double(frames));
        std::printf("  worst frame           %.1f ms (%.1f)\n", worstMs, std::max(frameMs, 3 * upload));
        std::printf("  login screen's frame  %.1f ms (50)\n", loginMs);
        std::printf("  textures, at most     %.0f MB (128)\n", textures / megabyte);
        std::printf("  process without them  %.0f MB (200)\n", process / megabyte);
    }
};

class Stopwatch : public Player::Watcher {
public:
    Stopwatch(Figures& figures, std::string story) : figures_(figures), story_(std::move(story)) {}

    void pause() override { spent_ += processorMs() - since_; }
    void resume() override { since_ = processorMs(); }
    void reset() override { spent_ = 0, resume(); }

    void frameDrawn(int line) override {
        pause();
        const double ms = spent_;
        ++figures_.frames;
        figures_.allMs += ms;
        figures_.textures = std::max(figures_.textures, double(rt::Texture::bytesInUse()));
        if (!loginSeen_ && finder::find("Login_NEW_Window")) {
            loginSeen_ = true;
            figures_.loginMs = std::max(figures_.loginMs, ms);
        }
        figures_.worstMs = std::max(figures_.worstMs, ms);
        if (ms > frameMs) {
            ++figures_.late;
            std::printf("late: %.1f ms in %s:%d\n", ms, story_.c_str(), line);
        }
        reset();
    }

private:
    Figures& figures_;
    std::string story_;
    double spent_ = 0, since_ = 0;
    bool loginSeen_ = false;
};

bool play(const fs::path& story, rt::Size size, Figures& figures) {
    const fs::path folder = fs::temp_directory_path() / ("tour-" + std::to_string(::getpid()));
    fs::create_directories(folder);
    Stopwatch stopwatch(figures, story.filename());
    Player& player = Player::gi();
    player.watch(stopwatch);
    player.beforeStart([size](ProgramOptions& options) { options.size = size; });
    const bool held = player.play(story, 0, folder);
    figures.process = std::max(figures.process, residentBytes() - double(rt::Texture::bytesInUse()));
    fs::remove_all(folder);
    return held;
}

/// The program has one life in a process.
bool inOwnProcess(const std::function<bool()>& fn) {
    std::fflush(stdout);
    if (::fork() == 0) std::exit(fn() ? 0 : 1);
    int status = 0;
    ::wait(&status);
    return status == 0;
}

std::vector<fs::path> allStories() {
    std::vector<fs::path> stories;
    for (const auto& entry : fs::recursive_directory_iterator(STORIES))
        if (entry.path().extension() == ".story") stories.push_back(entry);
    std::ranges::sort(stories);
    return stories;
}

}  // namespace

int main(int count, char** arguments) try {
    std::vector<rt::Size> sizes{{640, 960}, {768, 1024}, {1080, 2400}};
    std::vector<fs::path> stories;
    for (int i = 1; i < count; ++i) {
        const std::string_view word = arguments[i];
        if (word == "--size" && i + 1 < count)
            sizes = {ProgramOptions::sizeOf(arguments[++i])};
        else if (word.starts_with("--"))
            return std::fputs(usage, stdout), word == "--help" ? 0 : 2;
        else
            stories.emplace_back(word);
    }
    if (stories.empty()) stories = allStories();
    ::setenv("SDL_AUDIODRIVER", "dummy", 1);

    void* shared =
        ::mmap(nullptr, sizeof(Figures), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    for (const rt::Size size : sizes) {
        Figures& figures = *new (shared) Figures;
        // One that was written for another size may stop early; it counts as far as it came.
        for (const fs::path& story : stories)
            ++(inOwnProcess([&] { return play(story, size, figures); }) ? figures.ended : figures.stopped);
        inOwnProcess([&] { return figures.print(size), true; });
    }
} catch (const std::exception& problem) {
    std::fprintf(stderr, "%s\n", problem.what());
    return 2;
}
