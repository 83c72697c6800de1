#pragma once

#include "module/vo/GeneralStarVo.h"
#include "runtime/Dispatcher.h"

/// The general stars that the player owns.
class GeneralStarData : public rt::Dispatcher {
public:
    static constexpr std::string_view STARUPDATE = "starUpdate";
    using Stars = std::vector<StarPtr>;

    static GeneralStarData& gi();

    /// Card id of the star being upgraded; card ids of those fed to it, and their experience.
    int selectStar = 0;
    std::vector<int> selectPool;
    int selectStarTotalExp = 0;

    void setStars(const std::vector<protocol::CardData>& cards, bool reset = false);
    void del(const std::vector<std::uint32_t>& ids);

    const Stars& getStars() const { return stars_; }
    StarPtr getStarById(int id) const { return find(stars_, &GeneralStarVo::id, id); }
    /// The stars that fit the formation slot being changed.
    Stars getEquipableStars() const;
    /// The stars that may be fed to the selected one, poorest first.
    Stars getUsableStar() const;

    /// The hero level that opens star slot 1 to 6.
    static int getUnlockLevelByIndex(int index);
    /// The level that opens the next slot; 0 when all are open.
    static int getNextOpenLevel(int heroLevel);
    static int getMainValueByLevel(int cid, int level);
    /// Experience that a star holds at that level.
    static int getNeedExp(int cid, int level);
    /// The level that a star reaches with so much more experience.
    static int levelWith(const GeneralStarVo& star, int added);

private:
    GeneralStarData() = default;
    Stars stars_;
};
