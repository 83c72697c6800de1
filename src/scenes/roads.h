#pragma once

#include "manager/FunctionLaunchManager.h"
#include "module/vo/GeneralStarVo.h"
#include "module/vo/ItemVo.h"

// Screens that lie behind several others and have no number in the feature-jump table; each puts itself here.

/// Strengthens `ItemData::selectEquip`.
inline std::function<void()> openEquipLevel = FunctionLaunchManager::opensLater;
/// Upgrades `SkillData::selectSkill`.
inline std::function<void()> openSkillUpgrade = FunctionLaunchManager::opensLater;
/// Upgrades `HorseData::selectedHorse`.
inline std::function<void()> openHorseUpgrade = FunctionLaunchManager::opensLater;
/// Chooses another card for the slot that the formation is changing: "skill", "equip", "horse" …
inline std::function<void(std::string_view kind)> openChangeItem = [](std::string_view) {
    FunctionLaunchManager::opensLater();
};
/// Chooses another hero for the shown place of the formation; none while another screen is shown.
inline std::function<std::function<void()>()> heroPicker = [] { return std::function<void()>(); };
/// All about a general star; the second is the number of buttons.
inline std::function<void(const StarPtr&, int buttons)> openStarInfo = [](const StarPtr&, int) {};
/// The map of the leagues' war for cities, and who gets the chests that it has won.
inline std::function<void()> openUnionFight = FunctionLaunchManager::opensLater;
inline std::function<void()> openFightRewards = FunctionLaunchManager::opensLater;
/// What the last tax in the league's city war brought.
inline std::function<void()> openTaxResult = [] {};
/// Turns the activities to the first page of a kind (0 to 13, as they are numbered for adverts), to the first
/// one of all (-1), or to the first page of skill chips (99).
inline std::function<void(int kind)> chooseEventPage = [](int) {};
/// Gives the transfer of experience this pill, if that screen is shown.
inline std::function<void(const ItemPtr&)> givePill = [](const ItemPtr&) {};
