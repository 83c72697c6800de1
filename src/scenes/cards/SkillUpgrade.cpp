/*
 * Upgrades one skill by feeding it other skill cards, and shows how it went. `card_` and `picker_`
 * take turns on the page: `pick()` brings up the picker, whose event leads to `feed()`, which
 * returns to the slots. `upgrade()` notes the present level and strength in `before_` and sends
 * the request; the reply leads to `showResult()`, which compares against that note. `result_`
 * tells the result from the slots, both of which are drawn on `card_`. `SkillData::selectSkill`
 * has to be set before the scene is shown, as `shown()` takes the skill from there.
 */
#include "scenes/cards/SkillUpgrade.h"

#include "commonUI/equip/CardRow.h"
#include "commonUI/equip/showcase.h"
#include "manager/ScenesManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/UserData.h"
#include "scenes/cards/Wugong.h"
#include "scenes/formation/ZhenXing.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/fillBar.h"
#include "uiComponent/grow.h"
#include "uiComponent/ink.h"
#include "uiComponent/shine.h"
#include "util/Locales.h"
#include "util/Words.h"
#include "util/showTip.h"

namespace {

constexpr size_t slots = SkillSelect::most;

constexpr rt::Color good = rt::Color::rgb(0x0a7a2c), bad = rt::Color::rgb(0xb3261a);

std::string levelText(int level) { return Locales::Get("numLevel", {{"v1", level}}); }

// The flag is static and is read only when leaving, so whoever opens this page has to set it
// beforehand, as the list of skills does.
void goOut() {
    if (SkillUpgrade::isFromList)
        ScenesManager::gi().addScene<Wugong>();
    else
        ScenesManager::gi().addScene<ZhenXing>().update();
}

}  // namespace

SkillUpgrade::SkillUpgrade()
    : Scene("gongyong_bg_mc", Fit::none), card_(std::make_shared<View>("skill_canwu_mc")) {
    const double longer = fillSpace();
    drawOut(*this, "ground", 0, longer);
    picker_ = std::make_shared<SkillSelect>(longer);
    on(*picker_, ItemEvent::SELECT_SKILL,
       [this](const rt::ParamEvent& event) { feed(*event.get<SkillData::Skills>()); });

    View& card = *card_;
    card.name = "skill_canwu_mc";
    // Measured before `showFeed()` narrows the bar for the first time. Taken later, the full width
    // would be lost.
    barWidth_ = card.child("tf_xuanze_jineng.info_mc.bar").width();
    growShowcase(card, "showcase", "skill_ico", longer, 230);
    for (const auto part : {"about", "tf_xuanze_jineng", "result_mc", "cancel_btn", "level_btn"})
        shift(card, part, 0, longer);
    card.text("tf_xuanze_jineng.const_title", Locales::Get("请选择消耗技能书"));
    card.text("tf_xuanze_jineng.info_mc.const_percent", Locales::Get("成功概率："));
    card.text("tf_xuanze_jineng.info_mc.const_need", Locales::Get("需："));
    for (size_t slot = 1; slot <= slots; slot++) {
        card.tap(numbered("tf_xuanze_jineng.skill_", slot), [this] { pick(); });
        // The plus lies over the slot and gives up touches, so that the tap goes to the slot.
        card.child(numbered("tf_xuanze_jineng.plus", slot)).setTouchable(false);
    }
    card.button("cancel_btn", Locales::Get("cancel"), goOut);
    // One button for two steps: it upgrades while the slots are shown, and begins a new choice
    // once a result is shown.
    card.button("level_btn", Locales::Get("canwu"), [this] { result_ ? pick() : upgrade(); });

    on(SkillData::gi(), ItemEvent::SKILL_UPGRADE, [this](const rt::ParamEvent& event) {
        // A reply counts as the result only if this visit asked for it and it names this skill.
        // With skill 9 open, a reply for 7 just empties the slots. The check of `before_` also
        // guards `showResult()`, which dereferences it.
        if (!onStage() || !skill_) return;
        // The late answer to another upgrade may have taken cards that are chosen here.
        before_ && skill_->id == *event.get<int>() ? showResult() : feed({});
    });
    // The new strength may come after the reply.
    on(SkillData::gi(), SkillData::SKILL_UPDATE, [this] {
        // Rewrites only the present values; the verdict, its colour and the values from before
        // stay as `showResult()` left them.
        if (onStage() && result_) showGain();
    });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        // The chosen cards may be out of date by now, so the page goes back to empty slots, even
        // from the picker or from a result.
        if (onStage() && skill_) feed({});
    });
}

