#pragma once

#include "server/PracticeServer.h"

/// The story's server; it runs as long as the story.
practice::PracticeServer& practiceServer();
