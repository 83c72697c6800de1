/*
 * Shows the fight of other players and this one against a boss and sends the player's own attacks.
 * After open has put up a fresh scene, enter notes the boss and asks for the fight, and FIGHTBEGIN
 * leads to showFight, which draws life, counts and waiting time from the shared curFightData. From
 * then on a global tick may take one report of somebody's attack and play it as a chain:
 * showReport flies the attacker in, hitBoss shows the damage, and the end of that lowers the life
 * bar. Leaving the display stops the chain and drops curFightData.
 */
#include "scenes/bosses/WorldBossBattle.h"

#include "app/GameData.h"
#include "manager/MovieManager.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "scenes/bosses/standBoss.h"
#include "scenes/event/EventScene.h"
#include "scenes/event/layGround.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/EmbedFontUtil.h"
#include "util/Locales.h"
#include "util/Ranked.h"

namespace {

constexpr double drawnHeight = GameData::design.height, lifeEnd = 104;
/// Of a taller screen the ranking takes so much, until ten places are seen.
constexpr double rankingShare = 0.55, mostForRanking = 190;
/// Below this part of the boss's life the number is hidden.
constexpr double hiddenPart = 0.2;
constexpr size_t logLines = 3;
// The value itself goes out with the request, so a new order of these names would change what is
// asked for.
enum Attack { PLAIN, FIRE, REBIRTH };

class HurtRankItem : public View {
public:
    explicit HurtRankItem(const Ranked<BossRanking::Row>& ranked) : View("qiyu_boss_hurtRankItem") {
        name = "HurtRankItem";
        text("tf_name", std::to_string(ranked.place) + "." + std::string(ranked.row.name));
        text("tf_hurt", ranked.row.blood);
    }
};

}  // namespace

// The scene owns panel_ itself because showRanking clears the list and puts this same node in
// again, with the log still on it.
WorldBossBattle::WorldBossBattle()
    : Scene("qiyu_boss_fightScene", Fit::none), panel_(child("board.dragMc").shared_from_this()) {
    layOut();
    child("life.bar").setMask(child("life.barMask").shared_from_this());
    text("board.const_hurt", Locales::Get("共伤血："));
    text("board.dragMc.const_rank", Locales::Get("排行榜"));
    text("foot.valueBar.tf_buff", "+20%");
    child("foot.valueBar").setTouchable(false);
    for (const auto field : {"board.tf_count", "board.tf_hurtTotal", "board.dragMc.tf_hurtRank"})
        text(field, "");
    // Zero makes showWait return before it reads status(), which needs type_ and so cannot be used
    // until enter has run.
    showWait(0);
    for (const auto part : {"bossMc", "life", "foot.btn_attack", "board.rank1", "board.rank2"}) hide(part);
    showRanking({});

    button("foot.btn_exit", [] { ScenesManager::gi().addScene<EventScene>(); });
    button("foot.btn_attack", [this] { attack(PLAIN); });
    button("foot.btn_fire", [this] { attack(FIRE, status().fireNeed); });
    button("foot.btn_rebirth", [this] { attack(REBIRTH, status().rebirthNeed); });

    WorldBossData& bosses = WorldBossData::gi();
    // The model outlives the scene's time on the display, and hidden drops curFightData, so these
    // handlers draw only while the scene is on the stage.
    on(bosses, WorldBossData::FIGHTBEGIN, [this] {
        if (onStage()) showFight();
    });
    on(bosses, WorldBossData::FIGHTRANKUPDATE, [this] {
        if (onStage()) showRanking(WorldBossData::gi().curFightData->list);
    });
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] {
        if (onStage() && begun_) tick();
    });
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) goOn();
    });
}

