/*
 * Draws small emblems and figures as cairo paths: things found by name, ingots, a soul, a banner
 * and a horse. Shapes are written in units of their own around (0, 0), with y running downwards,
 * and a Frame carries them to the caller's point and scale. drawThing looks for the longest known
 * ending of a name and calls the drawing function listed beside it. Parts with a contour go
 * through solid, which fills a path and then strokes it. Later parts cover earlier ones, so the
 * order of drawing is also the depth.
 */
#include "Shapes.h"

#include <numbers>

namespace {

const Inks GOLD = {{0xfff2c0}, {0xe0a63c}, {0x8a5418}};
const Inks SILVER = {{0xf7fbff}, {0xaebccb}, {0x5b6a7c}};
const Inks BRONZE = {{0xf3c79a}, {0xb0703c}, {0x5c3418}};
const Inks WOOD = {{0xc08a54}, {0x8a5630}, {0x4c2c18}};
const Inks JADE = {{0xd9ffe9}, {0x5cc090}, {0x1d6b4a}};
const Inks RED = {{0xf0705a}, {0xc03422}, {0x701410}};
const Inks PAPER = {{0xfff6dc}, {0xeed9ac}, {0xc9a870}};
constexpr Ink LINE = {0x24100a, 0.9};

// Quality 0 and 1 both give gold, 2 silver, 3 bronze and 4 wood. Numbers outside are clamped, so
// -1 gives gold and 7 gives wood instead of reading past the table.
const Inks& metalOf(int quality) {
    static const Inks* const METALS[] = {&GOLD, &GOLD, &SILVER, &BRONZE, &WOOD};
    return *METALS[std::clamp(quality, 0, 4)];
}

/// Moves the pen into the units of a shape, and back.
class Frame {
public:
    // cairo applies the last of these steps to a point first: turn, then scale, then move. With x
    // = 100 and scale 2, an unturned point (10, 0) lands at 120. Frames nest, as an inner one
    // builds on the transform it finds.
    Frame(Canvas& canvas, double x, double y, double scale, double degrees = 0) : pen_(canvas.pen()) {
        cairo_save(pen_);
        cairo_translate(pen_, x, y);
        cairo_scale(pen_, scale, scale);
        cairo_rotate(pen_, degrees * std::numbers::pi / 180);
    }
    // Gives back the transform, and also the fill rule and line settings changed meanwhile, on
    // early returns too. The current path is not part of what cairo saves and restores.
    ~Frame() { cairo_restore(pen_); }
    // A copy would restore twice for one save, undoing an outer frame or putting the cairo context
    // into an error state.
    Frame(const Frame&) = delete;
    Frame& operator=(const Frame&) = delete;

private:
    // Borrowed from the canvas, which has to outlive the frame.
    cairo_t* pen_;
};

/// Fills the current path with a material and draws its contour.
void solid(Canvas& c, const Inks& material, double top = -50, double bottom = 50, double line = 2.4) {
    // Filling uses up the path, so a copy is kept and laid down again for the contour. The stroke
    // comes second because half its width lies inside the edge, where the fill would cover it. The
    // copy belongs to this function, which must destroy it. Callers pass the shape's height as top
    // and bottom: a disc at y -4 with radius 42 runs from -46 to 38.
    cairo_path_t* path = cairo_copy_path(c.pen());
    c.fillDown(material, top, bottom);
    cairo_append_path(c.pen(), path);
    c.stroke(LINE, line);
    cairo_path_destroy(path);
}

// Centred on x = 0, so a width of 4 reaches from -2 to 2. The height is bottom minus top, so
// bottom must be the larger number.
void grip(Canvas& c, double top, double bottom, double width, const Inks& material) {
    c.box(-width / 2, top, width, bottom - top, width / 3);
    solid(c, material, top, bottom);
}

// The unnamed number is the quality, which has no effect here; it is taken because Thing::draw has
// one signature for all.
void mirror(Canvas& c, int) {
    c.circle(0, -4, 42);
    solid(c, BRONZE, -46, 38);
    c.circle(0, -4, 32);
    solid(c, {{0xf2fbff}, {0x9cc4d4}, {0x4e7c8e}}, -36, 28, 1.6);
    c.moveTo(-18, -14);
    c.lineTo(4, -30);
    c.stroke({0xffffff, 0.8}, 5);
    c.box(-6, 38, 12, 16, 3);
    solid(c, RED, 38, 54);
}

void talisman(Canvas& c, int) {
    c.box(-18, -50, 36, 100, 2);
    solid(c, {{0xffe58a}, {0xf0c040}, {0xcf9420}});
    c.letter("敕", 0, -26, 26, {.fill = {{0xb01c10}}, .outlineWidth = 0, .glow = 0});
    c.moveTo(0, -6);
    c.curveTo(16, 2, -16, 10, 0, 18);
    c.curveTo(16, 26, -16, 32, 0, 42);
    c.stroke({0xb01c10}, 3);
}

void chest(Canvas& c, int quality) {
    const Inks& metal = metalOf(quality);
    c.moveTo(-44, -8);
    // Both control points lie at -44, but the curve goes only three quarters of the way to them:
    // the lid peaks at -8 - 0.75 * 36 = -35, just inside the gradient that starts at -36.
    c.curveTo(-44, -44, 44, -44, 44, -8);
    cairo_close_path(c.pen());
    // At quality 4 metalOf gives wood as well, so box, bands and lock share one material; the
    // other qualities set their metal against red.
    solid(c, quality == 4 ? WOOD : RED, -36, -8);
    c.box(-46, -8, 92, 48, 5);
    solid(c, quality == 4 ? WOOD : RED, -8, 40);
    for (const double x : {-40.0, 28.0}) {
        c.box(x, -10, 12, 50, 2);
        solid(c, metal, -12, 40, 1.8);
    }
    // The rim comes after lid, body and bands because it hides the seam at y -8 where they meet.
    // The lock then goes on top of it.
    c.box(-48, -12, 96, 9, 3);
    solid(c, metal, -12, -3, 1.8);
    c.box(-11, -16, 22, 26, 5);
    solid(c, metal, -16, 10);
    c.circle(0, -6, 4);
    c.fill(LINE);
    c.polygon({{-2, -4}, {2, -4}, {3.4, 5}, {-3.4, 5}});
    c.fill(LINE);
}

void key(Canvas& c, int quality) {
    const Inks& metal = metalOf(quality);
    const Frame turned(c, 0, 0, 1, 35);
    c.box(-5, -14, 10, 62, 3);
    solid(c, metal, -14, 48);
    for (const double y : {26.0, 38.0}) {
        c.box(4, y, 15, 7, 2);
        solid(c, metal, y - 4, y + 8, 2);
    }
    c.circle(0, -30, 21);
    c.circle(0, -30, 10);
    // Both circles are in one path, and even-odd leaves the inner one open, so metal lies between
    // the radii 10 and 21. The rule stays set on the pen, hence the return to winding afterwards.
    cairo_set_fill_rule(c.pen(), CAIRO_FILL_RULE_EVEN_ODD);
    solid(c, metal, -50, -10);
    cairo_set_fill_rule(c.pen(), CAIRO_FILL_RULE_WINDING);
}

// The halo goes first to stay behind the ball; the two later glows lie on it, at the upper left
// and the lower right. All measures follow the radius: 36 gives a halo of 61.2 and a highlight at
// (-12.6, -14.4).
void pearl(Canvas& c, const Inks& material, double radius) {
    c.glow(0, 0, radius * 1.7, material[1].fade(0.7));
    c.circle(0, 0, radius);
    solid(c, material, -radius, radius);
    c.glow(-radius * 0.35, -radius * 0.4, radius * 0.42, {0xffffff, 0.95});
    c.glow(radius * 0.3, radius * 0.5, radius * 0.5, material[0].fade(0.5));
}

void pouch(Canvas& c, int quality) {
    // Only 1 and 2 have a cloth of their own; any other quality, 0 included, is red.
    const Inks cloth = quality == 1   ? Inks{{0xc07af0}, {0x7a2cb4}, {0x34104e}}
                       : quality == 2 ? Inks{{0x74b4f0}, {0x2a62b0}, {0x10284e}}
                                      : RED;
    // The path is left open between its two ends at y -20. Filling closes it by itself, but the
    // contour keeps a gap there, which the gold band from y -24 to -16 covers.
    c.moveTo(-14, -20);
    c.curveTo(-60, 10, -48, 50, 0, 50);
    c.curveTo(48, 50, 60, 10, 14, -20);
    solid(c, cloth, -20, 50);
    c.moveTo(-14, -20);
    c.curveTo(-22, -32, -26, -40, -24, -48);
    c.curveTo(-12, -38, -8, -52, 0, -44);
    c.curveTo(8, -52, 12, -38, 24, -48);
    c.curveTo(26, -40, 22, -32, 14, -20);
    solid(c, cloth, -50, -10);
    c.box(-18, -24, 36, 8, 4);
    solid(c, GOLD, -24, -16);
    c.letter("福", 0, 16, 38, {.fill = GOLD, .glow = 0});
}

void bun(Canvas& c, int) {
    c.moveTo(-46, 28);
    c.curveTo(-52, -10, -24, -34, 0, -36);
    c.curveTo(24, -34, 52, -10, 46, 28);
    c.curveTo(30, 40, -30, 40, -46, 28);
    solid(c, {{0xffffff}, {0xfbeed6}, {0xd8b98a}}, -36, 36);
    // Seven folds fan out from the top: i = -3 runs from (-7.5, -32) to (-37.5, 2), and i = 0
    // straight down. They are stroked as one path, so the translucent ink does not darken where
    // they crowd together.
    for (int i = -3; i <= 3; i++) {
        c.moveTo(i * 2.5, -32);
        c.curveTo(i * 9, -24, i * 12, -12, i * 12.5, 2);
    }
    c.stroke({0xb08a58, 0.75}, 1.8);
    for (const double x : {-16.0, 2.0, 20.0}) {
        c.moveTo(x, -44);
        c.curveTo(x - 8, -50, x + 8, -54, x, -62);
    }
    c.stroke({0xffffff, 0.55}, 3);
}

void tablet(Canvas& c, int quality) {
    const Inks& metal = metalOf(quality);
    c.moveTo(-24, -36);
    c.curveTo(-18, -56, 18, -56, 24, -36);
    c.lineTo(28, 36);
    c.lineTo(0, 50);
    c.lineTo(-28, 36);
    cairo_close_path(c.pen());
    solid(c, metal, -52, 50);
    c.moveTo(-18, -30);
    c.lineTo(18, -30);
    c.lineTo(21, 32);
    c.lineTo(0, 42);
    c.lineTo(-21, 32);
    cairo_close_path(c.pen());
    c.stroke({0x24100a, 0.5}, 1.6);
    c.circle(0, -40, 4);
    c.fill(LINE);
    c.letter("令", 0, 3, 38,
             {.fill = {{0x7a1410}}, .outline = {0xfff2c0, 0.8}, .outlineWidth = 0.03, .glow = 0});
}

void scroll(Canvas& c, int quality) {
    const Frame turned(c, 0, 0, 1, -14);
    c.box(-24, -38, 48, 76);
    solid(c, PAPER, -38, 38);
    // The columns end at y 16, 10 and 4, so the last one, at x 12, leaves room for the red square
    // that starts at y 14.
    for (int i = 0; i < 3; i++) {
        c.moveTo(-12 + i * 12, -24);
        c.lineTo(-12 + i * 12, 16 - i * 6);
    }
    c.stroke({0x3a2418, 0.6}, 3);
    c.box(6, 14, 12, 12, 1);
    c.fill({0xc03422});
    // The rods come after the paper to cover its ends: it stops at -38 and 38, while they reach
    // from -46 to -35 and from 36 to 47.
    for (const double y : {-46.0, 36.0}) {
        c.box(-36, y, 72, 11, 5);
        solid(c, metalOf(quality), y, y + 11);
    }
}

void horn(Canvas& c, int) {
    c.moveTo(-44, 26);
    c.curveTo(-10, 34, 22, 12, 26, -44);
    c.lineTo(50, -30);
    c.curveTo(44, 24, 2, 52, -42, 38);
    cairo_close_path(c.pen());
    solid(c, {{0xfff6e0}, {0xd8b888}, {0x7a5228}}, -44, 44);
    c.moveTo(24, -45);
    c.curveTo(32, -52, 56, -38, 51, -29);
    c.curveTo(42, -30, 30, -36, 24, -45);
    solid(c, GOLD, -50, -28);
    c.moveTo(4, 12);
    c.lineTo(20, 30);
    c.strokeDown(GOLD, 12, 30, 7);
}

void stone(Canvas& c, int quality) {
    // Indexed by quality, with jade for both 0 and 3; the clamp below gives anything above 4 the
    // last entry.
    static const Inks STONES[] = {JADE,
                                  {{0xffd0f6}, {0xd04ac0}, {0x5c1262}},
                                  {{0xd0f4ff}, {0x44a8dc}, {0x14486c}},
                                  JADE,
                                  {{0xe8e4dc}, {0x9a948a}, {0x4a463e}}};
    const Inks& material = STONES[std::clamp(quality, 0, 4)];
    c.glow(0, 0, 62, material[1].fade(0.6));
    c.polygon({{-4, -48}, {28, -30}, {38, 6}, {16, 42}, {-20, 44}, {-40, 12}, {-30, -28}});
    solid(c, material, -48, 44);
    // The facets are translucent white and black over the finished body, so they work with any
    // material. They meet at (6, -10) and otherwise use corners of the outline; a corner that
    // moves must move in the outline, the facets and the edge lines alike.
    c.polygon({{-4, -48}, {28, -30}, {6, -10}, {-30, -28}});
    c.fill({0xffffff, 0.4});
    c.polygon({{6, -10}, {38, 6}, {16, 42}});
    c.fill({0x000000, 0.18});
    c.moveTo(-30, -28);
    c.lineTo(6, -10);
    c.lineTo(28, -30);
    c.moveTo(6, -10);
    c.lineTo(-20, 44);
    c.moveTo(6, -10);
    c.lineTo(38, 6);
    c.stroke({0xffffff, 0.5}, 1.5);
}

void plates(Canvas& c, int quality) {
    for (int i = 0; i < 3; i++) {
        // Each round closes its own frame, so the offsets do not add up: the plates stand at (-14,
        // 14), (0, 0) and (14, -14), each covering part of the one before.
        const Frame plate(c, -14 + i * 14, 14 - i * 14, 1, 8);
        c.moveTo(-26, -22);
        c.lineTo(26, -22);
        c.lineTo(26, 8);
        c.curveTo(20, 28, -20, 28, -26, 8);
        cairo_close_path(c.pen());
        solid(c, metalOf(quality), -22, 26);
        c.circle(-18, -14, 2.4);
        c.circle(18, -14, 2.4);
        c.fill(LINE);
    }
}

void whetstone(Canvas& c, int quality) {
    c.polygon({{-46, 10}, {-16, -18}, {48, -8}, {20, 22}});
    solid(c, metalOf(quality), -18, 22);
    // The two side faces share the edge from (20, 22) to (20, 40) and take their upper corners
    // from the top face, the only one coloured by quality.
    c.polygon({{-46, 10}, {20, 22}, {20, 40}, {-46, 27}});
    solid(c, {{0x9aa4ac}, {0x59636b}}, 10, 40);
    c.polygon({{20, 22}, {48, -8}, {48, 8}, {20, 40}});
    solid(c, {{0x6e7880}, {0x3c454c}}, -8, 40);
    for (const double x : {-16.0, 2.0, 20.0}) {
        c.moveTo(x, -26);
        c.lineTo(x + 6, -44);
    }
    c.stroke({0xffe9a0}, 3);
}

void hairpin(Canvas& c, int) {
    const Frame turned(c, 0, 0, 1, 40);
    grip(c, -20, 56, 4, GOLD);
    for (int i = 0; i < 5; i++) {
        // The origin is moved to the flower's centre so that the petals turn about it, by 0, 72,
        // 144, 216 and 288 degrees. The red heart follows the loop to cover the point where they
        // meet.
        const Frame petal(c, 0, -30, 1, i * 72);
        c.moveTo(0, 0);
        c.curveTo(-16, -12, -10, -28, 0, -28);
        c.curveTo(10, -28, 16, -12, 0, 0);
        solid(c, GOLD, -28, 0, 1.6);
    }
    c.circle(0, -30, 6);
    solid(c, RED, -36, -24);
}

void jadeRing(Canvas& c, int) {
    cairo_set_fill_rule(c.pen(), CAIRO_FILL_RULE_EVEN_ODD);
    c.circle(0, 0, 44);
    c.circle(0, 0, 15);
    solid(c, JADE, -44, 44);
    cairo_set_fill_rule(c.pen(), CAIRO_FILL_RULE_WINDING);
    c.circle(0, 0, 30);
    c.stroke({0xffffff, 0.4}, 3);
}

void rouge(Canvas& c, int) {
    c.box(-40, -4, 80, 32, 12);
    solid(c, {{0xffffff}, {0xb8d4ee}, {0x5878a8}}, -4, 28);
    // The flattening holds only while the circle is laid down. The path survives the restore as an
    // ellipse from y -22.5 to 13.5, and the contour is then stroked with an even width instead of
    // a squashed one.
    cairo_save(c.pen());
    cairo_scale(c.pen(), 1, 0.45);
    c.circle(0, -10, 40);
    cairo_restore(c.pen());
    solid(c, {{0xff9ab0}, {0xd83a60}}, -24, 14);
}

struct Thing {
    std::string_view ending;
    void (*draw)(Canvas&, int quality);
};

// The order of entries does not matter, since the longest match wins, and several endings may
// share one function. pearl cannot stand here, as it takes a material and a radius instead of a
// quality.
constexpr Thing THINGS[] = {
    {"令", tablet},    {"镜", mirror},  {"桃木符", talisman}, {"箱", chest},    {"钥匙", key},
    {"囊", pouch},     {"礼包", pouch}, {"大礼", pouch},      {"包子", bun},    {"兵粮", bun},
    {"帖", scroll},    {"票", scroll},  {"卡", scroll},       {"号角", horn},   {"磨刀石", whetstone},
    {"石", stone},     {"碎片", stone}, {"护甲片", plates},   {"璧", jadeRing}, {"胭脂", rouge},
    {"步摇", hairpin},
};

}  // namespace

