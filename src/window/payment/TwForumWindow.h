#pragma once

// Not called by the game.
/// Lets a player of the Taiwan edition choose a discussion board; the first of the two is not on offer.
void openTwForumWindow(const std::string& firstBoard, const std::string& secondBoard);
