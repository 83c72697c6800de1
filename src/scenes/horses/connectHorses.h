#pragma once

/// Opens the travel board, the stable and the upgrade of a horse from everywhere.
void connectHorses();
