#pragma once

#include "net/core.h"
#include "uiComponent/View.h"

/// Lists adverts in a page's view rectangle; a tap on one leads to what it names.
void showAds(View& page, std::string_view path, const std::vector<protocol::MainAd>& ads);
/// Follows an advert: to a place of the game, a page of the activities, or the web.
void followAd(const protocol::MainAd& ad);
