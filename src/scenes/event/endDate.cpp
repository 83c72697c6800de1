/*
 * Splits a date into its three parts and puts them into a localized sentence.
 */
#include "scenes/event/endDate.h"

#include "util/Locales.h"
#include "util/Words.h"

std::string endDate(std::string_view day) {
    if (day.empty()) return {};
    std::vector<std::string> fields = split(day, '/');
    // Missing parts become empty: "2030/5" has no day.
    fields.resize(3);
    const std::string &year = fields[0], &month = fields[1], &date = fields[2];
    return Locales::Get("world_end_time", {{"v1", year}, {"v2", month}, {"v3", date}});
}
