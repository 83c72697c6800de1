/*
 * Sends the lord's new name and asks for the main adverts and the collection, one message per
 * call.
 */
#include "manager/WebManager.h"
#include "net/core.h"

using namespace protocol;

void WebManager::changeName(std::string_view name) { sendRequest(SceUserChangeName{.name = name}); }

void WebManager::callSceMainAdList() { sendRequest(SceMainAdList{}); }

void WebManager::callLoadCollection() { sendRequest(SceLoadCollection{}); }
