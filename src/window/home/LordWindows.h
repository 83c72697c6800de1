#pragma once

/// Announces the lord's new level; nothing during the tutorial.
void openLevelUpWindow();
/// All about the lord.
void openUserInfo();
/// Asks for the lord's name.
void openRename();
