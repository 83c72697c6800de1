// Writes the drawing of all fight effects: pieces of battle.svg that fly, grow, turn and fade. Whoever wants
// to draw one by hand takes it out here and puts it into a drawing of its own.
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <map>
#include <numbers>
#include <string>
#include <vector>

namespace {

/// A cell of the field is 56 wide here, half of a side's field 320 × 240: effects are shown doubled.
constexpr double cell = 56, middle = cell / 2, fieldWidth = 320, fieldHeight = 240;

/// The same numbers in every build.
class Dice {
public:
    double roll(double from, double to) {
        // Unsigned arithmetic wraps at 64 bits, which this generator needs. The upper 24 bits
        // divided by 2^24 give a fraction from 0 to just below 1. Each call moves the state on by
        // one step, so a roll added, dropped or moved changes the numbers of all that come after
        // it.
        state_ = state_ * 6364136223846793005u + 1442695040888963407u;
        return from + (to - from) * double(state_ >> 40) / double(1u << 24);
    }

private:
    std::uint64_t state_ = 7;
};

// A place in one moment. `turn` is in degrees; `wide` stretches the piece along its own width
// only, and a negative value mirrors it.
struct Key {
    double x = middle, y = middle, size = 1, turn = 0, wide = 1;
};

/// One piece on its way between two places, from frame to frame.
struct Flight {
    // Without the "fx_" that its symbol in battle.svg has in front.
    std::string piece;
    // First and last frame, both included and counted from 1.
    int from, to;
    Key start, end;
    // The strongest opacity; coming and going only lower it.
    double alpha = 1;
    /// Below 1 it starts fast, above 1 slowly.
    double pace = 0.6;
    /// The parts of its time in which it comes and goes.
    double fadeIn = 0.15, fadeOut = 0.4;
};

/// Tables name an effect after a skill that shows it: "skill_atk_blade" is also "skill_atk_150001".
std::string otherNames(const std::string& effect) {
    // A number may stand under several effects only if their beginnings differ, as 150001 does
    // under "skill_atk_blade" and "skill_hurt_blade". Twice under the same beginning, it would
    // give two effects one name, which the index of symbols refuses.
    static const std::map<std::string, std::vector<int>> skills{
        {"skill_atk_blade", {150001, 150003, 150021, 150028, 150035}},
        {"skill_atk_arrow", {150009}},
        {"skill_atk_fury", {150010, 150011, 150012, 150036, 150037}},
        {"skill_atk_knife", {150030, 150034}},
        {"bullet_halberd", {150003}},
        {"bullet_arrow", {150028}},
        {"bullet_knife", {150030}},
        {"skill_effect_music", {150002}},
        {"skill_effect_roar", {150004}},
        {"skill_effect_fire", {150005, 150018}},
        {"skill_effect_water", {150006}},
        {"skill_effect_trigrams", {150007, 150024}},
        {"skill_effect_chains", {150008}},
        {"skill_effect_shot", {150009, 150019}},
        {"skill_effect_wind", {150013}},
        {"skill_effect_rocks", {150014}},
        {"skill_effect_arrows", {150015, 150026}},
        {"skill_effect_charge", {150016}},
        {"skill_effect_sweep", {150017}},
        {"skill_effect_magic", {150022}},
        {"skill_effect_bolt", {150023}},
        {"skill_effect_thunder", {150027}},
        {"skill_effect_blades", {150031}},
        {"skill_hurt_blade", {150001, 150003, 150011, 150017, 150021, 150024}},
        {"skill_hurt_impact", {150004, 150010, 150012, 150016}},
        {"skill_hurt_water", {150006}},
        {"skill_hurt_fire", {150013, 150018}},
        {"skill_hurt_arrow", {150015, 150026, 150028, 150030}},
        {"skill_hurt_thunder", {150022, 150023}},
    };
    const auto found = skills.find(effect);
    if (found == skills.end()) return {};
    std::string names;
    // Keeps all up to the last underscore, so "bullet_arrow" gives "bullet_150028". Names are
    // parted by spaces.
    for (const int skill : found->second)
        names += effect.substr(0, effect.rfind('_') + 1) + std::to_string(skill) + " ";
    return names;
}

class Effect {
public:
    // `frames` is how many frames are written. A flight that ends later is cut off there, before
    // it has faded.
    Effect(std::string name, int frames) : name_(std::move(name)), frames_(frames) {}

