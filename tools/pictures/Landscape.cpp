/*
 * Paints scenery in the manner of a brush drawing from the colours and switches of a Landscape.
 * drawLandscape() layers one view from the sky to the nearest things, while drawCountry() stacks
 * ranges down the whole canvas like a scroll. Both paint later things over earlier ones, so the
 * order of the calls decides what hides what. The chance comes from the Dice passed in; an added,
 * removed or moved roll changes whatever is rolled after it. Sizes are mostly shares of the
 * canvas, or units of a 640th of its width.
 */
#include "Landscape.h"

#include <numbers>

namespace {

/// Rolling heights: the sum of waves of random values, each half as long and less than half as high.
class Ridge {
public:
    // The length is the distance between two random values in the longest wave, and the roughness
    // is the factor by which each following wave is lower.
    Ridge(Dice& dice, double length, double roughness) : length_(length), roughness_(roughness) {
        for (double& value : values_) value = dice.roll();
    }

    /// Between 0 and 1.
    double at(double x) const {
        double sum = 0, whole = 0, height = 1, place = x / length_;
        for (int octave = 0; octave < 7; octave++) {
            // The offset makes each octave read another stretch of the values; otherwise they
            // would all start from the same one at x = 0.
            sum += height * wave(place + octave * 17.3);
            whole += height;
            height *= roughness_;
            place *= 2;
        }
        // Dividing by the sum of the weights keeps the result in the range of the rolls, whatever
        // the roughness.
        return sum / whole;
    }

private:
    double wave(double place) const {
        // Rounding down, not towards zero, keeps the part between 0 and 1 left of the origin too.
        const double whole = std::floor(place), part = place - whole;
        const auto value = [this, whole](int next) {
            // Adding 4096, which is 16 * 256, keeps the index positive for negative places without
            // changing the value chosen. For a place of -1.25 the whole is -2 and the index 4094 %
            // 256 = 254. Beyond 256 the values repeat.
            return values_[static_cast<std::size_t>(static_cast<long>(whole) + next + 4096) % values_.size()];
        };
        // Eases in and out with no slope at either end, so neighbouring waves join without a kink.
        const double ease = part * part * (3 - 2 * part);
        return value(0) + (value(1) - value(0)) * ease;
    }

