// How the acts of a fight look: attacks, bullets, skills and their effects.
#include "app/GameData.h"
#include "manager/AssetManager.h"
#include "manager/MovieManager.h"
#include "manager/SoundManager.h"
#include "module/SkillData.h"
#include "scenes/battle/BattleScene.h"
#include "uiComponent/ItemSlot.h"
#include "util/Words.h"

namespace {

// Compared with a skill's type and range: type 1 hurts its targets, while higher types may raise a
// buff picture.
constexpr int damages = 1, allTargets = 2;

rt::Point ofScreen(double x, double y) { return {GameData::gamesize.x * x, GameData::gamesize.y * y}; }

std::string skillName(int skill) { return "skills/skill_name_" + std::to_string(skill) + ".png"; }

}  // namespace

// ---- Normal attacks ----

double BattleScene::attackPosition(const Fight::Round& round) {
    // Only the first entry of the damage is played. If there is none, a default one stands in, so
    // the code below needs no special case.
    const Fight::Damage target = round.damage.empty() ? Fight::Damage{} : round.damage.front();
    const double attack = lineUp(round.side).attack(round.position, round.stype);
    const double flight = showBullet(numbered("bullet_", round.stype), round.position, target.position,
                                     round.side, attack, round.stype);
    // With a bullet the hurt waits for its arrival, without one it falls in the middle of the
    // blow. A blow of 0.4 seconds and a flight of 0.3 hit at 0.7; without the flight the hit comes
    // at 0.2, yet the act still lasts the full 0.4 plus HERO_HURT.
    const double hit = flight > 0 ? attack + flight : attack / 2;
    lineUp(!round.side)
        .byAttack(target.position,
                  {.value = target.damage, .critical = target.crit, .isHit = target.hit, .type = round.stype},
                  hit);
    return (flight > 0 ? hit : attack) + BattleData::HERO_HURT;
}

// Returns the flight alone, without the delay. 0 means that no bullet flies, for want of a clip or
// of a speed above 0, which also keeps the division below from a zero.
double BattleScene::showBullet(std::string_view name, int from, int to, bool side, double delay,
                               int speedRow) {
    const std::shared_ptr<rt::Clip> bullet = MovieManager::makeSkillMovie(name);
    const int speed = SkillData::getBulletSpeed(speedRow);
    if (!bullet || speed <= 0) return 0;
    const rt::Point start = lineUp(side).getScreenPos(from, true), end = lineUp(!side).getScreenPos(to, true);
    const rt::Point way = end - start;
    // A way of (300, -400) is 500 long and takes 0.5 seconds at speed 1000. The angle below is
    // measured from straight up, here about 37 degrees to the right.
    const double seconds = std::hypot(way.x, way.y) / speed;
    // Drawn flying up.
    bullet->setRotation(std::atan2(way.x, -way.y) * 180 / std::numbers::pi);
    bullet->setScale(2 * GameData::scaleX);
    bullet->setPosition(start);
    // The launch belongs to effectLayer_, so clearField ends it together with the layer. Until
    // then the captured pointer keeps the bullet alive.
    rt::after(*effectLayer_, delay, [this, bullet, end, seconds] {
        effectLayer_->add(bullet);
        bullet->play();
        tween(*bullet, seconds).x(end.x).y(end.y).ease(rt::ease::linear).done([b = bullet.get()] {
            b->detach();
        });
    });
    return seconds;
}

// ---- Skills ----

