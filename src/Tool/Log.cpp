#include "Tool/Log.h"

#include <nlohmann/json.hpp>

#include "app/GameData.h"
#include "runtime/Http.h"

void Log::log(const nlohmann::json& event) {
    static const struct : rt::Owner {
    } owner;
    const std::string query = rt::Http::encoded({{"uid", GameData::uid}, {"data", event.dump()}});
    rt::Http::gi().send(owner, {.url = GameData::logServer() + "?" + query, .post = true});
}
