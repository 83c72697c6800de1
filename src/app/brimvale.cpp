/*
 * Stands in GameData::dc while it lives, then puts the previous pointer back.
 */
#include "app/brimvale.h"

#include "app/GameData.h"

brimvale::brimvale() : before_(std::exchange(GameData::dc, this)) { name = "brimvale"; }

brimvale::~brimvale() { GameData::dc = before_; }

void brimvale::arrived() {
    Document::arrived();
    ready();
}
