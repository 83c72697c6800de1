#include "manager/TutorialManager.h"
#include "manager/WebManager.h"
#include "net/items.h"
#include "net/rank_fight.h"
#include "net/social.h"

using namespace protocol;

void WebManager::getRankList() { sendRequest(SceRankList{}); }
void WebManager::rankFight(std::string_view userId) {
    sendRequest(SceRankFight{.fightid = std::string(userId)});
}
void WebManager::getScoreItemList() { sendRequest(SceScoreItemList{}); }
void WebManager::scoreBuy(int itemId) { sendRequest(SceScoreBuy{.id = itemId}); }
void WebManager::callSceShopPrestige() { sendRequest(SceShopPrestige{}); }

void WebManager::callSceBuyPrestige(int rowId, int count) {
    sendRequest(SceBuyPrestige{.index = rowId, .count = count});
}

void WebManager::callSceMailList() { sendRequest(SceMailList{}); }

void WebManager::callSceSendMail(std::string_view userId, std::string_view text) {
    sendRequest(SceSendMail{.uid = std::string(userId), .content = text});
}

void WebManager::callSceFriendInfo(std::string_view userId) { sendRequest(SceFriendInfo{.uid = userId}); }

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
    if (!TutorialManager::gi().tutorialMode) sendRequest(SceLoginNotice{});
}

void WebManager::callSceLoginEmail() { sendRequest(SceLoginEmail{}); }
