#pragma once

#include "scenes/event/IEventTab.h"

/// A new page of the activities by the name of its class; a blank one for an unknown name.
std::shared_ptr<IEventTab> makePage(std::string_view className);
/// Whether such a page asks the server or counts time wherever the player stands. Others need not exist
/// before they come into view.
bool worksUnseen(std::string_view className);
