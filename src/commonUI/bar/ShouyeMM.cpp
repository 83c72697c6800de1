#include "commonUI/bar/ShouyeMM.h"

#include "manager/ScenesManager.h"
#include "scenes/more/NotifyScene.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"

namespace {
constexpr double readingTime = 15, fadeTime = 1.3, eyesOpen = 4.2, eyesClosed = 0.13;
}

ShouyeMM::ShouyeMM(bool left) : View("shouye_meinv") {
    art().gotoFrame(left ? 2 : 1);
    if (left) return;
    button("npc", [] { ScenesManager::gi().addScene<NotifyScene>(); });
    button("tips", [this] {
        // The jump may lead to another scene, and back here with a new reminder.
        hide("tips");
        if (const auto open = reminder_.fn) open();
    });
}

void ShouyeMM::setTipWords(std::string_view words) {
    rt::Node& bubble = child("tips");
    rt::Clock::gi().cancel(fading_);
    rt::stopTweens(bubble);
    markup("tips.tf", words);
    bubble.setVisible(true);
    bubble.setAlpha(1);
    arrive(bubble, 0.3);
}

void ShouyeMM::setAItem(AssistantManager::Reminder reminder) {
    reminder_ = std::move(reminder);
    setTipWords(reminder_.title + "(" + Locales::Get("点击前往") + ")");
    fading_ = after(readingTime, [this] { tween(child("tips"), fadeTime).alpha(0); });
}

void ShouyeMM::resize(double scale) {
    rt::Node &figure = child("npc"), &bubble = child("tips");
    const double feet = figure.height(), bottom = bubble.y() + bubble.height();
    figure.setScale(scale);
    figure.setY(feet * (1 - scale));
    bubble.setPosition({bubble.x() * scale, figure.y() + bottom * scale - bubble.height()});
}

void ShouyeMM::shown() { blink(); }

void ShouyeMM::hidden() {
    rt::Clock::gi().cancel(blinking_);
    hide("npc.blink");
}

void ShouyeMM::blink() {
    blinking_ = after(eyesOpen, [this] {
        show("npc.blink");
        blinking_ = after(eyesClosed, [this] {
            hide("npc.blink");
            blink();
        });
    });
}
