#pragma once

#include "net/codec/Message.h"

// How code that knows only the table of fields reaches a field's memory.

namespace protocol {

template <typename T>
T& at(void* message, const FieldInfo& field) {
    return *reinterpret_cast<T*>(static_cast<char*>(message) + field.offset);
}

template <typename T>
const T& at(const void* message, const FieldInfo& field) {
    return *reinterpret_cast<const T*>(static_cast<const char*>(message) + field.offset);
}

/// The flag of an optional record lies right behind it.
inline bool& recordFlag(void* message, const FieldInfo& field) {
    return *reinterpret_cast<bool*>(static_cast<char*>(message) + field.offset + field.record->size);
}

inline bool recordFlag(const void* message, const FieldInfo& field) {
    return *reinterpret_cast<const bool*>(static_cast<const char*>(message) + field.offset +
                                          field.record->size);
}

}  // namespace protocol
