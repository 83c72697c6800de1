#include "scenes/union/UnionHome.h"

#include "manager/ScenesManager.h"
#include "manager/WebManager.h"
#include "module/MessageData.h"
#include "module/UserData.h"
#include "scenes/social/TalkScene.h"
#include "scenes/union/JoinUnion.h"
#include "scenes/union/UnionDonate.h"
#include "scenes/union/UnionMember.h"
#include "scenes/union/UnionOfficial.h"
#include "scenes/union/UnionRank.h"
#include "scenes/union/fight/FightRewards.h"
#include "scenes/union/fight/UnionFight.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

constexpr int warLevel = 2, longestNotice = 60;

std::string prompt() { return Locales::Get("联盟公告，盟主或副盟主可点击此处修改公告"); }

template <class T>
void open() {
    ScenesManager::gi().addScene<T>();
}

void openApplications() {
    if (!UnionData::gi().leads()) return showTip("盟主或副盟主才有权限批准入盟申请");
    open<JoinUnion>();
}

void openChat() {
    if (UserData::gi().level < UnionData::minLevel || UnionData::gi().myUnionId < 0)
        return showTip("unlockLevelTips", {{"v1", UnionData::minLevel}});
    MessageData::gi().type = MessageData::LEAGUE;
    ScenesManager::gi().addScene<TalkScene>();
}

}  // namespace

UnionHome::UnionHome() : HallScene("union_home"), notice_(text("main.desTxt")) {
    for (const auto field : {"nameTxt.tf", "main.idTxt", "main.levelTxt", "main.numTxt", "main.expTxt"})
        text(field, "");
    notice_.setText("");
    notice_.setMaxLength(longestNotice);
    child("main.exp").setScaleX(0);
    addButtons();

    notice_.on(rt::TextField::FOCUS_IN, *this, [this] { beginNotice(); });
    notice_.on(rt::TextField::FOCUS_OUT, *this, [this] { endNotice(); });
    answer<protocol::SseLeagueLoad>([this](const auto& league) { setLeague(league); });
    answer<protocol::SseLeagueNotice>([this](const auto&) { league_.leaguenotice = changed_; });
    on(UnionData::gi(), UnionData::APPLICATIONS, [this] { showApplications(); });
}

void UnionHome::addButtons() {
    button("main.donatBtn", Locales::Get("联盟捐献"), open<UnionDonate>);
    button("main.memberBtn", Locales::Get("联盟成员"), open<UnionMember>);
    button("main.titleBtn", Locales::Get("官衔"), open<UnionOfficial>);
    button("main.rankBtn", Locales::Get("排行"), open<UnionRank>);
    button("main.joinBtn", Locales::Get("加入申请"), openApplications);
    button("main.fightBtn", Locales::Get("城池战"), [this] {
        if (league_.leaguelevel < warLevel) return showTip("联盟等级2级开启");
        ScenesManager::gi().addScene<UnionFight>();
    });
    button("main.chat", openChat);
    button("main.fenpei", [] { ScenesManager::gi().addScene<FightRewards>(); });
}

void UnionHome::shown() {
    HallScene::shown();
    WebManager::gi().getMyUnionInfo();
}

void UnionHome::setLeague(const protocol::SseLeagueLoad& league) {
    league_ = league;
    const int exp = league.leagueexp, most = UnionData::getMaxExp(league.leaguelevel);
    text("nameTxt.tf", league.leaguename);
    text("main.idTxt", Locales::Get("联盟ID:") + std::to_string(league.leagueid));
    text("main.levelTxt", league.leaguelevel.get());
    text("main.numTxt",
         Locales::Get("人数") + ":" + UnionData::members(league.leaguemembercount, league.leaguelevel));
    text("main.expTxt", Locales::Get("经验") + ":" + std::to_string(exp) + "/" + std::to_string(most));
    child("main.exp").setScaleX(most > 0 ? std::clamp(double(exp) / most, 0.0, 1.0) : 1);

    const bool leads = UnionData::gi().leads();
    notice_.setEditable(leads);
    show("main.pen", leads);
    showNotice();
    showApplications();
    if (leads) WebManager::gi().unionApplyList();
}

void UnionHome::showApplications() {
    const size_t count = UnionData::gi().leads() ? UnionData::gi().applications.size() : 0;
    show("main.joinBtn.jiaobiao", count > 0);
    text("main.joinBtn.jiaobiao.tf", count);
}

// ---- The notice ----

void UnionHome::showNotice() {
    notice_.setText(league_.leaguenotice.empty() ? prompt() : league_.leaguenotice);
}

void UnionHome::beginNotice() {
    if (notice_.text() == prompt()) notice_.setText("");
}

void UnionHome::endNotice() {
    const std::string words = notice_.text();
    if (words.empty()) showTip("公告不能为空！");
    if (words.empty() || words == prompt()) return showNotice();
    if (words == league_.leaguenotice) return;
    changed_ = words;
    WebManager::gi().changeUnionNotice(words);
}
