/*
 * Keeps lists of frames by name for the whole run: a name stored again gets the new list, an
 * unknown one yields null.
 */
#include "halcyxlib/struct/BitmapFrameInfo.h"

namespace {
std::map<std::string, BitmapFrameInfo::ListPtr, std::less<>> stored;
}

void BitmapFrameInfo::storeBitmapFrameInfo(std::string_view name, ListPtr frames) {
    stored[std::string(name)] = std::move(frames);
}

BitmapFrameInfo::ListPtr BitmapFrameInfo::getBitmapFrameInfo(std::string_view name) {
    const auto found = stored.find(name);
    return found == stored.end() ? nullptr : found->second;
}
