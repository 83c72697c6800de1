#include "manager/WindowManager.h"
#include "module/Face.h"
#include "module/FriendsData.h"
#include "module/MailsData.h"
#include "module/MessageData.h"
#include "net/PkgMap.h"
#include "net/core.h"
#include "net/social.h"
#include "util/Locales.h"
#include "window/payment/LoginGiftWindow.h"

using namespace protocol;

namespace {

void SseAddFriendHandler(const SseAddFriend& reply) {
    FriendsData& friends = FriendsData::gi();
    const std::string uid = reply.uid;
    switch (reply.type) {
        case FriendsData::BEFRIEND:
            return friends.addFriend(uid, reply.name, reply.level);
        case FriendsData::UNFRIEND:
            return friends.delFriend(uid);
        case FriendsData::FOLLOW:
            return friends.addAttention(uid);
        case FriendsData::UNFOLLOW:
            return friends.delAttention(uid);
        default:
            return;
    }
}

void SseMailListHandler(const SseMailList& reply) {
    MailsData::Mails mails;
    for (const MailData& mail : reply.mail) {
        MailVo& letter = mails.emplace_back();
        letter.type = mail.type;
        letter.uid = mail.uid;
        letter.name = mail.name;
        letter.content = mail.content;
        letter.time = mail.time;
    }
    MailsData::gi().addMail(std::move(mails));
}

void SseLoginEmailHandler(const SseLoginEmail& reply) {
    MailsData::Mails mails;
    for (const LoginNotice& notice : reply.email) {
        MailVo& letter = mails.emplace_back();
        letter.type = MailVo::SYSTEM_LETTER;
        letter.name = Locales::Get("系统");
        letter.content = notice.content;
        letter.title = notice.title;
        letter.flag = notice.flag;
        for (const LoginMailItem& item : notice.item) letter.items.push_back({item.id, item.count});
    }
    MailsData::gi().addMail(std::move(mails));
}

/// Closing the day's cards asks again, so the notices come once, after the gift.
void SseLoginNoticeHandler(const SseLoginNotice& reply) {
    if (!WindowManager::gi().find<LoginGiftWindow>()) Face::gi().notices(reply.notice);
}

}  // namespace

void registerSocialHandlers(PkgMap& replies) {
    replies.on<SseFriendSearch>(
        [](SseFriendSearch& reply) { FriendsData::gi().searchFriend(std::move(reply.friend_)); });
    replies.on<SseAddFriend>(SseAddFriendHandler);
    replies.on<SseTips>([](const SseTips& reply) { MessageData::gi().setTips(reply.tips); });
    replies.on<SseBroadCast>([](const SseBroadCast& news) { MessageData::gi().addWorldNotice(news); });
    replies.on<SseLoginNotice>(SseLoginNoticeHandler);
    replies.on<SseMailList>(SseMailListHandler);
    replies.on<SseLoginEmail>(SseLoginEmailHandler);
    replies.on<SseChatUpdate>(
        [](SseChatUpdate& reply) { MessageData::gi().setData(std::move(reply.chatcontent), reply.type); });
    replies.on<SseChatSend>([](const SseChatSend& reply) {
        if (reply.chatcontent.has()) MessageData::gi().addChat(reply.chatcontent, reply.type);
    });
    replies.on<SseFriendList>([](SseFriendList& reply) {
        FriendsData::gi().setFriendList(std::move(reply.friend_), std::move(reply.enemy), reply.uid);
    });
}
