#pragma once

#include "net/payment.h"

/// The daily rewards of a calendar, today's being the `day`th.
void showLoginGiftWindow(const std::vector<protocol::loginDayItem>& days, int day);
