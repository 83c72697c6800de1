#pragma once

// Offered, though the game itself has no use for it yet.
/// Lets a player of the Taiwan edition choose a discussion board; the first of the two is not on offer.
void openTwForumWindow(const std::string& firstBoard, const std::string& secondBoard);
