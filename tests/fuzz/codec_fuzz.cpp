#include "net/codec/Codec.h"

// Bytes from outside, read as each message in turn: the first two bytes choose which.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size < 2) return 0;
    const auto all = protocol::allMessages();
    const protocol::MessageInfo& info = *all[(data[0] | data[1] << 8) % all.size()];
    const std::string_view body(reinterpret_cast<const char*>(data) + 2, size - 2);

    protocol::Message message(info);
    if (!protocol::decode(body, message).empty()) return 0;

    // What was read whole must come back the same.
    const std::string wire = protocol::encode(message);
    protocol::Message again(info);
    if (!protocol::decode(wire, again).empty() || protocol::encode(again) != wire) std::abort();
    return 0;
}
