/*
 * Edits the line-up in two modes: moving heroes by dragging them, or replacing one by tapping him.
 * Changes go into the arrangement held by HeroData, and save() sends them, while hiding the window
 * discards what was not saved. A press on a hero installs stage listeners; move() lifts a copy of
 * the card once the finger has gone far enough, aim() marks the place below it, and drop()
 * switches the heroes or sends the card back. update() redraws all places from HeroData, so the
 * cells hold no state of their own.
 */
#include "scenes/formation/ArrangeSetting.h"

#include "commonUI/equip/showcase.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "module/ArrangeSettingData.h"
#include "runtime/Stage.h"
#include "scenes/formation/ZhenXing.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"

namespace {

// The values are frame numbers of a place, which count from 1.
enum Look { FREE = 1, TAKEN, CLOSED };
/// A finger that moves as far drags.
constexpr double dragOffset = 10;
// The scale of the card under the finger, and the opacity of the one that stays in its place.
constexpr double lifted = 0.7, leftBehind = 0.35;

std::string cell(int position) { return numbered("hero", position); }

void showCard(rt::Clip& card, const HeroVo& hero) {
    card.gotoFrame(hero.borderFrame());
    card.child<rt::Clip>("pinji").gotoFrame(hero.badgeFrame());
    card.child<rt::TextField>("tf_name").setText(hero.name());
    card.child<rt::TextField>("tf_lv").setText(std::to_string(hero.level));
    showPicture(card.child("pic"), hero.getIcon());
}

/// The card is as high as its place allows.
void fitCard(rt::Node& card, rt::Size room) {
    constexpr rt::Size drawn{112, 150};
    constexpr double margin = 7;
    // A room 164 high leaves 150 between the margins, so the scale is 1; a room 120 wide then puts
    // the card at x = 4.
    const double scale = (room.height - 2 * margin) / drawn.height;
    card.setScale(scale);
    card.setPosition({(room.width - drawn.width * scale) / 2, margin});
}

}  // namespace

ArrangeSetting::ArrangeSetting(ZhenXing& scene) : Window("zhenrong_genghuan_ui"), scene_(scene) {
    name = "ArrangeSetting";
    grow(spareHeight());
    tab("btn_remove", Locales::Get("移位"), [this] {
        replacing_ = false;
        showMode();
    });
    tab("btn_change", Locales::Get("换将"), [this] {
        // open_ remembers that the player picked this mode himself, so setSelect(false) does not
        // leave it. The close button clears it, but replace() does not, so the editor comes back
        // in the same mode after a hero was chosen.
        replacing_ = open_ = true;
        HeroData::gi().resumeArrage();
        showMode();
    });
    button("btn_ok", Locales::Get("保存"), [this] { save(); });
    button("btn_cancel", Locales::Get("重置"), [] { HeroData::gi().resumeArrage(); });
    button("btn_close", [this] {
        replacing_ = open_ = false;
        close();
        scene_.showInfoTab();
    });
    for (int position = 1; position <= FormationPlace::COUNT; position++) {
        clip(cell(position)).onTouch(rt::Touch::PRESS, *this, [this, position](rt::Touch& touch) {
            press(position, touch.position);
        });
        tap(cell(position), [this, position] { tapped(position); });
    }
}

/// On a taller screen the places grow, and the enemy comes into sight above them.
void ArrangeSetting::grow(double longer) {
    constexpr double share = 0.38, tallestEnemy = 168, tallestRow = 60, band = 32;
    constexpr int columns = 3;
    // With 300 to spare the enemy gets 114 and each row 38, 228 in all. From about 474 on both
    // stop growing, at 168 and 60.
    const double enemy = std::min(longer * share, tallestEnemy),
                 row = std::min(longer * share / 3, tallestRow);
    cropScenery(child("enemy.scenery"), band + enemy);
    shift(*this, "map", 0, enemy);
    drawOut(*this, "map", 0, 3 * row);
    for (int position = 1; position <= FormationPlace::COUNT; position++) {
        // Whole-number division gives the row: places 1 to 3 are in row 0, 4 to 6 in row 1. Each
        // place moves down by the growth of the rows above it.
        shift(*this, cell(position), 0, enemy + row * ((position - 1) / columns));
        drawOut(*this, cell(position), 0, row);
    }
    // The half keeps the label in the middle of its heightened row.
    for (int rank = 1; rank <= 3; rank++) shift(*this, numbered("rank", rank), 0, enemy + row * (rank - 0.5));
    // fitCard() reads this size, so it must grow with the places. It is added to, so a second run
    // would count the row twice.
    placeSize_.height += row;
    drawOut(*this, "mark", 0, row);
    taller_ = enemy + 3 * row;
    drawOut(*this, "rim", 0, taller_);
    for (const auto part : {"btn_ok", "btn_cancel"}) shift(*this, part, 0, taller_);
}

