/*
 * Turns the fight held by BattleData into a chain of timed steps on the screen. The way in is
 * open, then setData, which clears and lays the field; startBattle leads through the banner and
 * the opening skills to doBattle, which fetches one act after another until none is left and the
 * result is due. Steps are planned through next, which holds a single pending call, so a skip or a
 * new start can stop the chain by cancelling it. A scripted fight waits after setData until
 * startBattle is called, and then goes straight to its acts.
 */
#include "scenes/battle/BattleScene.h"

#include "app/GameData.h"
#include "manager/AssetManager.h"
#include "manager/ScenesManager.h"
#include "manager/SoundManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/WindowManager.h"
#include "module/GameConstData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "module/WorldBossData.h"
#include "runtime/Shape.h"
#include "runtime/Utf8.h"
#include "util/Chance.h"
#include "util/DataUtil.h"
#include "util/EmbedFontUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/Words.h"
#include "util/showTip.h"
#include "window/battle/BattleResult.h"
#include "window/bosses/BossGiftWindow.h"
#include "window/gates/BloodBattleResult.h"

namespace {

constexpr double comingTime = 0.5;
constexpr int skipWait = 10;

bool scripted() { return BattleData::gi().terms().scripted; }

/// Between two acts.
double breath() {
    // A replaySpeed of 2 halves this pause; the length of the act it is added to is not divided
    // here.
    return (BattleData::HERO_HURT + randomBelow(BattleData::ROUNDTIME)) / BattleData::replaySpeed;
}

rt::Point middle() { return {GameData::gamesize.x / 2, GameData::gamesize.y / 2}; }

/// Of the lane between the armies; a tall screen has room for a wider one.
double halfGap() { return (GameData::gamesize.y / GameData::scaleX > 1100 ? 90 : 64); }

}  // namespace

// ---- The field ----

BattleScene::BattleScene() : Scene({}, Fit::none) {
    layField();
    layBar();
}

void BattleScene::layField() {
    // A little larger than the screen, so that a shake shows no edge.
    constexpr double spare = 12;
    // The ground reaches 12 units past each edge, which is the room that shake may use.
    ground_ = std::make_shared<rt::Shape>(
        rt::Rect{0, 0, GameData::gamesize.x + 2 * spare, GameData::gamesize.y + 2 * spare},
        rt::Color::rgb(0x1c0d08));
    ground_->setPosition({-spare, -spare});
    add(ground_);
    marker_ = std::make_shared<rt::Clip>("words_ico_first");
    heroLayer_ = std::make_shared<rt::Node>();
    bar_ = std::make_shared<rt::Clip>("board_fight_bar");
    effectLayer_ = std::make_shared<rt::Node>();
    effectLayer_->setTouchable(false);
    round_ = std::make_shared<rt::Clip>("fight_round");
    for (const std::shared_ptr<rt::Node>& layer :
         std::initializer_list<std::shared_ptr<rt::Node>>{heroLayer_, bar_, marker_, round_, effectLayer_})
        add(layer);
}

/// Its pieces keep to the edges and to the middle of the screen.
void BattleScene::layBar() {
    const rt::Point screen = GameData::gamesize;
    // Its pieces count as the scene's.
    bar_->name.clear();
    // The bar's top piece spans the whole screen, and its width sets the scale for the rest of the
    // bar.
    scale_ = screen.x / bar_->child("top").width();
    // The same gap goes to both line-ups in layUp, so plates and heroes leave the same lane free.
    // With a height of 1200 at scaleX 1, halfGap is 90 and the lane 180 times scale_; with a
    // height of 1000 it is 128 times.
    gap_ = 2 * halfGap() * scale_;
    for (const auto logo : {"topLeft.difangLogo", "bottomLeft.wofangLogo"})
        MoviClipUtil::goToPlatFormFrame(bar_->child<rt::Clip>(logo));
    MoviClipUtil::goToPlatFormFrame(*marker_);
    // A piece nearer the right edge keeps its distance from that edge, any other its distance from
    // the left. With a top 640 wide on a screen of 960 the scale is 1.5: a piece at x 600 is 40
    // from the right and lands at 960 - 60 = 900, one at x 100 lands at 150. The old x is read
    // from the piece itself, so placing a piece twice would scale its distance twice.
    const auto place = [&](const char* name, double y) {
        rt::Node& piece = bar_->child(name);
        const double fromRight = bar_->child("top").width() - piece.x();
        piece.setScale(scale_);
        piece.setPosition({piece.x() > fromRight ? screen.x - fromRight * scale_ : piece.x() * scale_, y});
    };
    for (const auto piece : {"topLeft", "topRight"}) place(piece, screen.y / 2 - halfGap() * scale_);
    for (const auto piece : {"bottomLeft", "bottomRight"}) place(piece, screen.y / 2 + halfGap() * scale_);
    place("btn_skip", screen.y);
    place("bottom", screen.y);
    bar_->child("top").setScale(scale_);
    // Where the outer rows reach the edges, no shade may lie on them.
    for (const auto shade : {"top", "bottom"}) bar_->child(shade).setVisible(Hero::overhang() > 0);
    marker_->setVisible(false);
    round_->setVisible(false);
    button("btn_skip.skipBtn", [this] { endBattle(); }).setVisible(false);
}

