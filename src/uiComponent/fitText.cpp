#include "uiComponent/fitText.h"

void fitText(rt::TextField& field, std::string_view words) {
    constexpr double smallest = 12;
    field.setText(words);
    rt::TextFormat format = field.format();
    while (field.textHeight() > field.height() && format.size > smallest) {
        format.size--;
        field.setFormat(format);
    }
    const double spare = std::max(0.0, std::floor(field.height() - field.textHeight()));
    field.setY(field.y() + spare / 2);
    field.setHeight(field.height() - spare / 2);
}
