#pragma once

#include "net/codec/Message.h"

/// Ties each packet type to its message class and to the one handler that takes such messages.
class PkgMap {
public:
    using Handler = std::function<void(protocol::Message&)>;
    using Class = protocol::MessageInfo;
    using Pkg = std::shared_ptr<protocol::Message>;

    /// False, and nothing changes, when the type is taken.
    bool AddPkg(int type, const Class& pkg);

    /// 0 for a class without a type.
    int GetPkgTypeByClass(const Class& pkg) const;
    int GetPkgType(protocol::ConstView message) const { return GetPkgTypeByClass(*message.info); }
    /// The message into which the next body of this type is decoded; none for an unknown type.
    Pkg GetPkgByType(int type) const;
    Pkg GetPkg(const Class& pkg) const { return GetPkgByType(GetPkgTypeByClass(pkg)); }
    /// Leaves the message to whoever holds it; its type gets a new, empty one.
    void ClonePkg(protocol::ConstView message);

    /// Replaces an earlier handler; false for a class without a type.
    bool SetPkgHandler(const Class& pkg, Handler handler);
    /// None when nobody takes this type.
    Handler GetPkgHandler(int type) const;

    /// `replies.on<SseRoleTrain>([](SseRoleTrain& reply) { … })`; the handler may keep the message by moving
    /// it.
    template <class M, class F>
    void on(F handler) {
        static_assert(M::packetType != 0, "this message has no row in packets.tsv");
        SetPkgHandler(M::messageInfo, [handler = std::move(handler)](protocol::Message& message) {
            handler(message.as<M>());
        });
    }

private:
    struct PkgInfo {
        Pkg pkg;
        Handler handler;
    };

    std::unordered_map<int, PkgInfo> byType_;
    std::unordered_map<const Class*, int> types_;
};

/// Fills a registry with every message that travels.
class ProtocolMgr {
public:
    static PkgMap GetPkgMap();

private:
    static void InitPkgMap(PkgMap& map);
};
