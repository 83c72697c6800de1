/*
 * Shows a menu of actions for one player. The kind of list decides on the third button: it
 * unfriends, unfollows or is left out, and then the last button moves up into its place. The
 * buttons are made through `offer`, which closes the menu before it runs the action. The actions
 * hold copies of the uid and so do not depend on the record they were made from.
 */
#include "window/social/FriendOperateWindow.h"

#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/FriendsData.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "window/social/SendMsgWindow.h"

namespace {

class FriendOperateWindow : public Window {
public:
    FriendOperateWindow(const protocol::FriendData& player, ListKind kind) : Window("friend_menu") {
        name = "FriendOperateWindow";
        text("tf_title", player.name);
        const std::string uid = player.uid;
        offer("btn_1", "留言", [to = Addressee{uid, player.name}] { openSendMsgWindow(to); });
        offer("btn_2", "阵容", [uid] { WebManager::gi().callSceFriendInfo(uid); });
        if (kind == ListKind::friendly)
            offer("btn_3", "删除", [uid] { WebManager::gi().callSceAddFriend(uid, FriendsData::UNFRIEND); });
        else if (kind == ListKind::followed)
            offer("btn_3", "取消关注",
                  [uid] { WebManager::gi().callSceAddFriend(uid, FriendsData::UNFOLLOW); });
        else
            closeUp();
        offer("btn_4", "关闭", [] {});
    }

private:
    void offer(std::string_view path, std::string_view label, Action action) {
        button(path, Locales::Get(label), [this, action = std::move(action)] {
            if (UIManager::gi().dragMode) return;
            // `self` and the local copy keep window and action alive across `close`, which may
            // release both while this lambda is still running.
            const auto self = shared_from_this();
            const Action then = action;
            close();
            then();
        });
    }

    /// Without the third step.
    void closeUp() {
        // Negative if the fourth button stands below the third: 200 less 260 gives -60, so button
        // and lower edge both move up by 60.
        const double up = child("btn_3").y() - child("btn_4").y();
        hide("btn_3");
        shift(*this, "btn_4", 0, up);
        drawOut(*this, "ground", 0, up);
    }
};

}  // namespace

void openFriendOperateWindow(const protocol::FriendData& player, ListKind kind) {
    WindowManager::gi().addWindow(std::make_shared<FriendOperateWindow>(player, kind));
}
