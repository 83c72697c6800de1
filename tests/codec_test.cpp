/*
 * Checks the message codec against Google's protobuf library and against bodies written out byte
 * by byte. Peer loads the same schema at run time, fill gives its messages distinct values, and
 * the bytes then pass through decode, encode and the text form, which must all agree. The
 * remaining tests pin down what happens to damaged bodies, mixed list encodings, optional fields
 * and faulty message texts. Errors come back as texts, an empty one meaning success.
 */
#include "net/codec/Codec.h"

// Keeps the containers of newer releases laid out as in the library, which is built without the sanitizers.
#define NDEBUG_SANITIZER
#include <google/protobuf/compiler/importer.h>
#include <google/protobuf/dynamic_message.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "net/codec/Text.h"
#include "net/core.h"
#include "net/heroes.h"
#include "net/items.h"

using namespace protocol;
using google::protobuf::FieldDescriptor;
namespace peer = google::protobuf;

namespace {

/// The standard library, reading the same schema.
class Peer {
public:
    Peer() : importer_(&files_, nullptr) {
        // Mapping the directory to the empty path lets the schema files import each other by bare
        // file name.
        files_.MapPath("", SCHEMA_DIR);
        for (const auto& entry : std::filesystem::directory_iterator(SCHEMA_DIR))
            if (entry.path().extension() == ".proto") importer_.Import(entry.path().filename());
    }

