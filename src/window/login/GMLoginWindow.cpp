/*
 * Takes a platform code and a uid from two text fields, puts them into GameData and then tells
 * COMPLETE on ViewManager. A field left empty changes nothing in GameData.
 */
#include "window/login/GMLoginWindow.h"

#include "app/Edition.h"
#include "app/GameData.h"
#include "manager/ViewManager.h"

GMLoginWindow::GMLoginWindow() : Window("zhuce_ui") {
    name = "GMLoginWindow";
    art().gotoFrame("login");
    text("tf_title", "GM");
    text("const_name", "输入平台代号：91,pp,app,app_jj,mi,test");
    text("const_mima", "输入uid");
    for (const char* part : {"const_mail", "ico_mail", "btn_cancel"}) hide(part);
    for (const char* input : {"tf_zhanghao", "tf_mima"}) {
        text(input).setText("");
        text(input).setEditable(true);
    }
    // With btn_cancel hidden, btn_ok moves to the midpoint of the two: x 100 and 300 give 200.
    child("btn_ok").setX((child("btn_ok").x() + child("btn_cancel").x()) / 2);
    button("btn_ok", "确定", [this] { confirm(); });
    ViewManager::changeScale(*this, 0, true);
}

void GMLoginWindow::confirm() {
    // Keeps the window alive past `detach`, since its fields are still read below.
    const auto alive = shared_from_this();
    detach();
    button("btn_ok").kill();
    const auto& servers = Edition::gi().gmServers;
    if (const std::string& code = text("tf_zhanghao").text(); !code.empty()) {
        const auto found = servers.find(code);
        // A code that is not in the map takes the default entry if there is one; otherwise
        // gmServer stays as it was.
        const auto other = servers.find("");
        if (found != servers.end() || other != servers.end())
            GameData::gmServer = (found != servers.end() ? found : other)->second;
    }
    if (const std::string& uid = text("tf_mima").text(); !uid.empty()) GameData::gmUid = uid;
    ViewManager::gi().tell(COMPLETE);
}
