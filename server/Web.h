#pragma once

#include <deque>

#include "server/Game.h"
#include "server/Http.h"

namespace practice {

/// The web server beside the game server: server list, accounts, entering the game, data files.
/// Accounts live as long as the server, and all lead to the same game; an unknown one that enters with a
/// stored login is taken as it is.
class Web {
public:
    explicit Web(Game& game);

    /// What is answered; nothing to break off without an answer.
    std::optional<WebReply> answer(const WebRequest& request);

    /// Whether this id was given out with this secret.
    bool knows(std::string_view uid, std::string_view secret) const;

    /// Where the game server listens.
    unsigned short gamePort = 0;
    /// Opens every player's game; empty shuts that door.
    std::string masterSecret;
    /// The newest client, as the server list names it.
    int version = 0;
    /// Told when the store reports a payment: the ingots bought. The store calls "pay_qh.card" with the
    /// `amount` in fen.
    std::function<void(int ingots)> onPayment;

    /// The next call of that name gets this text, or no answer at all.
    void script(std::string_view name, std::optional<std::string> text);
    /// The calls that have not come yet for what was scripted for them.
    std::vector<std::string> unanswered() const;
    /// What was asked since the last look at that name.
    std::map<std::string, std::vector<WebRequest>, std::less<>> asked;

private:
    using Answer = std::function<std::string(const WebRequest&)>;
    struct Account {
        std::string digest, credential;
    };

    std::string servers(const WebRequest& request);
    std::string logIn(const WebRequest& request);
    std::string enroll(const WebRequest& request);
    std::string enter(const WebRequest& request);
    std::string oldLogin(const WebRequest& request);
    std::string items() const;

    Game& game_;
    std::map<std::string, Answer, std::less<>> answers_;
    std::map<std::string, std::deque<std::optional<std::string>>, std::less<>> scripts_;
    std::map<std::string, Account, std::less<>> accounts_;
    std::map<std::string, std::string, std::less<>> secrets_;     // by user id
    std::map<std::string, std::string, std::less<>> lastServer_;  // by user name
};

}  // namespace practice
