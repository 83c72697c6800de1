#pragma once

#include "net/league_war.h"
#include "scenes/union/fight/WarCity.h"

/// The map of the leagues' war for cities. Before a siege the player fights bandits there; in it he attacks
/// cities, guards and taxes them.
class UnionFight : public Scene {
public:
    UnionFight();

    /// The whole state of the war.
    void setData(const protocol::SseLeagueWarLoad& load);
    /// Life, attack, defence, intelligence, and what the cheers add to each, in percent.
    void setBuff(const std::vector<int>& list, int excite);
    /// Somebody has attacked a city, or cheered his league on.
    void warBroadCast(const protocol::SseLeagueWarBroadCast& news);
    /// Somebody has moved to another city of his league.
    void setGarrisonInfo(const protocol::SseLeagueTD& move);

protected:
    void shown() override;
    void hidden() override;

private:
    void growWithScreen();
    void layCities();
    void endClashes();
    void holdCities(const std::vector<protocol::CityInfo>& holders);
    void openCity(const WarCity& city);
    void conquer(const protocol::SseLeagueWarBroadCast& news);
    void showLog(std::string news);
    void showCounts();
    void tick();
    /// A line above the log: what can be done so often, or when it can be done again.
    void countDown(std::string_view line, std::string_view left, int count, std::string_view next, int& wait);
    WarCity* cityAt(int id);

    std::shared_ptr<View> map_;
    std::vector<WarCity> cities_;
    std::string log_;
    bool siege_ = false, ticking_ = false;
};