// Builds both line-ups anew from the report. The old ones must be off heroLayer_ by then, which is
// why setData and resetBattle call clearField first.
void BattleScene::layUp() {
    const BattleData::Sides sides = BattleData::gi().getBattleReport();
    attackArrange_ = std::make_shared<BattleArrange>(true, gap_);
    defenceArrange_ = std::make_shared<BattleArrange>(false, gap_);
    attackArrange_->setHeros(sides.attack);
    defenceArrange_->setHeros(sides.defence);
    for (const auto& side : {defenceArrange_, attackArrange_}) {
        heroLayer_->add(side);
        on(*side, Hero::CRITICAL, [this] { shake(0.3, 80); });
    }
}

// ---- Coming and going ----

void BattleScene::open() {
    ScenesManager& scenes = ScenesManager::gi();
    // A fight opened from within a fight reuses the scene on display, and the windows above it are
    // closed.
    if (auto* playing = scenes.current<BattleScene>()) {
        WindowManager::gi().keepNews([] { WindowManager::gi().closeAll(); });
        return playing->setData();
    }
    // Registered before addScene, so that battle mode is switched on for the new scene when the
    // change comes.
    scenes.onSceneChange([] { UIManager::gi().battleMode(*ScenesManager::gi().getCurrentScene(), true); });
    WindowManager::gi().keepNews([&] { scenes.addScene<BattleScene>(!scripted()).setData(); });
}

void BattleScene::finish() {
    // Without a battle scene on display there is nothing to go back from, and a late call must not
    // leave some other scene.
    if (!ScenesManager::gi().current<BattleScene>()) return;
    ScenesManager::gi().goBack();
    BattleData::gi().battleEnd();
}

void BattleScene::replay() {
    if (auto* scene = ScenesManager::gi().current<BattleScene>()) scene->resetBattle();
}

void BattleScene::setData() {
    // Clearing comes first, as the scene may still show an earlier fight. The replay flag is
    // dropped here and set again by resetBattle alone, so a new fight does not inherit the right
    // to skip at once.
    clearField();
    replayMode_ = false;
    layGround(BattleData::gi().terms().bgPath);
    layUp();
    if (!scripted()) next(comingTime, [this] { tweenShow(); });
}

void BattleScene::layGround(std::string_view path) {
    AssetOptions options;
    // The usual ground gets no fallback of its own; otherwise a failure to load it would call
    // layGround again without end.
    if (path != BattleData::usualGround) options.missing = [this] { layGround(BattleData::usualGround); };
    ground_->removeAll();
    AssetManager::getInstance().getAsset(path, *ground_, {}, options);
}

// The second half of the way in: setData waited 0.5 seconds before this, and 0.5 more pass here,
// so the fight starts about one second after setData. The report is analysed before startBattle,
// since the steps from there on ask BattleData for rounds.
void BattleScene::tweenShow() {
    ScenesManager::gi().tweenScene(0);
    next(comingTime, [this] {
        BattleData::gi().analyse();
        startBattle();
    });
}

void BattleScene::hidden() {
    SoundManager::getInstance().switchBgMusic(false);
    clearField();
    ScenesManager::gi().removeScene<BattleScene>();
    UIManager::gi().battleMode(*this, false);
    // Takes back the battle frame rate that startBattle has set for the whole clock.
    rt::Clock::gi().setFrameRate(GameData::frameRate);
    // Any road but `finish`: the fight ends when the player has arrived, so that its windows open there.
    rt::after(BattleData::gi(), 0, [kept = shared_from_this()] {
        // If another battle scene is on display by now, BattleData serves that fight, and ending
        // it here would cut it off.
        if (!ScenesManager::gi().current<BattleScene>()) BattleData::gi().battleEnd();
    });
}

