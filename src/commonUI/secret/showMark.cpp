#include "commonUI/secret/showMark.h"

#include "runtime/Tween.h"

void showMark(rt::Clip& mark, const BuffVo& strategy) {
    static constexpr std::string_view marks[] = {"life", "defence", "attack", "intelligence"};
    if (strategy.type() >= 1 && strategy.type() <= 4) mark.gotoFrame(marks[strategy.type() - 1]);
}

void showPart(rt::Node& bar, double full, int part, int whole) {
    const double filled = whole > 0 ? std::clamp(double(part) / whole, 0.0, 1.0) : 0;
    bar.setVisible(filled > 0);
    tween(bar, 0.5).width(std::max(bar.height(), full * filled)).ease(rt::ease::quadOut);
}