    std::array<double, 256> values_{};
    double length_, roughness_;
};

/// A mountain pine: a bent trunk under flat pads of needles.
void drawTree(Canvas& c, Dice& dice, double x, double y, double height, Ink ink) {
    const double lean = dice.roll(-0.22, 0.22) * height;
    // The trunk starts a little below the given foot, so that it does not hover over uneven
    // ground.
    c.moveTo(x, y + height * 0.05);
    c.curveTo(x + lean * 0.2, y - height * 0.3, x - lean * 0.5, y - height * 0.55, x + lean,
              y - height * 0.92);
    c.stroke(ink, height * 0.055);
    for (int pad = 0; pad < 5; pad++) {
        // The pads sit from 0.42 to 0.96 of the height and get narrower upwards.
        const double part = 0.42 + pad * 0.135, wide = height * (0.34 - pad * 0.045) * dice.roll(0.8, 1.2);
        // The square follows the bend of the trunk. Pads alternate left and right of it, but the
        // factor (pad < 4) is 0 for the last one, which sits on the tip.
        const double px = x + lean * (part * part) + (pad % 2 ? 1 : -1) * height * 0.13 * (pad < 4),
                     py = y - height * part;
        c.moveTo(px - wide, py);
        c.curveTo(px - wide * 0.9, py - height * 0.13, px - wide * 0.2, py - height * 0.15, px,
                  py - height * 0.13);
        c.curveTo(px + wide * 0.3, py - height * 0.17, px + wide * 0.9, py - height * 0.1, px + wide, py);
        c.curveTo(px + wide * 0.4, py + height * 0.03, px - wide * 0.4, py + height * 0.03, px - wide, py);
        c.fill(ink);
    }
}

void drawRange(Canvas& c, Dice& dice, const Landscape& scene, double depth) {
    const double w = c.width(), h = c.height();
    // Depth runs from 0 for the farthest range towards 1 for the nearest. Nearer ranges stand
    // lower on the canvas and rise less, so the far peaks remain visible behind them.
    const double foot = h * (scene.horizon + depth * 0.05);
    const double rise = h * (0.33 - depth * 0.2);
    const Ridge ridge(dice, w * (0.3 + depth * 0.12), 0.47);
    const Ink ink = scene.far.mix(scene.near, depth);
    const auto crest = [&](double x) {
        // Ridge heights up to 0.22 count as flat, and 0.78 gives exactly 1. The tanh flattens what
        // lies above, so the highest peaks pass 1 only slightly.
        const double peak = std::tanh(std::max(0.0, (ridge.at(x) - 0.22) / 0.56) * 1.1) / std::tanh(1.1);
        // The power widens the valleys and sharpens the peaks. The 0.12 leaves a low hill even
        // where the peak is 0.
        return foot - rise * (0.12 + 0.88 * std::pow(peak, 1.7));
    };

    c.moveTo(0, h);
    // Runs past the right edge, so that the step of 2 leaves no gap there.
    for (double x = 0; x <= w + 2; x += 2) c.lineTo(x, crest(x));
    c.lineTo(w, h);
    cairo_close_path(c.pen());
    // Filling uses up the path, so a copy is kept for the clipping below. It must be destroyed by
    // hand once the strokes are done.
    cairo_path_t* contour = cairo_copy_path(c.pen());
    c.fillDown({ink, ink.mix(scene.mist, 0.2), ink.mix(scene.mist, 0.55)}, foot - rise, foot + h * 0.05);

    // Strokes down the slopes, as a dry brush leaves them.
    cairo_save(c.pen());
    cairo_append_path(c.pen(), contour);
    cairo_clip(c.pen());
    for (double x = dice.roll(0, 6); x < w; x += dice.roll(3, 9)) {
        const double top = crest(x) + dice.roll(1, 6), length = dice.roll(0.04, 0.2) * rise;
        // Compares the crest on both sides of the stroke. Where it drops to the right, y grows and
        // the lean is positive, so the stroke runs downhill.
        const double lean = (crest(x + 4) - crest(x - 4)) * 1.2;
        c.moveTo(x, top);
        c.curveTo(x + lean * 0.5, top + length * 0.3, x + lean, top + length * 0.6,
                  x + lean + dice.roll(-3, 3), top + length);
        c.stroke(
            dice.roll() < 0.5 ? scene.near.fade(0.1 + depth * 0.14) : scene.sun.fade(0.05 + depth * 0.05),
            dice.roll(0.8, 2.4));
    }
    // Ends the clipping before the trees, which stand above the crest and would otherwise be cut
    // away.
    cairo_restore(c.pen());
    cairo_path_destroy(contour);
    // Only near ranges carry trees. With four ranges the depths are 0, 0.28, 0.57 and 0.85, so the
    // last two do.
    if (depth > 0.55)
        for (double x = dice.roll(0, 20); x < w; x += dice.roll(5, 34))
            drawTree(c, dice, x, crest(x) + 2, h * dice.roll(0.014, 0.03) * (0.6 + depth),
                     ink.mix(scene.near, 0.5));
}

void drawMist(Canvas& c, Dice& dice, Ink ink, double y, double strength) {
    // Seven wide, flat glows. Their centres may lie a tenth of the width outside, so the mist does
    // not thin out at the edges. The strength is the most that a single one can have.
    for (int i = 0; i < 7; i++)
        c.glow(dice.roll(-0.1, 1.1) * c.width(), y + dice.roll(-0.015, 0.02) * c.height(),
               dice.roll(0.25, 0.6) * c.width(), dice.roll(0.012, 0.035) * c.height(),
               ink.fade(strength * dice.roll(0.4, 1)));
}

void drawRiver(Canvas& c, Dice& dice, const Landscape& scene, double top) {
    const double w = c.width(), h = c.height();
    c.wash({scene.mist.mix(scene.far, 0.25), scene.far.mix(scene.near, 0.45), scene.near}, top, h);
    // The light of the sun lies on the waves below it, ever wider towards us.
    for (double y = top + 2; y < h; y += 2 + (y - top) * 0.018) {
        // "near" goes from 0 at the far shore to 1 at the lower edge. The band of light widens
        // with it from 0.035 to 0.145 of the width on either side of the sun.
        const double near = (y - top) / (h - top), spread = w * (0.035 + near * 0.11);
        for (int i = 0; i < 4; i++) {
            const double x = scene.sunX * w + dice.roll(-1, 1) * spread,
                         length = dice.roll(6, 26) * (0.4 + near * 1.6);
            c.moveTo(x - length, y);
            c.lineTo(x + length, y);
            c.stroke(scene.sun.fade(dice.roll(0.15, 0.55) * (1 - near * 0.65)), 1 + near * 2.2);
        }
        // One faint streak per row anywhere across the water, so that it does not look empty
        // beside the sunlight.
        const double x = dice.roll() * w, length = dice.roll(10, 60) * (0.4 + near);
        c.moveTo(x - length, y);
        c.lineTo(x + length, y);
        c.stroke(scene.mist.fade(0.1), 1 + near);
    }
}

/// Trodden earth: strokes that lie flat and grow towards us.
void drawField(Canvas& c, Dice& dice, const Landscape& scene, double top) {
    const double w = c.width(), h = c.height();
    c.wash(
        {scene.near.mix(scene.mist, 0.34), scene.near.mix(scene.far, 0.32), scene.near.mix(scene.far, 0.1)},
        top, h);
    for (double y = top; y < h; y += 1.5 + (y - top) * 0.012)
        for (int i = 0; i < 5; i++) {
            // At the top the strokes are short, thin and straight; towards the lower edge they
            // grow longer, up to five times thicker and bend by as much as 3.
            const double near = (y - top) / (h - top), x = dice.roll() * w,
                         length = dice.roll(8, 50) * (0.4 + near * 1.6);
            c.moveTo(x - length, y);
            c.curveTo(x - length * 0.3, y - 3 * near, x + length * 0.3, y + 3 * near, x + length, y);
            c.stroke(dice.roll() < 0.4 ? scene.mist.fade(0.1) : Ink(0x000000, 0.13), 1 + near * 4);
        }
}

void drawBoat(Canvas& c, double x, double y, double size, Ink ink, Ink light) {
    // The size is half the length of the hull, and the point lies at its middle.
    c.moveTo(x - size, y - size * 0.12);
    c.curveTo(x - size * 0.5, y + size * 0.16, x + size * 0.5, y + size * 0.16, x + size, y - size * 0.16);
    c.curveTo(x + size * 0.4, y + size * 0.02, x - size * 0.4, y + size * 0.02, x - size, y - size * 0.12);
    c.fill(ink);
    c.moveTo(x - size * 0.42, y);
    c.curveTo(x - size * 0.36, y - size * 0.42, x + size * 0.2, y - size * 0.42, x + size * 0.26, y);
    c.fill(ink);
    // The glow comes after the cabin, because it has to shine over its dark side.
    c.glow(x - size * 0.5, y - size * 0.2, size * 0.3, light.fade(0.9));
    c.moveTo(x + size * 0.62, y - size * 0.06);
    c.lineTo(x + size * 0.62, y - size * 0.4);
    c.stroke(ink, size * 0.1);
    // Circle and triangle are gathered into one path and filled together.
    c.circle(x + size * 0.62, y - size * 0.45, size * 0.06);
    c.polygon({{x + size * 0.44, y - size * 0.44},
               {x + size * 0.8, y - size * 0.44},
               {x + size * 0.62, y - size * 0.58}});
    c.fill(ink);
    c.moveTo(x + size * 0.62, y - size * 0.3);
    c.lineTo(x + size * 1.25, y + size * 0.3);
    c.stroke(ink, size * 0.03);
}

void drawBirds(Canvas& c, Dice& dice, double x, double y, double size, Ink ink) {
    for (int i = 0; i < 7; i++) {
        // The two minus signs cancel, so birds away from the middle fly lower. With i = 3 as the
        // tip, the first and the last are 2.7 sizes below it, which forms a wedge.
        const double s = size * dice.roll(0.5, 1), px = x + i * size * 2.1 + dice.roll(-4, 4),
                     py = y - std::abs(i - 3) * size * -0.9;
        c.moveTo(px - s, py - s * 0.35);
        c.curveTo(px - s * 0.5, py - s * 0.6, px - s * 0.15, py - s * 0.2, px, py);
        c.curveTo(px + s * 0.15, py - s * 0.25, px + s * 0.5, py - s * 0.65, px + s, py - s * 0.4);
        c.stroke(ink, s * 0.16);
    }
}

/// A pine branch that reaches in from the upper left corner.
void drawBranch(Canvas& c, Dice& dice, Ink ink) {
    const double u = c.width() / 640.0;
    // Gives the point at a share of the branch's length. It starts at (-20, 150) units, outside
    // the left edge, and its middle is near (145, 115).
    const auto along = [u](double part) {
        return std::pair{u * (-20 + part * 330), u * (150 - 60 * std::sin(part * 2.2) + part * 36)};
    };
    // Short pieces let the branch taper, from 15 units down to about 3. Each reaches 0.03 along
    // while the next begins after 0.025, so the overlap closes the joints.
    for (int i = 0; i < 40; i++) {
        const double part = i / 40.0;
        const auto [x, y] = along(part);
        const auto [nextX, nextY] = along(part + 0.03);
        c.moveTo(x, y);
        c.lineTo(nextX, nextY);
        c.stroke(ink, u * (15 - 12 * part));
    }
    for (int cluster = 0; cluster < 17; cluster++) {
        const double part = 0.12 + cluster * 0.054;
        auto [x, y] = along(part);
        x += dice.roll(-8, 8) * u;
        y += dice.roll(-34, 26) * u;
        const double size = dice.roll(20, 34) * u;
        for (int needle = 0; needle < 46; needle++) {
            // Since y grows downwards, angles from pi to twice pi point up. The fan opens slightly
            // below the level on both sides.
            const double angle = std::numbers::pi * (1 + dice.roll(-0.06, 1.06));
            const double length = size * dice.roll(0.7, 1);
            c.moveTo(x, y);
            c.lineTo(x + std::cos(angle) * length * 1.3, y + std::sin(angle) * length * 0.62);
        }
        // The needles of a cluster are stroked as one path; stroked singly, the translucent ink
        // would darken wherever they cross.
        c.stroke(ink.fade(0.85), u * 1.3);
    }
}

void drawArmy(Canvas& c, Dice& dice, double ground, Ink ink, Ink flag) {
    const double u = c.width() / 640.0;
    // Rows go from the back to the front. Each stands 17 units lower and is larger, with factors
    // of 0.8, 1.08 and 1.36, and so covers the one behind.
    for (int row = 0; row < 3; row++) {
        const double y = ground + row * 17 * u, size = (0.8 + row * 0.28) * u;
        for (double x = dice.roll(-10, 0); x < c.width() + 10; x += dice.roll(9, 16) * size) {
            const double top = y - dice.roll(14, 18) * size;
            c.circle(x, top, 3.6 * size);
            c.box(x - 4.6 * size, top + 3 * size, 9.2 * size, 30 * size, 3 * size);
            c.fill(ink);
            // Each spear starts beside the body and leans to the right by at most 4 sizes.
            c.moveTo(x + 5 * size, top + 12 * size);
            c.lineTo(x + dice.roll(5, 9) * size, top - dice.roll(24, 36) * size);
            c.stroke(ink, 1.3 * size);
        }
        // The banners follow the soldiers of their own row but precede the next row, which
        // therefore stands in front of the poles.
        for (double x = dice.roll(20, 90) * u; x < c.width(); x += dice.roll(90, 170) * u) {
            const double top = y - dice.roll(70, 96) * size;
            c.moveTo(x, y);
            c.lineTo(x, top);
            c.stroke(ink, 2.2 * size);
            c.moveTo(x, top);
            c.curveTo(x + 12 * size, top - 6 * size, x + 20 * size, top + 8 * size, x + 36 * size,
                      top + 2 * size);
            c.lineTo(x + 30 * size, top + 18 * size);
            c.lineTo(x + 36 * size, top + 32 * size);
            c.curveTo(x + 20 * size, top + 38 * size, x + 12 * size, top + 24 * size, x, top + 30 * size);
            c.fill(flag.mix(ink, 0.25));
        }
    }
}

/// The walls of a pass between two mountains, with a tower over the gate.
void drawGate(Canvas& c, double ground, Ink ink, Ink light) {
    const double w = c.width(), u = w / 640.0, top = ground - 110 * u;
    // The tower is drawn first and its foot lies 4 units below the top of the wall, so the wall
    // hides the seam.
    drawPavilion(c, w / 2, top + 4 * u, 210 * u, 2, ink, light);
    // Reaches 30 units below the ground line. drawLandscape() paints the ground afterwards and
    // covers the excess, so no gap can show between them.
    c.box(0, top, w, ground - top + 30 * u);
    c.fillDown({ink.mix(light, 0.16), ink}, top, ground);
    // Merlons of 16 units with gaps of 10. They start 13 above the wall and are 14 high, which
    // overlaps it by one unit.
    for (double x = -6 * u; x < w; x += 26 * u) c.box(x, top - 13 * u, 16 * u, 14 * u);
    c.fill(ink.mix(light, 0.14));
    for (double y = top + 14 * u; y < ground; y += 14 * u) {
        c.moveTo(0, y);
        c.lineTo(w, y);
    }
    c.stroke({0x000000, 0.16}, u);
    // The arch is left open at the bottom; filling closes it. Straight sides rise to 44 units
    // above the ground, and the curve spans the 72 between them.
    c.moveTo(w / 2 - 36 * u, ground + 20 * u);
    c.lineTo(w / 2 - 36 * u, ground - 44 * u);
    c.curveTo(w / 2 - 36 * u, ground - 92 * u, w / 2 + 36 * u, ground - 92 * u, w / 2 + 36 * u,
              ground - 44 * u);
    c.lineTo(w / 2 + 36 * u, ground + 20 * u);
    c.fillDown({light.mix(ink, 0.35), ink}, ground - 80 * u, ground + 20 * u);
}

}  // namespace

