/*
 * Builds a window whose two buttons each hand one of the given strings to the device to open. The
 * first button is wired up but hidden, so a tap can reach just the second string.
 */
#include "window/payment/TwForumWindow.h"

#include "manager/WindowManager.h"
#include "runtime/Device.h"
#include "util/Locales.h"

namespace {

class TwForumWindow : public Window {
public:
    TwForumWindow(const std::string& firstBoard, const std::string& secondBoard) : Window("tw_forum_ui") {
        text("tf_title", Locales::Get("請選擇討論區"));
        closeButton();
        button("btn_1", [firstBoard] { rt::Device::gi().open(firstBoard); }).setVisible(false);
        button("btn_2", [secondBoard] { rt::Device::gi().open(secondBoard); });
    }
};

}  // namespace

void openTwForumWindow(const std::string& firstBoard, const std::string& secondBoard) {
    WindowManager::gi().addWindow(std::make_shared<TwForumWindow>(firstBoard, secondBoard));
}
