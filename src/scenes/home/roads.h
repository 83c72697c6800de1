#pragma once

#include "manager/FunctionLaunchManager.h"

// Screens that home leads to; each puts itself here.

/// The chat, on the channel `MessageData::type`.
inline std::function<void()> openTalk = FunctionLaunchManager::opensLater;
inline std::function<void()> openMailbox = FunctionLaunchManager::opensLater;
/// Where the player enters a gift code, and a friend's invite code.
inline std::function<void()> openCdkey = FunctionLaunchManager::opensLater;
inline std::function<void()> openInviteCode = FunctionLaunchManager::opensLater;
/// The goals of the first seven days.
inline std::function<void()> openGoals = FunctionLaunchManager::opensLater;
/// The adviser's page with all reminders and limited events.
inline std::function<void()> openNotify = FunctionLaunchManager::opensLater;
