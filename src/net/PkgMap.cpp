/*
 * Keeps one message object and one handler for each packet type, with a second map from message
 * class to type. ProtocolMgr registers the classes first; handlers can be set only for classes
 * already registered.
 */
#include "net/PkgMap.h"

bool PkgMap::AddPkg(int type, const Class& pkg) {
    // Checked first, because the operator below would create the entry.
    if (byType_.contains(type)) return false;
    byType_[type].pkg = std::make_shared<protocol::Message>(pkg);
    // The key is the address, so the same MessageInfo object must be used in later lookups and
    // must outlive the map.
    types_[&pkg] = type;
    return true;
}

int PkgMap::GetPkgTypeByClass(const Class& pkg) const {
    const auto type = types_.find(&pkg);
    return type == types_.end() ? 0 : type->second;
}

PkgMap::Pkg PkgMap::GetPkgByType(int type) const {
    const auto entry = byType_.find(type);
    return entry == byType_.end() ? nullptr : entry->second.pkg;
}

void PkgMap::ClonePkg(protocol::ConstView message) {
    const auto entry = byType_.find(GetPkgType(message));
    // The old message lives on with its other holders, and the handler stays in place.
    if (entry != byType_.end()) entry->second.pkg = std::make_shared<protocol::Message>(*message.info);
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
    InitPkgMap(map);
    return map;
}

void ProtocolMgr::InitPkgMap(PkgMap& map) {
    // Type 0 is left unregistered, since GetPkgTypeByClass returns 0 for an unknown class.
    for (const protocol::MessageInfo* info : protocol::allMessages())
        if (info->packetType != 0) map.AddPkg(info->packetType, *info);
}
