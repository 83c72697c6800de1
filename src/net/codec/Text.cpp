/*
 * Prints messages as text and parses that text back, guided by the field tables instead of the
 * message types. Printing finds the values of each field as an address, a count and a stride, then
 * writes them out, descending into records. Parsing uses one Parser per text, which consumes its
 * input from the front and writes straight into the message, keeping the first error. Matching a
 * message against a text combines both: it parses the text into a fresh message and compares the
 * printed fields.
 */
#include "net/codec/Text.h"

#include "net/codec/Access.h"

namespace protocol {
namespace {

// These characters end a bare word, and a text containing one is printed in quotes. A backslash is
// not among them, because a bare word takes it literally.
constexpr std::string_view special = " \t\r\n=\"{}[]";

// ---- Printing ----

/// The values of one field, which lie one behind the other.
struct Values {
    // Value i lies at first + i * stride bytes; with count 0 the address is not read.
    const void* first;
    std::size_t count;
    std::size_t stride;
};

template <typename T>
Values valuesOf(const std::vector<T>& list) {
    return {list.data(), list.size(), sizeof(T)};
}

template <typename T>
std::size_t presentNumber(const void* message, const FieldInfo& field) {
    return at<Number<T>>(message, field).present ? 1 : 0;
}

std::size_t countOf(const void* message, const FieldInfo& field) {
    // Required fields have no presence flag to look at, so they count as present even when they
    // hold zero or an empty text.
    if (field.label == Label::Required) return 1;
    switch (field.kind) {
        case Kind::Int32:
            return presentNumber<std::int32_t>(message, field);
        case Kind::Uint32:
            return presentNumber<std::uint32_t>(message, field);
        case Kind::Int64:
            return presentNumber<std::int64_t>(message, field);
        case Kind::Bool:
            return presentNumber<bool>(message, field);
        case Kind::Float:
            return presentNumber<float>(message, field);
        case Kind::String:
            return at<Opt<std::string>>(message, field).has() ? 1 : 0;
        case Kind::Record:
            return recordFlag(message, field) ? 1 : 0;
    }
    return 0;
}

Values valuesOf(const void* message, const FieldInfo& field) {
    // A single value needs no stride. The slot's address serves required and optional fields
    // alike, because an optional one keeps its value at the start, before the flag.
    if (field.label != Label::Repeated) return {&at<char>(message, field), countOf(message, field), 0};
    switch (field.kind) {
        case Kind::Int32:
            return valuesOf(at<std::vector<std::int32_t>>(message, field));
        case Kind::Uint32:
            return valuesOf(at<std::vector<std::uint32_t>>(message, field));
        case Kind::String:
            return valuesOf(at<std::vector<std::string>>(message, field));
        default:
            break;
    }
    // Lists of records end up here. Their element type is unknown, so the record's own table
    // supplies the first address, the length and the element size.
    const void* list = &at<char>(message, field);
    return {field.record->list.first(list), field.record->list.size(list), field.record->size};
}

std::string quoted(const std::string& text) {
    // An empty text must become a pair of quotes, since printFields takes an empty string to mean
    // that the field is absent.
    if (!text.empty() && text.find_first_of(special) == std::string::npos) return text;
    std::string out = "\"";
    for (const char c : text) {
        // Only quotes and backslashes are escaped: a "b" becomes "a \"b\"". Line breaks stay as
        // they are inside the quotes.
        if (c == '"' || c == '\\') out += '\\';
        out += c;
    }
    return out + '"';
}

std::string printFields(ConstView message);

std::string printValue(const FieldInfo& field, const void* value) {
    switch (field.kind) {
        case Kind::Int32:
            return std::to_string(*static_cast<const std::int32_t*>(value));
        case Kind::Uint32:
            return std::to_string(*static_cast<const std::uint32_t*>(value));
        case Kind::Int64:
            return std::to_string(*static_cast<const std::int64_t*>(value));
        case Kind::Bool:
            return *static_cast<const bool*>(value) ? "true" : "false";
        case Kind::Float: {
            // Without a format or precision, to_chars writes the shortest digits that read back as
            // the same float, which fit easily in 32 characters.
            std::array<char, 32> digits;
            const auto end = std::to_chars(digits.data(), digits.data() + digits.size(),
                                           *static_cast<const float*>(value));
            return {digits.data(), end.ptr};
        }
        case Kind::String:
            return quoted(*static_cast<const std::string*>(value));
        case Kind::Record:
            return "{" + printFields({*field.record, value}) + "}";
    }
    return {};
}

// Returns an empty string for an absent field or an empty list. Values 1 and 2 of a list give [1
// 2], and a list of one still gets its brackets, which the parser demands.
std::string printField(ConstView message, const FieldInfo& field) {
    const Values values = valuesOf(message.data, field);
    std::string text;
    for (std::size_t i = 0; i < values.count; i++) {
        if (i > 0) text += ' ';
        text += printValue(field, static_cast<const char*>(values.first) + i * values.stride);
    }
    return field.label == Label::Repeated && values.count > 0 ? "[" + text + "]" : text;
}

std::string printFields(ConstView message) {
    std::string text;
    for (const FieldInfo& field : message.info->fields) {
        const std::string value = printField(message, field);
        if (value.empty()) continue;
        if (!text.empty()) text += ' ';
        text.append(field.name).append("=").append(value);
    }
    return text;
}

// ---- Parsing ----

class Parser {
public:
    // Holds only a view, so the text must outlive the parser.
    explicit Parser(std::string_view text) : left_(text) {}

