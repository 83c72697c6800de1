/*
 * Shows a speaking figure in one of two panels: `say` hides the other panel, sets the words and
 * lets figure and bubble arrive, the bubble a little later.
 */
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
    constexpr double middle = 109;
    rt::TextField& field = text(path + ".tf_wenben", words);
    // Measured after the words are set: a text 40 high starts at 89, so its middle stays at 109.
    field.setY(middle - field.textHeight() / 2);
    arrive(child(path + ".npc"));
    arrive(child(path + ".bubble"), 0.08);
}
