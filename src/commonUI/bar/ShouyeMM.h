#pragma once

#include "manager/AssistantManager.h"
#include "uiComponent/View.h"

/// The adviser, who offers a reminder in her speech bubble.
class ShouyeMM : public View {
public:
    /// `left`: as she stands on the page of all reminders, where she only talks.
    explicit ShouyeMM(bool left = false);

    /// A fresh bubble; it fades by itself, and a tap on it still leads to the reminder.
    void setAItem(AssistantManager::Reminder reminder);
    /// This text, for good.
    void setTipWords(std::string_view text);
    /// Once: draws her larger or smaller where she stands. Her bubble moves along and keeps its letters.
    void resize(double scale);

protected:
    void shown() override;
    void hidden() override;

private:
    void say(std::string_view words, std::string_view hint);
    void blink();

    AssistantManager::Reminder reminder_;
    rt::Clock::Call fading_ = 0, blinking_ = 0;
};
