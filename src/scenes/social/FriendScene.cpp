#include "scenes/social/FriendScene.h"

#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "module/FriendsData.h"
#include "scenes/social/MakeFriendScene.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"

namespace {

struct Tab {
    std::string_view clip, label, nobody;
    Relation relation;
    FriendsData::People FriendsData::*people;
};
constexpr Tab tabs[] = {
    {"tab_friend", "好友", "还没有好友，去结交几位豪杰吧", Relation::friendly, &FriendsData::friendList},
    {"tab_diren", "仇敌", "主公尚无仇敌", Relation::enemy, &FriendsData::enemyList},
    {"tab_guanzhu", "关注", "还没有关注的仇敌", Relation::followed, &FriendsData::attentionList}};

}  // namespace

FriendScene::FriendScene() : Scene("friend_ui", Fit::none) {
    const double longer = fillSpace();
    for (const auto part : {"ground", "_mask"}) drawOut(*this, part, 0, longer);
    shift(*this, "btn_add", 0, longer);
    for (const Tab& each : tabs)
        tab(each.clip, Locales::Get(each.label), [this, &each] { open(each.relation); });
    button("btn_add", Locales::Get("加好友"), [] { ScenesManager::gi().addScene<MakeFriendScene>(); });
    // A late reply may find another tab open.
    on(FriendsData::gi(), FriendsData::FRIEND_GONE, [this] {
        if (onStage() && relation_ == Relation::friendly) setData(FriendsData::gi().friendList);
    });
    on(FriendsData::gi(), FriendsData::FOLLOWED_GONE, [this] {
        if (onStage() && relation_ == Relation::followed) setData(FriendsData::gi().attentionList);
    });
}

void FriendScene::shown() {
    UIManager::gi().showSimpleUserInfo();
    openFriendChannel();
}

void FriendScene::hidden() { list("_mask").clear(); }

void FriendScene::open(Relation relation) {
    relation_ = relation;
    for (const Tab& each : tabs) button(each.clip).changeButtonMode(BaseButton::BTNMODE_UP);
    for (const Tab& each : tabs) {
        if (each.relation != relation) continue;
        button(each.clip).changeButtonMode(BaseButton::BTNMODE_DOWN);
        list("_mask").sayWhenEmpty(Locales::Get(each.nobody));
        setData(FriendsData::gi().*each.people);
    }
    arriveInTurn(list("_mask").getNode());
}

void FriendScene::setData(const std::vector<protocol::FriendData>& people) {
    listPlayers(*this, people, relation_);
}
