#include "scenes/cards/connectCards.h"

#include "manager/ScenesManager.h"
#include "module/Face.h"
#include "scenes/cards/EquipLevel.h"
#include "scenes/cards/Zhuangbei.h"
#include "scenes/roads.h"
#include "window/RefinResultWindow.h"

namespace {

template <class T>
void show() {
    ScenesManager::gi().addScene<T>();
}

}  // namespace

void connectCards() {
    using Launch = FunctionLaunchManager;
    Launch::add(Launch::SHOW_QIANG_HUA, show<Zhuangbei>);
    openEquipLevel = show<EquipLevel>;
    Face::gi().refined = openRefinResultWindow;
}
