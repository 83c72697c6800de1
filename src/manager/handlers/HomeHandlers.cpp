/*
 * Turns server messages about the home screen into changes of the shared UserData and AdData
 * singletons. registerHomeHandlers binds message types to the functions above it, which keep no
 * state of their own. Where listeners are told of a change, the new values are stored first, so a
 * listener that reads UserData back finds them in place.
 */
#include "manager/TutorialManager.h"
#include "module/AdData.h"
#include "module/UserData.h"
#include "net/PkgMap.h"
#include "net/core.h"
#include "net/tutorial.h"

using namespace protocol;

namespace {

/// A whole snapshot: what is absent is 0.
void SseUpdateVipHandler(const SseUpdateVip& limits) {
    UserData& user = UserData::gi();
    user.vip = limits.vip;
    user.taddmax = limits.taddmax;
    user.taddnext = limits.taddnext;
    // The server's "left" counts land under other names here: taddleft becomes tiliCount and
    // yaddleft becomes yuanqiCount.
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
    // Told once, after the last field, so no listener sees new limits mixed with old ones.
    user.tell(UserData::USERDATACHANGE);
}

void SseAssistantShowHandler(const SseAssistantShow& hints) {
    // The flags are inverted: 0 from the server allows the hint, and 1 stores false.
    UserData::gi().canShowHorsttravel = hints.horsttravel == 0;
    UserData::gi().canShowRoleStar = hints.rolestar == 0;
}

void SseLoadCollectionHandler(SseLoadCollection& book) {
    UserData& user = UserData::gi();
    // The reply comes by non-const reference so that its lists can be moved out. The plain lists
    // fill the collection, those ending in 2 what was met.
    user.collectionHero = std::move(book.role);
    user.collectionEquip = std::move(book.equip);
    user.collectionSkill = std::move(book.skill);
    user.meetHero = std::move(book.role2);
    user.meetEquip = std::move(book.equip2);
    user.meetSkill = std::move(book.skill2);
}

void SseMainAdListHandler(SseMainAdList& reply) { AdData::gi().setAdList(std::move(reply.mainad)); }

void SseUserChangeNameHandler(const SseUserChangeName& reply) {
    // A taken name leaves before anything is stored, so the old name stays and the tutorial does
    // not advance.
    if (reply.samename != 0) return UserData::gi().tell(UserData::NAME_TAKEN);
    UserData::gi().setUserName(reply.name);
    UserData::gi().tell(UserData::NAMED);
    TutorialManager::gi().happened(Deed::named);
}

}  // namespace

void registerHomeHandlers(PkgMap& replies) {
    replies.on<SseUpdateVip>(SseUpdateVipHandler);
    replies.on<SseAssistantShow>(SseAssistantShowHandler);
    replies.on<SseLoadCollection>(SseLoadCollectionHandler);
    replies.on<SseUserChangeName>(SseUserChangeNameHandler);
    replies.on<SseMainAdList>(SseMainAdListHandler);
}
