#include "util/EmbedFontUtil.h"

void EmbedFontUtil::setText(rt::TextField& field, std::string_view text, std::string_view font) {
    embedTextFieldFont(field, font);
    field.setTouchable(false);
    field.setText(text);
    // The height that an earlier, maybe empty text has left is no limit for this one.
    field.setHeight(0);
    field.setHeight((field.textHeight() + 10) * field.scaleY());
}

void EmbedFontUtil::setHtmlText(rt::TextField& field, std::string_view markup, std::string_view font) {
    field.setTouchable(false);
    field.setMarkup(markup);
    embedTextFieldFont(field, font);
}

rt::TextField& EmbedFontUtil::embedTextFieldFont(rt::TextField& field, std::string_view font, double size) {
    if (font.empty()) return field;
    rt::TextFormat format = field.format();
    format.font = font;
    if (size != -1) format.size = size;
    field.setFormat(format);
    return field;
}
