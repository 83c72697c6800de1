/*
 * Keeps the list of strategies in step with the server's records. setSecret replaces the list,
 * update adds to it or refreshes entries, and updateLevel applies the result of feeding and then
 * tells the listeners.
 */
#include "module/BuffData.h"

#include "module/HeroData.h"

BuffData& BuffData::gi() {
    static BuffData data;
    return data;
}

void BuffData::setSecret(const std::vector<protocol::CheatsData>& records) {
    const std::vector<BuffPtr> known = std::exchange(secret_, {});
    for (const protocol::CheatsData& record : records) {
        // A known strategy keeps its object, so that holders of the pointer, such as selectSecret,
        // see the new values. Those without a record drop out of the list.
        const auto same = std::ranges::find(known, int{record.cid}, &BuffVo::id);
        secret_.push_back(same == known.end() ? std::make_shared<BuffVo>(record.cid) : *same);
        secret_.back()->apply(record);
    }
}

void BuffData::update(const std::vector<protocol::CheatsData>& records) {
    for (const protocol::CheatsData& record : records) {
        BuffPtr buff = getCheatById(record.cid);
        if (!buff) buff = secret_.emplace_back(std::make_shared<BuffVo>(record.cid));
        buff->apply(record);
    }
}

void BuffData::updateLevel(const protocol::Opt<protocol::CheatsData>& cheats,
                           const std::vector<int>& feedrole,
                           const std::vector<protocol::RoleSoulData>& souls) {
    HeroData& heroes = HeroData::gi();
    for (const int hero : feedrole) heroes.removeHero(hero);
    for (const protocol::RoleSoulData& soul : souls) heroes.setSoulCount(soul.rid, soul.counter);

    // Heroes and souls are settled by now, even if the reply has no strategy or an unknown one; in
    // that case LEVELLED is not told.
    const BuffPtr buff = cheats.has() ? getCheatById(cheats->cid) : nullptr;
    if (!buff) return;
    buff->apply(cheats);
    tell(LEVELLED, buff);
}

BuffPtr BuffData::getCheatById(int id) const {
    const auto found = std::ranges::find(secret_, id, &BuffVo::id);
    return found == secret_.end() ? nullptr : *found;
}

int BuffData::getLowestLevel() const {
    int lowest = 999;
    for (const BuffPtr& buff : secret_) lowest = std::min(lowest, buff->level());
    return lowest;
}