double BattleScene::castSkill(const Fight::Round& round, bool showName) {
    // Starts everything at once with staggered delays and returns the seconds until the last hurt
    // is over. total is the time at which the next hurt is due, step the length of the latest
    // stage. A cast of 0.5 with a 1 second effect on all targets starts the effect at 0.5 and the
    // hurts at 1.5, and returns 1.5 plus the longest hurt.
    const int skill = round.sid, type = SkillData::getSkillType(skill),
              range = SkillData::getSkillRange(skill);
    const SkillData::Movies movies = SkillData::getSkillMovies(skill);
    const rt::Point caster = lineUp(round.side).getScreenPos(round.position, true);
    const double cast = lineUp(round.side).castSkill(round.position, movies.cast, skill);
    SoundManager::getInstance().play(std::to_string(skill));
    if (showName) showSkillName(skill, caster);

    double total = cast, step = cast, effect = 0, longestHurt = 0;
    if (type > damages) {
        // The name takes the same time to rise, so the buff picture follows it instead of covering
        // it.
        after(BattleData::SKILLNAMEEFFECTTIME, [this, type, caster] { showBuff(type, caster); });
        total += BattleData::SKILLNAMEEFFECTTIME;
    }
    // Lets the effect be drawn once per cast, however many targets there are.
    bool shown = false;
    if (!movies.effect.empty()) {
        if (range == allTargets) {
            step = effect = AOESkill(movies.effect, round.side, cast, skill);
            shown = true;
        }
        total += step;
    }
    for (const Fight::Damage& hit : round.damage) {
        if (!movies.bullet.empty()) {
            // showBullet aims at the side opposite to the one it is given, so !hit.side sends the
            // bullet to the line-up of the hit.
            step = showBullet(movies.bullet, round.position, hit.position, !hit.side, step, skill);
            total += step;
        }
        if (!movies.effect.empty() && !shown) {
            shown = true;
            step = effect = LineSkill(movies.effect, hit.position, round.side, step);
            total += step;
        }
        // Skills of other types still show bullets and effects, but nobody plays a hurt and
        // longestHurt stays 0.
        if (type != damages) continue;
        const double hurt = lineUp(hit.side).byCastSkill(movies.hurt.empty() ? "hurt_3" : movies.hurt, hit,
                                                         total, range, effect);
        longestHurt = std::max(longestHurt, hurt);
    }
    return total + longestHurt;
}

void BattleScene::showSkillName(int skill, rt::Point middle) {
    // Made smaller on narrow screens, but not enlarged: a scaleX of 1.5 gives 1.
    raisePicture(skillName(skill), middle, std::min(1.0, GameData::scaleX));
}

/// Rises from the hero and goes.
void BattleScene::raisePicture(const std::string& path, rt::Point middle, double scale) {
    const auto holder = std::make_shared<rt::Node>();
    // Placed only when the picture has arrived, since the holder has no size before that.
    const auto shown = [holder = holder.get(), middle, scale] {
        const rt::Rect box = holder->bounds();
        holder->setScale(scale);
        const double half = box.width * scale / 2;
        // Keeps the whole picture on the screen: 200 wide and wanted at x 50, it is centred at
        // 100. The inner max keeps the limits in order for a picture wider than the screen, as
        // std::clamp requires.
        const double x = std::clamp(middle.x, half, std::max(half, GameData::gamesize.x - half));
        holder->setPosition({x - half, middle.y - box.height * scale / 2});
        tween(*holder, BattleData::SKILLNAMEEFFECTTIME)
            .y(holder->y() - 30)
            .ease(rt::ease::circOut)
            .done([holder] { holder->detach(); });
    };
    effectLayer_->add(holder);
    AssetManager::getInstance().getAsset(path, *holder, shown, {.noCache = true});
}

void BattleScene::showBuff(int type, rt::Point middle) {
    // Indexed by skill type, giving the number of the picture: type 5 shows picture 1. 0 stands
    // for no picture, and types past the end show none either.
    static constexpr std::array pictures = {0, 0, 2, 3, 4, 1};
    if (type >= int(pictures.size()) || !pictures[size_t(type)]) return;
    raisePicture("skills/buff" + std::to_string(pictures[size_t(type)]) + ".png", middle, 1);
}

