#pragma once

#include "net/PkgMap.h"
#include "runtime/Clock.h"
#include "transport/AwaitedReplies.h"
#include "transport/RequestFailure.h"

namespace rt {
class Socket;
}

/// The one connection to the game server: its life, its framing, and the way from a packet to its handler.
class Transport : public rt::Owner {
public:
    /// What the connection does to the rest of the program.
    struct Front {
        std::function<void()> hideWaiting = [] {}, unLockStage = [] {};
        std::function<void(std::string_view key)> addTip = [](std::string_view) {};
        /// Brings the client's copy in line again after a refusal.
        std::function<void(const RequestFailure&)> repair = [](const RequestFailure&) {};
        std::function<void(const RequestFailure&)> failed = [](const RequestFailure&) {};
        /// A milestone for the operators.
        std::function<void(std::string_view state)> log = [](std::string_view) {};
    };

    static constexpr double TIMEOUT = 15, loginTime = 10;
    static constexpr int attempts = 3;

    static Transport& gi();

    void Init(PkgMap registry, Front front);
    /// Called whenever the server has accepted the player.
    void SetOnActive(std::function<void()> onActive) { onActive_ = std::move(onActive); }

    /// Takes the place of a connection or attempt that there may be.
    void Connect(const std::string& host, int port, bool retry = false);
    /// Connects and logs in anew with the server, user id and secret of `GameData`.
    void reConnect();
    /// Ends the connection, and the wait for all replies.
    void CloseSocket();

    /// A message that finds no connection is lost, and a new connection begins. Its failure is told on a
    /// later frame, never inside this call.
    void Send(protocol::ConstView message);

    /// The server's answer to the authentication line.
    void OnAuthPass(bool pass);
    /// The login phase ends, whatever its outcome, and no further attempt follows.
    void loginComplete();
    /// Where every failed connection ends. The first failure is followed by `next` at once, the second by the
    /// login timer, and the third gives up; the count starts anew when a login state has been applied.
    void attemptFailed(std::function<void()> next);

    // The registry's, for whoever has only the transport. Not called by the game.
    template <class M, class F>
    void RegisterHandler(F handler) {
        pkgMap_.on<M>(std::move(handler));
    }
    PkgMap::Pkg GetPkg(const PkgMap::Class& pkg) const { return pkgMap_.GetPkg(pkg); }
    void ClonePkg(protocol::ConstView message) { pkgMap_.ClonePkg(message); }

    /// The login is on its way, or the next attempt waits for its time.
    bool loggingIn() const { return loginTimer_ != 0; }
    /// A request has gone out whose reply, of this packet type, may still come.
    bool awaits(int reply) const { return awaited_.awaits(reply); }
    /// The server has answered that request with something else.
    void settled(int reply) { awaited_.arrived(reply); }

    /// The server has answered the login of this connection.
    bool isLogin = false;
    /// The packet type whose arrival lowers the waiting overlay; 0 for none. It stays set afterwards.
    int needHideWaitingSseType = 0;

private:
    Transport();
    ~Transport();

    void attempt(const std::string& host, int port);
    void connected();
    void closed();
    /// The attempt has failed, and the next one goes to the same address.
    void retry();
    void startNextAttempt();
    void startLoginTimer();
    void loginTimedOut();
    void giveUp();

    void late(int reply, bool overtaken);
    void requestTimeout();
    void lowerOverlay();

    void SocketDataHandler(std::string_view bytes);
    bool takePacket();
    void handle(int type, std::string_view body);
    bool dispatch(int type, protocol::Message& message);
    void refuse(const RequestFailure& failure);

    PkgMap pkgMap_;
    Front front_;
    std::function<void()> onActive_ = [] {};
    std::unique_ptr<rt::Socket> socket_;
    std::string buffer_;  // what has come but is no whole packet yet
    AwaitedReplies awaited_;
    bool authenticated_ = false, reconnecting_ = false;
    std::string ip_;
    int port_ = 0;

    int retryTimes_ = 0;
    /// Waits for the login timer.
    std::function<void()> nextAttempt_;
    /// Until then no attempt goes at once.
    double calmUntil_ = 0;
    rt::Clock::Call loginTimer_ = 0;
};
