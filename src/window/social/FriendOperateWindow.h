#pragma once

#include "commonUI/social/FriendItem.h"

/// Offers what can be done with a listed player: write, look at his line-up, part with him.
void openFriendOperateWindow(const protocol::FriendData& player, ListKind kind);
