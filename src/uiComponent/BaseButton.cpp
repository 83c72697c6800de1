/*
 * Runs a button as a chain of touches and timers. A press swaps the press listener for a release
 * listener on the stage, the release schedules the click, and the click runs the action and then
 * schedules the next arming. The single `pending_` call serves the delayed click, the delayed look
 * after a drag and the rearming, so starting a press cancels whichever is waiting. `mode_` holds
 * the lasting look, to which the button returns after the pressed one.
 */
#include "uiComponent/BaseButton.h"

#include "manager/SoundManager.h"
#include "manager/UIManager.h"
#include "runtime/Stage.h"
#include "util/EmbedFontUtil.h"

namespace {

constexpr double clickDelay = 0.1, rearmDelay = 0.4;
constexpr uint32_t chosenTab = 0xFFBD5E, otherTab = 0xACACAC;
constexpr rt::Color darkened{0.5f, 0.5f, 0.5f, 1};

// One weight everywhere gives all three channels the same sum, so the hue is lost: red 0.8, green
// 0.4, blue 0.2 become 0.7 each with 0.5, and 0.28 with 0.2.
constexpr rt::ColorMatrix gray(float part) { return {part, part, part, part, part, part, part, part, part}; }

rt::TextField* labelOf(const rt::Node& clip) { return dynamic_cast<rt::TextField*>(clip.find("tf")); }

}  // namespace

const rt::ColorMatrix BaseButton::grayFilter = gray(0.5f), BaseButton::grayFilterMore = gray(0.2f);

BaseButton::BaseButton(rt::Node& clip, std::string_view label, Action action, bool tab, bool byFrames) {
    setData(clip, label, std::move(action), tab, byFrames);
}

void BaseButton::setData(rt::Node& clip, std::string_view label, Action action, bool tab, bool byFrames) {
    // The listeners are reached through `clip_`, so they must come off before it points to another
    // clip.
    if (clip_ && clip_.get() != &clip) disarm(), stopListening();
    clip_ = clip.shared_from_this();
    tab_ = tab, byFrames_ = byFrames;
    if (!label.empty()) setText(label);
    if (framed()) static_cast<rt::Clip&>(clip).gotoFrame(1);
    add(std::move(action));
    if (tab_) colorLabel(chosenTab);
}

void BaseButton::add(Action action) {
    killed_ = false;
    action_ = std::move(action);
    arm();
}

void BaseButton::kill() {
    if (!clip_) return;
    killed_ = true;
    // A click or rearming still waiting would otherwise act on the ended button.
    rt::Clock::gi().cancel(pending_);
    disarm();
    stopListening();
    action_ = {};
}

void BaseButton::setText(std::string_view label) {
    if (rt::TextField* field = labelOf(*clip_)) EmbedFontUtil::setText(*field, label);
}

void BaseButton::setEnabled(bool on) { clip_->setTouchable(on); }

void BaseButton::setVisible(bool visible) { clip_->setVisible(visible); }

bool BaseButton::framed() const {
    const auto* clip = dynamic_cast<const rt::Clip*>(clip_.get());
    return byFrames_ && clip && clip->frameCount() > 1;
}

void BaseButton::look(bool down) {
    if (framed())
        static_cast<rt::Clip&>(*clip_).gotoFrame(down ? 2 : 1);
    else
        clip_->setMultiply(down ? darkened : rt::Color{});
}

void BaseButton::changeButtonMode(std::string_view mode) {
    clip_->setColorMatrix({});
    clip_->setGlow({});
    clip_->setShadow({});
    mode_ = mode;
    if (mode == BTNMODE_DISABLE) {
        // Only a third frame can show the disabled look; a clip with two goes to its first and is
        // grayed instead.
        const bool drawn = framed() && static_cast<rt::Clip&>(*clip_).frameCount() > 2;
        if (framed()) static_cast<rt::Clip&>(*clip_).gotoFrame(drawn ? 3 : 1);
        if (!drawn) clip_->setColorMatrix(grayFilter);
        return;
    }
    if (mode != BTNMODE_DOWN && mode != BTNMODE_UP) return;
    const bool down = mode == BTNMODE_DOWN;
    look(down);
    if (!tab_) return;
    colorLabel(down ? chosenTab : otherTab);
    moveTab(down);
}

void BaseButton::colorLabel(uint32_t color) {
    if (rt::TextField* field = labelOf(*clip_)) field->setColor(rt::Color::rgb(color));
}

void BaseButton::moveTab(bool toTop) {
    if (rt::Node* parent = clip_->parent()) parent->setIndex(*clip_, toTop ? parent->childCount() - 1 : 0);
}

void BaseButton::arm() {
    clip_->onTouch(rt::Touch::PRESS, *this, [this] { pressed(); });
}

void BaseButton::disarm() { clip_->offTouch(rt::Touch::PRESS, *this); }

void BaseButton::stopListening() {
    // On the way down, so that nothing between the stage and the finger can keep the release from it.
    rt::Stage::gi().offTouch(rt::Touch::RELEASE, *this, rt::Touch::capture);
    clip_->offTouch(rt::Touch::LEAVE, *this);
}

void BaseButton::pressed() {
    rt::Clock::gi().cancel(pending_);
    disarm();
    rt::Stage::gi().onTouch(rt::Touch::RELEASE, *this, [this] { released(); }, rt::Touch::capture);
    // Leaving resets the look alone; the stage still waits for the release. The copy keeps the
    // argument apart from `mode_`, which `changeButtonMode` overwrites.
    if (!tab_) clip_->onTouch(rt::Touch::LEAVE, *this, [this] { changeButtonMode(std::string(mode_)); });
    if (mode_ != BTNMODE_DISABLE) look(true);
}

void BaseButton::released() {
    clip_->setMultiply({});
    stopListening();
    // The release that ends a drag is no click: the button only gets its look back and is armed at
    // once.
    if (!UIManager::gi().dragMode) {
        pending_ = rt::after(*this, clickDelay, [this] { click(); });
        return;
    }
    if (mode_ != BTNMODE_DISABLE) look(false);
    pending_ = rt::after(*this, clickDelay, [this, mode = mode_] { changeButtonMode(mode); });
    arm();
}

void BaseButton::click() {
    changeButtonMode(std::string(mode_));
    if (!sound_.empty()) SoundManager::getInstance().play(sound_);
    if (tab_) moveTab(true);
    const auto alive = life();
    // The copy lets the action replace `action_` or destroy the button while it runs. `alive` must
    // be asked before `killed_`, which is gone with the button.
    if (const Action action = action_) action();
    // The action may have ended the button, or its whole screen.
    if (alive.expired() || killed_) return;
    pending_ = rt::after(*this, rearmDelay, [this] { arm(); });
}
