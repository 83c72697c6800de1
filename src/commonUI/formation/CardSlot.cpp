/*
 * Draws one slot into a view it shares, choosing between the card layout and the star layout by
 * slot number. The marks are shown or hidden anew on each call, so a slot can go from full to
 * empty and back. Below FIRST_STAR the refining step comes from refineStep, whose empty string
 * hides its mark.
 */
#include "commonUI/formation/CardSlot.h"

#include "module/GeneralStarData.h"
#include "uiComponent/ItemSlot.h"
#include "util/Locales.h"

int starSlotLevel(int sid) {
    return GeneralStarData::getUnlockLevelByIndex(sid - FormationSlot::FIRST_STAR + 1);
}

std::string refineStep(const ObjectPtr& card) {
    constexpr int lowestRefined = 2;
    // A null card and one that is no ItemVo both give a null pointer here, hence no step. Quality
    // 2 with strength level 3 looks up "3阶"; quality 3 gives nothing.
    const auto* equip = dynamic_cast<const ItemVo*>(card.get());
    if (!equip || equip->strengthLevel <= 0 || equip->quality > lowestRefined) return {};
    return Locales::Get(std::to_string(equip->strengthLevel) + "阶");
}

void CardSlot::show(const ObjectPtr& card, int heroLevel) {
    card_ = card;
    sid_ < FormationSlot::FIRST_STAR ? showCard() : showStar(heroLevel);
}

void CardSlot::showCard() {
    const std::string step = card_ ? refineStep(card_) : "";
    view_.show(at("plus"), !card_);
    view_.show(at("jiaobiao"), card_ && card_->quality);
    view_.show(at("jie"), !step.empty());
    view_.text(at("tf_type"), card_ ? "" : Locales::Get(slotKind(sid_)));
    view_.text(at("tf_num"), card_ ? std::to_string(card_->level) : "");
    if (!card_) {
        view_.removePicture(at("pic.pic"));
        return view_.frame(at("pic"), 1);
    }
    view_.frame(at("pic"), card_->quality + 1);
    view_.frame(at("jiaobiao"), card_->quality);
    view_.text(at("jie.tf"), step);
    view_.picture(at("pic.pic"), card_->getIcon());
}

void CardSlot::showStar(int heroLevel) {
    const int opens = starSlotLevel(sid_);
    const bool locked = heroLevel < opens;
    // Dropped before the marks are set, since plus, lvMc and the picture all go by card_.
    if (locked) card_ = nullptr;
    view_.show(at("lock"), locked);
    view_.show(at("plus"), !locked && !card_);
    view_.show(at("lvMc"), card_ != nullptr);
    const std::string words = locked ? Locales::Get("numLevel", {{"v1", opens}}) : Locales::Get("将星");
    view_.text(at("tf_type"), card_ ? "" : words);
    if (!card_) return view_.removePicture(at("starContainer"));
    view_.text(at("lvMc.tf"), card_->level);
    showStarPicture(view_.child(at("starContainer")), dynamic_cast<const GeneralStarVo&>(*card_));
}
