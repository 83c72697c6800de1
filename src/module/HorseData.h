#pragma once

#include "module/vo/HorseVo.h"
#include "runtime/Dispatcher.h"

/// The horses that the player owns, and the beast souls that level them.
class HorseData : public rt::Dispatcher {
public:
    static constexpr std::string_view GHOSTCHANGE = "ghostChange";
    static constexpr std::string_view HORSEUPDATE = "horseUpdate";
    static constexpr std::string_view HORSEUPGRADE = "horseUpgrade";

    using Horses = std::vector<HorsePtr>;

    static HorseData& gi();

    const Horses& horses() const { return horses_; }
    /// Updates and adds; `whole` names every owned card, so that missing horses go.
    void setHorses(const std::vector<protocol::CardData>& cards, bool whole = false);
    void addNewHorse(const protocol::CardData& card);
    HorsePtr getHorseById(int id) const { return find(horses_, &HorseVo::id, id); }
    void upgradeHorse(int id, int level);
    void del(const std::vector<std::uint32_t>& ids);

    int ghostCount() const { return ghostCount_.value_or(0); }
    void setGhostCount(int count);

    /// The horse on the upgrade screen, and those ticked for sale.
    HorsePtr selectedHorse;
    std::vector<int> selectSellHorses;

    /// The travel board has to be loaded before it is shown.
    bool needRefresh = true;
    /// The lord level that opens the travel board.
    static int getMinUnlockLevel();

    void reset();

private:
    HorseData() = default;
    void put(const protocol::CardData& card);
    void sort();

    Horses horses_;
    std::optional<int> ghostCount_;
};
