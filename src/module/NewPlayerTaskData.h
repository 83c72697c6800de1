#pragma once

#include "runtime/Dispatcher.h"

/// The goals of the first seven days.
class NewPlayerTaskData : public rt::Dispatcher {
public:
    static constexpr std::string_view ALLCOMPLETE = "newPlayerTaskComplete";

    static NewPlayerTaskData& gi();

    /// Every goal is claimed.
    bool checkAllComplete() const { return allComplete_; }
    void setAllComplete(bool done);

private:
    NewPlayerTaskData() = default;
    bool allComplete_ = false;
};
