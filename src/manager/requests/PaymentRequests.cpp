/*
 * Sends requests for login gifts, sharing, the evaluation mark, invite codes and gift keys. Codes
 * and keys are copied into the message just as they were given, without trimming or checking.
 */
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "net/payment.h"

using namespace protocol;

void WebManager::callSceLoginGift(int kind) { sendRequest(SceLoginGift{.type = kind}); }

void WebManager::getShareData() { sendRequest(SceShareList{}); }

void WebManager::shareGame() { sendRequest(SceShare{}); }

void WebManager::hasEvaluation() {
    sendRequest(SceIsMark{});
    // Has to come after sendRequest; before it, there would be no waiting sign of this request to
    // hide.
    WindowManager::gi().hideWaiting();  // nothing answers it
}

void WebManager::sendInviteCode(std::string_view code) {
    sendRequest(SceInviteCode{.invitecode = std::string(code)});
}

void WebManager::sendCdKey(std::string_view key) { sendRequest(SceCDKey{.cdkey = std::string(key)}); }
