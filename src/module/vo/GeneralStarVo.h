#pragma once

#include "module/vo/ObjectVo.h"
#include "net/core.h"

/// A general star (将星): a card that raises one stat of the hero who carries it.
struct GeneralStarVo : ObjectVo {
    explicit GeneralStarVo(int cid, int id = 0);

    int maxLevel = 0;
    /// Which stat: 0 none (it only feeds others), 1 to 10.
    int type = 0;
    int exp = 0;
    int life = 0, attack = 0, defence = 0, intelligence = 0, speed = 0;
    int hit = 0, block = 0, critical = 0, toughness = 0, resistance = 0;

    int mainValue() const;
    std::string mainValueName() const;
    /// The name of its animation.
    std::string getMc() const;
    /// Its picture is an animation, not a still one.
    bool animated() const { return quality < 3 && type != 0; }
    std::string getIcon() const override;

    /// Takes over the values that the server keeps.
    void apply(const protocol::CardData& card);
};

using StarPtr = std::shared_ptr<GeneralStarVo>;