void WorldBossBattle::layOut() {
    const rt::Point screen = GameData::gamesize;
    const double scale = std::min(GameData::scaleX, screen.y / drawnHeight);
    art().setScale(scale);
    art().setPosition({(screen.x - GameData::design.width * scale) / 2, 0});
    // Never below zero, since the scale is at most screen.y / drawnHeight. With 200 to spare the
    // ranking grows by 110 and the board moves down by 90; with 400 the growth stops at 190 and
    // the board moves by 210. Either way the board's lower end keeps its distance from the foot.
    const double taller = screen.y / scale - drawnHeight;
    shift(*this, "foot", 0, taller);
    const double longer = std::min(taller * rankingShare, mostForRanking);
    shift(*this, "board", 0, taller - longer);
    for (const auto part : {"board.panel", "board.rankMask"}) drawOut(*this, part, 0, longer);
    // Comes after the board has been moved, because the boss stands on the board's final upper
    // edge.
    standBoss(child("bossMc"), lifeEnd, child("board").y());
}

// ---- Coming and going ----

void WorldBossBattle::open(int type) {
    // Nothing of an earlier fight is to be seen in this one.
    ScenesManager::gi().removeScene<WorldBossBattle>();
    ScenesManager::gi().addScene<WorldBossBattle>().enter(type);
}

void WorldBossBattle::enter(int type) {
    type_ = type;
    const rt::Point screen = GameData::gamesize;
    layGround(*this, type == WorldBossData::NANMAN ? "event/bossSouth.jpg" : "event/bossNorth.jpg",
              {0, 0, screen.x, screen.y});
    WebManager::gi().worldBossEnter(type);
}

void WorldBossBattle::shown() {
    UIManager::gi().battleMode(*this, true);
    goOn();
}

/// After an attack or a lost line.
void WorldBossBattle::goOn() {
    // A scene can be shown before enter has named the boss. The request is then left to enter.
    if (!type_) return;
    // While needRefresh does not name this boss, the fight is fetched anew and FIGHTBEGIN redraws
    // it. Once it does, nothing more is asked: the bar goes to zero without a tween and the
    // waiting time disappears.
    if (WorldBossData::gi().needRefresh != *type_) return WebManager::gi().worldBossEnter(*type_);
    showLife(0, false);
    showWait(0);
}

void WorldBossBattle::hidden() {
    // The damage number's tween ends in a callback that reads curFightData, so it has to be
    // stopped when that data goes.
    clearReport();
    begun_ = false;
    WorldBossData::gi().curFightData.reset();
    UIManager::gi().battleMode(*this, false);
}

// ---- The fight ----

void WorldBossBattle::showFight() {
    const WorldBossData::Fight& fight = *WorldBossData::gi().curFightData;
    type_ = fight.type;
    maxHp_ = fight.bossMaxHp;
    for (const auto part : {"bossMc", "life"}) show(part);
    frame("bossMc.body.figure", type_ == WorldBossData::NANMAN ? 1 : 2);
    text("board.tf_count", Locales::Get("主公已经攻击#v1#次", {{"v1", fight.attCount}}));
    text("board.tf_hurtTotal", fight.hurt);
    text("foot.valueBar.tf_fire", status().fireNeed);
    text("foot.valueBar.tf_rebirth", status().rebirthNeed);
    // The first showing sets the bar at once, as begun_ is still false; later ones let it glide
    // from where it stood. So begun_ may only be set after this call.
    showLife(fight.bossHp, begun_);
    showWait(fight.cd.left());
    begun_ = true;
}

/// Below the log, which scrolls with it; the list stays where it is scrolled to.
void WorldBossBattle::showRanking(const std::vector<BossRanking::Row>& ranking) {
    ScrollContainer& rows = list("board.rankMask");
    rows.clear(true);
    rows.addItem(panel_, rows.view().x, rows.view().y);
    // The two hidden samples give the place of the first row and the distance between rows: with
    // rank1 at 300 and rank2 at 330, place 4 lands at 390.
    const rt::Point first = child("board.rank1").position();
    const double pitch = child("board.rank2").y() - first.y;
    for (const auto& row : ranked(ranking))
        rows.addItem(std::make_shared<HurtRankItem>(row), first.x, first.y + pitch * (row.place - 1));
    rows.checkPosition();
}

