#pragma once

#include "manager/AssistantManager.h"
#include "uiComponent/View.h"

/// Lists reminders in a view rectangle; a tap on one leads there. Without any it says so.
void showReminders(View& page, std::string_view path, std::vector<AssistantManager::Reminder> reminders);
