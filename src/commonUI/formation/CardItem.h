#pragma once

#include "module/HeroData.h"
#include "uiComponent/View.h"

/// One of a hero's thirteen slots: shows its card, or what would fit.
class CardItem {
public:
    CardItem(View& view, std::string path, int sid) : view_(view), path_(std::move(path)), sid_(sid) {}

    int sid() const { return sid_; }
    const ObjectPtr& card() const { return card_; }
    /// Star slots open with the hero's level.
    void setData(const ObjectPtr& card, int heroLevel);

private:
    std::string at(std::string_view part) const { return path_ + "." + std::string(part); }
    void showCard();
    void showStar(int heroLevel);

    View& view_;
    std::string path_;
    int sid_;
    ObjectPtr card_;
};

/// The level that opens a star slot.
int starSlotLevel(int sid);
