/*
 * Lets the adviser speak and blink. `setAItem` and `setTipWords` both go through `say`, which ends
 * any earlier fading and fits the bubble to the text; only a reminder then starts a new timer to
 * fade. Blinking is a separate chain of timers that runs from `shown` to `hidden`.
 */
#include "commonUI/bar/ShouyeMM.h"

#include "manager/ScenesManager.h"
#include "scenes/more/NotifyScene.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"

namespace {
constexpr double readingTime = 15, fadeTime = 1.3, eyesOpen = 4.2, eyesClosed = 0.13;
/// What the bubble has around its text.
constexpr rt::Size bubbleRim{46, 22};
}  // namespace

ShouyeMM::ShouyeMM(bool left) : View("shouye_meinv") {
    art().gotoFrame(left ? 2 : 1);
    if (left) return;
    button("npc", [] { ScenesManager::gi().addScene<NotifyScene>(); });
    button("tips", [this] {
        // The jump may lead to another scene, and back here with a new reminder.
        hide("tips");
        // Runs a copy, since the jump may bring a new reminder that replaces `reminder_` during
        // the call.
        if (const auto open = reminder_.fn) open();
    });
}

void ShouyeMM::setTipWords(std::string_view words) { say(words, {}); }

void ShouyeMM::setAItem(AssistantManager::Reminder reminder) {
    reminder_ = std::move(reminder);
    say(reminder_.title, "(" + Locales::Get("点击前往") + ")");
    // Must follow `say`, which cancels whatever `fading_` holds. The bubble becomes transparent
    // but is not hidden, so it can still be tapped.
    fading_ = after(readingTime, [this] { tween(child("tips"), fadeTime).alpha(0); });
}

/// The bubble is as wide as the words, so that the hint after them is never torn apart.
void ShouyeMM::say(std::string_view words, std::string_view hint) {
    rt::Clip& bubble = clip("tips");
    rt::Clock::gi().cancel(fading_);
    rt::stopTweens(bubble);

    const rt::Rect room = child("room").boundsIn(art());
    rt::TextField& field = markup("tips.tf", words);
    // The field is measured in the bubble's own scale: a room 300 wide at scale 1.5 leaves 200,
    // less 46 for the rim, so 154.
    field.setWidth(room.width / bubble.scaleX() - bubbleRim.width);
    // Rounded up with 2 to spare, so that the words do not wrap in their own width: 120.3 becomes
    // 123.
    const double width = std::ceil(field.textWidth()) + 2;
    field.setWidth(width);
    field.setMarkup(std::string(words).append(hint));
    const rt::Size size{width, field.textHeight()};
    bubble.drawOut({size.width + bubbleRim.width, size.height + bubbleRim.height});
    field.setWidth(size.width);
    field.setHeight(size.height);
    // The lower edge stays on the room's floor, and a taller bubble grows upwards.
    bubble.setPosition({room.x, room.bottom() - bubble.height()});

    bubble.setVisible(true);
    bubble.setAlpha(1);
    arrive(bubble, 0.3);
}

// The feet stay where they are, and the room's lower edge keeps its relative height above them.
// With feet at 400 and that edge at 200, a scale of 0.8 moves it to 240. The room's right edge and
// height stay, so its width takes up the shift of its left edge. Feet and right edge must be read
// before anything is changed.
void ShouyeMM::resize(double scale) {
    rt::Node &figure = child("npc"), &room = child("room");
    const double feet = figure.y() + figure.height(), right = room.x() + room.width();
    const double bottom = feet + (room.y() + room.height() - feet) * scale;
    figure.setScale(figure.scaleX() * scale);
    figure.setY(feet - figure.height());
    child("skirt").setScale(figure.scaleX());
    room.setPosition({room.x() * scale, bottom - room.height()});
    room.setWidth(right - room.x());
}

void ShouyeMM::shown() { blink(); }

void ShouyeMM::hidden() {
    rt::Clock::gi().cancel(blinking_);
    // The timer may have been cancelled while the eyes were closed.
    hide("npc.blink");
}

// Both steps keep their timer in `blinking_`, so a single cancel stops the chain at either point.
void ShouyeMM::blink() {
    blinking_ = after(eyesOpen, [this] {
        show("npc.blink");
        blinking_ = after(eyesClosed, [this] {
            hide("npc.blink");
            blink();
        });
    });
}
