#pragma once

#include "net/codec/Message.h"

// Messages as text, for stories and logs:
//     SseRoleTrain life=5 name="刘 备" ids=[1 2] role={rid=7} list=[{a=1} {a=2}]

namespace protocol {

/// The message's name and its present fields.
std::string toText(ConstView message);

/// Sets the fields that the text names. Returns what is wrong with the text, empty when nothing is.
[[nodiscard]] std::string setFields(View message, std::string_view fields);
/// A new message from its name and fields; `error` tells why there is none.
std::optional<Message> fromText(std::string_view text, std::string& error);

/// Whether the message has every field that the text names, with that value.
bool hasFields(ConstView message, std::string_view fields);

}  // namespace protocol
