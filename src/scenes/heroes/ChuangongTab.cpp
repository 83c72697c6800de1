/*
 * Shows the two heroes of a transfer and, below them, one of three panels: the note, the preview
 * or the result. A preview takes two steps: askForPreview sends the first request, and
 * continuePreview, called by the scene, drops the pill and asks for the gain, which showPreview
 * writes when SHOW_CHUAN_GONG comes. The button goes through ask to send, which keeps a copy of
 * the receiver, and showResult compares that copy with the hero as he is then. The heroes
 * themselves are looked up in HeroData by id.
 */
#include "scenes/heroes/ChuangongTab.h"

#include "commonUI/heroes/showPortrait.h"
#include "manager/ScenesManager.h"
#include "manager/SoundManager.h"
#include "manager/ViewManager.h"
#include "manager/WebManager.h"
#include "manager/WindowManager.h"
#include "module/ItemData.h"
#include "uiComponent/arrive.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "uiComponent/ink.h"
#include "util/DataUtil.h"
#include "util/Locales.h"
#include "util/showTip.h"

namespace {

constexpr rt::Color gain = rt::Color::rgb(0x00803c);

/// A line of the result: how the receiver was, and how he is.
struct Change {
    // `row` names the node under resultMc, `label` is the key given to Locales. With the row "lv"
    // and the part "tf_old", at gives "resultMc.lv.tf_old".
    std::string_view row, label;
    int (*value)(const HeroVo& hero);
};
constexpr Change changes[] = {
    {"lv", "等级：", [](const HeroVo& hero) { return hero.level; }},
    {"life", "生命：", [](const HeroVo& hero) { return hero.life; }},
    {"attack", "攻击：", [](const HeroVo& hero) { return hero.attack; }},
    {"defence", "防御：", [](const HeroVo& hero) { return hero.defence; }},
    {"intelligence", "智力：", [](const HeroVo& hero) { return hero.intelligence; }},
    {"qianli", "潜力：", [](const HeroVo& hero) { return hero.qianli(); }},
    {"break", "突破：", [](const HeroVo& hero) { return hero.breakNum; }},
};

std::string at(const Change& change, std::string_view part) {
    return "resultMc." + std::string(change.row) + "." + std::string(part);
}

// Looked up anew with each call rather than kept, as the data may be refilled or the hero lost in
// between. Either may be null, so whoever calls these has to check.
HeroPtr receiver() { return HeroData::gi().getHeroById(HeroData::gi().selectHero); }
HeroPtr sacrifice() { return HeroData::gi().getHeroById(HeroData::gi().xianjiHero()); }

void askForGain() {
    if (receiver() && sacrifice()) WebManager::gi().callSceRoleTransferPre(sacrifice()->id, receiver()->id);
}

}  // namespace

// The full width is read here, while the bar still has its drawn size. Both bars of the result are
// measured against it, however short they were last filled.
ChuangongTab::ChuangongTab(Action choose)
    : View("chuangong_ui"), fullBar_(child("resultMc.bar_old").width()) {
    name = "ChuangongTab";
    lengthen(*this, ViewManager::fillSpace(art(), 660));
    text("title.tf", Locales::Get("武将传承"));
    text("note.words.tf_dec", Locales::Get("把武将的经验传给另一人，使其快速升级"));
    text("heroes.xianji.hint.tf_choose", Locales::Get("选择传承武将"));
    text("heroes.xianji.hint.tf_warning", Locales::Get("武将传承后消失"));
    text("previewMc.tf_title", Locales::Get("传承预览"));
    text("previewMc.const_dan", Locales::Get("培养丹") + "：");
    text("resultMc.tf_title", Locales::Get("传承结果"));
    for (const std::string side : {"heroes.xianji.", "heroes.target."}) {
        placeCard(*this, side + "pic_mc", side + "room");
        text(side + "info.const_lv", Locales::Get("等级："));
        text(side + "info.const_break", Locales::Get("突破："));
    }
    for (const Change& change : changes) text(at(change, "tf_label"), Locales::Get(change.label));

    button("btn_close", Locales::Get("关闭"), [] { ScenesManager::gi().goBack(); });
    button("btn_chuangong", Locales::Get("传承"), [this] { ask(); });
    // Without a receiver the choice doesn't open, since its numbers and the preview both need one.
    tap("heroes.xianji", [choose = std::move(choose)] {
        if (receiver()) choose();
    });
    on(HeroData::gi(), HeroData::XIANJI_RESULT, [this] {
        if (onStage()) showResult();
    });
    on(HeroData::gi(), ItemEvent::SHOW_CHUAN_GONG, [this](const rt::ParamEvent& event) {
        if (onStage()) showPreview(*event.get<ItemEvent::TransferPreview>());
    });
}

