/*
 * Answers questions from the message tables: which field or message has a given name, which
 * message has a packet type, and what a numeric field holds. The lookups return pointers into
 * those tables, or null when nothing matches.
 */
#include "net/codec/Message.h"

#include <algorithm>
#include <unordered_map>

#include "net/codec/Access.h"

namespace protocol {

const FieldInfo* MessageInfo::find(std::string_view fieldName) const {
    const auto field = std::ranges::find(fields, fieldName, &FieldInfo::name);
    return field == fields.end() ? nullptr : &*field;
}

namespace {

template <typename T>
std::int64_t read(const void* message, const FieldInfo& field) {
    // A required number is stored bare, an optional one as Number<T> with its flag. An absent one
    // whose byDefault is 5 reads as 5.
    if (field.label == Label::Required) return at<T>(message, field);
    const auto& number = at<Number<T>>(message, field);
    return number.present ? number.value : field.byDefault;
}

}  // namespace

std::int64_t numberOf(ConstView message, const FieldInfo& field) {
    switch (field.kind) {
        case Kind::Int32:
            return read<std::int32_t>(message.data, field);
        case Kind::Uint32:
            return read<std::uint32_t>(message.data, field);
        case Kind::Int64:
            return read<std::int64_t>(message.data, field);
        case Kind::Bool:
            return read<bool>(message.data, field);
        default:
            return 0;
    }
}

const MessageInfo* findMessage(std::string_view name) {
    static const auto byName = [] {
        std::unordered_map<std::string_view, const MessageInfo*> map;
        // Filled once, on the first call; if two tables share a name, the earlier one stays.
        for (const MessageInfo* info : allMessages()) map.emplace(info->name, info);
        return map;
    }();
    const auto entry = byName.find(name);
    return entry == byName.end() ? nullptr : entry->second;
}

const MessageInfo* findMessage(int packetType) {
    // Records carry packet type 0, so a search for 0 would otherwise return one.
    if (packetType == 0) return nullptr;
    const auto all = allMessages();
    const auto entry = std::ranges::find(all, packetType, &MessageInfo::packetType);
    return entry == all.end() ? nullptr : *entry;
}

}  // namespace protocol
