/*
 * Switches between the two tabs of the transfer scene, the transfer itself and the choice of who
 * is given up, and keeps the choice in HeroData in order. The tabs don't know each other: each
 * gets an action that leads to the other. The choice travels through HeroData::xianjiHero, and the
 * receiver through selectHero, which receiver_ remembers across visits. Both tabs live as long as
 * the scene, and put hangs one of them in at a time.
 */
#include "scenes/heroes/ChuanGong.h"

#include "commonUI/packer/HeroChoice.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "module/UserData.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

// ---- The choice ----

namespace {

// Bound to xianjiHero, the one who is given up, and not to selectHero, who receives.
class HeroItem : public HeroChoice {
public:
    HeroItem() : HeroChoice(&HeroData::xianjiHero, &HeroData::setXianjiHero) { name = "HeroItem"; }
};

}  // namespace

class ChuanGong::SelectTab : public View {
public:
    explicit SelectTab(Action back) : View("chuangong_select"), back_(std::move(back)) {
        name = "SelectTab";
        lengthen(*this, ViewManager::fillSpace(art(), 660));
        text("title.tf", Locales::Get("武将传承"));
        text("tf_warning", Locales::Get("传承武将将会消失。"));
        list("_mask").sayWhenEmpty(Locales::Get("没有空闲武将，不能传承，快去集市招募武将吧！"));
        text("foot.const_all", Locales::Get("可传承武将经验："));
        text("foot.const_chosen", Locales::Get("选择武将总经验："));
        text("foot.const_need", Locales::Get("武将升级需经验："));
        button("foot.btn_ok", Locales::Get("确定"), [this] { confirm(); });
        // A new choice changes only the numbers; the list isn't rebuilt, so it doesn't arrive
        // again with each tap.
        on(HeroData::gi(), HeroData::SELECTED_HERO, [this] {
            if (onStage()) showNumbers();
        });
    }

    void kill() override {
        list("_mask").killItems();
        list("_mask").clear();
    }

    void update() {
        HeroData::Heroes candidates = HeroData::gi().getCanXianjiHeros();
        std::ranges::reverse(candidates);
        showNumbers();
        arriveInTurn(list<HeroItem>("_mask", std::move(candidates)).getNode());
    }

protected:
    void shown() override { update(); }

private:
    void showNumbers() {
        const HeroData& heroes = HeroData::gi();
        std::int64_t all = 0;
        // Summed in 64 bits, as the experience of many heroes together may outgrow an int.
        for (const HeroPtr& hero : heroes.getCanXianjiHeros()) all += hero->totalExp;
        const HeroPtr chosen = heroes.getHeroById(heroes.xianjiHero());
        text("foot.tf_all", all);
        text("foot.tf_chosen", chosen ? chosen->totalExp : 0);
        text("foot.tf_need", heroes.getNextLevelExp(heroes.selectHero));
    }

    // When a preview was asked for, this tab stays until XIANJI_PREVIEW makes the scene switch.
    // With nobody chosen there is nothing to wait for, so it goes back at once.
    void confirm() {
        if (!ChuangongTab::askForPreview()) back_();
    }

    const Action back_;
};

// ---- The scene ----

ChuanGong::ChuanGong()
    : chuangongTab_(std::make_shared<ChuangongTab>([this] { showSelectTab(); })),
      selectTab_(std::make_shared<SelectTab>([this] { showChuangongTab(); })) {
    on(HeroData::gi(), HeroData::XIANJI_PREVIEW, [this] {
        if (!onStage()) return;
        showChuangongTab();
        chuangongTab_->continuePreview();
    });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (!onStage()) return;
        HeroData& heroes = HeroData::gi();
        // The refilled data may no longer hold the chosen hero, or may have him in a team; then
        // the choice is dropped before a tab draws it or asks with it.
        if (const HeroPtr chosen = heroes.getHeroById(heroes.xianjiHero()); !chosen || chosen->team)
            heroes.setXianjiHero(0);
        if (selectTab_->parent()) return selectTab_->update();
        chuangongTab_->update();
        ChuangongTab::askForPreview();
    });
}

ChuanGong::~ChuanGong() = default;

void ChuanGong::kill() {
    HeroData::gi().off(HeroData::XIANJI_PREVIEW, *this);
    UserData::gi().off(UserData::STATE_FILLED, *this);
    selectTab_->kill();
}

void ChuanGong::shown() {
    UIManager::gi().showSimpleUserInfo();
    // Who comes back from elsewhere has chosen nobody.
    HeroData& heroes = HeroData::gi();
    // A hero set by the caller wins; otherwise the one of the last visit is put back, since hidden
    // clears selectHero but leaves receiver_ alone.
    receiver_ = heroes.selectHero = heroes.selectHero ? heroes.selectHero : receiver_;
    // Cleared before the tab is put in, so that a result from before isn't shown as new.
    heroes.setXianjiResult({});
    showChuangongTab();
}

void ChuanGong::hidden() {
    HeroData& heroes = HeroData::gi();
    // The next screen may have its own hero already.
    if (heroes.selectHero == receiver_) heroes.selectHero = 0;
    heroes.setXianjiHero(0);
    heroes.setXianjiResult({});
    removeAll();
}

void ChuanGong::showChuangongTab() { put(*chuangongTab_); }

void ChuanGong::showSelectTab() { put(*selectTab_); }

// A tab that already hangs here is left as it is, and so isn't taken out and shown again.
void ChuanGong::put(View& tab) {
    if (tab.parent()) return;
    removeAll();
    add(tab.shared_from_this());
}
