/*
 * Lays out one side of a fight as a grid of three columns and three rows, and passes orders to the
 * hero at a position. The constructor works out the grid, setHeros fills it and reset empties it.
 * arrange_ is the index by position that the action methods look in through at; an empty place
 * yields 0.
 */
#include "battle/BattleArrange.h"

#include "app/GameData.h"
#include "runtime/Clock.h"

namespace {
constexpr double itemWidth = 112, bgItemWidth = 200;
}

BattleArrange::BattleArrange(bool attacker, double gap) : isAttack_(attacker) {
    const double sx = GameData::scaleX, width = GameData::gamesize.x, height = GameData::gamesize.y;
    const double item = itemWidth * sx;
    // The spare width is shared among four gaps. At scale 1 and 640 wide: (640 - 536) / 4 = 26, so
    // step_ is 138, startX_ is 126 and the columns begin at 126, 264 and 402.
    const double offset = std::trunc((width - (bgItemWidth + 3 * itemWidth) * sx) / 4);
    step_ = std::trunc(item + offset);
    startX_ = std::trunc(bgItemWidth / 2 * sx + offset);
    // Where the screen is low the lane takes what three rows and their life strips leave.
    const double apart = std::min(gap, height - 2 * (2 * step_ + item + Hero::overhang()));
    // Row 0 lies next to the lane on both sides. With a height of 960 and a lane of 100, the
    // attacker's starts at 530 and the defender's at 480 - 50 - 112 = 318.
    startY_ = std::trunc(attacker ? height / 2 + apart / 2 : height / 2 - apart / 2 - item);

    auto& ground = make<rt::Clip>("battle_side");
    ground.gotoFrame(attacker ? 1 : 2);
    ground.setScale(sx);
    ground.setPosition({width / 2, attacker ? startY_ : startY_ + item + Hero::overhang()});
}

rt::Point BattleArrange::getScreenPos(int position, bool center) const {
    // Positions count from 1, row by row. Position 5 is column 1, row 1: one step below row 0 for
    // the attacker, one step above it for the defender.
    const int column = (position - 1) % 3, row = (position - 1) / 3;
    const rt::Point corner{startX_ + column * step_, startY_ + (isAttack_ ? row : -row) * step_};
    return center ? corner + Hero::getCenter() : corner;
}

// Call reset before a second line-up: a taken position is replaced in the map, but its old hero
// would remain a child.
void BattleArrange::setHeros(const BattleData::LineUp& heroes) {
    for (const auto& [position, member] : heroes) {
        const auto hero = std::make_shared<Hero>(member, isAttack_);
        hero->setPosition(getScreenPos(position));
        add(hero);
        arrange_[position] = hero;
    }
}

void BattleArrange::reset() {
    for (const auto& [position, hero] : arrange_) hero->kill();
    removeAll();
    arrange_.clear();
}

Hero* BattleArrange::at(int position) const {
    const auto found = arrange_.find(position);
    return found == arrange_.end() ? nullptr : found->second.get();
}

int BattleArrange::getHeroIdByPos(int position) const {
    const Hero* hero = at(position);
    return hero ? hero->getId() : 0;
}

double BattleArrange::attack(int position, int type) {
    Hero* hero = at(position);
    return hero ? hero->attack(type) : 0;
}

double BattleArrange::castSkill(int position, std::string_view clip, int skill) {
    Hero* hero = at(position);
    return hero ? hero->castSkill(clip, skill) : 0;
}

void BattleArrange::byAttack(int position, const Hero::Hit& hit, double delay) {
    // The hero owns the timer, whose callback holds just a raw pointer to it.
    if (Hero* hero = at(position)) rt::after(*hero, delay, [hero, hit] { hero->hurt(hit); });
}

double BattleArrange::byCastSkill(std::string_view clip, const Fight::Damage& damage, double delay, int range,
                                  double effectTime) {
    Hero* hero = at(damage.position);
    return hero ? hero->byCastSkill(clip, damage, delay, range, effectTime) : 0;
}
