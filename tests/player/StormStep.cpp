// A server that has lost its mind, and a player who goes on tapping.

#include <random>

#include "net/codec/Codec.h"
#include "net/codec/Text.h"
#include "player/Player.h"
#include "player/ServerSteps.h"
#include "player/Step.h"
#include "runtime/Report.h"
#include "transport/Transport.h"
#include "util/ConfigData.h"

namespace {

using namespace protocol;

/// Writes messages whose fields are filled at random.
class Nonsense {
public:
    // All choices come from this one generator, so the same seed writes the same messages as long
    // as the tables and the awaited types are the same.
    explicit Nonsense(unsigned seed) : random_(seed) {
        for (const MessageInfo* info : allMessages())
            if (info->packetType != 0 && info->name.starts_with("Sse")) types_.push_back(info);
    }

    // A plain remainder, since the standard distributions may give other numbers in another
    // library. The limit must not be 0.
    size_t below(size_t limit) { return random_() % limit; }

    /// Every other time of the type that was last waited for, since its screen is likely to be open.
    std::string message() {
        const MessageInfo* awaited = findMessage(Transport::gi().needHideWaitingSseType);
        const MessageInfo& type = awaited && awaited->packetType && below(2) ? *awaited : *among(types_);
        // The wilder a message is, the sooner it is thrown away: some are nearly sane.
        wildness_ = among(std::array{2, 10, 40});
        // Limits the size of one message. Lists stop when it is used up, which also bounds lists
        // of records that contain lists.
        valuesLeft_ = 1500;
        return std::string(type.name) + fields(type);
    }

private:
    // Returns a copy, as many callers pass a temporary array. The list must not be empty.
    template <class List>
    typename List::value_type among(const List& list) {
        return list[below(list.size())];
    }
    // `wildness_` is a percentage: at 10, one choice in ten goes wild.
    bool wild() { return int(below(100)) < wildness_; }

    std::string fields(const MessageInfo& type) {
        std::string text;
        for (const FieldInfo& field : type.fields) {
            // A `result` at the top of a message is left out eleven times in twelve, so that most
            // messages don't read as refusals. Records inside have no packet type and are treated
            // like other fields, which are missing only in wild moments.
            const bool refusal = field.name == "result" && field.kind != Kind::Record && type.packetType;
            if (refusal ? below(12) != 0 : wild()) continue;
            text += " " + std::string(field.name) + "=" +
                    (field.label == Label::Repeated ? list(field) : value(field));
        }
        return text;
    }

    std::string list(const FieldInfo& field) {
        std::string text;
        // Usually 0 to 6 values, in wild moments up to 200.
        for (size_t left = wild() ? among(std::array{0, 11, 40, 200}) : below(7); left > 0 && valuesLeft_ > 0;
             left--)
            text += value(field) + " ";
        return "[" + text + "]";
    }

    std::string value(const FieldInfo& field) {
        // Counts a record as one value and then each field in it as well, so the count may fall
        // below 0.
        valuesLeft_--;
        switch (field.kind) {
            case Kind::Record:
                return "{" + fields(*field.record) + "}";
            case Kind::String:
                return '"' + words() + '"';
            case Kind::Bool:
                return below(2) ? "true" : "false";
            case Kind::Uint32:
                // Negative numbers wrap around: -1 becomes 4294967295.
                return std::to_string(uint32_t(number(field.name)));
            case Kind::Int64:
                return std::to_string(wild() ? among(std::array{INT64_MIN, INT64_MAX}) : number(field.name));
            case Kind::Int32:
            case Kind::Float:
                break;
        }
        return std::to_string(number(field.name));
    }

