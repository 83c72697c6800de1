#pragma once

#include "util/Locales.h"

/// Floats the text of this key over the screen: `showTip("unlockLevelTips", {{"v1", 15}})`.
void showTip(std::string_view key, const Locales::Values& values = {});
