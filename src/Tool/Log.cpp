/*
 * Posts an event to the log server, with the player's id and the event's JSON text encoded in the
 * query.
 */
#include "Tool/Log.h"

#include "app/GameData.h"
#include "runtime/Http.h"
#include "util/Json.h"

void Log::log(const nlohmann::json& event) {
    // Static, so the owner is still there after this call returns.
    static const struct : rt::Owner {
    } owner;
    const std::string query = rt::Http::encoded({{"uid", GameData::uid}, {"data", jsonText(event)}});
    rt::Http::gi().send(owner, {.url = GameData::logServer() + "?" + query, .post = true});
}
