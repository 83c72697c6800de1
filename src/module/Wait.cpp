/*
 * Fixes the end as a server time in 64 bits, so nothing has to count down.
 */
#include "module/Wait.h"

#include "module/TimerData.h"

Wait::Wait(int seconds) : end_(std::int64_t{TimerData::gi().serverTime()} + seconds) {}

int Wait::left() const { return int(std::max<std::int64_t>(0, end_ - TimerData::gi().serverTime())); }