void WorldBossBattle::showLife(int hp, bool softly) {
    // A maximum of zero, as before the first fight data, counts as an empty bar and avoids the
    // division.
    double part = maxHp_ > 0 ? std::clamp(double(hp) / maxHp_, 0.0, 1.0) : 0;
    // With 150 of 1000 left, the part is 0.15: the number disappears and the bar stays at 0.2, so
    // its length does not give the secret away. A dead boss is no secret and shows 0/1000.
    const bool secret = part > 0 && part <= hiddenPart;
    text("life.tf_hp", secret ? "" : std::to_string(hp) + "/" + std::to_string(maxHp_));
    if (secret) part = hiddenPart;

    rt::Node &left = child("life.barMask"), &wound = child("life.wound"), &bite = child("life.bite");
    const double end = left.x() + left.bounds().width * part;
    bite.setVisible(part > 0 && part < 1);
    if (!softly) {
        left.setScaleX(part);
        wound.setScaleX(part);
        return bite.setX(end);
    }
    // What has just been bitten off still glows a moment.
    tween(left, 0.15).scaleX(part);
    tween(bite, 0.15).x(end);
    // The wound keeps the old length for 0.4 seconds and has caught up with the bar after one
    // second.
    tween(wound, 0.6).scaleX(part).delay(0.4).ease(rt::ease::quadOut);
}

void WorldBossBattle::tick() {
    WorldBossData& bosses = WorldBossData::gi();
    // A report that cannot be shown in this tick is not kept here. attacker_ is set during the
    // flight and damage_ from the hit until the number has risen, so together they cover the whole
    // show.
    const auto report = bosses.getFightReport(*type_);
    if (!bosses.curFightData) return;
    // One at a time, and none that is older than what the player has seen.
    if (report && !attacker_ && !damage_ && report->bossHp < bosses.curFightData->bossHp) showReport(*report);
    showWait(bosses.curFightData->cd.left());
}

void WorldBossBattle::showWait(int seconds) {
    const bool waits = seconds > 0;
    text("foot.tf_time", waits ? Locales::Get("复活：") + std::to_string(seconds) : "");
    show("foot.btn_attack", !waits);
    for (const auto part : {"foot.btn_fire", "foot.btn_rebirth", "foot.valueBar"}) show(part, waits);
    if (!waits) return;
    // Read again on each call, and tick calls this every time, so both buttons follow the player's
    // cash while he waits.
    const int cash = UserData::gi().cash;
    button("foot.btn_fire").setIsDisable(cash < status().fireNeed);
    button("foot.btn_rebirth").setIsDisable(cash < status().rebirthNeed);
}

void WorldBossBattle::attack(int kind, int price) {
    // A plain attack has price 0. With too little cash nothing is sent, and in neither case does
    // the display change here.
    if (UserData::gi().cash >= price) WebManager::gi().worldBossBattle(*type_, kind);
}

// ---- What others do ----

void WorldBossBattle::addLine(const WorldBossData::Report& report) {
    log_.push_back(Locales::Get("#v1#玩家第#v2#次攻击，造成#v3#伤害",
                                {{"v1", report.name}, {"v2", report.attCount}, {"v3", report.hurt}}));
    // One line is added per call, so dropping one is enough to keep the limit.
    if (log_.size() > logLines) log_.pop_front();
    std::string lines;
    for (const std::string& line : log_) lines += (lines.empty() ? "" : "\n") + line;
    EmbedFontUtil::setText(panel_->child<rt::TextField>("tf_hurtRank"), lines);
}

