/*
 * Two windows that send a typed code to the server through WebManager, with the functions that
 * open them. Each opening makes a new window, so the invite window reads the player's own code and
 * the state of the reward just once, in its constructor. A tap on the button only sends; the
 * windows close when PayData tells INVITED or REDEEMED.
 */
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/PayData.h"
#include "module/UserData.h"
#include "runtime/Utf8.h"
#include "util/Locales.h"
#include "util/showTip.h"
#include "window/payment/GiftWindows.h"

namespace {

class InviteKeyWindow : public Window {
public:
    InviteKeyWindow() : Window("invite_key_ui"), prompt_(Locales::Get("请输入邀请码")) {
        name = "InviteKeyWindow";
        text("title_tf", Locales::Get("邀请码送礼"));
        text("msg_tf", Locales::Get("你的邀请码"));
        text("key_tf", UserData::gi().myselfInviteCode);
        text("cannot_tf", Locales::Get("好友输入您的邀请码，您和好友都可得奖励。") + "\n" +
                              Locales::Get("快邀请好友进入游戏，告诉他您的邀请码吧！"));
        rt::TextField& input = text("input_tf");
        input.setText(prompt_);
        input.setEditable(true);
        input.setMaxLength(codeLength);
        tap("input_tf", [&input] { input.setText(""); });
        closeButton();
        button("gotBtn", Locales::Get("领取"), [this] { claim(); });
        const bool open = UserData::gi().canGotInviteReward;
        // Either the field with its button or the sentence in their place is seen, never both.
        for (const auto part : {"input_tf", "bgMc", "gotBtn"}) show(part, open);
        show("cannot_tf", !open);
        on(PayData::gi(), PayData::INVITED, [this] { close(); });
    }

private:
    static constexpr int codeLength = 5;

    void claim() {
        const std::string code = text("input_tf").text();
        // An untouched field still holds the prompt, whose translation might happen to have five
        // characters. Length is counted in characters, not bytes: five Chinese ones take 15 bytes
        // and still pass.
        if (code == prompt_ || rt::utf8::characters(code) != codeLength) return showTip("请输入正确的邀请码");
        WebManager::gi().sendInviteCode(code);
    }

    // Kept so that claim() compares with the very text that the constructor put into the field.
    const std::string prompt_;
};

class CDKeyWindow : public Window {
public:
    CDKeyWindow() : Window("cdkey_ui") {
        name = "CDKeyWindow";
        text("const_title", Locales::Get("请输入CD-KEY"));
        rt::TextField& input = text("input_cdkey");
        input.setEditable(true);
        input.setAllowed("a-z A-Z 0-9");
        closeButton();
        button("btn_ok", Locales::Get("确定"), [&input] {
            constexpr size_t shortest = 16;
            if (input.text().size() < shortest) return showTip("无效的CDKEY");
            WebManager::gi().sendCdKey(input.text());
        });
        on(PayData::gi(), PayData::REDEEMED, [this] { close(); });
    }
};

}  // namespace

void openInviteCodeWindow() { WindowManager::gi().addWindow(std::make_shared<InviteKeyWindow>(), true); }

void openCdkeyWindow() { WindowManager::gi().addWindow(std::make_shared<CDKeyWindow>(), true); }
