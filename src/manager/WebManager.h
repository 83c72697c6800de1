#pragma once

#include "net/codec/Message.h"
#include "runtime/Clock.h"
#include "runtime/Dispatcher.h"
#include "transport/RequestFailure.h"

class Transport;

namespace protocol {
struct MaterialInfo;
}

/// Everything that the game can ask the game server for. Answers come to the models, which tell the screens.
class WebManager : public rt::Dispatcher, public rt::Owner {
public:
    /// The player's whole state has come; its parts are filled right after this event.
    static constexpr std::string_view LOGIN_COMPLETE = "login_complete";
    /// Carries a `RequestFailure`; see `onFailed`.
    static constexpr std::string_view REQUEST_FAILED = "request_failed";

    using Ids = std::vector<int>;
    using CardIds = std::vector<std::uint32_t>;

    static WebManager& gi();

    /// Connects with what the login has left in `GameData`.
    void setup();
    /// The whole state of the player.
    void initUser();
    /// Shows the overlay until the reply is there, unless `noWait`; whatever is not connected is lost. A
    /// failure is never told inside this call.
    void sendRequest(protocol::ConstView message, bool noWait = false);

    /// `onFailed<SseRoleTrain>(*this, [this] { … })`: this request was refused, timed out or got lost.
    template <class Reply, class F>
    void onFailed(const rt::Owner& owner, F fn) {
        on(REQUEST_FAILED, owner, [fn = std::move(fn)](const rt::ParamEvent& event) mutable {
            if (event.get<RequestFailure>()->concerns<Reply>()) fn();
        });
    }

    void heartbeat();
    void startBeat();

    // ---- The player, heroes and formation ----

    void changeName(std::string_view name);
    void callSceMainAdList();
    void callLoadCollection();
    /// Mode: 1 once, 2 ten times, 3 advanced once, 4 advanced ten times.
    void peiYang(int heroId, int mode);
    void sendTrainAccept(bool accept);
    /// Recruits a hero from his souls.
    void roleReCall(int heroId);
    void callSceRoleBreak(int heroId);
    void getChuangongPreview(int receiver, int sacrificed);
    void callSceRoleTransferPre(int sacrificed, int receiver);
    void chuanGong(int receiver, int sacrificed);
    /// Kind: 10 low, 100 medium, 10000 high.
    void callHero(int kind, bool paid);
    /// The formation as it stands in `HeroData`.
    void changeArrangeRole();
    void setSlot(int position, int slot, int cardId);

    // ---- Cards, items, strategies and the shop ----

    void callSceCardSell(CardIds cards);
    void callRceCardUpgrade(int cardId, CardIds feed = {});
    /// Target: the hero who takes a pill.
    void callRceInventoryUse(int entryId, int count = 1, int target = 0);
    void callSceCheatsUpgrade(int strategyId, Ids heroes, Ids souls, Ids soulCounts);
    void getShopItemList();
    void shopBuyItem(int rowId, int count);
    void equipRefin(int cardId, std::vector<protocol::MaterialInfo> materials);
    void callOpenBox(int itemId);

    // ---- Campaign, boss ladder and dungeons ----

    void callTaskDo(int taskId);
    void callTaskGroupReward(int chapterId);
    void callSceTaskBuy(int taskId);
    void lianchuangTask(int taskId);
    void clearTaskGoCd();
    void getActiveTaskData();
    void activeTaskDo(int dungeonId);
    void callSceBossLoad();
    void callSceBossRankLoad();
    void callSceBossDo(int bossId);
    void callSceBossBuy();
    void callSceBossBatchDo();

    // ---- Tutorial and newbie goals ----

    /// 0: the tutorial ends.
    void setGuideStep(int step);
    void callScePlayerGuide(int guideId);
    void selectFirstHero(int heroId);
    void newPlayerTaskList();
    void getNewPlayerTaskStatus();
    void getNewPlayerTaskGift(int goalId);

    // ---- World bosses and the gate challenge ----

    void worldBossLoad(int boss);
    void worldBossEnter(int boss);
    /// Kind: 0 attack, 1 revive with the fire bonus, 2 revive.
    void worldBossBattle(int boss, int kind);
    void worldBossRank(int boss);
    void setWorldBoosAuto(int on, int boss);
    void getBloodInfo();
    void bloodStart(bool silent = false);
    /// Buffs: 1 life, 2 attack, 3 defence, 4 intelligence.
    void preBuffSelect(int buff);
    /// Difficulty: 1 easy, 2 normal, 3 hard.
    void bloodFight(int difficulty);
    void bloodSelectBuff(int buff);
    void bloodRankList();

    // ---- Activities ----

