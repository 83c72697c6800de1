/*
 * Offers the cards of one kind for a formation slot and sends the marked one to HeroData. open()
 * notes the slot and hands the kind to setType(), which builds the list; a later return to the
 * scene builds it again through shown(). Taps only move the mark in _selectId, and confirm() acts
 * on it. The way back to the formation is taken when HeroData reports SLOT_FILLED, or at once if
 * nothing is marked.
 */
#include "scenes/formation/ChangeItem.h"

#include "commonUI/equip/ChoiceRow.h"
#include "commonUI/packer/fitPicker.h"
#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "module/GeneralStarData.h"
#include "module/HeroData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "scenes/formation/ZhenXing.h"
#include "scenes/horses/HorseScene.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"

namespace {

struct Kind {
    std::string_view id, title;
    // Called again at each build, so the rows follow the present state of the data modules.
    std::function<std::vector<ObjectPtr>()> cards;
};

template <class List>
std::vector<ObjectPtr> objects(const List& list) {
    return {list.begin(), list.end()};
}

const Kind& kindOf(std::string_view id) {
    static const Kind kinds[] = {
        {"skill", "选择技能", [] { return objects(SkillData::gi().skills()); }},
        {"weapon", "选择装备", [] { return objects(ItemData::gi().weapons()); }},
        {"armor", "选择装备", [] { return objects(ItemData::gi().armor()); }},
        {"jewelry", "选择装备", [] { return objects(ItemData::gi().jewelry()); }},
        {"horse", "选择坐骑", [] { return objects(HorseData::gi().horses()); }},
        {"star", "选择将星", [] { return objects(GeneralStarData::gi().getEquipableStars()); }},
    };
    // An unknown id falls back to the first entry, the skills.
    const auto found = std::ranges::find(kinds, id, &Kind::id);
    return found == std::end(kinds) ? kinds[0] : *found;
}

void showFormation() { ScenesManager::gi().addScene<ZhenXing>(); }

std::string_view drawingOf(std::string_view kind) {
    return kind == "horse" ? ChoiceRow::HORSE : kind == "star" ? ChoiceRow::STAR : ChoiceRow::CARD;
}

/// A card to choose; a tap on its picture tells more of it.
class CardChoice : public ChoiceRow {
public:
    CardChoice(const ObjectPtr& card, std::string_view kind, Action chosen)
        : ChoiceRow(drawingOf(kind)), kind_(kind), chosen_(std::move(chosen)) {
        name = "CardItem";
        showChoice(card);
    }

private:
    void choose() override { chosen_(); }
    // A star has no information window, so a tap on its picture does nothing outside the guide.
    void showInfo() override {
        // The guide wants the card chosen.
        if (TutorialManager::gi().tutorialMode) return choose();
        if (kind_ != "star") openInfoWindow(data(), kind_ == "horse" ? ONE_BTN : TWO_BTN);
    }

    // A copy of its own, since the row is handed only a view of the scene's string.
    const std::string kind_;
    const Action chosen_;
};

}  // namespace

ChangeItem::ChangeItem() : Scene("xuanze_dizi", Fit::none) {
    // As wide as the formation, which is drawn higher.
    constexpr double drawn = 660, formation = 770;
    // The formation is drawn 770 high and this picker 660, so 110 is added to the space to fill.
    fitPicker(*this, ViewManager::fillSpace(art(), formation, 0) + formation - drawn);
    view_ = list("_mask").view();
    shortView_ = child("_mask1").boundsIn(art());
    button("btn_ok", Locales::Get("确定"), [this] { confirm(); });
    MoviClipUtil::goToPlatFormFrame(clip("goTravel"));
    button("goTravel", Locales::Get("去游历"), [] { ScenesManager::gi().addScene<HorseScene>(); });
    TutorialManager::gi().offer(Aim::cardOk, &child("btn_ok"));
    // The mark is dropped even off stage, so it cannot be carried into the next choice.
    on(HeroData::gi(), HeroData::SLOT_FILLED, [this] {
        _selectId = 0;
        if (onStage()) showFormation();
    });
    on(UserData::gi(), UserData::STATE_FILLED, [this] {
        if (onStage()) build();
    });
}

