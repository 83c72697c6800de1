#pragma once

#include "net/payment.h"

/// Nine cards, of which the lord may turn over as many as the server allows today.
void openLoginGiftWindow();
/// The daily rewards of a calendar, today's being the `day`th.
void showLoginGiftWindow(const std::vector<protocol::loginDayItem>& days, int day);
/// Telling friends on Facebook, once a day for seven days.
void openGameShareWindow();
/// One's own invite code, and a friend's.
void openInviteCodeWindow();
/// A code that brings a gift.
void openCdkeyWindow();
