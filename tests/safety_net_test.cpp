/*
 * Makes each kind of callback that the main loop runs throw an exception, and checks that the net
 * reports it while the callbacks beside it still run. A handler set at start-up turns any caught
 * exception into a failure of the running test; the test here puts its own in place, to collect
 * the words instead.
 */
#include <gtest/gtest.h>

#include "runtime/Http.h"
#include "runtime/SafetyNet.h"
#include "runtime/Screen.h"
#include "runtime/Stage.h"
#include "runtime/Tween.h"

using namespace rt;

namespace {

// For all tests of this program: the game would go on, but the test has failed.
const bool watched = [] {
    SafetyNet::watch([](const std::string& words) { ADD_FAILURE() << "the safety net caught: " << words; });
    return true;
}();

struct Stepper : Node {
    void step() override {
        // Stepping is switched off before the throw. Otherwise the node would throw again in each
        // of the three frames and be reported three times.
        setStepping(false);
        child("of a step");
    }
    void start() { setStepping(true); }
};

}  // namespace

TEST(SafetyNet, CatchesWhatTheLoopCallsAndLetsTheRestGoOn) {
    std::vector<std::string> caught;
    SafetyNet::watch([&](const std::string& words) { caught.push_back(words); });
    Stage& stage = Stage::gi();
    auto& node = stage.make<Stepper>();
    node.name = "box";
    int wentOn = 0;

    node.start();
    after(node, 0, [&] { node.child("of a timer"); });
    after(node, 0, [&] { wentOn++; });
    // This tween would last far longer than the three frames, yet one report is expected: after
    // throwing once it must not run again.
    tween(node, 10).eachStep([&] { node.child("of a tween"); });
    tween(node, 0).done([&] { wentOn++; });
    Http::gi().send(node, {.onEnd = [&](const Http::Reply&) { node.child("of the web"); }});
    Http::gi().send(node, {.onEnd = [&](const Http::Reply&) { wentOn++; }});
    stage.on(Touch::PRESS, node, [&] { node.child("of a touch"); });
    stage.on(Touch::PRESS, node, [&] { wentOn++; });

    stage.press({1, 1});
    for (int frame = 0; frame < 3; frame++) Screen::gi().frame(0.02);
    // One each from the second timer, the finished tween, the second web request and the second
    // touch listener.
    EXPECT_EQ(wentOn, 4);
    std::vector<std::string> expected;
    for (const std::string what : {"a touch", "a timer", "a tween", "the web", "a step"})
        expected.push_back("'box' has no child 'of " + what + "'");
    EXPECT_EQ(caught, expected);
}
