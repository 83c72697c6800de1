#pragma once

/// Puts the openers of all features into the feature-jump table.
void connectFeatures();
