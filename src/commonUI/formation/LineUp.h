#pragma once

#include "commonUI/formation/CardItem.h"
#include "commonUI/formation/TeamScroll.h"

/// The heroes of a formation, one to a page, each with his stats, his destinies and his thirteen slots. A
/// strip of all heroes runs along.
class LineUp : public View {
public:
    struct Actions {
        /// Another page lies before the player; whoever listens shows its hero.
        std::function<void(int page)> turned;
        /// A tap on a portrait; on an empty page there is no hero.
        std::function<void(const HeroPtr&)> hero;
        std::function<void(const CardItem&)> slot;
    };

    /// Stands where the drawing keeps a place for it ("lineUp"), beside a strip ("wujiangList").
    LineUp(rt::Clip& drawing, TeamScroll::Mode mode, Actions actions);

    /// Uses what a taller screen offers.
    void grow(double longer);
    /// A page for each hero and empty ones up to `pages`; turns to `page` at once.
    void makeList(const HeroData::Heroes& heroes, int pages, int page);
    void clear();
    void gotoPage(int page) { pages_->gotoPage(page); }

    /// `exp`: how far he is on his way to the next level.
    void showHero(HeroVo& hero, const FormationSlot::Cards& cards, int exp);
    /// For an empty page.
    void showNobody();
    rt::Node& slotClip(int sid) const;

private:
    class PicItem;
    void placePortrait(const rt::Rect& place);
    void stretch(double longer);
    void stack(double longer);
    void showStars(bool on);
    void showPanels(bool on);
    void arriveSlots();
    void setItems(const FormationSlot::Cards& cards, int heroLevel);
    /// Also of a star whose slot the hero has not opened yet.
    void showBonuses(const FormationSlot::Cards& cards);

    TeamScroll strip_;
    TeamScroll::Mode mode_;
    Actions actions_;
    std::shared_ptr<ScrollContainer> pages_;
    std::vector<CardItem> slots_;
    bool stars_ = false, somebody_ = false;
    /// The last hero's id.
    int shown_ = 0;
};
