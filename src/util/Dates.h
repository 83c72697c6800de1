#pragma once

#include <ctime>

// Times of the server, in seconds since 1970, as the player reads them on his device.

std::tm localTime(int time);
/// "2014/3/5"
std::string dateText(int time);
/// "09"
std::string twoDigits(int number);
/// A minute that has begun counts.
inline int minutesIn(int seconds) { return (seconds + 59) / 60; }
