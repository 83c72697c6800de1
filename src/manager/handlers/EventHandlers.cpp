/*
 * Handles the replies about activities: the chain that loads them, level gifts, meals, the daily
 * visit and skill chips. In the chain, a handler stores its part and then asks WebManager for the
 * next one, until SseLuckEncountHandler announces LOADED. A chip fight is shown in two steps: its
 * outcome is stored in EventData first, and showSpoils reads it there once the battle has ended.
 */
#include "manager/WebManager.h"
#include "module/BattleData.h"
#include "module/EventData.h"
#include "module/Face.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/activities.h"
#include "util/Chance.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

// ---- The chain that loads the activities ----

void SseLevelRewardListHandler(const SseLevelRewardList& reply) {
    EventData::gi().gifts.levelGiftFlag = reply.flag;
    EventData::gi().setLevelGifts(reply.list);
    // Carries the chain on, once this part is stored.
    WebManager::gi().getEvent();
}

void SseLuckCounterListHandler(const SseLuckCounterList& reply) {
    EventData::gi().setEventFnEnabled(reply.activity);
    WebManager::gi().getEventInfo();
}

void storeDay(const RewardData& day) {
    UserData& user = UserData::gi();
    user.needDay = day.maxday;
    // The server's flag has the opposite sense: when it is set, no gift is left to fetch, which is
    // also the state that SseFormalHandler leaves behind.
    user.hasDailyGift = !day.formalflag;
    user.setDayCount(day.daycount);
    user.setFoodFlag(day.powerReward);
    EventData::gi().setNextGift(day.itemid, day.remark);
}

void SseLuckEncountHandler(const SseLuckEncount& reply) {
    EventData& events = EventData::gi();
    SkillData::gi().setSkillChips(reply.fragment);
    SkillData::gi().setGetableSkill(reply.skill);
    events.setFoodTime(reply.activity);
    // Without the day's data the user's earlier values stay, and LOADED is still announced.
    if (reply.reward.has()) storeDay(*reply.reward);
    // Comes last, so that listeners find the chips, the meal times and the day's data in place.
    events.tell(EventData::LOADED);
}

// ---- Level gifts, meals and weekdays ----

void SseLevelRewardHandler(const SseLevelReward& reply) { EventData::gi().addLevelGift(reply.level); }

void SseTimePowerHandler(const SseTimePower& reply) { UserData::gi().setFoodFlag(reply.flag); }

void SseActiveWeekHandler(const SseActiveWeek& reply) { EventData::gi().setWeekReward(reply.active); }

// ---- The daily visit ----

std::string praise(const SseFormal& visit) {
    static constexpr std::array lines = {"主公加油，坚持就是胜利", "拜帖成功，记得明天要来哦",
                                         "主公加油，拜帖奖励不会让你失望的", "精诚所至，金石为开"};
    // dayCount still holds the value from before this visit. A day that is not above it means that
    // the run was broken: with 4 stored, a reply of 5 carries on, but a reply of 1 starts again
    // and gets this text.
    if (UserData::gi().dayCount >= visit.day)
        return Locales::Get("主公，拜帖必须每日连续，您需重新开始此轮拜帖。");
    // On day 1 of an unbroken count the text names the length of the round; later days get one of
    // the lines at random.
    if (visit.day == 1) return Locales::Get("canbai_tips", {{"v1", visit.maxday.get()}});
    return Locales::Get(anyOf(lines));
}

void SseFormalHandler(const SseFormal& visit) {
    UserData& user = UserData::gi();
    user.hasDailyGift = false;
    EventData::gi().setNextGift(visit.itemid, visit.remark);
    // An item id means that the visit has earned the gift. It is shown instead of the praise, and
    // the count goes back to 0 rather than to visit.day.
    if (visit.id) {
        user.needDay = visit.maxday;
        user.setDayCount(0);
        return Face::gi().gain(visit.id, 1);
    }
    // praise compares the visit with the old dayCount, so it has to run before setDayCount.
    Face::gi().tip(praise(visit));
    user.setDayCount(visit.day);
}

// ---- Skill chips ----

void SseFragUserHandler(const SseFragUser& reply) {
    // A late answer may be about another chip than the one that is awaited now.
    if (reply.fragment.has() && reply.fragment != EventData::gi().chips.wanted) return;
    EventData::gi().setFragUserList(reply.user);
}

void SseFragmentUpdateHandler(const SseFragmentUpdate& reply) {
    SkillData::gi().updateSkillChips(reply.fragment);
}

void showSpoils() {
    const activity::SkillChips& chips = EventData::gi().chips;
    // A chip that was won is shown as a reward. Without one the tip depends on the fight: won but
    // without a chip, or lost.
    if (chips.fragResult) return Face::gi().reward(chips.fragResult, 1, "");
    showTip(chips.fragFightResult ? "对方战败后立即逃之夭夭，未能获得残章" : "夺取残章失败");
}

void SseFragFightHandler(const SseFragFight& reply) {
    // Both results must be stored before the report is handed over, because showSpoils takes no
    // arguments and reads them from EventData.
    EventData::gi().chips.fragResult = reply.fragment;
    EventData::gi().chips.fragFightResult = reply.report->result->star > 0;
    BattleData::gi().setBattleReport(*reply.report,
                                     {.canSkip = 1, .roles = reply.roles, .atEnd = showSpoils});
}

void SseFragComposeHandler(const SseFragCompose& reply) {
    // The reply carries a compose id, which is first turned into the id of the skill to show.
    Face::gi().reward(SkillData::getSkillIdByComposeId(reply.id), 1, "");
    // The stored chips are not changed here, so the activities are loaded again.
    WebManager::gi().getEvent();
}

}  // namespace

void registerEventHandlers(PkgMap& replies) {
    replies.on<SseLevelRewardList>(SseLevelRewardListHandler);
    replies.on<SseLuckCounterList>(SseLuckCounterListHandler);
    replies.on<SseLuckEncount>(SseLuckEncountHandler);
    replies.on<SseLevelReward>(SseLevelRewardHandler);
    replies.on<SseTimePower>(SseTimePowerHandler);
    replies.on<SseActiveWeek>(SseActiveWeekHandler);
    replies.on<SseFormal>(SseFormalHandler);
    replies.on<SseFragUser>(SseFragUserHandler);
    replies.on<SseFragmentUpdate>(SseFragmentUpdateHandler);
    replies.on<SseFragFight>(SseFragFightHandler);
    replies.on<SseFragCompose>(SseFragComposeHandler);
}
