#pragma once

/// The stat for which a card is worn.
struct MainEffect {
    std::string_view type;
    int value = 0;
};

/// What every game object tells of itself, whatever its kind: the record behind a row or an icon slot.
struct ObjectVo {
    virtual ~ObjectVo() = default;

    /// The owned card or bag entry, 0 for a thing that is only shown; a hero's is his table id.
    int id = 0;
    /// The row in the table of its kind.
    int cid = 0;
    /// 1 (甲) to 4 (丁); 0 when the table does not know the id.
    int quality = 0;
    int level = 1;
    /// Worth, 身价.
    int value = 0;
    /// The amount held, or the amount to show.
    int count = 0;
    /// The hero that wears the card, 0 for none.
    int owner = 0;

    /// The texts below are ready to show.
    std::string name() const;
    std::string dec() const;
    /// The name of the hero that wears the card, or "".
    virtual std::string getOwner() const;

    /// Small and large picture, under the asset folder.
    virtual std::string getIcon() const { return {}; }
    virtual std::string getImg() const { return getIcon(); }
    virtual MainEffect getMainEffect() const { return {}; }

    /// Takes a name as a table holds it.
    void setName(std::string_view key) { name_ = key; }

    // Not called by the game.
    std::string qualityName() const;

protected:
    std::string name_, dec_;
};

using ObjectPtr = std::shared_ptr<ObjectVo>;

/// Finds by a member, such as `find(list, &HeroVo::id, 110002)`; an empty pointer without a match.
template <class T, class M>
std::shared_ptr<T> find(const std::vector<std::shared_ptr<T>>& list, int M::* member, int value) {
    for (const auto& entry : list)
        if ((*entry).*member == value) return entry;
    return nullptr;
}

/// The card of that id, unless the id has come to name another kind of card. Screens hold on to their cards,
/// so a known one is filled anew instead of replaced.
template <class T>
std::shared_ptr<T> known(const std::vector<std::shared_ptr<T>>& list, int id, int cid) {
    const std::shared_ptr<T> card = find(list, &T::id, id);
    return card && card->cid == cid ? card : nullptr;
}
