#pragma once

/// Lets models and screens open the windows that all features share.
void connectWindows();
