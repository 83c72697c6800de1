/*
 * Plays a story line by line against the game in this same process, on a clock that moves only
 * when told to. play() reads each line, hands it to the step table and then looks whether the
 * safety net has caught something. Steps let time pass through wait(), pass() and waitUntil(),
 * which settle the traffic before each move of the clock, so an answer costs no game time. A
 * restart replaces the process, so what must survive it goes through files in the story's folder:
 * the time, the start options and the kept states.
 */
#include "player/Player.h"

#include <unistd.h>

#include <cstdio>
#include <fstream>

#include "player/Step.h"
#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "runtime/Device.h"
#include "runtime/Http.h"
#include "runtime/SafetyNet.h"
#include "runtime/Screen.h"
#include "runtime/Socket.h"
#include "runtime/Stage.h"

namespace fs = std::filesystem;

namespace {

/// Every story begins at noon of the first day of 2014, in China.
constexpr int64_t beginning = 1388548800000;
/// A picture is drawn only now and then while time passes.
constexpr uint64_t framesForOneDrawing = 60;

/// In the story's folder; holds the line that is being played.
constexpr std::string_view lineNote = "line";

// A file that can't be opened reads as an empty string, without an error. Binary mode keeps saved
// states byte for byte.
std::string contentOf(const fs::path& file) {
    std::ifstream in(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

}  // namespace

std::string Player::diedAt(const fs::path& folder) { return contentOf(folder / lineNote); }

Player& Player::gi() {
    // Made at the first call, so static objects of other files can register their hooks whatever
    // the order of initialization. It is not deleted, so nothing they use vanishes at exit.
    static auto* player = new Player;
    return *player;
}

void Player::prepare(ProgramOptions& options) {
    if (started_) throw StepFailed("the program runs already; `restart` starts it again");
    options.headless = true;
    options.storage = folder_ / "private";
    const fs::path time = folder_ / "time";
    started_ = true;
    rt::Device::gi().setBrowser([this](const std::string& address) { browsed_ = address; });
    rt::Device::gi().setInterfaces({{"WIFI", true, "02-00-5E-10-00-07"}});
    // restart() leaves this file behind, so the new process goes on at the moment the old one had
    // reached.
    rt::Device::gi().driveTime(fs::exists(time) ? std::stoll(contentOf(time)) : beginning);
}

void Player::start(ProgramOptions options) {
    prepare(options);
    // On a first start there are no such files and nothing is loaded. After a restart the states
    // must be back before the game opens and talks to its server.
    for (const Kept& kept : kept_)
        if (fs::exists(folder_ / kept.name)) kept.load(contentOf(folder_ / kept.name));
    for (const auto& starter : starters_) starter(options);

    // Written as WIDTHxHEIGHT, a blank and the edition. play() reads them back as two words, so an
    // edition can't contain a blank.
    std::ofstream(folder_ / "start") << options.size.width << 'x' << options.size.height << ' '
                                     << options.edition;
    startGame(options);
    if (watcher_) watcher_->reset();
    wait(0.1);
}

void Player::show(std::string_view symbol) {
    if (!started_) {
        ProgramOptions options;
        prepare(options);
        openProgram(options);
    }
    rt::Stage& stage = rt::Stage::gi();
    stage.removeAll();
    const auto clip = rt::Clip::create(symbol);
    if (!clip) throw StepFailed("there is no drawing of this name");
    const rt::Rect area = clip->bounds();
    const rt::Size size = stage.size();
    // Only shrinks. On a stage of 640x960, a drawing of 1280x480 gets min(1, 0.5, 2) = 0.5, while
    // one of 100x100 keeps its size.
    const double scale = std::min({1.0, size.width / area.width, size.height / area.height});
    clip->setScale(scale);
    // The drawing's origin needn't be the corner of its bounds. With x = -50, width 100 and scale
    // 1 on a 640 wide stage, the position is 270 + 50 = 320, and the left edge lies at 270.
    clip->setPosition({(size.width - area.width * scale) / 2 - area.x * scale,
                       (size.height - area.height * scale) / 2 - area.y * scale});
    stage.add(clip);
}

void Player::restart() {
    // These come first, since they may still fail the story; after the exec nobody could report
    // it.
    for (const auto& ender : enders_) ender();
    std::ofstream(folder_ / "time") << rt::Device::gi().time();
    for (const Kept& kept : kept_) std::ofstream(folder_ / kept.name, std::ios::binary) << kept.save();
    // An exec throws away what stdio still holds in its buffers.
    std::fflush(nullptr);
    // The strings are made before the exec. Everything above the three standard streams is closed,
    // so the new process inherits no sockets or files. It gets this line's number and plays from
    // the next one.
    const std::string program = fs::read_symlink("/proc/self/exe"), line = std::to_string(line_);
    ::close_range(3, ~0U, 0);
    ::execl(program.c_str(), program.c_str(), "--from", line.c_str(), folder_.c_str(), story_.c_str(),
            nullptr);
    // Reached only when the exec has failed, as a successful one doesn't return.
    throw std::runtime_error("can't start again");
}

void Player::settle() {
    if (watcher_) {
        // Only the server: the program takes its bytes within its frames, as it does when it runs by itself.
        watcher_->pause();
        for (const auto& settler : settlers_)
            while (settler()) continue;
        return watcher_->resume();
    }
    // A web call may be between two steps that move no bytes, such as taking up a connection.
    constexpr int patience = 3;
    // Counts rounds in a row in which nothing moved; any movement sets it to -1, which the loop
    // raises to 0. With a web call under way three quiet rounds end the loop, without one a single
    // quiet round does.
    for (int quiet = 0; quiet < patience; ++quiet) {
        const bool calling = !rt::Http::gi().idle();
        bool moved = rt::Socket::poll();
        // The poll stands left of `||` so that it runs even if something has moved already; the
        // same holds for the settlers.
        if (calling) moved = rt::Http::gi().poll() || moved;
        for (const auto& settler : settlers_) moved = settler() || moved;
        if (moved)
            quiet = -1;
        else if (!calling)
            return;
    }
}

void Player::checkSafetyNet() const {
    // The handler that play() installs only notes the words. The story fails here, after the frame
    // or the step during which they came.
    if (caught_) throw StepFailed("the safety net caught: " + *caught_);
}

void Player::frame() {
    settle();
    const double seconds = 1 / rt::Clock::gi().frameRate();
    if (++frames_ % framesForOneDrawing == 0 || watcher_) {
        rt::Screen::gi().frame(seconds);
        if (watcher_) watcher_->frameDrawn(line_);
    } else {
        rt::Clock::gi().tick(seconds);
        rt::Stage::gi().stepFrame();
    }
    checkSafetyNet();
}

void Player::wait(double seconds) {
    // The margin absorbs rounding. At 60 frames a second, wait(0.1) is six frames; if their sum
    // fell a hair short of 0.1, a seventh would run.
    const double end = rt::Clock::gi().now() + seconds - 1e-6;
    while (rt::Clock::gi().now() < end) frame();
    settle();
}

void Player::pass(double seconds) {
    // Each whole second is one tick and one stage frame, and wait() plays the rest: pass(3600.5)
    // makes 3600 ticks and then waits for 0.5.
    for (; seconds >= 1; seconds--) {
        settle();
        rt::Clock::gi().tick(1);
        rt::Stage::gi().stepFrame();
    }
    if (watcher_) watcher_->reset();
    wait(seconds);
}

bool Player::waitUntil(const std::function<bool()>& holds, double seconds) {
    const double end = rt::Clock::gi().now() + seconds;
    // Asked before the first frame, so what holds already costs no time. It is asked once more
    // after each frame, and a condition that consumes something, as in `received`, ends the loop
    // when it does.
    while (!holds()) {
        if (rt::Clock::gi().now() > end) return false;
        frame();
    }
    return true;
}

fs::path Player::shot(const fs::path& file) {
    // An absolute `file` replaces the story's folder altogether, by the rules of the path
    // operator.
    const fs::path place = fs::absolute(story_).parent_path() / file;
    fs::create_directories(place.parent_path());
    std::ofstream out(place, std::ios::binary);
    out << rt::Screen::gi().snapshot()->png();
    if (!out.flush()) throw StepFailed("can't write " + place.string());
    return place;
}

// Returns false in each case, so that play() can return its result directly. A picture is taken
// only if the program has started and isn't being measured.
bool Player::failed(const Step& step, const std::string& why) {
    std::fprintf(stderr, "%s:%d: %s %s\n    %s\n", story_.c_str(), step.line, step.name.c_str(),
                 step.rest.c_str(), why.c_str());
    if (!started_ || watcher_) return false;
    const fs::path picture = shot(story_.stem().string() + ".failed.png");
    std::fprintf(stderr, "    the screen then: %s\n", picture.c_str());
    return false;
}

bool Player::play(const fs::path& story, int fromLine, const fs::path& folder) {
    story_ = story, folder_ = folder;
    std::ifstream file(story);
    if (!file) return failed({}, "there is no such story");
    // Keeps the first words and ignores later ones, which may only be consequences.
    rt::SafetyNet::watch([this](const std::string& words) { caught_ = caught_.value_or(words); });
    if (fromLine > 0) {
        std::ifstream before(folder / "start");
        std::string size, edition;
        before >> size >> edition;
        start({.size = ProgramOptions::sizeOf(size), .edition = edition});
    }
    Step step;
    try {
        std::string text;
        for (line_ = 1; std::getline(file, text); ++line_) {
            step = Step::read(text, line_);
            if (line_ <= fromLine || step.name.empty() || step.name.starts_with('#')) continue;
            // What is measured is one run of the program, and no picture is a part of it.
            if (watcher_ && step.name == "restart") return true;
            if (watcher_ && step.name == "shot") continue;
            // Written before the step runs, so it still names the step if the process dies in it.
            std::ofstream(folder_ / lineNote) << line_;
            StepTable::play(step);
            checkSafetyNet();
        }
        // The enders may throw too. Their failure is then reported under the number behind the
        // last line, such as 11 for a story of ten lines.
        step = {line_, "the story's end"};
        for (const auto& ender : enders_) ender();
    } catch (const std::exception& problem) {
        return failed(step, problem.what());
    }
    return true;
}
