/*
 * Sends a clip to the frame found for the platform's name, at least 1.
 */
#include "util/MoviClipUtil.h"

#include "app/GameData.h"

void MoviClipUtil::goToPlatFormFrame(rt::Clip& clip) {
    clip.gotoFrame(std::max(1, clip.frameOf(GameData::dc->platformName())));
}
