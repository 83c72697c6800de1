/*
 * Sends bug reports, mail, friend and chat requests, and the two requests made at login. All but
 * the bug report go through sendRequest; that one is an HTTP call of its own to another address.
 */
#include "app/GameData.h"
#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "net/social.h"
#include "runtime/Http.h"

using namespace protocol;

void WebManager::sendBug(std::string_view content) {
    // Goes past sendRequest, so the variables that tell who reports, and from which server, are
    // added here by hand. The manager passes itself as the first argument to the HTTP service.
    rt::Http::gi().send(*this, {.url = GameData::bugServer(),
                                .variables = {{"onlyId", GameData::onlyId},
                                              {"uid", GameData::uid},
                                              {"serverid", GameData::serverId},
                                              {"content", std::string(content)}}});
}

void WebManager::callSceMailList() { sendRequest(SceMailList{}); }

void WebManager::callSceSendMail(std::string_view userId, std::string_view text) {
    sendRequest(SceSendMail{.uid = std::string(userId), .content = text});
}

void WebManager::callSceFriendSearch(int level, std::string_view name) {
    sendRequest(SceFriendSearch{.level = level, .name = name});
}

void WebManager::callSceAddFriend(std::string_view userId, int action) {
    sendRequest(SceAddFriend{.uid = userId, .type = action});
}

void WebManager::callSceLoadChat(int channel) { sendRequest(SceLoadChat{.type = channel}); }

void WebManager::callSceChatSend(std::string_view text, int channel) {
    sendRequest(SceChatSend{.content = text, .type = channel});
}

void WebManager::callSceLoginNotice() {
    // In tutorial mode nothing is sent, so a caller must not count on an answer.
    if (!TutorialManager::gi().tutorialMode) sendRequest(SceLoginNotice{});
}

void WebManager::callSceLoginEmail() { sendRequest(SceLoginEmail{}); }
