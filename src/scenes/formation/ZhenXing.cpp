/*
 * Runs the formation scene, in which one of two tabs is attached at a time: InfoView with the
 * pages of heroes, or SelectTab with those who can be sent. The editor of places opens as a window
 * above them. HeroData::currentArrange says which place is being edited; turning a page sets it
 * and the requests rely on it. When the server's answer arrives as ARRANGE_CHANEG, the pages are
 * built anew, and a one-time listener held by answer_ does what was waiting for it.
 */
#include "scenes/formation/ZhenXing.h"

#include "commonUI/UIBottom.h"
#include "commonUI/formation/LineUp.h"
#include "commonUI/packer/HeroChoice.h"
#include "commonUI/packer/fitPicker.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/FormationSlot.h"
#include "module/GeneralStarData.h"
#include "module/HorseData.h"
#include "module/UserData.h"
#include "net/formation.h"
#include "scenes/cards/EquipLevel.h"
#include "scenes/cards/SkillUpgrade.h"
#include "scenes/formation/ChangeItem.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"

namespace {

/// Why the player may not fill this slot yet; true when he was told.
bool closed(int sid, int heroLevel) {
    // The horse slot depends on the player's level, the star slots on the level of the hero who
    // stands there.
    if (sid == FormationSlot::HORSE && UserData::gi().level < HorseData::getMinUnlockLevel()) {
        showTip("unlockLevelTips", {{"v1", HorseData::getMinUnlockLevel()}});
        return true;
    }
    if (sid >= FormationSlot::FIRST_STAR && heroLevel < starSlotLevel(sid)) {
        showTip("unlockStarLevel", {{"v1", GeneralStarData::getNextOpenLevel(heroLevel)}});
        return true;
    }
    return false;
}

// A filled slot opens the information on its card, an empty one the choice of a card. An empty
// slot needs a hero in the place first, and closed() is asked last because it reads his level and
// may show a tip.
void openSlot(const CardItem& slot, const rt::Owner& visit) {
    HeroData& heroes = HeroData::gi();
    const std::string kind(slotKind(slot.sid()));
    if (slot.card()) {
        // The window that is open stays with its own slot.
        if (InformationWindow::isOpen()) return;
        heroes.sid.set(visit, slot.sid());
        DataUtil::lookType.set(visit, kind);
        // A hero keeps the skill he was born with.
        return openInfoWindow(slot.card(), TWO_BTN,
                              slot.sid() == FormationSlot::OWN_SKILL ? InfoUse::improve : InfoUse::change);
    }
    const auto place = heroes.getInfoByArrangeId(heroes.currentArrange);
    if (!place || !place->hero || closed(slot.sid(), place->hero->level)) return;
    // Must come before ChangeItem::open(), which reads the slot from HeroData.
    heroes.sid.set(visit, slot.sid());
    ChangeItem::open(kind);
}

}  // namespace

// ---- The heroes, page by page ----

class ZhenXing::InfoView : public View {
public:
    explicit InfoView(ZhenXing& scene) : View("zhenrong_xuanze_renwu_ui"), scene_(scene) {
        name = "InfoView";
        const double longer = ViewManager::fillSpace(art(), 770, 0);
        pages_ = std::make_shared<LineUp>(
            art(), TeamScroll::OWN,
            LineUp::Actions{[this](int page) { turned(page); },
                            [this](const HeroPtr& hero) { hero ? openInfoWindow(hero) : choose(); },
                            [this](const CardItem& slot) { openSlot(slot, visit()); }});
        art().add(pages_);
        pages_->grow(longer);
        drawOut(*this, "backdrop", 0, longer);
        MoviClipUtil::goToPlatFormFrame(clip("btn_buzhen"));
        button("btn_buzhen", [this] { scene_.showArrangeSetting(); });
        on(ViewManager::gi(), ViewManager::ARRANGEPAGECHANGE, [this] {
            if (onStage()) pages_->gotoPage(ViewManager::gi().getArrangePage());
        });
        on(HeroData::gi(), HeroData::HERO_CHANGE, [this] {
            // Another place is drawn when its page comes.
            if (onStage() && HeroData::gi().currentArrange == position_) draw();
        });
    }

