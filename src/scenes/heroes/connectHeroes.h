#pragma once

/// Lets other features open what heroes and general stars go through.
void connectHeroes();
