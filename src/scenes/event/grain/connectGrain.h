#pragma once

/// Puts the grain escort among the activities.
void connectGrain();
