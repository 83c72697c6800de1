#pragma once

#include "runtime/Clip.h"
#include "runtime/TextField.h"

// How rewards come. All of it is only to be seen: what comes stands in its place and takes taps at once.

/// Turns the rays of a `reward_light` and lets it glow in the colour of a quality, 0 for none. A drawing with
/// the same parts may fill the screen: `framed` false.
void shine(rt::Clip& light, int quality, bool framed = true);
/// Shows the halo of a quality.
void showHalo(rt::Clip& halo, int quality);
/// Lets a thing fall into its place.
void land(rt::Node& node, double delay = 0);
/// Stamps a seal: it strikes from above and shakes what it strikes.
void stamp(rt::Node& seal, rt::Node& struck, double delay = 0);
/// Counts up to the number.
void countUp(rt::TextField& field, std::int64_t to, double delay = 0);
