/*
 * Translates between messages in memory and the tagged binary form of Protocol Buffers, guided by
 * the field tables in MessageInfo instead of code for each message. Decoding runs a Source, a
 * cursor over the bytes, through Decoder::read, which finds the field for each tag and calls
 * itself for nested records. Encoding walks the same tables and appends to one string, again
 * recursing for records. Both reach a field's memory through its offset, so a table's kind and
 * label must match the member's real type.
 */
#include "net/codec/Codec.h"

#include <bit>

#include "net/codec/Access.h"

namespace protocol {
namespace {

enum Wire : std::uint32_t { Varint = 0, Fixed64 = 1, Bytes = 2, Fixed32 = 5 };

// ---- Reading ----

class Source {
public:
    // Holds pointers into the given bytes without copying, so these must outlive the source.
    explicit Source(std::string_view bytes) : at_(bytes.data()), end_(at_ + bytes.size()) {}

    bool empty() const { return at_ == end_; }

    /// The short ones are read in place; they are nearly all there are.
    [[gnu::always_inline]] bool varint(std::uint64_t& value) {
        // Both bytes are loaded before either is tested, so two must be left. A last single byte
        // goes through longVarint.
        if (end_ - at_ >= 2) {
            const auto first = static_cast<std::uint8_t>(at_[0]);
            const auto second = static_cast<std::uint8_t>(at_[1]);
            if (first < 0x80) {
                value = first;
                at_++;
                return true;
            }
            if (second < 0x80) {
                // Seven bits a byte, lowest group first: 96 01 gives 0x16 plus 1 times 128, which
                // is 150.
                value = (first & 0x7fU) | second << 7U;
                at_ += 2;
                return true;
            }
        }
        const Long number = longVarint(at_, end_);
        value = number.value;
        // On a broken number this becomes null, so a source that has returned false must not be
        // read further.
        at_ = number.next;
        return at_ != nullptr;
    }

    bool bytes(std::string_view& value) {
        std::uint64_t length = 0;
        return varint(length) && take(length, value);
    }

    bool take(std::uint64_t length, std::string_view& value) {
        // Compares with what is left before the pointer moves, so that a huge length is refused
        // rather than added to at_.
        if (length > static_cast<std::uint64_t>(end_ - at_)) return false;
        value = {at_, static_cast<std::size_t>(length)};
        at_ += length;
        return true;
    }

    /// How many more elements with this tag follow one behind the other.
    std::size_t countRun(std::uint64_t tag) const {
        // Works on a copy, so the caller's position stays where it is.
        Source ahead = *this;
        std::uint64_t next = 0;
        std::string_view element;
        std::size_t count = 0;
        while (ahead.varint(next) && next == tag && ahead.bytes(element)) count++;
        return count;
    }

    bool skip(std::uint32_t wire) {
        std::string_view dropped;
        switch (wire) {
            case Varint:
                return skipVarint();
            case Fixed64:
                return take(8, dropped);
            case Bytes:
                return bytes(dropped);
            case Fixed32:
                return take(4, dropped);
            // Other wire types have no known length to step over, so the whole message is refused.
            default:
                return false;
        }
    }

private:
    struct Long {
        std::uint64_t value;
        const char* next;  // none when the number breaks off
    };

    [[gnu::noinline]] static Long longVarint(const char* at, const char* end) {
        std::uint64_t value = 0;
        // Ten bytes at most, with shifts from 0 to 63, which is enough for 64 bits.
        for (int shift = 0; shift < 70 && at != end; shift += 7) {
            const auto byte = static_cast<std::uint8_t>(*at++);
            value |= static_cast<std::uint64_t>(byte & 0x7f) << shift;
            if (byte < 0x80) return {value, at};
        }
        // Reached when the bytes end inside the number or when the tenth byte still announces
        // another.
        return {0, nullptr};
    }

    bool skipVarint() {
        while (at_ != end_)
            if (static_cast<std::uint8_t>(*at_++) < 0x80) return true;
        return false;
    }

