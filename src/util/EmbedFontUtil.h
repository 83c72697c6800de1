#pragma once

#include "runtime/TextField.h"

/// Puts texts into the fields of a drawing.
struct EmbedFontUtil {
    /// The fonts of words and of numbers; empty ones leave the choice to the device.
    static constexpr std::string_view TEXTFONT = "", NUMFONT = "";

    /// Plain text; the field becomes as high as its text, plus 10.
    static void setText(rt::TextField& field, std::string_view text, std::string_view font = TEXTFONT);
    /// Text with colours, sizes and line breaks; the field keeps its size.
    static void setHtmlText(rt::TextField& field, std::string_view markup, std::string_view font = TEXTFONT);
    /// An empty font changes nothing; a size of -1 keeps the field's.
    static rt::TextField& embedTextFieldFont(rt::TextField& field, std::string_view font, double size = -1);
};
