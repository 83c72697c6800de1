/*
 * Spaces text tips out in time: a tip starts at least one interval after the one before, and a
 * repeat of the latest text is dropped until that text is forgotten.
 */
#include "manager/TextTipManager.h"

#include "uiComponent/TextTip.h"

TextTipManager& TextTipManager::gi() {
    static auto& manager = *new TextTipManager;
    return manager;
}

void TextTipManager::setLayer(rt::Node& layer) {
    layer_ = layer.shared_from_this();
    layer.setTouchable(false);
    layer.setY(155);
}

void TextTipManager::addTip(std::string_view text) {
    if (!layer_ || text == lastText_) return;
    lastText_ = text;
    const auto tip = std::make_shared<TextTip>(text);
    const double now = rt::Clock::gi().now();
    // With the last start at 10.0, a tip added at 10.2 waits 0.55 s and starts at 10.75; another
    // at 10.3 then waits 1.2 s.
    const double wait = std::max(0.0, lastStart_ + IntervalTime - now);
    lastStart_ = now + wait;
    if (wait > 0)
        // The call keeps the tip alive until it starts, and ends with it.
        rt::after(*tip, wait, [tip] { tip->startTipShow(); });
    else
        tip->startTipShow();
    // The timer of the earlier text must go, or it would clear the new one too early.
    rt::Clock::gi().cancel(forgetting_);
    forgetting_ = rt::after(*this, wait + IntervalTime, [this] { lastText_.clear(); });
}

void TextTipManager::kill() { tell(KILLTEXTTIP); }
