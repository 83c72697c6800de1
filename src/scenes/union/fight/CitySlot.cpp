/*
 * Draws one city of the war map from the state in UnionData and plays the clash over it. update
 * can be called at any time and rewrites every part from the present phase and owner. clash
 * changes the frame rate of the shared clock, and both ways out, the last frame and endClash, go
 * through end, which restores it.
 */
#include "scenes/union/fight/CitySlot.h"

#include "app/GameData.h"
#include "commonUI/union/rows.h"
#include "module/UnionData.h"
#include "uiComponent/ink.h"
#include "util/Locales.h"

namespace {

constexpr int clashFrameRate = 24;
constexpr rt::Glow guarded{.color = rt::Color::rgb(0x00ff00), .blur = 6, .strength = 6};
/// Looks of a city's banner.
enum Banner { NOBODY = 1, OWN, OTHERS };

void end(rt::Node& clash) {
    rt::Clock::gi().setFrameRate(GameData::frameRate);
    clash.detach();
}

}  // namespace

void CitySlot::update() {
    const WarCity city = UnionData::gi().city(id);
    const UnionData::Phase phase = UnionData::gi().phase;
    map_.text(place_ + ".tf_name", Locales::Get(UnionData::getCityData(id).text("name")));
    map_.text(place_ + ".union_name", city.unionName).setColor(city.isOwn() ? ownOnPaper : ink);
    map_.show(place_ + ".plate", !city.unionName.empty());
    map_.show(place_ + ".lvbg", city.unionLevel > 0);
    map_.text(place_ + ".levelTxt", city.unionLevel > 0 ? std::to_string(city.unionLevel) : "");
    map_.show(place_ + ".bandits", phase == UnionData::PREPARATION);
    map_.show(place_ + ".banner", phase == UnionData::SIEGE);
    // An unheld city is tested first, so ownership only matters for one that somebody holds.
    map_.frame(place_ + ".banner", !city.held() ? NOBODY : city.isOwn() ? OWN : OTHERS);
    map_.child(place_ + ".cheng").setGlow(city.isGuarded() ? std::optional(guarded) : std::nullopt);
}

void CitySlot::clash() {
    // The weak pointer is still alive while the clip exists, so a second call during a clash does
    // nothing.
    if (!movie_.expired()) return;
    auto& movie = map_.child(place_).make<rt::Clip>("jijian");
    movie_ = movie.weak_from_this();
    const rt::Node& city = map_.child(place_ + ".cheng");
    // Centred on the city's picture and rounded down to whole units: x 10 and width 25 give 22.5,
    // so 22.
    movie.setPosition({std::floor(city.x() + city.width() / 2), std::floor(city.y() + city.height() / 2)});
    movie.setTouchable(false);
    rt::Clock::gi().setFrameRate(clashFrameRate);
    movie.once(rt::Clip::LAST_FRAME, movie, [&movie] { end(movie); });
    movie.gotoAndPlay(1);
}

void CitySlot::endClash() {
    // Does nothing if the clip has already gone.
    if (const auto movie = movie_.lock()) end(*movie);
}