    // With force the pages are made anew and the drawing is left to turned(). Without it the page
    // is drawn only if another place has become current since the last draw().
    void update(bool force) {
        UIManager::gi().hideSimpleUserInfo();
        HeroData& heroes = HeroData::gi();
        if (force)
            pages_->makeList(heroes.getTeam(), heroes.maxArrange, ViewManager::gi().getArrangePage());
        else if (heroes.currentArrange != position_)
            draw();
    }

private:
    /// The page says which place is being edited, unless the player has left it before it came to rest.
    void turned(int page) {
        if (!parent() || !scene_.onStage()) return;
        HeroData& heroes = HeroData::gi();
        const HeroData::Heroes team = heroes.getTeam();
        // Pages beyond the team stand for free places and give 0. With three heroes, pages 0 to 2
        // give their own places and page 3 gives 0.
        heroes.currentArrange = page < int(team.size()) ? team[size_t(page)]->team : 0;
        ViewManager::gi().setArrangePage(page, true);
        draw();
    }

    void draw() {
        HeroData& heroes = HeroData::gi();
        // Remembered so that update() and the HERO_CHANGE listener can tell whether the drawn
        // place is the current one. It starts at -1, so even place 0 counts as not drawn yet.
        position_ = heroes.currentArrange;
        const auto info = heroes.getInfoByArrangeId(position_);
        const int hero = info && info->hero ? info->hero->id : 0;
        // Its "更换" would be for somebody else now.
        if (auto* window = WindowManager::gi().find<InformationWindow>(); window && hero != hero_)
            window->close();
        // Set only after the comparison above, which needs the hero drawn before. A redraw of the
        // same hero leaves his window open.
        hero_ = hero;
        // The guide is given one target of the two: the empty picture frame when nobody stands
        // here, otherwise the weapon slot.
        TutorialManager::gi().offer(Aim::addHero, hero ? nullptr : &pages_->child("picFrame"));
        TutorialManager::gi().offer(Aim::weaponSlot,
                                    hero ? &pages_->slotClip(FormationSlot::WEAPON) : nullptr);
        if (!hero) return pages_->showNobody();
        pages_->showHero(*info->hero, heroes.cardsAt(position_), info->hero->exp);
    }

    void choose() {
        if (HeroData::gi().notInTeam().empty()) return showTip("没有可以上阵的武将，请到市集征召");
        scene_.showSelectTab();
    }

    ZhenXing& scene_;
    std::shared_ptr<LineUp> pages_;
    int position_ = -1, hero_ = 0;
};

// ---- The choice of a hero ----

namespace {

class HeroItem : public HeroChoice {
public:
    // The choice is read and written through HeroData, so the rows keep none of their own and
    // confirm() finds it there.
    HeroItem() : HeroChoice(&HeroData::putUpHero, &HeroData::setPutUpHero) { name = "HeroItem"; }

private:
    void picked() override { TutorialManager::gi().happened(Deed::heroPicked); }
};

}  // namespace

// Lists the heroes outside the team. It refreshes itself on STATE_FILLED, since the scene's own
// refresh skips the time when this tab is attached.
class ZhenXing::SelectTab : public View {
public:
    explicit SelectTab(ZhenXing& scene) : View("xuanze_dizi"), scene_(scene) {
        name = "SelectTab";
        fitPicker(*this, ViewManager::fillSpace(art(), 660));
        text("label.tf", Locales::Get("更换"));
        button("btn_ok", Locales::Get("确定"), [this] { confirm(); });
        on(UserData::gi(), UserData::STATE_FILLED, [this] {
            if (onStage()) build();
        });
    }

protected:
    void shown() override {
        UIManager::gi().showSimpleUserInfo();
        TutorialManager& tutorial = TutorialManager::gi();
        tutorial.offer(Aim::heroOk, &child("btn_ok"));
        ScrollContainer& rows = build();
        arriveInTurn(rows.getNode());
        // The list may be empty, and then there is no first row to point at.
        if (rows.getNode().childCount())
            tutorial.offer(Aim::heroRow, &rows.getNode().children().front()->child("bg"));
    }

private:
    /// The last choice stands only while that hero is still offered.
    ScrollContainer& build() {
        HeroData& heroes = HeroData::gi();
        const HeroData::Heroes offered = heroes.notInTeam();
        // A hero who has joined the team meanwhile is replaced by 0, which confirm() takes as
        // nobody chosen.
        heroes.holdPutUpHero(*this,
                             ::find(offered, &HeroVo::id, heroes.putUpHero()) ? heroes.putUpHero() : 0);
        return list<HeroItem>("_mask", offered);
    }

