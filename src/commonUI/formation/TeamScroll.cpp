/*
 * Shows a formation as a row of cells in a scroll container and acts on the place whose cell is
 * tapped. update builds one's own team, with free places and a closed cell at the end; updateOther
 * builds another player's team. Both clear the container first, because addCell takes page number
 * and position from the count of cells already there. A change of formation announced by HeroData
 * rebuilds the strip, so kill has to unsubscribe it.
 */
#include "commonUI/formation/TeamScroll.h"

#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "module/ArrangeSettingData.h"
#include "module/HeroData.h"
#include "scenes/formation/ZhenXing.h"
#include "util/showTip.h"

namespace {
enum Frame { HERO = 1, FREE, CLOSED };
}

/// One place: with a hero, free, or closed.
class TeamScroll::HeroItem : public View {
public:
    HeroItem(bool names, int look) : View(names ? "scroll_item_new" : "scroll_item"), names_(names) {
        art().gotoFrame(look);
        name = "cell";
    }

    void setHero(const HeroVo& hero) {
        clip("ico_mc").gotoFrame(hero.borderFrame());
        picture("ico_mc.pic", hero.getIcon());
        // Without names a cell gets its icon and border alone; the fields below belong to the
        // drawing with names.
        if (!names_) return;
        hide("ico_mc.tf_name");
        text("board_name.tf", hero.name());
        text("ico_mc.tf_lv", hero.level);
        clip("ico_mc.pinji").gotoFrame(hero.badgeFrame());
    }

    void onSelect(Action action) { button_.setData(art(), "", std::move(action), false, false); }
    void kill() override { button_.kill(); }

private:
    bool names_;
    BaseButton button_;
};

// The two samples set the spacing: with item1 at x 10 and item2 at x 110, page 3 stands at 310.
TeamScroll::TeamScroll(rt::Clip& art, Mode mode, bool names)
    : mode_(mode),
      names_(names),
      start_(art.child("item1").position()),
      pitch_(art.child("item2").x() - start_.x),
      cells_(std::make_shared<ScrollContainer>()) {
    for (const auto sample : {"item1", "item2"}) art.child(sample).setVisible(false);
    rt::Node& view = art.child("_mask");
    art.addAt(cells_, art.indexOf(view));
    cells_->setScrollDirect(true, false);
    cells_->setTween(true, false);
    cells_->setViewRectByAsset(view);
    HeroData::gi().on(HeroData::ARRANGE_CHANEG, *this, [this] { mode_ == OWN ? update() : updateOther(); });
}

TeamScroll::HeroItem& TeamScroll::addCell(int frame) {
    const int page = cells_->getNode().childCount();
    auto cell = std::make_shared<HeroItem>(names_, frame);
    cell->page = page;
    cells_->addItem(cell, start_.x + page * pitch_, start_.y);
    return *cell;
}

void TeamScroll::light(int page) {
    constexpr rt::Color full{1, 1, 1, 1}, dim{0.55f, 0.55f, 0.6f, 1};
    for (const auto& node : cells_->getNode().children())
        if (auto* cell = dynamic_cast<HeroItem*>(node.get()))
            cell->setMultiply(cell->page == page ? full : dim);
}

void TeamScroll::clear(bool keepPosition) {
    cells_->killItems();
    cells_->clear(keepPosition);
}

void TeamScroll::update() {
    clear(false);
    HeroData& heroes = HeroData::gi();
    TutorialManager& tutorial = TutorialManager::gi();
    const HeroData::Heroes team = heroes.getTeam();
    for (int i = 0; i < heroes.maxArrange; i++) {
        const bool taken = i < int(team.size());
        HeroItem& cell = addCell(taken ? HERO : FREE);
        // A free place keeps position 0, which select then stores in currentArrange.
        int position = 0;
        if (taken) {
            const HeroVo& hero = *team[size_t(i)];
            cell.setHero(hero);
            position = heroes.getPosByHeroId(hero.id);
        }
        cell.onSelect([this, i, position] { select(i, position); });
        // Each update makes new cells, so the tutorial is offered its targets anew.
        if (i == 0 && taken) tutorial.offer(Aim::firstHero, &cell);
        if (i == 1 && !taken) tutorial.offer(Aim::secondHero, &cell);
        if (i == 2 && !taken) tutorial.offer(Aim::thirdHero, &cell);
    }
    // With maxArrange 5 a tap asks for the level that goes with 6. The number is fixed when the
    // strip is built, the level is looked up at the tap.
    addCell(CLOSED).onSelect([next = heroes.maxArrange + 1] {
        const int level = ArrangeSettingData::gi().getLevelByMaxArrange(next);
        showTip("unlockLevel", {{"v1", level}});
    });
}

void TeamScroll::updateOther() {
    clear(true);
    const HeroData& heroes = HeroData::gi();
    for (const HeroPtr& hero : heroes.getOtherTeam()) {
        HeroItem& cell = addCell(HERO);
        cell.setHero(*hero);
        // Both numbers are copied into the handler, which runs after the loop's references to cell
        // and hero have ended.
        cell.onSelect([this, page = cell.page, position = heroes.getOtherPosByHeroId(hero->id)] {
            select(page, position);
        });
    }
}

void TeamScroll::select(int page, int position) const {
    if (UIManager::gi().dragMode) return;
    HeroData& heroes = HeroData::gi();
    // For another player's team a tap stores the position and announces it; no scene is opened.
    if (mode_ == OTHER) {
        heroes.currentOtherArrange = position;
        return heroes.tell(ItemEvent::UPDATE_OTHER_ARRANGE);
    }
    // Page and position are stored before ZhenXing is added and updated, so it can find them
    // there.
    ViewManager::gi().setArrangePage(page);
    ViewManager::gi().setPage(page);
    heroes.currentArrange = position;
    ScenesManager::gi().addScene<ZhenXing>().update();
}

void TeamScroll::kill() {
    HeroData::gi().off(HeroData::ARRANGE_CHANEG, *this);
    clear(false);
}
