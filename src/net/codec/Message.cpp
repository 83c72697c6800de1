#include "net/codec/Message.h"

#include <algorithm>
#include <unordered_map>

namespace protocol {

const FieldInfo* MessageInfo::find(std::string_view fieldName) const {
    const auto field = std::ranges::find(fields, fieldName, &FieldInfo::name);
    return field == fields.end() ? nullptr : &*field;
}

const MessageInfo* findMessage(std::string_view name) {
    static const auto byName = [] {
        std::unordered_map<std::string_view, const MessageInfo*> map;
        for (const MessageInfo* info : allMessages()) map.emplace(info->name, info);
        return map;
    }();
    const auto entry = byName.find(name);
    return entry == byName.end() ? nullptr : entry->second;
}

const MessageInfo* findMessage(int packetType) {
    if (packetType == 0) return nullptr;
    const auto all = allMessages();
    const auto entry = std::ranges::find(all, packetType, &MessageInfo::packetType);
    return entry == all.end() ? nullptr : *entry;
}

}  // namespace protocol
