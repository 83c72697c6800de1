/*
 * Shows the player's own invite code and sends a friend's. There is one instance, reused by later
 * openings: the constructor sets what stays the same, and shown() brings in what may have changed
 * in UserData.
 */
#include "window/payment/InviteKeyWindow.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/UserData.h"
#include "runtime/Utf8.h"
#include "util/showTip.h"

namespace {

constexpr int codeLength = 5;

std::string prompt() { return Locales::Get("请输入邀请码"); }

}  // namespace

void openInviteCodeWindow() { WindowManager::gi().addWindow(WindowManager::single<InviteKeyWindow>()); }

InviteKeyWindow& InviteKeyWindow::gi() { return *WindowManager::single<InviteKeyWindow>(); }

InviteKeyWindow::InviteKeyWindow() : Window("invite_key_ui") {
    name = "InviteKeyWindow";
    text("title_tf", Locales::Get("邀请码送礼"));
    text("msg_tf", Locales::Get("你的邀请码"));
    text("cannot_tf", Locales::Get("好友输入您的邀请码，您和好友都可得奖励。") + "\n" +
                          Locales::Get("快邀请好友进入游戏，告诉他您的邀请码吧！"));
    // Stays hidden until canNotGot() puts it in the place of the field and its button.
    hide("cannot_tf");
    rt::TextField& input = text("input_tf");
    input.setText(prompt());
    input.setEditable(true);
    input.setMaxLength(codeLength);
    tap("input_tf", [&input] { input.setText(""); });
    button("btn_close", [this] { onClose(); });
    button("gotBtn", Locales::Get("领取"), [this] { claim(); });
}

void InviteKeyWindow::shown() {
    // Read at each showing, since the constructor runs only once for many openings.
    text("key_tf", UserData::gi().myselfInviteCode);
    if (!UserData::gi().canGotInviteReward) canNotGot();
}

void InviteKeyWindow::canNotGot() {
    for (const auto part : {"input_tf", "bgMc", "gotBtn"}) hide(part);
    show("cannot_tf");
}

void InviteKeyWindow::claim() {
    const std::string code = text("input_tf").text();
    // The prompt counts as nothing typed, even if a translation of it has just five characters.
    if (code == prompt() || rt::utf8::characters(code) != codeLength) return showTip("请输入正确的邀请码");
    WebManager::gi().sendInviteCode(code);
}
