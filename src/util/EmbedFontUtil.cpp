#include "util/EmbedFontUtil.h"

void EmbedFontUtil::setText(rt::TextField& field, std::string_view text) {
    field.setTouchable(false);
    field.setText(text);
    // The height that an earlier, maybe empty text has left is no limit for this one.
    field.setHeight(0);
    field.setHeight((field.textHeight() + 10) * field.scaleY());
}

void EmbedFontUtil::setHtmlText(rt::TextField& field, std::string_view markup) {
    field.setTouchable(false);
    field.setMarkup(markup);
}