    // Stops at the end of the text or in front of a "}", which it leaves for the caller to judge.
    // A number or text named twice keeps the last value, while a list grows by both. `named`
    // receives the fields of this level only, as nested records are parsed without it.
    bool fields(View message, std::vector<const FieldInfo*>* named = nullptr) {
        for (skipBlanks(); !left_.empty() && left_.front() != '}'; skipBlanks()) {
            const std::string name = word();
            const FieldInfo* field = message.info->find(name);
            if (!field) return fail(std::string(message.info->name) + " has no field \"" + name + "\"");
            if (!take('=')) return fail("\"=\" is missing after " + name);
            if (!value(message.data, *field)) return false;
            if (named) named->push_back(field);
        }
        return true;
    }

    bool atEnd() const { return left_.empty(); }
    std::string word() {
        // Without a special character the search yields npos, and min turns that into the rest of
        // the text. The word can be empty, which callers have to handle.
        const std::size_t length = std::min(left_.find_first_of(special), left_.size());
        const std::string text(left_.substr(0, length));
        left_.remove_prefix(length);
        return text;
    }

    std::string error;

private:
    bool fail(std::string text) {
        // The first message wins, as it is the closest to the fault.
        if (error.empty()) error = std::move(text);
        return false;
    }

    void skipBlanks() { left_.remove_prefix(std::min(left_.find_first_not_of(" \t\r\n"), left_.size())); }

    bool take(char c) {
        if (left_.empty() || left_.front() != c) return false;
        left_.remove_prefix(1);
        return true;
    }

    bool value(void* message, const FieldInfo& field) {
        if (field.label != Label::Repeated) return single(message, field);
        if (!take('[')) return fail("the list " + std::string(field.name) + " needs brackets");
        // Elements are added to those the list already has. Each one consumes input or fails, so
        // the loop ends; running out of text is checked before the next element.
        for (skipBlanks(); !take(']'); skipBlanks()) {
            if (left_.empty()) return fail("\"]\" is missing");
            if (!element(message, field)) return false;
        }
        return true;
    }

    bool single(void* message, const FieldInfo& field) {
        switch (field.kind) {
            case Kind::Int32:
                return number<std::int32_t>(message, field);
            case Kind::Uint32:
                return number<std::uint32_t>(message, field);
            case Kind::Int64:
                return number<std::int64_t>(message, field);
            case Kind::Bool:
                return number<bool>(message, field);
            case Kind::Float:
                return number<float>(message, field);
            case Kind::String:
                break;
            case Kind::Record:
                // Set before the braces are read, so that role={} yields a record that is present
                // but empty. Required records have no such flag.
                if (field.label == Label::Optional) recordFlag(message, field) = true;
                return record(*field.record, &at<char>(message, field));
        }
        std::string text;
        if (!string(text)) return false;
        // A required text is a plain string. Assigning through Opt is what marks an optional one
        // as present, even when the text is "".
        if (field.label == Label::Required)
            at<std::string>(message, field) = std::move(text);
        else
            at<Opt<std::string>>(message, field) = std::move(text);
        return true;
    }

