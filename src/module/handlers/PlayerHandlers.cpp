/*
 * Moves the server's replies about the player, his mail, chat, friends and notices into the data
 * singletons. Each handler translates one reply, and registerPlayerHandlers ties them to their
 * types. Handlers that take a reply by plain reference move its lists out and leave it emptied,
 * while those with a const reference only read it. Where a handler signals a change itself, it
 * does so after the new values are set.
 */
#include "manager/TutorialManager.h"
#include "module/AdData.h"
#include "module/Face.h"
#include "module/FriendsData.h"
#include "module/MailsData.h"
#include "module/MessageData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/social.h"
#include "net/tutorial.h"
#include "util/Locales.h"

using namespace protocol;

namespace {

/// A whole snapshot: what is absent is 0.
void SseUpdateVipHandler(const SseUpdateVip& limits) {
    UserData& user = UserData::gi();
    user.vip = limits.vip;
    user.taddmax = limits.taddmax;
    user.taddnext = limits.taddnext;
    user.tiliCount = limits.taddleft;
    user.yuanqiCount = limits.yaddleft;
    user.yaddmax = limits.yaddmax;
    user.yaddnext = limits.yaddnext;
    user.bossleft = limits.bossleft;
    user.bossmax = limits.bossmax;
    user.bossnext = limits.bossnext;
    user.bossvip = limits.bossvip;
    user.qianlileft = limits.qianlileft;
    user.qianlimax = limits.qianlimax;
    user.qianlinext = limits.qianlinext;
    user.qianlivip = limits.qianlivip;
    user.expDanLeft = limits.expitemcount;
    // One signal after the last field, so that no listener sees new limits mixed with old ones.
    user.tell(UserData::USERDATACHANGE);
}

void SseAssistantShowHandler(const SseAssistantShow& hints) {
    // The sense is turned round: 0 from the server allows the hint, and any other number hides it.
    UserData::gi().canShowHorsttravel = hints.horsttravel == 0;
    UserData::gi().canShowRoleStar = hints.rolestar == 0;
}

void SseLoadCollectionHandler(SseLoadCollection& book) {
    UserData& user = UserData::gi();
    // The plain names fill the collection lists, and those ending in 2 fill the meet lists. Each
    // list is replaced as a whole, not merged.
    user.collectionHero = std::move(book.role);
    user.collectionEquip = std::move(book.equip);
    user.collectionSkill = std::move(book.skill);
    user.meetHero = std::move(book.role2);
    user.meetEquip = std::move(book.equip2);
    user.meetSkill = std::move(book.skill2);
}

void SseUserChangeNameHandler(const SseUserChangeName& reply) {
    // A taken name leaves both the user's name and the tutorial where they were.
    if (reply.samename != 0) return UserData::gi().tell(UserData::NAME_TAKEN);
    UserData::gi().setUserName(reply.name);
    UserData::gi().tell(UserData::NAMED);
    // The tutorial goes on only after the new name is stored and its listeners are told.
    TutorialManager::gi().doStep();
}

void SseMailListHandler(const SseMailList& reply) {
    MailsData::Mails mails;
    for (const MailData& mail : reply.mail) {
        // The reference is used up before the next letter is added, for a growing list may move
        // its elements.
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
        // These notices bring no type or sender, so both are filled in here; uid and time keep the
        // defaults of MailVo.
        letter.type = MailsData::systemLetter;
        letter.name = Locales::Get("系统");
        letter.content = notice.content;
        letter.title = notice.title;
        letter.flag = notice.flag;
        for (const LoginMailItem& item : notice.item) letter.items.push_back({item.id, item.count});
    }
    // The letters are gathered first and handed over in one call, also when the reply had none.
    MailsData::gi().addMail(std::move(mails));
}

}  // namespace

void registerPlayerHandlers(PkgMap& replies) {
    replies.on<SseUpdateVip>(SseUpdateVipHandler);
    replies.on<SseAssistantShow>(SseAssistantShowHandler);
    replies.on<SseLoadCollection>(SseLoadCollectionHandler);
    replies.on<SseUserChangeName>(SseUserChangeNameHandler);
    // The parameter is not const, for moving from a const reply would quietly copy the list.
    replies.on<SseMainAdList>([](SseMainAdList& reply) { AdData::gi().setAdList(std::move(reply.mainad)); });

    replies.on<SseTips>([](const SseTips& reply) { MessageData::gi().setTips(reply.tips); });
    replies.on<SseBroadCast>([](const SseBroadCast& news) { MessageData::gi().addWorldNotice(news); });
    replies.on<SseLoginNotice>([](const SseLoginNotice& reply) { Face::gi().notices(reply.notice); });
    replies.on<SseMailList>(SseMailListHandler);
    replies.on<SseLoginEmail>(SseLoginEmailHandler);
    replies.on<SseChatUpdate>(
        [](SseChatUpdate& reply) { MessageData::gi().setData(std::move(reply.chatcontent), reply.type); });
    replies.on<SseChatSend>([](const SseChatSend& reply) {
        // The content is optional: a reply without it adds no line to the chat.
        if (reply.chatcontent.has()) MessageData::gi().addChat(reply.chatcontent, reply.type);
    });
    replies.on<SseFriendList>([](SseFriendList& reply) {
        // The underscore is needed because friend is a C++ keyword.
        FriendsData::gi().setFriendList(std::move(reply.friend_), std::move(reply.enemy), reply.uid);
    });
}
