#pragma once

/// Announces the lord's new level, after the fight if one is under way; nothing during the tutorial.
void openLevelUpWindow();
/// All about the lord.
void openUserInfo();
/// Asks for the lord's name.
void openRename();
