#pragma once

#include "module/ItemEvent.h"
#include "net/items.h"
#include "runtime/Dispatcher.h"
#include "util/Held.h"

/// Equipment cards and the bag.
///
/// Three numbers name things: the table id (`cid`), the card id and the bag entry id (both `id`).
class ItemData : public rt::Dispatcher {
public:
    /// A card was refined; it has its new values.
    static constexpr std::string_view REFINED = "equipRefined";
    /// The server has sent cards anew.
    static constexpr std::string_view CARD_UPDATE = "equipUpdate";

    enum Channel { ALL = -1, WEAPONS = 1, ATMOR = 2, JEWELRY = 3 };
    using Items = std::vector<ItemPtr>;
    /// The used item, the gains and the costs, as two replies carry them.
    struct Usage {
        const protocol::Opt<protocol::InventoryData>& used;
        const std::vector<protocol::InventoryData>&add, &removed;
    };

    static ItemData& gi();

    const Items& weapons() const { return weapons_; }
    const Items& armor() const { return armor_; }
    const Items& jewelry() const { return jewelry_; }
    /// The cards of one tab.
    const Items& equips(int channel) const;
    const Items& backPack() const { return backPack_; }

    /// The tab of the equipment list.
    int currentChannel = ALL;
    /// The cards on the enhancement and on the refining screen.
    ItemPtr selectEquip, selectRefin;
    /// Card ids ticked for sale.
    std::vector<int> selectSellItem;
    /// The bag entry that is being used on a hero, or 0.
    Held<int> useItemId;

    void setCardItemData(const std::vector<protocol::CardData>& cards);
    void updateCardItemData(const std::vector<protocol::CardData>& cards);
    void updateEquip(int id, int level);
    void del(const std::vector<std::uint32_t>& ids);

    void setPackage(const std::vector<protocol::InventoryData>& entries, bool replace = false);
    void changeItemNumByCid(int cid, int delta);
    void delPackageItem(int id);
    /// Counts the use, shows what came of it and drops spent entries.
    void usePackItem(const Usage& usage);

    ItemPtr getItemById(int id) const;
    bool hasItem(int cid) const;
    /// Whether the hero wears a card of that table id.
    bool checkOwner(int cid, int heroId) const;
    static ItemPtr getItemDataByCid(int cid) { return std::make_shared<ItemVo>(cid); }
    ItemPtr getPackItemById(int id) const;
    /// The first entry of a table id, and its count; there may be more of them.
    ItemPtr getPackItemByIndex(int cid) const;
    int getItemNumByCid(int cid) const;
    /// What a gift pack holds.
    static std::vector<protocol::InventoryData> getPackItems(int cid);
    /// Whether lord and office allow the card another level.
    static bool canEnhance(const ItemVo& card);
    /// Whether a good card lags behind its lord.
    bool getHighEquipLevelAndUserLevel() const;

    /// Pictures of the currencies, which have negative ids.
    static std::string getResIconByIdAndNum(int id, int amount);
    static std::string getResImg(int id);

    // Not called by the game.
    const Items& allEquips() const { return allEquips_; }
    static int getItemQualityByCid(int cid);
    int getPackIndexById(int id) const;
    int getPackIndexByCId(int cid) const;

private:
    ItemData() = default;
    void splitByType();
    void countUse(const ItemVo& item);

    Items allEquips_, weapons_, armor_, jewelry_, backPack_;
    std::unordered_map<int, ItemPtr> cards_;
};
