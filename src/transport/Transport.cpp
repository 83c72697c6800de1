#include "transport/Transport.h"

#include "Tool/platform/PlatformManager.h"
#include "app/GameData.h"
#include "net/codec/Codec.h"
#include "net/core.h"
#include "net/formation.h"
#include "runtime/Report.h"
#include "runtime/SafetyNet.h"
#include "runtime/Socket.h"
#include "transport/ErrorCode.h"
#include "transport/PkgHead.h"

using namespace protocol;

namespace {

/// The gateway of one channel wants to know where the line leads.
std::string preamble(const std::string& host, int port) {
    if (PlatformManager::getInstance().getPlatName() != PlatformManager::YingYongBao) return "";
    return "tgw_l7_forward\r\nHost:" + host + ":" + std::to_string(port) + "\r\n\r\n";
}

/// Stands outside the packets, with a length of its own.
std::string authentication() {
    const std::string text = "a," + GameData::uid + "," + GameData::secret;
    return std::string{static_cast<char>(text.size() >> 8), static_cast<char>(text.size())} + text;
}

/// Messages that replace a whole store: half of one would lose the other half.
bool replacesStore(int type) {
    return type == SseUserData::packetType || type == SseArrangeUpdate::packetType ||
           type == SseArrangeRole::packetType;
}

/// The code of a refusal; 0 for a success and for messages that cannot refuse.
int resultOf(ConstView message) {
    const FieldInfo* field = message.info->find("result");
    if (!field) return 0;
    if (field->kind == Kind::Record)
        return 1;  // `SseBattleReport` has a record there, and always counts as refused
    return static_cast<int>(numberOf(message, *field));
}

}  // namespace

Transport::Transport() : awaited_(TIMEOUT, [this](int reply, bool overtaken) { late(reply, overtaken); }) {}
Transport::~Transport() = default;

Transport& Transport::gi() {
    static auto& transport = *new Transport;
    return transport;
}

void Transport::Init(PkgMap registry, Front front) {
    pkgMap_ = std::move(registry);
    front_ = std::move(front);
}

// ---- Connecting ----

void Transport::Connect(const std::string& host, int port, bool retry) {
    front_.log("startconnet");
    if (!retry) retryTimes_ = 0;
    reconnecting_ = retry;
    attempt(host, port);
}

void Transport::reConnect() {
    if (GameData::server.empty()) return lowerOverlay();  // nobody has logged in yet
    if (!std::exchange(reconnecting_, true)) retryTimes_ = 0;
    attempt(GameData::server, GameData::serverPort);
}

void Transport::attempt(const std::string& host, int port) {
    const bool lost = authenticated_;
    CloseSocket();
    ip_ = host;
    port_ = port;
    isLogin = false;
    nextAttempt_ = nullptr;
    startLoginTimer();
    socket_ = std::make_unique<rt::Socket>(rt::Socket::Events{
        .connected = [this] { connected(); },
        .closed = [this] { closed(); },
        .failed = [this] { retry(); },
        .data = [this](std::string_view bytes) { SocketDataHandler(bytes); },
    });
    socket_->connect(ip_, port_, TIMEOUT);
    if (lost) front_.failed({});
}

void Transport::connected() {
    front_.log("connectsuccess");
    socket_->write(preamble(ip_, port_) + authentication());
}

void Transport::OnAuthPass(bool pass) {
    if (std::exchange(isLogin, true)) return;
    if (!pass) return retry();
    loginComplete();
    authenticated_ = true;
    onActive_();
}

void Transport::loginComplete() {
    rt::Clock::gi().cancel(std::exchange(loginTimer_, 0));
    reconnecting_ = false;
}

// ---- Failing ----

void Transport::retry() {
    attemptFailed([this] { Connect(ip_, port_, true); });
}

void Transport::attemptFailed(std::function<void()> next) {
    const bool lost = authenticated_;
    CloseSocket();
    if (++retryTimes_ >= attempts) return giveUp();

    reconnecting_ = true;
    nextAttempt_ = std::move(next);
    // A server that fails right after each login state is not hurried either.
    const double now = rt::Clock::gi().now();
    if (retryTimes_ == 1 && now >= calmUntil_) {
        calmUntil_ = now + loginTime;
        startNextAttempt();
    } else if (!loginTimer_) {
        startLoginTimer();
    }
    front_.unLockStage();
    if (lost) front_.failed({});
}

void Transport::startNextAttempt() {
    rt::Clock::gi().cancel(std::exchange(loginTimer_, 0));
    if (const auto next = std::exchange(nextAttempt_, nullptr)) next();
}

