/*
 * Asks for a rating one minute after start, and every eight minutes again after a refusal. The end
 * of the tutorial or a caller enters through start; ask puts the question, and its buttons lead to
 * agree or decline. Players who are not to be asked, and those who have answered, are handed on to
 * RemindFbRegistManager.
 */
#include "manager/EvaluationManager.h"

#include "app/GameData.h"
#include "extensions/NativeAlert.h"
#include "manager/RemindFbRegistManager.h"
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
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
    // The flag is set only once the player may be asked, so a call during the tutorial does not
    // block the one at its end.
    if (hasStarted_) return;
    if (UserData::gi().isMark || !GameData::canMark || TutorialManager::gi().tutorialMode)
        return RemindFbRegistManager::gi().start();
    hasStarted_ = true;
    timer_ = rt::after(*this, FIRSTALERT, [this] { ask(); });
}

void EvaluationManager::ask() {
    if (std::exchange(isAlerting_, true)) return;
    NativeAlert& alert = NativeAlert::gi();
    if (GameData::getDeviceCode() == "pc" || !alert.offered()) return;
    alert.show({.title = Locales::Get("pingjia_title"),
                .message = Locales::Get("pingjia_info"),
                .first = {Locales::Get("立刻就去"), [this] { agree(); }},
                .second = {{Locales::Get("稍后再说"), [this] { decline(); }}}});
}

void EvaluationManager::agree() {
    isAlerting_ = false;
    rt::Device::gi().open(GameData::markURL);
    rt::Clock::gi().cancel(timer_);
    WebManager::gi().hasEvaluation();
    RemindFbRegistManager::gi().start();
}

void EvaluationManager::decline() {
    RemindFbRegistManager::gi().start();
    isAlerting_ = false;
    // The new period counts from the answer: refused at 70 s, the question returns at 550 s.
    rt::Clock::gi().cancel(timer_);
    timer_ = rt::every(*this, CONTINUOUSALERT, [this] { ask(); });
}
