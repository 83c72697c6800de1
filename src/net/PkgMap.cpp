#include "net/PkgMap.h"

bool PkgMap::AddPkg(int type, const Class& pkg) {
    if (!byType_.try_emplace(type, PkgInfo{&pkg, nullptr}).second) return false;
    types_[&pkg] = type;
    return true;
}

int PkgMap::GetPkgTypeByClass(const Class& pkg) const {
    const auto type = types_.find(&pkg);
    return type == types_.end() ? 0 : type->second;
}

std::optional<protocol::Message> PkgMap::GetPkgByType(int type) const {
    const auto entry = byType_.find(type);
    if (entry == byType_.end()) return std::nullopt;
    return protocol::Message(*entry->second.pkg);
}

bool PkgMap::SetPkgHandler(const Class& pkg, Handler handler) {
    const auto entry = byType_.find(GetPkgTypeByClass(pkg));
    if (entry == byType_.end()) return false;
    entry->second.handler = std::move(handler);
    return true;
}

PkgMap::Handler PkgMap::GetPkgHandler(int type) const {
    const auto entry = byType_.find(type);
    return entry == byType_.end() ? nullptr : entry->second.handler;
}

PkgMap ProtocolMgr::GetPkgMap() {
    PkgMap map;
    for (const protocol::MessageInfo* info : protocol::allMessages())
        if (info->packetType != 0) map.AddPkg(info->packetType, *info);
    return map;
}