bool drawThing(Canvas& canvas, std::string_view name, int quality, double x, double y, double scale) {
    // Set up before the name is known to match; when nothing does, nothing is painted and the
    // frame still puts the pen back.
    const Frame frame(canvas, x, y, scale);
    if (name.ends_with("琉璃珠")) {
        pearl(canvas,
              quality == 1   ? Inks{{0xffe0ff}, {0xb866e8}, {0x4a1a70}}
              : quality == 2 ? Inks{{0xdff6ff}, {0x55aee8}, {0x1a4a78}}
                             : JADE,
              36);
        return true;
    }
    const Thing* best = nullptr;
    // A name ending in 磨刀石 also ends in 石; the longer ending wins, so it becomes a whetstone and
    // not a stone. Two different endings of equal length cannot both match.
    for (const Thing& thing : THINGS)
        if (name.ends_with(thing.ending) && (!best || thing.ending.size() > best->ending.size()))
            best = &thing;
    if (!best) return false;
    best->draw(canvas, quality);
    return true;
}

void drawIngots(Canvas& canvas, int count, const Inks& metal, double x, double y, double scale) {
    // Three places, so count may be at most 3; with 0 the loop paints nothing. The first place is
    // the rear one, which the next two partly cover.
    static constexpr std::pair<double, double> PLACES[] = {{0, 4}, {-24, 22}, {24, 22}};
    for (int i = 0; i < count; i++) {
        const auto [dx, dy] = count == 1 ? std::pair{0.0, 6.0} : PLACES[i];
        // Offsets are in units of the shape and need the scale here, outside the frame. A single
        // ingot sits 6 units down at 1.25 times the size; in a group each is 0.72 times as large
        // and raised by 10, so the first stands at 4 - 10 = -6.
        const Frame frame(canvas, x + dx * scale, y + (dy - (count > 1 ? 10 : 0)) * scale,
                          scale * (count == 1 ? 1.25 : 0.72));
        canvas.moveTo(-48, -16);
        canvas.curveTo(-42, 30, 42, 30, 48, -16);
        canvas.curveTo(30, -12, 28, -4, 22, 0);
        canvas.curveTo(10, 8, -10, 8, -22, 0);
        canvas.curveTo(-28, -4, -30, -12, -48, -16);
        solid(canvas, metal, -20, 26);
        canvas.moveTo(-23, -2);
        canvas.curveTo(-16, -34, 16, -34, 23, -2);
        canvas.curveTo(10, 9, -10, 9, -23, -2);
        solid(canvas, metal, -28, 8);
        canvas.glow(-8, -14, 9, {0xffffff, 0.9});
        // The extra shine and the four-pointed star around (13, -22) are kept for the single,
        // larger ingot.
        if (count > 1) continue;
        canvas.moveTo(-37, -4);
        canvas.curveTo(-31, 9, -20, 14, -9, 15);
        canvas.stroke({0xffffff, 0.75}, 3);
        canvas.polygon(
            {{13, -36}, {16, -25}, {27, -22}, {16, -19}, {13, -8}, {10, -19}, {-1, -22}, {10, -25}});
        canvas.fill({0xfffdf0});
    }
}

