#pragma once

/// Lets the world bosses and the gate challenge be found.
void connectBosses();
