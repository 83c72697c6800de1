#include "util/Chance.h"

#include <random>

#include "runtime/Device.h"

double randomBelow(double limit) {
    // By the device's clock: a story, which drives it, goes the same way every time.
    static std::mt19937 random(static_cast<std::mt19937::result_type>(rt::Device::gi().time()));
    return limit * std::uniform_real_distribution(0.0, 1.0)(random);
}
