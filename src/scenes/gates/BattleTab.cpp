#include "scenes/gates/BattleTab.h"

#include "app/GameData.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "module/BloodData.h"
#include "module/EventData.h"
#include "scenes/event/layGround.h"
#include "scenes/gates/GateViews.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"
#include "window/RewardInfoWindow.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

constexpr double drawnHeight = 636, headHeight = 90;
constexpr int gatesPerReward = 5;

}  // namespace

BattleTab::BattleTab() : IEventTab("img_xuezhan_beijing") {
    name = "BattleTab";
    const double width = GameData::gamesize.x, height = ViewManager::gi().eventContainerHeight + 20;
    setMask(rt::Rect{-width / 2, 0, width, height});
    fit(art(), drawnHeight);
    layGround(*this, "event/gates.jpg", {-width / 2, 0, width, height});
    button("help_btn", [] { openHelp(Locales::Get("help_battle")); });

    BloodData& gates = BloodData::gi();
    gates.needRefresh = true;
    turnTo(home_);
    on(EventData::gi(), EventData::PAGEUPDATE, [this] {
        if (isCurrent() && BloodData::gi().needRefresh) WebManager::gi().getBloodInfo();
    });
    on(gates, BloodData::BLOODINFOUPDATE, [this] { home_->update(); });
    on(gates, BloodData::BLOODPREBUFF, [this] { turnTo(preBuffTab_).update(); });
    on(gates, BloodData::BLOODROUNDINFO, [this] { showRound(); });
    on(gates, BloodData::BLOODHOME, [this] { turnTo(home_); });
    on(gates, BloodData::BLOODREWARDINFO, [this] { showReward(); });
}

/// Each is built when it is first needed, and kept.
template <class T>
T& BattleTab::view(std::shared_ptr<T>& kept) {
    if (kept) return *kept;
    kept = std::make_shared<T>();
    const double spare = fit(*kept, drawnHeight), scale = kept->scaleX();
    kept->setY((headHeight + spare * T::sinks) * scale);
    return *kept;
}

template <class T>
T& BattleTab::turnTo(std::shared_ptr<T>& kept) {
    T& next = view(kept);
    if (shown_ == kept) return next;
    if (shown_) shown_->detach();
    shown_ = kept;
    add(kept);
    arrive(next);
    return next;
}

void BattleTab::showRound() {
    if (BloodData::gi().selectBuffs.empty())
        turnTo(roundTab_).update();
    else
        turnTo(buffTab_).update();
}

void BattleTab::showReward() {
    const BloodData& gates = BloodData::gi();
    const auto& rewards = gates.getRewards();
    if (!rewards) return;
    const int gate = gates.getCurLevel();
    // After the run's last fight there is no gate any more.
    if (gate > 0 && gate % gatesPerReward == 0) return turnTo(rewardTab_).update();
    if (!rewards->items.empty()) openRewardInfoWindow(rewards->items[0].id, rewards->items[0].num, "");
}