// The point is the middle of the base, and the width belongs to the lowest storey. With no storeys
// only the base slab and the finial remain.
void drawPavilion(Canvas& c, double x, double y, double width, int storeys, Ink dark, Ink light) {
    const Ink wall = dark.mix({0x8a2417}, 0.5), rim = light.fade(0.8);
    double foot = y, wide = width;
    c.box(x - wide * 0.62, foot - wide * 0.05, wide * 1.24, wide * 0.09);
    c.fill(dark);
    for (int storey = 0; storey < storeys; storey++) {
        const double height = wide * 0.27, room = wide * 0.74;
        c.box(x - room / 2, foot - height, room, height);
        c.fill(wall);
        const int windows = 5;
        for (int i = 0; i < windows; i++) {
            // A window takes 0.56 of its fifth of the room, with 0.22 free on either side, which
            // centres it.
            const double left = x - room / 2 + room * (i + 0.22) / windows;
            c.box(left, foot - height * 0.78, room / windows * 0.56, height * 0.6);
        }
        c.fillDown({light, light.mix({0xff8a30}, 0.5)}, foot - height, foot);

        const double eaves = foot - height, roof = wide * 0.24, ridge = wide * 0.3;
        // Called twice, since the fill consumes the outline before the rim can be stroked. The
        // corners of the roof lie above the eaves between them, which gives it its upward sweep.
        const auto outline = [&] {
            c.moveTo(x - wide * 0.66, eaves - roof * 0.22);
            c.curveTo(x - wide * 0.48, eaves, x - ridge, eaves - roof * 0.3, x - ridge, eaves - roof);
            c.lineTo(x + ridge, eaves - roof);
            c.curveTo(x + ridge, eaves - roof * 0.3, x + wide * 0.48, eaves, x + wide * 0.66,
                      eaves - roof * 0.22);
            c.curveTo(x + wide * 0.5, eaves + roof * 0.16, x - wide * 0.5, eaves + roof * 0.16,
                      x - wide * 0.66, eaves - roof * 0.22);
            cairo_close_path(c.pen());
        };
        outline();
        c.fillDown({dark.mix({0x5a3a4a}, 0.3), dark}, eaves - roof, eaves);
        outline();
        c.stroke(rim.fade(0.7), wide * 0.008);
        // The next storey begins at 0.92 of the roof's height, so that it sinks into the ridge
        // instead of floating above it. For a width of 100 the walls take 27 and the roof 24, so
        // the next foot is 27 + 22.08 = 49.08 higher and the storey 76 wide.
        foot = eaves - roof * 0.92;
        wide *= 0.76;
    }
    c.moveTo(x, foot);
    c.lineTo(x, foot - wide * 0.3);
    c.stroke(rim, wide * 0.035);
    c.circle(x, foot - wide * 0.12, wide * 0.05);
    c.fill(rim);
}

