#pragma once

/// Lists what the lord could usefully do now; each line leads there.
void showAssistantWindow();
