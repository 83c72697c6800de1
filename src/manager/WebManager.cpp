/*
 * Carries requests to the game server through `Transport` and repairs the client's state when one
 * is refused. `setup` connects, and once the connection is active the player's whole state is
 * requested. Requests with `sendRequest` bring up the waiting overlay unless told otherwise, and
 * failures come back through the callbacks given in `prepare`, as an event for the screens or as a
 * fresh load of outdated data.
 */
#include "manager/WebManager.h"

#include <nlohmann/json.hpp>

#include "Tool/Log.h"
#include "app/GameData.h"
#include "manager/WindowManager.h"
#include "manager/handlers/Handlers.h"
#include "net/core.h"
#include "net/gate_challenge.h"
#include "transport/Transport.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

constexpr double heartbeatTime = 18;

/// Refusals that show that the client's state is out of date.
constexpr int opponentUnranked = 5025, opponentBelow = 5026, opponentOutOfReach = 5028, firstOfGates = 8002,
              lastOfGates = 8011, bossFightClosed = 18074;

void report(std::string_view state) {
    nlohmann::json event{{"serverstate", state}};
    // Compared letter by letter, in this spelling; only this state carries the server's address
    // into the log.
    if (state == "startconnet") event.update({{"ip", GameData::server}, {"port", GameData::serverPort}});
    Log::log(event);
}

}  // namespace

WebManager& WebManager::gi() {
    static auto& manager = *new WebManager;
    return manager;
}

void WebManager::setup() {
    Transport& transport = Transport::gi();
    if (transport.isLogin) return transport.reConnect();
    // The flag is set before `prepare` runs, so a later `setup` connects again without registering
    // the handlers twice.
    if (!std::exchange(prepared_, true)) prepare(transport);
    transport.Connect(GameData::server, GameData::serverPort);
}

void WebManager::prepare(Transport& transport) {
    PkgMap registry = ProtocolMgr::GetPkgMap();
    // The handlers must be in the registry before it is moved into the transport on the next
    // statement.
    registerHandler(registry);
    transport.Init(std::move(registry),
                   {
                       .hideWaiting = [] { WindowManager::gi().hideWaiting(); },
                       .unLockStage = [] { WindowManager::gi().unLockStage(); },
                       .addTip = [](std::string_view key) { showTip(key); },
                       .repair = [this](const RequestFailure& failure) { handleErrorPkg(failure); },
                       .failed = [this](const RequestFailure& failure) { tell(REQUEST_FAILED, failure); },
                       .log = report,
                   });
    transport.SetOnActive([this] { connectStaus(); });
}

/// The state travels without the overlay.
void WebManager::connectStaus() {
    initUser();
    // Has to follow `initUser`, whose `sendRequest` has just shown the overlay; the other way
    // round it would stay up.
    WindowManager::gi().hideWaiting();
}

void WebManager::initUser() { sendRequest(SceInit{}); }

void WebManager::sendRequest(ConstView message, bool noWait) {
    // Thrown before the overlay appears, so a message without a packet number leaves no waiting
    // screen behind.
    if (message.info->packetType == 0)
        throw std::logic_error(std::string(message.info->name) + " has no row in packets.tsv");
    if (!noWait) {
        WindowManager::gi().showWaiting();
        registHideWaiting(message);
    }
    Transport::gi().Send(message);
}

void WebManager::registHideWaiting(ConstView request) {
    // Set before the message is sent. There is one such field, so a later request with overlay
    // replaces the type awaited by an earlier one.
    Transport::gi().needHideWaitingSseType = request.info->replyType;
}

// Goes past `sendRequest`, so a beat neither shows the overlay nor changes the awaited reply type.
void WebManager::heartbeat() { Transport::gi().Send(SceHeartBeat{}); }

void WebManager::startBeat() {
    // A `beat_` other than 0 means that the timer runs; a second call must not start another.
    if (!beat_) beat_ = rt::every(*this, heartbeatTime, [this] { heartbeat(); });
}

void WebManager::stopBeat() { rt::Clock::gi().cancel(std::exchange(beat_, 0)); }

/// A refused formation is taken back by whoever hears of its failure, whatever the code.
void WebManager::handleErrorPkg(const RequestFailure& failure) {
    const int code = failure.code;
    if (code == opponentUnranked || code == opponentBelow || code == opponentOutOfReach) return getRankList();
    // Both ends of the range count. A refused `SseBloodInfo` is left out, since asking for it
    // again could be refused again without end.
    if (code >= firstOfGates && code <= lastOfGates && failure.type != SseBloodInfo::packetType)
        return getBloodInfo();
    if (code != bossFightClosed) return;
    // Both bosses are loaded afresh, whichever of them the refusal was about.
    worldBossLoad(0);
    worldBossLoad(1);
}
