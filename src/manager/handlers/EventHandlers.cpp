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
    EventData::gi().levelGiftFlag = reply.flag;
    EventData::gi().setLevelGifts(reply.list);
    WebManager::gi().getEvent();
}

void SseLuckCounterListHandler(const SseLuckCounterList& reply) {
    EventData::gi().setEventFnEnabled(reply.activity);
    WebManager::gi().getEventInfo();
}

void SseLuckEncountHandler(const SseLuckEncount& reply) {
    EventData& events = EventData::gi();
    UserData& user = UserData::gi();
    const RewardData& day = *reply.reward;
    user.needDay = day.maxday;
    user.hasDailyGift = !day.formalflag;
    user.setDayCount(day.daycount);
    SkillData::gi().setSkillChips(reply.fragment);
    SkillData::gi().setGetableSkill(reply.skill);
    user.setFoodFlag(day.powerReward);
    events.setFoodTime(reply.activity);
    events.setNextGift(day.itemid, day.remark);
    events.tell(EventData::LOADED);
}

// ---- The daily visit ----

std::string praise(const SseFormal& visit) {
    static constexpr std::array lines = {"主公加油，坚持就是胜利", "拜帖成功，记得明天要来哦",
                                         "主公加油，拜帖奖励不会让你失望的", "精诚所至，金石为开"};
    if (UserData::gi().dayCount >= visit.day)
        return Locales::Get("主公，拜帖必须每日连续，您需重新开始此轮拜帖。");
    if (visit.day == 1) return Locales::Get("canbai_tips", {{"v1", visit.maxday.get()}});
    return Locales::Get(anyOf(lines));
}

void SseFormalHandler(const SseFormal& visit) {
    UserData& user = UserData::gi();
    user.hasDailyGift = false;
    EventData::gi().setNextGift(visit.itemid, visit.remark);
    if (visit.id) {
        user.needDay = visit.maxday;
        user.setDayCount(0);
        return Face::gi().gain(visit.id, 1);
    }
    Face::gi().tip(praise(visit));
    user.setDayCount(visit.day);
}

// ---- Skill chips ----

void showSpoils() {
    const EventData& events = EventData::gi();
    if (events.fragResult) return Face::gi().reward(events.fragResult, 1, "");
    showTip(events.fragFightResult ? "对方战败后立即逃之夭夭，未能获得残章" : "夺取残章失败");
}

void SseFragFightHandler(const SseFragFight& reply) {
    EventData::gi().fragResult = reply.fragment;
    EventData::gi().fragFightResult = reply.report->result->star > 0;
    BattleData::gi().setBattleReport(*reply.report,
                                     {.canSkip = 1, .roles = reply.roles, .atEnd = showSpoils});
}

void SseFragComposeHandler(const SseFragCompose& reply) {
    Face::gi().reward(SkillData::getSkillIdByComposeId(reply.id), 1, "");
    WebManager::gi().getEvent();
}

}  // namespace

void registerEventHandlers(PkgMap& replies) {
    EventData& events = EventData::gi();
    replies.on<SseLevelRewardList>(SseLevelRewardListHandler);
    replies.on<SseLuckCounterList>(SseLuckCounterListHandler);
    replies.on<SseLuckEncount>(SseLuckEncountHandler);
    replies.on<SseLevelReward>([&](const SseLevelReward& reply) { events.addLevelGift(reply.level); });
    replies.on<SseFormal>(SseFormalHandler);
    replies.on<SseTimePower>([](const SseTimePower& reply) { UserData::gi().setFoodFlag(reply.flag); });
    replies.on<SseActiveWeek>([&](const SseActiveWeek& reply) { events.setWeekReward(reply.active); });
    replies.on<SseFragUser>([&](const SseFragUser& reply) { events.setFragUserList(reply.user); });
    replies.on<SseFragFight>(SseFragFightHandler);
    replies.on<SseFragmentUpdate>(
        [](const SseFragmentUpdate& reply) { SkillData::gi().updateSkillChips(reply.fragment); });
    replies.on<SseFragCompose>(SseFragComposeHandler);
}
