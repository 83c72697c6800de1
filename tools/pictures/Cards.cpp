/*
 * Supplies the common parts of icons, large cards and frame sheets. icon and card wrap a motif in
 * a closure that paints the ground first and the rim last, so the motif lies between them.
 * coloursOf is the one source of the quality colours for ground, rays and lettering. atlas paints
 * frames in separate canvases and describes them with frameList, and the two have to lay out their
 * cells in the same order.
 */
#include "Cards.h"

// The extern declaration in the header gives this constant its linkage. It is filled at startup,
// so globals of other sources shouldn't read it while they are being built.
const Inks GOLD_LINE = {{0xfff0b8}, {0xc08a3c}, {0xf0d080}};

namespace {

/// Two curls of an auspicious cloud.
void drawCloud(Canvas& c, double x, double y, double size, Ink ink) {
    c.moveTo(x - size, y);
    c.curveTo(x - size * 0.5, y, x - size * 0.2, y, x, y);
    // The second curl mirrors the first.
    for (const double side : {-1.0, 1.0}) {
        c.moveTo(x + side * size, y);
        c.curveTo(x + side * size * 0.9, y - size * 0.7, x, y - size * 0.8, x + side * size * 0.12,
                  y - size * 0.28);
        c.curveTo(x + side * size * 0.2, y - size * 0.04, x + side * size * 0.56, y - size * 0.12,
                  x + side * size * 0.44, y - size * 0.36);
    }
    c.moveTo(x - size * 1.5, y + size * 0.16);
    c.lineTo(x + size * 1.3, y + size * 0.16);
    // One stroke for the whole path, so that a translucent ink doesn't darken where the lines
    // meet.
    c.stroke(ink, size * 0.09);
}

// Cells run row by row and are named from 1. With 4 columns of size 100, index 5 is named 6 and
// lies at x 100, y 100.
std::string frameList(int columns, int rows, int size) {
    std::string list = "<TextureAtlas>\n";
    for (int i = 0; i < columns * rows; i++)
        list += "  <SubTexture name=\"" + std::to_string(i + 1) + "\" x=\"" +
                std::to_string(i % columns * size) + "\" y=\"" + std::to_string(i / columns * size) +
                "\" width=\"" + std::to_string(size) + "\" height=\"" + std::to_string(size) +
                "\" frameX=\"0\" frameY=\"0\"/>\n";
    return list + "</TextureAtlas>\n";
}

}  // namespace

// Light, middle and dark are at 0, 1 and 2. A quality outside the table takes the nearest end: -1
// gives the first row, 7 the last. The reference stays valid, as the table is static.
const Inks& coloursOf(int quality) {
    static const Inks COLOURS[] = {{{0xffd890}, {0xc88434}, {0x542410}},
                                   {{0xd488ff}, {0x8430bc}, {0x2c0c48}},
                                   {{0x7cc8f8}, {0x2a70b8}, {0x0c264a}},
                                   {{0x86d890}, {0x2e8250}, {0x0c3020}},
                                   {{0xb8b4ac}, {0x6c6860}, {0x2a2824}}};
    return COLOURS[std::clamp(quality, 0, 4)];
}

std::string firstCharacter(std::string_view text) {
    std::size_t end = 1;
    while (end < text.size() && (text[end] & 0xC0) == 0x80) end++;
    // The first byte is taken as it is, and those that continue it in UTF-8 follow. An empty text
    // gives an empty string, as substr stops at its end.
    return std::string(text.substr(0, end));
}

void drawRim(Canvas& c) {
    // Measures are for a shorter side of 144 and grow with it: at 1008 by 360, `u` is 2.5 and the
    // inner line lies 12.5 from the edge.
    const double w = c.width(), h = c.height(), u = std::min(w, h) / 144, in = 5 * u, cut = 10 * u;
    // A rectangle with a square notch of side `corner` cut from each corner.
    const auto outline = [&](double at, double corner) {
        c.polygon({{at + corner, at},
                   {w - at - corner, at},
                   {w - at - corner, at + corner},
                   {w - at, at + corner},
                   {w - at, h - at - corner},
                   {w - at - corner, h - at - corner},
                   {w - at - corner, h - at},
                   {at + corner, h - at},
                   {at + corner, h - at - corner},
                   {at, h - at - corner},
                   {at, at + corner},
                   {at + corner, at + corner}});
    };
    if (w != h || w > ICON) {  // an icon stands in the frame of its slot
        c.box(0, 0, w, h);
        // The line is centred on the edge, so only its inner half is seen.
        c.strokeDown(GOLD_LINE, 0, h, 5 * u);
    }
    outline(in, cut * 0.6);
    c.strokeDown(GOLD_LINE, 0, h, 1.3 * u);
}

