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

void ShouyeMM::say(std::string_view markup) {
    rt::Node& bubble = child("tips");
    rt::Clock::gi().cancel(fading_);
    rt::stopTweens(bubble);
    this->markup("tips.tf", markup);
    bubble.setVisible(true);
    bubble.setAlpha(1);
    arrive(bubble, 0.3);
}

void ShouyeMM::setAItem(AssistantManager::Reminder reminder) {
    reminder_ = std::move(reminder);
    say(reminder_.title + "<br/><font color='#b3261a'>(" + Locales::Get("点击前往") + ")</font>");
    fading_ = after(readingTime, [this] { tween(child("tips"), fadeTime).alpha(0); });
}

void ShouyeMM::setTipWords(std::string_view words) { say(words); }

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