/// The attacker flies up at the boss from somewhere below.
void WorldBossBattle::showReport(const WorldBossData::Report& report) {
    addLine(report);
    rt::Node& boss = child("bossMc");
    attacker_ = std::make_shared<View>("boss_attacker");
    attacker_->item("heroDragItem", report.rid);
    attacker_->name = "attacker";
    attacker_->setTouchable(false);
    attacker_->setScale(2);
    // Half the item's width before scaling. At scale 2 it spans four halves, so the start position
    // centres it on `from` and sets its lower edge on the floor. At 0.8 it spans 1.6 halves, hence
    // the 0.8 * half that centres it on the target. With a half of 40 these offsets are 80, 160
    // and 32; the vertical ones count on a square item.
    const double half = attacker_->child("heroDragItem").width() / 2;
    const double from = DataUtil::randomBetweenInt(-30, 30) / 100.0 * GameData::design.width;
    attacker_->setPosition({from - 2 * half, boss.child("floor").y() - 4 * half});
    boss.add(attacker_);
    const rt::Point target = child("bossMc.attackPos").position();
    // The callback takes its own copy of the report, because the one in tick is gone by the time
    // the flight ends.
    tween(*attacker_, 0.5)
        .x(target.x - 0.8 * half)
        .y(target.y - 0.8 * half)
        .scale(0.8)
        .ease(rt::ease::quadIn)
        .done([this, report] { hitBoss(report); });
}

void WorldBossBattle::hitBoss(const WorldBossData::Report& report) {
    rt::Node& boss = child("bossMc");
    // Empties attacker_ first, while `gone` keeps the node alive until it has been detached.
    if (const auto gone = std::exchange(attacker_, nullptr)) gone->detach();
    MovieManager::getSkillBitmapMovieByPng(
        "assets/effect/", "breakMc", boss,
        [&boss, at = child("bossMc.attackPos").position()](const auto& burst) {
            burst->playOnce = true;
            burst->setScale(2);
            burst->setPosition(at - rt::Point{192, 192});
            boss.add(burst);
        });
    // These are places, not distances, so the last step has to be 0 to bring the body back to
    // rest.
    tween(child("bossMc.body"), 0.05).x(20).then(0.05).x(-10).then(0.05).x(20).then(0.05).x(0);

    damage_ = MovieManager::getNumMc("damage", report.hurt);
    auto& minus = damage_->make<rt::Clip>("damage_jianhao");
    // The minus sign hangs to the left of the digits' origin and overlaps them by 5. The position
    // below moves the origin right by the same amount, so that sign and digits are centred as one:
    // a sign 25 wide shifts it by 20.
    minus.setX(-minus.width() + 5);
    damage_->setTouchable(false);
    const double high = damage_->height(), below = lifeEnd + 10;
    damage_->setPosition({(GameData::design.width - damage_->width()) / 2 + minus.width() - 5, below + high});
    art().add(damage_);
    // The number rises by its own height. The smaller life wins at the end: if the report says 400
    // but curFightData is already at 0, the bar goes to 0.
    tween(*damage_, 0.4).y(below).ease(rt::ease::backOut).done([this, hp = report.bossHp] {
        // The fight may have ended meanwhile.
        showLife(std::min(hp, WorldBossData::gi().curFightData->bossHp));
        // The next attack need not wait until the number has faded.
        rt::Node& number = *std::exchange(damage_, nullptr);
        tween(number, 0.25).alpha(0).done([&number] { number.detach(); });
    });
}

void WorldBossBattle::clearReport() {
    // Both members are emptied before their nodes are touched, which also lets tick start a new
    // show later. Without stopping the tweens, their callbacks would go on to hitBoss or to
    // curFightData after the scene has left.
    for (const std::shared_ptr<rt::Node>& part :
         {std::static_pointer_cast<rt::Node>(std::exchange(attacker_, nullptr)),
          std::exchange(damage_, nullptr)})
        if (part) {
            stopTweens(*part);
            part->detach();
        }
}
