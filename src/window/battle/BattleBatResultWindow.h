#pragma once

#include "net/battle.h"
#include "uiComponent/View.h"

/// What each fight of a campaign sweep brought, a row for each.
class BattleBatResultWindow : public Window {
public:
    using Fights = std::vector<protocol::BattleResultBat>;
    using Roles = std::vector<protocol::RoleData>;

    BattleBatResultWindow(const Fights& fights, std::string_view title, const Roles& heroes);
};

/// The sweep of this task, with the heroes who fought.
void showBattleBatResultWindow(const BattleBatResultWindow::Fights& fights, int task,
                               const BattleBatResultWindow::Roles& heroes);
