/*
 * Pairs each hold of the scene's taps with a release.
 */
#include "window/QuietWindow.h"

#include "manager/ScenesManager.h"

void QuietWindow::shown() { ScenesManager::gi().holdTaps(*this, true); }

void QuietWindow::hidden() { ScenesManager::gi().holdTaps(*this, false); }