void drawSoul(Canvas& canvas, double x, double y, double scale) {
    const Frame frame(canvas, x, y, scale);
    canvas.glow(0, 8, 58, {0x4ad8ff, 0.6});
    canvas.moveTo(0, -52);
    canvas.curveTo(8, -26, 40, -14, 34, 18);
    canvas.curveTo(30, 48, -30, 48, -34, 18);
    canvas.curveTo(-36, 0, -20, -6, -16, -24);
    canvas.curveTo(-8, -14, -4, -30, 0, -52);
    solid(canvas, {{0xf0ffff}, {0x5ad0f4}, {0x1a5ca8}}, -52, 44);
    canvas.moveTo(2, -14);
    canvas.curveTo(8, 0, 20, 8, 14, 24);
    canvas.curveTo(8, 38, -14, 36, -14, 20);
    canvas.curveTo(-12, 6, 0, 4, 2, -14);
    canvas.fill({0xffffff, 0.8});
}

void drawBanner(Canvas& canvas, std::string_view text, double x, double y, double scale) {
    const Frame frame(canvas, x, y, scale);
    canvas.box(-34, -52, 5, 106, 2);
    solid(canvas, WOOD);
    // The cloth starts at x -29, the right edge of the pole (-34 + 5); the knob below is centred
    // on the pole's middle, -31.5.
    canvas.moveTo(-29, -46);
    canvas.curveTo(-6, -54, 14, -36, 42, -44);
    canvas.lineTo(34, -8);
    canvas.lineTo(42, 24);
    canvas.curveTo(14, 32, -6, 14, -29, 22);
    cairo_close_path(canvas.pen());
    solid(canvas, RED, -50, 28);
    canvas.letter(text, 3, -11, 40, {.fill = GOLD, .glow = 0});
    canvas.circle(-31.5, -54, 5);
    solid(canvas, GOLD, -59, -49);
}

