/*
 * Measures a frame of ninety-six pictures drawn through the runtime's node tree against the same
 * pictures copied with bare SDL calls, and checks that a screen without changes is not drawn
 * again. Each benchmark builds a Rows, which opens a headless screen and fills the bitmaps; its
 * destructor empties the stage and closes the screen, so the next benchmark starts from nothing.
 * Both drawing benchmarks take their positions from the same function, which keeps their pictures
 * comparable.
 */
#include <SDL.h>
#include <benchmark/benchmark.h>

#include "runtime/Painter.h"
#include "runtime/Picture.h"
#include "runtime/Screen.h"
#include "runtime/Stage.h"

using namespace rt;

namespace {

constexpr int ROWS = 12, PIECES = 8;

/// A screen full of list rows of several pictures each.
class Rows {
public:
    Rows() {
        Screen::gi().open({.title = "", .size = {640, 960}, .headless = true});
        for (int i = 0; i < ROWS * PIECES; ++i) {
            // The first of each eight pictures is 600x78 and fills the row; the other seven are
            // 70x60 and lie on top of it.
            auto picture = std::make_shared<Bitmap>(i % PIECES == 0 ? 600 : 70, i % PIECES == 0 ? 78 : 60);
            for (int y = 0; y < picture->height(); ++y)
                std::fill_n(picture->row(y), picture->width(), 0xc0204060u + uint32_t(i * 1000));
            pictures.push_back(picture);
        }
    }
    // The nodes go before the screen, and the bitmaps last, as members are destroyed after this
    // body.
    ~Rows() {
        Stage::gi().removeAll();
        Screen::gi().close();
    }
    // Picture 13 is the sixth piece of the second row: x = 20 + 5 * 72 = 380, y = 80. Twelve rows
    // of 80 fill the height of 960.
    static Point placeOf(int i) { return {double(20 + (i % PIECES) * 72), double(i / PIECES * 80)}; }

    std::vector<BitmapPtr> pictures;
};

void listRowsThroughTheTree(benchmark::State& state) {
    Rows rows;
    for (int r = 0; r < ROWS; ++r) {
        Node& row = Stage::gi().make<Node>();
        for (int i = r * PIECES; i < (r + 1) * PIECES; ++i)
            row.make<Picture>(rows.pictures[size_t(i)]).setPosition(Rows::placeOf(i));
    }
    for (auto _ : state) {
        // Without this the stage would count as still, and the loop would time frames that draw
        // nothing.
        Stage::gi().changed();
        Screen::gi().frame(0);
    }
}

void theSameTexturesWithBareSdl(benchmark::State& state) {
    Rows rows;
    SDL_Surface* memory = SDL_CreateRGBSurfaceWithFormat(0, 640, 960, 32, SDL_PIXELFORMAT_RGBA32);
    SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(memory);
    std::array<Texture, ROWS * PIECES> textures;
    for (size_t i = 0; i < textures.size(); ++i) {
        textures[i].begin(renderer, rows.pictures[i]->width(), rows.pictures[i]->height());
        textures[i].append(rows.pictures[i]->pixels());
    }
    for (auto _ : state) {
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        for (int i = 0; i < ROWS * PIECES; ++i) {
            const Bitmap& picture = *rows.pictures[size_t(i)];
            const Point p = Rows::placeOf(i);
            const SDL_Rect to{int(p.x), int(p.y), picture.width(), picture.height()};
            SDL_RenderCopy(renderer, textures[size_t(i)].use().front().texture, nullptr, &to);
        }
        SDL_RenderPresent(renderer);
    }
    // Has to come while the renderer exists, since SDL_DestroyRenderer frees the textures that
    // still belong to it.
    Texture::clearAll();
    SDL_DestroyRenderer(renderer);
    SDL_FreeSurface(memory);
}

void aStillScreen(benchmark::State& state) {
    Rows rows;
    Stage::gi().make<Picture>(rows.pictures[0]);
    // Draws the new picture once, so that the loop meets an unchanged stage.
    Screen::gi().frame(0);
    int drawn = 0;
    for (auto _ : state) drawn += Screen::gi().frame(0);
    if (drawn > 0) state.SkipWithError("a still screen was drawn again");
}

BENCHMARK(theSameTexturesWithBareSdl);
BENCHMARK(listRowsThroughTheTree);
BENCHMARK(aStillScreen);

}  // namespace
