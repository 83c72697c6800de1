#pragma once

#include "net/PkgMap.h"
#include "runtime/Clock.h"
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
        /// The server has accepted the player.
        std::function<void()> passed = [] {};
    };

    static constexpr double TIMEOUT = 15, loginTime = 10;
    static constexpr int attempts = 3;

    static Transport& gi();

    void Init(PkgMap registry, Front front);
    /// Takes the place of a connection or attempt that there may be.
    void Connect(const std::string& host, int port, bool retry = false);
    /// Connects and logs in anew with the server, user id and secret of `GameData`.
    void reConnect();

    /// A message that finds no connection is lost, and a new connection begins.
    void Send(protocol::ConstView message);

    /// The server's answer to the authentication line. A refused player is tried again by the login timer.
    void OnAuthPass(bool pass);
    /// The login phase ends, whatever its outcome.
    void loginComplete();
    /// Nothing came for too long: says so and lets the player go on.
    void requestTimeout();

    /// The line is open and the server has accepted the player.
    bool authenticated() const { return state_ == State::Authenticated; }

    /// The server has answered the login of this connection.
    bool isLogin = false;
    /// The packet type whose arrival lowers the waiting overlay; 0 for none. It stays set afterwards.
    int needHideWaitingSseType = 0;

private:
    enum class State { Idle, Connecting, Authenticated };

    void attempt(const std::string& host, int port);
    /// Ends the connection; true when requests may have been under way.
    bool drop();
    void connected();
    void closed();
    void broken();
    void loginTimedOut();
    void tryLater();
    void lowerOverlay();

    void received(std::string_view bytes);
    bool takePacket();
    void handle(int type, std::string_view body);
    void dispatch(int type, protocol::Message& message);
    void refuse(const RequestFailure& failure);

    PkgMap pkgMap_;
    Front front_;
    std::unique_ptr<rt::Socket> socket_;
    State state_ = State::Idle;
    bool reconnecting_ = false;
    std::string ip_;
    int port_ = 0;
    int retryTimes_ = 0;
    rt::Clock::Call loginTimer_ = 0, requestTimer_ = 0;
    std::string buffer_;  // what has come but is no whole packet yet
};
