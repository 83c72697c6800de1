#pragma once

#include "uiComponent/View.h"
#include "util/Locales.h"

/// Fills the fields whose texts never change, each with the language text under its key.
inline void writeCaptions(View& view,
                          std::initializer_list<std::pair<std::string_view, std::string_view>> captions) {
    for (const auto& [field, key] : captions) view.text(field, Locales::Get(key));
}
