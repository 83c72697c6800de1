#pragma once

#include "module/vo/ObjectVo.h"
#include "net/core.h"

/// A horse, owned or only shown.
struct HorseVo : ObjectVo {
    explicit HorseVo(int cid, int id = 0);

    int life = 0, attack = 0, defence = 0, speed = 0;
    int sellPrice = 0;
    /// Beast souls for the next level.
    int needMoney = 0;

    std::string getIcon() const override;
    std::string getImg() const override;

    /// Takes over the values that the server keeps.
    void apply(const protocol::CardData& card);
};

using HorsePtr = std::shared_ptr<HorseVo>;

/// A piece of the travel board, shown as a reward.
struct HorseFragVo : ObjectVo {
    explicit HorseFragVo(int cid);
    std::string getIcon() const override;
};
