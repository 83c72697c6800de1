#pragma once

#include "runtime/Clip.h"
#include "uiComponent/BaseButton.h"
#include "uiComponent/ScrollContainer.h"

/// The row of features on the home scene; it scrolls sideways.
class ShouyeFuncBar {
public:
    explicit ShouyeFuncBar(rt::Clip& art);

    /// Back to its start.
    void reset() { entries_->reset(); }
    void kill();

private:
    std::shared_ptr<ScrollContainer> entries_;
    std::vector<std::unique_ptr<BaseButton>> buttons_;
};
