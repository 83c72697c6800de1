/*
 * Carries a fight from its report to its end. setBattleReport stores it, analyse works out the
 * fallen and the grade, and the playback steps through the acts with two cursors. battleEnd clears
 * the fight and settles what is due: heroes first, then drops, then each atEnd, then the event and
 * the waiting actions. Reports that arrive during a fight add their terms to the same list, so
 * nothing they bring is lost.
 */
#include "module/BattleData.h"

#include "module/Face.h"
#include "module/HeroData.h"
#include "module/MissionData.h"

namespace {

BattleData::LineUp byPlace(const std::vector<Fight::Member>& members) {
    BattleData::LineUp places;
    // If two members claim one place, the later one stays.
    for (const Fight::Member& member : members) places[member.position] = member;
    return places;
}

void applyRoles(const BattleData::Roles& roles) {
    for (const protocol::RoleData& role : roles)
        if (const HeroPtr hero = HeroData::gi().getHeroById(role.rid)) hero->applyFight(role);
}

}  // namespace

BattleData& BattleData::gi() {
    // Never destroyed, so references to it stay valid even while other statics are torn down at
    // exit.
    static auto& data = *new BattleData;
    return data;
}

// ---- Start ----

void BattleData::setBattleReport(Fight fight, Terms terms) {
    // A copy goes on the list before terms is moved from below. Even a fight without acts needs
    // it, as settle reads only this list.
    due_.push_back(terms);
    if (fight.rounds.empty()) {
        // While another fight is playing, the terms just wait for its end, and that fight goes on
        // undisturbed.
        if (!underWay_) settle();
        return;
    }
    underWay_ = true;
    terms_ = std::move(terms);
    fight_ = std::move(fight);
    // From here on read fight_, since fight has been moved from. The result is a copy of its own,
    // so it outlives the clearing in battleEnd.
    result_ = fight_.result;
    attack_ = byPlace(fight_.a1);
    defence_ = byPlace(fight_.a2);
    deadRounds_.clear();
    Face::gi().fight();
}

void BattleData::analyse() {
    // Works on copies; attack_ and defence_ must keep the life they start with, because the
    // playback shows it.
    LineUp own = attack_, enemy = defence_;
    int ownFallen = 0, enemyFallen = 0;
    for (const Fight::Round& round : fight_.rounds) {
        // Rounds are numbered from 0 in the report; after the loop this is the number of the last
        // one.
        roundCount_ = round.round + 1;
        for (const Fight::Damage& hit : round.damage) {
            LineUp& side = hit.side ? own : enemy;
            const auto target = side.find(hit.position);
            // A hit on an empty place is ignored.
            if (target == side.end()) continue;
            std::int64_t& life = target->second.hp;
            // Only the hit that takes life from above 0 to 0 or below counts as a fall. With 100
            // life, a hit of -120 leaves -20 and counts; a further -30 does not.
            const bool stood = life > 0;
            life += hit.damage;
            if (!stood || life > 0) continue;
            ++(hit.side ? ownFallen : enemyFallen);
            if (hit.side) deadRounds_[target->second.id] = roundCount_;
        }
    }
    gradeLoss(ownFallen, enemyFallen);
}

void BattleData::gradeLoss(int ownFallen, int enemyFallen) {
    static constexpr int longFight = 5;
    // A star other than 0 is already a grade, so a won fight is left alone and a second call
    // changes nothing.
    if (!result_ || result_->star != 0) return;
    // Seven rounds with a hero still standing give 4; seven with all fallen give 5. Three rounds
    // give 6 if no enemy fell, else 5. Exactly five rounds with a survivor give 4, because this
    // test comes first.
    if (roundCount_ >= longFight && ownFallen != int(fight_.a1.size()))
        result_->star = 4;
    else
        result_->star = roundCount_ <= longFight && enemyFallen == 0 ? 6 : 5;
}

// ---- Playing ----

BattleData::Sides BattleData::getBattleReport() {
    // Both cursors go back, so a replay needs only this call. The references returned point to
    // members that battleEnd empties.
    nextRound_ = nextPreRound_ = 0;
    return {attack_, defence_};
}

BattleData::Pair BattleData::getPreRound() {
    // One cursor serves both sides. The shorter side gives null first; the opening is over when
    // both are null.
    const size_t k = nextPreRound_++;
    const auto at = [k](const std::vector<Fight::Round>& rounds) {
        return k < rounds.size() ? &rounds[k] : nullptr;
    };
    return {at(fight_.roundspre1), at(fight_.roundspre2)};
}

bool BattleData::getFirst() const { return !fight_.rounds.empty() && fight_.rounds.front().side; }

const Fight::Round* BattleData::getNextRound() {
    // The pointer leads into fight_ and is good only until the fight ends or another report
    // replaces it.
    return nextRound_ < fight_.rounds.size() ? &fight_.rounds[nextRound_++] : nullptr;
}

int BattleData::getDeadRound(int heroId) const {
    // Filled by analyse; before that every hero seems to stand.
    const auto found = deadRounds_.find(heroId);
    return found == deadRounds_.end() ? 0 : found->second;
}

// ---- End ----

void BattleData::afterFight(Action action) {
    if (underWay_)
        waiting_.push_back(std::move(action));
    else
        action();
}

void BattleData::battleEnd() {
    // The flag falls first, so a second call does nothing and an atEnd that asks sees no fight
    // under way.
    if (!std::exchange(underWay_, false)) return;
    // All of this is cleared before settle, because an atEnd may start the next fight, which
    // clearing afterwards would wipe out.
    terms_ = {};
    attack_.clear();
    defence_.clear();
    deadRounds_.clear();
    fight_ = {};
    Face::gi().clearFight();
    settle();
}

void BattleData::settle() {
    // The list is taken away whole, so a report made by an atEnd lands in a fresh one and is not
    // settled twice.
    const std::vector<Terms> due = std::exchange(due_, {});
    std::vector<int> items, counts;
    for (const Terms& fight : due) {
        // Oldest first, so the values of the latest fight win for a hero that fought in several.
        applyRoles(fight.roles);
        for (size_t i = 0; i < fight.dropItem.size(); i++) {
            items.push_back(fight.dropItem[i]);
            // A missing count means one: items 5 and 6 with the single count 2 give two of 5 and
            // one of 6.
            counts.push_back(i < fight.dropCount.size() ? fight.dropCount[i] : 1);
        }
    }
    MissionData::gi().showDropItem(items, counts);
    // A second pass, so that every hero and all drops are in place before the first feature goes
    // on.
    for (const Terms& fight : due)
        if (fight.atEnd) fight.atEnd();
    tell(BATTLEEND);
    // The windows may also go because the next fight has come.
    for (const Action& action : std::exchange(waiting_, {}))
        Face::gi().afterWindows([this, action] { afterFight(action); });
    Face::gi().checkFunctionGuide();
}

void BattleData::reset() {
    // Nothing is settled: due heroes, drops, atEnd calls and waiting actions are dropped, and a
    // later battleEnd does nothing.
    underWay_ = false;
    terms_ = {};
    due_.clear();
    waiting_.clear();
}
