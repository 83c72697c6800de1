#pragma once

#include "runtime/Clip.h"
#include "runtime/TextField.h"

// How rewards come. All of it is only to be seen: what comes stands in its place and takes taps at once.

/// Turns the rays of a `reward_light` and lets it glow in the colour of a quality, 0 for none.
void shine(rt::Clip& light, int quality);
/// Shows the halo of a quality.
void showHalo(rt::Clip& halo, int quality);
/// Lets a thing fall into its place.
void land(rt::Node& node, double delay = 0);
/// Counts up to the number.
void countUp(rt::TextField& field, std::int64_t to, double delay = 0);
