/*
 * Holds a table of reminders, in which a condition on the current game data stands beside a
 * message and the feature that it leads to. `getNeedTip` tests the whole table on every call and
 * turns the rules that hold into translated titles with functions to run. Nothing is remembered
 * between calls, and the order of the table is the order of the result.
 */
#include "manager/AssistantManager.h"

#include "manager/FunctionLaunchManager.h"
#include "module/BloodData.h"
#include "module/BuffData.h"
#include "module/EventData.h"
#include "module/GameConstData.h"
#include "module/GrainData.h"
#include "module/HeroData.h"
#include "module/ItemData.h"
#include "module/RankData.h"
#include "module/SkillData.h"
#include "module/TimerData.h"
#include "module/UserData.h"
#include "util/DataUtil.h"
#include "util/Locales.h"

namespace {

using Launch = FunctionLaunchManager;

// The condition is a plain function pointer, so its lambda can't capture anything: what it needs
// beyond the user comes from the singletons. This also lets the table be `constexpr`.
struct Rule {
    bool (*holds)(const UserData& user);
    std::string_view title;
    Launch::Feature feature;
};

// The low call needs both an expired timer and a count that isn't 0; for the medium and high ones
// the timer at 0 is enough.
bool freeCall(const UserData& user) {
    const TimerData& timer = TimerData::gi();
    return (timer.callHeroLowTime == 0 && user.callHeroCount != 0) || timer.callHeroMediumTime == 0 ||
           timer.callHeroHighTime == 0;
}

// Counts the skills of qualities 3 and 4 against a limit that grows with the team: 5 heroes allow
// 2 * 5 + 15 = 25, so the reminder comes with the 26th.
bool manyPlainSkills(const UserData&) {
    const SkillData& skills = SkillData::gi();
    const size_t plain = skills.getSkillsFromQuality(3).size() + skills.getSkillsFromQuality(4).size();
    return plain > 2 * HeroData::gi().getTeam().size() + 15;
}

// A new rule goes where its reminder should appear. The two rules for `SHOW_MISSION` divide the
// levels between them, up to 5 and from 6, so at most one of them holds.
constexpr Rule rules[] = {
    {[](const UserData& user) {
         const activity::FateBonds& bonds = EventData::gi().bonds;
         // A maximum of 0 switches the reminder off, whatever the count is; otherwise it holds
         // from level 10 while no match has been made.
         return bonds.maxMatchNum != 0 && bonds.matchCount == 0 && user.level > 9;
     },
     "主公，当前可免费结缘", Launch::SHOW_TAOYUAN},
    {[](const UserData&) {
         // Without the first test, an end time of 0 would count as a transport that is over.
         return GrainData::gi().transCount != 0 &&
                GrainData::gi().transEndTime <= TimerData::gi().serverTime();
     },
     "主公可去押运粮车了！", Launch::SHOW_GRAINTAB},
    {freeCall, "主公可去集市免费招募了！", Launch::SHOW_SHOPHERO},
    {[](const UserData& user) { return user.hasDailyGift; }, "主公可去茅庐拜帖啦！", Launch::SHOW_BAI_TIE},
    {[](const UserData&) { return EventData::gi().hasGetableLevelGift(); }, "主公可去领取升级大奖啦！",
     Launch::SHOW_LEVELUPGIFT},
    {[](const UserData&) { return EventData::gi().openMeal() != 0; }, "时间到了，主公快去吃包子吧！",
     Launch::SHOW_ENERGYTAB},
    {[](const UserData& user) {
         const BloodData& gates = BloodData::gi();
         // Holds while no battle has been used up, and on the first login of the day even if some
         // have.
         return user.level >= GameConstData::gatesLevel &&
                (gates.getLeftBattle() == gates.maxBattle || DataUtil::dailyFirstLogin);
     },
     "主公可去闯过关斩将了！", Launch::SHOW_BLOOD},
    {[](const UserData&) { return HeroData::gi().maxArrange > int(HeroData::gi().getTeam().size()); },
     "主公可再派遣一员大将上阵啦！", Launch::SHOW_EMPTYARRANGE},
    {[](const UserData& user) { return user.curTili >= 15 && user.level <= 5; }, "争霸天下，就从战役开始吧！",
     Launch::SHOW_MISSION},
    {[](const UserData& user) { return user.curTili >= 15 && user.level > 5; },
     "体力充沛，主公去继续战役吧！", Launch::SHOW_MISSION},
    {[](const UserData& user) {
         const RankData& rank = RankData::gi();
         // Rank 1 is left out by the last test, and so would be a rank of 0.
         return user.level >= GameConstData::rankFightLevel && user.curYuanqi >= 10 &&
                rank.challengeCount() > 0 && rank.getUserRank() > 1;
     },
     "令牌充足，主公快去征战吧！", Launch::SHOW_ZHENG_TAO},
    {[](const UserData&) { return RankData::gi().getUserScore() >= 100000; },
     "积分充足，主公可去兑换培养丹！", Launch::SHOW_RANKSCORE},
    {manyPlainSkills, "主公可去升级技能！", Launch::SHOW_SKILL},
    {[](const UserData& user) {
         return user.level >= GameConstData::strategyLevel && HeroData::gi().getLowQuailtyCount() >= 30 &&
                BuffData::gi().getLowestLevel() < user.level;
     },
     "主公可去升级秘策！", Launch::SHOW_MI_CE},
    {[](const UserData& user) {
         return user.level >= GameConstData::skillChipLevel && user.curYuanqi >= 10 &&
                !SkillData::gi().getGetableSkill().empty();
     },
     "令牌充足，可去抢夺残章！", Launch::SHOW_CAN_ZHANG},
    {[](const UserData& user) {
         return user.level >= GameConstData::bossLadderLevel && user.canShowRoleStar;
     },
     "主公，可去挑战将星录哦！", Launch::SHOW_JIANGXINGLU},
    {[](const UserData& user) { return user.level >= 20 && user.canShowHorsttravel; },
     "主公，可去免费游历哦！", Launch::SHOW_HORSE},
    {[](const UserData& user) {
         // The gold needed grows with the level: at level 30 it must be more than 300,000.
         return user.level >= 3 && user.gold > user.level * 10000 &&
                ItemData::gi().getHighEquipLevelAndUserLevel();
     },
     "银两充足，可去强化装备", Launch::SHOW_QIANG_HUA},
    {[](const UserData& user) {
         return user.cornucopiatimes > 0 && EventData::gi().bowl.cornucopiaData.times != 0;
     },
     "主公，当前可以去招财聚宝了", Launch::SHOW_CORNUCIPIA},
};

}  // namespace

// The functions are obtained here but not run. A condition is not tested again later, so it may
// have ceased to hold by the time its function is called.
std::vector<AssistantManager::Reminder> AssistantManager::getNeedTip() {
    std::vector<Reminder> reminders;
    for (const Rule& rule : rules)
        if (rule.holds(UserData::gi()))
            reminders.push_back({Locales::Get(rule.title), Launch::getFunctionByType(rule.feature)});
    return reminders;
}
