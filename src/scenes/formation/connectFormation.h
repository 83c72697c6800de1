#pragma once

/// Leads to the formation from the strip of heroes, the information windows and the feature-jump table.
void connectFormation();
