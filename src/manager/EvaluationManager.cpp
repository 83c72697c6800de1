#include "manager/EvaluationManager.h"

#include "app/GameData.h"
#include "manager/RemindFbRegistManager.h"
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/UserData.h"
#include "runtime/Device.h"
#include "util/Locales.h"

namespace {

/// In seconds.
constexpr double FIRSTALERT = 60, CONTINUOUSALERT = 480;

}  // namespace

EvaluationManager& EvaluationManager::gi() {
    static auto& manager = *new EvaluationManager;
    return manager;
}

EvaluationManager::EvaluationManager() {
    TutorialManager::gi().on(TutorialManager::TUTORIALCOMPLETE, *this, [this] { start(); });
}

void EvaluationManager::start() {
    if (started_) return;
    if (UserData::gi().isMark || !GameData::canMark || TutorialManager::gi().tutorialMode)
        return RemindFbRegistManager::gi().start();
    started_ = true;
    askIn(FIRSTALERT);
}

void EvaluationManager::askIn(double seconds) {
    rt::Clock::gi().cancel(next_);
    next_ = rt::after(*this, seconds, [this] { ask(); });
}

void EvaluationManager::ask() {
    // Also when the question goes without an answer.
    askIn(CONTINUOUSALERT);
    if (GameData::getDeviceCode() == "pc") return;
    WindowManager::gi().openAlertWindow({.title = Locales::Get("pingjia_title"),
                                         .text = Locales::Get("pingjia_info"),
                                         .onRight = [this] { agree(); },
                                         .right = Locales::Get("立刻就去"),
                                         .onLeft =
                                             [this] {
                                                 askIn(CONTINUOUSALERT);
                                                 RemindFbRegistManager::gi().start();
                                             },
                                         .left = Locales::Get("稍后再说")});
}

void EvaluationManager::agree() {
    rt::Clock::gi().cancel(next_);
    rt::Device::gi().open(GameData::markURL);
    WebManager::gi().hasEvaluation();
    RemindFbRegistManager::gi().start();
}
