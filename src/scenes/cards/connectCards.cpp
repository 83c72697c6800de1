/*
 * Ties the card scenes to the launch table and to the function variables through which other code
 * opens them. It has to run before any of these is used.
 */
#include "scenes/cards/connectCards.h"

#include "manager/ScenesManager.h"
#include "module/Face.h"
#include "scenes/cards/EquipLevel.h"
#include "scenes/cards/SecretScene.h"
#include "scenes/cards/SkillUpgrade.h"
#include "scenes/cards/Wugong.h"
#include "scenes/cards/Zhuangbei.h"
#include "scenes/roads.h"
#include "window/RefinResultWindow.h"

namespace {

// Makes a plain function for each scene, which fits table and variables alike.
template <class T>
void show() {
    ScenesManager::gi().addScene<T>();
}

}  // namespace

void connectCards() {
    using Launch = FunctionLaunchManager;
    Launch::add(Launch::SHOW_QIANG_HUA, show<Zhuangbei>);
    Launch::add(Launch::SHOW_SKILL, show<Wugong>);
    Launch::add(Launch::SHOW_MI_CE, show<SecretScene>);
    openEquipLevel = show<EquipLevel>;
    openSkillUpgrade = show<SkillUpgrade>;
    Face::gi().refined = openRefinResultWindow;
}
