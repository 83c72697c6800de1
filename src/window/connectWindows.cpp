#include "window/connectWindows.h"

#include "module/Face.h"
#include "uiComponent/ItemSlot.h"
#include "window/InfoWindow.h"
#include "window/RewardInfoWindow.h"

void connectWindows() {
    Face& face = Face::gi();
    face.reward = openRewardInfoWindow;
    openItemInfo = [](const ObjectPtr& object) { openInfoWindow(object, 1, InfoUse::look); };
}
