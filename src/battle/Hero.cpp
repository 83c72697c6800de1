/*
 * Shows one fighter as a card with portrait, life strip and damage marks, and plays its blows and
 * wounds. attack, castSkill and byCastSkill return a length in seconds at once, while tweens and
 * timers do the visible work later. Hits arrive in hurt, which changes curHp_ immediately;
 * setHpBar then redraws the life, sometimes only after the wound clip, and at zero leads through
 * fall to stampFallen. Clips and marks are added to the parent rather than to the hero, so a hero
 * must have been placed in one before it acts.
 */
#include "battle/Hero.h"

#include "app/GameData.h"
#include "manager/AssetManager.h"
#include "manager/MovieManager.h"
#include "manager/SoundManager.h"
#include "module/BattleData.h"
#include "module/HeroData.h"
#include "module/SkillData.h"
#include "module/header/HeroHeader.h"
#include "runtime/Shape.h"
#include "runtime/TextField.h"
#include "runtime/Tween.h"
#include "util/Chance.h"
#include "util/ConfigData.h"
#include "util/DataUtil.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"

namespace {

constexpr double cell = 112, swingAngle = -20, lungeWay = 20;
constexpr double speed = BattleData::replaySpeed;
/// Drawn digits are large; this is how they stand on a card.
constexpr double markSize = 0.62;
constexpr rt::Color fallen = rt::Color::rgb(0x8a8078);

/// At rest a long number keeps clear of its neighbour's.
double markScale(double width) {
    // Dividing by `rest` allows for the 1.2 at which popMarks lets the marks settle. A number 200
    // wide gets 128 / 1.2 / 200 = 0.533 and rests at 128; one 100 wide keeps markSize.
    constexpr double room = 128, rest = 1.2;
    return std::min(markSize, room / rest / width) * GameData::scaleX;
}

std::string ofType(std::string_view name, int type) {
    return numbered(name, type >= 1 && type <= 4 ? type : 1);
}

/// Of the card's frame: 1 to 4 by quality, 5 a god.
int frameOf(const Fight::Member& member, bool attacker) {
    // An attacker's god state comes from the player's own heroes, and an id not found there counts
    // as no god; a defender's comes with the fight data.
    const HeroPtr own = attacker ? HeroData::gi().getHeroById(member.id) : nullptr;
    if (attacker ? own && own->isGod() : member.shen) return 5;
    const int quality = ConfigData::table(ConfigData::HERO_TXT).row(member.id).number(HeroHeader::quality);
    return quality > 5 ? 4 : quality;
}

/// The name rises to the card's lower edge, the life strip goes to its upper one.
void drawStripsIn(rt::Clip& card) {
    const auto move = [&card](std::initializer_list<const char*> parts, double way) {
        for (const auto part : parts) card.child(part).setY(card.child(part).y() + way);
    };
    const rt::Node& plate = card.child("plate");
    // The card's origin is its lower left corner and y is negative above it. This shift puts the
    // plate's lower edge at 0, and the name moves by the same amount.
    move({"plate", "tf_name"}, -plate.y() - plate.height());
    move({"trough", "trail", "life"}, -cell - card.child("trough").y());
    card.child("foot").setVisible(false);
}

void addMark(rt::Node& row, const std::shared_ptr<rt::Node>& mark, double closer = 0) {
    // Each mark starts where the row ends so far, less `closer`; the first starts at 0.
    mark->setX(row.childCount() ? row.bounds().right() - closer : 0);
    row.add(mark);
}

void addMark(rt::Node& row, std::string_view symbol) {
    const auto mark = std::make_shared<rt::Clip>(symbol);
    MoviClipUtil::goToPlatFormFrame(*mark);
    addMark(row, mark);
}

}  // namespace

rt::Size Hero::size() { return {cell * GameData::scaleX, cell * GameData::scaleX}; }

double Hero::overhang() {
    constexpr double strip = 20, roomForStrips = 920;
    // At scale 1 a screen 920 high or more leaves 20 below the card for the strips. On a lower one
    // it is 0, which makes drawCard move them onto the card.
    return GameData::gamesize.y < roomForStrips * GameData::scaleX ? 0 : strip * GameData::scaleX;
}

Hero::Hero(const Fight::Member& member, bool attacker)
    : data_(member), attacker_(attacker), curHp_(member.curHp.value_or(member.hp)) {
    drawCard();
    // Must exist before setHpBar: a hero that starts with no life goes through fall to
    // stampFallen, which reads marks_.
    marks_ = std::make_shared<rt::Node>();
    marks_->setTouchable(false);
    setHpBar();
}

