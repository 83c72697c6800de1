#include <benchmark/benchmark.h>

#include "runtime/Screen.h"
#include "runtime/Stage.h"
#include "runtime/TextField.h"

using namespace rt;

namespace {

/// A screen of forty fields, each with a new text in every frame; the range is the outline's width.
void fortyNewTexts(benchmark::State& state) {
    Screen::gi().open({.title = "", .size = {640, 960}, .headless = true});
    TextFormat format;
    format.outlineWidth = double(state.range(0));
    std::vector<TextField*> fields;
    for (int i = 0; i < 40; ++i)
        fields.push_back(&Stage::gi().make<TextField>(Rect{i % 4 * 160.0, i / 4 * 40.0, 150, 32}, format));
    int round = 0;
    for (auto _ : state) {
        ++round;
        for (size_t i = 0; i < fields.size(); ++i)
            fields[i]->setText("攻击" + std::to_string(round + int(i)));
        Screen::gi().frame(0);
    }
    Stage::gi().removeAll();
    Screen::gi().close();
}

}  // namespace

BENCHMARK(fortyNewTexts)->Arg(0)->Arg(2)->Unit(benchmark::kMillisecond);