void drawHorse(Canvas& canvas, Ink ink, double x, double y, double scale) {
    const Frame frame(canvas, x, y, scale);
    // Only lays down the outline, once round from the ear; the caller has to fill it.
    const auto body = [&canvas] {
        canvas.moveTo(44, -46);  // ear, then down the face
        canvas.curveTo(50, -38, 60, -28, 62, -20);
        canvas.curveTo(60, -14, 54, -14, 50, -18);
        canvas.curveTo(44, -20, 40, -20, 36, -18);
        canvas.curveTo(34, -8, 34, 0, 30, 8);  // chest
        canvas.curveTo(40, 14, 52, 18, 60, 30);
        canvas.lineTo(56, 34);
        canvas.curveTo(46, 24, 34, 22, 24, 18);
        canvas.curveTo(30, 28, 36, 36, 46, 46);
        canvas.lineTo(40, 50);
        canvas.curveTo(28, 40, 18, 30, 10, 20);  // belly
        canvas.curveTo(-6, 22, -16, 20, -24, 16);
        canvas.curveTo(-34, 24, -46, 30, -58, 44);
        canvas.lineTo(-63, 40);
        canvas.curveTo(-54, 26, -46, 16, -40, 8);
        canvas.curveTo(-50, 14, -62, 18, -70, 30);
        canvas.lineTo(-75, 26);
        canvas.curveTo(-66, 10, -54, 2, -44, -6);
        canvas.curveTo(-42, -14, -36, -18, -28, -18);  // back
        canvas.curveTo(-12, -16, 2, -16, 12, -20);
        canvas.curveTo(20, -30, 30, -40, 40, -42);
        cairo_close_path(canvas.pen());
    };
    // The highlight weakens with the ink's opacity: at 0.5 only 0.14 of white is mixed in, at 1
    // the full 0.28.
    const Ink light = ink.mix({0xffffff}, 0.28 * ink.a), dark = ink.mix({0x000000}, 0.45);
    body();
    canvas.fillDown({light, ink, dark}, -46, 50);
    canvas.moveTo(-40, -12);  // tail
    canvas.curveTo(-60, -30, -78, -18, -92, -28);
    canvas.curveTo(-80, -6, -62, -6, -42, -4);
    canvas.fill(dark);
    for (int i = 0; i < 5; i++) {  // mane
        // Runs from 0 to 1 in quarters and slides each tuft down the neck: the first starts at
        // (40, -44), the last at (12, -22).
        const double along = i / 4.0;
        canvas.moveTo(40 - along * 28, -44 + along * 22);
        canvas.curveTo(26 - along * 28, -54 + along * 20, 16 - along * 28, -44 + along * 20, 4 - along * 26,
                       -50 + along * 20);
        canvas.curveTo(14 - along * 26, -38 + along * 20, 26 - along * 28, -32 + along * 20, 38 - along * 26,
                       -34 + along * 20);
        canvas.fill(dark);
    }
    // Eye, saddle and bridle have opaque colours of their own and would stand out on a translucent
    // horse.
    if (ink.a < 1) return;  // a mere shadow
    canvas.circle(48, -31, 1.9);
    canvas.fill({0x140804});
    canvas.moveTo(-16, -19);
    canvas.curveTo(-8, -25, 4, -25, 10, -21);
    canvas.lineTo(8, 0);
    canvas.curveTo(0, 4, -8, 4, -14, 0);
    cairo_close_path(canvas.pen());
    solid(canvas, RED, -24, 4, 1.4);
    canvas.moveTo(-12, -4);
    canvas.lineTo(7, -4);
    canvas.strokeDown(GOLD, -6, -2, 2);
    canvas.moveTo(38, -18);
    canvas.lineTo(50, -36);
    canvas.moveTo(44, -26);
    canvas.curveTo(30, -14, 16, -14, 6, -18);
    canvas.strokeDown(GOLD, -36, -12, 1.5);
}
