#include "manager/WebManager.h"

#include <nlohmann/json.hpp>

#include "Tool/Log.h"
#include "app/GameData.h"
#include "manager/WindowManager.h"
#include "manager/handlers/Handlers.h"
#include "module/HeroData.h"
#include "net/activities.h"
#include "net/campaign.h"
#include "net/core.h"
#include "net/dungeons.h"
#include "net/formation.h"
#include "net/gate_challenge.h"
#include "net/items.h"
#include "net/league.h"
#include "net/league_war.h"
#include "net/payment.h"
#include "net/social.h"
#include "net/tutorial.h"
#include "net/world_boss.h"
#include "transport/Transport.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

constexpr double heartbeatTime = 18;

void report(std::string_view state) {
    nlohmann::json event{{"serverstate", state}};
    if (state == "startconnet") event.update({{"ip", GameData::server}, {"port", GameData::serverPort}});
    Log::log(event);
}

/// The league's answers, and these few, lower the overlay themselves.
bool handlerLowersOverlay(int request) {
    return (request >= SceLeagueApply::packetType && request <= SceOffice::packetType) ||
           (request >= SceLeagueWar::packetType && request <= SceLeagueWarBoxList::packetType) ||
           request == SceActiveWorldBossRank::packetType || request == SceEquipStrengthUp::packetType ||
           request == SceActiveGiftStgGo::packetType;
}

/// The type of the reply whose arrival lowers the overlay; 0 for none. Most have the request's name.
int expectedReply(const MessageInfo& request) {
    static const std::unordered_map<int, int> others = {
        {SceInit::packetType, SseUserData::packetType},
        {SceNewSelectRole::packetType, SseArrangeUpdate::packetType},
        {SceLoadChat::packetType, SseChatUpdate::packetType},
        {SceBossLoad::packetType, SseBossData::packetType},
        {SceBossRankLoad::packetType, SseBossRank::packetType},
        {SceDungeonLoad::packetType, SseDungeonData::packetType},
        {SceCDKey::packetType, SseCDkey::packetType},
    };
    if (handlerLowersOverlay(request.packetType)) return 0;
    if (const auto other = others.find(request.packetType); other != others.end()) return other->second;
    const MessageInfo* reply = findMessage("Sse" + std::string(request.name.substr(3)));
    return reply ? reply->packetType : 0;
}

}  // namespace

WebManager& WebManager::gi() {
    static auto& manager = *new WebManager;
    return manager;
}

void WebManager::setup() {
    Transport& transport = Transport::gi();
    if (transport.isLogin) return transport.reConnect();
    if (!std::exchange(prepared_, true)) prepare(transport);
    transport.Connect(GameData::server, GameData::serverPort);
}

void WebManager::prepare(Transport& transport) {
    PkgMap registry = ProtocolMgr::GetPkgMap();
    registerHandlers(registry);
    transport.Init(std::move(registry),
                   {
                       .hideWaiting = [] { WindowManager::gi().hideWaiting(); },
                       .unLockStage = [] { WindowManager::gi().unLockStage(); },
                       .addTip = [](std::string_view key) { showTip(key); },
                       .repair = [this](const RequestFailure& failure) { handleErrorPkg(failure); },
                       .failed = [this](const RequestFailure& failure) { tell(REQUEST_FAILED, failure); },
                       .log = report,
                       .passed =
                           [this] {
                               initUser();
                               WindowManager::gi().hideWaiting();
                           },
                   });
}

void WebManager::initUser() { sendRequest(SceInit{}); }

void WebManager::sendRequest(ConstView message, bool noWait) {
    if (!noWait) {
        WindowManager::gi().showWaiting();
        limitWaiting();
        Transport::gi().needHideWaitingSseType = expectedReply(*message.info);
    }
    Transport::gi().Send(message);
}

/// The overlay takes all taps: once up for a request it must come down, even when no reply ever lowers it.
void WebManager::limitWaiting() {
    const int turn = WindowManager::gi().waitingTurn();
    if (turn == limitedTurn_) return;
    limitedTurn_ = turn;
    rt::Clock::gi().cancel(waitingLimit_);
    waitingLimit_ = rt::after(*this, Transport::TIMEOUT, [turn] {
        const WindowManager& windows = WindowManager::gi();
        if (windows.waiting() && windows.waitingTurn() == turn) Transport::gi().requestTimeout();
    });
}

void WebManager::heartbeat() { Transport::gi().Send(SceHeartBeat{}); }

void WebManager::startBeat() {
    if (!beat_) beat_ = rt::every(*this, heartbeatTime, [this] { heartbeat(); });
}

void WebManager::handleErrorPkg(const RequestFailure& failure) {
    const int code = failure.code;
    if (code == 2010 || code == 2011 || code == 2014) return HeroData::gi().resumeArrage();
    if (code == 5025 || code == 5026 || code == 5028) return getRankList();
    if (code >= 8002 && code <= 8011 && failure.type != SseBloodInfo::packetType) return getBloodInfo();
    if (code != 18074) return;
    worldBossLoad(0);
    worldBossLoad(1);
}
