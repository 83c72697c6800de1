#pragma once

#include "runtime/Clip.h"

/// One short text on a band: fades in, rises, fades out and is gone.
class TextTip : public rt::Node {
public:
    explicit TextTip(std::string_view text);

    void startTipShow();
    void kill();

private:
    void layOut(std::string_view text);

    std::shared_ptr<rt::Clip> drawing_;
};
