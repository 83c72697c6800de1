/*
 * Shows the state of one world boss and leads into his fight. load asks for the status, whose
 * event runs update; update switches the page between the open and the closed look and starts the
 * ticking. From then on each global tick writes the time, asks again when the status is overdue,
 * and moves the time on by a second. needRefresh, shared with the battle scene, makes the page
 * load once more after a fight.
 */
#include "scenes/bosses/WorldBossTab.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/EventData.h"
#include "module/TimerData.h"
#include "scenes/bosses/WorldBossBattle.h"
#include "scenes/bosses/standBoss.h"
#include "uiComponent/grow.h"
#include "util/Dates.h"
#include "util/Locales.h"

namespace {

constexpr double titleEnd = 76;
constexpr size_t leaders = 3;

}  // namespace

WorldBossTab::WorldBossTab() : IEventTab("qiyu_boss") {
    name = "WorldBossTab";
    for (const auto line : {"foot.tf_leftTime", "foot.tf_time"}) text(line, "");
    text("foot.tf_info", Locales::Get("所有主公一起攻击，武将必定施放技能"));
    text("titleMc.const_bossLv", Locales::Get("Boss等级："));
    text("titleMc.tf_bossLv", "");
    for (const auto part : {"foot.resultMc", "foot.btn_start", "foot.autoingMc", "foot.autoArrow"})
        hide(part);

    button("foot.btn_start", [this] { WorldBossBattle::open(type_); });
    button("foot.resultMc.btn_record", [this] { askForRecord(); });
    child("foot.autoArrow").setTouchable(false);
    button("foot.aotuMc", [this] { switchAuto(); });

    // Turning away only stops the clock. Coming back asks for the status, and it is update that
    // sets the clock going again.
    on(EventData::gi(), EventData::PAGEUPDATE, [this] {
        if (isCurrent())
            load();
        else
            ticking_ = false;
    });
    on(EventData::gi(), EventData::CHANGEWORLDBOSSAUTO, [this] { update(); });
    on(WorldBossData::gi(), WorldBossData::FIGHTEND, [this] {
        if (onStage()) reloadAfterFight();
    });
    on(TimerData::gi(), TimerData::GLOBALTICK, [this] {
        if (ticking_) tick();
    });
}

void WorldBossTab::setData(const Params& params) {
    type_ = params.type;
    const bool south = type_ == WorldBossData::NANMAN;
    for (const auto part : {"bossMc.figure", "titleMc", "titleMc.timeMc"}) frame(part, south ? 1 : 2);
    // type_ has to be set before this, as the event is chosen by it.
    on(WorldBossData::gi(), WorldBossData::statusEvent(type_), [this] { update(); });

    // The foot moves down by what dress returns, and only then can the boss be stood on it.
    shift(*this, "foot", 0, dress(south ? "event/bossSouth.jpg" : "event/bossNorth.jpg"));
    standBoss(child("bossMc"), titleEnd, child("foot").y());
}

// ---- Asking ----

void WorldBossTab::shown() { reloadAfterFight(); }

void WorldBossTab::load() { WebManager::gi().worldBossLoad(type_); }

void WorldBossTab::reloadAfterFight() {
    if (WorldBossData::gi().needRefresh != type_) return;
    // Taken back before loading, so that FIGHTEND and a later showing do not both ask for the same
    // fight.
    WorldBossData::gi().needRefresh = -1;
    load();
}

void WorldBossTab::askForRecord() {
    // Set before the request goes out, so that it is in place when the answer comes.
    WorldBossData::gi().openRankWindow = true;
    WebManager::gi().worldBossRank(type_);
}

void WorldBossTab::switchAuto() {
    // Kept for the callback, so that confirming does what the question said even if the setting
    // changes while the window is open. The type is copied as well, and the callback does not need
    // the page.
    const bool on = isAuto();
    WindowManager::gi().openAlertWindow(
        {.text =
             Locales::Get(on ? "确认取消自动战斗吗？自动战斗可每天帮你自动进行南蛮或乌桓的战斗，并获得奖励哦"
                             : "点击选择自动战斗，则每天扣除100元宝，获得30次战斗奖励，是否确认开启？（无法获"
                               "得排名奖励）"),
         .onRight = [on, type = type_] { WebManager::gi().setWorldBoosAuto(!on, type); },
         .right = Locales::Get("确定")});
}

// ---- Showing ----

void WorldBossTab::update() {
    const WorldBossData::Status& boss = WorldBossData::gi().statusOf(type_);
    const bool open = boss.isopen != 0, automatic = isAuto();
    ticking_ = true;
    text("titleMc.tf_bossLv", boss.level ? std::to_string(boss.level) : "");
    show("titleMc.timeMc", !open);
    show("foot.autoArrow", automatic);
    // Automatic fighting can be switched only while the boss is closed; during a fight the switch
    // is grey and takes no clicks.
    for (const auto part : {"foot.aotuMc", "foot.autoArrow"})
        child(part).setColorMatrix(open ? std::optional(BaseButton::grayFilterMore) : std::nullopt);
    button("foot.aotuMc").setEnabled(!open);
    show("foot.btn_start", open && !automatic);
    show("foot.autoingMc", open && automatic);
    show("foot.resultMc", !open);
    // showTime writes just the line of the present state, so the other one would keep its last
    // text.
    text(open ? "foot.tf_leftTime" : "foot.tf_time", "");
    if (!open) showLastFight(boss);
}

void WorldBossTab::showLastFight(const WorldBossData::Status& boss) {
    std::string names;
    // At most three names, with a comma before each but the first. They are escaped because the
    // whole text is set as markup, where a name could otherwise act as a tag.
    for (size_t i = 0; i < std::min(boss.names.size(), leaders); i++)
        names += (i ? "，" : "") + rt::TextField::escaped(boss.names[i]);
    std::string lines = Locales::Get("worldBossRankInfo", {{"v1", names}});
    if (!boss.killer.empty())
        lines += "<br>" + Locales::Get("#v1#分钟后被#v2#击杀", {{"v1", minutesIn(boss.killmin)},
                                                                {"v2", rt::TextField::escaped(boss.killer)}});
    markup("foot.resultMc.tf_names", lines);
}

void WorldBossTab::tick() {
    WorldBossData::Status& boss = WorldBossData::gi().statusOf(type_);
    showTime(boss);
    if (boss.overdue()) {
        // A page beside the current one asks once: it has been drawn without knowing its boss.
        Pace& pace = WorldBossData::gi().paceOf(type_);
        if (pace.due(onStage() && (isCurrent() || pace.fresh()))) load();
    }
    // One field serves both states: seconds since the start while open, seconds until the start
    // while closed, where it stops at zero.
    boss.time = boss.isopen ? boss.time + 1 : std::max(0, boss.time - 1);
}

void WorldBossTab::showTime(const WorldBossData::Status& boss) {
    // Whole minutes: 119 seconds count as 1 and 120 as 2. During the first minute, and with
    // automatic fighting, the text names no number.
    const int passed = boss.time / 60;
    if (!boss.isopen)
        text("foot.tf_leftTime", Locales::Get("距离开始还剩：") + TimerData::translateTime(boss.time));
    else if (isAuto() || passed == 0)
        text("foot.tf_time", Locales::Get("战斗已经开始！"));
    else
        text("foot.tf_time", Locales::Get("战斗已经开始#v1#分钟了，赶快参战吧！", {{"v1", passed}}));
}
