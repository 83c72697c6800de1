/*
 * Copies a battle report into a `Fight` that can be played back, going through one helper for
 * line-ups and one for lists of acts.
 */
#include "module/Fight.h"

namespace {

std::vector<Fight::Member> lineUp(const std::vector<protocol::BattleArrange>& entries) {
    std::vector<Fight::Member> members;
    // `curHp` stays unset, since only a script starts a fight with other life than the full bar.
    for (const protocol::BattleArrange& entry : entries)
        members.push_back({int(entry.position), int(entry.rid), std::int64_t(entry.xue), entry.isshen});
    return members;
}

std::vector<Fight::Round> actions(const std::vector<protocol::BattleRound>& entries) {
    std::vector<Fight::Round> rounds;
    for (const protocol::BattleRound& entry : entries) {
        // The reference holds while the hits are added, as `rounds` doesn't grow again before the
        // next entry. `talk` and `showEnd` keep their defaults.
        Fight::Round& round = rounds.emplace_back(
            Fight::Round{entry.side, int(entry.position), int(entry.sid), entry.stype, {}, entry.round});
        for (const protocol::BattleDamage& hit : entry.damage)
            round.damage.push_back({hit.side, int(hit.position), hit.damage, hit.crit, hit.hit});
    }
    return rounds;
}

}  // namespace

Fight::Fight(const protocol::BattleReport& report)
    : a1(lineUp(report.a1)),
      a2(lineUp(report.a2)),
      rounds(actions(report.rounds)),
      roundspre1(actions(report.roundspre1)),
      roundspre2(actions(report.roundspre2)) {
    // `result` then stays empty, which differs from a result whose stars are 0.
    if (!report.result.has()) return;
    const protocol::BattleResult& end = report.result;
    result = Result{int(end.star), int(end.xp), int(end.rolexp), int(end.gold)};
}
