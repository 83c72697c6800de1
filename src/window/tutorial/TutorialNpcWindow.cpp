#include "window/tutorial/TutorialNpcWindow.h"

#include "app/GameData.h"
#include "uiComponent/arrive.h"

TutorialNpcWindow::TutorialNpcWindow() : View("tutorial_window") {
    name = "TutorialNpcWindow";
    setScale(GameData::scaleX);
    setTouchable(false);
}

void TutorialNpcWindow::say(std::string_view panel, std::string_view words) {
    for (const std::string_view each : {"mid", "top"}) show(each, each == panel);
    const std::string path(panel);
    text(path + ".tf_wenben", words);
    arrive(child(path + ".npc"));
    arrive(child(path + ".bubble"), 0.08);
}
