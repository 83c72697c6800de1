#include "window/heroes/RecallWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/SoundManager.h"
#include "manager/TutorialManager.h"
#include "manager/VideoManager.h"
#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "runtime/Files.h"
#include "runtime/Shape.h"
#include "uiComponent/arrive.h"
#include "uiComponent/shine.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/Words.h"

namespace {

constexpr int wheelSlots = 6;

/// How the selection frame runs over the wheel: seconds from its start, seconds for each slot.
struct Lap {
    double start, step;
    int first, last;
};
constexpr Lap laps[] = {{0, 0.03, 1, 6}, {0.18, 0.05, 1, 6}, {0.48, 0.05, 1, 3}, {0.63, 0.1, 4, 6}};
constexpr double lastLap = 0.93, lastStep = 0.2;

std::string film() {
    const std::string own = "assets/twVideo/zhao.flv";
    const bool taiwan = GameData::dc->platformName() == PlatformManager::FBTW;
    return taiwan && rt::Files::exists(own) ? own : "assets/video/zhao.flv";
}

bool hasBonus() {
    const auto& souls = HeroData::gi().extraSoulList;
    return !TutorialManager::gi().tutorialMode && souls && !souls->empty();
}

/// Where the wheel stops, from 0.
int prize() {
    const HeroData& heroes = HeroData::gi();
    return std::clamp(heroes.extraSoulRand, 0, std::min(wheelSlots, int(heroes.extraSoulList->size())) - 1);
}

std::string wheelSlot(int slot) { return numbered("soulPanel.hero", slot); }

}  // namespace

void openRecallWindow(const HeroPtr& hero, bool isHero, int count) {
    WindowManager::gi().addDirect(std::make_shared<RecallWindow>(hero, isHero, count));
}

RecallWindow::RecallWindow(const HeroPtr& hero, bool isHero, int count)
    : Window("dizi_zhaomu"), isHero_(isHero) {
    name = "RecallWindow";
    fit();
    showHero(*hero);
    show("heroInfoMc.tf_shuoming", !isHero);
    text("heroInfoMc.tf_shuoming", Locales::Get("getGhost", {{"v1", count}}));
    show("heroInfoMc.yuan_mc", isHero);
    if (isHero) {
        hero->initYuanfen();
        showDestinies(hero->destinyName);
    }
    hide("soulPanel");
    hide("extraSoul");

    button("btn_right", Locales::Get("关闭"), [this] { finish(); });
    if (HeroData::gi().callHeroFn)
        button("btn_left", Locales::Get("继续征召"), [this] {
            const Action call = HeroData::gi().callHeroFn;
            again_ = true;
            finish();
            if (call) call();
        });
    else
        button("btn_left", Locales::Get("武将列表"), [this] {
            using Launch = FunctionLaunchManager;
            const Action go = Launch::getFunctionByType(isHero_ ? Launch::SHOW_HERO : Launch::SHOW_ZHAO_MU);
            finish();
            go();
        });
}

/// The drawing in the middle of the screen, its ground on all of it; until the light opens, all is black.
void RecallWindow::fit() {
    const rt::Point screen = GameData::gamesize;
    const double scale = std::min(screen.x / GameData::design.width, screen.y / GameData::design.height);
    const rt::Point corner{(screen.x - GameData::design.width * scale) / 2,
                           (screen.y - GameData::design.height * scale) / 2};
    art().setScale(scale);
    art().setPosition(corner);
    art().setVisible(false);
    rt::Node& ground = child("ground");
    ground.setPosition({-corner.x / scale, -corner.y / scale});
    ground.setWidth(screen.x / scale);
    ground.setHeight(screen.y / scale);

    const auto night = std::make_shared<rt::Shape>(rt::Rect{0, 0, screen.x, screen.y}, rt::Color::rgb(0));
    addAt(night, 0);
    film_ = std::make_shared<rt::Node>();
    add(film_);
    // Who has seen it before need not wait.
    night->onTouch(rt::Touch::TAP, *this, [this] { burst(); });
    film_->setTouchable(false);
}

void RecallWindow::showHero(HeroVo& hero) {
    text("heroInfoMc.tf_name", hero.name());
    frame("heroInfoMc.typeMc", hero.group);
    frame("heroInfoMc.pinjiMc", hero.badgeFrame());
    frame("heroInfoMc.picContainer", hero.borderFrame());
    picture("heroInfoMc.picContainer.pic", hero.getImg());
    const std::pair<std::string_view, int> values[] = {{"lv", hero.level},
                                                       {"hp", hero.life},
                                                       {"atk", hero.attack},
                                                       {"def", hero.defence},
                                                       {"neili", hero.intelligence}};
    for (const auto& [field, value] : values) text("heroInfoMc.stats.tf_" + std::string(field), value);
    shine(clip("light"), hero.badgeFrame(), false);
}

void RecallWindow::showDestinies(const std::vector<HeroVo::Destiny>& destinies) {
    const int count = int(destinies.size()), look = count <= 2 ? 1 : count <= 4 ? 2 : 3;
    const std::string block = "heroInfoMc.yuan_mc.y_mc";
    frame(block, look);
    for (int i = 1; i <= look * 2; i++) {
        const std::string slot = block + ".y_" + std::to_string(i);
        show(slot, i <= count);
        if (i > count) continue;
        const HeroVo::Destiny& destiny = destinies[size_t(i - 1)];
        text(slot + ".tf_des", destiny.name).setColor(rt::Color::rgb(destiny.flag ? 0xffffff : 0x999999));
    }
}

