/*
 * Lists the player's horses as rows and leads from there to upgrading, selling and travelling. The
 * scene fills its list from HorseData each time it is shown and again when the horses change, and
 * then puts the travel button below the rows. A row hands its horse on through
 * HorseData::selectedHorse, which HorseUpgrade reads when it appears.
 */
#include "scenes/horses/HorseListScene.h"

#include "commonUI/UIBottom.h"
#include "commonUI/equip/CardRow.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "module/HorseData.h"
#include "module/UserData.h"
#include "scenes/cards/SellScene.h"
#include "scenes/horses/HorseScene.h"
#include "scenes/horses/HorseUpgrade.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"

namespace {

class HorseItem : public CardRow {
public:
    HorseItem() : CardRow("zuoqi_msg_item") { name = "HorseItem"; }

    void setData(const HorsePtr& horse) {
        showCard(horse);
        const std::pair<std::string_view, int> gains[] = {{"tf_life", horse->life},
                                                          {"tf_attack", horse->attack},
                                                          {"tf_defence", horse->defence},
                                                          {"tf_speed", horse->speed}};
        for (const auto& [field, gain] : gains) text(field, "+ " + std::to_string(gain));
        // Whether the button is enabled is settled here, when the row is filled, so a later change
        // of the lord's level shows at the next build.
        button("level_btn", Locales::Get("升级"), [horse] {
            upgrade(horse);
        }).setIsDisable(!HorseUpgrade::possible(*horse));
    }

protected:
    void showInfo() override { openInfoWindow(data(), ONE_BTN); }

private:
    static void upgrade(const HorsePtr& horse) {
        // A tap that belongs to a drag must not open the upgrade.
        if (UIManager::gi().dragMode) return;
        if (!HorseUpgrade::possible(*horse)) return showTip("坐骑等级已达最大等级");
        // Has to be set before the scene is added, since HorseUpgrade looks up its horse from it.
        HorseData::gi().selectedHorse = horse;
        ScenesManager::gi().addScene<HorseUpgrade>();
    }
};

void travel() {
    const int level = HorseData::getMinUnlockLevel();
    if (UserData::gi().level >= level)
        ScenesManager::gi().addScene<HorseScene>();
    else
        showTip("unlockLevelTips", {{"v1", level}});
}

}  // namespace

HorseListScene::HorseListScene() : Scene("zuoqi_listUI", Fit::none) {
    lengthen(*this, fillSpace());
    text("tf_info", Locales::Get("升级坐骑，提升武将攻、防、血、速"));
    text("tab_jineng.tf", Locales::Get("坐骑"));
    MoviClipUtil::goToPlatFormFrame(clip("goTravel"));
    button("btn_sell", Locales::Get("出售"),
           [] { ScenesManager::gi().addScene<SellScene>().setType("horse"); });
    tap("goTravel", travel);
    list("_mask");
    on(HorseData::gi(), HorseData::HORSEUPDATE, [this] { build(); });
    // After a lost connection; only now it is known who rides what.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        // Off stage nothing is lost by skipping this, because shown() builds the list anyway.
        if (onStage()) build();
    });
}

void HorseListScene::shown() {
    UIManager::gi().uiBottom->resetButtons();
    UIManager::gi().showSimpleUserInfo();
    build();
    // Comes after build(), so that the rows of this showing are the ones that move in.
    arriveInTurn(list("_mask").getNode());
}

void HorseListScene::kill() {
    list("_mask").killItems();
    list("_mask").clear();
}

/// The road to the travels follows the last row, as long as there is room.
void HorseListScene::build() {
    constexpr double gap = 10;
    const HorseData& data = HorseData::gi();
    list<HorseItem>("_mask", data.horses()).sayWhenEmpty(Locales::Get("还没有坐骑"));
    const rt::Rect& view = list("_mask").view();
    const double rows = double(data.horses().size()) * grid("_mask").offset.y;
    // With a row step of 120 and a view 500 high, three horses put the button 370 below the view's
    // top; six would need 720, so the view's height caps it at 510.
    child("goTravel").setY(view.y + std::min(rows, view.height) + gap);
}
