#pragma once

#include "module/FormationSlot.h"

/// The heroes, formation and cards of the player whose line-up was looked at last. A part of `HeroData`.
class ViewedPlayer {
public:
    /// The place whose hero is shown.
    int currentOtherArrange = 0;
    std::vector<protocol::CardData> otherCard;

    void setOtherHeros(const std::vector<protocol::RoleData>& roles);
    void setOtherArrange(const Arranges& places);

    HeroPtr getOtherHeroById(int heroId) const { return find(otherHeros_, &HeroVo::id, heroId); }
    std::vector<HeroPtr> getOtherTeam() const { return teamAmong(otherHeros_); }
    int getOtherPosByHeroId(int heroId) const;
    const protocol::ArrangeData* getOtherArrangeDataByPos(int position) const;
    std::optional<FormationPlace> getInfoByOtherArrangeId(int position) const;
    /// A card that was not sent, or does not fit its slot, leaves the slot empty.
    FormationSlot::Cards otherCardsAt(int position) const;
    const protocol::CardData* getOtherCard(int id, bool byCid = false) const;
    bool checkOtherHeroHasCard(int heroId, int cid) const;

    // Not called by the game.
    const std::vector<HeroPtr>& otherHeros() const { return otherHeros_; }
    const Arranges& otherArrange() const { return otherArrange_; }
    /// Place to hero.
    const std::map<int, int>& otherArrangeData() const { return otherArrangeData_; }

protected:
    ViewedPlayer() = default;

private:
    std::vector<HeroPtr> otherHeros_;
    Arranges otherArrange_;
    std::map<int, int> otherArrangeData_;
};
