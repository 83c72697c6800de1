#pragma once

#include "uiComponent/View.h"

/// A message with a title and one button to close it; as high as the message needs.
class SimpleAlertWindow : public Window {
public:
    SimpleAlertWindow(std::string_view title, std::string_view markup) : Window("simpleAlertWindow") {
        text("tf_title", title);
        rt::TextField& message = this->markup("tf_info", markup);
        rt::Node& ground = child("ground");
        constexpr double shortest = 120;
        const double spare = message.height() - std::max(shortest, message.textHeight() + 10);
        if (spare > 0) {
            message.setHeight(message.height() - spare);
            ground.setHeight(ground.height() - spare);
        }
        closeButton();
    }
};
