/*
 * Lists the player's heroes or the souls of heroes and leads from a row to the scene that works on
 * it. A tab goes through `open`, which keeps the choice in `ghosts_`, and `build` fills the one
 * `_mask` list with rows of that kind. A row's button first writes `HeroData::selectHero` and then
 * adds the next scene, which finds its subject there. Events touch the list only while the scene
 * is on stage, since `shown` builds it anew for the next visit.
 */
#include "scenes/heroes/Dizi.h"

#include "commonUI/UIBottom.h"
#include "commonUI/heroes/showPortrait.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/HeroData.h"
#include "module/UserData.h"
#include "scenes/heroes/ChuanGong.h"
#include "scenes/heroes/HeroBreak.h"
#include "scenes/heroes/PeiYang.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "window/InfoWindow.h"

namespace {

/// What both kinds of rows show.
class Row : public View {
public:
    using View::View;

protected:
    void showWho(const HeroPtr& hero) {
        text("tf_pinzhi", Locales::Get("品质:"));
        colorName(text("tf_name", hero->name()), *hero);
        frame("pinji", hero->badgeFrame());
        frame("gleam", hero->badgeFrame());
        showPortrait(*this, "pic_mc", *hero);
        tap("pic_mc", [hero] {
            // A tap while `dragMode` is set counts as part of a drag and opens nothing.
            if (!UIManager::gi().dragMode) openInfoWindow(hero);
        });
    }
};

class HeroItem : public Row {
public:
    HeroItem() : Row("dizi_item") { name = "HeroItem"; }

    void setData(const HeroPtr& hero) {
        showWho(hero);
        text("tf_dengji", Locales::Get("等级:"));
        text("tf_lv", hero->level);
        text("tf_shenjia", Locales::Get("身价:"));
        text("tf_value", hero->value);
        text("tf_team", hero->team > 0 ? Locales::Get("inTeam") : "");
        text("tf_attack", hero->attack);
        text("tf_defence", hero->defence);
        text("tf_life", hero->life);
        text("tf_intelligence", hero->intelligence);
        text("tf_group", hero->groupName());
        showStars(*this, "stars", hero->breakNum);
        button("btn_chuangong", Locales::Get("btn_chuangong"), [id = hero->id] {
            HeroData::gi().selectHero = id;
            ScenesManager::gi().addScene<ChuanGong>();
        });
        button("btn_peiyang", Locales::Get("btn_peiyang"), [id = hero->id] {
            HeroData::gi().selectHero = id;
            ScenesManager::gi().addScene<PeiYang>();
        });
    }
};

// A row of souls serves one of two ends: without their hero they recruit him, with him they go
// into his breakthrough. `setData` decides this by looking for a hero with the id `soul->id`.
class GhostItem : public Row {
public:
    GhostItem() : Row("dizi_ghost") { name = "GhostItem"; }

    void setData(const HeroPtr& soul) {
        showWho(soul);
        text("tf_shuliang", Locales::Get("数量:"));
        text("tf_count", soul->count);
        show("pic_mc.ghostIcon");
        // Only `offer` shows the button again, so a row that still lacks souls has none.
        hide("btn");
        text("tf_need", "");

        const HeroPtr hero = HeroData::gi().getHeroById(soul->id);
        if (!hero) {
            showNeed(soul->count, soul->callNeed(), "inviteNeed");
            if (soul->callNeed() <= 0) offer("招募", [id = soul->id] { WebManager::gi().roleReCall(id); });
            return;
        }
        // His information window counts them too.
        hero->count = soul->count;
        showNeed(soul->count, hero->tupoNeed(), "breakNeed");
        if (hero->tupoNeed() <= 0)
            offer("突破", [id = soul->soulId] {
                // The breakthrough expects the id of the soul here, while training and transfer
                // expect the id of the hero.
                HeroData::gi().selectHero = id;
                ScenesManager::gi().addScene<HeroBreak>();
            });
    }

private:
    // `missing` is what is still lacking, so the whole need is the sum: 12 held and 8 missing show
    // 12/20. With a surplus it is negative, and 25 held with -5 missing show 25/20. A need of 0
    // leaves the text empty.
    void showNeed(int held, int missing, std::string_view words) {
        const int needed = held + missing;
        text("tf_bar", needed > 0 ? std::to_string(held) + "/" + std::to_string(needed) : "");
        show("enough", missing <= 0);
        fillBar(child("bar"), child("enough").width(), held, needed);
        if (missing <= 0) return hide("bar");
        text("tf_need", Locales::Get(words, {{"v1", missing}}));
    }

    void offer(std::string_view label, Action action) {
        show("btn");
        button("btn", Locales::Get(label), std::move(action));
    }
};

}  // namespace

Dizi::Dizi() : Scene("dizi_ui", Fit::none) {
    lengthen(*this, fillSpace());
    text("tf_info", Locales::Get("强化、提升武将，提升实力"));
    tab("tab_hero", Locales::Get("武将"), [this] { open(false); });
    tab("tab_ghost", Locales::Get("hunpo"), [this] { open(true); });
    button("btn_paixu", Locales::Get("btn_paixu"), [this] { build(); });
    button("btn_shaixuan", Locales::Get("btn_shaixuan"), {});
    on(UserData::gi(), UserData::CHOICEDATACHANGE, [this] {
        if (onStage()) build(true);
    });
    // `update` follows `currentChannel`, which is 0 unless a request is waiting, so the list turns
    // to the heroes after a recruitment.
    on(HeroData::gi(), HeroData::GHOST_RECALL, [this] {
        if (onStage()) update();
    });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) build();
    });
}

// The channel has to be set first, because `update` takes the wanted tab from it.
void Dizi::openOn(bool ghosts) {
    DataUtil::currentChannel = ghosts ? 1 : 0;
    if (Dizi* there = ScenesManager::gi().current<Dizi>()) there->update();
    ScenesManager::gi().addScene<Dizi>();
}

void Dizi::shown() {
    UIManager::gi().uiBottom->resetButtons();
    UIManager::gi().showSimpleUserInfo();
    update();
}

// Reading the channel also sets it back to 0, so a request counts once and the next showing opens
// the heroes.
void Dizi::update() { open(std::exchange(DataUtil::currentChannel, 0) == 1); }

void Dizi::kill() {
    for (const auto event : {UserData::CHOICEDATACHANGE, UserData::STATE_FILLED})
        UserData::gi().off(event, *this);
    // The rows are killed while the list still holds them; after `clear` they could not be reached
    // through it.
    list("_mask").killItems();
    list("_mask").clear();
}

void Dizi::open(bool ghosts) {
    ghosts_ = ghosts;
    constexpr std::string_view tabs[] = {"tab_hero", "tab_ghost"};
    // `ghosts` serves as the index into `tabs`: false is 0, the heroes, and true is 1, the souls.
    chooseTab(*this, tabs, ghosts);
    build();
}

void Dizi::build(bool filtered) {
    HeroData::Heroes records = ghosts_ ? HeroData::gi().ghost() : HeroData::gi().heros();
    if (filtered) records = UserData::gi().choiceData(records);
    ScrollContainer& rows =
        ghosts_ ? list<GhostItem>("_mask", std::move(records)) : list<HeroItem>("_mask", std::move(records));
    rows.sayWhenEmpty(ghosts_ ? Locales::Get("还没有魂魄，去集市招募武将吧") : "");
    arriveInTurn(rows.getNode());
}
