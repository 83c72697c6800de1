#pragma once

#include <filesystem>

#include "Canvas.h"

/// One picture of the game: where it goes, how large it is and how it is painted.
struct Picture {
    std::string path;
    int width, height;
    std::function<void(Canvas&, Dice&)> paint;
    /// Of a texture atlas: the list of frames that stands beside it, for a density.
    std::function<std::string(double density)> frames = {};
    /// It is also painted half and twice as wide and high.
    bool otherSizes = false;
};

inline Picture inAllSizes(Picture picture) {
    picture.otherSizes = true;
    return picture;
}

/// Every picture that the tables and the screens ask for by path; the folder holds the drawn parts.
std::vector<Picture> allPictures(const std::filesystem::path& figures);