// ---- The card ----

void Hero::drawCard() {
    card_ = std::make_shared<rt::Clip>("battleHeroBg");
    card_->setScale(GameData::scaleX);
    card_->setY(size().height);
    add(card_);
    card_->child<rt::Clip>("qualityMc").gotoFrame(frameOf(data_, attacker_));
    for (const auto part : {"life", "plate"}) card_->child<rt::Clip>(part).gotoFrame(attacker_ ? 1 : 2);
    card_->child<rt::TextField>("tf_name").setText(HeroData::getHeroNameById(data_.id));
    if (overhang() == 0) drawStripsIn(*card_);
    const std::string icon = HeroData::getIconUrlById(data_.id);
    AssetManager& assets = AssetManager::getInstance();
    assets.getAsset(icon, card_->child("pic"));
    // The coloured portrait lies over the dark one, as high as the life that is left.
    assets.getAsset(icon, card_->child("hpBar.colored"));
    rt::Node& mask = card_->child("hpBarMask");
    // Starts with the coloured portrait fully shown, which is how it stays where setHpBar returns
    // early.
    mask.setY(-mask.height());
    card_->child("hpBar").setMask(mask.shared_from_this());
    // The name can be read through every hit.
    flash_ = std::make_shared<rt::Shape>(rt::Rect{0, -cell, cell, cell}, rt::Color::rgb(0xff2a10));
    flash_->setVisible(false);
    card_->addAt(flash_, card_->indexOf(card_->child("plate")));
}

void Hero::setHpBar() {
    // The defenders in a world boss fight show no loss of life and never reach fall.
    if (BattleData::gi().terms().isWorldBoss && !attacker_) return;
    curHp_ = std::max<std::int64_t>(0, curHp_);
    // With 300 of 1200 left the part is 0.25, and the mask uncovers the lowest quarter of the
    // portrait. The lower bound of 1 avoids a division by zero, and healing beyond hp still draws
    // as full.
    const double part = std::min(1.0, double(curHp_) / std::max(1.0, double(data_.hp)));
    rt::Node& mask = card_->child("hpBarMask");
    mask.setY(-mask.height() * part);
    drainBar(part);
    // deadIcon_ is set by fall, so further hits on a fallen hero do not add a second icon.
    if (curHp_ == 0 && !deadIcon_) fall();
}

/// The lost part stays light for a moment.
void Hero::drainBar(double part) {
    const double least = 0.001;
    card_->child("life").setScaleX(std::max(part, least));
    rt::Node& trail = card_->child("trail");
    // The constructor draws the bar before the hero is on the stage, so there the trail is set
    // without a tween.
    if (onStage())
        tween(trail, 0.4).scaleX(std::max(part, least)).delay(0.15);
    else
        trail.setScaleX(std::max(part, least));
}

void Hero::fall() {
    auto& icon = card_->make<rt::Clip>("words_ico_failed");
    MoviClipUtil::goToPlatFormFrame(icon);
    icon.setPosition({cell / 2, -cell * 0.6});
    for (const auto part : {"pic", "qualityMc", "plate", "tf_name"}) card_->child(part).setMultiply(fallen);
    // Hidden until stampFallen finds no marks left.
    icon.setVisible(false);
    deadIcon_ = &icon;
    stampFallen();
}

/// Once the marks of the last blow have gone.
void Hero::stampFallen() {
    // Called both from fall and when the marks have faded, since either may come last. The
    // visibility check lets the stamp happen once.
    if (!deadIcon_ || deadIcon_->visible() || marks_->childCount()) return;
    deadIcon_->setVisible(true);
    if (!onStage()) return;
    deadIcon_->setScale(2.2);
    tween(*deadIcon_, 0.2).scale(1).ease(rt::ease::quadIn);
}

void Hero::reset() {
    tween(*card_, BattleData::RESETTIME / speed)
        .x(0)
        .y(size().height)
        .scale(GameData::scaleX)
        .rotation(0)
        .alpha(1);
}

void Hero::kill() {
    // The wound clip is a child of the parent, so it would not go away with the hero.
    if (hurtClip_) hurtClip_->detach();
    stopTweens(*card_);
}

// ---- Acting ----

