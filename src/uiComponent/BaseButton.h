#pragma once

#include "runtime/Clip.h"
#include "runtime/Clock.h"
#include "runtime/Looks.h"

/// Makes a drawn clip a button: its looks, its sound, and one click for one press and release.
///
/// The click comes 0.1 s after the release; the next press counts 0.4 s after the click.
class BaseButton : public rt::Owner {
public:
    using Action = std::function<void()>;

    static constexpr std::string_view BTNMODE_UP = "up", BTNMODE_DOWN = "down", BTNMODE_DISABLE = "disable";
    /// For `Node::setColorMatrix`: what is switched off, and what is used up.
    static const rt::ColorMatrix grayFilter, grayFilterMore;

    BaseButton() = default;
    /// `byFrames`: shows its looks by the clip's frames (up, down, disabled) where it has them.
    explicit BaseButton(rt::Node& clip, std::string_view label = {}, Action action = {}, bool tab = false,
                        bool byFrames = true);
    BaseButton(const BaseButton&) = delete;
    BaseButton& operator=(const BaseButton&) = delete;
    virtual ~BaseButton() = default;

    /// An empty label keeps the drawn text.
    void setData(rt::Node& clip, std::string_view label = {}, Action action = {}, bool tab = false,
                 bool byFrames = true);
    /// Takes presses from now on, and calls this on a click.
    void add(Action action = {});
    /// Takes no more presses until `add` or `setData`.
    void kill();

    /// A sound effect's name; empty is silent.
    void setSound(std::string_view id) { sound_ = id; }
    void setText(std::string_view label);
    /// Whether the clip takes the pointer at all.
    void setEnabled(bool on);
    void changeButtonMode(std::string_view mode);
    /// A look only: the click still comes, so that it can tell why nothing happens.
    void setIsDisable(bool on) { changeButtonMode(on ? BTNMODE_DISABLE : BTNMODE_UP); }
    void setVisible(bool visible);

    rt::Node& mc() const { return *clip_; }

    // Not called by the game.
    bool visible() const { return clip_->visible(); }

private:
    bool framed() const;
    void arm();
    void disarm();
    void pressed();
    void released();
    void click();
    void stopListening();
    void look(bool down);
    void colorLabel(uint32_t color);
    void moveTab(bool toTop);

    std::shared_ptr<rt::Node> clip_;
    Action action_;
    std::string mode_{BTNMODE_UP}, sound_ = "click";
    bool tab_ = false, byFrames_ = true, killed_ = false;
    rt::Clock::Call pending_ = 0;
};
