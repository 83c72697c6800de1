/*
 * Shrinks the drawn window to its message once, in the constructor, and leaves longer text to
 * scroll.
 */
#pragma once

#include "uiComponent/View.h"
#include "uiComponent/letScroll.h"

/// A message with a title and one button to close it; as high as the message needs.
class SimpleAlertWindow : public Window {
public:
    SimpleAlertWindow(std::string_view title, std::string_view markup) : Window("simpleAlertWindow") {
        text("tf_title", title);
        rt::TextField& message = this->markup("tf_info", markup);
        rt::Node& ground = child("ground");
        show("plate", !title.empty());
        constexpr double shortest = 60;
        // A field 300 high with text 120 high keeps 130 and gives up 170; text 20 high still keeps
        // 60. Text that overfills the field gives up 0, so the window never grows.
        const double spare = std::max(0.0, message.height() - std::max(shortest, message.textHeight() + 10));
        ground.setHeight(ground.height() - spare);
        if (message.lineCount() == 1) {
            rt::TextFormat format = message.format();
            format.align = rt::TextFormat::center;
            message.setFormat(format);
        }
        letScroll(message, message.height() - spare);
        closeButton();
    }
};