// The note is put up first and a waiting result then takes its place. showResult also empties the
// side of the lost hero, so it has to come after the two sides are drawn.
void ChuangongTab::update() {
    showSide("heroes.target", receiver());
    showSide("heroes.xianji", sacrifice());
    put("note");
    if (HeroData::gi().xianjiResult()) showResult();
}

// False means that a hero is missing and nothing was sent, so no answer should be waited for.
bool ChuangongTab::askForPreview() {
    if (!receiver() || !sacrifice()) return false;
    WebManager::gi().getChuangongPreview(receiver()->id, sacrifice()->id);
    return true;
}

void ChuangongTab::continuePreview() {
    showPill(nullptr);
    askForGain();
}

void ChuangongTab::setItem(const ItemPtr& pill) {
    showPill(pill);
    askForGain();
}

// Null clears the pill: the icon and name vanish and lacksPill_ becomes false, so ask won't offer
// a purchase. With a pill, lacksPill_ tells whether the pack has none of its cid.
void ChuangongTab::showPill(const ItemPtr& pill) {
    pill_ = pill;
    lacksPill_ = pill && !ItemData::gi().getPackItemByIndex(pill->cid);
    show("previewMc.ico_chuangongdan", pill != nullptr);
    show("previewMc.tf_itemName", pill != nullptr);
    if (!pill) return;
    item("previewMc.ico_chuangongdan", pill->cid);
    text("previewMc.tf_itemName", pill->name());
}

void ChuangongTab::put(std::string_view panel) {
    for (const std::string_view other : {"note", "previewMc", "resultMc"}) show(other, other == panel);
}

void ChuangongTab::showSide(const std::string& side, const HeroPtr& hero) {
    show(side + ".info", hero != nullptr);
    // The invitation to choose belongs to the side of the lost hero alone; an empty receiver's
    // side stays bare.
    for (const auto part : {".hint", ".plus"}) show(side + part, !hero && side == "heroes.xianji");
    frame(side + ".pic_mc", hero ? hero->borderFrame() : 1);
    if (!hero) return removePic(side + ".pic_mc.pic");
    picture(side + ".pic_mc.pic", hero->getImg());
    colorName(text(side + ".info.tf_name", hero->name()), *hero);
    frame(side + ".info.pinjiMc", hero->badgeFrame());
    text(side + ".info.tf_lv", hero->level);
    text(side + ".info.tf_break", hero->breakNum);
}