void drawLandscape(Canvas& c, const Landscape& scene, Dice& dice) {
    const double w = c.width(), h = c.height(), sunX = scene.sunX * w, sunY = scene.sunY * h;
    const double ground = h * (scene.horizon + 0.05);
    // The sky ends at the ground line, because river or field fill everything below it.
    c.wash(scene.sky, 0, ground);

    // Two glows, the wider one first, soften the edge of the disc that follows.
    c.glow(sunX, sunY, w * 0.75, scene.sun.fade(0.42));
    c.glow(sunX, sunY, w * 0.34, scene.sun.fade(0.5));
    c.circle(sunX, sunY, w * scene.sunSize);
    c.fill(scene.sun);
    for (int i = 0; i < 9; i++)  // thin clouds across the sky
        c.glow(dice.roll() * w, dice.roll(0.08, scene.horizon - 0.2) * h, dice.roll(0.2, 0.5) * w,
               dice.roll(0.004, 0.012) * h, scene.mist.fade(dice.roll(0.2, 0.5)));

    for (int range = 0; range < scene.ranges; range++) {
        // A single range gets a middle depth, which also avoids the division by zero.
        const double depth = scene.ranges == 1 ? 0.5 : static_cast<double>(range) / (scene.ranges - 1) * 0.85;
        drawRange(c, dice, scene, depth);
        // Mist lies at the foot of each range before the next one is drawn, and separates the two.
        // It gets thinner as the ranges come nearer.
        drawMist(c, dice, scene.mist, h * (scene.horizon + depth * 0.05), 0.5 - depth * 0.25);
    }
    if (scene.birds) drawBirds(c, dice, w * 0.5, h * (scene.sunY - 0.05), w * 0.016, scene.near.fade(0.8));
    // Must stay between the mountains and the ground, which covers the foot of the wall.
    if (scene.gate) drawGate(c, ground, scene.near, scene.sun);
    if (scene.river)
        drawRiver(c, dice, scene, ground);
    else
        drawField(c, dice, scene, ground);
    // Veils the hard line where the ground meets the ranges.
    drawMist(c, dice, scene.mist, ground, 0.55);

    if (scene.pavilion) {
        // A cliff on the left carries the tower.
        const Ridge edge(dice, w * 0.16, 0.5);
        const double top = h * (scene.horizon + 0.015), reach = w * 0.52;
        c.moveTo(0, h);
        c.lineTo(0, top);
        // The fifth power stays near 0 for most of the way and then rounds the corner: halfway it
        // lowers the edge by only 0.003 of the height, at the end by 0.1.
        for (double x = 0; x < reach; x += 2)
            c.lineTo(x, top + std::pow(x / reach, 5) * h * 0.1 +
                            (edge.at(x) - 0.5) * h * 0.018 * (1 + 2 * x / reach));
        // Continues down from where the top ended. The side recedes to 0.58 of the reach at the
        // bottom, and its roughness grows from 0 at the corner, so the two edges meet without a
        // jump.
        for (double y = top + h * 0.1; y < h; y += 3)
            c.lineTo(reach * (1 - 0.42 * (y - top) / (h - top)) +
                         (edge.at(y * 1.7) - 0.5) * w * std::min(0.16, (y - top - h * 0.1) / h),
                     y);
        cairo_close_path(c.pen());
        // Kept for clipping, as the fill consumes the outline.
        cairo_path_t* cliff = cairo_copy_path(c.pen());
        c.fillDown({scene.near.mix(scene.far, 0.26), scene.near, scene.near.mix({0x000000}, 0.4)}, top, h);
        cairo_save(c.pen());
        cairo_append_path(c.pen(), cliff);
        cairo_clip(c.pen());
        for (int i = 0; i < 150; i++) {  // the light catches the edges of the rock
            const double x = dice.roll(0, reach), y = dice.roll(top + h * 0.03, h),
                         length = dice.roll(0.01, 0.06) * h;
            c.moveTo(x, y);
            c.curveTo(x + dice.roll(-4, 8), y + length * 0.4, x + dice.roll(-4, 8), y + length * 0.7,
                      x + dice.roll(-8, 12), y + length);
            // Strokes get stronger to the right, so the rock is lit at its outer side and stays
            // dark at the canvas edge.
            c.stroke(scene.far.fade(dice.roll(0.05, 0.3) * x / reach), dice.roll(1, 3));
        }
        cairo_restore(c.pen());
        cairo_path_destroy(cliff);
        drawPavilion(c, w * 0.23, top + h * 0.006, w * 0.27, 3, scene.near.mix({0x000000}, 0.2), {0xffc870});
        // Two trees stand on either side of the tower, whose middle is at 0.23.
        for (const double x : {0.03, 0.07, 0.40, 0.44})
            drawTree(c, dice, x * w, top + h * 0.018, h * dice.roll(0.05, 0.09), scene.near);
        drawMist(c, dice, scene.mist, h * (scene.horizon + 0.2), 0.3);
    }
    if (scene.boat)
        drawBoat(c, w * 0.74, h * (scene.horizon + 0.15), w * 0.055, scene.near.mix({0x000000}, 0.3),
                 {0xffc870});
    // The army comes after the cliff and the boat, and so stands in front of both.
    if (scene.army) drawArmy(c, dice, ground + h * 0.05, scene.near.mix({0x000000}, 0.4), {0x9c2416});
    if (scene.fire)
        for (int i = 0; i < 90; i++)
            c.glow(dice.roll() * w, dice.roll(0.2, 1) * h, dice.roll(1.5, 5) * w / 640,
                   {0xffb050, dice.roll(0.4, 1)});
    // The branch is the nearest thing and therefore comes last.
    if (scene.branch) drawBranch(c, dice, scene.near.mix({0x000000}, 0.45));
}

