// A protoc plug-in that writes plain structs and their tables of fields.
// Its parameter is the path of the table of packet types and of the reply to each request.

#include <google/protobuf/compiler/code_generator.h>
#include <google/protobuf/compiler/plugin.h>
#include <google/protobuf/descriptor.h>
#include <google/protobuf/io/zero_copy_stream.h>

#include <algorithm>
#include <fstream>
#include <map>
#include <memory>
#include <set>
#include <sstream>

using google::protobuf::Descriptor;
using google::protobuf::FieldDescriptor;
using google::protobuf::FileDescriptor;
using google::protobuf::SourceLocation;
using google::protobuf::compiler::GeneratorContext;

namespace {

constexpr int maxFields = 64;  // the codec marks the fields it has read in one word

struct Packet {
    int type = 0;
    /// The message that answers a request; empty for none.
    std::string reply;
};
using Packets = std::map<std::string, Packet>;

Packets readPackets(const std::string& path) {
    Packets packets;
    std::ifstream file(path);
    std::string line;
    std::getline(file, line);  // the column names
    while (std::getline(file, line)) {
        std::istringstream columns(line);
        Packet packet;
        std::string message, direction;
        if (!(columns >> packet.type >> message >> direction)) continue;
        if (direction == "to_server" && !(columns >> packet.reply)) packet.reply = "?";
        if (packet.reply == "-") packet.reply.clear();
        packets[message] = packet;
    }
    return packets;
}

std::string fault(const Packets& packets) {
    std::map<int, std::string> owners;
    for (const auto& [message, packet] : packets) {
        if (!packet.reply.empty() && !packets.contains(packet.reply))
            return "the reply of " + message + " must be a packet, or \"-\" for none";
        const auto [owner, free] = owners.emplace(packet.type, message);
        if (!free)
            return owner->second + " and " + message + " both have the number " + std::to_string(packet.type);
    }
    return "";
}

int replyType(const Packets& packets, const std::string& message) {
    const auto request = packets.find(message);
    if (request == packets.end() || request->second.reply.empty()) return 0;
    return packets.at(request->second.reply).type;
}

// Names are made strings, as the library gives views from release 30 on.

std::string stem(const FileDescriptor& file) {
    const std::string name(file.name());
    return name.substr(0, name.rfind('.'));
}

std::string memberName(const FieldDescriptor& field) {
    return field.name() == "friend" ? "friend_" : std::string(field.name());
}

struct KindNames {
    std::string type;
    std::string kind;
};

KindNames kindOf(const FieldDescriptor& field) {
    switch (field.type()) {
        case FieldDescriptor::TYPE_INT32:
            return {"std::int32_t", "Int32"};
        case FieldDescriptor::TYPE_UINT32:
            return {"std::uint32_t", "Uint32"};
        case FieldDescriptor::TYPE_INT64:
            return {"std::int64_t", "Int64"};
        case FieldDescriptor::TYPE_BOOL:
            return {"bool", "Bool"};
        case FieldDescriptor::TYPE_FLOAT:
            return {"float", "Float"};
        case FieldDescriptor::TYPE_STRING:
            return {"std::string", "String"};
        case FieldDescriptor::TYPE_MESSAGE:
            return {"protocol::" + std::string(field.message_type()->name()), "Record"};
        default:
            return {};
    }
}

std::string declaredDefault(const FieldDescriptor& field) {
    if (field.type() != FieldDescriptor::TYPE_INT32 || field.default_value_int32() == 0) return "";
    return ", " + std::to_string(field.default_value_int32());
}

std::string labelOf(const FieldDescriptor& field) {
    if (field.is_repeated()) return "Repeated";
    return field.is_required() ? "Required" : "Optional";
}

std::string declaration(const FieldDescriptor& field) {
    const std::string type = kindOf(field).type;
    if (field.is_repeated()) return "std::vector<" + type + ">";
    return field.is_required() ? type : "Opt<" + type + declaredDefault(field) + ">";
}

template <typename Thing>
std::string remark(const Thing& thing, const std::string& indent) {
    SourceLocation location;
    if (!thing.GetSourceLocation(&location)) return "";
    std::istringstream lines(location.trailing_comments.empty() ? location.leading_comments
                                                                : location.trailing_comments);
    std::string text;
    for (std::string line; std::getline(lines, line);) text += indent + "///" + line + "\n";
    return text;
}

bool containsItself(const Descriptor& message, std::set<const Descriptor*> above) {
    if (!above.insert(&message).second) return true;
    for (int i = 0; i < message.field_count(); i++) {
        const Descriptor* record = message.field(i)->message_type();
        if (record && containsItself(*record, above)) return true;
    }
    return false;
}

/// What the codec cannot carry is refused here, so that it need not look for it later.
std::string fault(const Descriptor& message) {
    const std::string name(message.name());
    if (message.field_count() > maxFields) return name + " has too many fields";
    if (containsItself(message, {})) return name + " contains itself";
    for (int i = 0; i < message.field_count(); i++) {
        const FieldDescriptor& field = *message.field(i);
        const std::string kind = kindOf(field).kind;
        const bool scalar = kind == "Int64" || kind == "Bool" || kind == "Float";
        if (kind.empty() || (field.is_repeated() && scalar))
            return std::string(field.full_name()) + " has a type not provided for";
    }
    return "";
}

class Generator : public google::protobuf::compiler::CodeGenerator {
public:
    bool Generate(const FileDescriptor*, const std::string&, GeneratorContext*, std::string*) const override {
        return false;
    }