double Hero::play(const std::shared_ptr<rt::Clip>& clip, bool turned, std::function<void()> done) {
    const double seconds = double(clip->frameCount()) / GameData::battleFrameRate;
    // Without a parent nothing is shown and `done` is not called, though the length is still
    // returned.
    if (!parent()) return seconds;
    clip->setTouchable(false);
    clip->setScale(2 * GameData::scaleX);
    clip->setRotation(turned ? 180 : 0);
    // A half turn about the origin throws the clip up and to the left, so it is moved by one card
    // size to cover the same cell again.
    clip->setPosition(turned ? position() + rt::Point{size().width, size().height} : position());
    parent()->add(clip);
    clip->gotoAndPlay(1);
    rt::after(*clip, seconds, [clip = clip.get(), done = std::move(done)] {
        // The timer holds a raw pointer, so that the clip does not own itself. This reference
        // keeps it alive through detach and `done`.
        const auto kept = clip->shared_from_this();
        clip->detach();
        if (done) done();
    });
    return seconds;
}

double Hero::attack(int type) {
    const auto clip = std::make_shared<rt::Clip>(ofType("atk_", type));
    SoundManager::getInstance().play(numbered("attack", type));
    // Raised above its siblings, so that the card passes over its neighbours when it moves.
    parent()->setIndex(*this, parent()->childCount() - 1);
    lunge(type == 1);
    return play(clip, !attacker_);
}

void Hero::lunge(bool swing) {
    auto strike = tween(*card_, 0.1).done([this] { reset(); });
    if (swing)
        strike.rotation(swingAngle);
    else
        strike.y(size().height + lungeWay * GameData::scaleX);
}

double Hero::castSkill(std::string_view name, int skill) {
    constexpr double windUp = BattleData::CAST_SKLL;
    parent()->setIndex(*this, parent()->childCount() - 1);
    if (name.empty()) {
        recoil(windUp, [this] { reset(); });
        return windUp;
    }
    // Made before the wind-up, because its frame count is part of the length returned below. A
    // name without a movie returns 0 and moves nothing.
    const std::shared_ptr<rt::Clip> clip = MovieManager::makeSkillMovie(name);
    if (!clip) return 0;
    const bool turned = !attacker_ && SkillData::getCastNeedRotate(skill) != 0;
    recoil(windUp, [this, clip, turned] {
        play(clip, turned);
        reset();
    });
    return double(clip->frameCount()) / GameData::battleFrameRate + windUp;
}

/// Grows around its middle.
void Hero::recoil(double seconds, std::function<void()> done) {
    // Since scaling starts from the lower left corner, the card is shifted by half the growth.
    // With a size of 112 it goes to x -5.6 and y 117.6, and so reaches 5.6 beyond each edge.
    constexpr double growth = 0.1;
    const rt::Size box = size();
    tween(*card_, seconds)
        .scale((1 + growth) * GameData::scaleX)
        .x(-box.width * growth / 2)
        .y(box.height * (1 + growth / 2))
        .ease(rt::ease::backOut)
        .done(std::move(done));
}

// ---- Suffering ----

double Hero::byCastSkill(std::string_view name, const Fight::Damage& damage, double delay, int range,
                         double effectTime) {
    constexpr int one = 1, all = 2;
    // Spreads the blows of a skill with several targets. With an effectTime of 1 each lands about
    // 0.4 to 0.6 seconds earlier than `delay`, at its own random moment.
    if (range != one) delay += -0.6 * effectTime + randomBelow(0.2 * effectTime);
    if (damage.hit == 0) {
        const Hit miss{.value = damage.damage, .isHit = 0, .noHurtTween = true};
        rt::after(*this, delay, [this, miss] { hurt(miss); });
        return 0;
    }
    const Hit hit{.value = damage.damage, .critical = damage.crit, .noHurtTween = range == all};
    const std::shared_ptr<rt::Clip> clip = MovieManager::makeSkillMovie(name);
    if (!clip) {
        rt::after(*this, delay, [this, hit] { hurt(hit); });
        return 0;
    }
    // The life changes only when the clip has ended. The length returned below leaves out `delay`.
    rt::after(*this, delay, [this, clip, hit] { play(clip, attacker_, [this, hit] { hurt(hit); }); });
    return double(clip->frameCount()) / GameData::battleFrameRate;
}

