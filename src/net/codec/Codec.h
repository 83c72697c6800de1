#pragma once

#include "net/codec/Message.h"

namespace protocol {

/// Appends the message's wire form.
void encode(ConstView message, std::string& out);
std::string encode(ConstView message);

/// Merges one body into the message. Returns what was wrong with it, empty when nothing was;
/// the fields read before the fault keep their values.
[[nodiscard]] std::string decode(std::string_view body, View message);

}  // namespace protocol
