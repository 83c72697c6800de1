// Steps about accounts, purchases, and what a login leaves on the device.

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "player/Step.h"
#include "runtime/Files.h"
#include "window/login/BindUserWindow.h"

namespace {

/// A downloaded file as a full disk or a bad memory leaves it.
void spoil(const Step& step) {
    const std::string path = std::string(GameData::APPSTORAGE) + step.rest;
    if (!rt::Files::exists(path)) throw StepFailed("it has not been downloaded");
    rt::Files::write(path, "\x78\x9cnonsense");
}

const StepTable::Steps steps{
    {"spoil", spoil},
    {"buy", [](const Step& step) { PlatformManager::getInstance().buy(step.rest); }},
    {"change-account", [](const Step&) { ChangeAccoutWindow::changeAccout(); }},
};

}  // namespace
