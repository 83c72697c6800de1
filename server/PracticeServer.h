#pragma once

#include "server/Game.h"

namespace practice {

class Network;

/// The peer for local play and for tests: web server and game server of one player, in one event loop.
class PracticeServer {
public:
    struct Options {
        /// 0 takes free ports.
        unsigned short webPort = 0, gamePort = 0;
        /// Serves other machines as well.
        bool everywhere = false;
        /// Prints the name of every request.
        bool log = false;
    };

    explicit PracticeServer(const Options& options);
    PracticeServer() : PracticeServer(Options()) {}
    ~PracticeServer();

    /// Where clients find the web server, with a slash at its end.
    std::string address() const;

    /// Handles what has arrived; true when there was something.
    bool poll();
    /// Sleeps until something arrives, at most so long, and handles it.
    void wait(double seconds);

    Game& game();
    class Web& web();

    // ---- What stories script ----

    /// The next request of that type gets this answer; several wait in line.
    void answer(const MessageInfo& request, Message reply);
    void refuse(const MessageInfo& request, int code);
    void silence(const MessageInfo& request);
    /// The same for the line with which a client greets the game server.
    void answerLogin(Message reply);
    void silenceLogin();
    /// The requests and web calls that have not come yet for what was scripted for them.
    std::vector<std::string> unanswered() const;
    /// The oldest request with these fields that came since the last such question about its type; it and all
    /// before it are forgotten.
    bool received(const MessageInfo& request, std::string_view fields);
    /// All requests of that type since then, as text.
    std::vector<std::string> waiting(const MessageInfo& request) const;

    /// Closes the client's line.
    void cut();
    /// Sends in pieces of so many bytes; 0 sends whole packets again.
    void cutEvery(size_t bytes);
    void goDown();
    void comeUp();

private:
    void answer(int type, Message reply);

    struct State;
    std::unique_ptr<State> state_;
};

}  // namespace practice