void BattleScene::resetBattle() {
    // Goes from the cleared field to startBattle without the way in and without a second analyse.
    // The flag makes applySkipRules allow a skip at once, unless the fight's terms force a wait.
    clearField();
    layUp();
    replayMode_ = true;
    next(1, [this] { startBattle(); });
}

/// Nothing of the playback so far is left, on the screen or on the clock.
void BattleScene::clearField() {
    // Pending steps go first, because they use layers and pictures that are taken away below.
    endAll();
    effectLayer_->endAll();
    // A shake that is cut short does not reach its own return to the origin.
    setPosition({});
    clearStart();
    if (splash_) splash_->detach();
    if (result_) result_->detach();
    // Both sides are null until the first layUp, and the constructor's field is cleared once
    // before that.
    for (const auto& side : {attackArrange_, defenceArrange_})
        if (side) side->reset();
    heroLayer_->removeAll();
    effectLayer_->removeAll();
    bar_->setVisible(true);
    marker_->setVisible(false);
    round_->setVisible(false);
    button("btn_skip.skipBtn").setVisible(false);
    canSkip_ = false;
}

// ---- The course of a fight ----

void BattleScene::next(double seconds, Action step) {
    // Planning a step replaces the one still waiting, so two chains can't run side by side.
    rt::Clock::gi().cancel(next_);
    next_ = after(seconds, std::move(step));
}

void BattleScene::startBattle() {
    WindowManager::gi().hideWaiting();
    // Rounds count from 0. ended_ is reset here and not in clearField, so endBattle stays without
    // effect between a shown result and the start of the replay.
    currentRound_ = 0;
    ended_ = false;
    rt::Clock::gi().setFrameRate(GameData::battleFrameRate);
    SoundManager::getInstance().switchBgMusic(true);
    showStart();
}

/// Two black bars meet, and the banner falls between them.
void BattleScene::showStart() {
    // A scripted fight has no banner, no opening skills and no call to applySkipRules, so its skip
    // button stays hidden.
    if (scripted()) return doBattle();
    startLayer_ = std::make_shared<rt::Node>();
    startLayer_->setTouchable(false);
    add(startLayer_);
    for (const bool upper : {true, false}) {
        auto& band = startLayer_->make<rt::Clip>("board_pic_black_bar");
        band.setScale(GameData::scaleX);
        band.setRotation(upper ? 180 : 0);
        band.setPosition({upper ? 0 : GameData::gamesize.x, middle().y});
        tween(band, 0.2).x(middle().x);
    }
    // The bars meet after 0.2 seconds; the banner then shrinks from double size within 0.3 and
    // stands until 1.3 have passed, 1.5 in all. These steps use startLayer_, so they have to be
    // cancelled before clearStart empties it.
    next(0.2, [this] {
        auto& banner = startLayer_->make<rt::Clip>("fight_startBg");
        banner.setPosition(middle());
        banner.setScale(2 * GameData::scaleX);
        tween(banner, 0.3).scale(GameData::scaleX).ease(rt::ease::backOut);
        next(1.3, [this] {
            clearStart();
            preBattle();
            applySkipRules();
        });
    });
}

void BattleScene::clearStart() {
    // The pointer is emptied as the layer is taken off, so a second call does nothing.
    if (const auto layer = std::exchange(startLayer_, nullptr)) layer->detach();
}

// Plays the opening skills pair by pair: both sides cast together, and the next pair follows at
// half the longer cast. Casts of 1.2 and 2 seconds bring the next pair after 1 second, while the
// longer one still runs. The repetition ends with a pair that takes no time, such as one with
// neither side set.
void BattleScene::preBattle() {
    const BattleData::Pair pair = BattleData::gi().getPreRound();
    double longest = 0;
    for (const Fight::Round* opening : {pair.a1, pair.a2})
        if (opening) longest = std::max(longest, castSkill(*opening));
    if (longest > 0) return next(longest / 2, [this] { preBattle(); });
    next(BattleData::ROUNDTIME, [this] { showFirst(BattleData::gi().getFirst()); });
}