void ArrangeSetting::shown() {
    HeroData::gi().on(HeroData::ARRANGE_RESUMED, visit(), [this] {
        // A card still in the air must go first, because the arrangement it was lifted from has
        // just been reset.
        endPress();
        if (onStage()) update();
    });
}

void ArrangeSetting::hidden() {
    endPress();
    // What was moved and not saved is forgotten, whatever closed the editor.
    HeroData::gi().resumeArrage();
}

// ---- What it shows ----

void ArrangeSetting::setSelect(bool replacing) {
    // A request to move heroes does not override a replacing mode that the player opened himself.
    replacing_ = replacing || open_;
    showMode();
}

void ArrangeSetting::showMode() {
    constexpr std::string_view tabs[] = {"btn_remove", "btn_change"};
    chooseTab(*this, tabs, replacing_);
    // Without its buttons the window is shorter.
    constexpr double withButtons = 752, without = 656;
    // With taller_ at 228 the ground is 980 high when moving and 884 when replacing.
    child("ground").setHeight((replacing_ ? without : withButtons) + taller_);
    show("btn_ok", !replacing_);
    show("btn_cancel", !replacing_);
    text("tf_info", Locales::Get(replacing_ ? "点击武将头像，更换上阵武将" : "排列武将阵型，可进行拖拽操作"));
    update();
}

// Uses find() so that asking about an empty place does not add an entry. Null means that nobody
// stands there.
HeroPtr ArrangeSetting::heroAt(int position) const {
    const auto& field = HeroData::gi().arrangeData();
    const auto found = field.find(position);
    return found == field.end() ? nullptr : HeroData::gi().getHeroById(found->second);
}

bool ArrangeSetting::isOpenPlace(int position) const {
    const std::vector<int>& open = HeroData::gi().arrangeSetting;
    // Places count from 1 and the list from 0. A place beyond the end of the list is closed, as is
    // one with a value other than 1.
    return position >= 1 && position <= int(open.size()) && open[size_t(position - 1)] == 1;
}

void ArrangeSetting::update() {
    UIManager::gi().hideSimpleUserInfo();
    hide("mark");
    for (int position = 1; position <= FormationPlace::COUNT; position++) showPlace(position);
}

void ArrangeSetting::showPlace(int position) {
    rt::Clip& place = clip(cell(position));
    // lift() fades the place a hero is taken from; this brings it back.
    place.setAlpha(1);
    const HeroPtr hero = heroAt(position);
    const bool open = isOpenPlace(position);
    // A hero who stands on a closed place can still be moved off it.
    if (hero) {
        place.gotoFrame(TAKEN);
        fitCard(place.child("pic"), placeSize_);
        return showCard(place.child<rt::Clip>("pic"), *hero);
    }
    // When replacing, an empty open place cannot be used either, so it gets the closed look, but
    // without lock or level.
    place.gotoFrame(open && !replacing_ ? FREE : CLOSED);
    if (open && !replacing_) return;
    const int level = ArrangeSettingData::gi().getLevelByPos(position);
    place.child("lock").setVisible(!open);
    place.child<rt::TextField>("tf_open").setText(open ? "" : Locales::Get("levelOpens", {{"v1", level}}));
}

// ---- Taps and buttons ----

void ArrangeSetting::tapped(int position) {
    // dragging_ stays set after the drop until the next press, so a tap that follows a drag is not
    // taken for a choice.
    if (dragging_) return;
    if (const HeroPtr hero = heroAt(position))
        return replacing_ ? replace(*hero, position) : openInfoWindow(hero, ONE_BTN, InfoUse::look);
    if (replacing_ || isOpenPlace(position)) return;
    const int level = ArrangeSettingData::gi().getLevelByPos(position);
    showTip("unlockLevel", {{"v1", level}});
}

void ArrangeSetting::replace(const HeroVo& hero, int position) {
    HeroData& heroes = HeroData::gi();
    heroes.currentArrange = position;
    const HeroData::Heroes team = heroes.getTeam();
    const auto page = std::ranges::find(team, hero.id, &HeroVo::id);
    // The page is the hero's index in the team, which need not be his position on the field.
    if (page != team.end()) ViewManager::gi().setArrangePage(int(page - team.begin()));
    if (heroes.notInTeam().empty())
        showTip("没有可以上阵的武将");
    else
        scene_.showSelectTab();
    close();
}

