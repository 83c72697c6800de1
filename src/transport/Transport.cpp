#include "transport/Transport.h"

#include "app/Edition.h"
#include "app/GameData.h"
#include "net/codec/Codec.h"
#include "net/core.h"
#include "net/formation.h"
#include "net/tutorial.h"
#include "runtime/Report.h"
#include "runtime/Socket.h"
#include "transport/ErrorCode.h"
#include "transport/PkgHead.h"

using namespace protocol;

namespace {

/// The gateway of one channel wants to know where the line leads.
std::string preamble(const std::string& host, int port) {
    if (Edition::gi().adapter != "yingyongbao") return "";
    return "tgw_l7_forward\r\nHost:" + host + ":" + std::to_string(port) + "\r\n\r\n";
}

/// Stands outside the packets, with a length of its own.
std::string authentication() {
    const std::string text = "a," + GameData::uid + "," + GameData::secret;
    return std::string{static_cast<char>(text.size() >> 8), static_cast<char>(text.size())} + text;
}

/// Nobody waits for an answer to these.
bool isReport(int type) {
    return type == SceHeartBeat::packetType || type == SceGuideStep::packetType ||
           type == ScePlayerGuide::packetType;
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
    if (field->kind == Kind::Record) return 1;  // a fight does not come this way
    return static_cast<int>(numberOf(message, *field));
}

}  // namespace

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
    if (retry) reconnecting_ = true;
    attempt(host, port);
}

void Transport::reConnect() {
    if (GameData::server.empty()) return;  // nobody has logged in yet
    reconnecting_ = true;
    attempt(GameData::server, GameData::serverPort);
}

void Transport::attempt(const std::string& host, int port) {
    const bool lost = drop();
    ip_ = host;
    port_ = port;
    isLogin = false;
    state_ = State::Connecting;
    rt::Clock::gi().cancel(loginTimer_);
    loginTimer_ = rt::after(*this, loginTime, [this] { loginTimedOut(); });
    socket_ = std::make_unique<rt::Socket>(rt::Socket::Events{
        .connected = [this] { connected(); },
        .closed = [this] { closed(); },
        .failed = [this] { broken(); },
        .data = [this](std::string_view bytes) { received(bytes); },
    });
    socket_->connect(ip_, port_, TIMEOUT);
    if (lost) front_.failed({});
}

void Transport::connected() {
    front_.log("connectsuccess");
    socket_->write(preamble(ip_, port_) + authentication());
}

void Transport::OnAuthPass(bool pass) {
    if (isLogin) return;
    isLogin = true;
    if (!pass) return tryLater();
    loginComplete();
    retryTimes_ = 0;
    state_ = State::Authenticated;
    front_.passed();
}

void Transport::loginComplete() {
    rt::Clock::gi().cancel(std::exchange(loginTimer_, 0));
    reconnecting_ = false;
    if (state_ == State::Connecting) state_ = State::Idle;
}

/// Leaves the next attempt to the login timer.
void Transport::tryLater() {
    state_ = State::Idle;
    reconnecting_ = true;
    if (!loginTimer_) loginTimer_ = rt::after(*this, loginTime, [this] { loginTimedOut(); });
}

void Transport::loginTimedOut() {
    loginTimer_ = 0;
    if (++retryTimes_ < attempts) return Connect(ip_, port_, true);
    drop();
    retryTimes_ = 0;
    reconnecting_ = false;
    front_.hideWaiting();
    front_.addTip("报告主公，网络出现问题啦");
    front_.unLockStage();
    front_.log("timeout");
    front_.failed({});
}

// ---- Ending ----

bool Transport::drop() {
    socket_.reset();
    buffer_.clear();
    return std::exchange(state_, State::Idle) == State::Authenticated;
}

void Transport::closed() {
    const bool answered = state_ == State::Idle;
    drop();
    if (answered) return;  // without a welcome; what follows is on its way
    lowerOverlay();
    front_.failed({});
}

void Transport::broken() {
    const bool lost = drop();
    front_.unLockStage();
    // During a retry the login timer makes the next attempt.
    if (!reconnecting_) Connect(ip_, port_, true);
    if (lost) front_.failed({});
}

void Transport::lowerOverlay() {
    front_.hideWaiting();
    front_.unLockStage();
}

// ---- Sending ----

void Transport::Send(ConstView message) {
    const int type = pkgMap_.GetPkgType(message);
    if (!authenticated()) {
        if (type == SceHeartBeat::packetType) return;
        if (!reconnecting_) {
            front_.addTip("网络连接出现问题，请重试");
            reConnect();
        }
        return front_.failed({});
    }
    const std::string body = encode(message);
    std::string packet;
    PkgHead::of(type, body.size()).Write(packet);
    socket_->write(packet + body);
    if (!requestTimer_ && !isReport(type))
        requestTimer_ = rt::after(*this, TIMEOUT, [this] { requestTimeout(); });
}

void Transport::requestTimeout() {
    rt::Clock::gi().cancel(std::exchange(requestTimer_, 0));
    front_.hideWaiting();
    front_.addTip("主公，您的网络出现异常，请到信号良好的地方再次尝试");
    front_.unLockStage();
    front_.failed({});
}

// ---- Receiving ----

void Transport::received(std::string_view bytes) {
    rt::Clock::gi().cancel(std::exchange(requestTimer_, 0));
    buffer_ += bytes;
    // A handler may end or replace the connection; then nothing is left in the buffer.
    while (takePacket()) {
    }
}

bool Transport::takePacket() {
    if (buffer_.size() < PkgHead::size) return false;
    const PkgHead head = PkgHead::Read(buffer_);
    if (!head.valid()) {
        rt::report("a packet with an impossible length: connecting anew");
        reConnect();
        return false;
    }
    if (buffer_.size() < PkgHead::size + head.bodySize()) return false;
    const std::string body = buffer_.substr(PkgHead::size, head.bodySize());
    buffer_.erase(0, PkgHead::size + head.bodySize());
    try {
        handle(head.type, body);
    } catch (const std::exception& error) {
        rt::report("packet " + std::to_string(head.type) + ": " + error.what());
    }
    return true;
}

void Transport::handle(int type, std::string_view body) {
    std::optional<Message> message = pkgMap_.GetPkgByType(type);
    if (!message) return;
    const std::string fault = decode(body, *message);
    if (!fault.empty()) rt::report(fault);
    if (const int code = resultOf(*message)) return refuse({type, code});
    if (type == needHideWaitingSseType) front_.hideWaiting();
    if (fault.empty() || !replacesStore(type)) return dispatch(type, *message);

    if (type != SseUserData::packetType) return front_.failed({type});
    drop();
    tryLater();
    lowerOverlay();
    front_.failed({});
}

void Transport::dispatch(int type, Message& message) {
    if (const PkgMap::Handler handler = pkgMap_.GetPkgHandler(type)) handler(message);
}

void Transport::refuse(const RequestFailure& failure) {
    const std::string_view text = errorText(failure.code);
    if (text.empty())
        rt::report("packet " + std::to_string(failure.type) + ": unknown refusal " +
                   std::to_string(failure.code));
    else
        front_.addTip(text);
    lowerOverlay();
    front_.repair(failure);
    front_.failed(failure);
}
