#pragma once

#include <memory>
#include <span>

#include "net/codec/Field.h"

namespace protocol {

enum class Kind : std::uint8_t { Int32, Uint32, Int64, Bool, Float, String, Record };
enum class Label : std::uint8_t { Optional, Required, Repeated };

/// One row of a message's table of fields.
struct FieldInfo {
    std::string_view name;
    std::uint32_t number;
    Kind kind;
    Label label;
    std::size_t offset;
    const MessageInfo* record = nullptr;
    int byDefault = 0;  // what an absent number reads as
};

/// How a list of records is read and grown by code that does not know their type.
struct ListOps {
    void* (*append)(void* list);
    void (*dropLast)(void* list);
    std::size_t (*size)(const void* list);
    const void* (*first)(const void* list);
    void (*reserve)(void* list, std::size_t size);
};

/// Everything that table-driven code knows of a message or record.
struct MessageInfo {
    std::string_view name;
    int packetType;                     // 0 for records
    int replyType;                      // of a request; 0 when nothing answers it
    std::span<const FieldInfo> fields;  // by number
    std::uint64_t required;             // one bit for each field, in the order of `fields`
    std::size_t size;
    void* (*create)();
    void (*destroy)(void* message);
    void (*clear)(void* message);
    ListOps list;

    const FieldInfo* find(std::string_view fieldName) const;
};

/// A message whose type is known only at run time.
class Message {
public:
    explicit Message(const MessageInfo& info) : info_(&info), data_(info.create(), info.destroy) {}

    template <typename M>
    explicit Message(M message) : Message(M::messageInfo) {
        as<M>() = std::move(message);
    }

    const MessageInfo& info() const { return *info_; }
    void* data() { return data_.get(); }
    const void* data() const { return data_.get(); }

    /// Only for the type that `info` names.
    template <typename M>
    M& as() {
        return *static_cast<M*>(data_.get());
    }

private:
    const MessageInfo* info_;
    std::unique_ptr<void, void (*)(void*)> data_;
};

/// A look at a message of any type; it owns nothing.
struct ConstView {
    ConstView(const MessageInfo& type, const void* message) : info(&type), data(message) {}
    ConstView(const Message& message) : info(&message.info()), data(message.data()) {}
    template <typename M, typename = decltype(M::messageInfo)>
    ConstView(const M& message) : info(&M::messageInfo), data(&message) {}

    const MessageInfo* info;
    const void* data;
};

struct View {
    View(const MessageInfo& type, void* message) : info(&type), data(message) {}
    View(Message& message) : info(&message.info()), data(message.data()) {}
    template <typename M, typename = decltype(M::messageInfo)>
    View(M& message) : info(&M::messageInfo), data(&message) {}

    operator ConstView() const { return {*info, data}; }

    const MessageInfo* info;
    void* data;
};

/// A single number or flag; its declared default while it is absent.
std::int64_t numberOf(ConstView message, const FieldInfo& field);

/// All messages and records of the schema; those that travel come first, by packet type.
std::span<const MessageInfo* const> allMessages();
const MessageInfo* findMessage(std::string_view name);
const MessageInfo* findMessage(int packetType);

}  // namespace protocol
