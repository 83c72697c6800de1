#pragma once

/// Says what each wish of `Face` opens.
void connectFace();