namespace {

/// One range of the scroll: sharp at its crest, lost in the mist at its foot.
void drawCountryRange(Canvas& c, Dice& dice, const Landscape& scene, double foot, double rise) {
    const double w = c.width(), u = w / 640.0;
    const Ridge ridge(dice, w * 0.3, 0.5);
    // The shift picks the stretch of the ridge to use, and the valley is the place where the range
    // opens.
    const double shift = dice.roll(0, 4000), valley = dice.roll(0.25, 0.75) * w;
    const auto crest = [&](double x) {
        const double peak = std::clamp((ridge.at(x + shift) - 0.24) / 0.5, 0.0, 1.0);
        // Lowers the range around the valley: to a fifth at its middle, back to full height at 0.3
        // of the width away. On a canvas 640 wide that is 192 to either side.
        const double open = std::clamp(std::abs(x - valley) / (w * 0.3), 0.2, 1.0);
        return foot - rise * std::pow(peak, 1.5) * open;
    };
    const Ink ink = scene.far.mix(scene.near, dice.roll(0.1, 0.5));

    c.moveTo(0, foot + 70 * u);
    for (double x = 0; x <= w + 2; x += 2) c.lineTo(x, crest(x));
    c.lineTo(w, foot + 70 * u);
    cairo_close_path(c.pen());
    cairo_path_t* contour = cairo_copy_path(c.pen());
    // The last colour is fully transparent, so the foot dissolves into what was painted before
    // instead of ending in an edge.
    c.fillDown({ink, ink.fade(0.75), ink.mix(scene.mist, 0.6).fade(0.5), scene.mist.fade(0)}, foot - rise,
               foot + 70 * u);
    cairo_save(c.pen());
    cairo_append_path(c.pen(), contour);
    cairo_clip(c.pen());
    for (double x = dice.roll(0, 6); x < w; x += dice.roll(4, 11)) {
        // Strokes get longer with the height of the crest above the foot.
        const double top = crest(x) + dice.roll(0, 5), length = (foot - top) * dice.roll(0.3, 0.9);
        const double lean = (crest(x + 5) - crest(x - 5)) * 1.3;
        c.moveTo(x, top);
        c.curveTo(x + lean * 0.4, top + length * 0.3, x + lean, top + length * 0.6, x + lean * 1.2,
                  top + length);
        c.stroke(scene.near.fade(dice.roll(0.06, 0.22)), dice.roll(0.8, 2.2) * u);
    }
    cairo_restore(c.pen());
    cairo_path_destroy(contour);
    // Trees grow only at middling heights, so valleys and summits stay bare.
    for (double x = dice.roll(0, 40) * u; x < w; x += dice.roll(10, 70) * u)
        if (foot - crest(x) > rise * 0.12 && foot - crest(x) < rise * 0.6)
            drawTree(c, dice, x, crest(x) + 3 * u, dice.roll(14, 28) * u, scene.near.mix(scene.far, 0.3));
}

}  // namespace

