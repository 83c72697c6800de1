#pragma once

/// Lets the league's leader give chests to this member.
void openRewardsTip(std::string_view uid, std::string_view name);
