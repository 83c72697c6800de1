/*
 * Sums up a finished run, then resets it and asks the server for the new state. The texts take
 * their numbers from BloodData while it still holds the last run.
 */
#include "window/gates/BloodFinishWindow.h"

#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/BloodData.h"
#include "util/Locales.h"

BloodFinishWindow::BloodFinishWindow() : Window("xuezhan_jieshu_bar") {
    BloodData& gates = BloodData::gi();
    text("tf_title", Locales::Get("闯关结束"));
    text("tf_levelResult", Locales::Get("bloodLevelResult", {{"v1", gates.lastLevel}}));
    text("const_star", Locales::Get("累计得星："));
    text("tf_star_number", gates.lastStar);
    text("const_tip", Locales::Get("提示："));
    text("tf_tips", Locales::Get("明天再来闯关，就会获得提前加成属性的奖励，以您今日最佳成绩为准"));
    button("close_btn", Locales::Get("关闭"), [this] { close(); });
    // This has to follow the texts above, which read lastLevel and lastStar from the same object.
    gates.clear();
    // Before it opens, so that the waiting overlay lies below it.
    WebManager::gi().getBloodInfo();
}

void showBloodFinish() { WindowManager::gi().addWindow(std::make_shared<BloodFinishWindow>(), true); }