void ChangeItem::open(std::string_view kind) {
    // The formation holds the slot only as long as it is shown.
    const int sid = HeroData::gi().sid.get();
    // What it offered last is not built again.
    if (ChangeItem* earlier = ScenesManager::gi().pooled<ChangeItem>()) earlier->kind_.clear();
    ChangeItem& picker = ScenesManager::gi().addScene<ChangeItem>();
    picker.sid_ = sid;
    // Comes after sid_ is set, because setType() builds at once and build() passes sid_ on to
    // HeroData.
    picker.setType(kind);
}

void ChangeItem::shown() {
    UIManager::gi().hideSimpleUserInfo();
    // Back from a detour, on which the cards may have changed.
    if (!kind_.empty()) build();
}

void ChangeItem::setType(std::string_view kind) {
    kind_ = kind;
    _selectId = 0;
    text("label.tf", Locales::Get(kindOf(kind).title));
    build();
}

void ChangeItem::build() {
    // Holds the slot anew for the present visit; the formation's own hold has ended by now.
    HeroData::gi().sid.set(visit(), sid_);
    const std::vector<ObjectPtr> cards = kindOf(kind_).cards();
    // A mark survives a rebuild only if its card is still offered, so confirm() cannot send one
    // that has gone.
    if (!::find(cards, &ObjectVo::id, _selectId)) _selectId = 0;
    const bool horses = kind_ == "horse";
    ScrollContainer& rows = list("_mask");
    const rt::Rect& view = horses ? shortView_ : view_;
    rows.setViewRect(view);
    rows.killItems();
    rows.clear();
    const ScrollContainer::Grid& places = grid("_mask");
    rows.dynamicBuild(
        cards.size(),
        [this, cards](size_t i) {
            const ObjectPtr& card = cards[i];
            const auto row = std::make_shared<CardChoice>(card, kind_, [this, card] {
                // A second tap on the marked card takes the mark away. A card in use by another
                // hero is marked all the same; the tip only warns.
                if (_selectId == card->id) return setSelectId(0);
                setSelectId(card->id);
                if (const std::string owner = card->getOwner(); !owner.empty())
                    showTip(owner + "已经使用了！");
                TutorialManager::gi().happened(Deed::cardPicked);
            });
            // setSelectId() reaches only the rows that exist, so a row made later takes its mark
            // from here.
            row->setSelect(card->id == _selectId);
            return row;
        },
        places);
    rows.sayWhenEmpty(Locales::Get("还没有可以选择的") + Locales::Get(kind_ == "star" ? "将星" : kind_));

    show("goTravel", horses);
    constexpr double gap = 10;
    // The button stands 10 below the last row, or below the view if the rows overflow it. With
    // rows 100 apart in a view 500 high, two cards put it at 210 from the top of the view, nine at
    // 510.
    child("goTravel").setY(view.y + std::min(double(cards.size()) * places.offset.y, view.height) + gap);

    arriveInTurn(rows.getNode());
    if (!cards.empty())
        TutorialManager::gi().offer(Aim::cardRow, &rows.getNode().children().front()->child("info_mc"));
}

void ChangeItem::setSelectId(int cardId) {
    _selectId = cardId;
    for (const auto& row : list("_mask").getNode().children())
        if (auto* item = dynamic_cast<CardChoice*>(row.get())) item->setSelect(item->data()->id == cardId);
}

void ChangeItem::confirm() {
    // With no card or no slot there is nothing to ask for, and the player simply goes back.
    if (!_selectId || !sid_) return showFormation();
    HeroData::gi().changeArrangeItem(_selectId);
}