void ChuangongTab::showPreview(const ItemEvent::TransferPreview& preview) {
    const HeroPtr from = sacrifice(), to = receiver();
    // Either hero may have gone between the request and its answer.
    if (!from || !to) return;
    HeroData& heroes = HeroData::gi();
    put("previewMc");
    text("previewMc.const_exp", from->name() + Locales::Get("贡献："));
    text("previewMc.tf_exp", "EXP " + std::to_string(preview.exp));
    text("previewMc.const_lv", to->name() + Locales::Get("等级："));
    text("previewMc.tf_lv_old", to->level);
    text("previewMc.tf_lv", preview.lv).setColor(preview.lv > to->level ? gain : ink);
    arrive(child("previewMc"));
    // The rest came with the first preview, and a pill doesn't change it.
    if (pill_) return;
    // Both numbers are taken out as they are read and stand at 0 afterwards. They must be filled
    // again before the next preview without a pill; one with a pill returns above and leaves them
    // untouched.
    const int breaks = std::exchange(heroes.xianjiBreakNum, 0);
    text("previewMc.const_break", to->name() + Locales::Get("突破："));
    text("previewMc.tf_break_old", to->breakNum);
    text("previewMc.tf_break", breaks).setColor(breaks > to->breakNum ? gain : ink);
    text("previewMc.tf_dan", std::exchange(heroes.xianjiItemNum, 0));
}

// The checks run from what stops the transfer to what only needs a word: nobody chosen gives a
// tip, a missing pill leads to buying one, and a hero of quality 1 is given up only after a
// question. The others are sent at once.
void ChuangongTab::ask() {
    const HeroPtr from = sacrifice();
    if (!from) return showTip("alert_selectHero");
    if (lacksPill_) return DataUtil::buyItemByIds({DataUtil::CHUAN_ID, DataUtil::JUE_CHUAN_ID});
    if (HeroData::getHeroQuailtyById(from->id) != 1) return send();
    WindowManager::gi().openAlertWindow({.title = Locales::Get("提示"),
                                         .text = Locales::Get("您确定消耗甲级武将传承吗？"),
                                         .onRight = [this] { send(); },
                                         .right = Locales::Get("确定"),
                                         .left = Locales::Get("取消")});
}

void ChuangongTab::send() {
    const HeroPtr from = sacrifice(), to = receiver();
    // Checked again, since the question in ask may have stood open for a while.
    if (!from || !to) return;
    // A copy, not the pointer: the hero in HeroData changes with the transfer, and the old values
    // would be gone when the result is drawn.
    before_ = *to;
    WebManager::gi().chuanGong(to->id, from->id);
}

// A result must be set in HeroData before this is called. It is used up here, whether it fits the
// present receiver or not.
void ChuangongTab::showResult() {
    HeroData& heroes = HeroData::gi();
    // A late result may be that of an earlier visit.
    if (const HeroPtr hero = receiver(); hero && hero->id == heroes.xianjiResult()->tid.rid) {
        put("resultMc");
        // Without a copy of this same hero the present values stand on both sides, so that no line
        // shows a gain, instead of comparing him with somebody else.
        const HeroVo& before = before_ && before_->id == hero->id ? *before_ : *hero;
        showExp("old", before);
        showExp("new", *hero);
        double delay = 0.2;
        for (const Change& change : changes) {
            const int was = change.value(before), is = change.value(*hero);
            text(at(change, "tf_old"), was);
            text(at(change, "tf_new"), is).setColor(is > was ? gain : ink);
            // exchange hands over the old delay and stores the next, so the seven lines come in
            // one after another, at 0.2, 0.28 and so on up to 0.68 seconds.
            arrive(child(at(change, "tf_new")), std::exchange(delay, delay + 0.08));
        }
        showSide("heroes.target", hero);
        SoundManager::getInstance().play("putskill");
    } else {
        put("note");
    }
    // The hero is spent and the result has been dealt with. Left in place, the result would be
    // shown again by the next update, and the id would still name the lost hero.
    heroes.setXianjiHero(0);
    heroes.setXianjiResult({});
    showSide("heroes.xianji", nullptr);
}

// `when` is "old" or "new" and completes the names of both the text and the bar.
void ChuangongTab::showExp(const std::string& when, const HeroVo& hero) {
    text("resultMc.tf_exp_" + when, std::to_string(hero.exp) + "/" + std::to_string(hero.maxExp));
    fillBar(child("resultMc.bar_" + when), fullBar_, hero.exp, hero.maxExp);
}
