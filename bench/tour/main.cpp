// What a player feels: plays tour.story (or the story given) at two sizes and measures every frame.
//
// A frame's cost is the processor time of the game's thread, without the practice server's share. What would
// be drawn on the screen is left out, as a graphics card would do it; textures are made and filled as always.
//
// tour [--warm] [STORY]. Some virtual machines take twenty times as long as real ones to hand out a fresh
// page of memory, which drowns all else; `--warm` touches the heap beforehand, and so can't tell how much of
// it is needed.

#include <SDL.h>
#include <malloc.h>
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

namespace {

namespace fs = std::filesystem;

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

class Stopwatch : public Player::Watcher {
public:
    void pause() override { spent_ += processorMs() - since_; }
    void resume() override { since_ = processorMs(); }
    void started() override { spent_ = 0, resume(); }

    void frameDrawn(int line) override {
        pause();
        frames_.push_back({std::exchange(spent_, 0), line});
        if (loginMs_ == 0 && finder::find("Login_NEW_Window")) loginMs_ = frames_.back().ms;
        mostTextures_ = std::max(mostTextures_, rt::Texture::bytesInUse());
        resume();
    }

    void print(rt::Size size, bool warm) {
        const double textures = double(rt::Texture::bytesInUse()), process = residentBytes() - textures;
        const double upload = bareUploadMs(size);
        std::ranges::sort(frames_, std::greater{}, &Frame::ms);
        const auto late = std::ranges::count_if(frames_, [](const Frame& f) { return f.ms > frameMs; });
        std::printf("%.0fx%.0f, bare SDL uploads a screen in %.1f ms\n", size.width, size.height, upload);
        std::printf("  frames above 16.7 ms  %td of %zu (to reach: none)\n", late, frames_.size());
        std::printf("  ordinary frame        %.2f ms\n", frames_[frames_.size() / 2].ms);
        std::printf("  worst frame           %.1f ms (%.1f)\n", frames_[0].ms, std::max(frameMs, 3 * upload));
        std::printf("  login screen's frame  %.1f ms (50)\n", loginMs_);
        std::printf("  textures              %.0f MB, at most %.0f MB (128)\n", textures / megabyte,
                    double(mostTextures_) / megabyte);
        if (!warm) std::printf("  process without them  %.0f MB (200)\n", process / megabyte);
        for (const Frame& frame : std::span(frames_).first(size_t(late)))
            std::printf("    %.1f ms in line %d\n", frame.ms, frame.line);
    }

private:
    struct Frame {
        double ms;
        int line;
    };

    std::vector<Frame> frames_;
    double spent_ = 0, since_ = 0, loginMs_ = 0;
    size_t mostTextures_ = 0;
};

/// Leaves the heap with memory that has been touched, and keeps it there.
void warmHeap() {
    constexpr int size = 300 << 20;
    ::mallopt(M_MMAP_MAX, 0), ::mallopt(M_TRIM_THRESHOLD, 2 * size);
    const std::vector<char> memory(size, 1);
    asm volatile("" : : "r"(memory.data()) : "memory");
}

bool tour(const fs::path& story, rt::Size size, bool warm) {
    if (warm) warmHeap();
    const fs::path folder = fs::temp_directory_path() / ("tour-" + std::to_string(::getpid()));
    fs::create_directories(folder);
    Stopwatch stopwatch;
    Player& player = Player::gi();
    player.watch(stopwatch);
    player.beforeStart([size](ProgramOptions& options) { options.size = size; });
    const bool held = player.play(story, 0, folder);
    if (held) stopwatch.print(size, warm);
    fs::remove_all(folder);
    return held;
}

}  // namespace

int main(int count, char** arguments) {
    const bool warm = count > 1 && arguments[1] == std::string_view("--warm");
    const fs::path story = count > 1 + warm ? arguments[1 + warm] : TOUR;
    for (const rt::Size size : {rt::Size{640, 960}, rt::Size{1080, 2400}}) {
        // The program has one life in a process.
        if (::fork() == 0) std::exit(tour(story, size, warm) ? 0 : 1);
        int status = 0;
        ::wait(&status);
        if (status != 0) return 1;
    }
}
