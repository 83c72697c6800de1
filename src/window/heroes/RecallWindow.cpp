/*
 * Plays a film, lets a light burst over it, uncovers the hero behind the light and, if there is a
 * bonus, runs a frame over a wheel of souls before the buttons come. The constructor fills in the
 * hero while the art is still invisible; shown() starts the chain of burst() and reveal(), in
 * which timers and tween endings call the next step. An empty wheel_ means no bonus and leads
 * straight to offer(); otherwise startBonus(), turnWheel() and showPrize() come first. The call to
 * repeat lives in Shop::callHeroFn, outside the window, and hidden() ends it unless again_ is set.
 */
#include "window/heroes/RecallWindow.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "commonUI/heroes/showPortrait.h"
#include "manager/TutorialManager.h"
#include "manager/VideoManager.h"
#include "manager/WindowManager.h"
#include "module/HeroData.h"
#include "runtime/Files.h"
#include "scenes/heroes/Dizi.h"
#include "scenes/shop/Shop.h"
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
// Each start is the previous start plus its steps: 0 + 6 × 0.03 = 0.18, then 0.18 + 6 × 0.05 =
// 0.48. Whoever changes a step has to move all later starts and lastLap too, or the frame jumps
// back and forth.
constexpr Lap laps[] = {{0, 0.03, 1, 6}, {0.18, 0.05, 1, 6}, {0.48, 0.05, 1, 3}, {0.63, 0.1, 4, 6}};
constexpr double lastLap = 0.93, lastStep = 0.2;

// The edition's own film is used only if its file is there; otherwise the common one plays.
std::string film() {
    const std::string own = "assets/twVideo/zhao.flv";
    const bool taiwan = GameData::dc->platformName() == PlatAdapt::FBTW;
    return taiwan && rt::Files::exists(own) ? own : "assets/video/zhao.flv";
}

// Slots count from 1, while wheel_ and prize_ count from 0.
std::string wheelSlot(int slot) { return numbered("soulPanel.hero", slot); }

}  // namespace

void openRecallWindow(const HeroPtr& hero, bool isHero, int count) {
    WindowManager& windows = WindowManager::gi();
    windows.showWaiting();
    const double wait = GameData::getDeviceCode() == "ios" && !DataUtil::needLowEffect() ? 1 : 0;
    // The window is made before the wait, not after it: the bonus is read from HeroData at the
    // time of the call, and `hero` is a reference that need not last until the timer runs.
    rt::after(windows, wait, [&windows, window = std::make_shared<RecallWindow>(hero, isHero, count)] {
        windows.hideWaiting();
        windows.addDirect(window);
    });
}

RecallWindow::RecallWindow(const HeroPtr& hero, bool isHero, int count)
    : Presentation("dizi_zhaomu", "heroInfoMc"), isHero_(isHero), film_(std::make_shared<rt::Node>()) {
    name = "RecallWindow";
    // Until the light opens there is only the film.
    art().setVisible(false);
    add(film_);
    takeBonus();
    showHero(*hero);
    show("heroInfoMc.tf_shuoming", !isHero);
    text("heroInfoMc.tf_shuoming", Locales::Get("getGhost", {{"v1", count}}));
    show("heroInfoMc.yuan_mc", isHero);
    if (isHero) showDestinies(*this, "heroInfoMc.yuan_mc.y_mc", *hero);
    hide("soulPanel");
    hide("extraSoul");

    button("btn_right", Locales::Get("关闭"), [this] { close(); });
    TutorialManager::gi().offer(Aim::newHeroClose, &child("btn_right"));
    if (Shop::callHeroFn.get())
        button("btn_left", Locales::Get("继续征召"), [this] {
            // Copied before close(), so that the call outlasts whatever closing does to the stored
            // one.
            const Action call = Shop::callHeroFn.get();
            // Has to be set before close(), since hidden() reads it and would otherwise end the
            // call that is about to be repeated.
            again_ = true;
            close();
            if (call) call();
        });
    else
        button("btn_left", Locales::Get("武将列表"), [this] {
            close();
            Dizi::openOn(!isHero_);
        });
}

/// A prize that is not on the wheel is not announced.
void RecallWindow::takeBonus() {
    const HeroData& heroes = HeroData::gi();
    if (!heroes.extraSoulList || TutorialManager::gi().tutorialMode) return;
    const auto& souls = *heroes.extraSoulList;
    const int slots = std::min(wheelSlots, int(souls.size()));
    // The prize counts from 0. With eight souls and a prize of 6 there are six slots, so the wheel
    // stays empty and the window goes on as if there were no bonus.
    if (heroes.extraSoulRand < 0 || heroes.extraSoulRand >= slots) return;
    wheel_.assign(souls.begin(), souls.begin() + slots);
    prize_ = heroes.extraSoulRand;
}

void RecallWindow::showHero(const HeroVo& hero) {
    present(hero, hero.borderFrame(), hero.badgeFrame());
    frame("heroInfoMc.portrait.typeMc", hero.group);
    const std::pair<std::string_view, int> values[] = {{"lv", hero.level},
                                                       {"hp", hero.totalLife()},
                                                       {"atk", hero.totalAttack()},
                                                       {"def", hero.totalDefence()},
                                                       {"neili", hero.intelligence}};
    for (const auto& [field, value] : values) text("heroInfoMc.stats.tf_" + std::string(field), value);
}