void drawRays(Canvas& c, double x, double y, double reach, int count, Ink ink) {
    for (int i = 0; i < count; i++) {
        // Each ray takes half of its share of the circle and leaves the other half open: 24 rays
        // are 7.5 degrees wide with gaps of 7.5.
        const double from = 2 * std::numbers::pi * i / count, to = from + std::numbers::pi / count;
        c.polygon({{x, y},
                   {x + std::cos(from) * reach, y + std::sin(from) * reach},
                   {x + std::cos(to) * reach, y + std::sin(to) * reach}});
    }
    // All wedges go into one fill, which keeps the ink even at the centre.
    c.fill(ink);
}

void drawGround(Canvas& c, Dice& dice, int quality) {
    const Inks& inks = coloursOf(quality);
    const double w = c.width(), h = c.height();
    c.wash({inks[1], inks[1].mix(inks[2], 0.35), inks[2]});
    c.glow(w / 2, h * 0.42, w * 0.75, inks[0].fade(0.75));
    // The clouds take 15 rolls before a motif gets its first, so changing their number changes
    // every motif that rolls.
    for (int i = 0; i < 5; i++)
        drawCloud(c, dice.roll(0.05, 0.95) * w, dice.roll(0.1, 0.95) * h, w * dice.roll(0.09, 0.15),
                  inks[0].fade(0.22));
    // Dark lower corners, over the clouds, draw the eye to the middle.
    c.glow(0, h, w * 0.6, {0x000000, 0.4});
    c.glow(w, h, w * 0.6, {0x000000, 0.4});
}

Picture icon(std::string path, int quality, Motif motif) {
    // `motif` is copied into the closure, and whatever it refers to has to live until the picture
    // is painted.
    return inAllSizes({std::move(path), ICON, ICON, [quality, motif](Canvas& c, Dice& dice) {
                           drawGround(c, dice, quality);
                           motif(c, dice);
                           drawRim(c);
                       }});
}

Picture card(std::string path, int quality, Motif motif) {
    return inAllSizes({std::move(path), CARD_WIDTH, CARD_HEIGHT, [quality, motif](Canvas& c, Dice& dice) {
                           const double w = c.width(), h = c.height();
                           drawGround(c, dice, quality);
                           drawRays(c, w / 2, h / 2, h, 18, coloursOf(quality)[0].fade(0.09));
                           // Over the rays and under the motif, to set it off from the ground.
                           c.glow(w / 2, h / 2, w * 0.5, {0xfff4d0, 0.4});
                           motif(c, dice);
                           drawRim(c);
                       }});
}

Lettering largeLettering(int quality) {
    return {.fill = {{0xffffff}, {0xfff0c4}, {0xe8b860}},
            .outline = coloursOf(quality)[2].mix({0x180804}, 0.5),
            .outlineWidth = 0.045,
            .bold = 0.035,
            .glow = 0.1,
            .glowInk = coloursOf(quality)[2].fade(0.6)};
}

void drawStamp(Canvas& c, std::string_view character, double x, double y, double size, Ink ink) {
    c.box(x - size / 2, y - size / 2, size, size, size * 0.14);
    c.fill(ink);
    c.box(x - size * 0.42, y - size * 0.42, size * 0.84, size * 0.84, size * 0.1);
    c.stroke({0xfff0d0, 0.75}, size * 0.04);
    // Counts characters of three bytes, as Chinese ones are in UTF-8. On a stamp of size 100 a
    // single one is 66 high, while two share the height at 43 each.
    const double lines = static_cast<double>(character.size()) / 3;
    c.letter(character, x, y, size * (lines > 1 ? 0.86 / lines : 0.66),
             {.fill = {{0xfff4dc}}, .outlineWidth = 0, .glow = 0, .upright = true});
}

Picture atlas(std::string path, int columns, int rows, int size,
              std::function<void(Canvas&, Dice&, double)> paint) {
    return {std::move(path), columns * size, rows * size,
            [=](Canvas& c, Dice& dice) {
                for (int i = 0; i < columns * rows; i++) {
                    // A canvas for each frame cuts off whatever reaches beyond its cell. The
                    // density is passed on, so that no sharpness is lost.
                    Canvas frame(size, size, c.density());
                    // The time stops short of 1: eight frames run from 0 to 0.875, so a loop
                    // doesn't show its start twice. All frames share one Dice, which runs on from
                    // one to the next.
                    paint(frame, dice, static_cast<double>(i) / (columns * rows));
                    // Restored after each frame, or the shifts would add up.
                    cairo_save(c.pen());
                    cairo_translate(c.pen(), i % columns * size, i / columns * size);
                    c.paint(frame);
                    cairo_restore(c.pen());
                }
            },
            [=](double density) { return frameList(columns, rows, int(size * density)); }};
}
