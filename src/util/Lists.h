#pragma once

/// The first record of a list whose field has the value, or none.
template <class List, class Field, class Value>
auto firstWith(List& list, Field field, const Value& value) -> decltype(&*std::begin(list)) {
    for (auto& record : list)
        if (record.*field == value) return &record;
    return nullptr;
}
