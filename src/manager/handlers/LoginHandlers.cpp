/*
 * Handles the server's verdict on a login over the game connection. A judged login goes on to
 * Transport, a stale one is made again over the web and then reconnected, and other answers leave
 * the player outside. Transport holds the state of the connection, while GameData holds what is
 * needed to repeat the web login.
 */
#include "app/GameData.h"
#include "manager/TextTipManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "manager/net/LoginReply.h"
#include "net/PkgMap.h"
#include "net/core.h"
#include "runtime/Http.h"
#include "transport/Transport.h"
#include "util/showTip.h"

using namespace protocol;

namespace {

// Values of the answer's type field; they must stay equal to the numbers the server sends.
enum Answer { Judged = 0, LogInAgain = 1, Banned = 2 };

/// The login over the web again, as it was made the last time.
rt::Http::Request lastLogin() {
    // A stored post argument means the last login was a post, so it is repeated as one; otherwise
    // the entry address is asked with variables built for this edition.
    if (!GameData::loginPostArg.empty())
        return {.url = GameData::loginServer() + GameData::loginPostArg, .post = true};
    return {.url = GameData::getEnterGameURL(), .variables = enterGameArgs(LoginRoad::ofEdition())};
}

/// The player stays outside, and nothing tries again by itself.
void turnAway() {
    Transport::gi().loginComplete();
    WindowManager::gi().hideWaiting();
    WebManager::gi().tell(WebManager::REQUEST_FAILED, RequestFailure{});
}

void relogin() {
    WindowManager::gi().showWaiting();
    rt::Http::Request request = lastLogin();
    request.onEnd = [](const rt::Http::Reply& reply) {
        if (const auto entry = EnterReply::read(reply.ok() ? reply.body : "")) {
            // The new entry must be in use before reConnect, or the connection would be tried with
            // the old one. The return keeps a success from falling into turnAway.
            entry->use();
            return Transport::gi().reConnect();
        }
        turnAway();
        showTip("进入游戏出错");
    };
    rt::Http::gi().send(WebManager::gi(), std::move(request));
}

void RseUserLoginHandler(const SseAuthState& answer) {
    if (answer.type == Judged) {
        WebManager::gi().startBeat();
        // Judged does not yet mean accepted: the pass value goes along, and Transport acts on it.
        return Transport::gi().OnAuthPass(answer.pass);
    }
    // relogin is handed over as a callback, not called here, so Transport decides when it runs.
    if (answer.type == LogInAgain) return Transport::gi().attemptFailed(relogin);
    // Unknown types end here as well as bans, but only a ban gets its own tip.
    turnAway();
    if (answer.type == Banned) TextTipManager::gi().addTip("被封号! ");
}

}  // namespace

void registerLoginHandlers(PkgMap& replies) { replies.on<SseAuthState>(RseUserLoginHandler); }
