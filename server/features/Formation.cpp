// Who stands where, and which cards they carry.

#include "net/formation.h"

#include "server/features/Features.h"
#include "util/ConfigData.h"

namespace practice {
namespace {

using Slot = Opt<std::int32_t> ArrangeData::*;
// Lets a slot be chosen by number: slot n of a request is index n - 1, so the order here must
// follow s1 to s13.
constexpr std::array<Slot, 13> slots = {
    &ArrangeData::s1,  &ArrangeData::s2,  &ArrangeData::s3, &ArrangeData::s4, &ArrangeData::s5,
    &ArrangeData::s6,  &ArrangeData::s7,  &ArrangeData::s8, &ArrangeData::s9, &ArrangeData::s10,
    &ArrangeData::s11, &ArrangeData::s12, &ArrangeData::s13};

/// 0, or why these heroes may not stand there.
int fault(Game& game, const SceArrangeRole& ask) {
    // Stays null when the table has no row for exactly this level; then neither the number of
    // heroes nor the closed places are checked against it.
    const TableRow* matrix = nullptr;
    for (const TableRow* row : game.tables[ConfigData::ARRANGE_SETTING].sorted())
        if (row->number("Level") == game.player.level) matrix = row;
    // The two lists belong together by index, so their lengths must agree before the loop reads
    // both.
    if (ask.rids.empty() || ask.rids.size() != ask.positions.size()) return 1003;
    if (matrix && int(ask.rids.size()) > matrix->number("Max")) return 2010;
    for (size_t i = 0; i < ask.rids.size(); i++) {
        const int place = ask.positions[i];
        if (!game.role(ask.rids[i])) return 2000;
        if (place < 1 || place > 9) return 2011;
        if (matrix && matrix->number("Pos" + std::to_string(place)) == 0) return 2011;
        if (std::ranges::count(ask.rids, ask.rids[i]) > 1) return 2014;
    }
    return 0;
}

// Builds the new formation completely from the old one and only then replaces it. Heroes the
// request does not name drop out.
SseArrangeRole arrange(Game& game, const SceArrangeRole& ask) {
    if (const int code = fault(game, ask)) return refused<SseArrangeRole>(code);
    std::vector<ArrangeData> formation;
    for (size_t i = 0; i < ask.rids.size(); i++) {
        // A hero takes his cards along; a new one takes over those of the place.
        ArrangeData entry;
        if (const ArrangeData* own = game.placeOf(ask.rids[i])) {
            entry = *own;
        } else {
            const auto old = std::ranges::find_if(
                game.player.arranges, [&](const ArrangeData& a) { return a.position == ask.positions[i]; });
            // The cards are taken over only if their old carrier leaves the formation. If he
            // merely moves, he keeps them, and copying them here would put the same cards in two
            // places.
            const bool leaves =
                old != game.player.arranges.end() && std::ranges::count(ask.rids, old->rid.get()) == 0;
            if (leaves) entry = *old;
        }
        entry.position = ask.positions[i];
        entry.rid = ask.rids[i];
        formation.push_back(entry);
    }
    std::ranges::sort(formation, {}, [](const ArrangeData& entry) { return entry.position.get(); });
    // `formation` is moved from here, so the reply below has to read the player's own list.
    game.rearm([&] { game.player.arranges = std::move(formation); });
    game.fillOwnSkills();
    SseArrangeRole reply;
    reply.arranges = game.player.arranges;
    return reply;
}

/// Puts the card there; whoever carried it gets what lay in the slot.
void exchange(Game& game, int card, ArrangeData& place, Slot slot, SseArrangeSlot& reply) {
    // Runs before the card is put in place, as it needs what lies in the slot now. If card A is in
    // slot 3 of one hero and B in slot 5 of another, putting A into that slot 5 leaves B in slot 3
    // of the first.
    for (ArrangeData& entry : game.player.arranges) {
        const auto holder = std::ranges::find_if(slots, [&](Slot s) { return entry.*s == card; });
        if (holder == slots.end()) continue;
        entry.** holder = place.*slot;
        // A swap within one hero adds nothing here, because his entry is added once at the end,
        // when both slots are right.
        if (entry.position != place.position) reply.arranges.push_back(entry);
    }
    place.*slot = card;
    reply.arranges.push_back(place);
}

// `place` must point into the player's own list, since exchange() changes the entries there. It
// alters them without adding or removing any, so the iterator stays valid.
SseArrangeSlot putCard(Game& game, const SceArrangeSlot& ask) {
    const auto place = std::ranges::find_if(
        game.player.arranges, [&](const ArrangeData& entry) { return entry.position == ask.position; });
    if (place == game.player.arranges.end() || ask.sid < 1 || ask.sid > 13)
        return refused<SseArrangeSlot>(1003);
    // The first slot is the hero's own skill.
    if (ask.sid == 1) return refused<SseArrangeSlot>(2008);
    if (!game.card(ask.cid)) return refused<SseArrangeSlot>(3001);

    // The range check above keeps this index within the 13 slots.
    const Slot slot = slots[size_t(ask.sid - 1)];
    SseArrangeSlot reply;
    game.rearm([&] { exchange(game, ask.cid, *place, slot, reply); });
    return reply;
}

}  // namespace

void answerFormation(Game& game) {
    game.on<SceArrangeRole>([&game](const SceArrangeRole& ask) { return arrange(game, ask); });
    game.on<SceArrangeSlot>([&game](const SceArrangeSlot& ask) { return putCard(game, ask); });
}

}  // namespace practice