void RecallWindow::shown() {
    // Devices with low effects skip the film and begin with the light.
    if (DataUtil::needLowEffect()) return burst();
    const rt::Rect place = child("movie").boundsIn(*this);
    VideoManager& video = VideoManager::getInstance();
    video.setLayer(*film_);
    // Both the end of the film and its removal by another window lead to burst(), so the hero
    // appears either way.
    video.showMovie(film(), int(place.x), int(place.y), int(place.width), int(place.height),
                    [this] { burst(); });
    // One film plays at a time: a later window takes this one away.
    for (const auto& playing : film_->children())
        playing->on(LEFT, *this, [this] { after(0, [this] { burst(); }); });
}

void RecallWindow::endFilm() {
    // The player of films is shared. Without this check a window whose film is gone could clear
    // the film of another one.
    if (film_->childCount() > 0) VideoManager::getInstance().clear();
}

void RecallWindow::hidden() {
    if (!again_) Shop::callHeroFn.end();
    endFilm();
}

void RecallWindow::burst() {
    constexpr double seconds = 0.8, smallest = 0.1, largest = 10;
    // Several events can lead here, and clearing the film in reveal() may be one of them; only the
    // first starts the light.
    if (light_) return;
    // The light is added to the window and not to the art, so it has to take over the art's scale:
    // at 0.5 it grows from 0.05 to 5.
    const double unit = art().scaleX();
    light_ = std::make_shared<rt::Clip>("RecallWindow_lightClass");
    light_->setPosition(GameData::gamesize * 0.5);
    light_->setScale(smallest * unit);
    light_->setAlpha(0);
    light_->setTouchable(false);
    add(light_);
    tween(*light_, seconds / 4).alpha(1);
    tween(*light_, seconds).scale(largest * unit).ease(rt::ease::expoInOut).done([this] { reveal(); });
}

/// The hero stands in the fading light.
void RecallWindow::reveal() {
    constexpr double fading = 0.8;
    // The film goes and the hero comes while the light is at its largest, which covers the change.
    endFilm();
    art().setVisible(true);
    // With a bonus to come the buttons stay hidden until showPrize() calls offer(), so the player
    // can't leave in the middle of the wheel by them.
    for (const auto button : {"btn_left", "btn_right"}) show(button, wheel_.empty());
    land(child("heroInfoMc.portrait.typeMc"), fading / 2);
    enter(isHero_ ? "yuan_mc" : "tf_shuoming");
    tween(*light_, fading).alpha(0).ease(rt::ease::quadIn).done([this] {
        // Only taken off the screen: light_ stays set, so that a late call of burst() still does
        // nothing.
        light_->detach();
        wheel_.empty() ? offer() : startBonus();
    });
}

void RecallWindow::offer() {
    for (const auto button : {"btn_left", "btn_right"}) show(button);
}

// ---- The bonus ----

void RecallWindow::startBonus() {
    constexpr double rising = 0.4, breath = 0.1;
    for (size_t i = 0; i < wheel_.size(); i++) item(wheelSlot(int(i) + 1), wheel_[i].itemid);
    // Needs a filled wheel_, which reveal() has checked before coming here.
    fillPrize();
    show("soulPanel");
    arrive(child("soulPanel"));
    // The hero moves up to make room: with the panel at 600 and a ground 450 high, to 150.
    tween(child("heroInfoMc"), rising).y(child("soulPanel").y() - child("heroInfoMc.bg").height());
    after(rising + breath, [this] { turnWheel(); });
}

void RecallWindow::turnWheel() {
    show("extraSoul");
    arrive(child("extraSoul"));
    wheelMark_ = std::make_shared<rt::Clip>("xuanzhongkuang");
    wheelMark_->setTouchable(false);
    // One clip serves for all slots and is handed from one to the next. The marks are all timed
    // from now, not from each other.
    const auto mark = [this](int slot, double when) {
        after(when, [this, slot] { child(wheelSlot(slot)).add(wheelMark_); });
    };
    for (const Lap& lap : laps)
        for (int slot = lap.first; slot <= lap.last; slot++)
            mark(slot, lap.start + lap.step * (slot - lap.first));
    for (int slot = 0; slot <= prize_; slot++) mark(slot + 1, lastLap + lastStep * slot);
    // A prize_ of 2 is slot 3: the last lap marks slots 1 to 3 at 0.93, 1.13 and 1.33 seconds, and
    // the prize is shown at 1.73.
    after(lastLap + lastStep * prize_ + 0.4, [this] { showPrize(); });
}

void RecallWindow::fillPrize() {
    const protocol::ItemRewardBase& won = wheel_[size_t(prize_)];
    // More than one soul is written as one and the extra ones: 3 becomes "1+2".
    const int hero = HeroData::getHidByGhostId(won.itemid), count = won.itemcnt;
    item("extraSoul.hero", won.itemid);
    text("extraSoul.const_info", Locales::Get("招募活动奖励："));
    markup("extraSoul.tf_info",
           Locales::Get("inviteHeroReward",
                        {{"v1", HeroData::getHeroNameById(hero)},
                         {"v2", DataUtil::getQualityName(HeroData::getHeroQuailtyById(hero))},
                         {"v3", count == 1 ? "1" : "1+" + std::to_string(count - 1)}}));
}

/// The prize loses its cover and takes the place of the wheel, which leaves its own to the buttons.
void RecallWindow::showPrize() {
    // The frame hangs on the slot it stopped at, inside the panel that is hidden next.
    wheelMark_->detach();
    hide("soulPanel");
    hide("extraSoul.cover");
    tween(child("extraSoul"), 0.2).y(child("soulPanel").y()).ease(rt::ease::quadOut);
    land(child("extraSoul.hero"));
    offer();
}