/// The mark stands on the side that begins, the number of the round on the other.
void BattleScene::showFirst(bool own) {
    turnRound();
    rt::Node &begins = bar_->child(own ? "bottomRight" : "topRight"),
             &waits = bar_->child(own ? "topRight" : "bottomRight");
    // The plate's box in the coordinates of bar_. They serve for the marker and the round too,
    // which lie beside bar_ in the scene, because bar_ itself is neither moved nor scaled.
    const auto center = [](const rt::Node& plate) {
        const rt::Rect box = plate.matrix() * plate.bounds();
        return rt::Point{box.x + box.width / 2, box.y + box.height / 2};
    };
    marker_->setPosition(center(begins));
    marker_->setVisible(true);
    marker_->setScale(1.5 * scale_);
    tween(*marker_, 0.5).scale(scale_).ease(rt::ease::backOut);
    round_->setPosition(center(waits));
    round_->setVisible(true);
    next(1.5, [this] { doBattle(); });
}

void BattleScene::turnRound() {
    round_->child<rt::TextField>("tf").setText(
        Locales::Get("battleRound", {{"v1", currentRound_ + 1}, {"v2", GameConstData::maxRound}}));
    round_->setScale(1.4 * scale_);
    tween(*round_, 0.25).scale(scale_).ease(rt::ease::backOut);
}

void BattleScene::doBattle() {
    // Each call takes one act off BattleData and plans the next call for when that act is over.
    // With no act left the result follows after 2 seconds, time for the last hurt to be seen.
    const Fight::Round* round = BattleData::gi().getNextRound();
    if (!round) return next(2, [this] { showResult(); });
    if (round->round != currentRound_) {
        currentRound_ = round->round;
        turnRound();
    }
    const double seconds = act(*round);
    // The portrait of a great skill plans the next doBattle itself; a step planned here would
    // replace it.
    if (seconds == 0) return;
    next(seconds, [this, scriptGoesOn = round->showEnd] {
        // After an act marked showEnd no further act is planned here; the tutorial is told
        // instead.
        scriptGoesOn ? TutorialManager::gi().happened(Deed::fightPlayed) : doBattle();
    });
}

/// 0: the act goes on by itself.
double BattleScene::act(const Fight::Round& round) {
    // A quality of 3 or more is cast at once. Quality 2 or less first gets the portrait, but in a
    // scripted fight only if the skill's range is allTargets. Talk is tested before the skill, and
    // an act without a skill id is a normal attack.
    constexpr int commonQuality = 2, allTargets = 2;
    if (round.talk) return showTalk(round);
    if (!round.sid) return attackPosition(round) + breath();
    const bool plain = SkillData::getSkillQualityById(round.sid) > commonQuality;
    if (plain || (scripted() && SkillData::getSkillRange(round.sid) != allTargets))
        return castSkill(round) + breath();
    showSkillInfo(round);
    return 0;
}

double BattleScene::showTalk(const Fight::Round& round) {
    if (!talk_) talk_ = std::make_shared<rt::Clip>("fight_talk");
    const std::string line = Locales::Get(numbered("battle_txt_", round.talk));
    auto& field = talk_->child<rt::TextField>("tf");
    EmbedFontUtil::setText(field, line);
    field.setY(-field.textHeight() / 2);
    talk_->setScale(GameData::scaleX);
    talk_->child("arrow_bottom").setVisible(round.side);
    talk_->child("arrow_top").setVisible(!round.side);
    // At least 100 wide, so that a short word still gets a proper bubble.
    const double width = std::max(100.0, field.textWidth() + 30);
    talk_->child("bg").setWidth(width);
    talk_->child("bg").setX(-width / 2);
    // In the lane between the armies, where it hides nobody, and as near the speaker as the screen allows.
    const rt::Point speaker = lineUp(round.side).getScreenPos(round.position, true);
    // How far the bubble may leave the middle with 8 units to spare at the edge. On a screen 640
    // wide at scaleX 1, a bubble of 200 may move 320 - 108 = 212. A speaker at x 80 would need
    // 240, so the bubble stops at x 108 and its arrow goes to -28, back under the speaker. A
    // bubble too wide for the screen gets 0 and stays in the middle.
    const double leeway = std::max(0.0, middle().x - (width / 2 + 8) * GameData::scaleX);
    talk_->setPosition(middle() + rt::Point{std::clamp(speaker.x - middle().x, -leeway, leeway), 0});
    for (const auto arrow : {"arrow_bottom", "arrow_top"})
        talk_->child(arrow).setX((speaker.x - talk_->x()) / GameData::scaleX);
    effectLayer_->add(talk_);
    // Characters, not bytes, as one Chinese character takes several bytes in UTF-8. Ten characters
    // stay for 1.3 seconds, and from 32 on the limit of 3 holds.
    const size_t letters = rt::utf8::characters(line);
    const double seconds = std::min(3.0, 0.5 + 0.08 * double(letters));
    rt::after(*talk_, seconds, [bubble = talk_.get()] { bubble->detach(); });
    return seconds;
}

