/*
 * Checks the clock's delayed, repeated and per-frame calls and the telling of events, above all
 * what happens when an owner dies. Calls and listeners write into a string or a number, from which
 * their order can be read. The first tests drive a Clock of their own by hand, while the last one
 * runs the real loop of the Screen.
 */
#include <gtest/gtest.h>

#include <thread>

#include "runtime/Clock.h"
#include "runtime/Dispatcher.h"
#include "runtime/Screen.h"

using namespace rt;

namespace {
struct Someone : Owner {};
struct Source : Dispatcher {};
}  // namespace

TEST(Clock, CallsComeInTheOrderOfTheirTimeAndDieWithTheirOwner) {
    Clock clock;
    std::string told;
    Someone one;
    auto two = std::make_unique<Someone>();
    clock.after(one, 0.5, [&] { told += "b"; });
    clock.after(one, 0.1, [&] {
        told += "a";
        two.reset();
        clock.after(one, 0, [&] { told += "n"; });
    });
    clock.after(*two, 0.2, [&] { told += "dead"; });
    const Clock::Call cancelled = clock.after(one, 0.3, [&] { told += "cancelled"; });
    clock.cancel(cancelled);
    clock.every(one, 0.4, [&] { told += "t"; }, 2);
    // Runs a at 0.1, n right after it, t at 0.4, b at 0.5 and t again at 0.8. The call for 0.2
    // falls away because a has destroyed its owner.
    clock.advance(10);
    EXPECT_EQ(told, "antbt");
}

TEST(Clock, ACallWithoutDelayWaitsForTheNextFrame) {
    Clock clock;
    Someone one;
    int frames = 0, ranIn = 0;
    clock.eachFrame(one, [&](double) {
        // The call runs in the second tick before the per-frame one, so frames is still 1 and
        // gives 2. In the other order it would give 3.
        if (++frames == 1) clock.after(one, 0, [&] { ranIn = frames + 1; });
    });
    clock.tick(0.016);
    EXPECT_EQ(ranIn, 0);
    clock.tick(0.016);
    EXPECT_EQ(ranIn, 2);
}

TEST(Dispatcher, ListenersMayComeGoAndDieWhileAnEventIsTold) {
    auto source = std::make_unique<Source>();
    Someone one;
    auto two = std::make_unique<Someone>();
    std::string told;
    source->on("x", one, [&] {
        told += "1";
        two.reset();
        source->on("x", one, [&] { told += "late"; });
    });
    source->on("x", *two, [&] { told += "dead"; });
    source->on("x", one, [&] {
        told += "2";
        // The source dies in the middle of its own tell(), yet the next listener must still get
        // the parameter.
        source.reset();
    });
    source->on("x", one, [&](const ParamEvent& e) { told += *e.get<std::string>(); });
    source->tell("x", std::string("3"));
    EXPECT_EQ(told, "123");
}

TEST(Dispatcher, TheSameListenerAddedTwiceCountsOnce) {
    Source source;
    Someone one;
    int heard = 0;
    for (int i = 0; i < 2; ++i) source.on("x", one, [&] { ++heard; });
    source.tell("x");
    EXPECT_EQ(heard, 1);
}

TEST(Clock, AStallIsOneShortFrameButAllOfTheRunTime) {
    Screen::gi().open({.headless = true});
    Someone one;
    after(one, 0, [&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(800));
        after(one, 0, [] { Screen::gi().quit(); });
    });
    Screen::gi().run();
    Screen::gi().close();
    // Game time takes in just a small part of the stall, run time all of it.
    EXPECT_LT(Clock::gi().now(), 0.6);
    EXPECT_GE(Clock::gi().runTime(), 0.8);
}
