#pragma once

#include "uiComponent/View.h"

/// A message with a title and one button to close it.
class SimpleAlertWindow : public Window {
public:
    SimpleAlertWindow(std::string_view title, std::string_view markup) : Window("simpleAlertWindow") {
        text("tf_title", title);
        this->markup("tf_info", markup);
        closeButton();
    }
};
