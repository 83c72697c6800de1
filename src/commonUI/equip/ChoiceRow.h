#pragma once

#include "commonUI/equip/CardRow.h"

/// A card of any kind in a list in which cards are ticked.
class ChoiceRow : public CardRow {
public:
    static constexpr std::string_view CARD = "skill_canwu_item_mc", HORSE = "zuoqi_selectItem",
                                      STAR = "generalStar_selectItem";

    bool selected() const { return selected_; }
    void setSelect(bool on);

protected:
    /// With the drawing that fits its card.
    explicit ChoiceRow(std::string_view drawing);

    void showChoice(const ObjectPtr& card);
    /// A tap beside the picture.
    virtual void choose() = 0;

private:
    bool selected_ = false;
};
