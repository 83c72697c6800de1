#pragma once

/// Puts the openers of the leagues where others look for them.
void connectUnion();
