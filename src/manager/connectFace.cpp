/*
 * Fills four callbacks of the shared Face object, so that models can ask for a tip, an alert, a
 * formation page or a notice without knowing the managers that show them.
 */
#include "manager/connectFace.h"

#include "commonUI/UITopNotice.h"
#include "manager/TextTipManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "manager/WindowManager.h"
#include "module/Face.h"
#include "util/Locales.h"

void connectFace() {
    Face& face = Face::gi();
    face.tip = [](const std::string& text) { TextTipManager::gi().addTip(text); };
    face.cashAlert = [](bool firstPay) {
        WindowManager::gi().openAlertWindow(
            {.title = Locales::Get("元宝不足"),
             .text = Locales::Get("主公，您的元宝不足，通过充值可以获得元宝。"),
             .type = firstPay});
    };
    face.formationPage = [](int page) { ViewManager::gi().setArrangePage(page, true); };
    face.notice = [] {
        // Without a bar on the UI manager the notice is dropped, not kept for later.
        if (const auto& bar = UIManager::gi().uiTopNotice) bar->showInfo();
    };
}