void Transport::startLoginTimer() {
    rt::Clock::gi().cancel(loginTimer_);
    loginTimer_ = rt::after(*this, loginTime, [this] { loginTimedOut(); });
}

/// Either an attempt waits for this moment, or the one under way has had its time.
void Transport::loginTimedOut() {
    if (nextAttempt_) return startNextAttempt();
    retry();
    if (nextAttempt_) startNextAttempt();
}

void Transport::giveUp() {
    loginComplete();
    retryTimes_ = 0;
    lowerOverlay();
    front_.addTip("报告主公，网络出现问题啦");
    front_.log("timeout");
    front_.failed({});
}

// ---- Ending ----

void Transport::CloseSocket() {
    socket_.reset();
    buffer_.clear();
    awaited_.clear();
    authenticated_ = false;
}

/// The next request connects again; an attempt under way is left to its login timer.
void Transport::closed() {
    CloseSocket();
    lowerOverlay();
    front_.failed({});
}

void Transport::lowerOverlay() {
    front_.hideWaiting();
    front_.unLockStage();
}

// ---- Sending ----

void Transport::Send(ConstView message) {
    const int type = pkgMap_.GetPkgType(message);
    if (!authenticated_) {
        if (type == SceHeartBeat::packetType) return;
        if (!reconnecting_) {
            front_.addTip("网络连接出现问题，请重试");
            reConnect();
        }
        rt::after(*this, 0, [this] { front_.failed({}); });
        return;
    }
    if (const int reply = message.info->replyType) awaited_.expect(reply);
    const std::string body = encode(message);
    std::string packet;
    PkgHead::of(type, body.size()).Write(packet);
    socket_->write(packet + body);
}

void Transport::late(int reply, bool overtaken) {
    // The server has passed over a request that keeps nobody waiting: no reason to alarm the player.
    const bool harmless = overtaken && reply != needHideWaitingSseType && reply != SseUserData::packetType;
    harmless ? front_.failed({reply}) : requestTimeout();
}

void Transport::requestTimeout() {
    awaited_.clear();
    lowerOverlay();
    front_.addTip("主公，您的网络出现异常，请到信号良好的地方再次尝试");
    front_.failed({});
}

// ---- Receiving ----

void Transport::SocketDataHandler(std::string_view bytes) {
    buffer_ += bytes;
    // A handler may end or replace the connection; then nothing is left in the buffer.
    while (takePacket()) {
    }
    if (buffer_.size() >= PkgHead::size) awaited_.arriving(PkgHead::Read(buffer_).type);
}

bool Transport::takePacket() {
    if (buffer_.size() < PkgHead::size) return false;
    const PkgHead head = PkgHead::Read(buffer_);
    if (!head.valid()) {
        rt::report("a packet with an impossible length");
        retry();
        return false;
    }
    if (buffer_.size() < PkgHead::size + head.bodySize()) return false;
    const std::string body = buffer_.substr(PkgHead::size, head.bodySize());
    buffer_.erase(0, PkgHead::size + head.bodySize());
    handle(head.type, body);
    return true;
}

void Transport::handle(int type, std::string_view body) {
    const PkgMap::Pkg message = pkgMap_.GetPkgByType(type);
    if (!message) return;
    const std::string fault = decode(body, *message);
    if (!fault.empty()) rt::report(fault);
    ClonePkg(*message);
    awaited_.arrived(type);
    if (const int code = resultOf(*message)) return refuse({type, code});
    if (type == needHideWaitingSseType) front_.hideWaiting();

    const bool applied = (fault.empty() || !replacesStore(type)) && dispatch(type, *message);
    if (type != SseUserData::packetType) {
        if (!applied) front_.failed({type});
    } else if (applied) {
        retryTimes_ = 0;
    } else {
        retry();
    }
}

/// False when the handler has thrown.
bool Transport::dispatch(int type, Message& message) {
    const PkgMap::Handler handler = pkgMap_.GetPkgHandler(type);
    return !handler || rt::SafetyNet::run([&] { handler(message); });
}

void Transport::refuse(const RequestFailure& failure) {
    const std::string_view text = ErrorCode(failure.code);
    if (text.empty())
        rt::report("packet " + std::to_string(failure.type) + ": unknown refusal " +
                   std::to_string(failure.code));
    else
        front_.addTip(text);
    lowerOverlay();
    front_.repair(failure);
    front_.failed(failure);
}