    void getLevelGiftList();
    void getLevelGift(int giftId);
    void getEvent();
    void getEventInfo();
    void callFormal();
    /// Meal: 1 lunch, 2 supper.
    void eatFood(int meal);
    void getFragUserList(int fragmentId);
    void composeFrag(int composeId);
    void fragFight(std::string_view userId, int fragmentId);
    void callSceLoadActiveWorld();
    void callSceBattleActiveWorld(int eventId, int count);
    void callSceActiveFomous();
    void callSceActiveReward();
    void getWeekRewardInfo();
    void callSceActiveGiftInvite(int stageId);
    void callSceActiveGiftLoad();
    void callSceActiveGiftLottery(int stageId);
    void callSceActiveGiftStgGo(int stageId);
    void callSceActiveTreasure();
    void callSceActiveTreasureLottery(int grade);
    void callSceActiveRecharge();
    void callSceActiveRechargeGift(int tierId);
    void cornucopiaLoad();
    void cornucopia();
    void getTaoyuanData();
    void callMatchHero(int heroId);

    // ---- Grain escort and horses ----

    void getGrainData();
    void startGrain();
    void blessGrain();
    void refreshCar();
    void callCar(int grade);
    void getCarInfo(std::string_view userId);
    void snatchGrain(std::string_view userId);
    void coolDownGrain();
    void buyGrainBuff();
    void getHorseData();
    /// Steps: 0 one, 10 ten.
    void horseTravel(int steps);
    void horseBuy(Ids pieces);
    void exchangeHorse();
    void exchangeGhost(Ids pieces);

    // ---- Leagues ----

    void createUnion(std::string_view name);
    void getMyUnionInfo();
    void requestUnionJoinInfo(int page);
    void searchUnion(std::string_view key);
    void joinAUnion(int leagueId, bool cancel = false);
    void getAUnionInfo(int leagueId);
    void changeUnionNotice(std::string_view notice);
    /// Kind: 0 silver, 1 ingots.
    void unionDonate(int kind, int amount);
    void getUnionDonateInfo();
    void getUnionDonateRankInfo();
    void dissolveUnion();
    void demiseUnion(std::string_view userId);
    /// Post: 1 member, 2 vice leader.
    void chageUnionMemberTitle(std::string_view userId, int post);
    void quitUnion();
    void unionKickMember(std::string_view userId);
    void getUnionEventInfo();
    void unionApplyList();
    /// Answer: 1 accept, 0 refuse.
    void unionApplyApprove(std::string_view userId, int answer);
    void prestigeRank();
    void unionRank();
    void unionOfficial(bool noWait = false);

    // ---- League city war ----

    void unionWarLoad();
    /// Action: 0 suppress bandits, 1 attack, 2 collect taxes.
    void unionWar(int action, int cityId);
    /// Attribute: 0 life, 1 attack, 2 defence, 3 intelligence.
    void unionBuff(int attribute);
    void unionTD(int cityId);
    /// List: 0 leagues, 1 members.
    void unionWarScoreList(int list);
    void unionExcite();
    /// Log: 0 the war, 1 the spoils.
    void unionWarLog(int log);
    void unionWarBoxList();
    void unionWarBox(std::string_view userId, int count);

    // ---- Rank fight, prestige shop, mail, friends and chat ----

    void getRankList();
    void rankFight(std::string_view userId);
    void getScoreItemList();
    void scoreBuy(int itemId);
    void callSceShopPrestige();
    void callSceBuyPrestige(int rowId, int count);
    void callSceMailList();
    void callSceSendMail(std::string_view userId, std::string_view text);
    void callSceFriendInfo(std::string_view userId);
    void callSceFriendSearch(int level, std::string_view name);
    /// Action: 0 befriend, 1 unfriend, 2 follow an enemy, 3 stop following.
    void callSceAddFriend(std::string_view userId, int action);
    /// Channel: 0 world, 1 league.
    void callSceLoadChat(int channel);
    void callSceChatSend(std::string_view text, int channel);
    /// Nothing during the tutorial.
    void callSceLoginNotice();
    void callSceLoginEmail();

    // ---- Gifts, sharing and feedback ----

    void callSceLoginGift(int kind = 0);
    void getShareData();
    void shareGame();
    void hasEvaluation();
    void sendInviteCode(std::string_view code);
    void sendCdKey(std::string_view key);
    /// By the web server; nobody waits for an answer.
    void sendBug(std::string_view content);

    // Not called by the game.
    void stopBeat();

private:
    WebManager() = default;
    void prepare(Transport& transport);
    void connectStaus();
    void registHideWaiting(protocol::ConstView request);
    /// Brings our copy in line after a refusal.
    void handleErrorPkg(const RequestFailure& failure);

    rt::Clock::Call beat_ = 0;
    bool prepared_ = false;
};
