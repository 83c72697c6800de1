#pragma once

#include "scenes/formation/ArrangeSetting.h"

/// The formation: the heroes in the field with their cards; here they are sent, replaced and moved.
class ZhenXing : public Scene {
public:
    ZhenXing();

    /// The page of the hero at `HeroData::currentArrange`; `force` builds all pages anew.
    void update(bool force = false);
    void showInfoTab() { update(true); }
    /// The choice of a hero for the place on the page.
    void showSelectTab();
    /// The same, if there is somebody to choose.
    void changeHero();
    void showArrangeSetting();
    ArrangeSetting& arrangeSetting() { return *editor_; }

    /// The editor's moves are on their way; the player is told when the server has taken them.
    void awaitSaving();

protected:
    void shown() override;

private:
    class InfoView;
    class SelectTab;
    void put(View& tab);
    /// The chosen hero is on his way; the editor comes back with him if it asked for him.
    void awaitHero();

    std::shared_ptr<InfoView> info_;
    std::shared_ptr<SelectTab> select_;
    std::shared_ptr<ArrangeSetting> editor_;
    /// Ends when the server does not take the formation.
    rt::Span answer_;
};
