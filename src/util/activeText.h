#pragma once

#include "util/ConfigData.h"

/// The words that the server names by this number in an activity or a dungeon; "" for an unknown one.
template <class Id>
std::string_view activeText(const Id& row) {
    return ConfigData::table(ConfigData::ActiveText).row(row).text("txt");
}
