#pragma once

/// Opens the choice of the cart that sets out: a better one for ingots, blessings, and the start.
void openGrainSelectCar();
