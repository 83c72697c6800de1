/*
 * Shows one piece of equipment and raises its level through server calls. A tap sends a request;
 * the reply arrives as an event, which moves the shown standing into the earlier one, reads the
 * card anew and switches from the panel of plans to the panel of results. In an automatic run each
 * reply sends the next request instead of celebrating, until a check or the server refuses; then
 * one celebration covers the whole run. Replies and card updates may come in either order, so the
 * last shown level decides which of them may refresh the values.
 */
#include "scenes/cards/EquipLevel.h"

#include "app/GameData.h"
#include "commonUI/equip/CardRow.h"
#include "commonUI/equip/showcase.h"
#include "manager/MovieManager.h"
#include "manager/ScenesManager.h"
#include "manager/TextTipManager.h"
#include "manager/UIManager.h"
#include "manager/WebManager.h"
#include "module/ItemData.h"
#include "module/UserData.h"
#include "net/items.h"
#include "scenes/cards/Zhuangbei.h"
#include "scenes/formation/ZhenXing.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "uiComponent/grow.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/showTip.h"

namespace {

// The lowest user level that may start an automatic run: 14 is turned away, 15 passes.
constexpr int runLevel = 15;

/// The stat that a kind of equipment is worn for, now and at the next level.
struct Stat {
    std::string_view sign;
    int ItemVo::*now, ItemVo::*next;
};
// Pointers to members let one table serve the current and the next value. Types outside 1 to 3 are
// clamped, so type 0 reads as attack and type 5 as life.
const Stat& statOf(const ItemVo& card) {
    static constexpr Stat stats[] = {{"攻 +", &ItemVo::attack, &ItemVo::n_attack},
                                     {"防 +", &ItemVo::defence, &ItemVo::n_defence},
                                     {"血 +", &ItemVo::life, &ItemVo::n_life}};
    return stats[std::clamp(card.type, 1, 3) - 1];
}

/// Tells how many levels an enhancement has brought; it goes by itself, whatever becomes of the scene.
void showRise(int levels) {
    const auto tip = std::make_shared<rt::Clip>(levels > 1 ? "upgrade_super" : "upgrade_normal");
    rt::Node& title = tip->child(levels > 1 ? "mc.title" : "title");
    MoviClipUtil::goToPlatFormFrame(dynamic_cast<rt::Clip&>(title));
    if (levels > 1)
        tip->child<rt::TextField>("mc.num_mc.tf").setText(Locales::Get("levelsRisen", {{"v1", levels}}));
    tip->setTouchable(false);
    tip->setScale(GameData::scaleX);
    tip->setPosition({GameData::gamesize.x / 2, GameData::gamesize.y / 2});
    TextTipManager::gi().tipLayer().add(tip);
    arrive(*tip);
    tween(*tip, 1.1).y(tip->y() - 30 * GameData::scaleX).ease(rt::ease::quadOut);
    // The fade starts at 0.8 and ends at 1.45, after the rise has stopped at 1.1. Detaching at the
    // end takes the tip off the layer, where it would otherwise stay unseen.
    tween(*tip, 0.65).alpha(0).delay(0.8).done([&tip = *tip] { tip.detach(); });
}

void goOut() {
    if (EquipLevel::isFromList)
        ScenesManager::gi().addScene<Zhuangbei>();
    else
        ScenesManager::gi().addScene<ZhenXing>().update();
}

}  // namespace

EquipLevel::EquipLevel()
    : Scene("qianghua_ui", Fit::none),
      before_(std::make_shared<View>("qiang_hua_qian")),
      after_(std::make_shared<View>("qiang_hua_hou")) {
    const double longer = fillSpace();
    drawOut(*this, "ground", 0, longer);
    growShowcase(*this, "beijing_tupian", "pic_mc", longer, 560);
    for (const auto part : {"about", "panel", "cancel_btn", "level_btn", "auto_levelup"})
        shift(*this, part, 0, longer);

    text("tab_mc.tf", Locales::Get("equip_level"));
    text("about.const_lv", Locales::Get("级别："));
    before_->name = "qiang_hua_qian";
    before_->text("const_title", Locales::Get("再强化结果"));
    after_->name = "qiang_hua_hou";
    after_->text("const_result", Locales::Get("强化结果"));
    after_->text("const_preview", Locales::Get("再强化结果"));
    after_->text("const_prelv", Locales::Get("级别："));
    // Both panels lie on the same spot, and showPanel lets one of them be seen at a time.
    for (const auto& panel : {before_, after_}) {
        panel->text("const_lv", Locales::Get("级别："));
        panel->text("const_need", Locales::Get("需要消费："));
        panel->setPosition(child("panel").position());
        art().add(panel);
    }

    button("cancel_btn", Locales::Get("退出"), goOut);
    button("level_btn", Locales::Get("强化"), [this] { enhance(); });
    button("auto_levelup", Locales::Get("自动强化"), [this] { enhanceOn(); });

    on(ItemData::gi(), ItemEvent::EQUIP_LEVEL, [this](const rt::ParamEvent& event) {
        if (onStage() && card_ && card_->id == *event.get<int>()) showResult();
    });
    // The new values may come before the reply or after it.
    on(ItemData::gi(), ItemData::CARD_UPDATE, [this] {
        // An update that already carries a new level is left to showResult. If it were shown here,
        // now_ would move on early, showResult would copy it into earlier_, and a rise from 7 to 8
        // would read as 8 to 8. Once the reply has been shown the levels agree, and later values
        // get through.
        if (onStage() && card_ && card_->level == now_.level) showValues();
    });
    // A failed request brings no result event, so the run has to be ended here.
    WebManager::gi().onFailed<protocol::SseCardUpgrade>(*this, [this] { endRun(); });
    // After a lost connection.
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) showInfo();
    });
}

