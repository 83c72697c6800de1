// A player without a plan finds what nobody thought of.

#include <random>

#include "player/Finder.h"
#include "player/Player.h"
#include "player/Step.h"
#include "runtime/Stage.h"

namespace {

/// What answers to a finger and can be seen.
void collect(rt::Node& from, std::vector<rt::Node*>& found) {
    for (const auto& child : from.children()) {
        if (!child->visible()) continue;
        if (child->hasListener(rt::Touch::PRESS) || child->hasListener(rt::Touch::TAP))
            found.push_back(child.get());
        collect(*child, found);
    }
}

/// Whether a finger still reaches anything but a cover.
bool answers() {
    std::vector<rt::Node*> places;
    collect(rt::Stage::gi(), places);
    return std::ranges::any_of(places, [](const rt::Node* place) {
        const rt::Rect area = finder::seen(*place);
        if (area.empty() || place->name == "mask" || place->name == "veil") return false;
        return place->contains(rt::Stage::gi().nodeAt({area.x + area.width / 2, area.y + area.height / 2}));
    });
}

/// "wander 200 7": two hundred taps and drags, the same ones each time for the seventh player.
void wander(const Step& step) {
    rt::Stage& stage = rt::Stage::gi();
    Player& player = Player::gi();
    std::minstd_rand random(unsigned(step.number(1)));
    const auto upTo = [&random](double limit) { return double(random() % 1000) / 1000 * limit; };
    const auto within = [&](const rt::Rect& area) {
        return rt::Point{area.x + upTo(area.width), area.y + upTo(area.height)};
    };
    for (int i = 0; i < int(step.number(0)); ++i) {
        std::vector<rt::Node*> places;
        collect(stage, places);
        // A fight only wants to be watched.
        if (places.empty()) {
            player.wait(1);
            continue;
        }
        const rt::Point from = within(finder::seen(*places[random() % places.size()]));
        const bool drags = random() % 6 == 0;
        const rt::Point to = drags ? within({0, 0, stage.size().width, stage.size().height}) : from;
        stage.press(from);
        for (int part = 1; part <= 5; ++part) {
            player.wait(0.02);
            if (drags) stage.move(from + (to - from) * (part / 5.0));
        }
        stage.release(to);
        player.wait(upTo(0.8));
        if (random() % 40 == 0) stage.key(rt::Key::back);
    }
    // A fight may have to end first.
    if (!player.waitUntil(answers, 200)) throw StepFailed("no tap gets through any more");
}

const StepTable::Steps steps{
    {"wander", "COUNT SEED", "taps and drags anywhere, the same way for the same seed", wander}};

}  // namespace
