/*
 * Fills the client's shared data from the full state the server sends at login, and later applies
 * partial updates to it. The full state goes through RseUserInitHandler, which drops older waiting
 * updates, fills the lord, clocks and possessions, resumes the tutorial and then asks for further
 * lists. Its order matters, since later steps read what earlier ones stored. Partial updates set
 * only the fields that came, and most of them go through MissionData, which can hold them back
 * while a fight's drops are still to be shown.
 */
#include "Tool/ZavarerLog.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "manager/handlers/CardPool.h"
#include "module/BuffData.h"
#include "module/Face.h"
#include "module/GeneralStarData.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/MailsData.h"
#include "module/MissionData.h"
#include "module/NewPlayerTaskData.h"
#include "module/PayData.h"
#include "module/RankData.h"
#include "module/SkillData.h"
#include "module/TimerData.h"
#include "module/UnionData.h"
#include "module/UserData.h"
#include "module/newDay.h"
#include "net/PkgMap.h"
#include "net/campaign.h"
#include "util/DataUtil.h"

using namespace protocol;

namespace {

// Maps the full state to the same UserUpdate that partial updates use, but with the values set
// whether or not they are 0. Designated initialisers must follow the order in which UserUpdate
// declares its fields, so a new field belongs at its declared place.
UserUpdate lordOf(const SseUserData& state) {
    return {.exp = state.exp,
            .nextExp = state.maxExp,
            .level = state.level,
            .gold = state.gold,
            .cash = state.cash,
            .curTili = state.power,
            .maxTili = state.maxPower,
            .curYuanqi = state.qi,
            .maxYuanqi = state.maxQi,
            .vip = state.vip,
            .tiliCount = state.taddleft,
            .yuanqiCount = state.yaddleft,
            .taddmax = state.taddmax,
            .taddnext = state.taddnext,
            .yaddmax = state.yaddmax,
            .yaddnext = state.yaddnext,
            .bossleft = state.bossleft,
            .bossmax = state.bossmax,
            .bossnext = state.bossnext,
            .bossprice = state.bossprice,
            .bossvip = state.bossvip,
            .prestige = state.Prestige,
            .prestigeGold = state.PrestigeGold,
            .qianlileft = state.qianlileft,
            .qianlimax = state.qianlimax,
            .qianlinext = state.qianlinext,
            .qianlivip = state.qianlivip,
            .cornucopiatimes = state.cornucopiatimes,
            .type = {}};
}

void fillLord(const SseUserData& state) {
    UserData& user = UserData::gi();
    // Written at once to UserData, not through MissionData as in updateUserStatus: at login there
    // is no fight whose drops these values should wait for.
    user.batchData(lordOf(state));
    user.callHeroCount = state.invitecount1;
    user.first100 = state.invite100first;
    user.first10000 = state.invite10000first;
    user.registTime = state.regday;
    HorseData::gi().setGhostCount(state.beast);
    user.isMark = state.ismark;
    // Invite and share data are optional; when absent, the values from before stay as they are.
    if (state.invitedata.has()) {
        user.myselfInviteCode = state.invitedata->invitecode;
        // The flag is inverted: once it is set, the invite reward can no longer be claimed.
        user.canGotInviteReward = !state.invitedata->flag;
    }
    if (state.sharedata.has()) {
        user.hasShared = state.sharedata->flag;
        user.sharedCount = state.sharedata->sharecount;
    }
}

/// The countdowns need the bars, and the calls the server's time.
void fillClock(const SseUserData& state) {
    // Called after fillLord, which stores the energy and qi bars that the countdowns rely on.
    TimerData& timer = TimerData::gi();
    timer.setEnergyTime(state.powerTimer);
    timer.setQiTime(state.qiTimer);
    timer.setServerTime(state.servertime);
    // The three call times map by number to the keys low, medium and high; a mixed-up pair would
    // give a call the wrong wait.
    timer.setLastCallTime("low", state.timeInvite1);
    timer.setLastCallTime("medium", state.timeInvite2);
    timer.setLastCallTime("high", state.timeInvite3);
    // Runs last, when the timers, the server's time and the call times are all in place.
    timer.setup();
}

/// The formation comes last: it marks heroes and cards as taken.
void fillPossessions(const SseUserData& state) {
    HeroData::gi().setHeros(state.roles);
    HeroData::gi().setGhost(state.rolesouls);
    MissionData::gi().setAllTaskData(state.tasks);
    MissionData::gi().updateGroup(state.taskgroup);
    // The same card list feeds stars, items, skills and horses in turn, so a change to how cards
    // arrive touches all four.
    GeneralStarData::gi().setStars(state.cards, true);
    ItemData::gi().setCardItemData(state.cards);
    ItemData::gi().setPackage(state.inventorys, true);
    SkillData::gi().setData(state.cards);
    HorseData::gi().setHorses(state.cards, true);
    HeroData::gi().setArrange(state.arranges);
}

void askForMore() {
    WebManager& web = WebManager::gi();
    // These requests only go out here; their replies come back later through their own handlers.
    // Must run after the league id and level are stored, because the last condition reads both.
    web.getLevelGiftList();
    web.callSceMainAdList();
    web.callSceBossLoad();
    web.callSceLoginEmail();
    MailsData::gi().loadMail();
    web.callLoadCollection();
    // An office raises the caps of equipment and skills long before its screen is opened.
    if (UnionData::gi().myUnionId >= 0 && UserData::gi().level >= UnionData::unlockLevel)
        web.unionOfficial(true);
}

void RseUserInitHandler(const SseUserData& state) {
    // What waited is older than this.
    CardPool::gi().clear();
    // Together with the cleared card pool this keeps a delayed update from being laid over the
    // fresh state, for instance an old gold value after a reconnect.
    MissionData::gi().forgetUpdates();
    // It puts new features off until it has gone. At a run's first login there is only the login's own.
    const bool windowOpen = DataUtil::inGame && WindowManager::gi().getCurrentWindow();

    // Told before the data is filled, so a listener that needs the new state must wait for
    // STATE_FILLED at the end.
    WebManager::gi().tell(WebManager::LOGIN_COMPLETE);
    DataUtil::setGuideData(state.guide);
    fillLord(state);
    fillClock(state);
    MissionData::extraCount = state.taskadd;
    RankData::gi().setChallengeCount(state.rankcount);
    fillPossessions(state);
    forgetOffers();

    // A reference, not a copy, so the tutorialMode read further down is the one that resume has
    // just settled.
    const TutorialManager& tutorial = TutorialManager::gi();
    // The second argument is true when the lord already has a name, and false for a player who has
    // yet to choose one.
    TutorialManager::gi().resume(state.guildstep, !state.name.empty());
    UserData::gi().setUserName(state.name);
    NewPlayerTaskData::gi().setAllComplete(state.newtaskstate);
    if (state.rechargedata.has()) PayData::gi().setRecharge(state.rechargedata);
    // Must come before askForMore, which asks for the offices only when this id is 0 or more and
    // the level is high enough.
    UnionData::gi().myUnionId = state.leagueid;
    BuffData::gi().setSecret(state.cheats);

    DataUtil::hasTutorial = tutorial.tutorialMode;
    // Passes 0 while a window stood open when the state arrived, otherwise 1. At the first login
    // inGame is not yet set, so the login's own window does not count and 1 is passed.
    if (!DataUtil::hasTutorial) FunctionLaunchManager::checkFunctionGuide(windowOpen ? 0 : 1);
    ZavarerLog::setup();
    ZavarerLog::logUserData();
    // During a tutorial the flag keeps its value, so the first entry is not used up until a login
    // without one.
    if (!DataUtil::hasTutorial) DataUtil::firstGoIn = false;
    askForMore();
    Face::gi().bindReminder();
    MissionData::gi().setCDTime(state.taskcdtime);
    Face::gi().askForRating();
    // Comes last, so that listeners can read any part of the state filled above.
    UserData::gi().tell(UserData::STATE_FILLED);
}

// Keeps "not sent" apart from "sent as 0": a gold field of 0 gives an optional holding 0, while a
// missing one gives nullopt. The type is named by the caller, which lets gold widen to 64 bits.
template <class T>
std::optional<T> ifPresent(const Opt<std::int32_t>& field) {
    return field.has() ? std::optional<T>(field) : std::nullopt;
}

// Applies a partial update, where an absent field means no change. The first four values belong to
// other singletons or need no waiting and are written at once. Limits such as taddmax or bossleft
// are not set here; SseUpdateVipHandler brings those.
void updateUserStatus(const SseUpdateUser& update) {
    if (update.beast.has()) HorseData::gi().setGhostCount(update.beast);
    if (update.rankcount.has()) RankData::gi().updateChallengeCount(update.rankcount);
    if (update.regday.has()) UserData::gi().registTime = update.regday;
    if (update.leagueid.has()) UnionData::gi().myUnionId = update.leagueid;

    UserUpdate values;
    values.exp = ifPresent<int>(update.exp);
    values.nextExp = ifPresent<int>(update.maxExp);
    values.level = ifPresent<int>(update.level);
    values.gold = ifPresent<std::int64_t>(update.gold);
    values.cash = ifPresent<int>(update.cash);
    values.curTili = ifPresent<int>(update.power);
    values.maxTili = ifPresent<int>(update.maxPower);
    values.curYuanqi = ifPresent<int>(update.qi);
    values.maxYuanqi = ifPresent<int>(update.maxQi);
    values.vip = ifPresent<int>(update.vip);
    values.prestige = ifPresent<int>(update.Prestige);
    values.prestigeGold = ifPresent<int>(update.PrestigeGold);
    values.type = ifPresent<int>(update.type);
    // Goes through MissionData and not straight to UserData, so that new experience or gold need
    // not show before the drops that brought them.
    MissionData::gi().updateUser(values);
}

}  // namespace

void registerLoginStateHandlers(PkgMap& replies) {
    replies.on<SseUserData>(RseUserInitHandler);
    replies.on<SseUpdateUser>(updateUserStatus);
    // A fight that was refused or lost shows no drops for which the lord's values could wait.
    WebManager& web = WebManager::gi();
    // Bound to the failure of the SseTaskDo request, since no normal reply would then arrive to
    // release the waiting values.
    web.onFailed<SseTaskDo>(web, [] { MissionData::gi().fightFailed(); });
}
