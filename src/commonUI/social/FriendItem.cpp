/*
 * Builds the rows of the social lists and gives each player the button that suits the list.
 * listPlayers() hands the scroll list a function that makes a FriendItem by index, and setDatas()
 * fills it according to its ListKind. The extra height from taller() enters both the row's layout
 * and the spacing of the list, so the two must change together.
 */
#include "commonUI/social/FriendItem.h"

#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/FriendsData.h"
#include "runtime/Utf8.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "window/social/FriendOperateWindow.h"
#include "window/social/SendMsgWindow.h"

namespace {

double taller() { return growth(36); }

}  // namespace

FriendItem::FriendItem() : View("friend_item") {
    name = "FriendItem";
    heightenRow(*this, taller());
    enlargeText(text("tf_name"), growth(3), 0);
    // The seal grows, and the words make room for it.
    child("seal").setScale(1 + taller() / 90);
    // With taller() at 18 the seal is drawn at 1.2 times its size and moves by 9, while the words
    // move by the full 18.
    shift(*this, "seal", taller() / 2, 0);
    for (const auto part : {"tf_name", "const_lv", "tf_lv"}) shift(*this, part, taller(), 0);
}

void FriendItem::setDatas(const protocol::FriendData& player, ListKind kind) {
    std::string shown = player.name;
    // For display only: the addressee of a message below still gets the player's own name.
    if (shown.empty()) shown = Locales::Get("无名");
    text("tf_name", shown);
    // ListKind counts from 0 and frames from 1, so enemy, which is 2, shows frame 3. Renumbering
    // the enum would change the seals.
    frame("seal", int(kind) + 1);
    // Takes a whole UTF-8 character; a single byte would cut a Chinese name apart.
    text("seal.tf", rt::utf8::first(shown));
    text("const_lv", Locales::Get("等级："));
    text("tf_lv", player.level.get());
    text("tf_note", "");

    // Copied for the handlers, which run after the borrowed player may be gone.
    const std::string uid = player.uid;
    // Once is enough: the row stays as it is until the list is built anew.
    const auto ask = [this, uid](FriendsData::Action action) {
        return [this, uid, action] {
            hide("btn");
            WebManager::gi().callSceAddFriend(uid, action);
        };
    };
    switch (kind) {
        case ListKind::found:
            button("btn", Locales::Get("邀请"), ask(FriendsData::BEFRIEND));
            // Returns instead of breaking, so a found player gets no tap on ground or seal.
            return;
        case ListKind::friendly:
            button("btn", Locales::Get("留言"),
                   [to = Addressee{uid, player.name}] { openSendMsgWindow(to); });
            break;
        case ListKind::enemy:
            button("btn", Locales::Get("关注"), ask(FriendsData::FOLLOW));
            break;
        case ListKind::followed:
            button("btn", Locales::Get("查看"), [uid] { WebManager::gi().callSceFriendInfo(uid); });
            break;
    }
    for (const auto part : {"ground", "seal"})
        tap(part, [player, kind] {
            if (!UIManager::gi().dragMode) openFriendOperateWindow(player, kind);
        });
}

void listPlayers(View& screen, std::vector<protocol::FriendData> people, ListKind kind) {
    // Taken before the move below, after which people no longer holds the players.
    const size_t count = people.size();
    const auto row = [people = std::move(people), kind](size_t i) {
        auto item = std::make_shared<FriendItem>();
        item->setDatas(people[i], kind);
        return item;
    };
    ScrollContainer::Grid place = screen.grid("_mask");
    // Spaces the rows by the same amount that the constructor adds to their height.
    place.offset.y += taller();
    screen.list("_mask").clear();
    screen.list("_mask").dynamicBuild(count, row, place);
}
