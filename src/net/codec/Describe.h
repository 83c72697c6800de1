/*
 * Turns a message type into a table of function pointers, so that code holding only a void pointer
 * can create, clear, destroy and list messages of that type. The casts check nothing, so each
 * pointer passed in must belong to the same M or its vector.
 */
#pragma once

#include "net/codec/Message.h"

namespace protocol {

/// Builds the tables of generated messages.
template <typename M>
constexpr MessageInfo describe(std::string_view name, int packetType, int replyType,
                               std::span<const FieldInfo> fields) {
    using List = std::vector<M>;
    // Bit i stands for fields[i], not for the field's number: with rows 0 and 2 required the mask
    // is 5.
    std::uint64_t required = 0;
    for (std::size_t i = 0; i < fields.size(); i++)
        if (fields[i].label == Label::Required) required |= std::uint64_t(1) << i;
    return {
        .name = name,
        .packetType = packetType,
        .replyType = replyType,
        .fields = fields,
        .required = required,
        .size = sizeof(M),
        .create = []() -> void* { return new M(); },
        .destroy = [](void* message) { delete static_cast<M*>(message); },
        .clear = [](void* message) { *static_cast<M*>(message) = M(); },
        .list =
            {
                .append = [](void* list) -> void* { return &static_cast<List*>(list)->emplace_back(); },
                .dropLast = [](void* list) { static_cast<List*>(list)->pop_back(); },
                .size = [](const void* list) { return static_cast<const List*>(list)->size(); },
                .first = [](const void* list) -> const void* {
                    // Append or reserve may reallocate the list, after which this address is
                    // stale.
                    return static_cast<const List*>(list)->data();
                },
                .reserve = [](void* list, std::size_t size) { static_cast<List*>(list)->reserve(size); },
            },
    };
}

}  // namespace protocol