    bool element(void* message, const FieldInfo& field) {
        switch (field.kind) {
            case Kind::Int32:
                // The element is appended first and filled in place, so a faulty one remains in
                // the list after the failure.
                return read(at<std::vector<std::int32_t>>(message, field).emplace_back());
            case Kind::Uint32:
                return read(at<std::vector<std::uint32_t>>(message, field).emplace_back());
            case Kind::String:
                return string(at<std::vector<std::string>>(message, field).emplace_back());
            default:
                return record(*field.record, field.record->list.append(&at<char>(message, field)));
        }
    }

    template <typename T>
    bool number(void* message, const FieldInfo& field) {
        if (field.label == Label::Required) return read(at<T>(message, field));
        auto& slot = at<Number<T>>(message, field);
        // The flag is raised before reading, so the field counts as present even if the number
        // turns out to be faulty.
        slot.present = true;
        return read(slot.value);
    }

    template <typename T>
    bool read(T& value) {
        const std::string text = word();
        if constexpr (std::is_same_v<T, bool>) {
            value = text == "true" || text == "1";
            return value || text == "false" || text == "0" ||
                   fail("\"" + text + "\" is neither true nor false");
        } else {
            // The whole word has to be used up: 12x stops at the x and is refused, as are a value
            // too large for T and -1 for an unsigned field. In these cases an integer keeps its
            // former value.
            const char* end = text.data() + text.size();
            const auto [stop, fault] = std::from_chars(text.data(), end, value);
            return (fault == std::errc() && stop == end) || fail("\"" + text + "\" is no number that fits");
        }
    }

    // Reads a bare word, which may not be empty, or a quoted text, which may. Quoted characters
    // are appended, so `text` has to arrive empty.
    bool string(std::string& text) {
        if (!take('"')) {
            text = word();
            return !text.empty() || fail("a text is missing");
        }
        while (!take('"')) {
            take('\\');
            if (left_.empty()) return fail("a closing quote is missing");
            text += left_.front();
            left_.remove_prefix(1);
        }
        return true;
    }

    // The inner fields call stops in front of the closing brace, which is consumed here; if it
    // stopped at the end of the text instead, the brace is missing.
    bool record(const MessageInfo& info, void* data) {
        if (!take('{')) return fail(std::string(info.name) + " needs braces");
        return fields({info, data}) && (take('}') || fail("\"}\" is missing"));
    }

    std::string_view left_;
};

bool parseAll(Parser& parser, View message, std::vector<const FieldInfo*>* named = nullptr) {
    // When fields succeeds with text left over, that text can only start with a "}" that no record
    // opened.
    if (parser.fields(message, named) && !parser.atEnd()) parser.error = "there is a \"}\" too many";
    return parser.error.empty();
}

}  // namespace

std::string toText(ConstView message) {
    const std::string fields = printFields(message);
    return std::string(message.info->name) + (fields.empty() ? "" : " " + fields);
}

std::string setFields(View message, std::string_view fields) {
    Parser parser(fields);
    // Values are written as they are read, so the fields before a fault stay changed.
    parseAll(parser, message);
    return parser.error;
}

std::optional<Message> fromText(std::string_view text, std::string& error) {
    Parser parser(text);
    // The name has to start at the very first character, since word does not skip blanks.
    const std::string name = parser.word();
    const MessageInfo* info = findMessage(name);
    if (!info) {
        error = "there is no message \"" + name + "\"";
        return std::nullopt;
    }
    Message message(*info);
    if (parseAll(parser, message)) return message;
    error = parser.error;
    return std::nullopt;
}

// A text that does not parse matches nothing. Comparing printed forms tells absent from zero:
// life=0 does not match a message whose optional life is absent. Lists must agree in length and
// order, and a named record must agree in all its printed fields, not only those the text
// mentions.
bool hasFields(ConstView message, std::string_view fields) {
    Message wanted(*message.info);
    std::vector<const FieldInfo*> named;
    Parser parser(fields);
    if (!parseAll(parser, wanted, &named)) return false;
    return std::ranges::all_of(named, [&](const FieldInfo* field) {
        return printField(wanted, *field) == printField(message, *field);
    });
}

}  // namespace protocol
