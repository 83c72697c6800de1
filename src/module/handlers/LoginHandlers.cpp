/*
 * Handles the server's answer to a login and, if asked to, logs in again over the web. A Judged
 * answer starts the beat and passes its challenge to Transport; the others complete the login
 * there first. LogInAgain then runs relogin, which repeats the last web request, stores the reply
 * in GameData and only after that reconnects.
 */
#include "app/GameData.h"
#include "manager/TextTipManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "net/PkgMap.h"
#include "net/core.h"
#include "runtime/Http.h"
#include "transport/Transport.h"
#include "util/Locales.h"

using namespace protocol;

namespace {

enum Answer { Judged = 0, LogInAgain = 1, Banned = 2 };

std::vector<std::string> fieldsOf(std::string_view text) {
    std::vector<std::string> fields;
    // "a,b" gives two fields, "a," gives "a" and an empty one, and an empty text gives one empty
    // field.
    for (std::size_t end = 0; end != text.npos;
         text.remove_prefix(end == text.npos ? text.size() : end + 1)) {
        end = text.find(',');
        fields.emplace_back(text.substr(0, end));
    }
    return fields;
}

/// Account, host, port, user id and secret; false, and nothing changes, unless all are there.
bool storeLogin(std::string_view reply) {
    const std::vector<std::string> fields = fieldsOf(reply);
    // The size is tested first, for begin() + 5 must exist; fields after the fifth are ignored.
    if (fields.size() < 5 ||
        std::any_of(fields.begin(), fields.begin() + 5, std::mem_fn(&std::string::empty)))
        return false;
    const std::string& digits = fields[2];
    std::uint16_t port = 0;
    const auto [end, fault] = std::from_chars(digits.data(), digits.data() + digits.size(), port);
    // A number above 65535 sets the fault, and "80x" stops before its end, so both are refused, as
    // is port 0.
    if (fault != std::errc() || end != digits.data() + digits.size() || port == 0) return false;

    GameData::onlyId = fields[0];
    GameData::server = fields[1];
    GameData::serverPort = port;
    GameData::uid = fields[3];
    GameData::secret = fields[4];
    return true;
}

/// The login over the web again, as it was made the last time.
rt::Http::Request lastLogin() {
    if (!GameData::loginPostArg.empty())
        return {.url = GameData::loginServer() + GameData::loginPostArg, .post = true};
    return {.url = GameData::getEnterGameURL(), .variables = GameData::enterGameArgs};
}

void relogin() {
    WindowManager::gi().showWaiting();
    rt::Http::Request request = lastLogin();
    request.onEnd = [](const rt::Http::Reply& reply) {
        // On success the overlay stays up while the connection is made again; only a failure
        // lowers it here.
        if (reply.ok() && storeLogin(reply.body)) return Transport::gi().reConnect();
        WindowManager::gi().hideWaiting();
        TextTipManager::gi().addTip(Locales::Get("进入游戏出错"));
    };
    rt::Http::gi().send(WebManager::gi(), std::move(request));
}

void RseUserLoginHandler(const SseAuthState& answer) {
    if (answer.type == Judged) {
        WebManager::gi().startBeat();
        return Transport::gi().OnAuthPass(answer.pass);
    }
    Transport::gi().loginComplete();
    if (answer.type == LogInAgain) return relogin();
    // A type that is none of the three ends here, too, with no tip.
    WindowManager::gi().hideWaiting();
    if (answer.type == Banned) TextTipManager::gi().addTip("被封号! ");
}

}  // namespace

void registerLoginHandlers(PkgMap& replies) { replies.on<SseAuthState>(RseUserLoginHandler); }
