#pragma once

/// Announces each feature that has become worth trying, once, to lords up to level 15. In any mode but 0 it
/// only notes that they are known.
void announceFeatures(int mode);