void ArrangeSetting::save() {
    scene_.awaitSaving();
    HeroData& heroes = HeroData::gi();
    heroes.forceUpdate = true;
    // Must be sent before close(), since hiding the window resets the arrangement to the saved
    // one.
    WebManager::gi().changeArrangeRole();
    heroes.currentArrange = 0;
    close();
}

// ---- Moving a hero ----

void ArrangeSetting::press(int position, rt::Point finger) {
    // Clears what an earlier press may have left, so that listeners and dragged cards do not pile
    // up.
    endPress();
    dragging_ = false;
    if (replacing_ || !heroAt(position)) return;
    pressedHero_ = heroAt(position);
    from_ = position;
    pressed_ = finger;
    rt::Stage& stage = rt::Stage::gi();
    // Listens on the stage, because the finger soon leaves the place where it went down.
    stage.onTouch(
        rt::Touch::MOVE, *this, [this](rt::Touch& touch) { move(touch.position); }, rt::Touch::capture);
    stage.onTouch(
        rt::Touch::RELEASE, *this,
        [this](rt::Touch& touch) {
            // Only a drag swallows the release; a plain tap must still reach the place.
            if (dragging_) touch.stop();
            drop();
        },
        rt::Touch::capture);
}

void ArrangeSetting::endPress() {
    rt::Stage::gi().offTouch(rt::Touch::MOVE, *this, rt::Touch::capture);
    // Safe bookkeeping for drop() depends on this: it also clears from_ and target_, so they must
    // be read beforehand.
    rt::Stage::gi().offTouch(rt::Touch::RELEASE, *this, rt::Touch::capture);
    if (const auto card = std::exchange(dragged_, nullptr)) card->detach();
    from_ = target_ = 0;
}

void ArrangeSetting::move(rt::Point finger) {
    const rt::Point way = finger - pressed_;
    // The longer axis counts: (6, 9) is still a tap, (10, 0) is a drag. Once a drag has begun,
    // coming back near the start does not end it.
    if (!dragging_ && std::max(std::abs(way.x), std::abs(way.y)) < dragOffset) return;
    if (!std::exchange(dragging_, true)) lift();
    // The finger comes in stage coordinates, while the card is placed in those of art(); half its
    // size is taken off to centre it under the finger.
    const rt::Point at = art().fromStage(finger);
    const rt::Size size{dragged_->width(), dragged_->height()};
    dragged_->setPosition({at.x - size.width / 2, at.y - size.height / 2});
    aim(placeAt(finger));
}

void ArrangeSetting::lift() {
    dragged_ = std::make_shared<rt::Clip>("heroDragItem");
    showCard(dragged_->child<rt::Clip>("card"), *pressedHero_);
    // Otherwise the card, lying under the finger, could catch the touches itself.
    dragged_->setTouchable(false);
    dragged_->setScale(lifted);
    art().add(dragged_);
    arrive(*dragged_);
    clip(cell(from_)).setAlpha(leftBehind);
}

int ArrangeSetting::placeAt(rt::Point finger) const {
    for (int position = 1; position <= FormationPlace::COUNT; position++) {
        const rt::Clip& place = clip(cell(position));
        // Closed places are passed over, so a hero can leave one but not be dropped on one. 0
        // means no place.
        if (isOpenPlace(position) && place.bounds().contains(place.fromStage(finger))) return position;
    }
    return 0;
}

void ArrangeSetting::aim(int position) {
    // Stores the new target and compares it with the old one, so the mark changes only when the
    // finger reaches another place.
    if (position == std::exchange(target_, position)) return;
    show("mark", position != 0);
    if (position) child("mark").setPosition(child(cell(position)).position());
}

void ArrangeSetting::drop() {
    const int from = from_, target = target_;
    // Taken out before endPress(), which would detach the card and leave nothing to fly back.
    const auto card = std::exchange(dragged_, nullptr);
    endPress();
    // Without a card the finger never went far enough, and the press is left to tapped().
    if (!card) return;
    if (target) {
        card->detach();
        HeroData::gi().switchHeroByPos(pressedHero_->id, target);
        update();
        for (const int moved : {from, target}) arrive(child(cell(moved)));
        return;
    }
    // It flies back to where it came from.
    hide("mark");
    const rt::Point home = child(cell(from)).position();
    tween(*card, 0.18)
        .x(home.x)
        .y(home.y)
        .scale(child(cell(from)).width() / card->bounds().width)
        .ease(rt::ease::quadOut)
        .done([this, &card = *card] {
            // The flying copy is removed first; the redraw then gives the faded original its full
            // opacity again.
            card.detach();
            update();
        });
}
