#pragma once

#include "module/vo/ObjectVo.h"
#include "runtime/Clip.h"
#include "runtime/TextField.h"

struct GeneralStarVo;

/// Takes out what was shown in a frame; what is drawn there stays.
void removePic(rt::Node& frame);

/// Shows a picture by its path among the assets, in the size of its frame, in place of the last one. `once`:
/// it is not kept beyond the next fight.
void showPicture(rt::Node& frame, std::string_view asset, bool once = false);

/// The same with a general star: the best ones move.
void showStarPicture(rt::Node& frame, const GeneralStarVo& star);

/// Shows any object of the game by its id, framed in the colour of its quality. With `canOpen` a tap tells
/// what it is. A picture id only changes the picture, and takes no tap; 0 leaves the slot empty.
///
/// The slot has a frame for each quality, a place for the picture (`pic`) and maybe marks for souls
/// (`ghostIcon`) and gift packs (`packRibbon`).
void setPicById(int id, rt::Clip& slot, bool canOpen = false);

/// Leaves such a slot empty: no picture, no mark, no tap.
void clearItem(rt::Clip& slot);

/// Gives a name the colour of its quality, in bold. The purple of the best can be read on black only.
void colorByQuality(rt::TextField& name, int quality);

/// The same for a name on lacquer: in the lighter colour, and on a dark rim.
void lightByQuality(rt::TextField& name, int quality);

/// For names on lacquer: lighter than the quality's own.
rt::Color qualityColor(int quality);
