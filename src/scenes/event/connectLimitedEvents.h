#pragma once

/// Lets the activities that run for some days be found.
void connectLimitedEvents();
