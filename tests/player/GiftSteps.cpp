#include "app/GameData.h"
#include "manager/ScenesManager.h"
#include "player/Step.h"
#include "scenes/home/Shouye.h"

namespace {

const StepTable::Steps steps{
    // The server runs the activities of gift codes and invite codes.
    {"codes",
     [](const Step&) {
         GameData::isOpenCdKeyActivity = GameData::isOpenInviteActivity = true;
         if (Shouye* home = ScenesManager::gi().current<Shouye>()) home->setActivityIcon();
     }},
};

}  // namespace
