/*
 * Turns the server's seconds into calendar values of the device and into short texts.
 */
#include "util/Dates.h"

#include "runtime/Device.h"

// Widened before multiplying, because present-day times in milliseconds do not fit 32 bits.
std::tm localTime(int time) { return rt::Device::gi().localTime(std::int64_t(time) * 1000); }

std::string dateText(int time) {
    const std::tm at = localTime(time);
    // `std::tm` counts years from 1900 and months from 0, so 114 and 2 read "2014/3".
    return std::to_string(at.tm_year + 1900) + "/" + std::to_string(at.tm_mon + 1) + "/" +
           std::to_string(at.tm_mday);
}

std::string twoDigits(int number) { return (number <= 9 ? "0" : "") + std::to_string(number); }
