#pragma once

#include <filesystem>

#include "Canvas.h"

/// One picture of the game: where it goes, how large it is and how it is painted.
struct Picture {
    std::string path;
    int width, height;
    std::function<void(Canvas&, Dice&)> paint;
    std::string frames = {};  // the list of frames that stands beside a texture atlas
};

/// Every picture that the tables and the screens ask for by path; the folder holds the drawn parts.
std::vector<Picture> allPictures(const std::filesystem::path& figures);
