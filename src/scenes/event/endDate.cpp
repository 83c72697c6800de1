#include "scenes/event/endDate.h"

#include "util/Locales.h"

std::string endDate(std::string_view day) {
    if (day.empty()) return {};
    const auto next = [&day] {
        const size_t slash = std::min(day.find('/'), day.size());
        const std::string part(day.substr(0, slash));
        day.remove_prefix(std::min(slash + 1, day.size()));
        return part;
    };
    const std::string year = next(), month = next(), date = next();
    return Locales::Get("world_end_time", {{"v1", year}, {"v2", month}, {"v3", date}});
}
