/*
 * Shows another player's formation as pages, one for each hero, fed from HeroData. Opening the
 * window sets the global flag for looking at others and builds the pages; hiding it resets the
 * flag and empties them. Turning a page writes the hero's position to currentOtherArrange, and the
 * update event goes the opposite way, from that position to the page. One window is reused for all
 * players.
 */
#include "window/formation/LookUserInfoWindow.h"

#include "manager/WindowManager.h"
#include "uiComponent/grow.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "window/InfoWindow.h"

LookUserInfoWindow::LookUserInfoWindow() : Window("look_user_ui") {
    text("title.tf", Locales::Get("查看阵容"));
    closeButton();
    pages_ =
        std::make_shared<LineUp>(art(), TeamScroll::OTHER,
                                 LineUp::Actions{[this](int page) { turned(page); },
                                                 {},
                                                 [](const CardItem& slot) {
                                                     // An empty slot can be tapped too, but has no card
                                                     // to show.
                                                     if (slot.card())
                                                         openInfoWindow(slot.card(), ONE_BTN, InfoUse::look);
                                                 }});
    art().add(pages_);
    constexpr double share = 0.9;
    const double longer = share * spareHeight();
    drawOut(*this, "ground", 0, longer);
    // The extra length is measured in the window, while the pages have a scale of their own. At a
    // scale of 0.9, 90 more in the window are 100 in the pages.
    pages_->grow(longer / pages_->scaleY());
    on(HeroData::gi(), ItemEvent::UPDATE_OTHER_ARRANGE, [this] {
        const HeroData::Heroes team = HeroData::gi().getOtherTeam();
        // The page number is the index of the hero whose team matches the chosen position. If none
        // matches, the current page stays.
        const auto page = std::ranges::find(team, HeroData::gi().currentOtherArrange, &HeroVo::team);
        if (page != team.end()) pages_->gotoPage(int(page - team.begin()));
    });
}

void openLookUserInfoWindow() {
    // The window is kept between uses, so closing it first makes hidden() and shown() run again
    // with the new team.
    const auto& window = WindowManager::single<LookUserInfoWindow>();
    // An open one shows the new player from the start.
    WindowManager::gi().close(*window);
    WindowManager::gi().addWindow(window, true);
}

void LookUserInfoWindow::shown() {
    DataUtil::lookOtherInfo = true;
    pages_->makeList(HeroData::gi().getOtherTeam(), 0, 0);
}

void LookUserInfoWindow::hidden() {
    DataUtil::lookOtherInfo = false;
    clear();
}

void LookUserInfoWindow::turned(int page) {
    HeroData& heroes = HeroData::gi();
    const HeroData::Heroes team = heroes.getOtherTeam();
    // There can be more pages than heroes: with three heroes, page 3 has nobody and must not be
    // used as an index.
    if (page >= int(team.size())) return pages_->showNobody();
    HeroVo& hero = *team[size_t(page)];
    heroes.currentOtherArrange = hero.team;
    // How far others are is not told.
    pages_->showHero(hero, heroes.otherCardsAt(hero.team), 0);
}
