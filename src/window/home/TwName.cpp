/*
 * Reads the list anew at each call; an unreadable file gives an empty text.
 */
#include "window/home/TwName.h"

#include "app/GameData.h"
#include "runtime/Files.h"

std::string TwName::name() { return rt::Files::read(GameData::dataURL + "initName_tw.txt").value_or(""); }
