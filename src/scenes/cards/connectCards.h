#pragma once

/// Registers the screens about equipment, skills and strategies.
void connectCards();
