/*
 * Hooks window functions into the places from which models and shared screens call them, so that
 * those need not include the windows themselves. Most hooks take a function as it is; notices and
 * item details go through small adapters that match the arguments. Since the hooks are assigned
 * only here, this has to run before anything relies on them.
 */
#include "window/connectWindows.h"

#include "commonUI/UIUserInfo.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/WebManager.h"
#include "module/Face.h"
#include "net/social.h"
#include "uiComponent/ItemSlot.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "window/DropWindows.h"
#include "window/InfoWindow.h"
#include "window/LordWindows.h"
#include "window/NoticeInfoWindow.h"
#include "window/QuickBuyWindow.h"
#include "window/RewardInfoWindow.h"

namespace {

// Turns the server's notices into entries of the shared window, in the order in which they came.
void showNotices(const std::vector<protocol::LoginNotice>& notices) {
    std::vector<NoticeItem::Entry> entries;
    for (const protocol::LoginNotice& notice : notices)
        entries.push_back({notice.title, notice.content, notice.flag});
    openNoticeInfoWindow(entries);
}

void showHelp() {
    // The texts are found by number, from help1_title and help1_info up to help30_title and
    // help30_info. A further page needs both texts and a higher count here.
    constexpr int pages = 30;
    std::vector<NoticeItem::Entry> entries;
    for (int page = 1; page <= pages; page++) {
        const std::string key = "help" + std::to_string(page);
        entries.push_back({.title = Locales::Get(key + "_title"), .content = Locales::Get(key + "_info")});
    }
    openNoticeInfoWindow(entries, NoticeKind::help);
}

}  // namespace

void connectWindows() {
    Face& face = Face::gi();
    face.reward = openRewardInfoWindow;
    face.gain = showDropItem;
    face.gifts = openGiftBagInfoWindow;
    face.drops = showMultiDropWindow;
    face.levelUp = openLevelUpWindow;
    face.rename = openRename;
    face.quickBuy = openQuickBuyWindow;
    face.quickBuyOneOf = openQuickBuyItemWindow;
    face.notices = showNotices;
    UIUserInfo::openUserInfo = openUserInfo;
    // The hook passes just the object, so the other two arguments are fixed here and an item
    // opened this way is only looked at.
    openItemInfo = [](const ObjectPtr& object) { openInfoWindow(object, 1, InfoUse::look); };

    using Launch = FunctionLaunchManager;
    Launch::add(Launch::SHOW_HELP, showHelp);
    // This merely sends the request. Notices are displayed when something calls the notices hook
    // set above.
    Launch::add(Launch::SHOW_GONGGAO, [] { WebManager::gi().callSceLoginNotice(); });
}
