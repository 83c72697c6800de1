#pragma once

#include "uiComponent/View.h"
#include "util/TXT.h"

/// A city on the map of the leagues' war: who holds it, and who guards it.
class WarCity {
public:
    /// A league that holds a city.
    struct Holder {
        std::string_view league;
        int id = 0, level = 0;
    };

    /// Nobody's, in this place of the map.
    WarCity(View& map, std::string place, const TableRow& row);

    const TableRow& row;
    const int id;
    /// Empty: nobody holds it.
    std::string mastername;
    int masterlv = 0;
    int unionid = -1;

    void setHolder(const Holder& holder);
    void setLeagueLevel(int level);
    void setMaster(std::string_view name, int level);
    /// The players' ids.
    void setGarrison(std::vector<std::string> uids);
    const std::vector<std::string>& uidlist() const { return uidlist_; }
    void join(std::string_view uid);
    void leave(std::string_view uid);
    /// Nobody holds it any more.
    void free();
    /// Bandits are about: the player can fight them here.
    void showBandits(bool on);

    /// Whether the player himself guards it.
    bool isGuard() const;
    bool isOwn() const;

    /// Weapons clash over it, once at a time.
    void clash();
    void endClash();

private:
    rt::Node& art() const { return map_->child(place_); }

    View* map_;
    std::string place_;
    std::vector<std::string> uidlist_;
    std::weak_ptr<rt::Node> movie_;
};
