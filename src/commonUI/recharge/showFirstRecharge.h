#pragma once

#include "uiComponent/View.h"

/// Fills a `first_recharge` panel with what the first recharge brings.
void showFirstRecharge(View& view, const std::string& panel);
