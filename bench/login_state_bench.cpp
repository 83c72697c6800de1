/*
 * Compares two decoders on the same bytes: the project's own codec and the protobuf library's
 * generated class. The message is built and encoded once, with 100 heroes and 500 cards, and both
 * benchmarks read it through one shared loop, so they differ in the decoding alone. Throughput is
 * given in bytes of the encoded message.
 */
#include <benchmark/benchmark.h>

#include "core.pb.h"
#include "net/codec/Codec.h"
#include "net/core.h"

namespace {

// The lambda runs at the first call and the string then lives until the program ends. The callers
// fetch it before their timed loop, so encoding is not measured.
const std::string& loginState() {
    static const std::string wire = [] {
        protocol::SseUserData state;
        state.name = "主公";
        const protocol::StatData stat{
            .life = 1200, .attack = 340, .defence = 290, .intelligence = 77, .speed = 12};
        // Card 10'001, the first hero's skill, gets cid 110001 + 11 = 110012, type 1 and level 1 +
        // 2 = 3. The offset of 10'000 keeps skill ids apart from the cards 1 to 500.
        const auto card = [&](int id) {
            return protocol::CardData{.id = id,
                                      .cid = 110001 + id % 90,
                                      .type = id % 4,
                                      .level = 1 + id % 99,
                                      .levelgold = id * 120,
                                      .selfvalue = id * 31,
                                      .curstat = stat,
                                      .upstat = stat,
                                      .sellprice = 500};
        };
        for (int i = 1; i <= 100; i++)
            state.roles.push_back({.rid = i,
                                   .exp = i * 99,
                                   .maxexp = i * 200,
                                   .level = 40,
                                   .qianli = 12,
                                   .life = 900,
                                   .attack = 500,
                                   .defence = 400,
                                   .intelligence = 300,
                                   .breaklvl = 3,
                                   .mainskill = card(10'000 + i),
                                   .totalexp = "12345678901234567890"});
        for (int i = 1; i <= 500; i++) state.cards.push_back(card(i));
        return protocol::encode(state);
    }();
    return wire;
}

// Each step decodes into a message that `read` creates itself, so building and destroying it
// belongs to the measured time.
template <typename Read>
void decodeLoginState(benchmark::State& state, Read read) {
    const std::string& wire = loginState();
    for (auto step : state) read(wire);
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * wire.size()));
}

void ours(benchmark::State& state) {
    decodeLoginState(state, [](const std::string& wire) {
        protocol::SseUserData message;
        // An empty text means success. A failed decode ends the program, as one that broke off
        // early would look fast.
        if (!protocol::decode(wire, message).empty()) std::abort();
        benchmark::DoNotOptimize(message);
    });
}

void standardLibrary(benchmark::State& state) {
    decodeLoginState(state, [](const std::string& wire) {
        peer::SseUserData message;
        if (!message.ParseFromString(wire)) std::abort();
        benchmark::DoNotOptimize(message);
    });
}

}  // namespace

BENCHMARK(ours)->Name("login state, decoded");
BENCHMARK(standardLibrary)->Name("login state, decoded by the standard library");
