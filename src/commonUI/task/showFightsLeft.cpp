/*
 * Sets fill and outline together from the count, where zero and below take the red pair, then
 * writes the text.
 */
#include "commonUI/task/showFightsLeft.h"

#include "util/Locales.h"

void showFightsLeft(rt::TextField& field, int count) {
    rt::TextFormat format = field.format();
    format.color = rt::Color::rgb(count > 0 ? 0x5DEF52 : 0xCF3B30);
    format.outline = rt::Color::rgb(count > 0 ? 0x073316 : 0x510E0E);
    field.setFormat(format);
    field.setText(Locales::Get("activeTask_count", {{"v1", count}}));
}
