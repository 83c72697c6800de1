#pragma once

#include "module/FormationSlot.h"
#include "util/Held.h"

/// The player's formation: as the server holds it, and as he is editing it. A part of `HeroData`, which tells
/// its events.
class FormationState {
public:
    static constexpr std::string_view ARRANGE_CHANEG = "arrange_change";
    /// The edited formation is the server's again, whether that has changed or not.
    static constexpr std::string_view ARRANGE_RESUMED = "arrange_resumed";
    /// The card that the player picked lies in its slot.
    static constexpr std::string_view SLOT_FILLED = "slot_filled";

    /// The formation as two lists side by side.
    struct ArrangeLists {
        std::vector<int> hids, positions;
    };

    /// The place on the formation screen; 0 for none, so that the next hero goes to a free one.
    int currentArrange = 0;
    /// The next formation counts as changed.
    bool forceUpdate = false;
    /// How many may be deployed, and which of the nine places are open (1).
    int maxArrange = 0;
    std::vector<int> arrangeSetting;
    /// The slot being changed, while a screen asks for its card; the kind of card, while it is on its way.
    Held<int> sid;
    Held<std::string> slotType;

    /// As the server last sent it, places ascending.
    const Arranges& arrange() const { return arrange_; }
    void setArrange(Arranges places);
    /// Places of the formation with new cards.
    void updateArrange(const Arranges& places);

    /// The hero chosen in a picker; 0 for none.
    int putUpHero() const { return putUpHero_.get(); }
    /// A choice begins, or passes to the request that it led to; it ends with that owner.
    void holdPutUpHero(const rt::Owner& owner, int heroId = 0);
    void setPutUpHero(int heroId);
    /// Deploys him and asks the server.
    void changeArrange();
    /// Moves a hero in the editor; who stood there takes his place.
    void switchHeroByPos(int heroId, int position);
    /// Drops what the server has not confirmed.
    void resumeArrage();
    /// The edited formation: place to hero.
    const std::map<int, int>& arrangeData() const { return arrangeData_; }
    ArrangeLists getArrangeData() const;
    int getPosByHeroId(int heroId) const;
    const protocol::ArrangeData* getArrangeDataByPos(int position) const;
    std::optional<FormationPlace> getInfoByArrangeId(int position) const;
    /// Slot 1 is always the hero's own skill.
    FormationSlot::Cards cardsAt(int position) const;
    /// Whether a hero stands there and has nothing in that slot, or a card that is gone.
    bool hasRoom(int position, int slot) const;

    std::vector<int> getStarTypesByPos(int position) const;
    int getStarTypeBySid(int position, int slot) const;
    /// Asks the server to put the card into the slot being changed.
    void changeArrangeItem(int cardId);
    /// Only a young lord outside the tutorial is offered to wear new cards at once.
    static bool offersWearing();
    /// Remembers a new card that fits an empty slot, for such a lord.
    void checkIsWareCard(int cardId, int cid) const;

protected:
    FormationState() = default;

private:
    void occupy();
    void showFirstPlace();
    int freePlace() const;

    Arranges arrange_;
    std::map<int, int> arrangeData_;
    Held<int> putUpHero_;
    int lastSelectPos_ = 0;
};