    // Pieces are drawn in the order in which they are added, so later ones lie on top. That is why
    // glows and washes of light mostly come first.
    Effect& add(Flight flight) {
        flights_.push_back(std::move(flight));
        return *this;
    }
    /// Lights up and goes.
    Effect& glow(const std::string& light, int from, int to, double x, double y, double size,
                 double alpha = 0.9) {
        // Grows from two fifths of its size to the whole.
        return add({"glow_" + light, from, to, {x, y, size * 0.4}, {x, y, size}, alpha});
    }
    Effect& ring(const std::string& light, int from, int to, double x, double y, double size) {
        // Starts at a fifth of its size, appears almost at once and spends the last 0.6 of its
        // time fading.
        return add({"ring_" + light, from, to, {x, y, 0.2 * size}, {x, y, size}, 1, 0.5, 0.05, 0.6});
    }
    /// Thrown out from a point on all sides.
    Effect& burst(const std::string& piece, int count, int from, int to, double x, double y, double reach,
                  double size) {
        for (int i = 0; i < count; i++) {
            // Each piece has its own slice of the circle and strays from it by at most 0.35 of a
            // slice. With 6 pieces a slice is 60 degrees and the stray 21, so neighbours stay at
            // least 18 degrees apart and cannot change places.
            const double angle = (i + dice().roll(-0.35, 0.35)) * 2 * std::numbers::pi / count;
            // The distance varies too, so the pieces do not end on a clean circle. Two rolls are
            // used up for each piece.
            const double far = reach * dice().roll(0.6, 1.1);
            add({piece,
                 from,
                 to,
                 {x, y, size},
                 {x + std::cos(angle) * far, y + std::sin(angle) * far, size * 0.3}});
        }
        return *this;
    }

    // Writes each frame as a group of its own with all pieces at their places in that moment.
    void write(std::ostream& out) const {
        out << "<g id=\"" << name_ << "\" data-also=\"" << otherNames(name_) << "\">\n";
        for (int frame = 1; frame <= frames_; frame++) {
            out << "  <g data-frame=\"" << frame << "\">";
            // The number is the flight's place in the list and not in the frame, so a piece keeps
            // its name, such as "p3", in all frames that show it.
            for (size_t i = 0; i < flights_.size(); i++) write(out, flights_[i], i, frame);
            out << "</g>\n";
        }
        out << "</g>\n";
    }

    // One for all effects together: what an effect rolls depends on those built before it.
    static Dice& dice() {
        static Dice all;
        return all;
    }

private:
    static void write(std::ostream& out, const Flight& f, size_t number, int frame) {
        if (frame < f.from || frame > f.to) return;
        // Runs from 0 on the first frame to 1 on the last: for 1 to 9, frame 5 gives 0.5. A flight
        // of a single frame would divide 0 by 0 and so stays at its start.
        const double time = f.to > f.from ? double(frame - f.from) / (f.to - f.from) : 0;
        // Bends time into way. At half its time a piece has gone 0.66 of the way with a pace of
        // 0.6, but 0.33 with 1.6.
        const double way = std::pow(time, f.pace);
        const auto between = [way](double a, double b) { return a + (b - a) * way; };
        double alpha = f.alpha;
        // Begins at 0.4 of its opacity and not at nothing. With a fadeIn of 0 the test is false
        // for any time, so there is no division by 0.
        if (time < f.fadeIn) alpha *= 0.4 + 0.6 * time / f.fadeIn;
        // With a fadeOut of 0.4, time 0.8 gives half the opacity. On the last frame the value
        // would be 0 and is held at 0.08. A fadeOut of 0 fails the test and so does not divide
        // either.
        if (time > 1 - f.fadeOut) alpha *= std::max(0.08, (1 - time) / f.fadeOut);
        // The pieces are drawn large, to stay sharp.
        const double drawn = f.piece == "trigrams" ? 4 : 2;
        // The lower limit keeps a piece from shrinking to a scale of 0. Size 1 is written as 0.5
        // for most pieces and as 0.25 for the trigrams.
        const double size = std::max(0.02, between(f.start.size, f.end.size)) / drawn;
        char text[256];
        // SVG applies the transforms from right to left: scaled, then turned, then moved, so
        // `wide` follows the piece's own axis whatever its turn. Text beyond 255 characters would
        // be cut off, so names of pieces have to stay short.
        std::snprintf(text, sizeof text,
                      "<use href=\"battle.svg#fx_%s\" data-name=\"p%zu\" transform=\"translate(%.1f %.1f) "
                      "rotate(%.1f) scale(%.3f %.3f)\" opacity=\"%.2f\"/>",
                      f.piece.c_str(), number, between(f.start.x, f.end.x), between(f.start.y, f.end.y),
                      between(f.start.turn, f.end.turn), size * between(f.start.wide, f.end.wide), size,
                      alpha);
        out << text;
    }

