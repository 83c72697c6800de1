#pragma once

#include "scenes/event/IEventTab.h"

/// The page of the treasure draw: chests of three grades, each with its prizes, its price and its draws a
/// day.
class ChuHanTab : public IEventTab {
public:
    ChuHanTab();

    size_t chosen() const override { return size_t(currentType_ - 1); }
    void choose(size_t tab) override;

protected:
    void shown() override { openFirst(); }

private:
    using Prize = protocol::ActiveTreasureItem;

    void initInfo();
    void getData();
    /// Shows the lowest grade that still has draws today.
    void openFirst();
    using IEventTab::setData;
    /// Shows the chosen grade; with `moveOn` the next one in place of one that is used up.
    void setData(bool moveOn = true);
    void showPrize(size_t place, const Prize& prize);
    void showPrice(const Prize* prize);
    void showMoney();
    double money() const;
    void zhaomu();

    int currentType_ = 1;
    /// Draws left today.
    int dayCount_ = 0;
    int price_ = 0;
    bool silver_ = false;
};