    bool GenerateAll(const std::vector<const FileDescriptor*>& files, const std::string& packetFile,
                     GeneratorContext* out, std::string* error) const override {
        const Packets packets = readPackets(packetFile);
        *error = fault(packets);
        if (!error->empty()) return false;
        for (const FileDescriptor* file : files) {
            for (int i = 0; i < file->message_type_count(); i++) {
                *error = fault(*file->message_type(i));
                if (!error->empty()) return false;
            }
            write(out, stem(*file) + ".h", header(*file, packets));
            write(out, stem(*file) + ".cpp", source(*file, packets));
        }
        write(out, "messages.cpp", index(files, packets));
        return true;
    }

private:
    static void write(GeneratorContext* out, const std::string& name, const std::string& text) {
        std::unique_ptr<google::protobuf::io::ZeroCopyOutputStream> stream(out->Open(name));
        void* data = nullptr;
        int size = 0;
        for (std::size_t done = 0; done < text.size();) {
            if (!stream->Next(&data, &size)) return;
            const std::size_t part = std::min<std::size_t>(size, text.size() - done);
            text.copy(static_cast<char*>(data), part, done);
            stream->BackUp(size - static_cast<int>(part));
            done += part;
        }
    }

    static std::string header(const FileDescriptor& file, const Packets& packets) {
        std::ostringstream text;
        text << "// Made from " << file.name()
             << "; do not edit.\n#pragma once\n\n#include \"net/codec/Field.h\"\n";
        for (int i = 0; i < file.dependency_count(); i++)
            text << "#include \"net/" << stem(*file.dependency(i)) << ".h\"\n";
        text << "\nnamespace protocol {\n";
        for (int i = 0; i < file.message_type_count(); i++) {
            const Descriptor& message = *file.message_type(i);
            const std::string name(message.name());
            const auto packet = packets.find(name);
            text << "\n" << remark(message, "") << "struct " << name << " {\n";
            text << "    static constexpr int packetType = "
                 << (packet == packets.end() ? 0 : packet->second.type)
                 << ";\n    static const MessageInfo messageInfo;\n\n";
            for (int f = 0; f < message.field_count(); f++) {
                const FieldDescriptor& field = *message.field(f);
                text << remark(field, "    ") << "    " << declaration(field) << " " << memberName(field)
                     << "{};\n";
            }
            text << "};\n";
        }
        text << "\n}  // namespace protocol\n";
        return text.str();
    }

    static std::string source(const FileDescriptor& file, const Packets& packets) {
        std::ostringstream text;
        text << "#include \"net/" << stem(file)
             << ".h\"\n\n#include <cstddef>\n\n#include \"net/codec/Describe.h\"\n\n"
             << "// Both compilers lay these structs out plainly, though the standard does not promise it.\n"
             << "#pragma GCC diagnostic ignored \"-Winvalid-offsetof\"\n\nnamespace protocol {\n";
        for (int i = 0; i < file.message_type_count(); i++) {
            const Descriptor& message = *file.message_type(i);
            const std::string name(message.name());
            std::vector<const FieldDescriptor*> fields;
            for (int f = 0; f < message.field_count(); f++) fields.push_back(message.field(f));
            std::sort(fields.begin(), fields.end(), [](auto a, auto b) { return a->number() < b->number(); });

            const std::string table = fields.empty() ? "{}" : name + "Fields";
            if (!fields.empty()) text << "\nstatic constexpr FieldInfo " << table << "[] = {\n";
            for (const FieldDescriptor* field : fields) {
                text << "    {\"" << field->name() << "\", " << field->number()
                     << ", Kind::" << kindOf(*field).kind << ", Label::" << labelOf(*field) << ", offsetof("
                     << name << ", " << memberName(*field) << ")";
                if (field->message_type()) text << ", &" << field->message_type()->name() << "::messageInfo";
                if (!declaredDefault(*field).empty()) text << ", nullptr" << declaredDefault(*field);
                text << "},\n";
            }
            if (!fields.empty()) text << "};\n";
            text << "constinit const MessageInfo " << name << "::messageInfo =\n    describe<" << name
                 << ">(\"" << name << "\", packetType, " << replyType(packets, name) << ", " << table
                 << ");\n";
        }
        text << "\n}  // namespace protocol\n";
        return text.str();
    }

    static std::string index(const std::vector<const FileDescriptor*>& files, const Packets& packets) {
        std::ostringstream text;
        std::vector<std::pair<int, std::string>> messages;
        for (const FileDescriptor* file : files) {
            text << "#include \"net/" << stem(*file) << ".h\"\n";
            for (int i = 0; i < file->message_type_count(); i++) {
                const std::string name(file->message_type(i)->name());
                const auto packet = packets.find(name);
                messages.emplace_back(packet == packets.end() ? 1 << 16 : packet->second.type, name);
            }
        }
        std::sort(messages.begin(), messages.end());
        text << "#include \"net/codec/Message.h\"\n\nnamespace protocol {\n\n"
             << "std::span<const MessageInfo* const> allMessages() {\n"
             << "    static constexpr const MessageInfo* all[] = {\n";
        for (const auto& [type, name] : messages) text << "        &" << name << "::messageInfo,\n";
        text << "    };\n    return all;\n}\n\n}  // namespace protocol\n";
        return text.str();
    }
};

}  // namespace

int main(int argc, char** argv) {
    Generator generator;
    return google::protobuf::compiler::PluginMain(argc, argv, &generator);
}
