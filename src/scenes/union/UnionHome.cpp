/*
 * Shows the league's name, level, members and experience, buttons to its other screens, and a
 * notice that leaders can edit in place. Each time it is shown it asks for the league's data, and
 * LOADUNIONINFO leads to showLeague(), which for leaders goes on to ask for the applications;
 * their event sets the count at the join button. Editing runs from beginNotice() on a tap to
 * endNotice() when the field loses focus.
 */
#include "scenes/union/UnionHome.h"

#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/MessageData.h"
#include "module/UnionData.h"
#include "module/UserData.h"
#include "runtime/Stage.h"
#include "scenes/social/TalkScene.h"
#include "scenes/union/JoinUnion.h"
#include "scenes/union/UnionDonate.h"
#include "scenes/union/UnionMember.h"
#include "scenes/union/UnionOfficial.h"
#include "scenes/union/UnionRank.h"
#include "scenes/union/fight/FightRewards.h"
#include "scenes/union/fight/UnionFight.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/letScroll.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

constexpr int warLevel = 2;

std::string prompt() { return Locales::Get("联盟公告，盟主或副盟主可点击此处修改公告"); }

std::string noticeOrPrompt() {
    const std::string& notice = UnionData::gi().myUnion().leaguenotice;
    return notice.empty() ? prompt() : notice;
}

template <class T>
void open() {
    ScenesManager::gi().addScene<T>();
}

void openApplications() {
    if (!UnionData::gi().leads()) return showTip("盟主或副盟主才有权限批准入盟申请");
    open<JoinUnion>();
}

void openChat() {
    // The same tip answers a level that is too low and a negative league id.
    if (UserData::gi().level < UnionData::unlockLevel || UnionData::gi().myUnionId < 0)
        return showTip("unlockLevelTips", {{"v1", UnionData::unlockLevel}});
    // Set before the scene is added, so that the scene can find the league channel when it opens.
    MessageData::gi().type = MessageData::LEAGUE;
    ScenesManager::gi().addScene<TalkScene>();
}

}  // namespace

// The notice's height and the bar's width are measured here as drawn, before letScroll and fillBar
// work on those nodes. noticeHeight_ is read through notice_, which has to be initialised first.
UnionHome::UnionHome()
    : HallScene("union_home"),
      notice_(text("main.notice.desTxt")),
      noticeHeight_(notice_.height()),
      fullBar_(child("main.exp").width()) {
    for (const auto field : {"nameTxt.tf", "main.idTxt", "main.levelTxt", "main.numTxt", "main.expTxt"})
        text(field, "");
    showNotice("");
    hide("main.exp");
    addButtons();

    tap("main.notice", [this] { beginNotice(); });
    notice_.on(rt::TextField::FOCUS_OUT, *this, [this] { endNotice(); });
    UnionData& league = UnionData::gi();
    on(league, UnionData::LOADUNIONINFO, [this] { showLeague(); });
    on(league, UnionData::APPLICATIONS, [this, &league] { setJiaobiao(league.applications().size()); });
    // Opened while the line was down, it is still empty.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        // An empty name means that no league data has been shown yet, since showLeague() fills it.
        if (onStage() && text("nameTxt.tf").text().empty()) WebManager::gi().getMyUnionInfo();
    });
}

void UnionHome::addButtons() {
    button("main.donatBtn", Locales::Get("联盟捐献"), open<UnionDonate>);
    button("main.memberBtn", Locales::Get("联盟成员"), open<UnionMember>);
    button("main.titleBtn", Locales::Get("官衔"), open<UnionOfficial>);
    button("main.rankBtn", Locales::Get("排行"), open<UnionRank>);
    button("main.joinBtn", Locales::Get("加入申请"), openApplications);
    button("main.fightBtn", Locales::Get("城池战"), [] {
        if (UnionData::gi().myUnion().leaguelevel < warLevel) return showTip("联盟等级2级开启");
        open<UnionFight>();
    });
    button("main.chat", openChat);
    button("main.fenpei", open<FightRewards>);
}

void UnionHome::shown() {
    HallScene::shown();
    WebManager::gi().getMyUnionInfo();
}

void UnionHome::showLeague() {
    const protocol::SseLeagueLoad& league = UnionData::gi().myUnion();
    const int exp = league.leagueexp, most = UnionData::getMaxExp(league.leaguelevel);
    text("nameTxt.tf", league.leaguename);
    text("main.idTxt", Locales::Get("联盟ID:") + std::to_string(league.leagueid));
    text("main.levelTxt", league.leaguelevel.get());
    text("main.numTxt",
         Locales::Get("人数") + ":" + UnionData::members(league.leaguemembercount, league.leaguelevel));
    text("main.expTxt", Locales::Get("经验") + ":" + std::to_string(exp) + "/" + std::to_string(most));
    fillBar(child("main.exp"), fullBar_, exp, most);

    const bool leads = UnionData::gi().leads();
    show("main.notice.pen", leads);
    // Data that arrives while a leader is writing must not replace the words typed so far.
    if (!notice_.editable()) showNotice(noticeOrPrompt());
    // The count for a leader follows with the APPLICATIONS event; for others it is 0, which hides
    // the mark.
    if (leads)
        WebManager::gi().unionApplyList();
    else
        setJiaobiao(0);
}

void UnionHome::setJiaobiao(size_t count) {
    show("main.joinBtn.jiaobiao", count > 0);
    text("main.joinBtn.jiaobiao._num", count);
}

// ---- The notice: a drag reads on in it, a leader's tap begins to write ----

void UnionHome::showNotice(std::string_view words) {
    notice_.setText(words);
    letScroll(notice_, noticeHeight_);
}

void UnionHome::beginNotice() {
    // A tap that ends a drag must not open the notice for writing, and a second tap while writing
    // must not start over.
    if (!UnionData::gi().leads() || notice_.editable() || UIManager::gi().dragMode) return;
    // The prompt is no notice, so writing starts with an empty field instead.
    const std::string words = notice_.text() == prompt() ? "" : notice_.text();
    // Back to the height of its place, where it follows the caret by itself.
    showNotice("");
    notice_.setText(words);
    notice_.setEditable(true);
    rt::Stage::gi().setFocus(&notice_);
}

void UnionHome::endNotice() {
    const std::string words = notice_.text();
    notice_.setEditable(false);
    if (words.empty()) showTip("公告不能为空！");
    // An emptied field, or one that holds just the prompt, goes back to the saved notice; the tip
    // comes for the empty one only.
    if (words.empty() || words == prompt()) return showNotice(noticeOrPrompt());
    showNotice(words);
    // Sent only if the words differ, so a tap without a change causes no request.
    if (words != UnionData::gi().myUnion().leaguenotice) UnionData::gi().changeNotice(words);
}
