#pragma once

/// Lets other features open what heroes go through: their coming, breakthroughs, transfers.
void connectHeroes();
