#pragma once

#include "module/vo/ObjectVo.h"
#include "net/core.h"

/// An equipment card, a bag entry, a currency, or an item that is only shown.
struct ItemVo : ObjectVo {
    /// What can be done with an item, by the table's "type".
    enum Type {
        PLAIN = 1,
        CHEST = 2,
        NAME_CARD = 4,
        KEY = 7,
        ENERGY_GIFT = 8,
        GOOD_CARD = 9,
        TRAINING_PILL = 10,
        GIFT_PACK = 11,
        POTENTIAL_PILL = 12,
        EXPERIENCE_PILL = 16,
    };

    explicit ItemVo(int cid, int id = 0);

    /// Equipment: weapon, armour, jewelry (1 to 3). Item: what can be done with it.
    int type = 0;
    int attack = 0, defence = 0, life = 0, intelligence = 0;
    /// The same stats at the next level.
    int n_attack = 0, n_defence = 0, n_life = 0, n_intelligence = 0;
    int sellPrice = 0;
    /// Silver for the next level.
    int needMoney = 0;
    /// Refining: experience and step.
    int strengthExp = 0, strengthLevel = 0;

    std::string typeName() const;
    std::string getIcon() const override;
    std::string getImg() const override;
    MainEffect getMainEffect() const override;

    /// Takes over the values that the server keeps.
    void apply(const protocol::CardData& card);
};

using ItemPtr = std::shared_ptr<ItemVo>;

/// One step of refining: the experience that passes it.
struct EquipRefinData {
    explicit EquipRefinData(int id);
    int id, quality, level, exp;
};

/// How far a card is refined, and what more experience would make of it.
struct Refinement {
    /// Nothing leads beyond this step.
    static constexpr int top = 10;

    int quality = 1, step = 0, exp = 0;

    /// What the step takes; 0 at the top.
    int needed() const;
    /// Passes as many steps as the experience is enough for.
    void add(int amount);
};

/// What a fight may drop.
struct DropVo {
    struct Entry {
        ObjectPtr item;
        int worth;
    };
    explicit DropVo(int id);
    int type = 0;
    std::vector<Entry> itemArr;
};
