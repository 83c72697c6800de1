#include "commonUI/heroes/showPortrait.h"

#include "uiComponent/ItemSlot.h"

void showPortrait(View& view, std::string_view path, const HeroVo& hero) {
    rt::Clip& portrait = view.clip(path);
    portrait.gotoFrame(hero.borderFrame());
    if (auto* seal = dynamic_cast<rt::Clip*>(portrait.find("pinji"))) seal->gotoFrame(hero.badgeFrame());
    view.picture(std::string(path) + ".pic", hero.getIcon());
}

rt::Color nameColor(const HeroVo& hero) {
    return hero.isGod() ? rt::Color::rgb(0xffdf8a) : qualityColor(hero.quality);
}

void showStars(View& view, std::string_view path, int breaks) {
    constexpr int most = 5;
    const std::string stars(path);
    view.text(stars + ".tf", breaks > most ? "×" + std::to_string(breaks) : "");
    for (int star = 1; star <= most; star++) {
        const std::string one = stars + ".star" + std::to_string(star);
        view.frame(one + ".star", star <= breaks ? 1 : 2);
        view.show(one, star == 1 || breaks <= most);
    }
}
