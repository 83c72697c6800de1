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

protected:
    void shown() override;
    void hidden() override;

private:
    void say(std::string_view markup);
    void blink();

    AssistantManager::Reminder reminder_;
    rt::Clock::Call fading_ = 0, blinking_ = 0;
};
