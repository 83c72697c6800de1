/*
 * Empties a list and puts one text, as high as its words, into it.
 */
#include "commonUI/union/LongText.h"

void showLongText(View& view, std::string_view path, std::string_view markup, bool toEnd) {
    if (markup.ends_with('\n')) markup.remove_suffix(1);
    ScrollContainer& place = view.list(path);
    place.clear();
    const auto words = std::make_shared<View>("union_words");
    words->name = "LongText";
    rt::TextField& text = words->text("tf");
    // The width comes before the markup is measured, because it decides where lines break.
    text.setWidth(place.view().width);
    text.setMarkup(markup);
    text.setHeight(text.textHeight() + 4);
    place.addItem(words, place.view().x, place.view().y);
    // A text 500 high in a view of 300 hides 200, so the end lies at -200.
    const double hidden = text.height() - place.view().height;
    if (toEnd && hidden > 0) place.setPosition(0, -hidden);
}
