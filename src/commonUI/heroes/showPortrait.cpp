/*
 * Fills the parts of a hero's display by path: portrait, stage, stars and destinies. showOnStage
 * places the card first, then leaves the name's color to colorName and the breakthroughs to
 * showStars. States such as lit or unlit are frames of the drawings, so the frame numbers here
 * must match them.
 */
#include "commonUI/heroes/showPortrait.h"

#include "uiComponent/ItemSlot.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

void showPortrait(View& view, std::string_view path, const HeroVo& hero) {
    rt::Clip& portrait = view.clip(path);
    portrait.gotoFrame(hero.borderFrame());
    // A portrait without this part gives a null pointer here, and the seal is skipped.
    if (auto* seal = dynamic_cast<rt::Clip*>(portrait.find("pinji"))) seal->gotoFrame(hero.badgeFrame());
    view.picture(std::string(path) + ".pic", hero.getIcon());
}

void showOnStage(View& view, std::string_view path, const HeroVo& hero) {
    const std::string stage = std::string(path) + ".";
    placeCard(view, stage + "pic_mc", stage + "room");
    constexpr double betweenLanterns = 294;
    // The width is read after placeCard has put the card in its room; from 294 on the lanterns are
    // hidden.
    view.show(stage + "lanterns", view.child(stage + "pic_mc").width() < betweenLanterns);
    view.frame(stage + "pic_mc", hero.borderFrame());
    view.picture(stage + "pic_mc.pic", hero.getImg());
    colorName(view.text(stage + "tf_name", hero.name()), hero);
    showStars(view, stage + "stars", hero.breakNum);
    view.text(stage + "tf_pinzhi", Locales::Get("品质:"));
    view.frame(stage + "pinji", hero.badgeFrame());
    view.text(stage + "tf_dengji", Locales::Get("等级:"));
    view.text(stage + "tf_lv", hero.level);
}

void colorName(rt::TextField& name, const HeroVo& hero) {
    lightByQuality(name, hero.isGod() ? 0 : hero.quality);
    if (hero.isGod()) name.setColor(rt::Color::rgb(0xffdf8a));
}

void showStars(View& view, std::string_view path, int breaks) {
    constexpr int most = 5;
    const std::string stars(path);
    view.text(stars + ".tf", breaks > most ? "×" + std::to_string(breaks) : "");
    // With 3 breakthroughs all five stars show and three are lit; with 7, star 1 stands alone
    // beside "×7".
    for (int star = 1; star <= most; star++) {
        const std::string one = stars + ".star" + std::to_string(star);
        view.frame(one + ".star", star <= breaks ? 1 : 2);
        view.show(one, star == 1 || breaks <= most);
    }
}

void showDestinies(View& view, std::string_view path, HeroVo& hero) {
    constexpr rt::Color fulfilled = rt::Color::rgb(0xffffff), open = rt::Color::rgb(0x999999);
    hero.initYuanfen();
    const size_t count = hero.destinyName.size();
    // Three destinies take layout 2 with four rows, the last of them hidden. Layout 3 ends at six
    // rows, so further destinies are left out.
    const int layout = count <= 2 ? 1 : count <= 4 ? 2 : 3;
    view.frame(path, layout);
    for (size_t i = 0; i < size_t(layout) * 2; i++) {
        const std::string row = std::string(path) + ".y_" + std::to_string(i + 1);
        view.show(row, i < count);
        if (i >= count) continue;
        const HeroVo::Destiny& destiny = hero.destinyName[i];
        view.frame(row, destiny.flag ? 1 : 2);
        view.text(row + ".tf_des", destiny.name).setColor(destiny.flag ? fulfilled : open);
    }
}
