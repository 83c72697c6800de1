#pragma once

#include "uiComponent/View.h"

/// Lets a tester choose the web server and the user id, before anything else happens.
class GMLoginWindow : public Window {
public:
    /// Told on `ViewManager` when he has.
    static constexpr std::string_view COMPLETE = "gmlogincomplete";

    GMLoginWindow();

private:
    void confirm();
};
