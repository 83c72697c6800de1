/*
 * A small window that takes a gift code and sends it to the server.
 */
#include "window/payment/CDKeyWindow.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "util/showTip.h"

void openCdkeyWindow() { WindowManager::gi().addWindow(std::make_shared<CDKeyWindow>(), true); }

CDKeyWindow::CDKeyWindow() : Window("cdkey_ui") {
    name = "CDKeyWindow";
    text("const_title", Locales::Get("请输入CD-KEY"));
    rt::TextField& input = text("input_cdkey");
    input.setEditable(true);
    input.setAllowed("a-z A-Z 0-9");
    closeButton();
    button("btn_ok", Locales::Get("确定"), [&input] {
        // Length is the only test made on the tap: 15 characters bring the tip, 16 are sent.
        constexpr size_t shortest = 16;
        if (input.text().size() < shortest) return showTip("无效的CDKEY");
        WebManager::gi().sendCdKey(input.text());
    });
}
