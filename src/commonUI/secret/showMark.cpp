/*
 * Turns a strategy's type from 1 to 4 into a frame name, so 3 gives "attack"; other types leave
 * the mark unchanged.
 */
#include "commonUI/secret/showMark.h"

void showMark(rt::Clip& mark, const BuffVo& strategy) {
    static constexpr std::string_view marks[] = {"life", "defence", "attack", "intelligence"};
    if (strategy.type() >= 1 && strategy.type() <= 4) mark.gotoFrame(marks[strategy.type() - 1]);
}
