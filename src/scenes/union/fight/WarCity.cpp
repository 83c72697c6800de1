/*
 * Keeps the state of one city on the war map and draws it. Setting the holder or the garrison
 * stores the value and at once updates the city's parts in the map's view, found by names that
 * begin with place_. join and leave go through setGarrison, so the glow follows each change of
 * guards.
 */
#include "scenes/union/fight/WarCity.h"

#include "app/GameData.h"
#include "module/UnionData.h"
#include "util/Locales.h"

namespace {

constexpr int clashFrameRate = 24;
constexpr rt::Color ownColor = rt::Color::rgb(0xca0000), plainColor = rt::Color::rgb(0x4a2a14);
constexpr rt::Glow guarded{.color = rt::Color::rgb(0x00ff00), .blur = 6, .strength = 6};
/// Looks of a city's banner.
enum Banner { NOBODY = 1, OWN, OTHERS };

void end(rt::Node& clash) {
    // The clock's frame rate is shared, so the game's own rate has to come back when the clash
    // ends.
    rt::Clock::gi().setFrameRate(GameData::frameRate);
    clash.detach();
}

}  // namespace

WarCity::WarCity(View& map, std::string place, const TableRow& row)
    : row(row), id(row.number("id")), map_(&map), place_(std::move(place)) {
    map.text(place_ + ".tf_name", Locales::Get(row.text("name")));
    free();
    // free() has just set this to 0 through the empty Holder; isOwn() accepts neither 0 nor -1.
    unionid = -1;
}

void WarCity::setHolder(const Holder& holder) {
    // Stored before the drawing below, because isOwn() reads it to choose the colour and the
    // banner.
    unionid = holder.id;
    map_->text(place_ + ".union_name", holder.league).setColor(isOwn() ? ownColor : plainColor);
    map_->show(place_ + ".plate", !holder.league.empty());
    map_->frame(place_ + ".banner", holder.league.empty() ? NOBODY : isOwn() ? OWN : OTHERS);
    setLeagueLevel(holder.level);
}

void WarCity::setLeagueLevel(int level) {
    map_->show(place_ + ".lvbg", level > 0);
    map_->text(place_ + ".levelTxt", level > 0 ? std::to_string(level) : "");
}

void WarCity::setMaster(std::string_view name, int level) {
    mastername = name;
    masterlv = level;
}

void WarCity::setGarrison(std::vector<std::string> uids) {
    // Replaced first, since isGuard() looks for the player in the new list.
    uidlist_ = std::move(uids);
    map_->child(place_ + ".cheng").setGlow(isGuard() ? std::optional(guarded) : std::nullopt);
}

void WarCity::join(std::string_view uid) {
    std::vector<std::string> guards = uidlist_;
    guards.emplace_back(uid);
    setGarrison(std::move(guards));
}

void WarCity::leave(std::string_view uid) {
    std::vector<std::string> guards = uidlist_;
    // Removes every copy of the uid, so a player who joined twice is gone after one call.
    std::erase(guards, uid);
    setGarrison(std::move(guards));
}

void WarCity::free() {
    setHolder({});
    setMaster({}, 0);
    setGarrison({});
}

void WarCity::showBandits(bool on) {
    map_->show(place_ + ".bandits", on);
    map_->show(place_ + ".banner", !on);
}

bool WarCity::isGuard() const { return std::ranges::count(uidlist_, GameData::uid) > 0; }

bool WarCity::isOwn() const { return unionid > 0 && unionid == UnionData::gi().myUnionId; }

void WarCity::clash() {
    if (!movie_.expired()) return;
    auto& movie = art().make<rt::Clip>("jijian");
    movie_ = movie.weak_from_this();
    const rt::Node& city = map_->child(place_ + ".cheng");
    // Rounded down to whole pixels: a city at x 100 and 75 wide has its middle at 137.5, which
    // gives 137.
    movie.setPosition({std::floor(city.x() + city.width() / 2), std::floor(city.y() + city.height() / 2)});
    movie.setTouchable(false);
    rt::Clock::gi().setFrameRate(clashFrameRate);
    movie.once(rt::Clip::LAST_FRAME, movie, [&movie] { end(movie); });
    movie.gotoAndPlay(1);
}

void WarCity::endClash() {
    if (const auto movie = movie_.lock()) end(*movie);
}
