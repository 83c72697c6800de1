/*
 * Makes scenes reachable for code that does not include them, by storing a plain function per
 * scene, made from show<T>(), in the shared openers and in the launch table.
 */
#include "scenes/social/connectSocial.h"

#include "manager/ScenesManager.h"
#include "scenes/home/roads.h"
#include "scenes/more/ConfigScene.h"
#include "scenes/more/NotifyScene.h"
#include "scenes/social/FriendScene.h"
#include "scenes/social/MessageScene.h"
#include "scenes/social/TalkScene.h"

namespace {

template <class T>
void show() {
    ScenesManager::gi().addScene<T>();
}

}  // namespace

// Must run before the openers are used, as it replaces what they held.
void connectSocial() {
    using Launch = FunctionLaunchManager;
    openTalk = show<TalkScene>;
    openMailbox = show<MessageScene>;
    openNotify = show<NotifyScene>;
    Launch::add(Launch::SHOW_FRIEND, show<FriendScene>);
    Launch::add(Launch::SHOW_CONFIG, show<ConfigScene>);
}
