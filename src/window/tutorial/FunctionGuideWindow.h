#pragma once

#include <string>
#include <string_view>

/// A feature that has become worth trying.
struct FunctionGuide {
    /// A `FunctionLaunchManager::Feature`.
    int id;
    std::string name, dec;
    /// The label of its picture.
    std::string_view type;
};

/// Notes, here and at the server, that the feature is known; in mode 0 it is shown, too.
void openFunctionGuideWindow(const FunctionGuide& guide, int mode = 0);