    const char* at_;
    const char* end_;
};

class Decoder {
public:
    bool read(Source source, const MessageInfo& info, void* message) {
        // One bit for each position in the field table, for fields that are not repeated. Such a
        // field must therefore stand among the first 64.
        std::uint64_t seen = 0;
        std::size_t next = 0;  // fields mostly come in order
        while (!source.empty()) {
            std::uint64_t tag = 0;
            if (!source.varint(tag)) return broken(info);
            // The tag holds the field number above three bits of wire type: 0x12 is field 2 with
            // type 2.
            const std::size_t index = find(info.fields, tag >> 3, next);
            const auto wire = static_cast<std::uint32_t>(tag & 7);
            if (index == info.fields.size()) {
                // A field that the table does not list is stepped over, so a sender may know more
                // fields than this side.
                if (!source.skip(wire)) return broken(info);
                continue;
            }
            const FieldInfo& field = info.fields[index];
            next = index + 1;
            if (field.label == Label::Repeated) {
                // Elements of a list usually follow each other, so the guess stays on this field;
                // find tries the one after it as well.
                next = index;
                if (!readElement(source, wire, field, message)) return broken(info);
                continue;
            }
            const std::uint64_t bit = std::uint64_t(1) << index;
            // A second value for a single field is an error here, not a replacement.
            if (seen & bit) return fail(info, field, " cannot be set twice.");
            seen |= bit;
            if (!readValue(source, field, message)) return broken(info);
        }
        // Bits of required stand for the same positions as in seen. With required 101 and seen 001
        // the rest is 100, so the field at index 2 is the one reported.
        const std::uint64_t missing = info.required & ~seen;
        return !missing || fail(info, info.fields[std::countr_zero(missing)], " must be set.");
    }

    std::string error;

private:
    static std::size_t find(std::span<const FieldInfo> fields, std::uint64_t number, std::size_t next) {
        // Tries the guess and its successor, so one omitted optional field costs no search.
        // Otherwise it scans from the start and returns the table's size when the number is
        // unknown.
        if (next < fields.size() && fields[next].number == number) return next;
        if (next + 1 < fields.size() && fields[next + 1].number == number) return next + 1;
        std::size_t index = 0;
        while (index < fields.size() && fields[index].number != number) index++;
        return index;
    }

    bool fail(const MessageInfo& info, const FieldInfo& field, std::string_view fault) {
        error = "Bad data format: ";
        error.append(info.name).append(".").append(field.name).append(fault);
        return false;
    }

    bool broken(const MessageInfo& info) {
        // Each enclosing record comes through here too; keeping the first text makes the error
        // name the innermost message that failed.
        if (error.empty()) error.append("Bad data format: ").append(info.name).append(" is malformed.");
        return false;
    }

    template <typename T>
    static bool readNumber(Source& source, T& value) {
        if constexpr (std::is_same_v<T, float>) {
            std::string_view bytes;
            if (!source.take(4, bytes)) return false;
            std::uint32_t bits = 0;
            // The lowest byte comes first on the wire, so they are joined from the last: 00 00 80
            // 3F gives 0x3F800000, which is 1.0. This does not depend on the machine's byte order.
            for (int i = 3; i >= 0; i--) bits = bits << 8 | static_cast<std::uint8_t>(bytes[i]);
            value = std::bit_cast<float>(bits);
        } else {
            std::uint64_t bits = 0;
            if (!source.varint(bits)) return false;
            // The cast keeps the low bits, so an int32 of -1, sent as 64 set bits, comes back as
            // -1. For a bool, anything but 0 is true.
            value = static_cast<T>(bits);
        }
        return true;
    }

    template <typename T>
    static bool readSingle(Source& source, const FieldInfo& field, void* message) {
        T value{};
        if (!readNumber(source, value)) return false;
        // A required field is stored as the bare type, an optional one together with its presence
        // flag. Writing with the wrong one of the two would misplace the value in memory.
        if (field.label == Label::Required)
            at<T>(message, field) = value;
        else
            at<Number<T>>(message, field) = {value, true};
        return true;
    }

    bool readValue(Source& source, const FieldInfo& field, void* message) {
        switch (field.kind) {
            case Kind::Int32:
                return readSingle<std::int32_t>(source, field, message);
            case Kind::Uint32:
                return readSingle<std::uint32_t>(source, field, message);
            case Kind::Int64:
                return readSingle<std::int64_t>(source, field, message);
            case Kind::Bool:
                return readSingle<bool>(source, field, message);
            case Kind::Float:
                return readSingle<float>(source, field, message);
            case Kind::String:
                return readText(source, field, message);
            case Kind::Record:
                return readRecord(source, field, message);
        }
        return false;
    }

