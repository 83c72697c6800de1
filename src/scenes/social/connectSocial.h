#pragma once

/// Puts the openers of letters, chat and friends, and of the pages that lead to all features, where others
/// look for them.
void connectSocial();
