/*
 * Connects bag, shop, recharging and gift windows to the launch table, to the openers declared in
 * the roads headers and to the hooks of `Face`. Everything here only stores functions, so it has
 * to run before one of them is called.
 */
#include "scenes/connectShop.h"

#include "manager/EvaluationManager.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "module/Face.h"
#include "scenes/Backpacker.h"
#include "scenes/Shop.h"
#include "scenes/home/roads.h"
#include "scenes/roads.h"
#include "window/RechargeWindow.h"
#include "window/gifts/GiftWindows.h"

void connectShop() {
    using Launch = FunctionLaunchManager;
    // Adds the scene first and then picks the tab on the one returned, as do the two below.
    Launch::add(Launch::SHOW_PACK, [] { ScenesManager::gi().addScene<Backpacker>().openItemTab(); });
    Launch::add(Launch::SHOW_GENERALSTAR, [] { ScenesManager::gi().addScene<Backpacker>().openStarTab(); });
    Launch::add(Launch::SHOW_SHOPHERO, [] { ScenesManager::gi().addScene<Shop>().gotoTab(Shop::HERO); });
    Launch::add(Launch::SHOW_CHONGZHI, openRechargeWindow);
    openCdkey = openCdkeyWindow;
    openInviteCode = openInviteCodeWindow;

    Face& face = Face::gi();
    face.loginGift = openLoginGiftWindow;
    face.loginCalendar = showLoginGiftWindow;
    face.askForRating = [] { EvaluationManager::gi().start(); };
}