void drawCountry(Canvas& c, const Landscape& scene, Dice& dice) {
    const double w = c.width(), h = c.height(), u = w / 640.0;
    c.wash(scene.sky);
    // Two of three blotches have the colour of the mist, the third that of the far mountains.
    for (int i = 0; i < 40; i++)
        c.glow(dice.roll() * w, dice.roll() * h, dice.roll(60, 220) * u, dice.roll(20, 90) * u,
               (i % 3 ? scene.mist : scene.far).fade(dice.roll(0.06, 0.2)));
    int range = 0;
    // Goes on past the lower edge, because a range with its foot below the canvas can still show
    // its peaks. Lower ranges are drawn later and stand in front.
    for (double foot = 120 * u; foot < h + 120 * u; foot += dice.roll(92, 128) * u) {
        drawCountryRange(c, dice, scene, foot, dice.roll(80, 132) * u);
        drawMist(c, dice, scene.mist, foot + 34 * u, 0.4);
        // Places alternate, beginning on the right. The counter is raised here, so the conditions
        // below see 1 for the first range.
        const double x = (range++ % 2 ? dice.roll(0.1, 0.35) : dice.roll(0.65, 0.9)) * w;
        // Buildings stand on the ranges 1, 4, 7 and so on; odd ones have two storeys, even ones a
        // single one.
        if (range % 3 == 1)
            drawPavilion(c, x, foot + 6 * u, dice.roll(48, 70) * u, 1 + range % 2,
                         scene.near.mix(scene.far, 0.2), scene.sun);
        // Sparks rise on odd ranges, around the same place that a building there would take.
        if (scene.fire && range % 2)
            for (int spark = 0; spark < 16; spark++)
                c.glow(x + dice.roll(-60, 60) * u, foot - dice.roll(0, 90) * u, dice.roll(2, 5) * u,
                       {0xff9030, dice.roll(0.4, 0.9)});
    }
}