void SkillUpgrade::shown() {
    UIManager::gi().showSimpleUserInfo();
    skill_ = SkillData::gi().selectSkill;
    // Without a skill nothing is drawn, and `pick()` and `upgrade()` do nothing either.
    if (skill_) feed({});
}

void SkillUpgrade::hidden() {
    feed_.clear();
    // Otherwise a reply that comes during the next visit could pass for the result of an upgrade
    // asked for there.
    before_.reset();
    picker_->detach();
}

void SkillUpgrade::showSkill() {
    View& card = *card_;
    lightByQuality(card.text("about.tf_skill_name", skill_->name()), skill_->quality);
    // Frame 1 is the look of an empty slot, so quality 2 is on frame 3. The quality mark below has
    // no empty frame and takes the number as it is.
    card.frame("skill_ico", skill_->quality + 1);
    card.picture("skill_ico.pic", skill_->getIcon());
    card.frame("about.quality_mc", skill_->quality);
    showMark(card.clip("about.type"), *skill_);
    card.text("about.tf_lv", levelText(skill_->level));
    card.text("about.tf_qiang", strengthOf(*skill_));
}

/// The choice of cards takes the place of the skill.
void SkillUpgrade::pick() {
    if (!skill_) return;
    // The event of the picker brings a whole new list, so earlier picks are not kept.
    feed_.clear();
    card_->detach();
    text("tab_mc.tf", Locales::Get("选择技能"));
    art().add(picker_);
    picker_->show();
}

// Every return to the slots goes through here, with the picked cards or with an empty list. It
// clears `result_`, so `showResult()` may set that only afterwards.
void SkillUpgrade::feed(const SkillData::Skills& cards) {
    feed_ = cards;
    picker_->detach();
    text("tab_mc.tf", Locales::Get("canwu_tab"));
    art().add(card_);
    result_ = false;
    showSkill();
    showFeed();
}

void SkillUpgrade::showFeed() {
    View& card = *card_;
    card.show("tf_xuanze_jineng");
    card.hide("result_mc");
    // Without chance and price below them the slots stand in the middle.
    constexpr double half = 50;
    // Reckoned from the result's place and not from its own, so repeated calls do not add up. With
    // the result at 400 the slots stand at 450 when empty and at 400 when filled.
    card.child("tf_xuanze_jineng").setY(card.child("result_mc").y() + (feed_.empty() ? half : 0));
    for (size_t slot = 0; slot < slots; slot++) {
        const std::string number = std::to_string(slot + 1), clip = "tf_xuanze_jineng.skill_" + number;
        const bool filled = slot < feed_.size();
        card.show("tf_xuanze_jineng.plus" + number, !filled);
        card.frame(clip, filled ? feed_[slot]->quality + 1 : 1);
        // Comes before the check for an empty slot, or a slot that had a card before would keep
        // its picture.
        card.removePic(clip + ".pic");
        if (!filled) continue;
        card.picture(clip + ".pic", feed_[slot]->getIcon());
        // The cards land one after another, at 0, 0.06, 0.12 and so on.
        land(card.child(clip), 0.06 * double(slot));
    }
    card.button("level_btn").setText(Locales::Get("canwu"));
    card.button("level_btn").setIsDisable(feed_.empty());
    card.show("tf_xuanze_jineng.info_mc", !feed_.empty());
    if (feed_.empty()) return;

    const int chance = SkillData::upgradeChance(*skill_, feed_);
    card.text("tf_xuanze_jineng.info_mc.tf_gailv", std::to_string(chance) + " %");
    card.text("tf_xuanze_jineng.info_mc.tf_yinliang", skill_->needMoney);
    rt::Node& bar = card.child("tf_xuanze_jineng.info_mc.bar");
    // Starts from a stub as wide as it is high, so the bar grows afresh with each choice instead
    // of moving on from its last width.
    bar.setWidth(bar.height());
    fillBar(bar, barWidth_, chance, 100, 0.5);
}

