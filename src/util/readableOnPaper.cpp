/*
 * Puts a dark plate behind each pale run of a field's markup that names a colour and has no ground
 * yet.
 */
#include "util/readableOnPaper.h"

namespace {

constexpr rt::Color plate = rt::Color::rgb(0x33180e);

bool pale(const rt::Color& color) { return 0.2 * color.r + 0.7 * color.g + 0.1 * color.b >= 0.6; }

}  // namespace

rt::TextField& readableOnPaper(rt::TextField& field) {
    field.restyle([](rt::Markup::Run& run) {
        if (run.color && pale(*run.color) && !run.ground) run.ground = plate;
    });
    return field;
}