    std::string name_;
    int frames_;
    std::vector<Flight> flights_;
};

double roll(double from, double to) { return Effect::dice().roll(from, to); }

using Effects = std::vector<Effect>;

// ---- Blows: on one cell

void slash(Effect& effect, int from, double turn, double size = 1.4, const std::string& piece = "slash") {
    // Six frames in which the stroke moves up to the right, turns by 14 degrees and widens from
    // 0.6 to 1.3.
    effect.add({piece,
                from,
                from + 5,
                {middle - 8, middle + 6, size * 0.6, turn, 0.6},
                {middle + 5, middle - 4, size, turn + 14, 1.3},
                1,
                0.5,
                0.01,
                0.6});
}

// Places are in the 56 units of one cell, with y growing downwards, so a negative y lies above the
// cell.
void addAttacks(Effects& all) {
    Effect sword("atk_1", 9);
    sword.glow("gold", 1, 7, middle, 10, 1.1, 0.6);
    // Read by position: on frames 1 to 6 from (12, 18) to (40, 0), growing from 0.7 to 1.6 and
    // turning from -70 to 30 degrees, then opacity, pace, fadeIn and fadeOut.
    sword.add({"slash", 1, 6, {12, 18, 0.7, -70}, {40, 0, 1.6, 30}, 1, 0.7, 0.01, 0.4});
    // Follows two frames later at half the opacity, as a trail of the first stroke.
    sword.add({"slash", 3, 9, {14, 16, 0.7, -60}, {44, -4, 1.4, 36}, 0.5, 0.7, 0.01, 0.6});
    all.push_back(sword);

    Effect spear("atk_2", 9);
    spear.glow("gold", 1, 6, middle, 14, 1, 0.6);
    // x is both the distance from the middle and the turn in degrees, so the outer streaks lean
    // outwards by 9 degrees and end 14.4 from the middle. The centre one grows to 1.3, the others
    // to 0.8.
    for (const double x : {-9.0, 0.0, 9.0})
        spear.add({"streak",
                   2,
                   8,
                   {middle + x, 34, 0.5, x},
                   {middle + x * 1.6, -16, x == 0 ? 1.3 : 0.8, x},
                   1,
                   0.5});
    all.push_back(spear);

    Effect bow("atk_3", 10);
    bow.ring("gold", 1, 9, middle, middle, 1);
    // The only attack here whose weapon moves down: by 10, slowly at first, as a bow is drawn.
    bow.add({"arrow", 1, 9, {middle, 30, 0.9}, {middle, 40, 1}, 1, 1.4, 0.2, 0.1});
    bow.burst("spark_gold", 5, 4, 10, middle, 20, 24, 0.7);
    all.push_back(bow);

    Effect spell("atk_4", 12);
    spell.add({"trigrams", 1, 12, {middle, middle, 0.3, 0}, {middle, middle, 0.75, 140}, 0.95});
    spell.glow("thunder", 2, 12, middle, middle, 1.3, 0.7);
    all.push_back(spell);

    // `light` has to be one that battle.svg has as glow, ring and spark alike, since all three
    // names are made from it.
    const auto charge = [&all](const std::string& name, const std::string& light, const std::string& weapon) {
        Effect effect(name, 15);
        effect.glow(light, 1, 13, middle, middle, 1.9, 0.8);
        effect.ring(light, 1, 8, middle, middle, 1.5);
        // Drawn in from all sides first.
        for (int i = 0; i < 10; i++) {
            // 0.628 is a tenth of a full turn in radians, so ten sparks go once round. They start
            // 40 to 58 from the middle, mostly outside the cell.
            const double angle = i * 0.628, far = roll(40, 58);
            effect.add({"spark_" + light,
                        1 + i % 3,
                        8 + i % 3,
                        {middle + std::cos(angle) * far, middle + std::sin(angle) * far, 1},
                        {middle, middle, 0.4},
                        1,
                        1.6});
        }
        // Appears on frame 6, shortly before the first sparks reach the middle on frame 8. The
        // pace of 1.8 lets it hang back and then shoot up.
        effect.add({weapon, 6, 15, {middle, 34, 0.6}, {middle, -20, 1.3}, 1, 1.8, 0.2, 0.2});
        // Begins on the frame on which the first ring ends.
        effect.ring(light, 8, 15, middle, middle, 2);
        all.push_back(effect);
    };
    charge("skill_atk_blade", "gold", "halberd");
    charge("skill_atk_arrow", "ice", "arrow");
    charge("skill_atk_knife", "gold", "knife");
    charge("skill_atk_fury", "fire", "rider");
}

void addHits(Effects& all) {
    Effect cut("hurt_1", 8);
    cut.glow("gold", 1, 5, middle, middle, 1.6);
    slash(cut, 1, -20, 1.8);
    cut.burst("spark_gold", 6, 2, 8, middle, middle, 30, 0.8);
    all.push_back(cut);

    Effect stab("hurt_2", 8);
    // Starts at 64, below the cell's edge at 56, and thrusts up into it.
    stab.add({"streak", 1, 5, {middle, 64, 1}, {middle, 10, 1.6}, 1, 0.4, 0.01, 0.4});
    stab.glow("gold", 2, 6, middle, 22, 1.5);
    stab.burst("spark_gold", 6, 3, 8, middle, 22, 28, 0.7);
    all.push_back(stab);

    Effect blow("hurt_3", 9);
    blow.glow("fire", 1, 6, middle, middle, 2);
    blow.ring("fire", 1, 8, middle, middle, 1.5);
    blow.burst("spark_fire", 9, 1, 9, middle, middle, 40, 0.9);
    blow.burst("glow_dust", 5, 3, 9, middle, middle + 6, 26, 0.7);
    all.push_back(blow);

    Effect spell("hurt_4", 10);
    spell.glow("thunder", 1, 7, middle, middle, 2);
    spell.ring("ice", 1, 9, middle, middle, 1.4);
    spell.burst("spark_ice", 8, 2, 10, middle, middle, 36, 0.9);
    all.push_back(spell);

    Effect blade("skill_hurt_blade", 11);
    // The two strokes lie 84 degrees apart and so cross, the second two frames after the first.
    slash(blade, 1, -24, 2.2);
    slash(blade, 3, 60, 2.2);
    blade.glow("gold", 3, 8, middle, middle, 2.3);
    blade.ring("gold", 4, 11, middle, middle, 1.8);
    blade.burst("spark_gold", 10, 4, 11, middle, middle, 46, 1);
    all.push_back(blade);

    Effect fire("skill_hurt_fire", 12);
    fire.glow("fire", 1, 10, middle, middle + 8, 2);
    // The starts repeat after four flames and the ends after five, so the flames last for
    // differing times; the latest end is the effect's last frame, 12.
    for (int i = 0; i < 8; i++) {
        const double x = roll(6, 50);
        // Values in braces are worked out from left to right, which fixes the order of these
        // rolls. As arguments in round brackets they could be rolled in another order by another
        // compiler.
        fire.add(
            {"flame", 1 + i % 4, 8 + i % 5, {x, 50, 0.5}, {x + roll(-6, 6), roll(2, 18), roll(0.9, 1.4)}});
    }
    all.push_back(fire);

    Effect water("skill_hurt_water", 11);
    water.glow("ice", 1, 8, middle, middle, 1.9);
    water.add({"wave", 1, 9, {middle, 52, 0.4}, {middle, 20, 0.9}});
    water.burst("drop", 10, 2, 11, middle, middle, 42, 1);
    all.push_back(water);

    Effect thunder("skill_hurt_thunder", 10);
    // Its three frames have the times 0, 0.5 and 1, which gives opacities of 0.4, 1 and 0.08: a
    // flash.
    thunder.add({"bolt", 1, 3, {middle + 4, 0, 1}, {middle + 4, 0, 1.1}, 1, 1, 0.01, 0.01});
    // After an empty frame 4 the second bolt strikes on the other side, mirrored by the -1.
    thunder.add({"bolt", 5, 7, {middle - 6, 2, 0.9, 0, -1}, {middle - 6, 2, 1, 0, -1}, 1, 1, 0.01, 0.3});
    thunder.glow("thunder", 1, 9, middle, middle + 6, 2.2);
    thunder.burst("spark_ice", 8, 3, 10, middle, middle + 8, 40, 0.9);
    all.push_back(thunder);

    Effect arrow("skill_hurt_arrow", 10);
    // The arrows start 14 apart below the cell and end 6 apart within it, each a frame after the
    // one before, with turns of -8, 0 and 8 degrees.
    for (int i = 0; i < 3; i++)
        arrow.add({"arrow",
                   1 + i,
                   4 + i,
                   {middle - 14 + i * 14.0, 80, 0.9, i * 8 - 8.0},
                   {middle - 6 + i * 6.0, 24, 0.9, i * 8 - 8.0},
                   1,
                   1,
                   0.01,
                   0.01});
    arrow.glow("gold", 3, 9, middle, 22, 1.7);
    arrow.burst("spark_gold", 7, 4, 10, middle, 22, 34, 0.8);
    all.push_back(arrow);

    Effect impact("skill_hurt_impact", 12);
    impact.glow("gold", 1, 6, middle, middle, 2.4);
    impact.ring("gold", 1, 8, middle, middle, 1.8);
    // Begins two frames after the gold ring and grows larger, so the two run outwards one behind
    // the other.
    impact.ring("fire", 3, 12, middle, middle, 2.2);
    impact.burst("rock", 6, 2, 12, middle, middle, 46, 0.6);
    impact.burst("glow_dust", 7, 2, 12, middle, middle + 8, 36, 0.9);
    all.push_back(impact);
}

void addBullets(Effects& all) {
    // Built around (0, 0) and not around the middle of a cell. The piece itself keeps its place
    // and size; only the glow behind it grows.
    const auto bullet = [&all](const std::string& name, const std::string& light, const std::string& piece,
                               double size) {
        Effect effect(name, 4);
        // Has to be exactly 0: even a fade of 0.01 would dim the first frame to 0.4 and the last
        // to 0.08, and the bullet would flicker.
        constexpr double steady = 0;
        effect.add({"glow_" + light, 1, 4, {0, 4, size}, {0, 4, size * 1.3}, 0.7, 1, steady, steady});
        effect.add({piece, 1, 4, {0, 0, size}, {0, 0, size}, 1, 1, steady, steady});
        all.push_back(effect);
    };
    bullet("bullet_3", "gold", "arrow", 0.9);
    bullet("bullet_4", "thunder", "spark_ice", 1.3);
    bullet("bullet_halberd", "fire", "halberd", 1.1);
    bullet("bullet_arrow", "gold", "arrow", 1.5);
    bullet("bullet_knife", "ice", "knife", 0.9);
}

// ---- Storms: over one side's field, its lower edge towards the middle of the screen

double anyX() { return roll(50, fieldWidth - 50); }
// From 46 to 222, so that pieces centred there keep off the edges.
double anyY() { return roll(46, fieldHeight - 18); }

/// Washes the whole field in a light.
void flood(Effect& effect, const std::string& light, int from, int to, double alpha) {
    // Centred at (160, 130) and stretched to 1.4 of its height, to suit a field that is wider than
    // high.
    effect.add({"glow_" + light, from, to, {160, 130, 2.5, 0, 1.4}, {160, 130, 5.4, 0, 1.3}, alpha});
}

// From here on places are in the 320 by 240 of a side's field.
void addStorms(Effects& all) {
    Effect fire("skill_effect_fire", 26);
    flood(fire, "fire", 1, 25, 0.7);
    for (int i = 0; i < 46; i++) {
        const double x = roll(46, 274), y = roll(70, 232);
        // Lower flames start sooner: y = 232 starts on frames 1 to 4, y = 70 on 10 to 13, so the
        // fire climbs. A flame lasts 9 to 13 frames more, which brings the latest to frame 26 at
        // most.
        const int start = 1 + int((232 - y) / 18) + int(roll(0, 4));
        fire.add({"flame",
                  start,
                  std::min(26, start + int(roll(9, 14))),
                  {x, y, 0.5},
                  {x + roll(-8, 8), y - roll(24, 52), roll(1.3, 2.3)}});
    }
    for (int i = 0; i < 12; i++) {
        const double x = anyX();
        fire.add({"spark_fire", 6 + i, 14 + i, {x, anyY(), 0.8}, {x + roll(-20, 20), roll(0, 60), 0.3}});
    }
    all.push_back(fire);

    Effect water("skill_effect_water", 26);
    flood(water, "ice", 2, 25, 0.55);
    for (int i = 0; i < 16; i++) {
        // `row` is a double because it goes into places below; the remainder itself is 0 to 3.
        const double x = roll(20, 300), row = i % 4;
        // The four rows start on frames 1, 4, 7 and 10 and end at heights of 176, 130, 84 and 38,
        // so the water rolls up the field.
        const int start = 1 + int(row) * 3;
        water.add({"wave",
                   start,
                   start + 14,
                   {x - 50, 246 - row * 10, 0.9},
                   {x + 40, 176 - row * 46, 1.7},
                   0.95,
                   0.8});
    }
    for (int i = 0; i < 22; i++) {
        const double x = anyX(), y = anyY();
        const int start = 5 + i % 10;
        water.add({"drop", start, start + 9, {x, y, 1}, {x + roll(-30, 30), y - roll(20, 50), 0.6}});
    }
    all.push_back(water);

    Effect thunder("skill_effect_thunder", 24);
    // Added before the bolts, so that they stand out against it.
    thunder.add({"glow_dark", 1, 24, {160, 60, 4, 0, 1.5}, {160, 80, 6, 0, 1.4}, 0.8});
    for (int i = 0; i < 12; i++) {
        // A grid of three columns and four rows, shaken a little. i / 3 is a whole number: for i =
        // 7 the column is 1 and the row 2, so x is about 160 and y about 148.
        const double x = 66 + i % 3 * 94 + roll(-20, 20), y = 60 + i / 3 * 44 + roll(-12, 12);
        // Whole numbers again: i = 7 gives 2 + 21 / 2 = 12. The starts are one or two frames apart
        // in turn.
        const int start = 2 + i * 3 / 2;
        const double flip = i % 2 ? -1 : 1;
        thunder.add({"bolt",
                     start,
                     start + 3,
                     {x, y - 20, 1.5, 0, flip},
                     {x, y - 20, 1.6, 0, flip},
                     1,
                     1,
                     0.01,
                     0.3});
        // Light and sparks sit 70 below the place of the bolt, where it strikes.
        thunder.glow("thunder", start, start + 6, x, y + 50, 1.9);
        thunder.burst("spark_ice", 4, start + 1, start + 7, x, y + 50, 30, 0.8);
    }
    all.push_back(thunder);

    Effect trigrams("skill_effect_trigrams", 28);
    flood(trigrams, "gold", 3, 27, 0.5);
    trigrams.add(
        {"trigrams", 1, 28, {160, 130, 0.6, -60, 1}, {160, 130, 2.5, 200, 1}, 0.95, 0.45, 0.2, 0.25});
    // Eight places 45 degrees apart on an ellipse, lit one frame after another. As y grows
    // downwards, the light runs clockwise from the right.
    for (int i = 0; i < 8; i++) {
        const double angle = i * std::numbers::pi / 4, x = 160 + std::cos(angle) * 92,
                     y = 130 + std::sin(angle) * 84;
        trigrams.add({"streak", 12 + i, 20 + i, {x, y + 10, 0.8}, {x, y - 40, 2.2}, 1, 0.6});
        trigrams.glow("gold", 12 + i, 20 + i, x, y, 1.5);
    }
    all.push_back(trigrams);

    Effect wind("skill_effect_wind", 26);
    flood(wind, "jade", 1, 24, 0.35);
    for (int i = 0; i < 18; i++) {
        const double y = anyY();
        const int start = 1 + i * 2 / 3;
        // Comes from beyond the left edge and goes past the right one at 320, with an even pace,
        // so a gust crosses the whole field.
        wind.add({"gust", start, start + 10, {-20, y, 1.2}, {350, y - roll(0, 40), 2}, 0.9, 1});
    }
    for (int i = 0; i < 22; i++) {
        const double x = anyX(), y = anyY();
        const int start = 8 + i % 8;
        // Flames that are carried 60 to the right and 32 up, and lean over further as they go.
        wind.add({"flame", start, start + 10, {x - 30, y + 12, 0.5, 30}, {x + 30, y - 20, 1.7, 50}});
    }
    all.push_back(wind);

    Effect roar("skill_effect_roar", 22);
    flood(roar, "fire", 1, 18, 0.6);
    // Rings leave every two frames from 250, just below the field, and grow to more than ten times
    // their size. The last ends on frame 22 with the effect.
    for (int i = 0; i < 6; i++) {
        const int start = 1 + i * 2;
        roar.add({"ring_gold",
                  start,
                  start + 11,
                  {160, 250, 0.6, 0, 1.3},
                  {160, 120, 6.4, 0, 1},
                  1,
                  0.8,
                  0.05,
                  0.5});
    }
    // Rocks and dust by turns, thrown up and turned by as much as 120 degrees to either side.
    for (int i = 0; i < 16; i++) {
        const double x = anyX(), y = anyY();
        roar.add({i % 2 ? "rock" : "glow_dust",
                  5 + i % 6,
                  16 + i % 6,
                  {x, y + 10, 0.5, 0},
                  {x + roll(-20, 20), y - roll(14, 40), 1, roll(-120, 120)}});
    }
    all.push_back(roar);

    Effect blades("skill_effect_blades", 22);
    flood(blades, "gold", 2, 20, 0.35);
    for (int i = 0; i < 20; i++) {
        const double x = anyX(), y = anyY(), turn = roll(-50, 50);
        // Four strokes begin within three frames; the last starts on 15 and its sparks end on 22.
        const int start = 1 + i * 3 / 4;
        blades.add({i % 2 ? "slash" : "slash_ice",
                    start,
                    start + 5,
                    {x - 16, y + 12, 0.9, turn, 0.6},
                    {x + 12, y - 10, 2.1, turn + 12, 1.2},
                    1,
                    0.5,
                    0.01,
                    0.5});
        // Only the gold strokes throw sparks. The burst rolls dice, so changing this condition
        // also changes the strokes that follow.
        if (i % 2) blades.burst("spark_gold", 3, start + 2, start + 7, x, y, 24, 0.8);
    }
    all.push_back(blades);
}

// ---- Thrusts: along one column, from the enemy's edge to the middle of the screen

void addLines(Effects& all) {
    // Cells of the column by their middles, the front row last.
    constexpr double rows[] = {66, 135, 204};

    Effect arrows("skill_effect_arrows", 20);
    // i % 3 sends the arrows to the three rows in turn, with three of them starting in every two
    // frames.
    for (int i = 0; i < 18; i++) {
        const double x = roll(2, 54), y = rows[i % 3] + roll(-18, 18);
        const int start = 1 + i * 2 / 3;
        // The arrow flies 24 to the left and 130 down, which is about 10 degrees off the vertical.
        // Drawn pointing up, it needs a turn of 190 to point along its path.
        arrows.add({"arrow", start, start + 5, {x + 24, y - 130, 1, 190}, {x, y, 1, 190}, 1, 1.2, 0.01, 0.2});
        // Lights up on the arrow's last frame. The latest arrow starts on 12 and its glow would
        // end on 21; with the limit of 20 it still fades out in full.
        arrows.glow("gold", start + 5, std::min(20, start + 9), x, y, 0.9);
    }
    all.push_back(arrows);

    Effect shot("skill_effect_shot", 18);
    shot.add({"streak", 1, 10, {middle, 250, 2, 0, 3}, {middle, 40, 3.6, 0, 2}, 1, 0.8});
    shot.add({"arrow", 2, 12, {middle, 260, 2.2}, {middle, 20, 2.4}, 1, 0.9, 0.05, 0.1});
    // 2 - i goes from the front row to the back, as the shot does, with three frames between the
    // rows.
    for (int i = 0; i < 3; i++) {
        shot.ring("gold", 5 + i * 3, 12 + i * 3, middle, rows[2 - i], 1.2);
        shot.burst("spark_gold", 5, 5 + i * 3, 12 + i * 3, middle, rows[2 - i], 34, 0.9);
    }
    all.push_back(shot);

    Effect charge("skill_effect_charge", 20);
    for (int i = 0; i < 5; i++) {
        const double x = 8 + i * 10;
        // Gives 1, 3, 5, 2 and 4: five different starts, so neighbours do not ride level.
        const int start = 1 + (i * 2) % 5;
        charge.add({"rider", start, start + 13, {x, 262, 1}, {x, 10, 1.2}, 1, 1});
    }
    // The dust rises in steps of 12 from the lower edge, where the riders come in, and each cloud
    // lasts eight frames.
    for (int i = 0; i < 18; i++)
        charge.add({"glow_dust",
                    2 + i * 2 / 3,
                    9 + i * 2 / 3,
                    {roll(0, 56), 240 - i * 12.0, 0.5},
                    {roll(-6, 62), 232 - i * 12.0, 1.2},
                    0.9});
    all.push_back(charge);

    Effect sweep("skill_effect_sweep", 18);
    for (int i = 0; i < 6; i++) {
        const int start = 1 + i * 2;
        // The strokes climb from 226 to 66, two frames apart.
        const double y = 226 - i * 32;
        // Odd strokes are turned by half a circle and so swing the other way. The 170.0 matters:
        // with two whole numbers the choice would be an int, which may not be narrowed to a double
        // in braces.
        sweep.add({i % 2 ? "slash" : "slash_ice",
                   start,
                   start + 6,
                   {middle - 10, y + 8, 1.3, i % 2 ? 170.0 : -10, 0.7},
                   {middle + 8, y - 14, 2.4, i % 2 ? 190.0 : 10, 1.2},
                   1,
                   0.5,
                   0.01,
                   0.5});
        sweep.burst("spark_gold", 3, start + 2, start + 7, middle, y, 32, 0.9);
    }
    all.push_back(sweep);

    Effect chains("skill_effect_chains", 24);
    // Two chains of eight links, 34 apart. A link appears each frame from the top down and drops
    // 20 into its place; all of them go together on frame 20.
    for (int i = 0; i < 8; i++)
        for (const double x : {12.0, 44.0})
            chains.add({"chain",
                        1 + i,
                        20,
                        {x, -20 + i * 34.0, 0.7, 0},
                        {x, i * 34.0, 1, x < 20 ? 8.0 : -8},
                        1,
                        0.5,
                        0.1,
                        0.2});
    // i / 2 lets two fires start on the same frame, each 14 higher than the last, so they run up
    // the column.
    for (int i = 0; i < 14; i++) {
        const double x = roll(4, 52), y = 232 - i * 14;
        chains.add(
            {i % 2 ? "glow_fire" : "spark_fire", 9 + i / 2, 17 + i / 2, {x, y, 0.5}, {x, y - 30, 1.4}});
    }
    all.push_back(chains);

    Effect rocks("skill_effect_rocks", 22);
    // A rock falls each frame, on the three rows in turn. The pace of 1.6 makes it faster towards
    // the end of its fall.
    for (int i = 0; i < 9; i++) {
        const double x = roll(8, 48), y = rows[i % 3] + roll(-10, 10);
        const int start = 1 + i;
        rocks.add({"rock",
                   start,
                   start + 7,
                   {x + roll(-20, 20), y - 120, 1.5, 0},
                   {x, y, 1.9, 200},
                   1,
                   1.6,
                   0.01,
                   0.1});
        // Starts on the frame on which the rock lands, a little below it.
        rocks.burst("glow_dust", 4, start + 7, start + 13, x, y + 8, 26, 0.9);
    }
    all.push_back(rocks);

    Effect music("skill_effect_music", 22);
    for (int i = 0; i < 9; i++) {
        // The waves of sound leave one or two frames apart; the last starts on 13 and ends on 22,
        // the effect's last frame.
        const int start = 1 + i * 3 / 2;
        music.add({"sound", start, start + 9, {middle, 244, 0.6}, {middle + roll(-6, 6), 30, 2.6}, 1, 0.9});
    }
    for (int i = 0; i < 14; i++)
        music.add({"spark_jade",
                   3 + i,
                   9 + i,
                   {roll(4, 52), 230 - i * 14.0, 1.2},
                   {roll(4, 52), 200 - i * 14.0, 0.5}});
    all.push_back(music);

    Effect magic("skill_effect_magic", 22);
    // One circle for each row, from the front to the back, four frames apart. Its light follows
    // after four frames and its sparks after six, once it has opened.
    for (int i = 0; i < 3; i++) {
        const int start = 1 + i * 4;
        magic.add({"trigrams",
                   start,
                   start + 13,
                   {middle, rows[2 - i], 0.2, 0},
                   {middle, rows[2 - i], 0.8, 160},
                   1,
                   0.5});
        magic.glow("thunder", start + 4, start + 13, middle, rows[2 - i], 1.9);
        magic.burst("spark_ice", 6, start + 6, start + 13, middle, rows[2 - i], 36, 1);
    }
    all.push_back(magic);

    Effect bolt("skill_effect_bolt", 18);
    for (int i = 0; i < 6; i++) {
        // Goes through the three rows twice. As three is odd, a row struck by a plain bolt the
        // first time gets a mirrored one the second time, and the other way round.
        const double y = rows[i % 3], flip = i % 2 ? -1 : 1;
        const int start = 1 + i * 2;
        bolt.add({"bolt",
                  start,
                  start + 3,
                  {middle, y - 44, 1.5, 0, flip},
                  {middle, y - 44, 1.6, 0, flip},
                  1,
                  1,
                  0.01,
                  0.3});
        bolt.glow("thunder", start, start + 6, middle, y, 1.9);
        bolt.burst("spark_ice", 4, start + 1, start + 7, middle, y, 32, 0.9);
    }
    all.push_back(bolt);
}

// ---- Portraits

/// What the announcement of a skill shows of each hero: the same stroke until one has an outline of his own.
void writeMasks(std::ostream& out) {
    // Both ends are included, so a single hero has the same number twice.
    struct Heroes {
        int first, last;
    };
    // The ranges rise and do not overlap. An overlap would write the same mask twice.
    constexpr Heroes masked[] = {
        {110001, 110023}, {110025, 110029}, {110031, 110043}, {110045, 110060}, {110063, 110083},
        {110085, 110088}, {110092, 110110}, {110114, 110116}, {110119, 110120}, {110125, 110126},
        {110133, 110133}, {110135, 110135}, {110139, 110139}, {110141, 110141}, {110148, 110148},
        {110154, 110155}, {110157, 110157}, {110160, 110161}, {110164, 110165}, {110169, 110170},
        {110172, 110173}, {110175, 110175}, {110179, 110183}, {110185, 110185}, {110194, 110196},
        {110199, 110199}, {110201, 110201}, {110527, 110527},
    };
    for (const Heroes heroes : masked)
        for (int id = heroes.first; id <= heroes.last; id++)
            out << "<g id=\"mask_" << id << "\"><use href=\"battle.svg#portrait_brush\"/></g>\n";
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 2) return std::fprintf(stderr, "usage: effects OUT.svg\n"), 2;
    Effects all;
    // The order of these calls is part of the result: they share one Dice, so swapping two of them
    // changes the look of the effects that roll.
    addAttacks(all);
    addHits(all);
    addBullets(all);
    addStorms(all);
    addLines(all);
    // The pieces are referred to as "battle.svg#…" without a folder, so the drawing belongs beside
    // battle.svg.
    std::ofstream out(argv[1]);
    out << "<svg xmlns=\"http://www.w3.org/2000/svg\">\n<title>Effects of a fight</title>\n";
    // Nothing is rolled any more here; all places were settled when the effects were built.
    for (const Effect& effect : all) effect.write(out);
    writeMasks(out);
    out << "</svg>\n";
    return out.good() ? 0 : 1;
}