double BattleScene::playEffect(std::string_view name, rt::Point place, bool turned, double delay) {
    const std::shared_ptr<rt::Clip> effect = MovieManager::makeSkillMovie(name);
    if (!effect) return 0;
    // One run of the clip at the battle frame rate, which startBattle has set: 48 frames at 24 a
    // second would take 2 seconds. The delay is not part of the result.
    const double seconds = double(effect->frameCount()) / GameData::battleFrameRate;
    effect->setScale(2 * GameData::scaleX);
    effect->setRotation(turned ? 180 : 0);
    effect->setPosition(place);
    rt::after(*effectLayer_, delay, [this, effect, seconds] {
        effectLayer_->add(effect);
        effect->play();
        rt::after(*effect, seconds, [effect = effect.get()] { effect->detach(); });
    });
    return seconds;
}

double BattleScene::AOESkill(std::string_view clip, bool side, double delay, int skill) {
    // Drawn for one half of the design's screen; on taller ones it keeps to the middle, where the heroes are.
    const double taller = GameData::gamesize.y / 2 - 480 * GameData::scaleX;
    if (side) return playEffect(clip, {0, taller}, false, delay);
    if (!SkillData::getSkillNeedRotate(skill)) return playEffect(clip, ofScreen(0, 0.5), false, delay);
    return playEffect(clip, ofScreen(1, 1) - rt::Point{0, taller}, true, delay);
}

double BattleScene::LineSkill(std::string_view clip, int target, bool side, double delay) {
    const double taller = GameData::gamesize.y / 2 - 480 * GameData::scaleX;
    const double left = lineUp(!side).getScreenPos(target).x;
    if (side) return playEffect(clip, {left, taller}, false, delay);
    // Turned about its origin the clip spreads to the left, so it starts at the hero's right edge
    // to cover the same column.
    return playEffect(clip, {left + Hero::size().width, GameData::gamesize.y - taller}, true, delay);
}

// ---- The portrait that announces a great skill ----

void BattleScene::showSkillInfo(const Fight::Round& round) {
    if (!splash_) splash_ = std::make_shared<rt::Clip>("skillMcInfo");
    const int heroId = lineUp(round.side).getHeroIdByPos(round.position);
    rt::Node &portrait = splash_->child("renwu_dingwei"), &skill = splash_->child("skillNameMc");
    splash_->child<rt::Clip>("skillBg").gotoFrame(round.side ? 1 : 2);
    ::showPicture(skill.child("pic"), skillName(round.sid), true);
    ::showPicture(portrait, "heros/" + std::to_string(heroId) + ".jpg", true);
    // It lies on the portrait and moves with it.
    const std::shared_ptr<rt::Clip> mask = MovieManager::getHeroMask(heroId);
    // A hero without a mask of its own gets the common brush shape.
    portrait.setMask(mask ? mask : std::make_shared<rt::Clip>("portrait_brush"));

    skill.setVisible(false);
    portrait.setVisible(false);
    splash_->setScale(GameData::scaleX);
    splash_->setPosition(ofScreen(1, 0.5));
    add(splash_);
    tween(*splash_, 0.2).x(GameData::gamesize.x / 2).ease(rt::ease::quintOut);
    // The parts come one after the other: the splash slides in until 0.2, the portrait until 0.6
    // and the name until 1, when the step below takes them off.
    after(0.2, [&portrait] {
        const double home = portrait.x();
        portrait.setVisible(true);
        portrait.setX(home - 400);
        tween(portrait, 0.4).x(home).ease(rt::ease::quintOut);
    });
    after(0.6, [&skill] {
        skill.setVisible(true);
        skill.setScale(1.5);
        tween(skill, 0.4).scale(1).ease(rt::ease::quintOut);
    });
    // The round is copied, so the step does not depend on the caller's reference a second later.
    // The name has just been shown large, hence the false. As act returned 0, the next doBattle
    // has to be planned here.
    next(1, [this, round] {
        splash_->detach();
        next(castSkill(round, false) + BattleData::HERO_HURT + BattleData::ROUNDTIME, [this] { doBattle(); });
    });
}
