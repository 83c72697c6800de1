/*
 * Presents a feature with buttons that lead to it, and records it as known.
 * `openFunctionGuideWindow` fills the guide window that it finds or adds a new one. The record,
 * here and at the server, is made in the other modes too, where nothing is shown.
 */
#include "window/tutorial/FunctionGuideWindow.h"

#include "manager/FunctionLaunchManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"

namespace {

/// A later guide takes the place of the one that is shown.
class FunctionGuideWindow : public Window {
public:
    FunctionGuideWindow() : Window("function_guide_mc") {
        name = "FunctionGuideWindow";
        MoviClipUtil::goToPlatFormFrame(art());
        text("tf_title", Locales::Get("主公，又有新玩法啦！"));
        closeButton();
    }

    // Hides the inherited `show`, which shows or hides a part by its path; within this class that
    // one needs `Window::` before it.
    void show(const FunctionGuide& guide) {
        const auto go = FunctionLaunchManager::getFunctionByType(guide.id);
        frame("guide_mc", guide.type);
        text("tf1", guide.name);
        text("tf2", guide.dec);
        // The jump closes this window, unless it only tells why it can't be made.
        button("go_btn", Locales::Get("前往"), go);
        button("guide_mc.btn", go);
    }
};

}  // namespace

void openFunctionGuideWindow(const FunctionGuide& guide, int mode) {
    if (mode == 0) {
        WindowManager& windows = WindowManager::gi();
        auto* window = windows.find<FunctionGuideWindow>();
        if (!window) {
            const auto made = std::make_shared<FunctionGuideWindow>();
            // `made` ends with this block, so the pointer relies on the manager to own the window
            // from `addWindow` on.
            window = made.get();
            windows.addWindow(made, true);
            windows.markNews(made);
        }
        window->show(guide);
    }
    DataUtil::guideSteps[guide.id] = true;
    WebManager::gi().callScePlayerGuide(guide.id);
}