void SkillUpgrade::upgrade() {
    if (!skill_) return;
    if (!SkillData::canUpgrade(*skill_)) return showTip("技能已升至最大等级");
    if (feed_.empty()) return;
    // Noted before the request goes out, since the level and strength from before cannot be had
    // once the skill has changed.
    before_ = Standing{skill_->level, strengthOf(*skill_)};
    WebManager::CardIds ids;
    for (const SkillPtr& card : feed_) ids.push_back(unsigned(card->id));
    WebManager::gi().callRceCardUpgrade(skill_->id, std::move(ids));
}

// Writes the level and strength of now in both places that show them. It is called with the result
// and again when the skill's data changes later, so it must not touch the values from before.
void SkillUpgrade::showGain() {
    View& card = *card_;
    card.text("about.tf_lv", skill_->level);
    card.text("result_mc.tf_lv_2", levelText(skill_->level));
    for (const auto field : {"about.tf_qiang", "result_mc.tf_qiang_zhihou"})
        card.text(field, strengthOf(*skill_));
}

void SkillUpgrade::showResult() {
    const SkillData& data = SkillData::gi();
    // The data may hold a new object for the same id, so it is looked up again: first among the
    // skill cards, then among the main skills. If neither has it, the old object stays.
    if (const SkillPtr own = data.getSkillById(skill_->id))
        skill_ = own;
    else if (const SkillPtr talent = data.getMainSkillById(skill_->id))
        skill_ = talent;
    // Redraws the skill and empties the slots, as the cards are used up. It also resets `result_`,
    // hides the result and disables the button, so all of that is set after it.
    feed({});
    result_ = true;
    showGain();

    View& card = *card_;
    // The reply is not asked for its outcome; a changed level means success. From 4 to 5 is a
    // success, 4 and still 4 a failure.
    const bool success = skill_->level != before_->level;
    card.hide("tf_xuanze_jineng");
    card.show("result_mc");
    card.text("result_mc.tf_chenggong_shibai", Locales::Get(success ? "升级成功！" : "升级失败！"))
        .setColor(success ? good : bad);
    // Set on failure too, or the green of an earlier success would remain.
    for (const auto now : {"result_mc.tf_lv_2", "result_mc.tf_qiang_zhihou"})
        card.text(now).setColor(success ? good : ink);
    card.text("result_mc.tf_lv_1", levelText(before_->level));
    card.text("result_mc.tf_qiang_zhiqian", before_->strength);
    for (const auto mark : {"result_mc.type1", "result_mc.type2"}) showMark(card.clip(mark), *skill_);
    card.button("level_btn").setText(Locales::Get("继续升级"));
    // `feed()` disabled the button for want of cards, but here it leads to a new choice.
    card.button("level_btn").setIsDisable(false);
    if (!success) return arrive(card.child("result_mc.tf_chenggong_shibai"));
    flash(card.child("skill_ico"));
    land(card.child("result_mc.tf_chenggong_shibai"));
    arrive(card.child("result_mc.tf_lv_2"), 0.25);
    arrive(card.child("result_mc.tf_qiang_zhihou"), 0.4);
}
