#pragma once

/// Lets the tutorial, the announcements of new features and the goals of the first week find their screens.
void connectTutorial();
