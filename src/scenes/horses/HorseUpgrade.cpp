/*
 * Raises one horse level by level and shows its stats before and after. upgrade() sends a request,
 * HORSEUPGRADE brings showResult(), and in automatic mode that schedules the next upgrade() after
 * a short pause. The run ends when souls or levels run out, when a request fails, or when the
 * scene is hidden. before_ carries the stats from one answer to the next, so it must be replaced
 * only after the old values have been written.
 */
#include "scenes/horses/HorseUpgrade.h"

#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/HorseData.h"
#include "module/UserData.h"
#include "net/items.h"
#include "scenes/horses/HorseListScene.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

// Same order as in statsOf() and in the field lists below; the index alone ties a number to its
// label.
constexpr std::string_view statNames[] = {"lv", "life", "atk", "def", "speed"};

}  // namespace

HorseUpgrade::HorseUpgrade() : Scene("zuoqi_qianghua", Fit::none) {
    lengthen(*this, fillSpace());
    placeCard(*this, "pasture.picContainer", "pasture.room");
    text("tab_mc.tf", Locales::Get("坐骑升级"));
    text("table.const_title", Locales::Get("升级结果"));
    text("price.const_need", Locales::Get("需要:"));
    text("price.const_has", Locales::Get("拥有:"));
    constexpr std::string_view labels[] = {"级", "血", "攻", "防", "速"};
    for (size_t i = 0; i < std::size(labels); i++)
        text("table.tf_" + std::string(statNames[i]), Locales::Get(labels[i]));

    button("btn_exit", Locales::Get("退出"), [] {
        HorseData::gi().selectedHorse.reset();
        ScenesManager::gi().goBack();
    });
    button("btn_upgrade", Locales::Get("升级"), [this] {
        // During an automatic run a tap is ignored, as it would send a second request beside the
        // running one.
        if (!autoMode_) upgrade();
    });
    button("btn_upgradeAuto", Locales::Get("自动升级"), [this] {
        // Sets the mode and tests the old value in one go, so repeated taps start a single run.
        if (std::exchange(autoMode_, true)) return;
        upgrade();
    });

    HorseData& horses = HorseData::gi();
    on(horses, HorseData::HORSEUPGRADE, [this] {
        if (onStage()) showResult();
    });
    // The card with the new stats and price may come after the answer that raised the level.
    on(horses, HorseData::HORSEUPDATE, [this] {
        // before_.front() is the level last shown. If the horse already has a higher one, the
        // result is still to come, and refreshing now would overwrite the old stats that
        // showResult() needs.
        if (onStage() && horse_ && horse_->level == before_.front()) showNow();
    });
    on(horses, HorseData::GHOSTCHANGE, [this] { text("price.tf_has", HorseData::gi().ghostCount()); });
    WebManager::gi().onFailed<protocol::SseCardUpgrade>(*this, [this] { endRun(); });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) showHorse();
    });
}

// For a lord of level 20 the bound is 60: a horse at 59 can still rise, one at 60 cannot.
bool HorseUpgrade::possible(const HorseVo& horse) { return horse.level < UserData::gi().level * 3; }

HorseUpgrade::Stats HorseUpgrade::statsOf(const HorseVo& horse) {
    return {horse.level, horse.life, horse.attack, horse.defence, horse.speed};
}

void HorseUpgrade::shown() {
    UIManager::gi().showSimpleUserInfo();
    showHorse();
}

void HorseUpgrade::hidden() { endRun(); }

// Cancels the waiting step as well as the mode, since a scheduled upgrade() does not look at
// autoMode_ and would still send its request.
void HorseUpgrade::endRun() {
    autoMode_ = false;
    rt::Clock::gi().cancel(next_);
}

void HorseUpgrade::write(std::string_view group, std::string_view ending, const Stats& stats) {
    // Builds the field's path from its parts: "table", "lv" and "_bf" give "table.tf_lv_bf".
    for (size_t i = 0; i < stats.size(); i++)
        text(std::string(group) + ".tf_" + std::string(statNames[i]) + std::string(ending), stats[i]);
}

/// Without a horse of the player's, the way leads on to the list.
void HorseUpgrade::showHorse() {
    const HorseData& horses = HorseData::gi();
    // Looked up again by its id, because the selected object may be outdated or the horse may be
    // gone.
    horse_ = horses.selectedHorse ? horses.getHorseById(horses.selectedHorse->id) : nullptr;
    if (!horse_) {
        endRun();
        // Put off until the current call is over, so the scene is not changed in the middle of its
        // own showing; by then it may have left the stage.
        after(0, [this] {
            if (onStage()) ScenesManager::gi().addScene<HorseListScene>();
        });
        return;
    }
    hide("table.resultMc");
    lightByQuality(text("tf_name", horse_->name()), horse_->quality);
    show("renwu_xinxi.pinjiMc", horse_->quality > 0);
    frame("renwu_xinxi.pinjiMc", horse_->quality);
    // Frames count from 1, so quality 0 takes the first one.
    frame("pasture.picContainer", horse_->quality + 1);
    picture("pasture.picContainer.pic", horse_->getImg());
    write("table", "_bf", statsOf(*horse_));
    showNow();
}

void HorseUpgrade::showResult() {
    if (!horse_) return;
    show("table.resultMc");
    // Must come before showNow(), which replaces before_ with the new stats.
    write("table", "_bf", before_);
    arrive(child("table.resultMc"));
    flash(child("pasture.picContainer"));
    showNow();
    if (!autoMode_) return;
    constexpr double pace = 0.2;
    next_ = after(pace, [this] { upgrade(); });
}

void HorseUpgrade::showNow() {
    before_ = statsOf(*horse_);
    write("table.resultMc", "_af", before_);
    constexpr std::string_view fields[] = {"tf_lv", "tf_life", "tf_attack", "tf_defence", "tf_speed"};
    for (size_t i = 0; i < before_.size(); i++) text("renwu_xinxi." + std::string(fields[i]), before_[i]);
    text("price.tf_need", horse_->needMoney);
    text("price.tf_has", HorseData::gi().ghostCount());
    for (const auto path : {"btn_upgrade", "btn_upgradeAuto"}) button(path).setIsDisable(!possible(*horse_));
}

void HorseUpgrade::upgrade() {
    if (!horse_) return;
    const bool allowed = possible(*horse_);
    // The level is tested before the price, so a horse at its limit gets that message even when
    // souls are short too.
    if (allowed && HorseData::gi().ghostCount() >= horse_->needMoney)
        return WebManager::gi().callRceCardUpgrade(horse_->id);
    showTip(allowed ? "兽魂不足" : "坐骑等级已达最大等级");
    endRun();
}
