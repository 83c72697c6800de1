/*
 * Lists one of three groups of people, which share one list and differ by `kind_`. Each tab passes
 * its kind, its source in FriendsData and its words for an empty list to open(), which marks the
 * tab, fills the list and lets the rows arrive. When a friend or a followed enemy is gone,
 * setData() fills the open list again without that arrival. shown() starts with the friends each
 * time.
 */
#include "scenes/social/FriendScene.h"

#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "module/FriendsData.h"
#include "scenes/social/MakeFriendScene.h"
#include "uiComponent/arrive.h"
#include "uiComponent/chooseTab.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

namespace {

/// In the order of their kinds.
constexpr std::string_view tabs[] = {"tab_friend", "tab_diren", "tab_guanzhu"};

}  // namespace

FriendScene::FriendScene() : Scene("friend_ui", Fit::none) {
    lengthen(*this, fillSpace());
    tab("tab_friend", Locales::Get("好友"), [this] { openFriendChannel(); });
    tab("tab_diren", Locales::Get("仇敌"), [this] { openDirenChannel(); });
    tab("tab_guanzhu", Locales::Get("关注"), [this] { openGuanzhuChannel(); });
    button("btn_add", Locales::Get("加好友"), [] { ScenesManager::gi().addScene<MakeFriendScene>(); });
    // A late reply may find another tab open.
    on(FriendsData::gi(), FriendsData::FRIEND_GONE, [this] {
        if (onStage() && kind_ == ListKind::friendly) setData(FriendsData::gi().friendList);
    });
    on(FriendsData::gi(), FriendsData::FOLLOWED_GONE, [this] {
        if (onStage() && kind_ == ListKind::followed) setData(FriendsData::gi().attentionList);
    });
}

void FriendScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    openFriendChannel();
}

void FriendScene::hidden() { list("_mask").clear(); }

void FriendScene::openFriendChannel() {
    open(ListKind::friendly, FriendsData::gi().friendList, "还没有好友，去结交几位豪杰吧");
}

// No event refills this list while it is open; it is read when the tab is chosen.
void FriendScene::openDirenChannel() { open(ListKind::enemy, FriendsData::gi().enemyList, "主公尚无仇敌"); }

void FriendScene::openGuanzhuChannel() {
    open(ListKind::followed, FriendsData::gi().attentionList, "还没有关注的仇敌");
}

void FriendScene::open(ListKind kind, const std::vector<protocol::FriendData>& people,
                       std::string_view nobody) {
    kind_ = kind;
    // Works while the kinds follow `friendly` without a gap, in the order of `tabs`: the next kind
    // after it gives 1, which is tab_diren.
    chooseTab(*this, tabs, size_t(kind) - size_t(ListKind::friendly));
    list("_mask").sayWhenEmpty(Locales::Get(nobody));
    setData(people);
    arriveInTurn(list("_mask").getNode());
}

void FriendScene::setData(const std::vector<protocol::FriendData>& people) {
    listPlayers(*this, people, kind_);
}