    void confirm() {
        HeroData& heroes = HeroData::gi();
        if (heroes.putUpHero()) {
            // The listener is set before the request goes out, so the answer cannot come too early
            // for it.
            scene_.awaitHero();
            return heroes.changeArrange();
        }
        // Nobody was chosen: the pages return, and the editor too if it had asked for the
        // replacement.
        scene_.update(true);
        if (scene_.arrangeSetting().isOpen()) scene_.showArrangeSetting();
    }

    ZhenXing& scene_;
};

// ---- The scene ----

ZhenXing::ZhenXing()
    : info_(std::make_shared<InfoView>(*this)), editor_(std::make_shared<ArrangeSetting>(*this)) {
    on(HeroData::gi(), HeroData::ARRANGE_CHANEG, [this] {
        if (onStage()) showInfoTab();
    });
    // After a lost connection.
    const auto refresh = [this] {
        if (onStage() && info_->parent()) showInfoTab();
    };
    on(UserData::gi(), UserData::STATE_FILLED, refresh);
    WebManager::gi().onFailed<protocol::SseArrangeRole>(*this, [this, refresh] {
        // Without this the listener would outlive the refused request and react to some later
        // change of the formation.
        answer_.endAll();
        refresh();
    });
}

void ZhenXing::shown() {
    UIManager::gi().uiBottom->resetButtons();
    update(true);
}

void ZhenXing::update(bool force) {
    DataUtil::lookOtherInfo = false;
    // Improving a card from here leads back here.
    EquipLevel::isFromList = SkillUpgrade::isFromList = false;
    // The tab must be attached before it is updated, because turned() ignores pages while the view
    // has no parent.
    put(*info_);
    info_->update(force || TutorialManager::gi().tutorialMode);
}

// A tab that is already attached stays untouched; otherwise it takes the place of what was there.
// It must be owned by a shared_ptr, as shared_from_this() is called on it.
void ZhenXing::put(View& tab) {
    if (tab.parent()) return;
    removeAll();
    add(tab.shared_from_this());
}

void ZhenXing::showSelectTab() {
    if (!select_) select_ = std::make_shared<SelectTab>(*this);
    put(*select_);
}

void ZhenXing::changeHero() {
    if (HeroData::gi().notInTeam().empty()) return showTip("没有可以上阵的武将");
    // This choice does not come from the editor, so neither confirm() nor awaitHero() may bring
    // the editor back after it.
    editor_->setOpen(false);
    showSelectTab();
}

void ZhenXing::showArrangeSetting() {
    if (auto* window = WindowManager::gi().find<InformationWindow>()) window->close();
    // The editor opens for moving; an unfinished replacement overrides this inside setSelect().
    editor_->setSelect(false);
    WindowManager::gi().addWindow(editor_, true);
    editor_->update();
}

void ZhenXing::awaitHero() {
    HeroData::gi().once(HeroData::ARRANGE_CHANEG, answer_, [this] {
        if (onStage() && editor_->isOpen()) showArrangeSetting();
    });
}

// Tells of success once. If the request fails, the constructor's handler ends the wait and the tip
// does not appear.
void ZhenXing::awaitSaving() {
    HeroData::gi().once(HeroData::ARRANGE_CHANEG, answer_, [this] {
        if (onStage()) showTip("布阵完成");
    });
}