    // The field's name decides what is likely, so that many messages get past the client's first
    // lookup. A name with `rid` gets a hero eight times in ten, and otherwise still has the seven
    // in ten of names with `id`: 0.8 + 0.2 * 0.7 = 94% real ids, apart from wild ones.
    int number(std::string_view name) {
        if (wild()) return among(std::array{-1, -1000, 1000, 99'999, 50'000'000, INT32_MIN, INT32_MAX});
        const auto says = [name](std::string_view word) { return name.find(word) != name.npos; };
        if ((says("rid") || says("role") || says("hero")) && below(10) < 8)
            return idFrom(ConfigData::HERO_TXT);
        if (below(10) < (says("id") || says("Id") || says("item") ? 7 : 1)) return realId();
        // The limit is drawn first, which favours small numbers; 99 is the highest.
        return int(below(among(std::array{2, 5, 12, 100})));
    }

    int idFrom(std::string_view table) {
        // The sorted rows are kept, because ids are drawn very often. A table without rows gives
        // 0.
        auto& rows = rows_[table];
        if (rows.empty()) rows = ConfigData::table(table).sorted();
        return rows.empty() ? 0 : among(rows)->number("id");
    }

    /// Mostly of a thing that can be owned, or the number of one of the player's cards.
    int realId() {
        using C = ConfigData;
        // One in six is a number from 1000 to 1049. A third of the rest comes from any table at
        // all, and the remainder from the seven tables below.
        if (below(6) == 0) return 1000 + int(below(50));
        if (below(3) == 0) return idFrom(among(C::dataPath));
        return idFrom(among(std::array{C::HERO_TXT, C::SOUL_TXT, C::EQUIP_TXT, C::SKILL_TXT, C::ITEM_TXT,
                                       C::HORSEBASE, C::STARBASE}));
    }

    std::string words() {
        // Wild text is empty, broken or very long. None of it may contain a double quote, since
        // value() puts it between quotes without escaping.
        if (wild()) {
            return among(std::array<std::string, 8>{"", ",", "../../keys/password", "\xff\xfe|$|%s{v1}",
                                                    "<b><font",
                                                    "<font size='500' color='x'>大</font><br/>&#0;",
                                                    "-2147483648,2147483647:,,;|", std::string(600, 'W')});
        }
        if (below(2)) return among(std::array{"赵云", "200000000001", "12:00", "3"});
        // A list such as `12,3:7|0`: one number and up to seven more, with a comma three times in
        // five.
        std::string numbers = std::to_string(number("id"));
        for (size_t left = below(8); left > 0; left--)
            numbers += among(std::array{',', ',', ',', ':', '|'}) + std::to_string(number(""));
        return numbers;
    }

    std::mt19937 random_;
    std::vector<const MessageInfo*> types_;
    std::map<std::string_view, std::vector<const TableRow*>> rows_;
    int wildness_ = 0, valuesLeft_ = 0;
};

void storm(const Step& step) {
    constexpr size_t longestBody = 65'000;
    Nonsense nonsense(unsigned(step.number(1)));
    for (int i = 0; i < int(step.number(0)); i++) {
        const std::string text = nonsense.message();
        if (step.word(2) == "aloud") rt::report(text);
        std::string fault;
        const std::optional<Message> message = fromText(text, fault);
        // Nonsense is wild in its values but must be well formed, so a fault here fails the step
        // at once.
        if (!message) throw StepFailed(fault);
        // A longer message is not sent, but the time and the taps below go on as usual.
        if (encode(*message).size() <= longestBody) practiceServer().game().push(*message);
        Player::gi().wait(0.05);
        // Taps follow about one message in three.
        if (nonsense.below(3) != 0) continue;
        // The seed for the taps comes from the same generator, so a storm with the same seed also
        // asks for the same taps.
        StepTable::play(
            Step::read("wander 2 " + std::to_string(1 + nonsense.below(1'000'000'000)), step.line));
    }
}

const StepTable::Steps steps{
    {"storm", "COUNT SEED [aloud]",
     "pushes so many messages full of nonsense, between random taps; `aloud` logs each", storm}};

}  // namespace