    // The message relies on the factory that made it, so it has to be destroyed before this Peer.
    std::unique_ptr<peer::Message> make(std::string_view name) {
        const auto* type = importer_.pool()->FindMessageTypeByName("protocol." + std::string(name));
        return std::unique_ptr<peer::Message>(factory_.GetPrototype(type)->New());
    }

private:
    // The order matters: the importer keeps a pointer to the file tree, and the factory, declared
    // last, is destroyed first, while the descriptors it uses still exist.
    peer::compiler::DiskSourceTree files_;
    peer::compiler::Importer importer_;
    peer::DynamicMessageFactory factory_;
};

/// Gives every field a value of its own, lists two.
void fill(peer::Message& message, int& next) {
    const auto* type = message.GetDescriptor();
    const auto* access = message.GetReflection();
    for (int i = 0; i < type->field_count(); i++) {
        const FieldDescriptor* field = type->field(i);
        // The counter runs on through nested messages, giving 100, 200, -3, 400, 500, -6 and so
        // on. The negative values exercise the longest varints; in unsigned fields they wrap
        // round.
        const int value = ++next % 3 ? next * 100 : -next;
        // Counts down, so a list with value 100 receives 102 and then 101.
        for (int n = field->is_repeated() ? 2 : 1; n > 0; n--) {
            const bool list = field->is_repeated();
            switch (field->cpp_type()) {
                case FieldDescriptor::CPPTYPE_INT32:
                    list ? access->AddInt32(&message, field, value + n)
                         : access->SetInt32(&message, field, value);
                    break;
                case FieldDescriptor::CPPTYPE_UINT32:
                    list ? access->AddUInt32(&message, field, value + n)
                         : access->SetUInt32(&message, field, value);
                    break;
                case FieldDescriptor::CPPTYPE_INT64:
                    // The literal is wider than 32 bits, so the product is computed in 64 bits:
                    // 100 becomes 1,000,000,000,000.
                    access->SetInt64(&message, field, value * 10'000'000'000);
                    break;
                case FieldDescriptor::CPPTYPE_BOOL:
                    access->SetBool(&message, field, next % 2);
                    break;
                case FieldDescriptor::CPPTYPE_FLOAT:
                    // Eighths are exact in binary, for instance 100 / 8 = 12.5, so the trip
                    // through text loses nothing to rounding.
                    access->SetFloat(&message, field, value / 8.0F);
                    break;
                case FieldDescriptor::CPPTYPE_STRING: {
                    const std::string text = "将 " + std::to_string(value + n);
                    list ? access->AddString(&message, field, text)
                         : access->SetString(&message, field, text);
                    break;
                }
                default:
                    // Since every field is filled, a message type that contained itself would
                    // recurse here without end.
                    fill(list ? *access->AddMessage(&message, field)
                              : *access->MutableMessage(&message, field),
                         next);
            }
        }
    }
}

// Narrows each number to one char, so 255 becomes the byte 0xff. Zero bytes are kept, whereas a
// plain C string would end at them.
std::string bytes(std::initializer_list<int> values) { return {values.begin(), values.end()}; }

}  // namespace

TEST(Codec, SpeaksWithTheStandardLibraryInEveryMessage) {
    Peer library;
    for (const MessageInfo* info : allMessages()) {
        SCOPED_TRACE(info->name);
        const auto theirs = library.make(info->name);
        int next = 0;
        fill(*theirs, next);
        const std::string wire = theirs->SerializeAsString();

        Message ours(*info);
        EXPECT_EQ(decode(wire, ours), "");
        // Equal bytes demand more than equal values: fields must also be written in the same order
        // and form as the standard library writes them.
        EXPECT_EQ(encode(ours), wire);

        Message again(*info);
        // The text starts with the message name, which setFields does not take; cutting 11 letters
        // from "SseUserData level=5" leaves " level=5".
        EXPECT_EQ(setFields(again, std::string_view(toText(ours)).substr(info->name.size())), "");
        EXPECT_EQ(encode(again), wire) << toText(ours);

        const auto back = library.make(info->name);
        const std::string emptyWire = encode(Message(*info));
        // Parsing fails when a required field is absent, so success proves that even an untouched
        // message writes them.
        EXPECT_TRUE(back->ParseFromString(emptyWire)) << "required fields are always written";
    }
}

TEST(Codec, ReadsBodies) {
    // A tag is the field number times 8 plus the wire type: 8 is field 1 as a varint, 10 the same
    // field with a length. The bytes 0xe0, 2 make 96 + 2 * 128 = 352, which is field 44 as a
    // varint. A varint may take ten bytes, as -1 does, but not eleven.
    const struct {
        const char* what;
        std::string body;
        const char* error;
        const char* text;
    } cases[] = {
        {"nothing", "", "", "SseUserData"},
        {"a field twice", bytes({8, 5, 8, 6, 16, 1}),
         "Bad data format: SseUserData.level cannot be set twice.", "SseUserData level=5"},
        {"another wire type for a number", bytes({10, 5}), "", "SseUserData level=5"},
        {"an unknown varint, fixed numbers and text",
         bytes({0xe0, 2, 0x80, 1, 0xe1, 2, 1, 2, 3, 4, 5, 6, 7, 8, 0xe5, 2, 1, 2, 3, 4, 0xe2, 2, 1, 9, 8, 5}),
         "", "SseUserData level=5"},
        {"an unknown group", bytes({8, 5, 0xe3, 2}), "Bad data format: SseUserData is malformed.",
         "SseUserData level=5"},
        {"a number that breaks off", bytes({8, 0x80}), "Bad data format: SseUserData is malformed.",
         "SseUserData"},
        {"a number without end", bytes({8, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 1}),
         "Bad data format: SseUserData is malformed.", "SseUserData"},
        {"a negative number", bytes({8, 255, 255, 255, 255, 255, 255, 255, 255, 255, 1}), "",
         "SseUserData level=-1"},
    };
    for (const auto& item : cases) {
        SseUserData message;
        EXPECT_EQ(decode(item.body, message), item.error) << item.what;
        EXPECT_EQ(toText(message), item.text) << item.what;
    }
}

TEST(Codec, KeepsWhatCameBeforeAFault) {
    SseAuthState state;
    // Fields 1, 2 and 4 arrive, the last as a text of one letter. The absent leftMin is reported,
    // yet the values already read remain.
    EXPECT_EQ(decode(bytes({8, 1, 16, 2, 34, 1, 57}), state),
              "Bad data format: SseAuthState.leftMin must be set.");
    EXPECT_TRUE(state.pass);
    EXPECT_EQ(state.type, 2);

    // A list element that breaks off is dropped, a single record stays as far as it came.
    SseCardUpdate cards;
    const std::string card = encode(CardData{.id = 7});
    const FieldInfo& list = *SseCardUpdate::messageInfo.find("cards");
    // One byte holds the tag only while the field number is at most 15.
    const std::string tag = bytes({static_cast<int>(list.number << 3 | 2)});
    // The first card is 2 bytes long. The second claims 3, and its extra 0x80 starts a tag that
    // never ends, so only the first is kept.
    EXPECT_NE(decode(tag + bytes({2}) + card + tag + bytes({3}) + card + "\x80", cards), "");
    EXPECT_EQ(cards.cards.size(), 1U);

    CardData partly;
    // Field 12 holds three bytes: life = 4, then the tag 16 without its value.
    EXPECT_NE(decode(bytes({12 << 3 | 2, 3, 8, 4, 16}), partly), "");
    EXPECT_EQ(partly.curstat->life, 4);

    // A length beyond the end allocates nothing.
    EXPECT_NE(decode(tag + bytes({255, 255, 255, 255, 15}), cards), "");
}

TEST(Codec, MergesAndMixesLists) {
    const FieldInfo& group = *SseUserData::messageInfo.find("taskgroup");
    // Writes the tag as a varint of one or two bytes, low seven bits first. For 352 that is 0xe0
    // and then 2; two bytes suffice for tags up to 16383.
    const auto tag = [&](int wire) {
        std::string out;
        const unsigned value = group.number << 3 | wire;
        if (value > 127) out += static_cast<char>(value | 128);
        out += static_cast<char>(value > 127 ? value >> 7 : value);
        return out;
    };
    SseUserData message;
    // Lists may come packed, as a length with the values behind it, or singly with a tag each.
    // Both forms add to the same list in order of arrival, and a second decode continues it.
    EXPECT_EQ(decode(tag(2) + bytes({2, 1, 2}) + tag(0) + bytes({3}), message), "");
    EXPECT_EQ(decode(tag(0) + bytes({4, 8, 9}), message), "");
    EXPECT_EQ(toText(message), "SseUserData level=9 taskgroup=[1 2 3 4]");
    // Lists are written singly whichever way they came, and level goes first although it arrived
    // last.
    EXPECT_EQ(encode(message), bytes({8, 9}) + tag(0) + "\1" + tag(0) + "\2" + tag(0) + "\3" + tag(0) + "\4");
}

TEST(Codec, OptionalFieldsKnowWhetherTheyArePresent) {
    RoleData role;
    EXPECT_EQ(encode(role), "");
    role.rid = 0;
    role.totalexp = "";
    role.mainskill.edit();
    // Zero, an empty text and an untouched record opened by edit() all count as present, so each
    // is written, the latter two with length 0.
    EXPECT_EQ(encode(role), bytes({8, 0, 12 << 3 | 2, 0, 15 << 3 | 2, 0}));
    role.rid.reset();
    role.totalexp.reset();
    role.mainskill.reset();
    EXPECT_EQ(encode(role), "");
    // Reading through absent records yields zeros instead of failing.
    EXPECT_EQ(role.mainskill->curstat->life, 0);
}

TEST(MessageText, TellsWhatIsWrong) {
    const struct {
        const char* text;
        const char* error;
    } cases[] = {
        {"SseNothing a=1", "there is no message \"SseNothing\""},
        {"SseRoleTrain beauty=1", "SseRoleTrain has no field \"beauty\""},
        {"SseRoleTrain life=much", "\"much\" is no number that fits"},
        {"SseRoleTrain life 5", "\"=\" is missing after life"},
        {"SseCardUpdate cards=[{id=1}", "\"]\" is missing"},
        {"SseCardUpdate cards=[{id=1]", "CardData has no field \"\""},
    };
    // In the last case a value has been read, so a further field name or a brace is expected; the
    // square bracket gives an empty name instead.
    for (const auto& item : cases) {
        std::string error;
        EXPECT_FALSE(fromText(item.text, error)) << item.text;
        EXPECT_EQ(error, item.error);
    }
    const SseRoleTrain train{.life = 5, .attack = -2};
    EXPECT_TRUE(hasFields(train, "attack=-2"));
    // A field that was not set does not pass for 0.
    EXPECT_FALSE(hasFields(train, "attack=-2 defence=0"));
}
