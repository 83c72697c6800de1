#pragma once

/// Knows what the lord could usefully do now.
class AssistantManager {
public:
    struct Reminder {
        std::string title;
        std::function<void()> fn;
    };

    /// In a fixed order; empty when nothing waits.
    static std::vector<Reminder> getNeedTip();
};
