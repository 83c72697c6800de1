/*
 * Fills one slot of a hero from its card, or with words on what fits or which level opens it.
 * setData stores the card and picks the layout by slot number; from FIRST_STAR on, the hero's
 * level counts too. All parts are addressed by path in a view the slot shares and doesn't own.
 */
#include "commonUI/formation/CardItem.h"

#include "commonUI/equip/CardRow.h"
#include "module/GeneralStarData.h"
#include "uiComponent/ItemSlot.h"
#include "util/Locales.h"

int starSlotLevel(int sid) {
    return GeneralStarData::getUnlockLevelByIndex(sid - FormationSlot::FIRST_STAR + 1);
}

void CardItem::setData(const ObjectPtr& card, int heroLevel) {
    card_ = card;
    sid_ < FormationSlot::FIRST_STAR ? showCard() : showStar(heroLevel);
}

void CardItem::showCard() {
    view_.show(at("plus"), !card_);
    view_.show(at("jiaobiao"), card_ && card_->quality);
    showStep(view_, at("jie"), refinedStep(card_));
    view_.text(at("tf_type"), card_ ? "" : Locales::Get(slotKind(sid_)));
    view_.text(at("tf_num"), card_ ? std::to_string(card_->level) : "");
    if (!card_) {
        view_.removePic(at("pic.pic"));
        return view_.frame(at("pic"), 1);
    }
    // Frame 1 doubles as the empty slot, so quality 3 takes frame 4.
    view_.frame(at("pic"), card_->quality + 1);
    view_.frame(at("jiaobiao"), card_->quality);
    view_.picture(at("pic.pic"), card_->getIcon());
}

void CardItem::showStar(int heroLevel) {
    const int opens = starSlotLevel(sid_);
    const bool locked = heroLevel < opens;
    // A closed slot forgets its card, so card() is null there too and the picture is removed
    // below.
    if (locked) card_ = nullptr;
    view_.show(at("lock"), locked);
    view_.show(at("plus"), !locked && !card_);
    view_.show(at("lvMc"), card_ != nullptr);
    const std::string words = locked ? Locales::Get("numLevel", {{"v1", opens}}) : Locales::Get("将星");
    view_.text(at("tf_type"), card_ ? "" : words);
    if (!card_) return view_.removePic(at("starContainer"));
    view_.text(at("lvMc.tf"), card_->level);
    showStarPicture(view_.child(at("starContainer")), dynamic_cast<const GeneralStarVo&>(*card_));
}
