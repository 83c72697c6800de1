#pragma once

#include "runtime/TextField.h"

/// Puts texts into the fields of a drawing, always with the device's fonts.
struct EmbedFontUtil {
    /// Plain text; the field becomes as high as its text, plus 10.
    static void setText(rt::TextField& field, std::string_view text);
    /// Text with colours, sizes and line breaks; the field keeps its size.
    static void setHtmlText(rt::TextField& field, std::string_view markup);
};
