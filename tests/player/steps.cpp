/*
 * Plays the basic steps of a story as a person would, with taps, drags, typed text and keys, and
 * checks what can be seen. The table at the end ties each word to a function that gets the step,
 * finds its node through the finder, acts on the stage and then lets game time pass so that the
 * program can react. A step fails by throwing StepFailed. Between steps the functions share only
 * the place of a finger that a drag has left down, which `lift` needs.
 */
#include <csignal>

#include "player/Finder.h"
#include "player/Player.h"
#include "player/Step.h"
#include "runtime/Clock.h"
#include "runtime/Stage.h"

namespace {

/// As quick as people tap: a button takes the next press this long after the last one.
constexpr double fingerDown = 0.1, fingerUp = 0.6, betweenQuickTaps = 0.15;
// At 60 frames a second a drag takes a quarter of a second, besides the rest at its end.
constexpr int dragFrames = 15;

// Steps that need a running program go through here, some only for the check, so a story that
// forgets `start` fails with a clear message.
rt::Stage& stage() {
    if (!Player::gi().started()) throw StepFailed("the story must `start` first");
    return rt::Stage::gi();
}

/// The middle of what can be seen of the node, when a finger there would reach it.
rt::Point reachable(std::string_view path) {
    const rt::Node& node = finder::need(path);
    const rt::Rect area = finder::seen(node);
    if (area.empty()) throw StepFailed("it has no size");
    const rt::Point middle{area.x + area.width / 2, area.y + area.height / 2};
    const rt::Node& hit = stage().nodeAt(middle);
    // The hit may be a part inside the named node, such as the label of a button, so it need not
    // be the node itself. A cover lying over the middle fails the step, and the message names it.
    if (!node.contains(hit)) throw StepFailed("a finger there meets " + finder::pathOf(hit) + " instead");
    return middle;
}

void start(const Step& step) {
    ProgramOptions options;
    // The words may come in any order. The 8 is the length of `edition=`, so `edition=plain`
    // leaves `plain`; a word without that beginning is read as the size.
    for (const std::string& word : step.words) {
        if (word.starts_with("edition="))
            options.edition = word.substr(8);
        else
            options.size = ProgramOptions::sizeOf(word);
    }
    Player::gi().start(options);
}

// Time passes between press and release, so the program runs with the finger down before it sees
// the tap end.
void tapAt(rt::Point at, double pause) {
    stage().press(at);
    Player::gi().wait(fingerDown);
    stage().release(at);
    Player::gi().wait(pause);
}

void tap(const Step& step) { tapAt(reachable(step.rest), fingerUp); }

void twice(const Step& step) {
    // The spot is worked out once. If the first tap moves or covers the node, the second still
    // lands on the old spot, as a quick finger would.
    const rt::Point at = reachable(step.rest);
    tapAt(at, betweenQuickTaps);
    tapAt(at, fingerUp);
}

/// Where a finger stays that has not been lifted.
rt::Point held;

void drag(const Step& step) {
    const rt::Point by{step.number(1), step.number(2)};
    const rt::Point from = reachable(step.word(0));
    stage().press(from);
    // Moves in equal parts, one a frame: `drag list 0 -150` is at -10 after the first frame and at
    // -150 after the fifteenth. Each wait comes before its move, so the program sees every place
    // in a frame of its own.
    for (int i = 1; i <= dragFrames; ++i) {
        Player::gi().wait(1 / rt::Clock::gi().frameRate());
        stage().move(from + by * (double(i) / dragFrames));
    }
    // The finger rests before it leaves: nothing is flicked further.
    Player::gi().wait(fingerDown);
    // With `hold` there is no release. The end point is kept instead, because `lift` is a later
    // step and knows nothing of this one.
    if (step.words.size() > 3 && step.words[3] == "hold") {
        held = from + by;
        return;
    }
    stage().move(from + by);
    stage().release(from + by);
    Player::gi().wait(fingerUp);
}

void lift(const Step& step) {
    stage().release(held);
    // A number replaces the usual pause: `lift 0` lets the next step follow at once, to see what
    // happens right after the release.
    Player::gi().wait(step.words.empty() ? fingerUp : step.number(0));
}

void type(const Step& step) {
    if (!stage().focus()) throw StepFailed("no field has the focus; `tap` one first");
    stage().typed(step.rest);
    Player::gi().wait(fingerDown);
}

void key(const Step& step) {
    static const std::map<std::string_view, rt::Key> keys{
        {"back", rt::Key::back},     {"enter", rt::Key::enter}, {"backspace", rt::Key::backspace},
        {"delete", rt::Key::remove}, {"left", rt::Key::left},   {"right", rt::Key::right},
        {"home", rt::Key::home},     {"end", rt::Key::end},     {"up", rt::Key::up},
        {"down", rt::Key::down},
    };
    const auto found = keys.find(step.rest);
    if (found == keys.end()) throw StepFailed("there is no such key");
    stage().key(found->second);
    Player::gi().wait(fingerDown);
}

bool denies(const Step& step) { return step.word(0) == "no"; }

/// Whether the node can be seen and says what the story says; behind "no", whether that is not so.
bool holds(const Step& step) {
    stage();
    // The bool becomes the index of NAME: 0 without `no`, 1 behind it. The expected text is
    // whatever follows the name.
    const size_t name = denies(step);
    const rt::Node* node = finder::find(step.word(name));
    const std::string_view text = step.after(name + 1);
    // Here != turns the answer round behind `no`. `expect no box Hi` holds when box can't be found
    // or says something else; `expect box` has no text, so finding it is enough.
    return denies(step) != (node && (text.empty() || finder::textOf(*node) == text));
}

// Both paths throw, so callers need nothing after it. The node is looked up again because holds
// gives back only a bool.
void explain(const Step& step) {
    if (denies(step)) throw StepFailed("it can be seen: " + finder::pathOf(finder::need(step.word(1))));
    throw StepFailed("it says \"" + finder::textOf(finder::need(step.word(0))) + "\"");
}

void expect(const Step& step) {
    if (!holds(step)) explain(step);
}

void until(const Step& step) {
    // The condition is asked anew each time, so the node may appear, vanish or change its text
    // meanwhile. A failure describes what is there when the time is up.
    if (!Player::gi().waitUntil([&] { return holds(step); })) explain(step);
}

void shot(const Step& step) {
    stage();
    // The picture is taken before the check, so it can be looked at when the step fails for
    // cramped texts.
    Player::gi().shot(step.rest);
    if (const std::string cramped = finder::cramped(); !cramped.empty())
        throw StepFailed("too little room for these texts:\n" + cramped);
}

const StepTable::Steps steps{
    {"start", "[640x960] [edition=plain]", "starts the program with nothing stored", start},
    {"restart", "", "ends the program and starts it again with what it has stored",
     [](const Step&) { stage(), Player::gi().restart(); }},
    {"crash", "", "the program is killed in the middle of this step",
     [](const Step&) { std::raise(SIGKILL); }},
    {"tap", "NAME", "taps the middle of what can be seen of it; fails when something lies in the way", tap},
    {"twice", "NAME", "two quick taps on the spot where it is at first", twice},
    {"drag", "NAME DX DY [hold]", "moves a finger from there; with `hold` it stays down until `lift`", drag},
    {"lift", "[SECONDS]", "lifts the finger that a drag holds; the next step comes so much later", lift},
    {"type", "TEXT", "types into the field that has the focus", type},
    {"key", "back|enter|backspace|delete|left|right|home|end|up|down", "presses a key", key},
    {"expect", "[no] NAME [TEXT]", "it can be seen and says that; behind `no`: that is not so", expect},
    {"until", "[no] NAME [TEXT]", "like `expect`, after up to 60 seconds of game time", until},
    {"wait", "SECONDS", "lets game time pass",
     [](const Step& step) { stage(), Player::gi().wait(step.number(0)); }},
    {"pass", "SECONDS", "lets a long time pass quickly, in frames of a second",
     [](const Step& step) { stage(), Player::gi().pass(step.number(0)); }},
    {"show", "SYMBOL", "shows one drawing alone, without the game",
     [](const Step& step) { Player::gi().show(step.rest); }},
    {"shot", "FILE.png", "keeps a picture beside the story; fails when a text has too little room", shot},
};

}  // namespace
