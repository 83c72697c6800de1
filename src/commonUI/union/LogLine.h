#pragma once

#include "uiComponent/View.h"

/// Lists what has happened in the league, as markup; the latest comes last and is seen.
void showLog(View& view, std::string_view path, std::vector<std::string> lines);
