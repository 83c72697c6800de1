#pragma once

#include "uiComponent/View.h"
#include "util/Locales.h"

/// Writes how many raids and escorts are left.
inline void writeCounts(View& view, std::string_view raids, std::string_view escorts, LocaleValue raidsLeft,
                        LocaleValue escortsLeft) {
    view.markup(raids, Locales::Get("snatchCount", {{"v1", std::move(raidsLeft)}}));
    view.markup(escorts, Locales::Get("transCount", {{"v1", std::move(escortsLeft)}}));
}
