/*
 * Ties one of the lord's heroes to the partner that fate has set for him. The state lies in
 * `EventData::bonds`, shared by page and picker: a tap in the picker writes `matchRole`, and
 * `confirm` hands it on with the counts. The page asks for the data whenever it is shown and
 * redraws on TAOYUANDATA, while `shown_` keeps the hero it last drew. `bond` checks the count, the
 * stone and the hero before it sends the request.
 */
#include "scenes/event/TaoYuanTab.h"

#include "commonUI/heroes/showPortrait.h"
#include "commonUI/packer/HeroChoice.h"
#include "commonUI/packer/fitPicker.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/ItemData.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"
#include "window/home/NoticeInfoWindow.h"

namespace {

/// The partner whom fate has chosen, or 0.
int partnerOf(int heroId) {
    // A hero the lord owns brings his own record; for others one is built from the id alone.
    const HeroPtr own = HeroData::gi().getHeroById(heroId);
    return own ? own->fateHero : HeroVo(heroId).fateHero;
}

class HeroItem : public HeroChoice {
public:
    HeroItem()
        : HeroChoice([](const HeroData&) { return EventData::gi().bonds.matchRole; },
                     [](HeroData&, int heroId) {
                         // The choice is written at once, before the window is confirmed; the
                         // events followed below let the rows check their light against
                         // `matchRole` again.
                         EventData::gi().bonds.matchRole = heroId;
                         EventData::gi().taoyuanSelectHero();
                     }) {
        name = "HeroItem";
        for (const auto event : {EventData::SELECTED_HERO, EventData::TAOYUANDATA})
            on(EventData::gi(), event, [this] { light(); });
    }
};

/// The lord's heroes who have somebody to be tied to.
class SelectTab : public Window {
public:
    SelectTab() : Window("xuanze_dizi") {
        name = "SelectTab";
        constexpr double most = 420;
        fitPicker(*this, std::min(most, spareHeight()));
        text("label.tf", Locales::Get("更换"));
        button("btn_ok", Locales::Get("确定"), [this] { confirm(); });
    }

protected:
    // The list is filled at each showing, since `pick` keeps one window and brings it back; heroes
    // gained meanwhile can then appear.
    void shown() override { arriveInTurn(list<HeroItem>("_mask", HeroData::gi().getFateHero()).getNode()); }

private:
    void confirm() {
        // Holds the window until the end of this method, whatever the calls below let go of.
        const auto self = shared_from_this();
        const activity::FateBonds& bonds = EventData::gi().bonds;
        if (bonds.matchRole)
            EventData::gi().setTaoYuanData(bonds.maxMatchNum, bonds.matchCount, bonds.matchRole);
        close();
    }
};

}  // namespace

TaoYuanTab::TaoYuanTab() : IEventTab("qiyu_taoyuan") {
    name = "TaoYuanTab";
    const double taller = dress("event/bonds.jpg", "qiyu_taoyuan_bg");
    // `heighten` takes 300 or nothing, and the pair sits in the middle of what is left: 200 to
    // spare moves it by 100, 360 by 30.
    shift(*this, "pair", 0, (taller - heighten("pair", 300, taller)) / 2);
    shift(*this, "foot", 0, taller);
    rt::tween(child("pair.knot"), 1.4).scale(1.08).ease(rt::ease::quadInOut).repeat(0, true);

    text("foot.const_count", Locales::Get("结缘次数"));
    text("foot.tf_tip", Locales::Get("每天可免费结缘1次，VIP3以上可用结缘石结缘多次"));
    text("foot.tf_stone", ItemVo(DataUtil::JIEYUANSHI).name());
    item("foot.itemMc.bg", DataUtil::JIEYUANSHI, true);
    child("foot.itemMc.tfBg").setTouchable(false);
    button("btn_help", [] { openHelp(Locales::Get("help_taoyuan")); });
    button("foot.btn_active", [] { bond(); });
    for (const auto way : {"pair.hero1", "foot.hitMc"}) tap(way, [this] { pick(); });
    tap("pair.hero2", [this] {
        // Worked out from `shown_`, so the tap concerns the partner of the hero who is drawn.
        const int partner = partnerOf(shown_);
        if (partner && !UIManager::gi().dragMode) openItemInfo(DataUtil::getItemDataById(partner));
    });

    on(EventData::gi(), EventData::TAOYUANDATA, [this] { update(); });
    on(ItemData::gi(), ItemEvent::UPDATE_ITEM_LIST, [this] { showStone(); });
    update();
}

void TaoYuanTab::shown() { WebManager::gi().getTaoyuanData(); }

// ---- Showing ----

void TaoYuanTab::update() {
    const activity::FateBonds& bonds = EventData::gi().bonds;
    shown_ = bonds.matchRole;
    text("foot.tf_count", std::to_string(bonds.matchCount) + "/" + std::to_string(bonds.maxMatchNum));
    showHero("pair.hero1", shown_);
    showHero("pair.hero2", shown_ ? partnerOf(shown_) : 0);
    frame("foot.hitMc", shown_ ? 1 : 2);
    text("foot.hitMc.tf_qiehuan", Locales::Get(shown_ ? "点击切换结缘武将" : "无可结缘武将"));
    showStone();
}

void TaoYuanTab::showHero(const std::string& slot, int heroId) {
    frame(slot, heroId ? 2 : 1);
    if (!heroId) {
        text(slot + ".tf_name", "");
        return;
    }
    const HeroPtr own = HeroData::gi().getHeroById(heroId);
    const HeroVo hero = own ? *own : HeroVo(heroId);
    picture(slot + ".pic", hero.getImg());
    colorName(text(slot + ".tf_name", hero.name()), hero);
}

void TaoYuanTab::showStone() {
    const int held = ItemData::gi().getItemNumByCid(DataUtil::JIEYUANSHI);
    show("foot.itemMc.tfBg", held > 0);
    text("foot.itemMc.tfBg.tf", held);
}

// ---- Bonding ----

void TaoYuanTab::pick() {
    // With no hero on show there is nothing to change, and in drag mode the tap is passed over as
    // well.
    if (!shown_ || UIManager::gi().dragMode) return;
    if (!picker_) picker_ = std::make_shared<SelectTab>();
    WindowManager::gi().addWindow(picker_, true);
}

void TaoYuanTab::bond() {
    const activity::FateBonds& bonds = EventData::gi().bonds;
    // The order decides what the lord is told: with 3 of 3 used he hears of the limit and is not
    // sent to buy a stone. With 0 of 3 no stone is asked for, with 1 of 3 it is.
    if (bonds.maxMatchNum <= bonds.matchCount) return showTip("无可用结缘次数");
    // The first one of the day is free.
    if (bonds.matchCount && !ItemData::gi().getItemNumByCid(DataUtil::JIEYUANSHI))
        return DataUtil::buyItemById(DataUtil::JIEYUANSHI);
    if (!bonds.matchRole) return showTip("无可结缘武将");
    WebManager::gi().callMatchHero(bonds.matchRole);
}
