/*
 * Answers the web calls of a game client: accounts, server list, entry into the game, payment,
 * store items and files. For each call answer tries the scripted replies first, then the handlers
 * in answers_, then the asset files, and ends with 404. Logging in gives an account a fresh
 * credential, and entering gives the player's id a secret, which the game server checks through
 * knows when the client greets it.
 */
#include "server/Web.h"

#include <openssl/evp.h>

#include <nlohmann/json.hpp>
#include <random>

#include "server/AssetPackage.h"

namespace practice {
namespace {

using nlohmann::json;

constexpr size_t mostRemembered = 500;
constexpr std::string_view guestWay = "quickStart";

/// What the store sells.
struct Tier {
    // A payment names a hundred times this price; the bonus comes on top of the ingots.
    int price, ingots, bonus;
};
constexpr Tier tiers[] = {{6, 60, 6},     {18, 180, 20},    {30, 300, 40},
                          {68, 680, 100}, {198, 1980, 300}, {448, 4480, 700}};

// An amount of 600 matches the price 6 and gives 60 + 6 = 66. One that fits no tier, such as 1000,
// gives a tenth, 100, and text without a number gives 0.
int ingotsFor(std::string_view fen) {
    int amount = 0;
    std::from_chars(fen.data(), fen.data() + fen.size(), amount);
    for (const Tier& tier : tiers)
        if (tier.price * 100 == amount) return tier.ingots + tier.bonus;
    return std::clamp(amount / 10, 0, 100000);
}

// SHA-256 as 64 hex digits, the high half of each byte first.
std::string digest(std::string_view text) {
    unsigned char bytes[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(text.data(), text.size(), bytes, &size, EVP_sha256(), nullptr);
    std::string hex;
    for (unsigned i = 0; i < size; i++) {
        hex += "0123456789abcdef"[bytes[i] >> 4];
        hex += "0123456789abcdef"[bytes[i] & 15];
    }
    return hex;
}

/// A guest's first name is that of his device; he comes back under the one that he gets here.
std::string guestName(std::string_view name) {
    // A name that was made here comes back unchanged, so applying this twice is harmless.
    if (name.starts_with("guest")) return std::string(name);
    // 15 hex digits are 60 bits and fit the integer. The remainder has at most 8 digits and is
    // padded to 8: 4711 gives "guest00004711".
    const uint64_t number = std::stoull(digest(name).substr(0, 15), nullptr, 16) % 100000000;
    const std::string digits = std::to_string(number);
    return "guest" + std::string(8 - digits.size(), '0') + digits;
}

// Consists of hex digits only, so it never holds the comma that separates fields in the entry
// reply and in the greeting.
std::string newSecret() {
    std::random_device random;
    return digest(std::to_string(random()) + "-" + std::to_string(random())).substr(0, 15);
}

std::string refusal(std::string_view message) { return json{{"flag", "fail"}, {"msg", message}}.dump(); }

}  // namespace

Web::Web(Game& game) : game_(game) {
    // Wraps a member function so that it can stand in the map beside plain lambdas. The handlers
    // keep this pointer, so the object must stay where it is.
    const auto as = [this](auto member) {
        return [this, member](const WebRequest& request) { return (this->*member)(request); };
    };
    const auto done = [](const WebRequest&) { return std::string("ok"); };
    answers_ = {
        {"getServerInfo.card", as(&Web::servers)},
        {"loginGame.card", as(&Web::logIn)},
        {"registGame.card", as(&Web::enroll)},
        {"bindAccount.card", as(&Web::enroll)},
        {"getInGame.card", as(&Web::enter)},
        {"login_server.card", as(&Web::oldLogin)},
        {"user_complain.card", done},
        {"statLog.card", done},
        {"pushToken.card", done},
    };
    answers_["regist.card"] = [this](const WebRequest& request) {
        // An existing account is left untouched; the flag tells whether the name was free.
        const auto [account, made] = accounts_.try_emplace(std::string(request.value("name")));
        if (made) account->second.digest = digest(request.value("pass"));
        return std::string(made ? "ok" : "用户名重复");
    };
    answers_["pay_qh.card"] = [this](const WebRequest& request) {
        // The callback is set from outside after construction and may be empty. The client hears
        // the same either way.
        if (onPayment) onPayment(ingotsFor(request.value("amount")));
        return std::string("ok");
    };
    answers_["assets/assets.zip"] = [](const WebRequest&) { return assetPackage(); };
    answers_["payItems.xml"] = answers_["mycardItem.xml"] = [this](const WebRequest&) { return items(); };
}

std::optional<WebReply> Web::answer(const WebRequest& request) {
    // Only calls that have a handler are remembered, not the reading of files. At 500 the list is
    // emptied and starts again with this call.
    if (answers_.contains(request.name)) {
        auto& calls = asked[request.name];
        if (calls.size() == mostRemembered) calls.clear();
        calls.push_back(request);
    }
    if (const auto script = scripts_.find(request.name);
        script != scripts_.end() && !script->second.empty()) {
        // Moved out before the pop destroys it. A script without text makes the whole answer
        // empty, which the caller takes as the order to break off.
        const std::optional<std::string> text = std::move(script->second.front());
        script->second.pop_front();
        return text ? std::optional(WebReply{200, *text}) : std::nullopt;
    }
    if (const auto answer = answers_.find(request.name); answer != answers_.end())
        return WebReply{200, answer->second(request)};
    if (auto file = game_.tables.file(request.name)) return WebReply{200, std::move(*file)};
    return WebReply{404, ""};
}

bool Web::knows(std::string_view uid, std::string_view secret) const {
    // An empty master secret switches this path off; without the first test an empty secret would
    // match it.
    if (!masterSecret.empty() && secret == masterSecret) return true;
    const auto entry = secrets_.find(uid);
    return entry != secrets_.end() && entry->second == secret;
}

void Web::script(std::string_view name, std::optional<std::string> text) {
    scripts_[std::string(name)].push_back(std::move(text));
}

std::vector<std::string> Web::unanswered() const {
    std::vector<std::string> names;
    for (const auto& [name, waiting] : scripts_)
        if (!waiting.empty()) names.push_back(name);
    return names;
}

std::string Web::servers(const WebRequest& request) {
    // Filled by enter. A name that never entered gets server 3.
    const auto last = lastServer_.find(request.value("userName"));
    return json{
        {"version", version},
        {"weburl", request.base},
        {"appurl", request.base + "download"},
        {"canMark", 1},
        {"server", "0:桃园结义:1:0,1:官渡鏖兵:1:0,2:赤壁东风:1:0,3:隆中对策:3:1,"},
        {"lastServerId", last == lastServer_.end() ? "3" : last->second},
    }
        .dump();
}

std::string Web::logIn(const WebRequest& request) {
    const std::string name(request.value("userName"));
    const auto known = accounts_.find(name);
    if (known == accounts_.end()) return refusal("帐号不存在，请先注册");
    if (known->second.digest != digest(request.value("passWord"))) return refusal("密码错误");
    // Each login replaces the credential, so an earlier one no longer fits. The client gets it in
    // the passWord field and shows it to enter as pass.
    known->second.credential = newSecret();
    return json{{"flag", "success"}, {"userName", name}, {"passWord", known->second.credential}}.dump();
}

std::string Web::enroll(const WebRequest& request) {
    const std::string name(request.value("userName"));
    if (name.empty()) return refusal("名字不能为空");
    const auto [account, made] = accounts_.try_emplace(name);
    if (!made) return refusal("用户名重复");
    account->second.digest = digest(request.value("passWord"));
    // The request carries the same name and password fields that a login reads, so a new account
    // is logged in at once and gets that reply.
    return logIn(request);
}

std::string Web::enter(const WebRequest& request) {
    const std::string name(request.value("userName"));
    if (name.empty()) return "进入游戏出错";
    const auto known = accounts_.find(name);
    if (request.value("way") == "account" && known != accounts_.end() &&
        known->second.credential != request.value("pass"))
        return "密码错误";
    // The host goes back to the client as the address of the game server. It is empty when the
    // Host header was missing or no host name.
    if (request.host.empty()) return "进入游戏出错";

    const std::string uid = game_.player.id, secret = newSecret();
    const bool guest = request.value("way") == guestWay;
    // One secret for each id: entering again makes the former one useless.
    secrets_[uid] = secret;
    // A guest is stored under the name that he gets in the reply, because he asks for the server
    // list under that name next time.
    lastServer_[guest ? guestName(name) : name] = request.value("serverId");
    std::string reply = uid;
    // For id 42 the reply reads like "42,localhost,9000,42,secret,0,1"; for a guest his name
    // stands in the last place.
    for (const std::string& field : {request.host, std::to_string(gamePort), uid, secret, std::string("0"),
                                     guest ? guestName(name) : std::string("1")})
        reply += "," + field;
    return reply;
}

// One call with several uses, told apart by the way and by which fields are filled. It translates
// its own field names and leaves the work to servers and enter.
std::string Web::oldLogin(const WebRequest& request) {
    const std::string_view way = request.value("way");
    const std::string name(request.value("openid"));
    if (way == "start") return servers(request);
    // Here the account is made without a password digest; a name that is already known changes
    // nothing.
    if (way == "fbreg") return accounts_.try_emplace(name).second ? "success" : "exist";

    // No server chosen yet but a platform named: the client wants the list and not the entry.
    const bool list = request.value("serverid").empty() && !request.value("platcode").empty();
    // A stored login from before this server's start.
    if (list && request.value("source") == "regist" && name.find('@') != name.npos)
        accounts_.try_emplace(name, Account{digest(request.value("token")), {}});
    // Looked up only after the step above, which may just have added the account.
    const auto known = accounts_.find(name);
    if (request.value("source") == "regist") {
        if (known == accounts_.end()) return "error no registed user";
        if (known->second.digest != digest(request.value("token"))) return "密码错误";
    }
    if (list) return servers(request);
    WebRequest entry = request;
    // Only these two fields go on. Without a way, enter treats nobody as a guest and ends its
    // reply with ",1", which the last step relies on.
    entry.values = {{"userName", name}, {"serverId", std::string(request.value("serverid"))}};
    std::string reply = enter(entry);
    // Its last field tells whether the player has more than this device.
    const bool bound = known != accounts_.end() || way == "fblogin";
    // Error texts do not end in ",1" and so pass through unchanged.
    if (!bound && reply.ends_with(",1")) reply.back() = '0';
    return reply;
}

std::string Web::items() const {
    std::string text = "<?xml version=\"1.0\" encoding=\"utf-8\"?>\n<items platName=\"practice\">\n";
    for (const Tier& tier : tiers) {
        const std::string price = std::to_string(tier.price), base = std::to_string(tier.ingots);
        text += "  <item productName=\"" + base + "元宝\" salePrice=\"" + price + "\" itemId=\"cash" + price +
                "\" discount=\"0\" flag=\"0\" line1=\"" + base + "\" line2=\"" + std::to_string(tier.bonus) +
                "\" line3=\"" + std::to_string(tier.ingots + tier.bonus) + "\"/>\n";
    }
    return text + "</items>\n";
}

}  // namespace practice
