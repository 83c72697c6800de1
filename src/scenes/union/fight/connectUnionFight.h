#pragma once

/// Opens the leagues' war where others ask for it, and brings its news to the screens that show it.
void connectUnionFight();
