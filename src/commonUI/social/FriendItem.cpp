#include "commonUI/social/FriendItem.h"

#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/FriendsData.h"
#include "runtime/Utf8.h"
#include "util/Locales.h"
#include "window/social/FriendOperateWindow.h"
#include "window/social/SendMsgWindow.h"

FriendItem::FriendItem() : View("friend_item") { name = "FriendItem"; }

void FriendItem::setDatas(const protocol::FriendData& player, Relation relation) {
    std::string shown = player.name;
    if (shown.empty()) shown = Locales::Get("无名");
    text("tf_name", shown);
    text("tf_seal", rt::utf8::first(shown));
    text("const_lv", Locales::Get("等级："));
    text("tf_lv", player.level.get());
    text("tf_note", "");

    const std::string uid = player.uid;
    // Once is enough: the row stays as it is until the list is built anew.
    const auto ask = [this, uid](FriendsData::Action action) {
        return [this, uid, action] {
            hide("btn");
            WebManager::gi().callSceAddFriend(uid, action);
        };
    };
    switch (relation) {
        case Relation::found:
            button("btn", Locales::Get("邀请"), ask(FriendsData::BEFRIEND));
            return;
        case Relation::friendly:
            button("btn", Locales::Get("留言"),
                   [to = Addressee{uid, player.name}] { openSendMsgWindow(to); });
            break;
        case Relation::enemy:
            button("btn", Locales::Get("关注"), ask(FriendsData::FOLLOW));
            break;
        case Relation::followed:
            button("btn", Locales::Get("查看"), [uid] { WebManager::gi().callSceFriendInfo(uid); });
            break;
    }
    tap("body", [player, relation] {
        if (!UIManager::gi().dragMode) openFriendOperateWindow(player, relation);
    });
}

void listPlayers(View& screen, std::vector<protocol::FriendData> people, Relation relation) {
    const size_t count = people.size();
    const auto row = [people = std::move(people), relation](size_t i) {
        auto item = std::make_shared<FriendItem>();
        item->setDatas(people[i], relation);
        return item;
    };
    screen.list("_mask").clear();
    screen.list("_mask").dynamicBuild(count, row, screen.grid("_mask"));
}