void EquipLevel::shown() {
    loadEffect();
    UIManager::gi().showSimpleUserInfo();
    showInfo();
}

// The success mark is cleared before endRun, which would otherwise celebrate on a scene that is
// leaving. The effect is dropped too, as shown() loads it again.
void EquipLevel::hidden() {
    succeeded_ = false;
    endRun();
    if (effect_) effect_->detach();
    effect_.reset();
    removePic("pic_mc.pic");
}

// Takes the selected card again rather than keeping the old pointer, and returns to the panel of
// plans. Without a selection card_ is null, and enhance and the event handlers then do nothing.
void EquipLevel::showInfo() {
    card_ = ItemData::gi().selectEquip;
    if (!card_) return;
    lightByQuality(text("about.tf_item_name", card_->name()), card_->quality);
    frame("pic_mc", card_->quality + 1);
    picture("pic_mc.pic", card_->getImg());
    frame("about.pinji", card_->quality);
    showPanel(false);
    showValues();
}

void EquipLevel::showResult() {
    // The old standing has to be saved first, because showValues overwrites now_ from the card.
    earlier_ = now_;
    showPanel(true);
    showValues();
    // During a run the numbers are refreshed at each step, but the celebration is only noted in
    // succeeded_ and left to endRun. The next request goes out from here, so there is one request
    // per reply.
    if (running_) {
        succeeded_ = true;
        return enhance();
    }
    for (const auto part : {"tf_zhihou_lv", "tf_zhihou_shuju"}) arrive(after_->child(part));
    celebrate();
    if (now_.level > earlier_.level) showRise(now_.level - earlier_.level);
}

void EquipLevel::showPanel(bool result) {
    before_->setVisible(!result);
    after_->setVisible(result);
    button("level_btn").setText(Locales::Get(result ? "continue_qianghua" : "强化"));
}

// Fills both panels whichever is visible, and records in now_ what is shown. A card of type 2
// takes defence as its current value and n_defence as the next.
void EquipLevel::showValues() {
    const Stat& stat = statOf(*card_);
    now_ = {card_->level, (*card_).*stat.now};
    showStep(*this, "about.jie", card_->strengthLevel);
    text("about.tf_item_lv", now_.level);
    text("about.attribute_txt", Locales::Get(stat.sign) + std::to_string(now_.stat));
    for (const auto& panel : {before_, after_}) {
        showMark(panel->clip("type_mc"), *card_);
        panel->text("tf_zaici_zhiqian_lv", now_.level);
        panel->text("tf_zaici_zhihou_lv", now_.level + 1);
        panel->text("tf_zaici_zhiqian_shuju", now_.stat);
        panel->text("tf_zaici_zhihou_shuju", (*card_).*stat.next);
        panel->text("needMoney_txt", card_->needMoney);
    }
    showMark(after_->clip("type2_mc"), *card_);
    after_->text("tf_zhiqian_lv", earlier_.level);
    after_->text("tf_zhihou_lv", now_.level);
    after_->text("tf_zhiqian_shuju", earlier_.stat);
    after_->text("tf_zhihou_shuju", now_.stat);
}

// Checks the card's own limit before the silver, so a card that can't go further gets that message
// even when silver is short too. Silver equal to the price is enough. Either refusal also ends a
// run, which is how a run normally stops.
void EquipLevel::enhance() {
    if (!card_) return;
    const bool allowed = ItemData::canEnhance(*card_);
    if (allowed && UserData::gi().gold >= card_->needMoney)
        return WebManager::gi().callRceCardUpgrade(card_->id);
    showTip(allowed ? "银两不足" : "upgradeAlert");
    endRun();
}

void EquipLevel::enhanceOn() {
    if (UserData::gi().level < runLevel) return showTip("unlockLevelTips", {{"v1", runLevel}});
    // Set before the first request, since enhance may refuse at once and its endRun must be able
    // to clear it.
    running_ = true;
    enhance();
}

void EquipLevel::endRun() {
    running_ = false;
    // The exchange reads and clears the mark together, so a run with any success celebrates once,
    // and one refused at its first step not at all.
    if (std::exchange(succeeded_, false)) celebrate();
}

void EquipLevel::loadEffect() {
    MovieManager::getSkillBitmapMovieByPng("assets/effect/", "effect_upgradeEquip", *this,
                                           [this](const std::shared_ptr<BitmapMovie>& movie) {
                                               // The movie may arrive after the scene has gone, and
                                               // is then dropped. Until it arrives effect_ stays
                                               // null, and celebrate makes do with the flash.
                                               if (!onStage()) return;
                                               movie->frameRate = 10;
                                               movie->playOnce = true;
                                               movie->setTouchable(false);
                                               effect_ = movie;
                                           });
}

void EquipLevel::celebrate() {
    rt::Node& picture = child("pic_mc");
    flash(picture);
    if (!effect_) return;
    art().add(effect_);
    effect_->gotoAndPlay(1);
    const rt::Rect about = effect_->bounds();
    // Makes the effect 1.3 times as high as the picture: a picture 200 high and an effect 130 high
    // give a scale of 2. The lower bound of 1 keeps an effect without height from dividing by
    // zero.
    const double scale = picture.height() * 1.3 / std::max(1.0, about.height);
    effect_->setScale(scale);
    effect_->setPosition({picture.x() + (picture.width() - about.width * scale) / 2,
                          picture.y() + (picture.height() - about.height * scale) / 2});
}
