/*
 * Plays the first eleven tutorial steps on one node laid over the screen. A picture step loads its
 * image, places it and types a line letter by letter; the end of the typing asks TutorialManager
 * for the next step, so timers and callbacks drive the sequence. Typing shares words_, typed_ and
 * typing_, the one timer that may run for it at a time. Picture changes share coming_, picture_
 * and pictureNumber_, which tells what asset is still to be released.
 */
#include "scenes/tutorial/TutorialStory.h"

#include "app/GameData.h"
#include "manager/AssetManager.h"
#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "module/BattleData.h"
#include "runtime/Clip.h"
#include "runtime/Looks.h"
#include "runtime/Shape.h"
#include "runtime/Tween.h"
#include "runtime/Utf8.h"
#include "scenes/battle/BattleScene.h"
#include "scenes/home/Shouye.h"
#include "scenes/tutorial/openingFight.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "window/home/LordWindows.h"
#include "window/tutorial/TutorialSelectHeroWindow.h"

namespace {

constexpr double letterTime = 0.05, fading = 0.5, reading = 0.5;
constexpr int mapStep = 10;
constexpr std::string_view groundPath = "tutorial/tutorial_bg.jpg";

rt::Point screen() { return GameData::gamesize; }
/// Where a page of this height begins that stands in the middle of the screen, with so many lines below it.
double topOf(double height, int lines) {
    // For a screen 1000 high, a picture of 400 and 2 lines at scale 1, the page is 400 + 92 high
    // and begins at (1000 - 492) / 2 = 254. A page taller than the screen begins at 0.
    constexpr double lineHeight = 46;
    return std::max(0.0, (screen().y - height - lines * lineHeight * GameData::scaleX) / 2);
}
std::string picturePath(int number) { return "tutorial/tutorial" + std::to_string(number) + ".png"; }
void release(std::string_view path) {
    AssetManager::getInstance().disposeAsset(GameData::assetURL + std::string(path));
}

}  // namespace

TutorialStory::TutorialStory() {
    name = "TutorialStory";
    ground_ = std::make_shared<rt::Shape>(rt::Rect{0, 0, screen().x, screen().y}, rt::Color::rgb(0x120806));
    add(ground_);
    AssetManager::getInstance().getAsset(groundPath, *ground_);
    beginText();
}

/// In a field of its own: a frame without time to paint the new words would show the old ones.
void TutorialStory::beginText() {
    if (text_) text_->detach();
    typed_ = 0;
    constexpr int size = 30;
    text_ = std::make_shared<rt::TextField>(
        rt::Rect{0, 0, screen().x * 0.8, 400},
        rt::TextFormat{.size = double(int(size * GameData::scaleX)), .leading = 8, .outlineWidth = 2});
    text_->setWrapping(true);
    text_->setTouchable(false);
    text_->setShadow(rt::Shadow{});
    add(text_);
}

void TutorialStory::run(int step) {
    switch (step) {
        case 1:
            prepare();
            return showPicture(1, 0, [this] { type(1, Words::more, 1); });
        case 2:
            return type(2, Words::more, 2);
        case 3:
            prepare();
            return showPicture(2, fading, [this] { type(3, Words::more, 1.8); });
        case 4:
            return showFight();
        case 5:
            // The fight is over, though its field stays below the window.
            BattleData::gi().reset();
            return openTutorialSelectHeroWindow(StarterHeroes::ofEdition());
        case 6:
            return showHome();
        case 7:
            prepare();
            return showPicture(3, 0, [this] { type(4, Words::anew, 2); });
        case 8:
            prepare();
            return showPicture(4, 1, [this] { type(5, Words::anew, 2); });
        case 9:
            return showMap();
        case 10:
            prepare();
            return showPicture(5, fading, [this] { type(7, Words::anew, 3); });
        case 11:
            return leave();
        default:
            return;
    }
}

// Brings the story back to full view at the start of a step. The fight step fades the node to 0
// and takes it off the display, so a later picture needs running tweens stopped, alpha restored
// and the node added again.
void TutorialStory::prepare() {
    rt::stopTweens(*this);
    setAlpha(1);
    TutorialManager::gi().getLayer().add(shared_from_this());
}

// ---- Pictures ----

/// The next picture takes the place of the last one; a story without its picture goes on all the same.
void TutorialStory::showPicture(int number, double seconds, Action then) {
    coming_ = std::make_shared<rt::Node>();
    // Serves a loaded picture and a missing one alike. With seconds above 0 the words start after
    // `reading`, not after the fade: step 8 fades for 1 second, and its typing begins at 0.5.
    const auto come = [this, number, seconds, then = std::move(then)] {
        placePicture(number, seconds);
        seconds > 0 ? void(rt::after(*this, reading, then)) : then();
    };
    AssetManager::getInstance().getAsset(picturePath(number), *coming_, come, {.missing = come});
}