void Hero::hurt(const Hit& hit) {
    // A value of 0 is ignored unless it is a miss, which still has its mark to show.
    if (!parent() || (hit.value == 0 && hit.isHit)) return;
    // Damage is negative: 500 with a value of -120 leaves 380. Adding at once lets hits that
    // overlap sum up before the bar is drawn.
    curHp_ += hit.value;
    if (hit.noEffect) return setHpBar();
    showMarks(hit);
    // A new hit replaces the wound clip still playing, so that they do not pile up.
    if (hurtClip_) hurtClip_->detach();
    const bool drawn = hit.isHit && hit.type;
    if (drawn) {
        hurtClip_ = std::make_shared<rt::Clip>(ofType("hurt_", hit.type));
        SoundManager::getInstance().play(numbered("hit", hit.type));
        // The bar waits for the end of the clip; without a clip it changes at once.
        play(hurtClip_, hit.type == 2 && attacker_, [this] { setHpBar(); });
    } else {
        setHpBar();
    }
    const bool still = !hit.isHit || hit.noHurtTween;
    popMarks(still);
    if (still) return;
    recoil(0.1, [this] { reset(); });
    flash();
}

void Hero::showMarks(const Hit& hit) {
    marks_->removeAll();
    if (!hit.isHit) return addMark(*marks_, "damage_miss");
    // Healing leaves the row empty, and popMarks then returns without doing anything.
    if (hit.value > 0) return;
    addMark(*marks_, "damage_jianhao");
    addMark(*marks_, MovieManager::getNumMc("damage", hit.value), 5);
    if (!hit.critical) return;
    auto& mark = marks_->make<rt::Clip>("damage_crit");
    MoviClipUtil::goToPlatFormFrame(mark);
    mark.setPosition({marks_->bounds().width / 2 - mark.width() / 2, -mark.height() * 0.8});
    parent()->tell(CRITICAL);
}

/// They jump at the player, settle, and go.
void Hero::popMarks(bool still) {
    if (!marks_->childCount()) return;
    // Stops the motion left from an earlier blow, which would otherwise go on moving and emptying
    // the same row.
    stopTweens(*marks_);
    const rt::Size box = size();
    const rt::Rect drawn = marks_->bounds();
    const double scale = markScale(drawn.width);
    const double high = still ? randomBelow(50 * GameData::scaleX) : 20 * GameData::scaleX;
    const rt::Point middle = position() + rt::Point{box.width / 2, high + drawn.height * scale / 2};
    // Scales around its middle, and stays on the screen.
    const auto put = [this, middle, drawn](double size) {
        const double width = drawn.width * size;
        // On a screen 640 wide, marks 128 wide around x 630 would begin at 566 and are held at
        // 512. The inner max keeps the upper limit from falling below 0 when the marks are wider
        // than the screen.
        const double left =
            std::clamp(middle.x - width / 2, 0.0, std::max(0.0, GameData::gamesize.x - width));
        marks_->setScale(size);
        // The drawn bounds need not begin at 0, as the critical mark sits above the digits, so
        // their offset is taken out at the current size.
        marks_->setPosition({left - drawn.x * size, middle.y - (drawn.y + drawn.height / 2) * size});
    };
    const auto grow = [this, put](rt::Tween step, double to) {
        // Tweens the size through `put` instead of the plain scale, so that every step centres the
        // marks again.
        return step.value("size", [this] { return marks_->scaleX(); }, put, to);
    };
    marks_->setAlpha(1);
    put(scale * 0.6);
    // Added to the parent, last and so on top, where neighbouring cards do not cover them.
    parent()->add(marks_);
    grow(tween(*marks_, BattleData::TEXTSHOWTIME / speed), scale * 1.8)
        .ease(rt::ease::backOut)
        .done([=, this] {
            grow(tween(*marks_, BattleData::TEXTEFFECTTIME / speed), scale * 1.2).done([this] {
                const double up = marks_->y() - 24 * GameData::scaleX;
                tween(*marks_, 0.25).delay(0.2).y(up).alpha(0).done([this] {
                    // The row has to be empty first, because stampFallen returns while marks_ has
                    // children.
                    marks_->removeAll();
                    stampFallen();
                });
            });
        });
}

void Hero::flash() {
    flash_->setVisible(true);
    flash_->setAlpha(0.5);
    // Blinks twice: from 0.5 down to 0, then up to 0.8, and is hidden after a tenth of a second in
    // all.
    tween(*flash_, 0.05).alpha(0).done([this] {
        tween(*flash_, 0.05).alpha(0.8).done([this] { flash_->setVisible(false); });
    });
}
