#pragma once

#include "module/vo/HorseVo.h"
#include "net/horses.h"
#include "runtime/Dispatcher.h"

/// One of the 16 places of the travel board, each with a kind of piece of its own.
struct HorseChipEntry {
    int id = 0, needLevel = 0;
    /// Ingots for the piece, silver for a step from here, VIP level that may buy it.
    int needCash = 0, needGold = 0, needVip = 0;
    /// Pieces held, and beast souls for each spare one.
    int count = 0, sell = 0;
};

/// The horses that the player owns, the beast souls that level them, and the travel board.
class HorseData : public rt::Dispatcher {
public:
    /// The traveller stands on `curChip`; places have new counts; another quality of horse can be had.
    static constexpr std::string_view CURRENTCHIP_CHANGE = "currentChip_change";
    static constexpr std::string_view CHIPDATAUPDATE = "chipDataUpdate";
    static constexpr std::string_view QUALITYCHANGE = "qualityChange";
    /// A travel has been answered; a step or a purchase may celebrate.
    static constexpr std::string_view AUTOTRAVEL = "autoTravel";
    static constexpr std::string_view SHOWEFFECT = "showEffect";
    static constexpr std::string_view GHOSTCHANGE = "ghostChange";
    static constexpr std::string_view HORSEUPDATE = "horseUpdate";
    static constexpr std::string_view HORSEUPGRADE = "horseUpgrade";

    using Horses = std::vector<HorsePtr>;
    using Board = std::vector<HorseChipEntry>;
    using Chips = std::vector<protocol::HorseChipData>;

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

    // ---- The travel board ----

    /// It has to be loaded before it is shown.
    bool needRefresh = true;
    int freeCount = 0;
    /// The steps of the last long travel that are still to be shown, and where it ended.
    Chips autoArray;
    int finalPos = 0;

    /// All places in order; none while they are being loaded, which this call begins.
    const Board& getData();
    /// Steps that are still to be shown are older, and are written first.
    void setData(const Chips& chips);
    /// Keeps the steps of a long travel for the board to show.
    void setSteps(Chips steps);
    /// Writes the next of them and moves the traveller there; false when there is none.
    bool takeStep();
    /// What is known of the board may be out of date.
    void forgetBoard();
    int curChip() const { return curChip_; }
    void setCurChip(int place);
    int getCurrentTravelGold();
    std::vector<int> getOwnChips();
    /// Where there are spare pieces, and the beast souls for all of these.
    std::vector<int> getExchangableChips();
    int getExchangableGhostTotal();
    struct Missing {
        std::vector<int> chipsId;
        int needCash = 0;
    };
    /// The pieces that the player lacks and could have at his level.
    Missing getNeedBuy();
    int maxVipNeed();
    /// Takes the best of the qualities that the pieces can be exchanged for.
    void setQuality(const std::vector<std::int32_t>& qualities);
    /// Which horse that is, in words with colours.
    std::string getCurrentExchangeLevel() const;
    /// Steps that no board waits to show are written at once.
    void autoTravel();
    void showEffect() { tell(SHOWEFFECT); }
    /// The lord level that opens the travel board.
    static int getMinUnlockLevel();

    void reset();

private:
    HorseData() = default;
    void put(const protocol::CardData& card);
    Board& board();
    void write(const Chips& chips);
    std::vector<int> holding(int atLeast);

    Horses horses_;
    std::optional<int> ghostCount_;
    Board board_;
    int curChip_ = 1, quality_ = 0;
};
