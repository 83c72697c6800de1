#include "scenes/formation/ChangeItem.h"

#include "commonUI/formation/CardSlot.h"
#include "commonUI/packer/fitPicker.h"
#include "manager/FunctionLaunchManager.h"
#include "manager/ScenesManager.h"
#include "manager/TutorialManager.h"
#include "manager/UIManager.h"
#include "manager/ViewManager.h"
#include "module/GeneralStarData.h"
#include "module/HorseData.h"
#include "module/ItemData.h"
#include "module/SkillData.h"
#include "module/UserData.h"
#include "scenes/formation/ZhenXing.h"
#include "uiComponent/ItemSlot.h"
#include "uiComponent/arrive.h"
#include "util/Locales.h"
#include "util/MoviClipUtil.h"
#include "util/showTip.h"
#include "window/InfoWindow.h"

namespace {

struct Kind {
    std::string_view id, title;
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
    const auto found = std::ranges::find(kinds, id, &Kind::id);
    return found == std::end(kinds) ? kinds[0] : *found;
}

void showFormation() { ScenesManager::gi().addScene<ZhenXing>(); }

std::string plus(int value) { return "+" + std::to_string(value); }

std::string_view drawingOf(const ObjectPtr& card) {
    if (dynamic_cast<const HorseVo*>(card.get())) return "change_horse";
    return dynamic_cast<const GeneralStarVo*>(card.get()) ? "change_star" : "change_card";
}

/// A card to choose; a tap on its picture tells more of it.
class CardItem : public View {
public:
    CardItem(const ObjectPtr& card, Action chosen) : View(drawingOf(card)), id(card->id) {
        name = "CardItem";
        text("tf_name", card->name());
        text("tf_dengji", Locales::Get("等级:"));
        text("tf_lv", card->level);
        text("const_value", Locales::Get("身价:"));
        text("tf_value", card->value);
        const std::string owner = card->getOwner();
        text("tf_owner", owner.empty() ? "" : Locales::Get("equipOn", {{"v1", owner}}));
        show("pinji", card->quality);
        frame("pinji", card->quality);
        if (const auto* star = dynamic_cast<const GeneralStarVo*>(card.get()))
            showStar(*star);
        else
            showCard(card);
        art().onTouch(rt::Touch::TAP, *this, [chosen = std::move(chosen)] {
            if (!UIManager::gi().dragMode) chosen();
        });
    }

    const int id;
    void light(bool on) {
        for (const auto part : {"info_mc", "tick"}) frame(part, on ? 2 : 1);
    }

private:
    void showStar(const GeneralStarVo& star) {
        frame("mainValue.typeIcon", star.type);
        text("mainValue.tf_value", plus(star.mainValue()));
        showStarPicture(child("pic_mc.pic"), star);
    }

    void showCard(const ObjectPtr& card) {
        frame("pic_mc", card->quality + 1);
        picture("pic_mc.pic", card->getIcon());
        const auto* horse = dynamic_cast<const HorseVo*>(card.get());
        tap("pic_mc", [card, horse](rt::Touch& touch) {
            // The guide wants the card chosen.
            if (TutorialManager::gi().tutorialMode) return;
            touch.stop();
            if (!UIManager::gi().dragMode) openInfoWindow(card, horse ? 1 : 2);
        });
        if (horse) {
            text("tf_life", plus(horse->life));
            text("tf_attack", plus(horse->attack));
            text("tf_defence", plus(horse->defence));
            text("tf_speed", plus(horse->speed));
            return;
        }
        const std::string step = refineStep(card);
        show("jie", !step.empty());
        text("jie.tf", step);
        if (const auto* skill = dynamic_cast<const SkillVo*>(card.get())) {
            text("kind.tf", skill->typeName());
            text("tf_shuxing", skill->type == 1 ? std::to_string(skill->attack) : plus(skill->attack) + "%");
            return;
        }
        text("kind.tf", dynamic_cast<const ItemVo&>(*card).typeName());
        text("tf_shuxing", statName(card->getMainEffect().type) + " " + plus(card->getMainEffect().value));
    }

    static std::string statName(std::string_view stat) {
        if (stat == "defence") return Locales::Get("防御");
        if (stat == "life") return Locales::Get("生命");
        return Locales::Get(stat == "intelligence" ? "智力" : "攻击");
    }
};

}  // namespace

ChangeItem::ChangeItem() : Scene("xuanze_dizi", Fit::none) {
    fitPicker(*this, ViewManager::fillSpace(art(), 660, 0));
    view_ = list("_mask").view();
    shortView_ = child("_mask1").boundsIn(art());
    button("btn_ok", Locales::Get("确定"), [this] { confirm(); });
    MoviClipUtil::goToPlatFormFrame(clip("goTravel"));
    button("goTravel", Locales::Get("去游历"),
           [] { FunctionLaunchManager::getFunctionByType(FunctionLaunchManager::SHOW_HORSE)(); });
    TutorialManager::gi().offer(Aim::cardOk, &child("btn_ok"));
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
    ChangeItem& picker = ScenesManager::gi().addScene<ChangeItem>();
    picker.sid_ = sid;
    picker.setType(kind);
}

void ChangeItem::shown() {
    UIManager::gi().hideSimpleUserInfo();
    // Back from a horse, which may have grown meanwhile.
    if (kind_ == "horse") build();
}

void ChangeItem::setType(std::string_view kind) {
    kind_ = kind;
    _selectId = 0;
    text("label.tf", Locales::Get(kindOf(kind).title));
    build();
}

void ChangeItem::build() {
    HeroData::gi().sid.set(visit(), sid_);
    const std::vector<ObjectPtr> cards = kindOf(kind_).cards();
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
            const auto row = std::make_shared<CardItem>(card, [this, card] {
                if (_selectId == card->id) return setSelectId(0);
                setSelectId(card->id);
                if (const std::string owner = card->getOwner(); !owner.empty())
                    showTip(owner + "已经使用了！");
                TutorialManager::gi().happened(Deed::cardPicked);
            });
            row->light(card->id == _selectId);
            return row;
        },
        places);
    text("tf_none", cards.empty()
                        ? Locales::Get("还没有可以选择的") + Locales::Get(kind_ == "star" ? "将星" : kind_)
                        : "");

    show("goTravel", horses);
    constexpr double gap = 10;
    child("goTravel").setY(view.y + std::min(double(cards.size()) * places.offset.y, view.height) + gap);

    arriveInTurn(rows.getNode());
    if (!cards.empty())
        TutorialManager::gi().offer(Aim::cardRow, &rows.getNode().children().front()->child("info_mc"));
}

void ChangeItem::setSelectId(int cardId) {
    _selectId = cardId;
    for (const auto& row : list("_mask").getNode().children())
        if (auto* item = dynamic_cast<CardItem*>(row.get())) item->light(cardId && item->id == cardId);
}

void ChangeItem::confirm() {
    _selectId&& sid_ ? HeroData::gi().changeArrangeItem(_selectId) : showFormation();
}
