/*
 * Paints tall backgrounds from a few constant descriptions of colours, floor and props.
 * addBattlefields queues two fixed pictures and one for each row of a config table, all sharing
 * one set of figures. Their closures run drawBattlefield, which works from back to front:
 * distance, earth, floor, wall, props, haze, embers and grain. Slabs, pebbles and props take their
 * scale from nearness, so they agree on one perspective.
 */
#include "Battlefields.h"

#include "Figures.h"
#include "Landscape.h"
#include "util/ConfigData.h"

namespace {

constexpr int WIDTH = 640, HEIGHT = 1136;
constexpr double HORIZON = 170;  // above the enemy's last row

// Paved replaces the soil by slabs. Grass and sand both go through drawSoil and differ only in how
// many of the marks are tufts.
enum class Floor { grass, sand, paved };

// `earth` needs three inks, as entries 1 and 2 are read directly; of `sky`, the last one doubles
// as mist and haze. The props are names looked up in the figures of field.svg.
struct Battlefield {
    Inks sky, earth;
    Ink mountains, flags, stone;
    Floor floor;
    bool walled = false, burning = false;
    std::array<const char*, 3> props;  // in turn
};

const Battlefield CAMP = {.sky = {{0x5a3450}, {0xc8705a}, {0xffd08c}},
                          .earth = {{0xa08458}, {0x756040}, {0x403424}},
                          .mountains = 0xb07c6c,
                          .flags = 0xb83428,
                          .stone = 0x8c7c68,
                          .floor = Floor::sand,
                          .props = {"banner", "stakes", "spears"}};
const Battlefield MEADOW = {.sky = {{0x5c94b0}, {0xb4d4c8}, {0xfff0c0}},
                            .earth = {{0x8c9c58}, {0x5c7440}, {0x2c4028}},
                            .mountains = 0x7ca498,
                            .flags = 0xe8c030,
                            .stone = 0x8c9080,
                            .floor = Floor::grass,
                            .props = {"tent", "banner", "rocks"}};
const Battlefield SIEGE = {.sky = {{0x6c5c54}, {0xc8a068}, {0xf8e0a0}},
                           .earth = {{0xb09464}, {0x887048}, {0x4c3c28}},
                           .mountains = 0xa88c68,
                           .flags = 0xe8c030,
                           .stone = 0x84786c,
                           .floor = Floor::sand,
                           .walled = true,
                           .props = {"stakes", "banner", "rocks"}};
// The only paved ground, so drawSoil never runs for it.
const Battlefield PASS = {.sky = {{0x200c14}, {0x781c14}, {0xf08030}},
                          .earth = {{0x745850}, {0x4c4044}, {0x282228}},
                          .mountains = 0x8c3c28,
                          .flags = 0x6c3494,
                          .stone = 0x584c50,
                          .floor = Floor::paved,
                          .walled = true,
                          .burning = true,
                          .props = {"brazier", "banner", "spears"}};
const Battlefield FROST = {.sky = {{0x30446c}, {0x7c94b8}, {0xe8e4e0}},
                           .earth = {{0x9cacbc}, {0x687c94}, {0x344058}},
                           .mountains = 0x94a8c4,
                           .flags = 0x2f5cb0,
                           .stone = 0x8490a4,
                           .floor = Floor::grass,
                           .props = {"banner", "rocks", "tent"}};
const Battlefield WILDS = {.sky = {{0x080c1e}, {0x1c2c50}, {0x5c6c8c}},
                           .earth = {{0x48586c}, {0x303c50}, {0x181c2c}},
                           .mountains = 0x4c5c7c,
                           .flags = 0x8a1c2c,
                           .stone = 0x505c74,
                           .floor = Floor::grass,
                           .burning = true,
                           .props = {"rocks", "brazier", "stakes"}};

/// How large something looks that stands at this height of the picture.
double nearness(double y) { return 0.4 + 0.9 * (y - HORIZON) / (HEIGHT - HORIZON); }

void drawDistance(Canvas& c, Dice& dice, const Battlefield& field) {
    Landscape scene;
    scene.sky = field.sky;
    scene.far = field.mountains;
    scene.near = field.earth.back();
    scene.mist = field.sky.back();
    scene.sunX = 0.76;
    scene.sunSize = 0;  // only its light: the picture is stretched to the screen
    scene.horizon = 0.68;
    scene.ranges = 3;
    scene.river = scene.pavilion = scene.boat = scene.branch = scene.birds = false;
    // The strip is int(170 / 0.72) = 236 units high. The opaque earth, washed from 170 downwards,
    // later hides its lowest 66, so the landscape meets the field without a gap.
    Canvas distance(WIDTH, int(HORIZON / 0.72));
    drawLandscape(distance, scene, dice);
    c.paint(distance);
}

// Rows of slabs that grow towards the viewer. The first starts at 170, where nearness is 0.4: it
// is 18.4 high and its slabs are 40 wide at the far edge and about 41.7 at the near one. The next
// row begins with that same width, so the joints run on in perspective. Since nearness is at least
// 0.4 from the horizon down, y moves on each time and the loop ends.
void drawPaving(Canvas& c, Dice& dice) {
    bool shifted = false;
    for (double y = HORIZON; y < HEIGHT; shifted = !shifted) {
        const double next = y + 46 * nearness(y), far = 100 * nearness(y), near = 100 * nearness(next);
        // Half a slab of shift in every other row staggers the joints. Nine slabs to each side are
        // enough even in the narrowest row: 9 * 40 = 360, past the 320 from the middle to the
        // edge.
        for (double i = shifted ? -9.5 : -9; i < 9; i++) {
            c.polygon({{WIDTH / 2 + i * far + 1, y + 1},
                       {WIDTH / 2 + (i + 1) * far - 1, y + 1},
                       {WIDTH / 2 + (i + 1) * near - 1, next - 1},
                       {WIDTH / 2 + i * near + 1, next - 1}});
            // Filled one by one, as each slab gets a faintness of its own. The inset of 1 on every
            // side leaves the earth showing as a joint.
            c.fill({0xffe8d8, dice.roll(0.04, 0.09)});
        }
        y = next;
    }
}

/// Flat patches, pebbles and tufts, all of them faint: cards and numbers have to read on them.
void drawSoil(Canvas& c, Dice& dice, const Battlefield& field) {
    const Ink light = field.earth.front().mix({0xffffff}, 0.2), dark = field.earth.back();
    // The first 60 marks are the wide patches, so that the 180 smaller ones lie on top of them.
    for (int i = 0; i < 240; i++) {
        const double x = dice.roll(0, WIDTH), y = dice.roll(HORIZON + 8, HEIGHT), size = nearness(y);
        if (i < 60) {
            const double length = dice.roll(70, 220) * size, height = dice.roll(10, 22) * size;
            c.box(x - length / 2, y, length, height, height / 2);
            // Every mark takes its size from its own height, so those low in the picture look
            // closer.
            c.fill((i % 2 ? light : dark).fade(0.08));
        } else if (field.floor == Floor::grass || i % 6 == 0) {
            // Three blades form one path and are filled together, so they don't darken where they
            // overlap. Off the grass only every sixth mark is a tuft, and as a multiple of 6 is
            // also one of 3, those tufts are always light.
            for (const double lean : {-8.0, -1.0, 7.0})
                c.polygon({{x + (lean / 2 - 2) * size, y},
                           {x + lean * size, y - dice.roll(8, 16) * size},
                           {x + (lean / 2 + 2) * size, y}});
            c.fill((i % 3 ? dark : light).fade(0.3));
        } else {
            c.box(x, y, dice.roll(5, 12) * size, 4 * size, 2 * size);
            c.fill((i % 3 ? dark : light).fade(0.22));
        }
    }
}

void drawBattlefield(Canvas& c, Dice& dice, const Battlefield& field, const Figures& props) {
    drawDistance(c, dice, field);
    c.wash(field.earth, HORIZON, HEIGHT);
    field.floor == Floor::paved ? drawPaving(c, dice) : drawSoil(c, dice, field);

    const Palette palette = {{"flag", field.flags}, {"stone", field.stone}};
    // Before the props, so that they stand in front of the wall.
    if (field.walled) props.draw(c, {{"wall"}}, palette, WIDTH / 2, HORIZON + 2, 1);
    std::size_t turn = 0;
    // The camp lies behind the enemy; troops stand along both sides of the field.
    for (const double y : {196, 226})
        for (double x = dice.roll(10, 60); x < WIDTH; x += dice.roll(90, 130)) {
            // Keeps the middle of the wall clear, between 250 and 390. The skip comes before
            // `turn` is advanced, so no prop is lost from the sequence.
            if (field.walled && std::abs(x - WIDTH / 2) < 70) continue;
            // A flat shadow under the prop, drawn first so that the prop stands on it.
            c.glow(x, y, 80 * nearness(y), 16 * nearness(y), {0x000000, 0.4});
            props.draw(c, {{field.props[turn++ % field.props.size()]}}, palette, x, y, nearness(y) * 1.1);
        }
    // A haze sets it all back behind the cards.
    c.wash({field.sky.back().fade(0), field.sky.back().fade(0.3), field.sky.back().fade(0)}, 100, 260);
    c.wash({field.earth[1].fade(0), field.earth[1].fade(0.3), field.earth[2].fade(0.4)});
    // Embers, on burning grounds only; the others make no rolls here.
    for (int i = 0; i < 40 && field.burning; i++)
        c.glow(dice.roll(0, WIDTH), dice.roll(0, 320), dice.roll(2, 5), {0xffb050, dice.roll(0.4, 1)});
    c.grain(dice, 0.012);
}

}  // namespace

void addBattlefields(std::vector<Picture>& pictures, const std::filesystem::path& figures) {
    // Loaded once and shared: every closure holds a reference, and the last one to go frees the
    // figures.
    const auto props = std::make_shared<const Figures>(figures / "field.svg");
    // The closure refers to `field` instead of copying it. That holds because the grounds passed
    // in are constants of this file; a local one would be gone by the time the picture is painted.
    const auto add = [&](std::string_view name, const Battlefield& field) {
        pictures.push_back(
            {"battle/" + std::string(name) + ".jpg", WIDTH, HEIGHT,
             [&field, props](Canvas& c, Dice& dice) { drawBattlefield(c, dice, field, *props); }});
    };
    add("bg", CAMP);
    add("worldBoss1", WILDS);
    const std::array chapters = {&MEADOW, &SIEGE, &PASS, &FROST};
    std::size_t chapter = 0;
    // The ground follows from a row's place in the sorted order, not from its id: the fifth row
    // starts again with MEADOW. A row inserted in between therefore changes the ground of those
    // after it.
    for (const TableRow* row : ConfigData::table(ConfigData::TASK_CHAIN_TXT).sorted())
        add(row->text("id"), *chapters[chapter++ % chapters.size()]);
}