// ---- Skipping ----

void BattleScene::applySkipRules() {
    const BattleData::Terms& battle = BattleData::gi().terms();
    // Any one of these allows the skip at once, unless forceWait is set. With canSkip 1 the button
    // comes after 10 seconds, even under forceWait; with other values the timer is not started.
    const bool always = UserData::gi().vip || replayMode_ || GameData::debug || battle.canSkip == 2;
    if (!battle.forceWait && always) return allowSkip();
    if (!canSkip_ && battle.canSkip == 1) skipTimer_ = after(skipWait, [this] { allowSkip(); });
    onTouch(rt::Touch::TAP, *effectLayer_, [this] { showSkipBtn(); });
}

/// Until the fight may be skipped a tap on the field shows the button, greyed, or hides it.
void BattleScene::showSkipBtn() {
    BaseButton& skip = button("btn_skip.skipBtn");
    // The visibility flips with each call, while a button that allowSkip has enabled is left
    // enabled.
    skip.setVisible(!skip.mc().visible());
    if (!canSkip_) skip.setIsDisable(true);
}

void BattleScene::allowSkip() {
    canSkip_ = true;
    button("btn_skip.skipBtn").setVisible(true);
    button("btn_skip.skipBtn").setIsDisable(false);
}

void BattleScene::endBattle() {
    // ended_ keeps a second tap from opening the result twice.
    if (TutorialManager::gi().tutorialMode || ended_) return;
    if (!canSkip_) return showTip("战况未明");
    // The pending step would go on with the acts behind the result. It is also the one that takes
    // the portrait off, so that is done by hand below.
    rt::Clock::gi().cancel(next_);
    clearStart();
    if (splash_) splash_->detach();
    showResult();
}

// ---- The end ----

void BattleScene::showResult() {
    // Reached both by a skip and after the last act. The skip timer is cancelled, or it would
    // bring the button back over the result.
    ended_ = true;
    offTouch(rt::Touch::TAP, *effectLayer_);
    rt::Clock::gi().cancel(skipTimer_);
    button("btn_skip.skipBtn").setVisible(false);
    if (BattleData::gi().terms().isWorldBoss)
        return openWorldBossGiftWindow(WorldBossData::gi().curFightReward);
    // Without a result there is no window to wait for, and the fight is left at once.
    if (const Fight::Result* result = BattleData::gi().getResult()) return showResultWindow(*result);
    finish();
}

void BattleScene::showResultWindow(const Fight::Result& result) {
    marker_->setVisible(false);
    round_->setVisible(false);
    bar_->setVisible(false);
    effectLayer_->removeAll();
    heroLayer_->removeAll();
    // Both must hold: a lost fight with curDiff set gets the ordinary result window.
    const bool wonGate = BattleData::gi().terms().curDiff != 0 && result.won();
    if (wonGate)
        result_ = std::make_shared<BloodBattleResult>(result);
    else
        result_ = std::make_shared<BattleResult>(result);
    add(result_);
}

// ---- The shake ----

void BattleScene::shake(double seconds, int level) {
    // Weaker with every frame.
    const auto left = std::make_shared<double>(level);
    // Both callbacks share one counter, which falls by 1 a frame. At level 100 the first frame has
    // c = 99, so the offset is at most 9 either way, within the 12 that layField spares; a level
    // above 130 could show an edge. Below 10 the offsets are cut to 0.
    tween(*this, seconds)
        .value(
            "shake", [left] { return *left; },
            [this, left](double) {
                if (*left <= 0) return;
                --*left;
                const auto offset = [c = *left] { return std::trunc(c / 10 - randomBelow(c / 5)); };
                setPosition({offset(), offset()});
            },
            0)
        .done([this] { setPosition({}); });
}
