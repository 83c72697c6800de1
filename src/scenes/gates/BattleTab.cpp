/*
 * Switches the page of the gate challenge between its views as BloodData announces each step of
 * the run. The listeners only react: requests go out from the views or when the page becomes
 * current, and the answers come back as events that call turnTo() and fill the view it returns.
 */
#include "scenes/gates/BattleTab.h"

#include "manager/WebManager.h"
#include "module/BloodData.h"
#include "scenes/gates/GateViews.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"
#include "window/RewardInfoWindow.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

constexpr double headHeight = 90;
/// From so much more height on, the opponents have tall panels.
constexpr double roomForTall = 170;

}  // namespace

BattleTab::BattleTab() : IEventTab("img_xuezhan_beijing") {
    name = "BattleTab";
    spare_ = dress("event/gates.jpg");
    button("help_btn", [] { openHelp(Locales::Get("help_battle")); });

    BloodData& gates = BloodData::gi();
    // Makes the page ask for fresh data when it becomes current.
    gates.needRefresh = true;
    turnTo(home_);
    // The page may have been built anew while it lay open.
    if (gates.rewardOpen()) showReward();
    onCurrent([] {
        if (BloodData::gi().needRefresh) WebManager::gi().getBloodInfo();
    });
    on(gates, BloodData::BLOODINFOUPDATE, [this] { home_->update(); });
    on(gates, BloodData::BLOODPREBUFF,
       [this] { turnTo(preBuffTab_).setData(BloodData::gi().lastMaxStar, BloodData::gi().preBuff); });
    on(gates, BloodData::BLOODROUNDINFO, [this] { showRound(); });
    on(gates, BloodData::BLOODHOME, [this] { turnTo(home_); });
    on(gates, BloodData::BLOODREWARDINFO, [this] { showReward(); });
}

/// Each view is built when it is first needed, and kept. It stands at the foot of the gate.
template <class T, class... Args>
T& BattleTab::turnTo(std::shared_ptr<T>& kept, Args... args) {
    if (!kept) {
        kept = std::make_shared<T>(args...);
        kept->setScale(art().scaleX());
        kept->setPosition({art().x(), (headHeight + spare_) * art().scaleX()});
    }
    T& next = *kept;
    // A view that is already up does not arrive again; the caller just fills it with new data.
    if (shown_ == kept) return next;
    show("help_btn", std::is_same_v<T, HomePage>);
    if (shown_) shown_->detach();
    shown_ = kept;
    add(kept);
    arrive(next);
    return next;
}

void BattleTab::showRound() {
    // The height is passed at each call but counts only at the first, when the view is
    // constructed: 170 to spare gives tall panels, 169 does not.
    if (BloodData::gi().selectBuffs.empty())
        turnTo(roundTab_, spare_ >= roomForTall).update();
    else
        turnTo(buffTab_).update();
}

void BattleTab::showReward() {
    // Without an open reward page only the first item won is shown, in a window above the present
    // view.
    if (BloodData::gi().rewardOpen()) return turnTo(rewardTab_).setData();
    const auto& rewards = BloodData::gi().getRewards();
    if (rewards && !rewards->items.empty())
        openRewardInfoWindow(rewards->items[0].id, rewards->items[0].num, "");
}
