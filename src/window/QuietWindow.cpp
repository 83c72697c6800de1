#include "window/QuietWindow.h"

#include "manager/ScenesManager.h"

namespace {

int open = 0;

}  // namespace

void QuietWindow::shown() {
    open++;
    Scene* scene = ScenesManager::gi().getCurrentScene();
    if (!scene) return;
    scene_ = scene->weak_from_this();
    scene->setTouchable(false);
}

void QuietWindow::hidden() {
    if (--open > 0) return;
    if (const auto scene = scene_.lock()) scene->setTouchable(true);
}
