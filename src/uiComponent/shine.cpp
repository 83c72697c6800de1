/*
 * Drives the effects of a reward by tweens: endless turning and twinkling for the light, a fall
 * from a larger size for things and seals, and a count for numbers. land and stamp share fall,
 * which returns its tween so that each can choose the ease and stamp can start the shaking when
 * the seal is down. Starting values are set before the tweens, so a delayed effect does not show
 * its end while it waits.
 */
#include "uiComponent/shine.h"

#include "runtime/Tween.h"
#include "util/EmbedFontUtil.h"
#include "util/Words.h"

namespace {

constexpr int sparks = 6;

/// Once around in so many seconds, for good.
void turn(rt::Node& node, double seconds, double way) {
    // From 0 each round is a full circle, and its end at 360 or -360 looks like its start, so the
    // repeat shows no jump.
    node.setRotation(0);
    tween(node, seconds).rotation(way).repeat(0).ease(rt::ease::linear);
}

void twinkle(rt::Node& spark, double pause) {
    spark.setAlpha(0.1);
    tween(spark, 0.7).alpha(1).delay(pause).repeat(0, true).ease(rt::ease::quadInOut);
}

/// Lets a node come from above, at first so many times as large.
rt::Tween fall(rt::Node& node, double high, double seconds, double delay) {
    const auto fallen = std::make_shared<double>(0);
    const auto show = [&node, high, fallen](double part) {
        *fallen = part;
        // From a `high` of 1.7 the first value is 1.35 halfway and 1 at the end; the second is
        // full from two thirds on.
        node.setArrival(high + (1 - high) * part, std::clamp(part * 1.5, 0.0, 1.0));
    };
    show(0);
    return tween(node, seconds).value("arrival", [fallen] { return *fallen; }, show, 1).delay(delay);
}

}  // namespace

void shine(rt::Clip& light, int quality, bool framed) {
    constexpr rt::Rect drawn{0, 0, 504, 264};
    if (framed) light.setMask(drawn);
    turn(light.child("rays"), 36, 360);
    turn(light.child("beams"), 48, -360);
    showHalo(light.child<rt::Clip>("halo"), quality);
    // Pauses from 0.27 to 1.62 keep the sparks out of step.
    for (int i = 1; i <= sparks; i++) twinkle(light.child(numbered("spark", i)), i * 0.27);
}

void showHalo(rt::Clip& halo, int quality) {
    constexpr int gold = 5;
    // Qualities outside 1 to 4, 0 among them, share the last frame.
    halo.gotoFrame(quality >= 1 && quality <= 4 ? quality : gold);
}

void land(rt::Node& node, double delay) { fall(node, 1.7, 0.28, delay).ease(rt::ease::backOut); }

void stamp(rt::Node& seal, rt::Node& struck, double delay) {
    constexpr double jolt = 7, beat = 0.035;
    // The resting place is read now, before the delay: if the struck node is moved in the
    // meantime, the shake brings it back to the old height. It is held by reference and must live
    // until the seal has landed.
    const auto shake = [&struck, rest = struck.position()] {
        tween(struck, beat).y(rest.y + jolt).then(beat).y(rest.y - jolt / 2).then(beat * 2).y(rest.y);
    };
    fall(seal, 3.4, 0.2, delay).ease(rt::ease::quadIn).done(shake);
}

void countUp(rt::TextField& field, std::int64_t to, double delay) {
    const auto show = [&field](double number) {
        EmbedFontUtil::setText(field, std::to_string(std::llround(number)));
    };
    // One is no count, and a number that stands still needs no clock.
    if (to >= 0 && to <= 1) return show(double(to));
    const auto shown = std::make_shared<double>(0);
    show(0);
    tween(field, 0.5)
        .value(
            "count", [shown] { return *shown; }, [shown, show](double number) { show(*shown = number); },
            double(to))
        .ease(rt::ease::quadOut)
        .delay(delay);
}
