/*
 * Flips its own flag on each tap, sets frame and label from it, and only then calls the action,
 * which so finds the new state already shown.
 */
#include "uiComponent/SwitchButton.h"

#include "util/EmbedFontUtil.h"

SwitchButton::SwitchButton(rt::Clip& clip, std::string_view onLabel, std::string_view offLabel,
                           std::function<void()> action, bool on)
    : clip_(clip.shared_from_this()), onLabel_(onLabel), offLabel_(offLabel), on_(on) {
    show();
    clip.onTouch(rt::Touch::TAP, *this, [this, action = std::move(action)] {
        on_ = !on_;
        show();
        if (action) action();
    });
}

void SwitchButton::show() {
    static_cast<rt::Clip&>(*clip_).gotoFrame(on_ ? 1 : 2);
    // A clip without a text field "tf" changes its frame alone.
    if (auto* label = dynamic_cast<rt::TextField*>(clip_->find("tf")))
        EmbedFontUtil::setText(*label, on_ ? onLabel_ : offLabel_);
}
