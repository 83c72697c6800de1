#pragma once

#include "module/Wait.h"
#include "scenes/union/fight/CitySlot.h"

/// The map of the leagues' war for cities. Before a siege the player fights bandits there; in it he attacks
/// cities, guards and taxes them.
class UnionFight : public Scene {
public:
    UnionFight();

protected:
    void shown() override;
    void hidden() override;

private:
    void growWithScreen();
    void layCities();
    void listen();
    /// Shows the whole state of the war.
    void setData();
    void showCities();
    void showBuffs();
    void openBuff();
    void showCounts();
    /// A line above the news: what can be done so often, or when it can be done again.
    /// How many are left, or how long the next one takes.
    void showCount(std::string_view field, std::string_view left, int count, std::string_view next,
                   const Wait& wait);
    void showNews();
    void addNews(std::string_view words);
    void warBroadCast(int cityId);

    std::shared_ptr<View> map_;
    std::vector<CitySlot> cities_;
};