void TutorialStory::placePicture(int number, double seconds) {
    if (picture_) picture_->detach();
    if (pictureNumber_) release(picturePath(pictureNumber_));
    pictureNumber_ = number;
    // The new node joins the display only now that loading is over, and the move leaves coming_
    // empty for the next picture.
    picture_ = std::move(coming_);
    // A picture that failed to load may have no width, which must not become a divisor.
    if (picture_->width() > 0) picture_->setScale(screen().x / picture_->width());
    // The first two share one growing text.
    picture_->setY(std::max(screen().y * 0.1, topOf(picture_->height(), number <= 2 ? 7 : 3)));
    addAt(picture_, indexOf(*text_));
    if (seconds <= 0) return;
    picture_->setAlpha(0);
    tween(*picture_, seconds).alpha(1);
}

// ---- Words ----

void TutorialStory::type(int number, Words words, double pause) {
    // With a picture ending at 600 on a screen 1000 high the words begin at 600; with no picture,
    // or one ending above 400, at 400.
    const double below = picture_ && picture_->height() > 0 ? picture_->y() + picture_->height() : 0;
    typeAt({screen().x * 0.1, std::max(below, screen().y * 0.4)}, number, words, pause);
}

void TutorialStory::typeAt(rt::Point place, int number, Words words, double pause) {
    const std::string line = Locales::Get(numbered("tutorial_txt_", number));
    if (words == Words::anew) beginText();
    // With Words::more typed_ keeps its value, so the lines already shown stay and only the new
    // one is typed.
    words_ = words == Words::anew ? line : text_->text() + "\n" + line;
    text_->setText(words_.substr(0, typed_));
    text_->setPosition(place);
    // A timer left from the line before would type along with this one and could ask for the next
    // step twice.
    rt::Clock::gi().cancel(typing_);
    typeOn(pause);
}

void TutorialStory::typeOn(double pause) {
    if (typed_ < words_.size()) {
        // Moves on by a whole UTF-8 character, since a cut inside one would show broken text: a
        // common Chinese character takes typed_ 3 bytes further.
        typed_ = rt::utf8::next(words_, typed_);
        text_->setText(words_.substr(0, typed_));
        text_->setHeight(text_->textHeight() + 20);
        typing_ = rt::after(*this, letterTime, [this, pause] { typeOn(pause); });
        return;
    }
    // The map stays for its own time.
    if (TutorialManager::gi().getStep() == mapStep) return;
    typing_ = rt::after(*this, pause, [] { TutorialManager::gi().doStep(); });
}

// ---- The fight ----

/// The story fades away over the field on which the fight is under way.
void TutorialStory::showFight() {
    prepare();
    BattleData::gi().setBattleReport(openingFight(StarterHeroes::ofEdition()), {.scripted = true});
    tween(*this, fading).alpha(0).done([this] {
        detach();
        if (picture_) picture_->removeAll();
        // Leaves pictureNumber_ at 0, so that the next placePicture() does not release the same
        // file again.
        if (pictureNumber_) release(picturePath(std::exchange(pictureNumber_, 0)));
        if (BattleScene* scene = ScenesManager::gi().current<BattleScene>()) scene->startBattle();
    });
}

void TutorialStory::showHome() {
    prepare();
    if (picture_) picture_->detach();
    picture_.reset();
    ScenesManager::gi().addScene<Shouye>();
    typeAt({screen().x * 0.1, screen().y * 0.4}, 8, Words::anew, 4);
}

// ---- The map ----

void TutorialStory::showMap() {
    tween(*text_, fading).alpha(0);
    if (picture_) tween(*picture_, fading).alpha(0);
    rt::after(*this, fading, [this] { fillMap(); });
}

/// One after the other, those who want the land show up on it.
void TutorialStory::fillMap() {
    constexpr double staying = 5, rise = 50;
    constexpr int heroes = 5;
    const auto map = std::make_shared<rt::Clip>("jiaoxue_movieMap");
    map->name = "map";
    map->setScale(screen().x / map->width());
    for (int i = 1; i <= heroes; i++) {
        rt::Node& hero = map->child(numbered("hero", i));
        hero.setVisible(false);
        // The delays run from 1.5 to 3.5 seconds, and each hero takes 0.5 to rise by 50 into its
        // own place, so the last one stands at 4, a second before the map goes.
        rt::after(hero, 1 + 0.5 * i, [&hero] {
            const double y = hero.y();
            hero.setVisible(true);
            hero.setAlpha(0);
            hero.setY(y + rise);
            tween(hero, 0.5).y(y).alpha(1).ease(rt::ease::quadOut);
        });
    }
    map_ = map;
    map->setY(topOf(map->height(), 2));
    addAt(map, indexOf(*text_));
    map->setAlpha(0);
    tween(*map, fading).alpha(1);
    typeAt({screen().x * 0.1, map->y() + map->height()}, 6, Words::anew, 0);
    rt::after(*this, staying, [this] {
        rt::Clock::gi().cancel(typing_);
        map_->detach();
        map_.reset();
        text_->setText("");
        TutorialManager::gi().doStep();
    });
}

// ---- The end ----

void TutorialStory::leave() {
    tween(*this, fading).alpha(0);
    // The timer is registered on TutorialManager and `kept` holds a shared pointer, because the
    // script drops its own pointer right after this step and the story must last until it has
    // faded. The rename window opens once the story is off the display.
    rt::after(TutorialManager::gi(), fading, [this, kept = shared_from_this()] {
        detach();
        if (pictureNumber_) release(picturePath(std::exchange(pictureNumber_, 0)));
        release(groundPath);
        openRename();
    });
}
