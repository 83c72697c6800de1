#include "module/BattleData.h"

#include "module/BloodData.h"
#include "module/Face.h"
#include "module/HeroData.h"
#include "runtime/Clock.h"

namespace {

BattleData::LineUp byPlace(const std::vector<Fight::Member>& members) {
    BattleData::LineUp places;
    for (const Fight::Member& member : members) places[member.position] = member;
    return places;
}

}  // namespace

BattleData& BattleData::gi() {
    static auto& data = *new BattleData;
    return data;
}

// ---- Start ----

void BattleData::setBattleReport(Fight fight) {
    if (fight.rounds.empty()) {
        resetOptions();
        return tell(BATTLEEND);
    }
    fighting_ = true;
    fight_ = std::move(fight);
    result_ = fight_.result;
    attack_ = byPlace(fight_.a1);
    defence_ = byPlace(fight_.a2);
    deadRounds_.clear();
    Face::gi().fight();
}

void BattleData::setArrangeHeroData(Roles roles) {
    roles_ = std::move(roles);
    // They may come before their report, or with one that had nothing to show.
    rt::after(*this, 0, [this] {
        if (!fighting_) applyRoles();
    });
}

void BattleData::analyse() {
    LineUp own = attack_, enemy = defence_;
    int ownFallen = 0, enemyFallen = 0;
    for (const Fight::Round& round : fight_.rounds) {
        roundCount_ = round.round + 1;
        for (const Fight::Damage& hit : round.damage) {
            LineUp& side = hit.side ? own : enemy;
            const auto target = side.find(hit.position);
            if (target == side.end()) continue;
            target->second.hp += hit.damage;
            if (target->second.hp > 0) continue;
            ++(hit.side ? ownFallen : enemyFallen);
            if (hit.side) deadRounds_[target->second.id] = roundCount_;
        }
    }
    gradeLoss(ownFallen, enemyFallen);
}

void BattleData::gradeLoss(int ownFallen, int enemyFallen) {
    static constexpr int longFight = 5;
    if (!result_ || result_->star != 0) return;
    if (roundCount_ >= longFight && ownFallen != int(fight_.a1.size()))
        result_->star = 4;
    else
        result_->star = roundCount_ <= longFight && enemyFallen == 0 ? 6 : 5;
}

// ---- Playing ----

BattleData::Sides BattleData::getBattleReport() {
    nextRound_ = nextPreRound_ = 0;
    return {attack_, defence_};
}

BattleData::Pair BattleData::getPreRound() {
    const size_t k = nextPreRound_++;
    const auto at = [k](const std::vector<Fight::Round>& rounds) {
        return k < rounds.size() ? &rounds[k] : nullptr;
    };
    return {at(fight_.roundspre1), at(fight_.roundspre2)};
}

bool BattleData::getFirst() const { return !fight_.rounds.empty() && fight_.rounds.front().side; }

const Fight::Round* BattleData::getNextRound() {
    return nextRound_ < fight_.rounds.size() ? &fight_.rounds[nextRound_++] : nullptr;
}

int BattleData::getDeadRound(int heroId) const {
    const auto found = deadRounds_.find(heroId);
    return found == deadRounds_.end() ? 0 : found->second;
}

// ---- End ----

void BattleData::applyRoles() {
    for (const protocol::RoleData& role : std::exchange(roles_, {})) {
        const HeroPtr hero = HeroData::gi().getHeroById(role.rid);
        if (!hero) continue;
        hero->level = role.level;
        hero->exp = role.exp;
        hero->maxExp = role.maxexp;
        hero->attack = role.attack;
        hero->defence = role.defence;
        hero->life = role.life;
        hero->intelligence = role.intelligence;
        hero->setQianli(role.qianli);
    }
}

void BattleData::resetOptions() {
    bgPath = defaultGround;
    canSkip = 0;
    forceWait = isWorldBoss = showFirstStar = false;
}

void BattleData::battleEnd() {
    fighting_ = false;
    applyRoles();
    resetOptions();
    attack_.clear();
    defence_.clear();
    deadRounds_.clear();
    fight_ = {};
    Face::gi().clearFight();

    BloodData& gates = BloodData::gi();
    if (gates.curDiff != 0 && std::exchange(gates.needShowFinish, false)) {
        gates.needShowHome = true;
        Face::gi().bloodFinish();
    }
    gates.curDiff = 0;
    tell(BATTLEEND);
}

void BattleData::reset() {
    fighting_ = false;
    roles_.clear();
    resetOptions();
}
