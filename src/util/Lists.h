#pragma once

/// The first record of a list whose field has the value, or none.
template <class List, class Field, class Value>
auto firstWith(List& list, Field field, const Value& value) -> decltype(&*std::begin(list)) {
    for (auto& record : list)
        if (record.*field == value) return &record;
    return nullptr;
}

/// The place of the first record of which `is` holds; 0 when there is none.
template <class List, class Is>
int placeOrFirst(const List& list, Is is) {
    const auto found = std::ranges::find_if(list, is);
    return found == list.end() ? 0 : static_cast<int>(found - list.begin());
}
