#pragma once

/// Lets the activities be found, each by its page.
void connectEvents();