    static bool readText(Source& source, const FieldInfo& field, void* message) {
        std::string_view bytes;
        if (!source.bytes(bytes)) return false;
        if (field.label == Label::Required)
            at<std::string>(message, field) = bytes;
        else
            at<Opt<std::string>>(message, field) = bytes;
        return true;
    }

    bool readRecord(Source& source, const FieldInfo& field, void* message) {
        std::string_view bytes;
        if (!source.bytes(bytes)) return false;
        char* record = &at<char>(message, field);
        if (field.label == Label::Required) {
            // A required record has no flag to tell whether it was filled before, so it is always
            // cleared. An optional one needs that only when its flag is already set, as in a
            // message that is used again.
            field.record->clear(record);
        } else {
            bool& present = recordFlag(message, field);
            if (present) field.record->clear(record);
            present = true;
        }
        // The nested source ends with the record's own bytes, so a broken record cannot read into
        // its neighbour.
        return read(Source(bytes), *field.record, record);
    }

    bool readElement(Source& source, std::uint32_t wire, const FieldInfo& field, void* message) {
        switch (field.kind) {
            case Kind::Int32:
                return readNumbers(source, wire, at<std::vector<std::int32_t>>(message, field));
            case Kind::Uint32:
                return readNumbers(source, wire, at<std::vector<std::uint32_t>>(message, field));
            case Kind::String:
                return readListedText(source, at<std::vector<std::string>>(message, field));
            case Kind::Record:
                return readListedRecord(source, field, &at<char>(message, field));
            // Lists of the remaining kinds are not supported and make the message malformed.
            default:
                return false;
        }
    }

    template <typename T>
    static bool readNumbers(Source& source, std::uint32_t wire, std::vector<T>& list) {
        // Numbers may come one to a tag or packed in one block, and both append to the same list.
        // The block 03 96 01 05 has three bytes of content and adds 150 and 5.
        if (wire != Bytes) return readListedNumber(source, list);
        std::string_view block;
        if (!source.bytes(block)) return false;
        Source values(block);
        while (!values.empty())
            if (!readListedNumber(values, list)) return false;
        return true;
    }

    template <typename T>
    static bool readListedNumber(Source& source, std::vector<T>& list) {
        T value{};
        if (!readNumber(source, value)) return false;
        list.push_back(value);
        return true;
    }

    static bool readListedText(Source& source, std::vector<std::string>& list) {
        std::string_view bytes;
        if (!source.bytes(bytes)) return false;
        list.emplace_back(bytes);
        return true;
    }

