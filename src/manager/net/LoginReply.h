#pragma once

// What the web server answers before the game begins, and what it is asked with.

#include "manager/net/LoginRoad.h"

/// One game server that the player can choose.
struct ServerEntry {
    /// From 0; players count from 1.
    int fuwuqiId = 0;
    std::string name;
    bool isNew = false;

    /// "4区"
    std::string number() const;
};

/// The list of game servers, and where this edition finds everything else.
struct ServerInfo {
    /// Build number of the newest program.
    int version = 0;
    std::string webURL, appURL;
    std::optional<std::string> markURL;
    std::optional<int> canMark;
    /// An account is known for the name that asked.
    bool isExist = false;
    /// By id; those that can't be read are left out.
    std::map<int, ServerEntry> fuwuqiArray;
    int lastServerId = 0;

    /// None for a failure and for what is no such answer.
    static std::optional<ServerInfo> read(std::string_view reply, const LoginRoad& road);
    /// The server of this id, or the first one; none when there are no servers.
    const ServerEntry* server(int id) const;
    /// From now on the program looks there.
    void use() const;
};

/// What became of a login, registration or binding.
struct AccountReply {
    bool success = false;
    /// The account as the server keeps it, and what it wants to see from now on instead of the password.
    std::string userName, credential;
    /// Why not: the web server's words, or a key of the language file; may be empty.
    std::string message;

    static AccountReply read(std::string_view reply);
};

/// The way into the game that the web server gives out.
struct EnterReply {
    std::string onlyId, server;
    int port = 0;
    std::string uid, secret;
    bool isNewer = false;
    /// A guest's name from now on, or whether the account is bound: see `LoginRoad::namesGuest`.
    std::string last;

    /// None unless host and port are good, and user id and secret there: only testers bring their own.
    static std::optional<EnterReply> read(std::string_view reply);
    /// Why `read` found none, ready to show.
    static std::string fault(std::string_view reply, const LoginRoad& road);
    /// The connection will use it. Testers come as the user of their choice.
    void use() const;
};

/// Whether there was no answer at all, only what the web client says about it.
bool isNetworkFailure(std::string_view reply);

/// What stands for a password on its way to the web server.
std::string passwordDigest(std::string_view password);

/// What proves an id to the older web login.
std::string deviceToken(std::string_view id);

/// What tells the older web login who comes, and how: "start", "quick", "fblogin" or "fbreg".
std::vector<std::pair<std::string, std::string>> wayArgs(const std::string& way, const std::string& openId);

/// The device's hardware address, or an id that it keeps.
std::string deviceId();

/// The stored login's way into the chosen server.
std::vector<std::pair<std::string, std::string>> enterGameArgs(const LoginRoad& road);
