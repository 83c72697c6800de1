/*
 * Feeds friends, letters, notices and chat from the server into FriendsData, MailsData and
 * MessageData. Lists are moved out of the reply where the handler takes it by non-const reference.
 * Letters from players and notices from login arrive as different messages, but both are turned
 * into MailVo and join the same mailbox through addMail.
 */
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

void SseFriendListHandler(SseFriendList& reply) {
    FriendsData::gi().setFriendList(std::move(reply.friend_), std::move(reply.enemy), reply.uid);
}

void SseFriendSearchHandler(SseFriendSearch& reply) {
    FriendsData::gi().searchFriend(std::move(reply.friend_));
}

void SseAddFriendHandler(const SseAddFriend& reply) {
    FriendsData& friends = FriendsData::gi();
    const std::string uid = reply.uid;
    // One reply type confirms four different actions, told apart by its type. A type not listed
    // here changes nothing.
    switch (reply.type) {
        case FriendsData::BEFRIEND:
            // A new friendship also settles the request letter from the same player, so the
            // mailbox is updated along with the list. Only this case needs the name and level; the
            // others find the player by uid.
            MailsData::gi().agreeWith(uid);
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
        // emplace_back returns a reference to the new letter, which is filled in place. It is
        // valid only until the next one is added, so it must not be kept beyond this turn of the
        // loop.
        MailVo& letter = mails.emplace_back();
        letter.type = mail.type;
        letter.uid = mail.uid;
        letter.name = mail.name;
        letter.content = mail.content;
        letter.time = mail.time;
    }
    // The letters are handed over as one batch, after the whole list is built.
    MailsData::gi().addMail(std::move(mails));
}

/// The sender is told nothing: the reply only ends the wait.
void SseSendMailHandler(const SseSendMail&) {}

void SseLoginEmailHandler(const SseLoginEmail& reply) {
    MailsData::Mails mails;
    for (const LoginNotice& notice : reply.email) {
        MailVo& letter = mails.emplace_back();
        // A login notice carries no sender or type of its own, so both are supplied here: it
        // counts as a system letter under a translated sender name. Only its content comes from
        // the server.
        letter.type = MailVo::SYSTEM_LETTER;
        letter.name = Locales::Get("系统");
        letter.content = notice.content;
    }
    MailsData::gi().addMail(std::move(mails));
}

/// Closing the day's cards asks again, so the notices come once, after the gift.
void SseLoginNoticeHandler(const SseLoginNotice& reply) {
    // While the gift window is open the notices are dropped, not stored; they come with the later
    // request.
    if (!WindowManager::gi().find<LoginGiftWindow>()) Face::gi().notices(reply.notice);
}

void SseTipsHandler(const SseTips& reply) { MessageData::gi().setTips(reply.tips); }

void SseBroadCastHandler(const SseBroadCast& news) {
    // Mind the order: spara goes before para, and the type comes last.
    MessageData::gi().addWorldNotice(news.username, news.spara, news.para, news.type);
}

void SseChatUpdateHandler(SseChatUpdate& reply) {
    MessageData::gi().setData(std::move(reply.chatcontent), reply.type);
}

void SseChatSendHandler(const SseChatSend& reply) {
    // A reply without content adds no line to the chat.
    if (reply.chatcontent.has()) MessageData::gi().addChat(reply.chatcontent, reply.type);
}

}  // namespace

void registerSocialHandlers(PkgMap& replies) {
    replies.on<SseFriendList>(SseFriendListHandler);
    replies.on<SseFriendSearch>(SseFriendSearchHandler);
    replies.on<SseAddFriend>(SseAddFriendHandler);
    replies.on<SseMailList>(SseMailListHandler);
    replies.on<SseSendMail>(SseSendMailHandler);
    replies.on<SseLoginEmail>(SseLoginEmailHandler);
    replies.on<SseLoginNotice>(SseLoginNoticeHandler);
    replies.on<SseTips>(SseTipsHandler);
    replies.on<SseBroadCast>(SseBroadCastHandler);
    replies.on<SseChatUpdate>(SseChatUpdateHandler);
    replies.on<SseChatSend>(SseChatSendHandler);
}
