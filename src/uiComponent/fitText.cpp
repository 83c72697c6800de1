/*
 * Lowers the letter size by one until the text fits or the size is down to `smallest`, then
 * shrinks the box to the text around its old middle. The short form starts from the field's
 * present size and height, so a second call builds on what the first one left.
 */
#include "uiComponent/fitText.h"

void fitText(rt::TextField& field, std::string_view words) {
    fitText(field, words, field.format().size, field.height());
}

void fitText(rt::TextField& field, std::string_view words, double size, double height) {
    constexpr double smallest = 12;
    const double middle = field.y() + field.height() / 2;
    rt::TextFormat format = field.format();
    format.size = size;
    field.setFormat(format);
    field.setHeight(height);
    field.setText(words);
    while (field.textHeight() > height && format.size > smallest) {
        format.size--;
        field.setFormat(format);
    }
    // For a height of 60 and a text of 45.5 the spare 14.5 is floored to 14, and the box of 46
    // still holds the text.
    field.setHeight(height - std::max(0.0, std::floor(height - field.textHeight())));
    field.setY(middle - field.height() / 2);
}