void RecallWindow::shown() {
    if (DataUtil::needLowEffect()) return burst();
    const rt::Rect place = child("movie").boundsIn(*this);
    VideoManager& video = VideoManager::getInstance();
    video.setLayer(*film_);
    video.showMovie(film(), int(place.x), int(place.y), int(place.width), int(place.height),
                    [this] { burst(); });
}

void RecallWindow::hidden() {
    HeroData& heroes = HeroData::gi();
    heroes.extraSoulList.reset();
    if (!again_) heroes.callHeroFn = nullptr;
    VideoManager::getInstance().clear();
}

void RecallWindow::burst() {
    constexpr double seconds = 0.8, smallest = 0.1, largest = 10;
    if (light_) return;
    const double unit = art().scaleX();
    light_ = std::make_shared<rt::Clip>("call_light");
    light_->setPosition(GameData::gamesize * 0.5);
    light_->setScale(smallest * unit);
    light_->setAlpha(0);
    light_->setTouchable(false);
    add(light_);
    tween(*light_, seconds / 4).alpha(1);
    tween(*light_, seconds).scale(largest * unit).ease(rt::ease::expoInOut).done([this] { reveal(); });
}

/// The hero stands in the fading light; after a breath his seal is stamped.
void RecallWindow::reveal() {
    constexpr double fading = 0.8, sealed = 1.15, striking = 0.2;
    VideoManager::getInstance().clear();
    art().setVisible(true);
    const bool bonus = hasBonus();
    for (const auto button : {"btn_left", "btn_right"}) show(button, !bonus);

    arrive(child("heroInfoMc.plate"), fading * 0.6);
    arrive(child("heroInfoMc.tf_name"), fading * 0.6);
    land(child("heroInfoMc.typeMc"), fading);
    stamp(child("heroInfoMc.pinjiMc"), child("heroInfoMc"), sealed);
    after(sealed + striking, [] { SoundManager::getInstance().play("putequip"); });
    arrive(child("heroInfoMc.stats"), sealed + 0.3);
    arrive(child(isHero_ ? "heroInfoMc.yuan_mc" : "heroInfoMc.tf_shuoming"), sealed + 0.45);

    tween(*light_, fading).alpha(0).ease(rt::ease::quadIn).done([this] {
        light_->detach();
        if (!hasBonus()) offer();
    });
    if (bonus) after(sealed + 1, [this] { startBonus(); });
}

void RecallWindow::offer() {
    for (const auto button : {"btn_left", "btn_right"}) show(button);
    TutorialManager& tutorial = TutorialManager::gi();
    if (tutorial.tutorialMode) tutorial.tutorialTarget = child("btn_right").weak_from_this();
}

// ---- The bonus ----

void RecallWindow::startBonus() {
    constexpr double gap = 10, below = 20, rising = 0.4, breath = 0.1;
    const auto& souls = *HeroData::gi().extraSoulList;
    for (int i = 0; i < std::min(wheelSlots, int(souls.size())); i++)
        item(wheelSlot(i + 1), souls[size_t(i)].itemid);

    rt::Node &card = child("heroInfoMc"), &wheel = child("soulPanel");
    const double top = wheel.y() - gap - child("heroInfoMc.bg").height();
    for (const auto button : {"btn_left", "btn_right"})
        child(button).setY(wheel.y() + wheel.height() + below);
    tween(card, rising).y(top);
    after(rising, [this] {
        show("soulPanel");
        arrive(child("soulPanel"));
    });
    after(rising + breath, [this] { turnWheel(); });
}

void RecallWindow::turnWheel() {
    wheelMark_ = std::make_shared<rt::Clip>("xuanzhongkuang");
    wheelMark_->setTouchable(false);
    const auto mark = [this](int slot, double when) {
        after(when, [this, slot] { child(wheelSlot(slot)).add(wheelMark_); });
    };
    for (const Lap& lap : laps)
        for (int slot = lap.first; slot <= lap.last; slot++)
            mark(slot, lap.start + lap.step * (slot - lap.first));
    const int last = prize();
    for (int slot = 0; slot <= last; slot++) mark(slot + 1, lastLap + lastStep * slot);
    after(lastLap + lastStep * last + 0.4, [this] { showPrize(); });
}

void RecallWindow::showPrize() {
    const protocol::ItemRewardBase& won = (*HeroData::gi().extraSoulList)[size_t(prize())];
    const int hero = HeroData::getHidByGhostId(won.itemid), count = won.itemcnt;
    wheelMark_->detach();
    hide("soulPanel");
    show("extraSoul");
    item("extraSoul.hero", won.itemid);
    land(child("extraSoul.hero"));
    text("extraSoul.const_info", Locales::Get("招募活动奖励："));
    markup("extraSoul.tf_info",
           Locales::Get("inviteHeroReward",
                        {{"v1", HeroData::getHeroNameById(hero)},
                         {"v2", DataUtil::getQualityName(HeroData::getHeroQuailtyById(hero))},
                         {"v3", count == 1 ? "1" : "1+" + std::to_string(count - 1)}}));
    offer();
}

void RecallWindow::finish() {
    close();
    TutorialManager& tutorial = TutorialManager::gi();
    if (tutorial.tutorialMode) tutorial.doStep();
}