    bool readListedRecord(Source& source, const FieldInfo& field, void* list) {
        const MessageInfo& info = *field.record;
        std::string_view bytes;
        if (!source.bytes(bytes)) return false;
        // The first element is already consumed, hence the 1 for it plus the run that follows.
        // Reserving once spares moving the records while the list grows; elements after an
        // interruption still append normally.
        if (info.list.size(list) == 0)
            info.list.reserve(list, 1 + source.countRun(field.number << 3 | Bytes));
        // The record is read straight into its place in the list, so a failed one has to be taken
        // off again. Those before it stay.
        if (read(Source(bytes), info, info.list.append(list))) return true;
        info.list.dropLast(list);
        return false;
    }
};

// ---- Writing ----

void writeVarint(std::string& out, std::uint64_t value) {
    // Low groups go first, with the high bit set on all but the last byte: 300 becomes AC 02. The
    // cast drops everything above the lowest eight bits.
    for (; value >= 0x80; value >>= 7) out.push_back(static_cast<char>(value | 0x80));
    out.push_back(static_cast<char>(value));
}

void writeTag(std::string& out, const FieldInfo& field, Wire wire) {
    writeVarint(out, field.number << 3 | wire);
}

template <typename T>
void writeNumber(std::string& out, const FieldInfo& field, T value) {
    if constexpr (std::is_same_v<T, float>) {
        writeTag(out, field, Fixed32);
        const auto bits = std::bit_cast<std::uint32_t>(value);
        for (int shift = 0; shift < 32; shift += 8) out.push_back(static_cast<char>(bits >> shift));
    } else {
        writeTag(out, field, Varint);
        writeVarint(out, static_cast<std::uint64_t>(value));  // a negative number is extended to ten bytes
    }
}

void writeText(std::string& out, const FieldInfo& field, std::string_view text) {
    writeTag(out, field, Bytes);
    writeVarint(out, text.size());
    out.append(text);
}

void writeRecord(std::string& out, const FieldInfo& field, const void* record) {
    writeTag(out, field, Bytes);
    // The length is known only once the body is written, so the body goes first and the length is
    // inserted before it. This relies on encode appending to out.
    const std::size_t start = out.size();
    encode({*field.record, record}, out);
    std::string length;
    writeVarint(length, out.size() - start);
    out.insert(start, length);
}

template <typename T>
void writeSingle(std::string& out, const FieldInfo& field, const void* message) {
    if (field.label == Label::Required) return writeNumber(out, field, at<T>(message, field));
    const auto& number = at<Number<T>>(message, field);
    // Presence decides, not the value: an optional 0 that was set is sent.
    if (number.present) writeNumber(out, field, number.value);
}

template <typename T>
void writeNumbers(std::string& out, const FieldInfo& field, const void* message) {
    // Each number gets its own tag, so an empty list leaves no trace in the output.
    for (const T value : at<std::vector<T>>(message, field)) writeNumber(out, field, value);
}

void writeList(std::string& out, const FieldInfo& field, const void* message) {
    if (field.kind == Kind::Int32) return writeNumbers<std::int32_t>(out, field, message);
    if (field.kind == Kind::Uint32) return writeNumbers<std::uint32_t>(out, field, message);
    if (field.kind == Kind::String) {
        for (const std::string& text : at<std::vector<std::string>>(message, field))
            writeText(out, field, text);
        return;
    }
    const void* list = &at<char>(message, field);
    const ListOps& ops = field.record->list;
    // The element type is unknown here, so the list is walked as raw memory. That requires records
    // lying side by side, with the table's size equal to the distance between them.
    const char* record = static_cast<const char*>(ops.first(list));
    for (std::size_t left = ops.size(list); left > 0; left--, record += field.record->size)
        writeRecord(out, field, record);
}

void writeField(std::string& out, const FieldInfo& field, const void* message) {
    const bool required = field.label == Label::Required;
    switch (field.kind) {
        case Kind::Int32:
            return writeSingle<std::int32_t>(out, field, message);
        case Kind::Uint32:
            return writeSingle<std::uint32_t>(out, field, message);
        case Kind::Int64:
            return writeSingle<std::int64_t>(out, field, message);
        case Kind::Bool:
            return writeSingle<bool>(out, field, message);
        case Kind::Float:
            return writeSingle<float>(out, field, message);
        case Kind::String:
            if (required) return writeText(out, field, at<std::string>(message, field));
            if (const auto& text = at<Opt<std::string>>(message, field); text.has())
                writeText(out, field, text);
            return;
        case Kind::Record:
            // A required record is written even when nothing in it is set, because the reader
            // insists on its tag.
            if (required || recordFlag(message, field)) writeRecord(out, field, &at<char>(message, field));
            return;
    }
}

}  // namespace

// Appends without clearing out, in the order of the field table, which is the order the decoder
// guesses first.
void encode(ConstView message, std::string& out) {
    for (const FieldInfo& field : message.info->fields) {
        if (field.label == Label::Repeated)
            writeList(out, field, message.data);
        else
            writeField(out, field, message.data);
    }
}

std::string encode(ConstView message) {
    std::string out;
    encode(message, out);
    return out;
}

// Returns an empty text on success, otherwise the first fault. Fields that the body lacks keep
// what the message held, so pass an empty one for a plain result; after a fault it may be partly
// filled.
std::string decode(std::string_view body, View message) {
    Decoder decoder;
    decoder.read(Source(body), *message.info, message.data);
    // A member is not moved out by a plain return, so without the move the text would be copied.
    return std::move(decoder.error);
}

}  // namespace protocol
